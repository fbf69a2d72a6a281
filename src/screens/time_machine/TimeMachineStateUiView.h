#pragma once

#include "engine/audio/SoundNames.h"
#include "screen_base/hints/TutorialHandData.h"
#include "screens/GatedUiView.h"
#include "screens/time_machine/TimeMachineStateViewData.h"

#include <optional>

namespace Quenlo::Engine {
class Director;
class UiText;
} // namespace Quenlo::Engine

namespace Quenlo::Vantrel {

class HudCurrency;
class SwipeDetector;
class TimeMachineCarrousel;
class TimeMachineStateWorldView;
class TouchDetectorComponent;

/// What lies over the time machine: the carousel of levels, and a bar with an offer, the upgrade button or a lock.
/// It does the browsing by itself, and takes the world view along.
class TimeMachineStateUiView final : public GatedUiView {
    QN_TYPE(TimeMachineStateUiView, GatedUiView);

    Event<> OnCloseButtonClicked;
    Event<> OnOfferBuyButtonClicked;
    Event<> OnOfferVideoAdClicked;
    Event<> OnUpgradeButtonClicked;
    Event<> OnUpgradeCompleted;
    Event<> OnOfferFillCompleted;
    Event<> OnTap;
    /// These two carry the displayed level, counted from 1.
    Event<int> OnLevelChanged;
    Event<int> OnLevelTapped;
    /// These two carry true for the way to higher levels, and come even if the level stays.
    Event<bool> OnSwipe;
    Event<bool> OnArrowTapped;

    TutorialHandData UpgradeButtonTutorialHandData;

    void SetWorldView(const Ref<TimeMachineStateWorldView>& value) { worldView = value; }
    void OnTransitionInCompleted();
    void SetBannerHeightInPx(int pixels) override;

    /// Goes back to the current level. The rest need it to have been called.
    void UpdateView(TimeMachineViewDataPointer data);
    /// Stays at the displayed level.
    void UpdateOffer(TimeMachineViewDataPointer data);
    void UpdateOfferText();
    void ShowHardCurrency(int64_t amount) const;
    void Upgrade();
    /// Without an upgrade playing, it rattles the lock.
    void FastForwardUpgradeTimeline();
    /// Ends with the bar hidden, until the next `UpdateView`.
    void OfferFill();

    static void Describe(FieldTable<TimeMachineStateUiView>& table);

private:
    enum class PanelState : uint8_t { Offer, Upgrade, Locked };

    struct Panel {
        Ref<Engine::SceneObject> Root;
        /// The first shows the panel and the second hides it.
        Ref<Engine::Director> IntroTimeline;
        Ref<Engine::Director> OutroTimeline;

        static void Describe(FieldTable<Panel>& table);
    };

    void WhenCreated() override;
    void ConnectButtons();
    void MuteHalfOpenTrack(bool muted) const;

    void UpdateUI();
    void ShowOffer() const;
    PanelState ChoosePanel() const;
    const Panel& GetPanel(PanelState state) const;
    void UpdatePanel();
    void DropPanel();

    bool CanChangeLevel() const;
    void SetLevel(int level);
    ButtonComponent& GetArrow(bool next) const { return next ? *nextLevelButton : *previousLevelButton; }
    void StepLevel(bool next);
    void OnArrowPressed(bool next);
    void CheckArrowsTapAndHold(int direction);
    void OnDragEnded(bool rightToLeft);
    void OnChangeCurrentLevel(int levelsToMove);
    void OnScreenClicked();

    void MuteUpgradeTimelineTracks() const;
    void AimResourceIcon() const;
    void OnOfferFillTimelineStopped(Engine::Director&);

    // Signals
    void OnOfferPanelIntroSignal();
    void OnLevelUpgradeNumberStart();
    void OnLevelUpgradeNumberChange();

    Ref<ButtonComponent> closeButton;
    Ref<ButtonComponent> upgradeButton;
    Ref<Engine::SceneObject> upgradeHint;
    Ref<ButtonComponent> previousLevelButton;
    Ref<ButtonComponent> nextLevelButton;
    Ref<ButtonComponent> offerBuyButton;
    Ref<ButtonComponent> offerVideoAdButton;
    Ref<TimeMachineCarrousel> levelsCarrousel;
    Ref<Engine::UiText> offerPayText;
    Ref<Engine::SceneObject> bottomBar;
    Panel offerPanel;
    Panel upgradePanel;
    Panel lockedPanel;
    Ref<HudCurrency> hardCurrencyPanel;
    Ref<Engine::SceneObject> whiteBackgroundFade;
    std::vector<Ref<Engine::SceneObject>> resourceIconObjects;
    std::vector<Engine::SoundEvent> resourceAudioEvents;
    /// The fill timeline flies the first from the second to the third, which code puts over the vial.
    Ref<Engine::SceneObject> resourceIconsParentTransform;
    Ref<Engine::SceneObject> resourceIconsTransformStart;
    Ref<Engine::SceneObject> offerResourceIconEndTransform;
    Engine::SoundEvent onButtonClickAudioEvent;
    /// Its first track moves what a banner moves too, and gives way to it.
    Ref<Engine::Director> halfOpenTimeline;
    Ref<Engine::Director> upgradeTimeline;
    Ref<Engine::Director> offerFillTimeline;
    Ref<Engine::Director> offerPanelIdleTimeline;
    /// May be absent.
    Ref<Engine::Director> lockedPanelClickTimeline;
    Ref<SwipeDetector> swipeDetector;
    Ref<TouchDetectorComponent> touchDetectorComponent;

    Ref<TimeMachineStateWorldView> worldView;
    TimeMachineViewDataPointer viewData;
    int displayedLevel = -1;
    std::optional<PanelState> currentPanelState;
    /// The two that were chosen last.
    Ref<Engine::Director> introTimeline;
    Ref<Engine::Director> outroTimeline;
    bool isTransitionInCompleted = false;
    /// From a taken offer until the vial is full, after which the views show the current level again.
    bool offerFillOnProgress = false;
};

} // namespace Quenlo::Vantrel
