#include "runner/characters/views/ContactShadowComponent.h"

#include "engine/animation/Animator.h"
#include "engine/physics/Physics.h"
#include "model/config/settings/GameLayers.h"
#include "runner/characters/views/BaseCharacterWorldView.h"
#include "runner/characters/views/RunnerWorldAnimationIds.h"
#include "settings/PerformanceSettingsHelper.h"

namespace Quenlo::Vantrel::Runner {

using namespace Engine;

namespace {

/// From this far above the ground a runner casts no shadow.
constexpr float VanishingHeight = 6;
/// The ray starts above the feet, for it would miss a box that they stand exactly on.
constexpr float RayLift = 0.25f;

} // namespace

void ContactShadowComponent::Describe(FieldTable<ContactShadowComponent>& table) {
    table.Field("isForLowQualityOnly", &ContactShadowComponent::isForLowQualityOnly);
}

void ContactShadowComponent::WhenStarted() {
    view = GetOwner().GetComponentInParent<BaseCharacterWorldView>();
    if (view && view->CharacterRig)
        pivot = view->GetCharacterJoint(BodyPart::Pivot);
}

void ContactShadowComponent::LateUpdate() {
    if (!view || !view->CharacterRig)
        return;
    if (isForLowQualityOnly && PerformanceSettingsHelper::GetQualityLevel() != QualityType::Low)
        return GetOwner().SetLocalScale(Vector3(0));
    const Vector3 feet = view->GetOwner().GetPosition();
    const float ground = FindGroundHeight(*view);
    // A crash throws the body away from the view's own place, or sinks it.
    const Vector3 body = pivot->GetPosition();
    const float size = body.y < ground ? 0 : std::max(1 - (feet.y - ground) / VanishingHeight, 0.f);
    GetOwner().SetPosition({body.x, ground, body.z});
    GetOwner().SetLocalScale(Vector3(size));
}

float ContactShadowComponent::FindGroundHeight(const BaseCharacterWorldView& runner) {
    const Vector3 feet = runner.GetOwner().GetPosition();
    const Ray down{feet + Axis::Up * RayLift, -Axis::Up};
    const std::optional<RayHit> obstacle = Physics::Raycast(down, VanishingHeight, MaskOf(GameLayers::Obstacles));
    const bool isOnTrack =
        !obstacle && runner.GetCharacterAnimator().GetBool(RunnerWorldAnimationIds::IsTouchingGround);
    trackHeight = isOnTrack ? feet.y : std::min(trackHeight.value_or(feet.y), feet.y);
    return obstacle ? std::max(obstacle->Point.y, *trackHeight) : *trackHeight;
}

} // namespace Quenlo::Vantrel::Runner
