/*
 * Swings an anchor over the road, classifies hits by side and hauls the anchor up when the
 * character is done with it. The controller starts the swing on approach and from then on feeds
 * the frame time to the view, which turns it into an angle. A hit is handled between updates and
 * leaves a flag that a later update reads to haul early. Hauling does not end the swing: the angle
 * goes on being updated.
 */
#include "runner/placeables/traps/OscillatingAnchor.h"

#include "core/math/Rotations.h"
#include "engine/physics/BoxCollider.h"
#include "runner/characters/controller/CharacterRunnerController.h"
#include "runner/characters/controller/CharacterRunnerModel.h"
#include "toolkit/timeline/TimelineDirectorExtensions.h"

namespace Quenlo::Vantrel::Runner {

using namespace Timeline::TimelineDirectorExtensions;

namespace {

/// Behind the character, where the anchor cannot hit it any more.
constexpr float SafeDistance = 0.7f;

// Measures the angle about the up axis from the player's forward direction to the obstacle. Facing
// (0, 0, 1), an obstacle 1 to the right and 3 ahead is at about 18 degrees and counts as front; 3
// to the right and 1 ahead is about 72 and counts as right. Exactly 45 to either side is still
// front, and an obstacle behind counts as a side.
CollisionType FindSideOf(const Engine::SceneObject& obstacle, const Engine::SceneObject& player) {
    constexpr float WidestFrontalAngle = 45;
    // Height is dropped, because the anchor's object may be well above or below the player's
    // origin.
    const Vector3 bearing = (obstacle.GetPosition() - player.GetPosition()) * Vector3(1, 0, 1);
    const float angle = SignedAngle(player.GetForward(), bearing, Axis::Up);
    if (angle < -WidestFrontalAngle)
        return CollisionType::Left;
    return angle > WidestFrontalAngle ? CollisionType::Right : CollisionType::Front;
}

} // namespace

void OscillatingAnchorData::Describe(FieldTable<OscillatingAnchorData>& table) {
    table.Field("oscillate", &OscillatingAnchorData::Oscillate);
    table.Field("activationDistance", &OscillatingAnchorData::ActivationDistance);
    table.Field("animationCurve", &OscillatingAnchorData::AnimationCurve);
    table.Field("secondsPerOscillation", &OscillatingAnchorData::SecondsPerOscillation);
    table.Field("maxAngle", &OscillatingAnchorData::MaxAngle);
}

void PlaceableOscillatingAnchor::Describe(FieldTable<PlaceableOscillatingAnchor>& table) {
    table.Field("rotationAnchor", &PlaceableOscillatingAnchor::rotationAnchor).Required();
    table.Field("oscillatingAnchorTimeline", &PlaceableOscillatingAnchor::oscillatingAnchorTimeline).Required();
    table.Field("haulTimeline", &PlaceableOscillatingAnchor::haulTimeline).Required();
}

void PlaceableOscillatingAnchor::OnSpawn() {
    // Makes the single collision report available again for this spawn.
    HangingPlaceable::OnSpawn();
    StopAndReset(*haulTimeline);
    goingForward = true;
    // The swing starts from this same angle, since the curve begins at 1 on the negative side, so
    // nothing jumps when it is activated. An anchor that does not swing hangs straight down.
    rotationAnchor->SetLocalEulerAngles({0, 0, Data.Oscillate ? -Data.MaxAngle : 0});
    Data.PlaceOnLane(*rotationAnchor);
}

void PlaceableOscillatingAnchor::ActivateOscillation() {
    evaluationTime = 0;
    PlayFromStart(*oscillatingAnchorTimeline);
}

void PlaceableOscillatingAnchor::UpdateOscillationAnimation(float deltaTime) {
    // Time is counted in swings: at 2 seconds a swing, a frame of 0.02 seconds adds 0.01.
    // `SecondsPerOscillation` must be above zero.
    evaluationTime += deltaTime / Data.SecondsPerOscillation;
    if (evaluationTime > 1) {
        // Subtracting 1 keeps the overshoot, so 1.01 becomes 0.01 and the rhythm does not drift
        // with the frame rate.
        evaluationTime -= 1;
        goingForward = !goingForward;
        PlayFromStart(*oscillatingAnchorTimeline);
    }
    // The curve gives a size without a sign, and this supplies the side. With a `MaxAngle` of 30
    // and a curve value of 0.5, a forward swing is at -15 at time 0.25 and at 15 at 0.75; the way
    // back mirrors this. The sign changes at the middle, where the curve should be 0, or the
    // anchor would jump.
    const bool isOnStartingSide = (evaluationTime < 0.5f) == goingForward;
    const float angle = Data.AnimationCurve.Evaluate(evaluationTime) * Data.MaxAngle;
    rotationAnchor->SetLocalEulerAngles({0, 0, isOnStartingSide ? -angle : angle});
}

void PlaceableOscillatingAnchor::HaulUp() {
    PlayFromStart(*haulTimeline);
}

void OscillatingAnchorController::OnEnter() {
    Listen(view, &PlaceableOscillatingAnchor::OnPlayerCollision, &OscillatingAnchorController::OnPlayerCollision);
}

void OscillatingAnchorController::OnUpdate(float deltaTime) {
    if (!animationActivated && data->Oscillate && IsPlayerWithin(data->ActivationDistance)) {
        animationActivated = true;
        view->ActivateOscillation();
    }
    if (animationActivated)
        view->UpdateOscillationAnimation(deltaTime);
    // The negative distance asks for a character who is already 0.7 past the anchor.
    if (!isPassed && (isObstructed || IsPlayerWithin(-SafeDistance))) {
        // Set even when a flight skips the haul, so that the anchor is not hauled up later, once
        // the flight is over.
        isPassed = true;
        // A flight's camera passes over the gantry, right where the chain would be hauled to.
        if (RunnerModel->State != CharacterRunnerStateId::JetPack)
            view->HaulUp();
    }
}

void OscillatingAnchorController::OnPlayerCollision(Engine::SceneObject& obstacle, Engine::SceneObject& player) {
    // Nothing is recorded here, yet the view has already used up its one report, so a later touch
    // in the same spawn goes unnoticed.
    if (RunnerModel->NoCrashMode)
        return;
    CharacterRunnerCollision collision{.Collider = obstacle.GetComponent<Engine::BoxCollider>(),
                                       .Type = FindSideOf(obstacle, player)};
    // Has to come before the state is read below, as the collision may be what makes it `Dead`.
    CharacterController->OnCollision(collision);
    // Only a hit from the front throws the character back, out of the anchor's way.
    isObstructed = collision.Type != CollisionType::Front && RunnerModel->State == CharacterRunnerStateId::Dead;
}

} // namespace Quenlo::Vantrel::Runner
