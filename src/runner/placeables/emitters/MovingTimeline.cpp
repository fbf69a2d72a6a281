/*
 * Plays the timelines of a placeable that its group may carry along. The view keeps the state in
 * `Data.Moving`, which picks the steady timeline, and a change of state may run a transition
 * first, whose end starts the new steady one. The controller starts the view on the first update
 * that finds it active and enabled, and from then on watches for the character's pass, which it
 * reports once.
 */
#include "runner/placeables/emitters/MovingTimeline.h"

#include "engine/effects/ParticleSystem.h"
#include "runner/placeables/PlaceableUtils.h"
#include "runner/placeables/movers/AutomaticMovableGroup.h"
#include "toolkit/simple_timeline/SimpleTimeline.h"

namespace Quenlo::Vantrel::Runner {

void MovingTimelineData::Describe(FieldTable<MovingTimelineData>& table) {
    table.Field("moving", &MovingTimelineData::Moving);
}

void PlaceableMovingTimeline::Describe(FieldTable<PlaceableMovingTimeline>& table) {
    table.Field("idleTimeline", &PlaceableMovingTimeline::idleTimeline);
    table.Field("movingTimeline", &PlaceableMovingTimeline::movingTimeline);
    table.Field("startMovingTimeline", &PlaceableMovingTimeline::startMovingTimeline);
    table.Field("stoppingTimeline", &PlaceableMovingTimeline::stoppingTimeline);
    table.Field("movingPastTimeline", &PlaceableMovingTimeline::movingPastTimeline);
    table.Field("movingPastDistance", &PlaceableMovingTimeline::MovingPastDistance);
}

void PlaceableMovingTimeline::OnSpawn() {
    StopParticles();
    for (const auto& timeline :
         {movingTimeline, idleTimeline, startMovingTimeline, stoppingTimeline, movingPastTimeline})
        if (timeline)
            timeline->Stop();
    const Ref<Engine::SceneObject> parent = GetOwner().GetParent();
    // The state comes from the direct parent: it counts as moving only if that object has the
    // group component.
    Data.Moving = parent && parent->GetComponent<PlaceableAutomaticMovableGroup>();
    // The flag also vouches that the timeline exists, so `OnPassingBy` can play it without a null
    // check.
    passByTriggerEnabled = movingPastTimeline && IsMoving();
}

void PlaceableMovingTimeline::Play() {
    if (const Ref<SimpleTimeline>& timeline = GetSteadyTimeline())
        timeline->Play();
}

void PlaceableMovingTimeline::Stop() {
    CancelTransition();
    if (const Ref<SimpleTimeline>& timeline = GetSteadyTimeline())
        timeline->Stop();
}

void PlaceableMovingTimeline::ChangeTimeline(bool isMoving) {
    // This must precede the change of `Data.Moving`, which picks the timeline to stop; afterwards
    // the old steady one would play on.
    Stop();
    const bool hasChanged = std::exchange(Data.Moving, isMoving) != isMoving;
    const Ref<SimpleTimeline>& transition = isMoving ? startMovingTimeline : stoppingTimeline;
    // Without a real change, or a transition of some length, the steady timeline starts at once.
    // An idle view told to move, with a start timeline of `Duration` 2, plays that first and the
    // moving one when it stops.
    if (!hasChanged || !transition || transition->Duration <= 0) {
        Play();
        return;
    }
    transition->OnStop.Add(this, &PlaceableMovingTimeline::OnTransitionEnded);
    transition->Play();
}

void PlaceableMovingTimeline::OnTransitionEnded() {
    // Unsubscribes first, so that a later stop of the same timeline does not start the steady one
    // again.
    CancelTransition();
    Play();
}

void PlaceableMovingTimeline::CancelTransition() {
    // Both are cleared because `Data.Moving` does not tell which one is still being waited for.
    for (const auto& transition : {startMovingTimeline, stoppingTimeline})
        if (transition)
            transition->OnStop.Remove(this, &PlaceableMovingTimeline::OnTransitionEnded);
}

// `Data.Moving` is left alone, so playing on resumes the same steady timeline that was stopped.
void PlaceableMovingTimeline::OnMovingChanged(bool isMoving) {
    if (isMoving) {
        Play();
    } else {
        Stop();
        PauseParticles();
    }
}

void PlaceableMovingTimeline::OnPassingBy() {
    if (std::exchange(passByTriggerEnabled, false))
        movingPastTimeline->Play();
}

void PlaceableMovingTimeline::StopParticles() {
    for (const auto& system : GetOwner().GetComponentsInChildren<Engine::ParticleSystem>(Engine::Include::Inactive))
        system->Stop();
}

void PlaceableMovingTimeline::PauseParticles() {
    for (const auto& system : GetOwner().GetComponentsInChildren<Engine::ParticleSystem>(Engine::Include::Inactive))
        system->Pause();
}

void MovingTimelineController::OnEnter() {
    // Taken now, before its group carries it off.
    GetPathFollower();
}

void MovingTimelineController::OnUpdate(float) {
    if (!active && view->IsActiveAndEnabled()) {
        active = true;
        view->Play();
    }
    // Tested in the same update that starts the view, so one already within the distance gets both
    // calls at once.
    if (active && !passByDone && IsPlayerWithin(view->MovingPastDistance)) {
        passByDone = true;
        view->OnPassingBy();
    }
}

void MovingTimelineController::OnExit() {
    if (view)
        PlaceableUtils::SetDownPassengers(GetViewObject());
}

} // namespace Quenlo::Vantrel::Runner
