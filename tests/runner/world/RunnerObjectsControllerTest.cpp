/*
 * Checks when the registry updates, removes and releases the objects of a run. Probes write their
 * updates and exits to a shared log, views add their release to it, and tests compare the order.
 * The hard cases are changes made during an update pass: objects that join, leave, clear the track
 * or quit the game from inside a callback. Block removal is spread over several updates, so those
 * tests read the log update by update.
 */
#include "runner/world/RunnerObjectsController.h"

#include "engine/scene/SceneObject.h"
#include "model/config/levels/Placeable.h"
#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/world/generator/WorldBlock.h"
#include "support/PlayerModelTest.h"

namespace Quenlo::Vantrel::Runner {
namespace {

using Engine::SceneObject;
using testing::ElementsAre;
using testing::IsEmpty;
using Notes = std::vector<std::string>;

/// Notes its updates and its exit, and runs what the test gives it.
struct Probe : RunnerObject {
    void OnEnter() override { Entering(); }

    void OnUpdate(float) override {
        Log->push_back(Name);
        Updating();
    }

    void OnExit() override {
        Log->push_back("exit " + Name);
        Exiting();
    }

    std::string Name;
    Notes* Log = nullptr;
    // The probe calls these without checking, so the ones a test leaves unset must do nothing.
    Callback<> Entering;
    Callback<> Updating;
    Callback<> Exiting;
};

class RunnerObjectsControllerTest : public PlayerModelTest {
protected:
    RunnerObjectsControllerTest() {
        // The radius of a clean-up depends on this speed.
        player.PathFollower.Speed = 12;
        registry.RunnerModel = player;
        registry.OnViewReleased.Add(
            this, [this](const Ref<Placeable>& view) { log.push_back("release " + view->GetOwner().Name); });
    }

    std::shared_ptr<Probe> MakeProbe(const std::string& name) {
        auto probe = std::make_shared<Probe>();
        probe->Name = name;
        probe->Log = &log;
        return probe;
    }

    // The registry keeps the probe alive. The caller's reference turns empty once the registry has
    // let go of it and the frame has ended.
    Ref<Probe> Add(const std::string& name) {
        const auto probe = MakeProbe(name);
        registry.Add(probe);
        return probe;
    }

    template <class View = Placeable>
    Ref<Probe> Place(const std::string& name, const Vector3& position = Vector3(0)) {
        const Ref<Probe> probe = Add(name);
        // The view is attached after the probe has been added, so entering happens without one.
        probe->PlaceableView = SceneObject::Create(name)->AddComponent<View>();
        probe->PlaceableView->GetOwner().SetPosition(position);
        return probe;
    }

    // Empties the log as it returns it, so each expectation covers only what happened since the
    // last.
    Notes TakeLog() { return std::exchange(log, {}); }

    Notes Update() {
        registry.OnUpdate(FrameTime);
        return TakeLog();
    }

