/*
 * Runs real screen controllers through a ScreenMachine, with loaded views, a transition handler
 * and a music delegate. Presenting, pushing or popping starts a transition that takes several
 * frames, so the tests call Settle before they look at the stack or the views. Two small
 * controllers stand for a page with assets and a world view and for a popup that closes itself.
 * The cases cover loading and unloading, back key and touch input, cancelled loads, and popups
 * opened by rules when a transition ends at the page.
 */
#include "screen_base/StateController.h"

#include "boot/GameTypes.h"
#include "engine/audio/Audio.h"
#include "engine/platform/Input.h"
#include "engine/platform/Screen.h"
#include "engine/render/assets/Material.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "engine/ui/RectTransform.h"
#include "model/config/catalogs/ScreenStatesCatalog.h"
#include "screen_base/AutoOpenStatesSolver.h"
#include "screen_base/MusicStateMachine.h"
#include "screen_base/ScreenMachineTransitionHandler.h"
#include "shell/asset_bundles/BundleResources.h"
#include "shell/screen_stack/ScreenMachine.h"
#include "shell/timers/HeartbeatSystemComponent.h"
#include "support/ServicesTest.h"

namespace Quenlo::Vantrel {
namespace {

using namespace Engine;

std::shared_ptr<ScreenStateCatalogEntry> MakeEntry(const std::string& id, const std::string& view) {
    auto entry = std::make_shared<ScreenStateCatalogEntry>();
    entry->Id = id;
    entry->UiView = AssetReference::FromPath("tests/screens/views/" + view);
    return entry;
}

// The id picks the kind of world view: "Page" gets a whole scene, "Booth" gets a world view that
// is not marked as a scene, and any other id gets none. GetStateAsset is made public so that the
// tests can call it.
class PageController : public StateController<BaseStateUiView> {
public:
    explicit PageController(const std::string& id = "Page") : StateController(MakeEntryWithRoom(id)) {}

    using StateController::GetStateAsset;

    int BackPresses = 0;

private:
    static std::shared_ptr<ScreenStateCatalogEntry> MakeEntryWithRoom(const std::string& id) {
        const auto entry = MakeEntry(id, "page");
        // The empty reference in front of the material shows that the lookup by type passes over
        // an entry with nothing in it.
        entry->Assets = {AssetReference(), AssetReference::FromPath("tests/screens/views/paint")};
        entry->IsWorldSceneView = id == "Page";
        if (entry->IsWorldSceneView)
            entry->WorldView = AssetReference::FromPath("tests/screens/room");
        else if (id == "Booth")
            entry->WorldView = AssetReference::FromPath("tests/screens/views/booth");
        return entry;
    }

    void OnBackButtonPressed() override { ++BackPresses; }
};

class DialogController : public StateController<PopupStateUiView> {
public:
    explicit DialogController(const std::string& id = "Dialog") : StateController(MakeEntry(id, "dialog")) {}

private:
    // The close button pops the very dialog that owns it, so the pop begins while the click is
    // still being handled.
    void OnCreate() override {
        StateController::OnCreate();
        UiView->OnCloseButtonClicked.Add(this, &DialogController::PopState);
    }
};

class StateControllerTest : public ServicesTest {
protected:
    // Types are registered before any view is loaded, and the music delegate joins before the
    // first page is presented so that it hears of that page too. Each test therefore starts with
    // "Page" alone on the stack and no transition pending.
    StateControllerTest() {
        RegisterGameTypes();
        SceneObject::Create("Heartbeat")->AddComponent<HeartbeatSystemComponent>();
        machine.GetStackDelegates().emplace_back(music);
        machine.PresentState(page);
        Settle();
    }

    /// Returns the game time that it took.
    double Settle() {
        const double start = Time::GetUnscaledTime();
        EXPECT_TRUE(RunUntil([this] { return machine.GetPendingTransitions().empty(); }));
        return Time::GetUnscaledTime() - start;
    }

    // Press and release are posted in separate frames, so the game sees a complete key stroke.
    void PressBack() {
        for (const bool isDown : {true, false}) {
            Input::PostKey(Key::Escape, isDown);
            Frames();
        }
    }

    std::string Stack() const { return machine.GetStack().GetDescription(); }

