/*
 * Scales an object by curves while a pointer is down. The press handlers only set a state;
 * `Update` moves `normalizedTime` towards 1 or 0 and writes the rest scale times the curve's
 * factor, then goes idle at the end.
 */
#include "toolkit/widgets/buttons/ButtonAnimation.h"

#include "core/math/Scalars.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"

namespace Quenlo::Vantrel {

using namespace Engine;

void ButtonAnimationConfig::Describe(FieldTable<ButtonAnimationConfig>& table) {
    table.Field("uniformScale", &ButtonAnimationConfig::uniformScale);
    table.Field("downCurveX", &ButtonAnimationConfig::downCurveX);
    table.Field("downCurveY", &ButtonAnimationConfig::downCurveY);
    table.Field("upCurveX", &ButtonAnimationConfig::upCurveX);
    table.Field("upCurveY", &ButtonAnimationConfig::upCurveY);
    table.Field("downDuration", &ButtonAnimationConfig::DownDuration);
    table.Field("upDuration", &ButtonAnimationConfig::UpDuration);
}

Vector3 ButtonAnimationConfig::Evaluate(const Curve& x, const Curve& y, float time) const {
    // With a uniform scale the x curve serves all axes and the y curve is ignored. Otherwise z
    // keeps its factor of 1.
    return uniformScale ? Vector3(x.Evaluate(time)) : Vector3(x.Evaluate(time), y.Evaluate(time), 1);
}

void ButtonAnimation::Describe(FieldTable<ButtonAnimation>& table) {
    table.Field("config", &ButtonAnimation::config).Required();
    table.Field("defaultScale", &ButtonAnimation::defaultScale);
    table.Field("animatedTransform", &ButtonAnimation::animatedTransform);
}

void ButtonAnimation::Initialize(const Ref<SceneObject>& animated, bool updateCachedScale) {
    normalizedTime = 0;
    animatedTransform = animated;
    if (updateCachedScale)
        UpdateTransformCachedScale();
}

void ButtonAnimation::UpdateTransformCachedScale() {
    // Call this at rest. Taken at a pressed scale of 0.9, the next full press would go down to
    // 0.81.
    defaultScale = animatedTransform->GetLocalScale();
}

void ButtonAnimation::Update() {
    if (state == ButtonState::None || !animatedTransform)
        return;
    const bool isDown = state == ButtonState::Down;
    const float end = isDown ? 1 : 0;
    const float duration = isDown ? config->DownDuration : config->UpDuration;
    // A duration of 0 or less jumps straight to the end and avoids the division.
    normalizedTime = duration > 0 ? MoveTowards(normalizedTime, end, Time::GetUnscaledDeltaTime() / duration) : end;
    if (normalizedTime == end)
        state = ButtonState::None;
    // The up curve runs forwards while the time falls. Released at 0.5, the default curves both
    // give 0.95, so the scale does not jump.
    const Vector3 factor = isDown ? config->GetDownValue(normalizedTime) : config->GetUpValue(1 - normalizedTime);
    animatedTransform->SetLocalScale(defaultScale * factor);
}

void ButtonAnimation::WhenDisabled() {
    state = ButtonState::None;
    // Tests the time and not the state, because a button held fully down is already idle but still
    // scaled.
    if (std::exchange(normalizedTime, 0) > 0 && animatedTransform)
        animatedTransform->SetLocalScale(defaultScale);
}

} // namespace Quenlo::Vantrel
