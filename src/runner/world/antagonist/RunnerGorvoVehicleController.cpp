/*
 * Rides Gorvo's motorbike along the track ahead of the character, on a runner model of its own
 * moved by a CharacterRunnerDriver. OnEnter only makes the model and a hidden view; the first
 * OnUpdate with a world block under the character runs Place, which makes the driver and leaves
 * Loaded. From then on an update moves the model, advances the phase, sets the speed for the next
 * move and copies the model to the view. Runner events and movement triggers change the state, the
 * wanted gap or the model, and HoldGap turns that gap into speed. RemoveController gives the view
 * back, after which updates and runner events do nothing.
 */
#include "runner/world/antagonist/RunnerGorvoVehicleController.h"

#include "engine/physics/Physics.h"
#include "model/config/settings/GameLayers.h"
#include "model/config/settings/RunnerSettings.h"
#include "model/config/settings/TrackMeasures.h"
#include "runner/characters/controller/CharacterRunnerController.h"
#include "runner/characters/controller/CharacterRunnerDriver.h"
#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/characters/views/CharacterFactory.h"
#include "runner/characters/views/VehicleViews.h"
#include "runner/game_path/Lanes.h"
#include "runner/game_path/WorldPathUtils.h"
#include "runner/placeables/pickups/CollectibleHelperController.h"
#include "runner/world/RunnerObjectsController.h"
#include "runner/world/generator/WorldBlock.h"
#include "runner/world/projectiles/ProjectileSystemController.h"

#include <cmath>

