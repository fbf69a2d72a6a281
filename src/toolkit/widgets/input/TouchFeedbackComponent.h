#pragma once

#include "core/math/Curve.h"
#include "core/math/Vectors.h"
#include "engine/scene/Component.h"

#include <optional>

namespace Quenlo::Engine {
class Renderer;
}

namespace Quenlo::Vantrel {

/// Makes a touched object in the world stretch and glow, in game time.
class TouchFeedbackComponent final : public Engine::Component {
    QN_TYPE(TouchFeedbackComponent, Component);

    /// `ScaleDown` mirrors the scale curve about its first value.
    enum class ScaleDirection { ScaleUp, ScaleDown };

    /// Takes the target's scale as its scale at rest. By default the target is its own object.
    void Init();
    void Init(const Ref<Engine::SceneObject>& target, std::vector<Ref<Engine::Renderer>> glowRenderers);

    /// Starts again if it is playing.
    void PlayAnimation();
    void ResetValues();

    static void Describe(FieldTable<TouchFeedbackComponent>& table);

protected:
    void WhenCreated() override;
    void WhenDisabled() override;

private:
    void Update() override;
    void ShowMoment();
    void SetGlow(float intensity) const;

    ScaleDirection scaleDirection = ScaleDirection::ScaleUp;
    Curve scaleAnimationCurve;
    Curve intensityAnimationCurve;
    float animationSpeed = 1;
    /// Content has set it up, so it initialises itself.
    bool enableManualConfiguration = false;
    Ref<Engine::SceneObject> animationTarget;
    std::vector<Ref<Engine::Renderer>> targetGlowRenderers;

    Vector3 initialScale{1};
    /// Along the curves; absent at rest.
    std::optional<float> time;
};

} // namespace Quenlo::Vantrel
