/*
 * Holds the behaviour that the runner's states share, steered by each state's rules. Swipes are
 * stored when they arrive and carried out in the next update, while collisions are handled at
 * once. Either may write a new state id into the model, and the rest of the update respects that
 * change. Jumps and dives are passed on as an impulse in the model, and the body is told
 * separately which animation to play.
 */
#include "runner/characters/controller/states/CharacterRunnerState.h"

#include "engine/physics/BoxCollider.h"
#include "model/config/settings/RunnerSettings.h"
#include "runner/characters/controller/CharacterRunnerController.h"
#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/characters/controller/effects/StatusEffects.h"
#include "runner/game_path/Lanes.h"
#include "runner/game_path/WorldPathUtils.h"
#include "toolkit/effects/ColliderComponents.h"

namespace Quenlo::Vantrel::Runner {
namespace {

/// Times the speed of a take-off.
constexpr float DiveSpeedFactor = 1.4f;
/// Variants of the crash animation.
constexpr int AnyCrash = -1;
constexpr int CrashSeenFromTheFront = 1;

// An obstacle without a collider or without a reactions component causes a plain crash.
CollisionAction GetCollisionAction(const CharacterRunnerCollision& collision) {
    if (!collision.Collider)
        return CollisionAction::Crash;
    const auto reactions = collision.Collider->GetOwner().GetComponent<CollisionReactionsComponent>();
    return reactions ? reactions->GetCollisionAction(collision.Type) : CollisionAction::Crash;
}

} // namespace

CharacterRunnerState::CharacterRunnerState(CharacterRunnerController& controller, CharacterRunnerStateId stateId,
                                           const StateRules& rules)
    : StateId(stateId), controller(controller), model(controller.GetModel()),
      properties(controller.GetCharacterProperties()), rules(rules) {}

void CharacterRunnerState::Enter() {
    RestartExitTimer();
}

void CharacterRunnerState::Update(float deltaTime) {
    PerformQueuedSwipe();
    // The move that a swipe has just begun goes on, even if the time is up as well.
    if (model.State == StateId)
        UpdateExitTimer(deltaTime);
    // With UsePathSpeed off, the real speed is left as it is. With it on, a state that cannot
    // advance stands still whatever the path's speed.
    if (model.UsePathSpeed)
        model.RealSpeed = rules.CanAdvance ? static_cast<float>(model.PathFollower.Speed) : 0;
}

void CharacterRunnerState::OnSwipeDirection(SwipeDirection swipe, bool canQueue) {
    // There is room for one swipe, so a newer one replaces it. A swipe that may not be queued is
    // dropped in states that cannot change lanes.
    if (canQueue || rules.CanSwitchLanes)
        queuedSwipe = swipe;
}

void CharacterRunnerState::OnCollision(const CharacterRunnerCollision& collision) {
    switch (collision.Type) {
    case CollisionType::Ground:
        return OnGroundCollision();
    case CollisionType::Front:
    case CollisionType::Behind:
    case CollisionType::Below:
        return OnDeadlyCollision(collision);
    case CollisionType::Left:
        return Stumble(Lanes::Left);
    case CollisionType::Right:
        return Stumble(Lanes::Right);
    // None is also what the shield turns a cancelled hit into, so it must have no effect here.
    case CollisionType::None:
    case CollisionType::Trigger:
    case CollisionType::FrontMoving:
        return;
    }
}

void CharacterRunnerState::OnGroundLoseContact() {
    if (!rules.FallsOffEdges)
        return;
    model.State = CharacterRunnerStateId::FreeFall;
    GetView().SetIsTouchingGround(false);
}

void CharacterRunnerState::OnSwipeUp() {
    if (rules.CanJumpAndSlide)
        TakeOff();
}

void CharacterRunnerState::OnSwipeDown() {
    if (!rules.CanJumpAndSlide)
        return;
    model.State = CharacterRunnerStateId::Slide;
    GetView().Slide();
}

void CharacterRunnerState::OnSwipeSideways(int direction) {
    // The lane change comes first and counts even in states that show no turn.
    if (TrySwitchLane(direction) && rules.UseSwitchLaneAnims)
        ShowTurn(direction);
}

void CharacterRunnerState::OnGroundCollision() {
    SetIsTouchingGround(true);
    // Whatever impulse is left from a jump or dive must not act on the ground.
    model.JumpImpulse = 0;
    // None means that touching the ground does not end the state.
    if (rules.OnGroundState != CharacterRunnerStateId::None)
        model.State = rules.OnGroundState;
}

void CharacterRunnerState::OnDeadlyCollision(const CharacterRunnerCollision& collision) {
    // Several deadly hits can arrive together. Once the first has set Dead, the others must not
    // start the crash again.
    if (!rules.CanDie || model.State == CharacterRunnerStateId::Dead)
        return;
    model.State = CharacterRunnerStateId::Dead;

    const CollisionAction crash = GetCollisionAction(collision);
    if (crash == CollisionAction::BigCrash) {
        // A big crash also carries the runner to the middle lane, from whichever lane it happens
        // in.
        model.PathFollower.TargetLane = 0;
        model.PathFollower.SwitchingLanes = true;
        model.IsBigCrash = true;
    }
    // The variant has to be set before OnCrash, which plays it.
    GetView().SetForceRandomIndex(model.CameraType == RunnerCameraType::Front ? CrashSeenFromTheFront : AnyCrash);
    GetView().OnCrash(crash);
}

bool CharacterRunnerState::TrySwitchLane(int direction) {
    if (!rules.CanSwitchLanes)
        return false;
    PathFollower& follower = model.PathFollower;
    // During a change, a swipe the same way is refused. One the other way swaps start and target,
    // so the runner turns back: on the way from 0 to 1, a swipe left gives start 1 and target 0.
    // The path is not asked again, as the runner has just come from that lane.
    if (follower.SwitchingLanes) {
        const int runningDirection = follower.TargetLane > follower.CurrentLane ? Lanes::Right : Lanes::Left;
        if (direction == runningDirection)
            return false;
        std::swap(follower.CurrentLane, follower.TargetLane);
        return true;
    }
    // The path decides whether there is a lane on that side. From lane 0 a swipe left then aims
    // for -1.
    if (!WorldPathUtils::IsLaneChangePossible(follower, direction))
        return false;
    follower.SwitchingLanes = true;
    follower.TargetLane = follower.CurrentLane + direction;
    return true;
}

void CharacterRunnerState::ShowTurn(int direction) const {
    if (direction == Lanes::Left)
        GetView().TurnLeft();
    else
        GetView().TurnRight();
}

void CharacterRunnerState::TakeOff() {
    model.State = CharacterRunnerStateId::Jump;
    model.JumpImpulse = properties.GetJumpImpulse();
    SetIsTouchingGround(false);
    GetView().Jump();
}

void CharacterRunnerState::Dive() {
    model.State = CharacterRunnerStateId::JumpDown;
    // The negative impulse drives the runner down faster than a jump goes up: a take-off of 10
    // gives a dive of -14.
    model.JumpImpulse = -DiveSpeedFactor * properties.GetJumpImpulse();
    GetView().JumpSlideDown();
}

void CharacterRunnerState::SetIsTouchingGround(bool isTouchingGround) {
    model.OnGround = isTouchingGround;
    // The character may stand on the track before its body has loaded.
    if (controller.CharacterRunnerView)
        GetView().SetIsTouchingGround(isTouchingGround);
}

ICharacterRunnerActionsDelegate& CharacterRunnerState::GetView() const {
    // Needs a loaded body. Code that can run earlier must check the view first, as
    // SetIsTouchingGround does.
    return *controller.CharacterRunnerView;
}

void CharacterRunnerState::PerformQueuedSwipe() {
    // The slot is emptied before the swipe is handled, so a refused swipe is lost and not tried
    // again in the next update.
    switch (std::exchange(queuedSwipe, SwipeDirection::None)) {
    case SwipeDirection::Up:
        return OnSwipeUp();
    case SwipeDirection::Down:
        return OnSwipeDown();
    case SwipeDirection::Left:
        return OnSwipeSideways(Lanes::Left);
    case SwipeDirection::Right:
        return OnSwipeSideways(Lanes::Right);
    case SwipeDirection::None:
        return;
    }
}

void CharacterRunnerState::UpdateExitTimer(float deltaTime) {
    // An exit time of zero or less means that the state never ends by time.
    if (!timeInState || rules.ExitTime <= 0)
        return;
    *timeInState += deltaTime;
    if (*timeInState < rules.ExitTime)
        return;
    // Clearing the timer makes it fire once. It counts again after RestartExitTimer.
    timeInState.reset();
    model.State = CharacterRunnerStateId::Run;
}

void CharacterRunnerState::Stumble(int direction) {
    if (!rules.CanStumble)
        return;
    // Dizziness is checked before the shield, so a runner with both active still crashes.
    if (controller.IsStatusEffectActive(StatusEffectType::Dizzy)) {
        model.State = CharacterRunnerStateId::Dead;
        GetView().OnCrash(CollisionAction::SideCrash);
        return;
    }
    // A shielded runner neither bumps nor gets dizzy, which also covers the time while the
    // shield's pop is playing.
    if (controller.IsStatusEffectActive(StatusEffectType::Shield))
        return;

    if (direction == Lanes::Left)
        GetView().BumpLeft();
    else
        GetView().BumpRight();
    // From here on a second side hit is a crash, until this effect has run out.
    controller.AddStatusEffect(std::make_shared<StatusEffectDizzy>(properties.DizzyDuration));
}

} // namespace Quenlo::Vantrel::Runner