    // The music is declared before the machine that is given it as a delegate, and so it is
    // destroyed after the machine.
    MusicStateMachine music;
    ScreenMachine machine{{.TransitionHandler = std::make_shared<ScreenMachineTransitionHandler>()}};
    const std::shared_ptr<PageController> page = std::make_shared<PageController>();
};

TEST_F(StateControllerTest, AScreenGetsItsViewsAndAssetsAndTakesThemAwayAgain) {
    EXPECT_EQ(page->WorldView->GetOwner().GetScene().Name, "room");
    EXPECT_TRUE(page->GetStateAsset<Material>());
    // An asset type that the entry does not list is an error, not an empty result.
    EXPECT_THROW(page->GetStateAsset<ScreenStatesCatalog>(), ArgumentException);

    const auto next = std::make_shared<PageController>("Plain");
    EXPECT_TRUE(page->PresentState(next));
    // The move to "Plain" is still pending, so a second request is refused and returns false
    // instead of waiting its turn.
    EXPECT_FALSE(page->PresentState(std::make_shared<DialogController>()));
    // The lower bound shows that the transition really plays its animations, for about 0.8
    // seconds, and does not jump to the end.
    EXPECT_GE(Settle(), 0.79);
    Frames(2);
    EXPECT_FALSE(page->UiView || page->WorldView);
    EXPECT_THAT(BundleResources::GetLoadedBundleNames(), testing::Not(testing::Contains(testing::HasSubstr("room"))));
}

TEST_F(StateControllerTest, TheBackKeyWaitsForTheAnimationAndReachesOneScreen) {
    page->PushState(std::make_shared<DialogController>());
    ASSERT_TRUE(RunUntil([this] { return Stack() == "Page -> Dialog"; }));
    // With the time scale at zero, the transition can only finish if it runs on unscaled time,
    // which is also what Settle measures.
    Time::SetTimeScale(0);
    PressBack();
    EXPECT_TRUE(machine.TouchLocker.IsLocked());
    EXPECT_LT(Settle(), 0.5);
    EXPECT_TRUE(Audio::IsInState("Music/Hub"));

    // Had the press during the animation closed the dialog, this one would have reached the page
    // and BackPresses would be 1. Instead it closes the dialog, and only the third press gets to
    // the page.
    PressBack();
    EXPECT_EQ(Stack(), "Page");
    EXPECT_EQ(page->BackPresses, 0);
    PressBack();
    EXPECT_EQ(page->BackPresses, 1);
}

TEST_F(StateControllerTest, ADialogPopsFromInsideItsOwnClick) {
    page->PushState(std::make_shared<DialogController>());
    Settle();
    Frames();
    const SceneObject& button = *machine.GetCurrentState()->GetBaseUiView()->GetOwner().FindDescendant("close");
    // The centre of the button's rectangle is in the button's own space, so it is transformed
    // before it can serve as a touch position.
    const Vector2 center(
        button.TransformPoint(Vector3(button.GetComponent<RectTransform>()->GetRect().GetCenter(), 0)));
    for (const TouchPhase phase : {TouchPhase::Began, TouchPhase::Ended}) {
        Input::PostTouch(0, phase, center);
        Frames();
    }
    EXPECT_TRUE(RunUntil([this] { return Stack() == "Page"; }));
}

TEST_F(StateControllerTest, AScreenCanceledAtAnyMomentOfItsLoadLeavesNoSceneBehind) {
    machine.PresentState(std::make_shared<DialogController>());
    Settle();
    // Each round cancels the load one frame later than the round before, from 0 to 11 frames, to
    // hit its different stages. The dialog presented in between replaces the page, and both the
    // scene and its bundle must be gone before the next round starts.
    for (int frames = 0; frames < 12; ++frames) {
        machine.PresentState(std::make_shared<PageController>());
        Frames(frames);
        machine.PresentState(std::make_shared<DialogController>());
        Settle();
        ASSERT_TRUE(RunUntil([] {
            return !Scenes::Find("room") && !testing::Value(BundleResources::GetLoadedBundleNames(),
                                                            testing::Contains(testing::HasSubstr("room")));
        })) << frames;
    }
}

TEST_F(StateControllerTest, AScreenTakesAwayItsOwnWorldAndNoOther) {
    // "Page" loads the same room that the page below already has, and "Booth" loads another kind
    // of world view. In both cases popping must clear the pushed controller's view and leave the
    // lower page's room alone.
    for (const char* id : {"Page", "Booth"}) {
        const auto pushed = std::make_shared<PageController>(id);
        page->PushState(pushed);
        Settle();
        EXPECT_TRUE(pushed->WorldView->GetOwner().IsActiveInHierarchy()) << id;
        pushed->PopState();
        Settle();
        Frames(2);
        EXPECT_FALSE(pushed->WorldView) << id;
        ASSERT_TRUE(page->WorldView) << id;
    }
}

TEST_F(StateControllerTest, TheSolverOpensTheFirstRuleThatWantsToAndIsAllowed) {
    std::set<std::string> wanted{"Capped", "Unpaced", "Last"};
    // A rule wants to open only when the transition leads to the page, so opening a dialog does
    // not set off another one. The set is captured by reference, so erasing an id later changes
    // the answer of a rule that the solver already holds.
    const auto rule = [&](const std::string& id) {
        return AutoOpen{
            id, AutoOpenTrigger::AfterTransition,
            [&, id](const ScreenMachineTransition& move) { return move.ToState == page && wanted.contains(id); },
            [&, id] { machine.GetCurrentState()->PushState(std::make_shared<DialogController>(id)); }};
    };
    // Only "Capped" is paced, by a limit of one a day; the other rules have no entry in the map.
    const auto onceADay = std::make_shared<Orvane::PopUp>(Orvane::PopUpBEConfig{.Id = "Capped", .DailyCap = 1});
    AutoOpenStatesSolver solver(*configuration, *session, *preferences, {{"Capped", onceADay}},
                                {rule("Unwanted"), rule("Capped"), rule("Unpaced"), rule("Last")});
    machine.TransitionDelegates.emplace_back(solver);
    // The first wait lets the dialog finish opening, and the second covers both the return to the
    // page and whatever the solver pushes after it.
    const auto closeTop = [&] {
        Settle();
        machine.GetCurrentState()->PopState();
        Settle();
        return Stack();
    };

    page->PushState(std::make_shared<DialogController>());
    // "Unwanted" stands first but declines, so "Capped" opens. On the next return its one showing
    // for the day is used up and "Unpaced" follows.
    EXPECT_EQ(closeTop(), "Page -> Capped");
    EXPECT_EQ(closeTop(), "Page -> Unpaced");
    wanted.erase("Unpaced");
    solver.IgnoreNextTransition();
    EXPECT_EQ(closeTop(), "Page -> Last");
}

} // namespace
} // namespace Quenlo::Vantrel
