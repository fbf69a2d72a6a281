/*
 * Animates a rock that a movable group carries along. When the group becomes active the fall
 * plays, then the roll repeats for as long as updates run, and the pass-by plays once when the
 * character is close. Leaving a special path sets a time after which both rock and group are
 * removed.
 */
#include "runner/placeables/movers/VolcanoRock.h"

#include "engine/scene/Time.h"
#include "runner/game_path/Lanes.h"
#include "runner/world/generator/WorldBlock.h"
#include "toolkit/timeline/TimelineDirectorExtensions.h"

namespace Quenlo::Vantrel::Runner {

using namespace Timeline::TimelineDirectorExtensions;

void PlaceablesVolcanoRock::Describe(FieldTable<PlaceablesVolcanoRock>& table) {
    table.Field("isBigRock", &PlaceablesVolcanoRock::IsBigRock);
    table.Field("movableGroup", &PlaceablesVolcanoRock::MovableGroup).Required();
    table.Field("passByTriggerDistance", &PlaceablesVolcanoRock::PassByTriggerDistance);
    table.Field("fallTimeline", &PlaceablesVolcanoRock::fallTimeline).Required();
    table.Field("impactTimeline", &PlaceablesVolcanoRock::impactTimeline).Required();
    table.Field("rollingTimeline", &PlaceablesVolcanoRock::rollingTimeline).Required();
    table.Field("passByTimeline", &PlaceablesVolcanoRock::passByTimeline).Required();
    table.Method("OnImpact", &PlaceablesVolcanoRock::OnImpact);
}

void PlaceablesVolcanoRock::OnSpawn() {
    for (const auto& timeline : {passByTimeline, rollingTimeline, impactTimeline, fallTimeline})
        StopAndReset(*timeline);
}

void PlaceablesVolcanoRock::AnimateFall() {
    PlayFromStart(*fallTimeline);
}

void PlaceablesVolcanoRock::KeepRolling() {
    // Called on each active update, so a roll that has ended starts again. AnimateFall must run
    // before the first call, or the roll would start in place of the fall.
    if (!fallTimeline->IsPlaying() && !rollingTimeline->IsPlaying())
        PlayFromStart(*rollingTimeline);
}

void PlaceablesVolcanoRock::PlayPassBy() {
    PlayFromStart(*passByTimeline);
}

void PlaceablesVolcanoRock::OnImpact() {
    PlayFromStart(*impactTimeline);
}

void VolcanoRockController::OnEnter() {
    // Taken now, before its group carries it off.
    GetPathFollower();
    mirror = view->IsBigRock && WorldBlock->FlowState.Mirrored;
    movableGroupController =
        RunnerObjectsController->GetControllerFor<AutomaticMovableGroupController>(view->MovableGroup);
    ListenToRun(&VolcanoRockController::OnRunnerEvent);
}

void VolcanoRockController::OnRunnerEvent(RunnerEvent event, const RunnerEventArgument&) {
    constexpr double SecondsAfterSpecialPath = 1;
    // An exit at 30 seconds lets the rock go on the first update after 31. Another exit before
    // then puts it off again.
    if (event == RunnerEvent::SpecialPathExit)
        delayAfterFinish = Engine::Time::GetTime() + SecondsAfterSpecialPath;
}

void VolcanoRockController::OnUpdate(float) {
    // Comes before the group is tested, so the rock also goes when its group is missing, waiting
    // or stopped.
    if (delayAfterFinish && *delayAfterFinish < Engine::Time::GetTime()) {
        // A group that is still waiting would bring the rock back.
        if (movableGroupController)
            movableGroupController->Remove();
        return Despawn();
    }
    if (!movableGroupController || !movableGroupController->Active || movableGroupController->Stopped)
        return;

    if (!std::exchange(active, true))
        view->AnimateFall();
    view->KeepRolling();

    // The group has put the rock back in its lane earlier in this frame.
    Engine::SceneObject& rock = GetViewObject();
    // A big rock takes up its own lane and the one to its left; one width to the right, it takes
    // up its own and the one to its right. The shift is added on each active update, so it relies
    // on the group setting the position afresh: otherwise ten updates would move the rock ten
    // lanes.
    if (mirror)
        rock.SetPosition(rock.GetPosition() + rock.GetRight() * Lanes::Width);

    if (!passedBy && IsPlayerWithin(view->PassByTriggerDistance)) {
        passedBy = true;
        view->PlayPassBy();
    }
}

} // namespace Quenlo::Vantrel::Runner