namespace Quenlo::Vantrel::Runner {
namespace {

using enum RunnerGorvoVehicleController::GorvoState;

constexpr float ViewScale = 1.2f;

// How far ahead of the character he is.
constexpr float UsualGap = 15;
// Doubles as the threshold in UpdateState: deceleration ends once he is nearer than this.
constexpr float Phase2Gap = 12;
constexpr float GapAfterCharactersPad = 8;
constexpr float GapAfterOwnPad = 30;
// Within this band around the wanted gap he keeps the chase's speed, so that he does not flip
// between the two factors below on every update.
constexpr float GapTolerance = 0.25f;

// Multiples of the chase's speed.
constexpr float PullingAway = 2.2f;
constexpr float FallingBack = 0.65f;

constexpr float StartingSpeed = 12;
constexpr float AccelerationTime = 3;
// Concerns the look of the boost alone; the wider gap from a pad outlasts it.
constexpr float SpeedBoostTime = 1;

/// He starts to slow down by that much, that many seconds before the end of the first phase's last block.
constexpr float DecelerationSpeedDecrement = 0.5f;
constexpr float DecelerationTime = 6;

/// He may be put where a ramp is.
Vector3 OnTopOfRamp(const Vector3& road) {
    constexpr float AboveAnyRamp = 3;
    // The ray covers just the 3 units down to the road and meets a ramp from above: a top at
    // height 1.2 is hit after 1.8. Without a hit the road point is returned unchanged.
    const Vector3 start = road + Axis::Up * AboveAnyRamp;
    const auto ramp = Engine::Physics::Raycast({start, -Axis::Up}, AboveAnyRamp, Engine::MaskOf(GameLayers::Obstacles));
    return ramp ? ramp->Point : road;
}

// Not the block's own Speed, which HoldGap uses: this one comes from the flow state and serves for
// the start of a phase and the place where he slows down.
float GetSpeedStep(const WorldBlock& block) {
    return static_cast<float>(block.FlowState.Speed.GetValue());
}

} // namespace

RunnerGorvoVehicleController::RunnerGorvoVehicleController(PathFollower start)
    : pathFollower(std::move(start)), targetDistanceFromPlayer(UsualGap) {}

// The path follower keeps its default here until Place copies the character's.
RunnerGorvoVehicleController::RunnerGorvoVehicleController(int initialPhase)
    : initialPhase(initialPhase), targetDistanceFromPlayer(UsualGap) {}

// Defined here because the header only forward declares CharacterRunnerDriver, and a unique_ptr
// needs the complete type to delete it.
RunnerGorvoVehicleController::~RunnerGorvoVehicleController() = default;

void RunnerGorvoVehicleController::OnEnter() {
    GorvoRunnerModel = std::make_unique<CharacterRunnerModel>(RunnerModel->Context);
    View = CharacterController->CharacterFactory->GetVehicleView<GorvoMotorbikeWorldView>("GorvoPrehistoricMotorbike",
                                                                                          "gorvo", "gorvo_default");
    // Hidden until Place, because he has no position on the track yet.
    View->GetOwner().SetActive(false);
    Listen(View, &GorvoMotorbikeWorldView::OnMovementAction, &RunnerGorvoVehicleController::OnMovementAction);
    Listen(RunnerObjectsController, &Runner::RunnerObjectsController::OnRunnerEvent,
           &RunnerGorvoVehicleController::OnRunnerEvent);
}

void RunnerGorvoVehicleController::OnUpdate(float deltaTime) {
    // Also ends all updates once RemoveController has taken the view.
    if (!View || !RunnerModel->PathFollower.WorldBlock)
        return;
    if (gorvoState == Loaded)
        Place();
    // The countdown is part of the condition, so the effect is switched off once, in the update
    // where the timer crosses zero.
    if (speedBoostTimer > 0 && (speedBoostTimer -= deltaTime) <= 0)
        View->OnSpeedPadBoost(false);

    // A flight goes first, so that the driver can put him on the road where its curve leads below that.
    const bool isRiding = gorvoState >= Accelerating && gorvoState <= Outro;
    // The range test relies on the order of GorvoState. RunAway lies outside it, so that HoldGap
    // does not overwrite the speed the caller has set.
    if (isRiding)
        guidedJumpData.Advance(*GorvoRunnerModel, CharacterController->GetCharacterProperties(), deltaTime);
    driver->OnUpdate(*GorvoRunnerModel, deltaTime);
    UpdateState(deltaTime);
    if (isRiding)
        HoldGap();
    UpdateView(deltaTime);
}

void RunnerGorvoVehicleController::OnExit() {
    RemoveController();
}

void RunnerGorvoVehicleController::RemoveController() {
    Remove();
    // Cleared only while it still points at this model, so that one registered by another
    // controller survives.
    if (CollectibleHelperController::GetShared().GorvoRunnerModel == GorvoRunnerModel.get())
        CollectibleHelperController::SetGorvoRunnerModel(nullptr);
    // The member is emptied before the view is released, so a second call, such as OnExit after an
    // early removal, finds nothing to release.
    if (const Ref<GorvoMotorbikeWorldView> view = std::exchange(View, nullptr)) {
        view->GetOwner().SetActive(false);
        CharacterController->CharacterFactory->ReleaseView(view);
    }
}

// Runs once, since both branches leave Loaded. Any initial phase other than 0 and 1 counts as
// phase 2.
void RunnerGorvoVehicleController::Place() {
    const CharacterRunnerProperties& properties = CharacterController->GetCharacterProperties();
    driver = std::make_unique<CharacterRunnerDriver>(properties);
    driver->OnCollision.Add(this, &RunnerGorvoVehicleController::OnCollision);
    driver->OnGroundLoseContact.Add(this, &RunnerGorvoVehicleController::OnGroundLoseContact);

    CharacterRunnerModel& model = *GorvoRunnerModel;
    model.UsePhysics = true;
    model.Gravity = properties.GetGravity();
    if (initialPhase == 0) {
        gorvoState = Intro;
        model.PathFollower = pathFollower;
        StandInLane(0);
        model.Position = WorldPathUtils::Advance(model.PathFollower, 0).Position;
    } else {
        // There is no authored start in a testing run, yet HoldGap needs a block to read the
        // chase's speed from, so the character's present one is kept.
        pathFollower = RunnerModel->PathFollower;
        PutAheadOfCharacter(initialPhase == 1);
    }
    CollectibleHelperController::SetGorvoRunnerModel(&model);
    // With a speed step of 12 he covers 6 * (12 - 0.5) = 69 units in that time, so the point lies
    // 69 before the end of the block.
    decelerationStartDistance =
        TrackMeasures::BlockLength -
        DecelerationTime * (GetSpeedStep(*model.PathFollower.WorldBlock) - DecelerationSpeedDecrement);

    Engine::SceneObject& body = View->GetOwner();
    body.SetParent(CharacterController->CharacterRunnerView->GetGameObject().GetParent());
    body.SetLocalScale(Vector3(ViewScale));
    // UpdateView, later in the same update, moves him to his place.
    body.SetActive(true);
    View->SetIsTouchingGround(true);
}

// Used for testing runs and after a revival. It takes over the character's path and speed, then
// sets his own lane and a position 15 ahead in phase 1 or 12 in phase 2. That is only where he
// starts: HoldGap goes on steering for targetDistanceFromPlayer, which is not touched here.
void RunnerGorvoVehicleController::PutAheadOfCharacter(bool isFirstPhase) {
    CharacterRunnerModel& model = *GorvoRunnerModel;
    model.PathFollower = RunnerModel->PathFollower;
    model.RealSpeed = static_cast<float>(model.PathFollower.Speed);
    StandInLane(reviveLane);
    gorvoState = isFirstPhase ? RunningPhase1 : RunningPhase2;
    model.Position =
        OnTopOfRamp(WorldPathUtils::Advance(model.PathFollower, isFirstPhase ? UsualGap : Phase2Gap).Position);
}

// All lane fields and the offset are set together, so that no lane change copied from the
// character's follower goes on.
void RunnerGorvoVehicleController::StandInLane(int lane) {
    PathFollower& follower = GorvoRunnerModel->PathFollower;
    follower.Lane = follower.CurrentLane = follower.TargetLane = lane;
    follower.LateralOffset = static_cast<float>(lane) * Lanes::Width;
    follower.SwitchingLanes = false;
}

// Counts only during the intro: a second call, or one made before Place, has no effect.
void RunnerGorvoVehicleController::IntroFinished() {
    if (gorvoState != Intro)
        return;
    gorvoState = Accelerating;
    accelerationTimer = 0;
    GorvoRunnerModel->RealSpeed = StartingSpeed;
    GorvoRunnerModel->State = CharacterRunnerStateId::Run;
}

// At most one change of state per update.
void RunnerGorvoVehicleController::UpdateState(float deltaTime) {
    if (gorvoState == Accelerating) {
        accelerationTimer += deltaTime;
        if (accelerationTimer >= AccelerationTime)
            StartPhase(RunningPhase1);
    } else if (gorvoState == RunningPhase1 && IsNearingPhase2()) {
        gorvoState = Decelerating;
        GorvoRunnerModel->RealSpeed -= DecelerationSpeedDecrement;
    } else if (gorvoState == Decelerating && GetDistanceFromPlayer().value_or(0) < Phase2Gap) {
        StartPhase(RunningPhase2);
    }
}

// True only on the last Special block, the one followed by a Special2, and only past the point
// worked out in Place. The next block may be null.
bool RunnerGorvoVehicleController::IsNearingPhase2() const {
    const PathFollower& follower = GorvoRunnerModel->PathFollower;
    const std::shared_ptr<Runner::WorldBlock>& next = follower.WorldBlock->GetChildBlock(0);
    return follower.WorldBlock->BlockType == BlockType::Special && next && next->BlockType == BlockType::Special2 &&
           follower.Distance >= decelerationStartDistance;
}

void RunnerGorvoVehicleController::StartPhase(GorvoState phase) {
    gorvoState = phase;
    GorvoRunnerModel->RealSpeed = GetSpeedStep(*GorvoRunnerModel->PathFollower.WorldBlock);
}

// Picks one of three speeds from the error in the gap. For a target of 15, a distance of 14 gives
// 2.2 times the chase's speed, 16 gives 0.65 times, and 14.75 to 15.25 gives the plain speed. A
// model that stands still is left standing, and without a measurable distance the speed stays as
// it was.
void RunnerGorvoVehicleController::HoldGap() {
    const std::optional<float> distanceFromPlayer = GetDistanceFromPlayer();
    if (GorvoRunnerModel->RealSpeed <= 0 || !distanceFromPlayer)
        return;
    const float shortfall = targetDistanceFromPlayer - *distanceFromPlayer;
    const float factor = shortfall > GapTolerance ? PullingAway : shortfall < -GapTolerance ? FallingBack : 1;
    GorvoRunnerModel->RealSpeed = factor * static_cast<float>(pathFollower.WorldBlock->Speed);
}

std::optional<float> RunnerGorvoVehicleController::GetDistanceFromPlayer() const {
    return WorldPathUtils::CalculateDistanceFromPlayer(RunnerModel->PathFollower, GorvoRunnerModel->PathFollower);
}

void RunnerGorvoVehicleController::UpdateView(float deltaTime) {
    View->SetPlaySpeed(deltaTime);
    View->GetOwner().SetPosition(GorvoRunnerModel->Position);
    View->GetOwner().SetRotation(GorvoRunnerModel->Rotation);
}

// Only sets the flight up; OnUpdate advances it while he is riding.
void RunnerGorvoVehicleController::StartGuidedJump(const PushUpParameters& parameters) {
    if (!View)
        return;
    guidedJumpData.ConfigureGuidedJump(*GorvoRunnerModel, parameters);
    View->SetIsTouchingGround(false);
    View->Jump();
}

void RunnerGorvoVehicleController::OnBoneImpact() {
    // Comes before the check of the view, which may already be gone when the bone lands.
    PayForHitOnGorvo(*this);
    if (!View)
        return;
    View->PlayFx(gorvoState == Outro ? "BoneImpactFinal" : "BoneImpact");
    if (gorvoState != Outro)
        View->OnHit();
}

// Null once he has been removed, so callers have to check.
Ref<Engine::SceneObject> RunnerGorvoVehicleController::GetCollisionPoint() const {
    return View ? &View->GetOwner() : nullptr;
}

void RunnerGorvoVehicleController::OnRunnerEvent(RunnerEvent event, const RunnerEventArgument& argument) {
    if (!View)
        return;
    switch (event) {
    case RunnerEvent::PlayerDeath:
        // Kept because PutAheadOfCharacter replaces his follower with the character's. In the
        // middle of a lane change it is the lane he was heading for.
        reviveLane = GorvoRunnerModel->PathFollower.TargetLane;
        break;
    case RunnerEvent::PlayerContinue:
        OnPlayerContinue();
        break;
    case RunnerEvent::SpecialPathOutro:
        // Loaded has to stay, because only that state makes OnUpdate run Place, and without Place
        // there is no driver.
        if (gorvoState != Loaded)
            gorvoState = Outro;
        // Undoes the last pad's gap; OnSpeedPad changes nothing from here on.
        targetDistanceFromPlayer = UsualGap;
        break;
    case RunnerEvent::GetGorvoVehicleController:
        if (const auto* container = argument.Get<RunnerEvent::GetGorvoVehicleController>())
            (*container)->RunnerGorvoVehicleController = this;
        break;
    case RunnerEvent::SpeedPad:
        if (const auto* isTakenByCharacter = argument.Get<RunnerEvent::SpeedPad>())
            OnSpeedPad(*isTakenByCharacter);
        break;
    case RunnerEvent::WorldRecenter:
        if (const auto* offset = argument.Get<RunnerEvent::WorldRecenter>()) {
            GorvoRunnerModel->Position -= *offset;
            // Redrawn at once, or he would show at the old coordinates until the next update.
            UpdateView(0);
        }
        break;
    default:
        break;
    }
}

void RunnerGorvoVehicleController::OnPlayerContinue() {
    // He has not set off yet, so he keeps his starting place.
    if (gorvoState == Loaded || gorvoState == Intro)
        return;
    // A flight left active would go on steering him from its old curve after he has been put
    // elsewhere.
    if (guidedJumpData.GuideActive)
        guidedJumpData.Finish(*GorvoRunnerModel, CharacterController->GetCharacterProperties());
    // Accelerating resumes as phase 1, without the rest of its build-up; the states after phase 1
    // resume as phase 2.
    PutAheadOfCharacter(gorvoState == Accelerating || gorvoState == RunningPhase1);
}

void RunnerGorvoVehicleController::OnSpeedPad(bool isTakenByCharacter) {
    if (gorvoState == Outro || gorvoState == RunAway)
        return;
    // The new gap holds until the next pad or the outro. From 15 ahead, the character's pad leaves
    // him 7 too far, so he falls back to about 8; his own leaves him 15 short, so he pulls away to
    // about 30.
    targetDistanceFromPlayer = isTakenByCharacter ? GapAfterCharactersPad : GapAfterOwnPad;
    if (!isTakenByCharacter) {
        // Another pad during the boost starts the second afresh.
        speedBoostTimer = SpeedBoostTime;
        View->OnSpeedPadBoost(true);
    }
}

void RunnerGorvoVehicleController::OnMovementAction(MovementAction action, bool isMirrored, float jumpHeight) {
    switch (action) {
    case MovementAction::SwitchLeft:
        // On a mirrored piece of track the sides change places.
        return SwitchLane(isMirrored ? Lanes::Right : Lanes::Left);
    case MovementAction::SwitchRight:
        return SwitchLane(isMirrored ? Lanes::Left : Lanes::Right);
    case MovementAction::Duck:
        return View->Slide();
    case MovementAction::Jump:
        // The take-off speed that just reaches the height, from v² = 2gh: gravity 20 and height
        // 2.5 give 10.
        GorvoRunnerModel->JumpImpulse =
            std::sqrt(2 * CharacterController->GetCharacterProperties().GetGravity() * jumpHeight);
        return View->Jump();
    }
    throw ArgumentOutOfRangeException("movementAction");
}

void RunnerGorvoVehicleController::SwitchLane(int direction) {
    PathFollower& follower = GorvoRunnerModel->PathFollower;
    // Counted from the current lane, not the target, so two triggers during one change do not add
    // up. In an outer lane the clamp keeps him there, though the turn is still shown.
    follower.TargetLane = std::clamp(follower.CurrentLane + direction, Lanes::Left, Lanes::Right);
    follower.SwitchingLanes = true;
    if (direction == Lanes::Left)
        View->TurnLeft();
    else
        View->TurnRight();
}

// Other collisions are ignored, which is why obstacles do not stop him. Landing clears the jump
// impulse and ends only the Jump state; another state is kept.
void RunnerGorvoVehicleController::OnCollision(CharacterRunnerCollision& collision) {
    if (collision.Type != CollisionType::Ground)
        return;
    View->SetIsTouchingGround(true);
    GorvoRunnerModel->OnGround = true;
    GorvoRunnerModel->JumpImpulse = 0;
    if (GorvoRunnerModel->State == CharacterRunnerStateId::Jump)
        GorvoRunnerModel->State = CharacterRunnerStateId::Run;
}

// The counterpart of landing: riding off an edge also counts as a jump, while states other than
// Run are kept.
void RunnerGorvoVehicleController::OnGroundLoseContact() {
    View->SetIsTouchingGround(false);
    if (GorvoRunnerModel->State == CharacterRunnerStateId::Run)
        GorvoRunnerModel->State = CharacterRunnerStateId::Jump;
}

} // namespace Quenlo::Vantrel::Runner
