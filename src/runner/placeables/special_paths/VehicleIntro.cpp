/*
 * Stages the boarding of a vehicle, from the wait to the ride. Park takes a vehicle from the
 * factory and binds it to the intro's timeline. The updates then watch the character come near,
 * take its controls away, start the boarding and move the character along with the rider. A
 * derived controller ends this with FinishBoarding and then TakeOverVehicle, in that order,
 * because the second empties the vehicle that the first still moves.
 */
#include "runner/placeables/special_paths/VehicleIntro.h"

#include "engine/animation/Animator.h"
#include "engine/camera_rig/Shot.h"
#include "runner/characters/controller/CharacterRunnerController.h"
#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/characters/views/CharacterFactory.h"
#include "runner/characters/views/VehicleRunnerWorldView.h"
#include "runner/characters/views/parts/CharacterParts.h"
#include "runner/characters/views/parts/CharacterRig.h"
#include "runner/game_path/WorldPathUtils.h"
#include "runner/placeables/special_paths/SpecialPathController.h"
#include "toolkit/timeline/TimelineBookmarkComponent.h"
#include "toolkit/timeline/TimelineDirectorExtensions.h"

namespace Quenlo::Vantrel::Runner {

using namespace Engine;
namespace Directors = Timeline::TimelineDirectorExtensions;

namespace {

constexpr const char* IntroStartBookmark = "Intro";
constexpr const char* RiderRootJoint = "Root";
constexpr float BoardingDistance = 1;
/// Whoever jumps is back on the ground this far before the vehicle.
constexpr float LandingDistance = 2;

void Bind(Director& director, const Ref<VehicleRunnerWorldView>& view, std::string_view riderTrack,
          std::string_view vehicleTrack) {
    Directors::SetBinding(director, riderTrack, view ? &view->GetCharacterAnimator() : nullptr);
    Directors::SetBinding(director, vehicleTrack, view ? view->VehicleAnimator : nullptr);
}

} // namespace

void CutSceneTracks::BindCharacter(Director& director, const Ref<VehicleRunnerWorldView>& view) {
    Bind(director, view, CharacterAnimationTrack, CharacterVehicleAnimationTrack);
}

void CutSceneTracks::BindGorvo(Director& director, const Ref<VehicleRunnerWorldView>& view) {
    Bind(director, view, GorvoAnimationTrack, GorvoVehicleAnimationTrack);
}

void PlaceableVehicleIntro::Describe(FieldTable<PlaceableVehicleIntro>& table) {
    table.Field("introTimeline", &PlaceableVehicleIntro::introTimeline).Required();
    table.Field("characterAudioEmitter", &PlaceableVehicleIntro::CharacterAudioEmitter).Required();
    table.Field("introAnimationCamera", &PlaceableVehicleIntro::introAnimationCamera).Required();
    table.Method("OnCharacterIntroEnd", &PlaceableVehicleIntro::SignalCharacterIntroEnd);
    table.Method("OnGorvoIntroEnd", &PlaceableVehicleIntro::SignalGorvoIntroEnd);
}

void PlaceableVehicleIntro::OnSpawn() {
    Directors::StopAndReset(GetIntroTimeline());
    // A placeable that spawns again must not subscribe twice, or one bookmark would restart the
    // timeline twice.
    introTimeline->OnReachBookmark.AddUnique(this, &PlaceableVehicleIntro::OnReachBookmark);
    SetCameraLive(false);
}

Director& PlaceableVehicleIntro::GetIntroTimeline() const {
    return introTimeline->GetTimeline();
}

void PlaceableVehicleIntro::PlayFromStart() const {
    Directors::PlayFromStart(GetIntroTimeline());
}

void PlaceableVehicleIntro::PlayBoarding() const {
    introTimeline->Play(IntroStartBookmark);
}

void PlaceableVehicleIntro::SetCameraLive(bool isLive) const {
    introAnimationCamera->Priority = isLive ? CutSceneCameraPriority : 0;
}

// Going back to the start at the bookmark is what makes the waiting part loop.
void PlaceableVehicleIntro::OnReachBookmark(const Timeline::TimelineBookmark& bookmark) const {
    if (bookmark.Name == IntroStartBookmark)
        PlayFromStart();
}

void VehicleIntroController::Park(Staging newStaging) {
    staging = std::move(newStaging);
    vehicle = CharacterController->CharacterFactory->GetVehicleView<VehicleRunnerWorldView>(
        staging.VehicleId, CharacterController->CharacterId, CharacterController->CharacterSkinId);
    vehicle->GetOwner().SetParent(staging.VehicleAnchor);
    // StartBoarding shows these again as it hides the character's own body, so that one rider is
    // seen at a time.
    vehicle->CharacterAssetsContainer->SetActive(false);
    const CharacterArmatureComponent& rider = *vehicle->CharacterRig->CharacterArmatureComponent;
    riderRoot = rider.GetJoint(RiderRootJoint);
    rider.GetCharacterHead()->AssignCharacterAudioSwitch(GetIntro().CharacterAudioEmitter);
    CutSceneTracks::BindCharacter(GetIntro().GetIntroTimeline(), vehicle);
}

void VehicleIntroController::OnUpdate(float) {
    if (!GetViewObject().IsActiveInHierarchy())
        return;
    // The exchange lets this through once, in the first update that finds the view active.
    if (!std::exchange(introTimelinePlayed, true))
        GetIntro().PlayFromStart();
    if (RunnerModel->PathFollower.WorldBlock != WorldBlock || !IsReady())
        return;
    OnCharacterOnBlock();
    if (!introPlayed)
        WatchApproach();
    else if (vehicle)
        FollowRider();
}

void VehicleIntroController::OnExit() {
    // The rigs are pooled: a timeline that kept them would animate their next wearers.
    if (PlaceableView) {
        CutSceneTracks::BindCharacter(GetIntro().GetIntroTimeline(), nullptr);
        CutSceneTracks::BindGorvo(GetIntro().GetIntroTimeline(), nullptr);
    }
    // After TakeOverVehicle this is empty, so the body that the character now uses isn't handed
    // back.
    CharacterController->CharacterFactory->ReleaseView(std::exchange(vehicle, nullptr));
}

float VehicleIntroController::GetPlayerDistanceFrom(const SceneObject& anchor) const {
    // Along the road: whoever jumps passes an anchor too.
    return glm::length((anchor.GetPosition() - RunnerModel->Position) * Vector3(1, 0, 1));
}

PlaceableVehicleIntro& VehicleIntroController::GetIntro() const {
    return *PlaceableView.Cast<PlaceableVehicleIntro>();
}

void VehicleIntroController::WatchApproach() {
    const float distance = GetPlayerDistanceFrom(*staging.StartAnchor);
    // A growing distance means that the anchor was passed between two frames. At 1.5 before it and
    // then 2 beyond it, the character was never seen within the boarding distance, yet 2 > 1.5
    // starts the boarding. The infinite first value keeps the first frame from counting as a pass.
    const bool hasPassed = distance > std::exchange(lastPlayerDistance, distance);

    // A crash throws the character aside, which also takes it further from the vehicle.
    const bool isHeadingForVehicle = RunnerModel->PathFollower.Path == 0;
    if (distance >= staging.NoInputDistance || !isHeadingForVehicle ||
        RunnerModel->State == CharacterRunnerStateId::Dead)
        return;
    if (!std::exchange(controlsDisabled, true)) {
        CharacterController->OnStopSwipeInput();
        CharacterController->SteerToCenterLane();
        LandInTime(distance);
    }
    if (distance < BoardingDistance || hasPassed)
        StartBoarding();
}

void VehicleIntroController::LandInTime(float distance) const {
    CharacterRunnerModel& runner = *RunnerModel;
    // Solves height + impulse * time - gravity * time² / 2 = 0 for the impulse. With 12 to go at
    // speed 10, the time is (12 - 2) / 10 = 1. Gravity 20 and height 3 then allow 10 - 3 = 7. A
    // lower impulse stays as it is, and a negative limit pushes the character down.
    const float time = (distance - LandingDistance) / runner.RealSpeed;
    const float height = runner.Position.y - WorldPathUtils::GetPathPoint(runner.PathFollower).Position.y;
    if (time > 0)
        runner.JumpImpulse = std::min(runner.JumpImpulse, runner.Gravity * time / 2 - height / time);
}

void VehicleIntroController::StartBoarding() {
    introPlayed = true;
    // Physics must not move the character while FollowRider sets its position.
    RunnerModel->UsePhysics = false;
    RunnerModel->State = CharacterRunnerStateId::Idle;
    CharacterController->ResetToCenterLane();
    CharacterController->CharacterRunnerView->GetGameObject().SetActive(false);
    vehicle->CharacterAssetsContainer->SetActive(true);
    // The hook comes before the timeline plays, so a derived class can still prepare what the
    // boarding uses.
    OnBoardingStarted();
    GetIntro().PlayBoarding();
}

void VehicleIntroController::FollowRider() const {
    const Vector3 position = riderRoot->GetPosition();
    // Only the ground position is taken from the joint, whose own height isn't the character's.
    RunnerModel->Position = {position.x, 0, position.z};
    CharacterController->OnUpdate(0);
}

void VehicleIntroController::FinishBoarding() {
    // Unbound first, so that the timeline no longer drives the vehicle when it is moved below.
    CutSceneTracks::BindCharacter(GetIntro().GetIntroTimeline(), nullptr);
    vehicle->GetOwner().SetParent(CharacterController->CharacterRunnerView->GetGameObject().GetParent(),
                                  Keep::WorldPose);
    PathFollower& follower = RunnerModel->PathFollower;
    const float reached =
        WorldPathUtils::GetPathFollowerInPosition(staging.FinishAnchor->GetPosition(), WorldBlock).Distance;
    // Advancing by the difference keeps the follower and the position in step: from 40 to a finish
    // at 48 it moves on by 8.
    RunnerModel->Position = WorldPathUtils::Advance(follower, reached - follower.Distance).Position;
    RunnerModel->State = CharacterRunnerStateId::Run;

    // The timeline's offset has gone, and the frame may be drawn before the run next moves the vehicle.
    vehicle->GetOwner().SetPosition(RunnerModel->Position);
    vehicle->GetCharacterAnimator().Advance(0);
    vehicle->VehicleAnimator->Advance(0);
}

void VehicleIntroController::TakeOverVehicle() {
    // Emptied at once, so that later updates stop following the rider and OnExit has nothing to
    // release.
    const Ref<VehicleRunnerWorldView> body = std::exchange(vehicle, nullptr);
    CharacterController->SetView(body);
    body->StartRun();
    RunnerModel->UsePhysics = true;
}

} // namespace Quenlo::Vantrel::Runner
