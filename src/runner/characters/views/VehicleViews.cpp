/*
 * Adds to the shared vehicle view what sets each vehicle apart: where the projectile is held, what
 * plays on the ground, and extra animator parameters. Each Init runs the base first and then looks
 * up the grounded timeline, which ShowGrounded keeps in step with the ground on every tick. The
 * boat binds the projectile signals of its rider's timelines to itself, while simple timelines
 * reach their view through VehicleProjectileRelay. The motorbike also keeps the ground state, for
 * LateUpdate to work out its tilt.
 */
#include "runner/characters/views/VehicleViews.h"

#include "core/math/Rotations.h"
#include "core/math/Scalars.h"
#include "engine/scene/Time.h"
#include "runner/characters/views/parts/CharacterRig.h"
#include "runner/characters/views/parts/VehicleRig.h"
#include "runner/world/SpeedDifficulty.h"

#include <cmath>

namespace Quenlo::Vantrel::Runner {

using namespace Engine;

namespace {

constexpr AnimatorId GorvoChase = "GorvoChase";
constexpr AnimatorId SpeedBoost = "SpeedBoost";
constexpr AnimatorId HitId = "Hit";

constexpr std::array ProjectileSignalTracks = {"OnProjectileLoadSignal", "OnProjectileShootSignal"};
constexpr std::string_view BoatGroundedTimeline = "vehicles-vehPirateBoat-gorunded-TL";
constexpr std::string_view MotorbikeGroundedTimeline = "vehicles-vehPrehistoricMotorbike-gorunded-TL";

/// For either kind of timeline; an empty one is ignored.
template <class Timeline>
void KeepPlaying(const Ref<Timeline>& timeline, bool shouldPlay) {
    // ShowGrounded comes every tick, so a timeline that is already in the wanted state is left
    // alone. One that has run out while still wanted is played again.
    if (!timeline || timeline->IsPlaying() == shouldPlay)
        return;
    if (shouldPlay)
        timeline->Play();
    else
        timeline->Stop();
}

} // namespace

void PirateBoatWorldView::Init() {
    VehicleRunnerWorldView::Init();
    if (const auto& timelines = CharacterRig->AnimatorStateDrivenTimelines)
        for (const std::string_view track : ProjectileSignalTracks)
            timelines->SetTrackBinding(track, this);
    // Without full timelines on the vehicle's rig, groundedTimeline stays empty and KeepPlaying
    // ignores it.
    if (const auto& timelines = VehicleRig->AnimatorStateDrivenTimelines)
        groundedTimeline = timelines->GetTimeline(BoatGroundedTimeline);
}

void PirateBoatWorldView::OnProjectileShoot() {
    // The particles start before the base hands over to the shoot callback.
    VehicleRig->VehicleArmatureComponent->PlayShootProjectileParticles();
    VehicleRunnerWorldView::OnProjectileShoot();
}

void PirateBoatWorldView::SetChasePhase(bool enable) {
    SetBool(GorvoChase, enable);
}

Ref<SceneObject> PirateBoatWorldView::GetProjectileJoint() const {
    return VehicleRig->VehicleArmatureComponent->GetJoint(VehicleArmatureComponent::VehiclePart::FrontCenter);
}

void PirateBoatWorldView::ShowGrounded(bool isGrounded) {
    KeepPlaying(groundedTimeline, isGrounded);
}

void PrehistoricMotorbikeWorldView::Describe(FieldTable<PrehistoricMotorbikeWorldView>& table) {
    table.Field("minShootAnimationSpeedMultiplier", &PrehistoricMotorbikeWorldView::minShootAnimationSpeedMultiplier);
    table.Field("maxShootAnimationSpeedMultiplier", &PrehistoricMotorbikeWorldView::maxShootAnimationSpeedMultiplier);
}

void PrehistoricMotorbikeWorldView::Init() {
    VehicleRunnerWorldView::Init();
    // A rig whose IsCharacter is false gets no grounded timeline, though its motorbike still tips
    // on ramps.
    if (const auto& timelines = VehicleRig->AnimatorStateDrivenSimpleTimelines; timelines && CharacterRig->IsCharacter)
        groundedSimpleTimeline = timelines->GetSimpleTimeline(MotorbikeGroundedTimeline);
}

void PrehistoricMotorbikeWorldView::SetRunSpeed(float runnerSpeed) {
    // A share of 0 gives the minimum and 1 the maximum: halfway between multipliers of 1 and 2 the
    // throw plays at 1.5.
    SetShootSpeedMultiplier(std::lerp(minShootAnimationSpeedMultiplier, maxShootAnimationSpeedMultiplier,
                                      SpeedDifficulty::GetShareOfRange(runnerSpeed)));
}

void PrehistoricMotorbikeWorldView::OnSpeedPadBoost(bool activate) {
    SetBool(SpeedBoost, activate);
}

Ref<SceneObject> PrehistoricMotorbikeWorldView::GetProjectileJoint() const {
    return GetCharacterJoint(BodyPart::RightWrist);
}

void PrehistoricMotorbikeWorldView::LateUpdate() {
    constexpr float SecondsToTip = 0.05f;
    const Vector3 position = GetOwner().GetPosition();
    const Vector3 step = position - std::exchange(lastPosition, position);
    // In the air or going downhill the target is level, so a jump does not tip the motorbike
    // although it rises.
    const bool isClimbing = isOnGround && step.y > 0;
    // Rise against the distance covered on the flat: 0.1 up over 0.1 along is 45 degrees.
    const float slope = isClimbing ? std::atan2(step.y, std::hypot(step.x, step.z)) * RadiansToDegrees : 0;
    // Closes about 63% of the gap every 0.05 seconds, whatever the frame rate: from level towards
    // 45 degrees, pitch is about 28 after that time.
    pitch = std::lerp(slope, pitch, std::exp(-Time::GetDeltaTime() / SecondsToTip));
    // Both containers turn by the same angle, so the rider stays in line with the vehicle. The
    // sign flips because pitch counts upwards.
    for (const Ref<SceneObject>& container : {VehicleAssetsContainer, CharacterAssetsContainer})
        container->SetLocalRotation(AngleAxis(-pitch, Axis::Right));
}

void PrehistoricMotorbikeWorldView::ShowGrounded(bool isGrounded) {
    // This already includes Alive, so a crashed motorbike settles back to level.
    isOnGround = isGrounded;
    KeepPlaying(groundedSimpleTimeline, isGrounded);
}

void GorvoMotorbikeWorldView::OnHit() {
    Trigger(HitId);
}

void VehicleProjectileRelay::Describe(FieldTable<VehicleProjectileRelay>& table) {
    table.Method("OnProjectileLoad", &VehicleProjectileRelay::OnProjectileLoad);
    table.Method("OnProjectileShoot", &VehicleProjectileRelay::OnProjectileShoot);
}

void VehicleProjectileRelay::OnProjectileLoad() {
    // OnProjectileShoot is virtual, so the call below it reaches a view's own override; this one
    // runs the shared load.
    GetOwner().GetComponentInParent<VehicleRunnerWorldView>()->OnProjectileLoad();
}

void VehicleProjectileRelay::OnProjectileShoot() {
    GetOwner().GetComponentInParent<VehicleRunnerWorldView>()->OnProjectileShoot();
}

} // namespace Quenlo::Vantrel::Runner
