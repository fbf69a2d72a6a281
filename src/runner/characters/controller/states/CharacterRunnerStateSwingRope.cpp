/*
 * Carries the character on a moving rope and then sends it into a guided jump. StartSwingingRope
 * records where the rope was caught, and FollowRope then places the character itself, since
 * gravity and physics are off. EndSwing hands over to releaseJump, while TurnUpright works off the
 * last pitch of the rope. The flag isHanging picks between the two halves, and SetHanging keeps
 * physics and rules in step with it.
 */
#include "runner/characters/controller/states/CharacterRunnerStateSwingRope.h"

#include "core/math/Easing.h"
#include "core/math/Scalars.h"
#include "engine/scene/SceneObject.h"
#include "model/config/settings/RunnerSettings.h"
#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/characters/controller/ICharacterRunnerActionsDelegate.h"
#include "runner/game_path/Lanes.h"

namespace Quenlo::Vantrel::Runner {
namespace {

constexpr float GrabSeconds = 0.15f;
constexpr float TurnUprightSeconds = 0.4f;
constexpr float UprightPitch = 360;

} // namespace

CharacterRunnerStateSwingRope::CharacterRunnerStateSwingRope(CharacterRunnerController& controller)
    : CharacterRunnerState(controller, CharacterRunnerStateId::SwingRope,
                           {.CanStumble = true, .OnGroundState = CharacterRunnerStateId::Run}) {}

void CharacterRunnerStateSwingRope::StartSwingingRope(const SwingRopeParameters& parameters) {
    rope = parameters;
    const Vector3 anchor = rope.CharacterAnchorPoint->GetPosition();
    initialAnchorHeight = anchor.y;
    wayFromRope = model.Position - anchor;
    timeOnRope = 0;
    TakeLaneOfRope();
    // Until FollowRope has read a pitch from the rope, a release has nothing to turn back.
    pitchOnRope = UprightPitch;
    model.JumpImpulse = 0;
    model.Gravity = 0;
    SetHanging(true);
    SetIsTouchingGround(false);
    GetView().Swing();
}

void CharacterRunnerStateSwingRope::Update(float deltaTime) {
    CharacterRunnerState::Update(deltaTime);
    if (isHanging) {
        FollowRope(deltaTime);
    } else {
        TurnUpright(deltaTime);
        releaseJump.Advance(model, properties, deltaTime);
    }
}

void CharacterRunnerStateSwingRope::Exit() {
    // An exit in mid-swing would otherwise leave the physics off, and the rules of this state as
    // they were on the rope.
    SetHanging(false);
    model.Gravity = properties.GetGravity();
    model.SetPitch(0);
}

void CharacterRunnerStateSwingRope::OnRunnerEvent(RunnerEvent event) {
    // A second EndSwing must not start the jump again.
    if (event != RunnerEvent::EndSwing || !isHanging)
        return;
    SetHanging(false);
    timeSinceRelease = 0;
    model.PathFollower.Distance = rope.PathDistance;
    releaseJump.TakeOff(model, rope.Data, initialAnchorHeight);
    GetView().JumpSwing();
    GetView().SetIsTouchingGround(false);
}

void CharacterRunnerStateSwingRope::SetHanging(bool hanging) {
    isHanging = hanging;
    model.UsePhysics = !hanging;
    rules.CanSwitchLanes = !hanging;
    rules.CanDie = !hanging;
}

void CharacterRunnerStateSwingRope::TakeLaneOfRope() {
    PathFollower& follower = model.PathFollower;
    follower.SwitchingLanes = false;
    follower.Lane = follower.CurrentLane = follower.TargetLane = rope.Lane;
    // FollowRope shrinks this to nothing along with wayFromRope, so body and path follower arrive
    // together.
    wayFromLane = follower.LateralOffset - static_cast<float>(rope.Lane) * Lanes::Width;
}

void CharacterRunnerStateSwingRope::FollowRope(float deltaTime) {
    timeOnRope += deltaTime;
    // The share of the gap that is still open. At 0.075 s OutSine gives about 0.71, so 0.29 of the
    // way is left; at 0.15 s none is.
    const float wayLeft = 1 - Ease(Easing::OutSine, timeOnRope / GrabSeconds);
    model.Position = rope.CharacterAnchorPoint->GetPosition() + wayFromRope * wayLeft;
    model.PathFollower.LateralOffset = static_cast<float>(rope.Lane) * Lanes::Width + wayFromLane * wayLeft;
    pitchOnRope = rope.CharacterAnchorPoint->GetEulerAngles().x;
    model.SetPitch(pitchOnRope);
}

void CharacterRunnerStateSwingRope::TurnUpright(float deltaTime) {
    timeSinceRelease += deltaTime;
    // The turn runs towards 360 from whatever the rope left: after 0.2 s a pitch of 330 has become
    // 345, and one of 30 has become 195.
    model.SetPitch(Lerp(pitchOnRope, UprightPitch, timeSinceRelease / TurnUprightSeconds));
}

} // namespace Quenlo::Vantrel::Runner
