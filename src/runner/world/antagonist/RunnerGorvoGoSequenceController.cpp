/*
 * Runs a scene in which a second character waits ahead of the player, is surprised, then runs off
 * and throws the gold bars of the track behind him. OnUpdate waits until the player has a world
 * block, then places him and hides the bars; after that it moves him, decides his state, updates
 * his view and lets the bars fly, in that order. He has a runner model and driver of his own,
 * steered here instead of by input. The waiting bars are kept sorted along the track, and once
 * none is left the scene ends.
 */
#include "runner/world/antagonist/RunnerGorvoGoSequenceController.h"

#include "engine/physics/Physics.h"
#include "model/config/levels/EnvironmentAssets.h"
#include "model/config/settings/GameLayers.h"
#include "model/config/settings/RunnerSettings.h"
#include "model/data/VtVantrelUser.h"
#include "model/logic/IContext.h"
#include "model/logic/UserContext.h"
#include "model/logic/time_machine/TimeMachine.h"
#include "runner/characters/controller/CharacterRunnerController.h"
#include "runner/characters/controller/CharacterRunnerDriver.h"
#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/characters/views/CharacterFactory.h"
#include "runner/characters/views/CharacterRunnerWorldView.h"
#include "runner/game_path/Lanes.h"
#include "runner/game_path/WorldPathUtils.h"
#include "runner/placeables/pickups/CollectibleHelperController.h"
#include "runner/placeables/pickups/Gold.h"
#include "runner/world/RunnerObjectsController.h"
#include "runner/world/generator/WorldBlock.h"

#include <numbers>

