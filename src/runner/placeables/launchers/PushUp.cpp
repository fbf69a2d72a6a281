/*
 * Throws the character upwards from a geyser, in two variants. In both, the one-shot base
 * controller calls Fire, which starts the jump from the data's curve and distance. The plain
 * geyser shows its push at that same moment, while the other shows it earlier, from OnUpdate, once
 * the player is close enough. The views hold an idle and a push timeline and swap one for the
 * other.
 */
#include "runner/placeables/launchers/PushUp.h"

#include "engine/animation/Animator.h"
#include "engine/effects/ParticleSystem.h"
#include "engine/physics/BoxCollider.h"
#include "runner/characters/controller/CharacterRunnerController.h"
#include "runner/game_path/PathFollower.h"
#include "toolkit/timeline/TimelineDirectorExtensions.h"

namespace Quenlo::Vantrel::Runner {

using namespace Timeline::TimelineDirectorExtensions;

namespace {

// Shared by both controllers on exit. The view may be gone by then, and the search takes in
// inactive children so that an animator on a hidden object is stopped too.
void StopAnimator(const Ref<Placeable>& view) {
    if (!view)
        return;
    if (const auto animator = view->GetOwner().GetComponentInChildren<Engine::Animator>(Engine::Include::Inactive))
        animator->StopPlayback();
}

} // namespace

void PushUpData::Describe(FieldTable<PushUpData>& table) {
    table.Field("jumpCurve", &PushUpData::JumpCurve);
    table.Field("jumpDistance", &PushUpData::JumpDistance);
}

void PlaceablePushUp::Describe(FieldTable<PlaceablePushUp>& table) {
    table.Field("activateCollider", &PlaceablePushUp::ActivateCollider).Required();
    table.Field("idleTimeline", &PlaceablePushUp::idleTimeline);
    table.Field("pushTimeline", &PlaceablePushUp::pushTimeline).Required();
}

void PlaceablePushUp::OnSpawn() {
    if (!idleTimeline)
        return;
    idleTimeline->Stop();
    pushTimeline->Stop();
}

void PlaceablePushUp::PlayIdle() {
    if (idleTimeline)
        PlayFromStart(*idleTimeline);
}

void PlaceablePushUp::PlayPushUp() {
    // Without an idle timeline the push is not shown either, but Fire goes on to launch the
    // character all the same.
    if (!idleTimeline)
        return;
    idleTimeline->Stop();
    PlayFromStart(*pushTimeline);
}

void PushUpController::OnEnter() {
    // This override replaces the base's set-up, so the base has to be called for that still to
    // run.
    OneShotTriggerController::OnEnter();
    view->PlayIdle();
}

void PushUpController::OnExit() {
    StopAnimator(view);
}

void PushUpController::Fire(Engine::SceneObject&) {
    view->PlayPushUp();
    // The jump starts at the collider's object, which need not be where the placeable itself
    // stands, while the path distance is the placeable's own.
    CharacterController->OnPushUpCollision({.Data = *data,
                                            .Origin = view->ActivateCollider->GetOwner().GetPosition(),
                                            .PathDistance = GetPathFollower().Distance,
                                            .KeepY = true});
}

void PushUpWithDistanceData::Describe(FieldTable<PushUpWithDistanceData>& table) {
    table.Field("activationDistance", &PushUpWithDistanceData::ActivationDistance);
}

void PlaceablePushUpWithDistance::Describe(FieldTable<PlaceablePushUpWithDistance>& table) {
    table.Field("idleTimeline", &PlaceablePushUpWithDistance::idleTimeline).Required();
    table.Field("pushTimeline", &PlaceablePushUpWithDistance::pushTimeline).Required();
}

void PlaceablePushUpWithDistance::OnSpawn() {
    for (const auto& particles : GetOwner().GetComponentsInChildren<Engine::ParticleSystem>(Engine::Include::Inactive))
        particles->Stop();
    pushTimeline->Stop();
    PlayFromStart(*idleTimeline);
}

void PlaceablePushUpWithDistance::PlayPushUp() {
    idleTimeline->Stop();
    pushTimeline->Play();
}

void PushUpWithDistanceController::OnUpdate(float) {
    // The flag makes the eruption play once per controller. It is separate from the launch: Fire
    // neither reads nor sets it, so a runner who reaches the trigger is thrown whether or not the
    // push has been shown.
    if (!vfxActivated && IsPlayerWithin(data->ActivationDistance)) {
        vfxActivated = true;
        view->PlayPushUp();
    }
}

void PushUpWithDistanceController::OnExit() {
    StopAnimator(view);
}

void PushUpWithDistanceController::Fire(Engine::SceneObject&) {
    CharacterController->OnPushUpCollision({.Data = *data,
                                            .Origin = GetViewObject().GetPosition(),
                                            .PathDistance = GetPathFollower().Distance,
                                            .KeepY = true});
}

} // namespace Quenlo::Vantrel::Runner
