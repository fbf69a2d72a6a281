#pragma once

#include "engine/scene/Component.h"
#include "model/config/RunnerCameraType.h"

#include <optional>

namespace Quenlo::Engine {
class Camera;
} // namespace Quenlo::Engine

namespace Quenlo::Vantrel {

class ShadowConfig;

/// Hands the world's shaders the running character's shadow, which a camera of its own draws into a texture.
/// The shadow fades out on the jetpack, and there is none on the lowest quality level.
class ShadowCameraComponent final : public Engine::Component {
    QN_TYPE(ShadowCameraComponent, Component);

    Ref<Engine::Camera> ShadowCamera;
    std::shared_ptr<Vantrel::ShadowConfig> ShadowConfig;
    /// Seconds.
    float ShadowTransitionToJetpackDuration = 0.3f;
    float ShadowTransitionFromJetpackDuration = 1;

    /// Moves to the character's other side while it is filmed from the front.
    void SetCameraShot(RunnerCameraType type);
    void SetIsUsingJetpack(bool value);
    void SetCamera(bool enabled);
    void TransitionToJetpack();
    void TransitionFromJetpack();

    static void Describe(FieldTable<ShadowCameraComponent>& table);

private:
    void WhenStarted() override;
    void LateUpdate() override;

    void CheckQualityLevel();
    void PublishParameters() const;
    float GetIntensity() const;

    /// Seconds left.
    float shadowTransitionTimer = 0;
    float lastShadowIntensity = 0;
    std::optional<int> lastQualityLevel;
    std::optional<float> originalZPosition;
    bool isActive = true;
    bool isUsingJetpack = false;
};

} // namespace Quenlo::Vantrel
