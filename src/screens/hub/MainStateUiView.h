/*
 * Declares the hub's user interface as a set of events for clicks and a set of methods that change
 * what is shown. Init and SetWorldView supply the state that the rest depends on: the flag that
 * skips both transitions and the room whose roulette box is moved. Users of the view subscribe to
 * its events and name buttons by MainButtonType, so the button references themselves stay private.
 */
#pragma once

#include "engine/audio/SoundNames.h"
#include "screen_base/BaseStateViews.h"
#include "screen_base/StateTransitionComponent.h"
#include "screen_base/hints/TutorialHandData.h"

namespace Quenlo::Orvane {
class ManualNewsInteraction;
}

namespace Quenlo::Vantrel {

class ButtonNotificationComponent;
class MainStateWorldView;
class NewsImageComponent;
class SimpleButtonNotificationComponent;
class TouchDetectorComponent;

// The values double as indexes into GetButtonRows, from Go at 0 to Shop at 7. A new value needs a
// row at the same place in that table.
enum class MainButtonType { Go, Settings, LootBoxes, TimeMachine, GameWall, VideoGallery, News, Shop };

/// The buttons over the hub's room, and the area that takes the touches meant for the room itself.
class MainStateUiView final : public BaseStateUiView, public ISkippableTransition {
    QN_TYPE(MainStateUiView, BaseStateUiView);

    // This event and the seven after it are raised by listeners that WhenCreated adds, one for
    // each row of the table.
    Event<> OnPlayButtonClicked;
    Event<> OnSettingsButtonClicked;
    Event<> OnLootBoxesButtonClicked;
    Event<> OnTimeMachineButtonClicked;
    Event<> OnGameWallButtonClicked;
    Event<> OnShopButtonClicked;
    Event<> OnVideoGalleryButtonClicked;
    Event<> OnNewsButtonClicked;
    /// True for the right arrow.
    Event<bool> OnLeftRightEraSelectionClicked;

    TutorialHandData GoButtonTutorialHandData;
    TutorialHandData LootBoxButtonTutorialHandData;
    TutorialHandData TimeMachineButtonTutorialHandData;
    TutorialHandWorldData CharacterSelectionTutorialHandData;
    Ref<TouchDetectorComponent> TouchDetector;

    /// A hub that is only passed through plays neither of this view's transitions.
    void Init(bool directlyToRunner) { goDirectlyToRunner = directlyToRunner; }
    /// From then on the room's roulette box follows its anchor on the screen.
    void SetWorldView(const Ref<MainStateWorldView>& view);
    void HideUi();

    void EnableLootBoxNotification(bool on, bool instant);
    void EnableTimeMachineNotification(bool on, bool instant);
    void EnableGameWallNotification(bool on, bool instant);

    // Returns the scene object that owns the button, by reference, so it must not be kept longer
    // than the button exists.
    Engine::SceneObject& GetButtonTransform(MainButtonType type) const;
    void SetButtonVisible(MainButtonType type, bool visible);
    /// An arrow that is off is greyed.
    void EnableEraSelectionButtons(bool left, bool right, bool hideCompletely);

    void InitializeNewsImageComponent(const Orvane::ManualNewsInteraction& interaction);
    void UpdateNewsImageComponent();
    void SetGoMusicState() const { goMusicState.Set(); }

    // Both answers come from the flag that Init sets, so Init has to run before a transition asks.
    // Without it, both transitions are played.
    bool ShouldSkipTransitionOut(const IStateBase&) const override { return goDirectlyToRunner; }
    bool ShouldSkipTransitionIn(const IStateBase&) const override { return goDirectlyToRunner; }

    static void Describe(FieldTable<MainStateUiView>& table);

private:
    struct ButtonRow;
    /// In the order of `MainButtonType`.
    static std::span<const ButtonRow> GetButtonRows();

    void WhenCreated() override;
    void Update() override;
    // Can be const because it moves an object of the world view and changes nothing in this one.
    void PlaceRouletteBox() const;

    Ref<ButtonComponent> playButton;
    Ref<ButtonComponent> lootBoxesButton;
    Ref<ButtonComponent> timeMachineButton;
    Ref<ButtonComponent> settingsButton;
    Ref<ButtonComponent> shopButton;
    Ref<ButtonComponent> videoGalleryButton;
    Ref<ButtonComponent> gameWallButton;
    /// Opens the news.
    Ref<ButtonComponent> gridButton;
    Ref<NewsImageComponent> newsImage;
    Ref<ButtonComponent> leftEraSelection;
    Ref<ButtonComponent> rightEraSelection;
    // Parent switch for the arrows, turned off by hideCompletely while the arrows' own enabled
    // state is set separately.
    Ref<Engine::SceneObject> eraSelectionRoot;
    Ref<ButtonNotificationComponent> lootBoxButtonNotificationComponent;
    Ref<ButtonNotificationComponent> timeMachineButtonNotificationComponent;
    Ref<SimpleButtonNotificationComponent> gameWallButtonNotificationComponent;
    Ref<Engine::SceneObject> safeArea;
    Engine::SoundState goMusicState;
    Ref<Engine::SceneObject> rouletteBoxAnchor;

    // Null until SetWorldView is called; PlaceRouletteBox checks for that on each call.
    Ref<MainStateWorldView> worldView;
    // Apart from skipping the transitions, it also stops the roulette box from being placed.
    bool goDirectlyToRunner = false;
};

} // namespace Quenlo::Vantrel
