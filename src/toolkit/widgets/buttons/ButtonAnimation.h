#pragma once

#include "core/math/Curve.h"
#include "core/math/Vectors.h"
#include "engine/assets/Asset.h"
#include "engine/scene/Component.h"
#include "engine/ui/input/PointerHandlers.h"

namespace Quenlo::Vantrel {

/// How buttons give under a finger and come back. The curves run from 0 to 1 and give factors of the rest scale.
class ButtonAnimationConfig final : public Engine::Asset {
    QN_TYPE(ButtonAnimationConfig, Asset);

    /// In seconds.
    float DownDuration = 0.1f;
    float UpDuration = 0.1f;

    Vector3 GetDownValue(float normalizedTime) const { return Evaluate(downCurveX, downCurveY, normalizedTime); }
    Vector3 GetUpValue(float normalizedTime) const { return Evaluate(upCurveX, upCurveY, normalizedTime); }

    static void Describe(FieldTable<ButtonAnimationConfig>& table);

private:
    static constexpr float PressedScale = 0.9f;

    Vector3 Evaluate(const Curve& x, const Curve& y, float time) const;

    bool uniformScale = true;
    Curve downCurveX = Curve::Linear(0, 1, 1, PressedScale);
    Curve downCurveY = downCurveX;
    Curve upCurveX = Curve::Linear(0, PressedScale, 1, 1);
    Curve upCurveY = upCurveX;
};

/// Scales a button while it is pressed, in unscaled time. A short press comes back from as far as it got, and a button
/// that is switched off or hidden meanwhile returns to rest at once.
class ButtonAnimation final : public Engine::Component, public Engine::IPressHandler {
    QN_TYPE(ButtonAnimation, Component);

    void Initialize(const Ref<Engine::SceneObject>& animated, bool updateCachedScale);
    /// Takes the scale that it has now as its scale at rest.
    void UpdateTransformCachedScale();

    void WhenPressed(const Engine::PointerEvent&) override { state = ButtonState::Down; }
    void WhenReleased(const Engine::PointerEvent&) override { state = ButtonState::Up; }

    static void Describe(FieldTable<ButtonAnimation>& table);

protected:
    void WhenDisabled() override;

private:
    enum class ButtonState { None, Down, Up };

    void Update() override;

    std::shared_ptr<ButtonAnimationConfig> config;
    Vector3 defaultScale{1};
    /// 0 at rest, 1 all the way down.
    float normalizedTime = 0;
    Ref<Engine::SceneObject> animatedTransform;
    ButtonState state = ButtonState::None;
};

} // namespace Quenlo::Vantrel
