#pragma once

#include "core/events/Event.h"
#include "core/object/Ref.h"

#include <optional>

namespace Quenlo::Engine {
class SceneObject;
}

namespace Quenlo::Vantrel {

class Context;
enum class BoxStepId;
enum class CurrencyOrder;

/// What the lesson needs of the loot boxes' UI view, which derives from it.
class ILootBoxesTutorialView {
public:
    /// With what the hand is to tap on.
    Event<Ref<Engine::SceneObject>> OnShowHandOnOffer;
    /// The tutorial's box is the only offer.
    bool IsTutorialBoxEnabled = false;

    virtual void EnableScroller(bool enable) = 0;
    virtual void DisplayKeysCurrency(bool show) = 0;
    /// Close and probabilities.
    virtual void HideHelperButtons() = 0;
    virtual void EnableShopAccessFromCurrencyCounters(bool enable) = 0;

protected:
    ~ILootBoxesTutorialView() = default;
};

/// The lesson of the first box: wait for its key, open it and take what is in it. The loot boxes' screen shares it
/// with the box-opening screen. Until it is started, which takes a view, it does nothing; no step is reported twice.
class LootBoxesTutorialController final : public Trackable {
public:
    /// Starts at once for a player who has opened no box.
    explicit LootBoxesTutorialController(Context& context, Ref<ILootBoxesTutorialView> uiView = nullptr);

    // For the loot boxes' screen

    /// From the first step, however far it had come.
    void StartLootBoxTutorial();
    void OnKeyReceived();
    void OnBoxOpened();
    void OnClose();
    void ClearActions();

    // For the box-opening screen

    void OnTapHintShow(CurrencyOrder shownPart);
    /// The tap on the resources ends the lesson, and earns keys for the next boxes.
    void OnResourceUseClick(CurrencyOrder shownPart);
    /// The first box ends the wait for the lesson's keys: from now on they are owed, wherever it was opened.
    static void NoteOpenedBox(const Context& context);

    // For the hub

    /// The keys that end the lesson, from the opening of its box until they are given.
    static int GetOwedKeys(const Context& context);
    /// Gives the owed keys, once, to a player who never tapped the resources: the back key passes them by, and so does
    /// a kill.
    static void GiveOwedKeys(Context& context);

private:
    void SetTutorialKeyTimer();
    void DisplayHandOnTutorialOpenBox(Ref<Engine::SceneObject> anchor);
    void NoteHint(BoxStepId step);
    /// False, and nothing is reported, when the lesson is not running or has passed that step.
    bool TryComplete(BoxStepId step, bool wasHintShown);

    Context& context;
    Ref<ILootBoxesTutorialView> uiView;
    /// The furthest of each.
    std::optional<BoxStepId> shownHintStep;
    std::optional<BoxStepId> completeStep;
    bool isTutorialActive = false;
};

} // namespace Quenlo::Vantrel
