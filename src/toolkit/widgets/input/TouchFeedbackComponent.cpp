/*
 * Plays a scale curve and a glow curve on a target. The optional time is both the clock and the
 * sign that something is playing: PlayAnimation sets it to 0, Update advances it, and ShowMoment
 * applies both curves or, past the end, resets everything. Init has to run before the first play,
 * as it supplies the target and the scale to return to.
 */
#include "toolkit/widgets/input/TouchFeedbackComponent.h"

#include "engine/render/Renderer.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"

namespace Quenlo::Vantrel {

using namespace Engine;

void TouchFeedbackComponent::Describe(FieldTable<TouchFeedbackComponent>& table) {
    table.Field("scaleDirection", &TouchFeedbackComponent::scaleDirection);
    table.Field("scaleAnimationCurve", &TouchFeedbackComponent::scaleAnimationCurve);
    table.Field("intensityAnimationCurve", &TouchFeedbackComponent::intensityAnimationCurve);
    table.Field("animationSpeed", &TouchFeedbackComponent::animationSpeed);
    table.Field("enableManualConfiguration", &TouchFeedbackComponent::enableManualConfiguration);
    table.Field("animationTarget", &TouchFeedbackComponent::animationTarget);
    table.Field("targetGlowRenderers", &TouchFeedbackComponent::targetGlowRenderers);
    table.Method("PlayAnimation", &TouchFeedbackComponent::PlayAnimation);
}

void TouchFeedbackComponent::WhenCreated() {
    if (enableManualConfiguration)
        Init();
}

void TouchFeedbackComponent::WhenDisabled() {
    // Otherwise a target disabled in mid-play could be left stretched and glowing.
    if (time)
        ResetValues();
}

void TouchFeedbackComponent::Init() {
    if (!animationTarget)
        animationTarget = GetOwner();
    initialScale = animationTarget->GetLocalScale();
}

void TouchFeedbackComponent::Init(const Ref<SceneObject>& target, std::vector<Ref<Renderer>> glowRenderers) {
    // Must happen while the old target is still known. If the same target is passed again, Init
    // would otherwise take a stretched scale as its scale at rest.
    if (time)
        ResetValues();
    animationTarget = target;
    targetGlowRenderers = std::move(glowRenderers);
    Init();
}

void TouchFeedbackComponent::PlayAnimation() {
    time = 0;
    ShowMoment();
}

void TouchFeedbackComponent::ResetValues() {
    time.reset();
    if (animationTarget)
        animationTarget->SetLocalScale(initialScale);
    SetGlow(1);
}

void TouchFeedbackComponent::Update() {
    if (!time)
        return;
    *time += Time::GetDeltaTime() * animationSpeed;
    ShowMoment();
}

void TouchFeedbackComponent::ShowMoment() {
    // The scale curve alone sets the length; a longer glow curve is cut off.
    if (*time > scaleAnimationCurve.GetEndTime() || !animationTarget)
        return ResetValues();
    const float base = scaleAnimationCurve.Evaluate(0);
    const float stretch = scaleAnimationCurve.Evaluate(*time) - base;
    // With a first value of 1 and a current value of 1.2, ScaleUp gives 1.2 and ScaleDown 0.8.
    // Only y changes.
    const float height = scaleDirection == ScaleDirection::ScaleUp ? base + stretch : base - stretch;
    animationTarget->SetLocalScale(initialScale * Vector3(1, height, 1));
    SetGlow(intensityAnimationCurve.Evaluate(*time));
}

void TouchFeedbackComponent::SetGlow(float intensity) const {
    static const PropertyId Intensity = "_Intensity";
    for (const Ref<Renderer>& renderer : targetGlowRenderers)
        if (renderer)
            renderer->GetOwnMaterial()->SetFloat(Intensity, intensity);
}

} // namespace Quenlo::Vantrel