    Notes log;
    CharacterRunnerModel player{*game};
    RunnerObjectsController registry{*game};
};

TEST_F(RunnerObjectsControllerTest, ObjectsJoinAndLeaveDuringThePass) {
    const auto parent = MakeProbe("parent");
    // Entering runs before the parent takes its own place in the list, which is why the child is
    // updated first.
    parent->Entering = [&] { Add("child"); };
    parent->Updating = [&] {
        // Joins the end of the running pass and is updated in it.
        Add("late");
        parent->Remove();
    };
    registry.Add(parent);
    const Ref<Probe> marked = Place("marked");
    // Only marks the object. It still gets its update in the next pass and exits right after it.
    marked->Remove();

    EXPECT_THAT(Update(),
                ElementsAre("child", "parent", "exit parent", "marked", "exit marked", "release marked", "late"));
    EXPECT_TRUE(marked) << "its memory lasts until the frame ends";
    Frames();
    EXPECT_FALSE(marked);
    EXPECT_THAT(Update(), ElementsAre("child", "late"));
}

TEST_F(RunnerObjectsControllerTest, ACleanUpDuringThePassSkipsNobodyAndExitsNobodyTwice) {
    Place("before");
    const Ref<Probe> shield = Place("shield");
    Add("next");
    const Ref<Probe> after = Place("after");
    // Removes the shield from inside another object's exit, so it is now up for removal three
    // times over and must still exit once.
    after->Exiting = [&] { registry.RemovePlaceable(shield->PlaceableView); };
    shield->Updating = [&] {
        shield->Remove();
        registry.RemoveObjectsAroundPlayer(0, false);
    };

    // The clean-up goes from last to first, which puts "after" ahead of "before". "next" has no
    // view, so it stays and still gets its update. The views are released only when the pass is
    // over.
    EXPECT_THAT(Update(), ElementsAre("before", "shield", "exit after", "exit shield", "exit before", "next",
                                      "release after", "release shield", "release before"));
}

TEST_F(RunnerObjectsControllerTest, ABlockIsTakenDownOverSeveralFrames) {
    const auto block = std::make_shared<WorldBlock>();
    const auto earlierBlock = std::make_shared<WorldBlock>();
    const Ref<Probe> postponed = Place("a");
    postponed->WorldBlock = earlierBlock;
    for (const char* name : {"b", "c", "d"})
        Place(name)->WorldBlock = block;
    Add("viewless")->WorldBlock = block;
    const Ref<Probe> dynamic = Place("dynamic");
    dynamic->WorldBlock = block;
    dynamic->PlaceableView->Dynamic = true;

    // Hands the earlier block's objects to the next one, so removing the earlier block leaves them
    // in view.
    registry.PostopneRemovePlaceablesForBlock(*earlierBlock, block);
    registry.RemovePlaceablesForBlock(*earlierBlock);
    EXPECT_TRUE(postponed->PlaceableView->GetOwner().IsActiveSelf());

    registry.RemovePlaceablesForBlock(*block);
    // Dynamic and viewless objects exit at once. The others are hidden at once and wait in a
    // queue.
    EXPECT_THAT(TakeLog(), ElementsAre("exit dynamic", "exit viewless"));
    EXPECT_FALSE(postponed->PlaceableView->GetOwner().IsActiveSelf());
    // Three leave per update, so the four in the queue need two.
    EXPECT_THAT(Update(), ElementsAre("exit a", "release a", "exit b", "release b", "exit c", "release c"));
    EXPECT_THAT(Update(), ElementsAre("exit d", "release d"));
    EXPECT_THAT(Update(), IsEmpty());
}

TEST_F(RunnerObjectsControllerTest, OneEmptyBlockRootIsDestroyedEachFrame) {
    const std::array roots = {SceneObject::Create("occupied"), SceneObject::Create("a"), SceneObject::Create("b")};
    SceneObject::Create("piece", roots[0]);
    for (const auto& root : roots)
        registry.DestroyBlockWhenEmpty(root);

    // One empty root goes per update, from 3 to 2 to 1. The occupied one still has a child and
    // stays.
    for (const int expected : {2, 1, 1}) {
        Update();
        // The references turn empty only when the frame has run.
        Frames();
        EXPECT_EQ(std::ranges::count_if(roots, [](const auto& root) { return bool(root); }), expected);
    }
    ASSERT_TRUE(roots[0]);

    roots[0]->SetPosition({0, 0, 100});
    registry.RecenterEmptyingBlocks({0, 0, 1500});
    EXPECT_EQ(roots[0]->GetPosition().z, -1400) << "what outstays its block is not left on the road ahead";
}

TEST_F(RunnerObjectsControllerTest, TheCleanUpSparesWhatIsFarOrProtected) {
    // The centre is 10 ahead, at z = 110, and the radius 36. The character's own height does not count.
    player.Position = {0, 30, 100};
    Place("near", {0, 0, 145});
    // Exactly 36 from the centre. Only what is nearer is removed, such as the one at 145.
    Place("on the edge", {0, 0, 146});
    // 30 along and 30 up make about 42.4, outside the radius of 36.
    Place("too high", {0, 30, 140});
    Place("flying", {0, 10, 110});
    Place("dynamic", {0, 0, 110})->PlaceableView->Dynamic = true;
    const Ref<Probe> sceneryKeg = Place<PlaceableObstacleBehaviour>("keg", {0, 0, 110});
    // Spared from removal like other dynamic objects, but as an obstacle it is hidden.
    sceneryKeg->PlaceableView->Dynamic = true;
    Place<PlaceableGroupBehaviour>("group", {0, 0, 110});
    Place<PlaceableObstacleBehaviour>("crate", {0, 0, 110});
    // The mark sits on a second component of the same object, and it still protects the view.
    Place("wall", {0, 0, 110})->PlaceableView->GetOwner().AddComponent<PlaceableObstacleBehaviour>()->IsIndistructible =
        true;
    CleanupParameters announced;
    registry.OnRunnerEvent.Add(this, [&](RunnerEvent, const RunnerEventArgument& argument) {
        // Copied, so the values can be checked after the event is over.
        announced = *argument.Get<RunnerEvent::RoadCleanupRequired>();
    });

    registry.RemoveObjectsAroundPlayer(10, true);
    EXPECT_THAT(TakeLog(), ElementsAre("exit crate", "exit near"));
    EXPECT_FALSE(sceneryKeg->PlaceableView->GetOwner().IsActiveSelf());
    EXPECT_EQ(announced.Distance, 10);
    // The radius is announced squared.
    EXPECT_EQ(announced.Radius, 36 * 36);

    // Without the flag, what hangs at a height of 10 is cleared too.
    registry.RemoveObjectsAroundPlayer(10, false);
    EXPECT_THAT(TakeLog(), ElementsAre("exit flying"));

    // At twice the speed the radius takes in the distances of 36 and 42.4. The protected objects
    // still stay.
    player.PathFollower.Speed = 24;
    registry.RemoveObjectsAroundPlayer(10, false);
    EXPECT_THAT(TakeLog(), ElementsAre("exit too high", "exit on the edge"));
}

TEST_F(RunnerObjectsControllerTest, AContinueClearsTheTrackUnlessItGoesOnFromASavePoint) {
    Place("rock");
    // The save point moves the character on, so whatever stands around is left in place.
    player.UsedSavePoint = true;
    registry.TriggerRunnerEvent<RunnerEvent::PlayerContinue>();
    EXPECT_THAT(TakeLog(), ElementsAre());

    player.UsedSavePoint = false;
    registry.TriggerRunnerEvent<RunnerEvent::PlayerContinue>();
    EXPECT_THAT(TakeLog(), ElementsAre("exit rock"));
}

TEST_F(RunnerObjectsControllerTest, QuittingInsideAnUpdateExitsEverybodyOnce) {
    const auto block = std::make_shared<WorldBlock>();
    Place("queued")->WorldBlock = block;
    // Hides the object and queues its exit, so quitting has to finish a removal already under way.
    registry.RemovePlaceablesForBlock(*block);
    const Ref<Probe> quitter = Place("quitter");
    quitter->Updating = [&] {
        quitter->Remove();
        registry.OnGameQuit();
    };
    Add("other");
    registry.OnRunnerEvent.Add(
        this, [&](RunnerEvent event, const RunnerEventArgument&) { log.emplace_back(EnumName(event)); });

    EXPECT_EQ(RunnerObjectsController::GetInstance().Get(), &registry);
    // The event comes before the exits. "other" is never updated, because the pass stops with the
    // quit, and the quitter exits once although it had also asked to be removed.
    EXPECT_THAT(Update(), ElementsAre("quitter", "GameQuit", "exit quitter", "exit other", "exit queued"));
    EXPECT_FALSE(RunnerObjectsController::GetInstance());
}

TEST_F(RunnerObjectsControllerTest, FindsControllersByViewBlockAndExactType) {
    const auto block = std::make_shared<WorldBlock>();
    Add("viewless");
    const Ref<Probe> first = Place<PlaceableObstacleBehaviour>("first");
    const Ref<Placeable> view = first->PlaceableView;
    EXPECT_EQ(registry.GetControllerFor<Probe>(view).Get(), first.Get());
    EXPECT_FALSE(registry.GetControllerFor<Probe>(nullptr));

    // Adds a second controller for the same view, a plain RunnerObject tied to the block.
    registry.AddPlaceable(view, block);
    EXPECT_FALSE(registry.GetControllerFor<Probe>(view)) << "only the last controller counts";
    EXPECT_TRUE(registry.GetControllerFor<RunnerObject>(view)->PlaceableData);
    // The probe derives from RunnerObject but does not count, as the type has to match exactly.
    EXPECT_EQ(registry.GetControllersOfType<RunnerObject>().size(), 1u);
    EXPECT_EQ(registry.GetControllersForBlock<RunnerObject>(block.get()).size(), 1u);
    EXPECT_THAT(registry.GetControllersForBlock<Probe>(block.get()), IsEmpty());

    registry.RemovePlaceable(nullptr);
    registry.RemovePlaceable(view);
    // Removing by view takes both controllers, though only the probe writes to the log. It exits
    // without another update.
    EXPECT_THAT(Update(), ElementsAre("exit first", "viewless"));
}

} // namespace

} // namespace Quenlo::Vantrel::Runner
