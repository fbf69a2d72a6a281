/*
 * Turns the calls of a run into animator parameters, sent to the rider and then to the vehicle, so
 * that both rigs play the same move. The vehicle's rig has to be in place before Init, which takes
 * the animator from it. A throw has two halves: Shoot stores the callbacks and fires the trigger,
 * and the animation's signals come back through OnProjectileLoad and OnProjectileShoot. Alive is
 * shared by the start, crash and revival, and decides whether subclasses may show the ground
 * effect.
 */
#include "runner/characters/views/VehicleRunnerWorldView.h"

#include "runner/characters/views/RunnerWorldAnimationIds.h"
#include "runner/characters/views/parts/CharacterRig.h"
#include "runner/characters/views/parts/VehicleRig.h"

namespace Quenlo::Vantrel::Runner {

namespace Ids = RunnerWorldAnimationIds;

namespace {

constexpr Engine::AnimatorId ShootTrigger = "Shoot";
constexpr Engine::AnimatorId ShootSpeedMultiplier = "ShootSpeedMultiplayer";

Engine::AnimatorId GetCrashTrigger(CollisionAction collisionAction) {
    switch (collisionAction) {
    case CollisionAction::SideCrash:
        return Ids::SideCrash;
    case CollisionAction::BigCrash:
        return Ids::BigCrash;
    default:
        return Ids::SmallCrash;
    }
}

} // namespace

void VehicleRunnerWorldView::Describe(FieldTable<VehicleRunnerWorldView>& table) {
    table.Field("vehicleAssetsContainer", &VehicleRunnerWorldView::VehicleAssetsContainer).Required();
    table.Field("characterAssetsContainer", &VehicleRunnerWorldView::CharacterAssetsContainer).Required();
    table.Field("vehicleExitSoundEvent", &VehicleRunnerWorldView::vehicleExitSoundEvent);
    table.Field("projectileName", &VehicleRunnerWorldView::projectileId);
    table.Method("OnProjectileLoad", &VehicleRunnerWorldView::OnProjectileLoad);
    table.Method("OnProjectileShoot", &VehicleRunnerWorldView::OnProjectileShoot);
}

void VehicleRunnerWorldView::Init() {
    Alive = true;
    VehicleAnimator = VehicleRig->Animator;
}

// Both callbacks are stored before the trigger fires, so they are there when the signals come. A
// second throw before those signals replaces the callbacks of the first.
void VehicleRunnerWorldView::Shoot(LoadCallback onLoad, Callback<> onShoot) {
    onLoadProjectile = std::move(onLoad);
    onShootProjectile = std::move(onShoot);
    Trigger(ShootTrigger);
}

// Goes through OnProjectileLoad, so the projectile gets the same joint as in a throw. No trigger
// fires, and a waiting shoot callback is left alone.
void VehicleRunnerWorldView::PutProjectileInHand(LoadCallback onLoad) {
    onLoadProjectile = std::move(onLoad);
    OnProjectileLoad();
}

void VehicleRunnerWorldView::OnProjectileLoad() {
    // Emptied before the joint is looked up, so a load that finds no joint is dropped rather than
    // kept for a later signal.
    const LoadCallback load = std::exchange(onLoadProjectile, nullptr);
    // A view that has been released has no rider, but its signals may still come in that frame.
    if (const Ref<Engine::SceneObject> joint = CharacterRig ? GetProjectileJoint() : nullptr)
        load(projectileId, joint);
}

void VehicleRunnerWorldView::OnProjectileShoot() {
    std::exchange(onShootProjectile, nullptr)();
}

void VehicleRunnerWorldView::StartRun() {
    Trigger(Ids::StartRun);
    Alive = true;
}

void VehicleRunnerWorldView::TurnLeft() {
    Trigger(Ids::SwitchLeft);
}

void VehicleRunnerWorldView::TurnRight() {
    Trigger(Ids::SwitchRight);
}

void VehicleRunnerWorldView::Jump() {
    Trigger(Ids::Jump);
}

void VehicleRunnerWorldView::SetIsTouchingGround(bool isTouchingGround) {
    SetBool(Ids::IsTouchingGround, isTouchingGround);
    // The animators hear of the ground even after a crash, but the effect also needs Alive: a
    // crashed vehicle that touches the ground gets ShowGrounded(false).
    ShowGrounded(Alive && isTouchingGround);
}

void VehicleRunnerWorldView::Slide() {
    Trigger(Ids::Slide);
}

void VehicleRunnerWorldView::JumpSlideDown() {
    Trigger(Ids::JumpSlideDown);
}

void VehicleRunnerWorldView::BumpLeft() {
    Trigger(Ids::BumpLeft);
}

void VehicleRunnerWorldView::BumpRight() {
    Trigger(Ids::BumpRight);
}

void VehicleRunnerWorldView::SetForceRandomIndex(int forceRandomIndex) {
    // Goes to the rider alone, unlike the triggers and booleans.
    GetCharacterAnimator().SetInteger(Ids::ForcedRandomInt, forceRandomIndex);
}

void VehicleRunnerWorldView::OnCrash(CollisionAction collisionAction) {
    Trigger(GetCrashTrigger(collisionAction));
    Alive = false;
    // WhenDestroyed posts the same event, so a vehicle that crashes and is then destroyed posts it
    // twice.
    StopVehicleSfx();
}

void VehicleRunnerWorldView::Revive() {
    Trigger(Ids::Revive);
    Alive = true;
}

void VehicleRunnerWorldView::ResetAllAnimatorTriggers() {
    CharacterRig->ResetAllTriggers();
    VehicleRig->ResetAllTriggers();
}

void VehicleRunnerWorldView::ResetAnimator() {
    for (Engine::Animator* animator : {&GetCharacterAnimator(), &*VehicleAnimator}) {
        animator->Rebind();
        animator->Advance(0);
    }
}

void VehicleRunnerWorldView::Trigger(Engine::AnimatorId trigger) const {
    GetCharacterAnimator().SetTrigger(trigger);
    VehicleAnimator->SetTrigger(trigger);
}

void VehicleRunnerWorldView::SetBool(Engine::AnimatorId parameter, bool value) const {
    GetCharacterAnimator().SetBool(parameter, value);
    VehicleAnimator->SetBool(parameter, value);
}

void VehicleRunnerWorldView::SetShootSpeedMultiplier(float value) const {
    GetCharacterAnimator().SetFloat(ShootSpeedMultiplier, value);
    VehicleAnimator->SetFloat(ShootSpeedMultiplier, value);
}

} // namespace Quenlo::Vantrel::Runner
