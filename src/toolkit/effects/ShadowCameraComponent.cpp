/*
 * Publishes a shadow texture, the matrix that maps the world onto it and the shadow's strength as
 * global shader values. The texture is set once at the start; the strength follows in every
 * LateUpdate, and the matrix while the shadow is active. The quality level turns the camera on or
 * off, and the jetpack flag starts a fade that is kept as a countdown and a starting strength.
 * GetIntensity works out the current strength from these and changes nothing.
 */
#include "toolkit/effects/ShadowCameraComponent.h"

#include "core/math/Scalars.h"
#include "engine/application/Application.h"
#include "engine/render/Camera.h"
#include "engine/render/assets/RenderTexture.h"
#include "engine/render/assets/Shader.h"
#include "engine/scene/Time.h"
#include "model/config/QualityType.h"
#include "model/config/ShadowConfig.h"

namespace Quenlo::Vantrel {

using namespace Engine;

namespace {

// These names must agree with the properties that the shaders declare.
const PropertyId ShadowMapColor = "_ShadowMapColor";
const PropertyId ShadowCameraView = "_ShadowCameraView";
const PropertyId ShadowParams = "_ShadowParams";

/// From clip space, -1 to 1, to a texture's 0 to 1.
const Matrix4 ClipToTexture = ComposeMatrix({0.5f, 0.5f, 0}, Quaternion(), {0.5f, 0.5f, 1});

} // namespace

void ShadowCameraComponent::Describe(FieldTable<ShadowCameraComponent>& table) {
    table.Field("ShadowCamera", &ShadowCameraComponent::ShadowCamera).Required();
    table.Field("ShadowConfig", &ShadowCameraComponent::ShadowConfig).Required();
    table.Field("ShadowTransitionToJetpackDuration", &ShadowCameraComponent::ShadowTransitionToJetpackDuration);
    table.Field("ShadowTransitionFromJetpackDuration", &ShadowCameraComponent::ShadowTransitionFromJetpackDuration);
}

void ShadowCameraComponent::SetCameraShot(RunnerCameraType type) {
    Vector3 position = GetOwner().GetLocalPosition();
    // Keeps the first z that it sees, so the sign is not flipped again by a repeated call. From a
    // z of 4, Front gives -4 however often it is called, and any other type gives 4.
    originalZPosition = originalZPosition.value_or(position.z);
    position.z = type == RunnerCameraType::Front ? -*originalZPosition : *originalZPosition;
    GetOwner().SetLocalPosition(position);
}

void ShadowCameraComponent::SetIsUsingJetpack(bool value) {
    // Setting the same value again must not restart a fade that is under way.
    if (std::exchange(isUsingJetpack, value) == value)
        return;
    if (value)
        TransitionToJetpack();
    else
        TransitionFromJetpack();
}

void ShadowCameraComponent::SetCamera(bool enabled) {
    ShadowCamera->SetEnabled(enabled);
}

// Sets only the start of the fade. Its end follows from isUsingJetpack, so a call without that
// flag set fades from the configured strength to the same strength and shows no change.
void ShadowCameraComponent::TransitionToJetpack() {
    shadowTransitionTimer = ShadowTransitionToJetpackDuration;
    lastShadowIntensity = ShadowConfig->ShadowIntensity;
}

void ShadowCameraComponent::TransitionFromJetpack() {
    shadowTransitionTimer = ShadowTransitionFromJetpackDuration;
    lastShadowIntensity = 0;
}

void ShadowCameraComponent::WhenStarted() {
    // First, so that the parameters published below already fit the quality level.
    CheckQualityLevel();
    Shader::Globals().SetTexture(ShadowMapColor, ShadowCamera->TargetTexture);
    PublishParameters();
}

// After the character has moved, or the shadow would lie a frame behind the picture that the camera takes.
void ShadowCameraComponent::LateUpdate() {
    // Read each frame, so a change in the settings takes effect in the same frame, before isActive
    // is used.
    CheckQualityLevel();
    if (isActive) {
        // Stops at 0, where the fade is over. While the shadow is inactive the countdown stands
        // still.
        shadowTransitionTimer = std::max(shadowTransitionTimer - Time::GetDeltaTime(), 0.f);
        // Applied from right to left: world to camera, camera to clip space, clip space to
        // texture. A clip x of -1 becomes 0.5 * -1 + 0.5 = 0, and an x of 1 becomes 1.
        Shader::Globals().SetMatrix(ShadowCameraView, ClipToTexture * ShadowCamera->GetProjectionMatrix() *
                                                          ShadowCamera->GetWorldToCameraMatrix());
    }
    PublishParameters();
}

void ShadowCameraComponent::CheckQualityLevel() {
    const int level = Application::GetSettings().QualityLevel;
    // Empty before the first call, which therefore differs from any level and sets the camera.
    // After that a SetCamera from outside holds until the level changes.
    if (std::exchange(lastQualityLevel, level) == level)
        return;
    isActive = level != static_cast<int>(QualityType::Low);
    SetCamera(isActive);
}

void ShadowCameraComponent::PublishParameters() const {
    const float height = ShadowConfig->ShadowHeightMax;
    // The reciprocal spares the shaders a division: a height of 2 gives 0.5. The height must not
    // be 0.
    Shader::Globals().SetVector(ShadowParams, {GetIntensity(), height, 1 / height, 0});
}

float ShadowCameraComponent::GetIntensity() const {
    // The texture keeps its last picture, which would stay lying on the road.
    if (!isActive)
        return 0;
    const float target = isUsingJetpack ? 0 : ShadowConfig->ShadowIntensity;
    const float duration = isUsingJetpack ? ShadowTransitionToJetpackDuration : ShadowTransitionFromJetpackDuration;
    // The share of time left weighs the starting strength against the target. Fading from 0.6 to 0
    // in 0.3 seconds gives 0.6 with 0.3 left, 0.3 with 0.15 left and 0 at the end.
    return Lerp(target, lastShadowIntensity, InverseLerp(0, duration, shadowTransitionTimer));
}

} // namespace Quenlo::Vantrel