namespace Quenlo::Vantrel::Runner {

using namespace Engine;
using StateId = CharacterRunnerStateId;

namespace {

constexpr float ViewScale = 1.2f;
constexpr int NoGem = -1;
/// Of the character's speed.
constexpr float SpeedFactor = 1.75f;

// In seconds.
constexpr float SurpriseTime = 1.2f;
// Longer than the flight of a bar, so the last ones can land before he is removed.
constexpr float EndTime = 1;
constexpr float FlightTime = 0.5f;

/// He makes for the lane of a bar once it is that near.
constexpr float SteeringDistance = 5;
constexpr float SpillHeight = 0.5f;
constexpr float FlightHeight = 0.6f;

/// He looks as far ahead as the character runs in that many seconds, less a margin.
constexpr float SightSeconds = 0.5f;
constexpr float SightMargin = 3;
constexpr float SideSight = 1.5f;
constexpr float HighestJumpable = 1;
/// A surface whose normal rises by more is a ramp.
constexpr float RampNormalY = 0.5f;

// Casts from a little above his feet, in a direction given relative to the way he faces, and sees
// nothing but the obstacle layer. The result is empty if the way is free.
std::optional<RayHit> FindObstacle(const CharacterRunnerModel& runner, const Vector3& localDirection, float reach) {
    const Vector3 origin = runner.Position + Axis::Up * CharacterRunnerDriver::ObstacleRayHeight;
    return Physics::Raycast({origin, runner.Rotation * localDirection}, reach, MaskOf(GameLayers::Obstacles));
}

} // namespace

RunnerGorvoGoSequenceController::RunnerGorvoGoSequenceController(float gorvoIntroDistance, float gorvoRunDistance)
    : gorvoIntroDistance(gorvoIntroDistance), gorvoRunDistance(gorvoRunDistance) {}

// Defaulted here, where the driver and the model are complete types, as their unique pointers need
// for deleting them.
RunnerGorvoGoSequenceController::~RunnerGorvoGoSequenceController() = default;

void RunnerGorvoGoSequenceController::OnEnter() {
    view = CharacterController->CharacterFactory->GetCharacterView<GorvoRunnerWorldView>(CharacterViewType::Runner,
                                                                                         "gorvo", "gorvo_default");
    // Where the player's triggers do not notice it.
    view->GetOwner().Layer = GameLayers::Default;
    // Hidden until Place has put him on the track.
    view->GetOwner().SetActive(false);

    using Self = RunnerGorvoGoSequenceController;
    Listen(RunnerObjectsController, &RunnerObjectsController::OnRunnerEvent, &Self::OnRunnerEvent);
    Listen(RunnerObjectsController, &RunnerObjectsController::OnViewReleased, &Self::ForgetGoldBar);
}

void RunnerGorvoGoSequenceController::OnUpdate(float deltaTime) {
    // The driver and the model exist from the first frame after Loaded, and the state does not
    // come back to it.
    if (gorvoState != GorvoState::Loaded) {
        driver->OnUpdate(*gorvoRunnerModel, deltaTime);
        UpdateState(deltaTime);
        UpdateView(deltaTime);
        FlyGoldBars(deltaTime);
    } else if (RunnerModel->PathFollower.WorldBlock) {
        Enter(GorvoState::Intro);
        // Comes before the bars are taken, because TakeGoldBars starts from the block that his
        // model gets here.
        Place();
        TakeGoldBars();
    }
}

void RunnerGorvoGoSequenceController::OnExit() {
    // The shared pointer is taken back only if it still points to this model; one that has been
    // set for another model stays. Left in place, it would outlive the model that it points to.
    if (CollectibleHelperController::GetShared().GorvoRunnerModel == gorvoRunnerModel.get())
        CollectibleHelperController::SetGorvoRunnerModel(nullptr);
    CharacterController->CharacterFactory->ReleaseView(std::exchange(view, nullptr));
}

void RunnerGorvoGoSequenceController::Place() {
    const CharacterRunnerProperties& properties = CharacterController->GetCharacterProperties();
    driver = std::make_unique<CharacterRunnerDriver>(properties);
    driver->OnCollision.Add(this, &RunnerGorvoGoSequenceController::OnCollision);
    driver->OnGroundLoseContact.Add(this, &RunnerGorvoGoSequenceController::OnGroundLoseContact);

    gorvoRunnerModel = std::make_unique<CharacterRunnerModel>(RunnerModel->Context);
    CharacterRunnerModel& model = *gorvoRunnerModel;
    model.State = StateId::Run;
    model.NoCrashMode = true;
    model.UsePhysics = true;
    model.Gravity = properties.GetGravity();
    // He starts from the player's block and goes on from the player's distance: with the player at
    // 100 and an intro distance of 30, he stands at 130.
    model.PathFollower.WorldBlock = RunnerModel->PathFollower.WorldBlock;
    model.Position =
        WorldPathUtils::Advance(model.PathFollower, RunnerModel->PathFollower.Distance + gorvoIntroDistance).Position;
    // Lends out a plain pointer. The model stays owned here, and OnExit withdraws it.
    CollectibleHelperController::SetGorvoRunnerModel(&model);

    SceneObject& body = view->GetOwner();
    body.SetParent(CharacterController->CharacterRunnerView->GetGameObject().GetParent());
    body.SetLocalScale(Vector3(ViewScale));
    // Moves the body to the model before it is shown, so that it does not appear at its old place
    // for a frame.
    UpdateView(0);
    body.SetActive(true);
    view->SetIsTouchingGround(true);
    view->Intro();
    view->ActivateAddOn(CharacterAddOnsData::Type::Gems);
    view->ActivateGemForEra(GetEraOfGem());
}

/// Counted from 0: the era that will be unlocked next, or the one past the last.
int RunnerGorvoGoSequenceController::GetEraOfGem() const {
    const UserContext& player = RunnerModel->Context.GetUserContext();
    const std::vector<int> order = player.GetTimeMachine().GetEraRewardsOrder();
    const size_t unlocked = player.GetUser().UnlockedEraLevels.size();
    // With an order of 2, 4, 3 and one era unlocked, order[1] is 4 and the result 3. With all
    // three unlocked, it is 3 as well, the size of the order.
    return unlocked < order.size() ? order[unlocked] - 1 : static_cast<int>(order.size());
}

// Goes through at most one change of state a frame. The timer starts again with each state, so the
// limits below are measured from its beginning.
void RunnerGorvoGoSequenceController::UpdateState(float deltaTime) {
    timer += deltaTime;
    // He stands still while the player comes closer, so the gap shrinks from the intro distance
    // until it falls below the run distance.
    if (gorvoState == GorvoState::Intro && gorvoRunnerModel->Position.z - RunnerModel->Position.z < gorvoRunDistance) {
        Enter(GorvoState::Surprise);
        view->Run();
    } else if (gorvoState == GorvoState::Surprise && timer > SurpriseTime) {
        Enter(GorvoState::Running);
        // A character that stands would leave him standing too, with the gold hidden for good.
        const float pathSpeed = static_cast<float>(RunnerModel->PathFollower.Speed);
        // With a real speed of 10 and a path speed of 12, he runs at 1.75 * 12 = 21.
        gorvoRunnerModel->RealSpeed = SpeedFactor * std::max(RunnerModel->RealSpeed, pathSpeed);
        view->ActivateGemForEra(NoGem);
    } else if (gorvoState == GorvoState::Running) {
        // Gold goes before obstacles: if steering starts a change of lane, DodgeObstacles leaves
        // him alone until it is over.
        LayNextGoldBar();
        DodgeObstacles();
        // Bars may still be in the air; FlyGoldBars goes on in the end state. If there was no bar
        // to take, the run ends in its first frame.
        if (goldBarsToThrow.empty())
            Enter(GorvoState::End);
    } else if (gorvoState == GorvoState::End && timer > EndTime) {
        Remove();
    }
}

void RunnerGorvoGoSequenceController::Enter(GorvoState state) {
    gorvoState = state;
    timer = 0;
}

void RunnerGorvoGoSequenceController::UpdateView(float deltaTime) const {
    view->SetPlaySpeed(deltaTime);
    // Before that, he acts on the spot and goes straight on into his run.
    if (gorvoRunnerModel->RealSpeed > 0)
        view->SetRunSpeed(gorvoRunnerModel->RealSpeed);
    view->GetOwner().SetPosition(gorvoRunnerModel->Position);
    view->GetOwner().SetRotation(gorvoRunnerModel->Rotation);
}

void RunnerGorvoGoSequenceController::TakeGoldBars() {
    const std::shared_ptr<Runner::WorldBlock>& block = gorvoRunnerModel->PathFollower.WorldBlock;
    TakeGoldBarsOf(block);
    std::shared_ptr<Runner::WorldBlock> next = block->GetChildBlock(0);
    // Looks past one transition block, so that the bars come from the block behind it. Either
    // child may be absent, and then his own block has to do.
    if (next && next->PieceData && next->PieceData->IsTransition)
        next = next->GetChildBlock(0);
    if (next)
        TakeGoldBarsOf(next);
}

void RunnerGorvoGoSequenceController::TakeGoldBarsOf(const std::shared_ptr<Runner::WorldBlock>& block) {
    // Takes the bars that are there already; the listener catches those that the block creates
    // later.
    for (const Ref<Placeable>& placeable : block->BlockPlaceables)
        TakeGoldBar(placeable);
    Listen(Ref<Runner::WorldBlock>(block), &Runner::WorldBlock::OnPlaceableCreated,
           &RunnerGorvoGoSequenceController::OnPlaceableCreated);
}

void RunnerGorvoGoSequenceController::OnPlaceableCreated(const Ref<Placeable>& placeable,
                                                         const std::shared_ptr<Runner::WorldBlock>&) {
    // In the end state a new bar would be hidden with nobody left to throw it. Bars that appear
    // while the player flies with the jet pack stay where they are.
    if (gorvoState != GorvoState::End && RunnerModel->State != StateId::JetPack)
        TakeGoldBar(placeable);
}

void RunnerGorvoGoSequenceController::TakeGoldBar(const Ref<Placeable>& placeable) {
    if (!placeable.As<PlaceableGoldBar>())
        return;
    // The same bar may come in twice, and a second entry would throw it twice or to its old place.
    ForgetGoldBar(placeable);
    const Vector3 place = placeable->GetOwner().GetPosition();
    // Keeps the targets in ascending order along the track, so the front one is the next to throw.
    // A bar at 15 goes between those at 10 and 20, and one at 20 behind the 20 that is there.
    const auto farther =
        std::ranges::upper_bound(goldBarsToThrow, place.z, {}, [](const GoldBar& bar) { return bar.Target.z; });
    goldBarsToThrow.insert(farther, {.Placeable = placeable, .Target = place});
    // LayNextGoldBar shows it again.
    placeable->GetOwner().SetActive(false);
}

/// A bar that has been collected or cleared away may be on the track again, somewhere else.
void RunnerGorvoGoSequenceController::ForgetGoldBar(const Ref<Placeable>& placeable) {
    // The bar may be waiting or in flight, so both lists are searched.
    for (std::vector<GoldBar>* bars : {&goldBarsToThrow, &flyingGoldBars})
        std::erase_if(*bars, [&](const GoldBar& bar) { return bar.Placeable == placeable; });
}

void RunnerGorvoGoSequenceController::SteerTowards(const GoldBar& bar) const {
    const CharacterRunnerModel& model = *gorvoRunnerModel;
    const PathFollower& follower = model.PathFollower;
    // He does not steer while he jumps, slides or changes lanes, nor for a bar that is 5 or more
    // ahead.
    if (model.State != StateId::Run || follower.SwitchingLanes || bar.Target.z >= model.Position.z + SteeringDistance)
        return;
    // Adding his own lateral offset makes this the bar's distance from the middle of the path.
    // With the bar at 1, him at 3 with an offset of 2, and lanes 2 wide, it is 0, the middle lane.
    // A bar beyond the outer lanes is clamped to the nearest one.
    const float offset = bar.Target.x - model.Position.x + follower.LateralOffset;
    const int lane = std::clamp(static_cast<int>(std::round(offset / Lanes::Width)), Lanes::Left, Lanes::Right);
    if (lane != follower.CurrentLane && !IsSideBlocked(lane < follower.CurrentLane ? Lanes::Left : Lanes::Right))
        SwitchToLane(lane);
}

void RunnerGorvoGoSequenceController::LayNextGoldBar() {
    if (goldBarsToThrow.empty())
        return;
    GoldBar& bar = goldBarsToThrow.front();
    SteerTowards(bar);
    // A bar is thrown once he is level with it or past it, at most one a frame.
    if (bar.Target.z > gorvoRunnerModel->Position.z)
        return;
    bar.Origin = gorvoRunnerModel->Position + Axis::Up * SpillHeight;
    // It is still at its target here, but FlyGoldBars runs later in the same frame and moves it to
    // the start of its flight.
    bar.Placeable->GetOwner().SetActive(true);
    // The bar is a reference into the waiting list, so it must be copied before the erase.
    flyingGoldBars.push_back(bar);
    goldBarsToThrow.erase(goldBarsToThrow.begin());
}

void RunnerGorvoGoSequenceController::FlyGoldBars(float deltaTime) {
    for (GoldBar& bar : flyingGoldBars) {
        // Time is the share of the flight that is done: a frame of 0.1 seconds adds 0.2. Halfway
        // the sine is 1 and the lift at its full 0.6; at both ends it is 0.
        bar.Time += deltaTime / FlightTime;
        const Vector3 lift = Axis::Up * (FlightHeight * std::sin(bar.Time * std::numbers::pi_v<float>));
        // A last step may overshoot, from 0.9 to 1.1 for example, so a finished bar is put exactly
        // on its target before it leaves the list.
        bar.Placeable->GetOwner().SetPosition(bar.Time < 1 ? glm::mix(bar.Origin, bar.Target, bar.Time) + lift
                                                           : bar.Target);
    }
    std::erase_if(flyingGoldBars, [](const GoldBar& bar) { return bar.Time >= 1; });
}

void RunnerGorvoGoSequenceController::DodgeObstacles() const {
    CharacterRunnerModel& model = *gorvoRunnerModel;
    if (model.PathFollower.SwitchingLanes)
        return;
    const ObstacleType obstacle = LookAhead();
    // He stays down for as long as there is something ahead, and gets up when the way is clear.
    if (model.State == StateId::Slide && obstacle == ObstacleType::None)
        model.State = StateId::Run;
    if (model.State != StateId::Run)
        return;

    // Clears what the last jump left in the model before a new one is chosen.
    model.JumpImpulse = 0;
    if (obstacle == ObstacleType::Jumpable) {
        model.State = StateId::Jump;
        model.JumpImpulse = CharacterController->GetCharacterProperties().GetJumpImpulse();
        view->SetIsTouchingGround(false);
        view->Jump();
    } else if (obstacle == ObstacleType::Avoid) {
        // From the middle he goes right, from an outer lane back to the middle.
        SwitchToLane(model.PathFollower.CurrentLane == 0 ? Lanes::Right : 0);
    } else if (obstacle == ObstacleType::Slide) {
        model.State = StateId::Slide;
        view->Slide();
    }
}

RunnerGorvoGoSequenceController::ObstacleType RunnerGorvoGoSequenceController::LookAhead() const {
    // At a character speed of 20 he sees 0.5 * 20 - 3 = 7 ahead.
    const std::optional<RayHit> hit =
        FindObstacle(*gorvoRunnerModel, Axis::Forward, SightSeconds * RunnerModel->RealSpeed - SightMargin);
    if (!hit || hit->Normal.y > RampNormalY)
        return ObstacleType::None;
    // Asked before the height, because an obstacle to slide under may reach above what he can jump
    // and would then be avoided.
    const auto traits = hit->Collider->GetOwner().GetComponent<PlaceableObstacleBehaviour>();
    if (traits && traits->CanSlideUnder)
        return ObstacleType::Slide;
    // A top at exactly 1 can still be jumped; one at 1.2 makes him change lanes.
    return hit->Collider->GetBounds().Max.y > HighestJumpable ? ObstacleType::Avoid : ObstacleType::Jumpable;
}

// The side is the sign of the direction, so it takes Lanes::Left or Lanes::Right and not a target
// lane.
bool RunnerGorvoGoSequenceController::IsSideBlocked(int side) const {
    return FindObstacle(*gorvoRunnerModel, Axis::Right * static_cast<float>(side), SideSight).has_value();
}

// The lane must differ from the current one, or he would turn right on the spot; both callers see
// to that. While the flag is set, neither of them starts another change.
void RunnerGorvoGoSequenceController::SwitchToLane(int lane) const {
    PathFollower& follower = gorvoRunnerModel->PathFollower;
    if (lane < follower.CurrentLane)
        view->TurnLeft();
    else
        view->TurnRight();
    follower.SwitchingLanes = true;
    follower.TargetLane = lane;
}

void RunnerGorvoGoSequenceController::OnCollision(CharacterRunnerCollision& collision) const {
    if (collision.Type != CollisionType::Ground)
        return;
    view->SetIsTouchingGround(true);
    // Landing ends a jump or a fall. A slide goes on, and DodgeObstacles ends it.
    if (gorvoRunnerModel->State == StateId::Jump)
        gorvoRunnerModel->State = StateId::Run;
}

void RunnerGorvoGoSequenceController::OnGroundLoseContact() const {
    view->SetIsTouchingGround(false);
    // Running off an edge counts as a jump without an impulse, so that OnCollision brings him back
    // to running when he lands.
    if (gorvoRunnerModel->State == StateId::Run)
        gorvoRunnerModel->State = StateId::Jump;
}

void RunnerGorvoGoSequenceController::OnRunnerEvent(RunnerEvent, const RunnerEventArgument& argument) {
    const auto* offset = argument.Get<RunnerEvent::WorldRecenter>();
    // Before he is placed there is nothing to shift, as bars are taken only after that.
    if (!offset || !gorvoRunnerModel)
        return;
    // He and the bars move by the same offset, so their distances stay as they were: with an
    // offset of 500, he goes from 510 to 10 and a target from 515 to 15. Otherwise he would throw
    // bars too early or too late.
    gorvoRunnerModel->Position -= *offset;
    for (std::vector<GoldBar>* bars : {&goldBarsToThrow, &flyingGoldBars}) {
        for (GoldBar& bar : *bars) {
            // For a waiting bar this has no effect, since its origin is set when it is thrown.
            bar.Origin -= *offset;
            bar.Target -= *offset;
        }
    }
}

} // namespace Quenlo::Vantrel::Runner
