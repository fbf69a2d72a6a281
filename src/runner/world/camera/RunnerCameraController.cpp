/*
 * Moves two scene objects, a target and a look-at point, after the character, and passes shot
 * requests on to the selector. Each update eases the side offset first, then the height and
 * heading, then the slope, because the look-at point is built on the finished target position. The
 * results, shot and view direction, are written back to the runner model. Init must come before
 * any other call, since nearly all of them go through the selector.
 */
#include "runner/world/camera/RunnerCameraController.h"

#include "core/math/Rotations.h"
#include "core/math/Scalars.h"
#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"
#include "runner/characters/controller/CharacterRunnerController.h"
#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/game_path/WorldPathUtils.h"
#include "runner/world/camera/RunnerCameraSelector.h"

namespace Quenlo::Vantrel::Runner {
namespace {

/// The share of the character's way to the side that the camera does not go along.
constexpr float HorizontalSlack = 0.3f;
/// How far the character may rise before the camera follows.
constexpr float VerticalSlack = 1.5f;
/// How far the look-at point rises on a vertical path.
constexpr float SlopeLookHeight = 8;

// The share of the remaining way that each easing would cover in a second.
constexpr float HorizontalPace = 3;
constexpr float HeightPace = 4;
constexpr float TurnPace = 8;
constexpr float SlopePace = 2;

void Place(Engine::SceneObject& object, const Vector3& position, const Quaternion& rotation) {
    object.SetPosition(position);
    object.SetRotation(rotation);
}

} // namespace

void RunnerCameraController::Init(const Ref<RunnerCameraSelector>& selector,
                                  const Ref<CharacterRunnerController>& character) {
    cameraSelector = selector;
    characterController = character;
    RefreshTargets();
}

void RunnerCameraController::RefreshTargets() {
    cameraTarget = cameraSelector->GetOwner().Find("RunnerCameraTarget");
    cameraLookAt = cameraSelector->GetOwner().Find("RunnerCameraLookAt");
}

void RunnerCameraController::OnUpdate(float deltaTime) {
    if (!cameraTarget || !cameraLookAt || !RunnerModel || !RunnerModel->PathFollower.WorldBlock)
        return;
    // The rig was switched off by the teleport and comes back here, with the targets already in
    // their new place. This stands before the check for death, so that a dead character does not
    // leave the rig switched off.
    if (std::exchange(playerWasTeleporting, false))
        cameraSelector->EnableCamera(true);
    if (RunnerModel->State == CharacterRunnerStateId::Dead)
        return;
    // An idle character is followed without easing, and the camera fields of the model keep their
    // last values.
    if (RunnerModel->State == CharacterRunnerStateId::Idle) {
        PutTargetsOnCharacter();
        return;
    }

    FollowCharacter(deltaTime);
    RunnerModel->CameraDirection = cameraSelector->GetCameraDirection();
    RunnerModel->CameraType = GetCurrentShot();
    // After a frontal shot the swipe view stays Front for as long as the camera still faces the
    // character, even though the shot has already changed. It switches over once the camera has
    // come round.
    if (RunnerModel->SwipeView != RunnerCameraType::Front || !SeesFace())
        RunnerModel->SwipeView = RunnerModel->CameraType;
    cameraSelector->SetIsUsingJetpack(characterController->IsStatusEffectActive(StatusEffectType::Jetpack));
}

bool RunnerCameraController::SeesFace() const {
    const Ref<Engine::Camera> camera = Engine::Camera::GetMain();
    // A negative dot product means that camera and character look in more or less opposite
    // directions. Without a main camera the answer is no.
    return camera &&
           glm::dot(camera->GetOwner().GetRotation() * Axis::Forward, RunnerModel->Rotation * Axis::Forward) < 0;
}

void RunnerCameraController::PutTargetsOnCharacter() {
    Place(*cameraTarget, RunnerModel->Position, RunnerModel->Rotation);
    Place(*cameraLookAt, RunnerModel->Position, RunnerModel->Rotation);
}

void RunnerCameraController::FollowCharacter(float deltaTime) {
    UpdateHorizontalOffset(deltaTime);
    const PathPoint point = WorldPathUtils::GetPathPoint(RunnerModel->PathFollower);

    // With a lateral offset of 2 and no jump left over, 0.6 is taken back, so the target goes only
    // 1.4 to the side.
    Vector3 position = RunnerModel->Position - point.Right * lastCameraHorizontalOffset;
    position.y = GetFollowHeight(deltaTime);
    // Only the yaw is taken over, so the target does not pitch or roll with the character.
    const Quaternion heading = AngleAxis(ToEuler(RunnerModel->Rotation).y, Axis::Up);
    const Quaternion rotation = SlerpUnclamped(cameraTarget->GetRotation(), heading, deltaTime * TurnPace);
    Place(*cameraTarget, position, rotation);

    lastCameraDirection = Lerp(lastCameraDirection, point.Direction.y, deltaTime * SlopePace);
    Place(*cameraLookAt, position + Axis::Up * (lastCameraDirection * SlopeLookHeight), rotation);
}

/// Where the road gains or loses a lane, its centre line jumps; the camera must not.
void RunnerCameraController::UpdateHorizontalOffset(float deltaTime) {
    const PathFollower& follower = RunnerModel->PathFollower;
    const float wanted = follower.LateralOffset * HorizontalSlack;
    const int laneNumber = WorldPathUtils::GetNumberOfLanes(follower.LaneMask);
    // The jump is chosen so that wanted plus jump gives the old offset again. From 0.6 to a wanted
    // -0.3 it is 0.9, which then fades away. A new lane count is not recorded until the follower
    // is offset, so the change is still noticed then.
    if (laneNumber != lastLaneNumber && follower.IsOffset) {
        centreLineJump = lastCameraHorizontalOffset - wanted;
        lastLaneNumber = laneNumber;
    }
    // Exponential decay leaves the same remainder after a second whatever the frame rate, and does
    // not overshoot.
    centreLineJump *= std::exp(-deltaTime * HorizontalPace);
    lastCameraHorizontalOffset = wanted + centreLineJump;
}

float RunnerCameraController::GetFollowHeight(float deltaTime) const {
    const float feet = RunnerModel->Position.y;
    float height = cameraTarget->GetPosition().y;
    if (RunnerModel->OnGround || RunnerModel->State == CharacterRunnerStateId::JetPack)
        height = Lerp(height, feet, deltaTime * HeightPace);
    // In the air the height stands still until the limit pulls it along: with the feet at 3, a
    // height of 0 becomes 1.5. A fall below the old height is followed at once, as the target may
    // not be above the feet.
    return std::clamp(height, feet - VerticalSlack, feet);
}

void RunnerCameraController::ChangeCamera(RunnerCameraType type) {
    cameraSelector->SetCameraShot(type);
}

RunnerCameraType RunnerCameraController::GetCurrentShot() const {
    return cameraSelector->GetCameraShot();
}

void RunnerCameraController::BeginShot(RunnerCameraType passing) {
    // Has to be read before passingShot is overwritten. If one passing shot follows another, the
    // shot from before the first is kept, so that ending the second does not return to the first.
    lastingShot = GetLastingShot();
    passingShot = passing;
    ChangeCamera(passing);
}

void RunnerCameraController::EndShot(RunnerCameraType passing) {
    if (passingShot == passing && GetCurrentShot() == passing)
        ChangeCamera(lastingShot);
}

RunnerCameraType RunnerCameraController::GetLastingShot() const {
    return GetCurrentShot() == passingShot ? lastingShot : GetCurrentShot();
}

void RunnerCameraController::SetFarPlane(float z) {
    cameraSelector->SetFarPlaneClip(z);
}

void RunnerCameraController::ApplyClearColor(const Color& color) {
    cameraSelector->ApplyClearColor(color);
}

void RunnerCameraController::OnWorldRecenter(const Vector3& offset) {
    // The targets and the rig must shift by the same amount, or the rig would see a sudden
    // movement of what it follows.
    for (const Ref<Engine::SceneObject>& target : {cameraTarget, cameraLookAt})
        target->SetPosition(target->GetPosition() - offset);
    cameraSelector->MoveWithWorld(-offset);
}

void RunnerCameraController::OnPlayerTeleport() {
    cameraSelector->EnableCamera(false);
    PutTargetsOnCharacter();
    // Starts the slope from the character's own heading, so that the look-at point does not ease
    // over from the slope of the old place.
    lastCameraDirection = (RunnerModel->Rotation * Axis::Forward).y;
    playerWasTeleporting = true;
}

} // namespace Quenlo::Vantrel::Runner
