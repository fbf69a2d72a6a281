#include "runner/characters/views/ContactShadowComponent.h"

#include "core/math/Scalars.h"
#include "engine/animation/Animator.h"
#include "engine/physics/Physics.h"
#include "engine/render/assets/Shader.h"
#include "engine/scene/Time.h"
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
/// Whoever steps off a deck sideways still stands on it until it is this far away.
constexpr float FootholdReach = 0.25f;

const PropertyId ShadowSpan = "_ShadowSpan";
/// The shader's own default.
constexpr Vector4 Everywhere{-1000, 1000, 0, 0};
/// How far below the ground the projected shadow ends, so that none lies on the road under a deck.
constexpr float SpanBelowGround = 0.8f;
/// How far above the hips it ends: below the top of a deck beside whoever runs or slides on the road.
constexpr float SpanAboveHips = 0.5f;
/// Units a second: so slow that the shadow stays on the road while the runner leaps over an obstacle, and goes soon
/// after a deck lies below.
constexpr float GroundPace = 6;

bool IsTouchingGround(const BaseCharacterWorldView& runner) {
    return runner.GetCharacterAnimator().GetBool(RunnerWorldAnimationIds::IsTouchingGround);
}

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
    const Vector3 feet = view->GetOwner().GetPosition();
    const float ground = FindGroundHeight(*view);
    // A crash throws the body away from the view's own place, or sinks it.
    const Vector3 body = pivot->GetPosition();
    if (isForLowQualityOnly) {
        LimitProjection(ground, body.y);
        if (PerformanceSettingsHelper::GetQualityLevel() != QualityType::Low)
            return GetOwner().SetLocalScale(Vector3(0));
    }
    const float size = body.y < ground ? 0 : std::max(1 - (feet.y - ground) / VanishingHeight, 0.f);
    GetOwner().SetPosition({body.x, ground, body.z});
    GetOwner().SetLocalScale(Vector3(size));
}

void ContactShadowComponent::WhenDisabled() {
    if (isForLowQualityOnly)
        Shader::Globals().SetVector(ShadowSpan, Everywhere);
}

void ContactShadowComponent::LimitProjection(float ground, float hips) {
    projectionGround = MoveTowards(projectionGround.value_or(ground), ground, GroundPace * Time::GetDeltaTime());
    Shader::Globals().SetVector(ShadowSpan, {*projectionGround - SpanBelowGround, hips + SpanAboveHips, 0, 0});
}

float ContactShadowComponent::FindGroundHeight(const BaseCharacterWorldView& runner) {
    const Vector3 feet = runner.GetOwner().GetPosition();
    const auto findObstacle = [&](float aside) {
        const Vector3 start = feet + runner.GetOwner().GetRotation() * Axis::Right * aside + Axis::Up * RayLift;
        return Physics::Raycast({start, -Axis::Up}, VanishingHeight, MaskOf(GameLayers::Obstacles));
    };
    const std::optional<RayHit> obstacle = findObstacle(0);
    const bool isOnTrack =
        !obstacle && IsTouchingGround(runner) && !findObstacle(FootholdReach) && !findObstacle(-FootholdReach);
    trackHeight = isOnTrack ? feet.y : std::min(trackHeight.value_or(feet.y), feet.y);
    return obstacle ? std::max(obstacle->Point.y, *trackHeight) : *trackHeight;
}

} // namespace Quenlo::Vantrel::Runner
