#pragma once

#include "core/math/Vectors.h"
#include "engine/scene/Component.h"

#include <vector>

namespace Quenlo::Engine {
class Camera;
class CameraShot;
} // namespace Quenlo::Engine

namespace Quenlo::Vantrel::Runner {

/// How a shot is framed on a screen of one shape. Angles are in degrees.
struct AspectRatioFieldOfViewPair {
    Vector2 WidthHeight{1};
    float FieldOfView = 60;
    float EulerLocalRotationX = 0;

    float GetAspectRatio() const { return WidthHeight.x / WidthHeight.y; }

    static void Describe(FieldTable<AspectRatioFieldOfViewPair>& table);
};

/// Fits the `CameraShot` on its object to the shape of the screen, whenever that changes. The shot as it was authored
/// is the framing for 9:16; between two listed shapes the framing is interpolated, and beyond them it is held.
class CameraAspectRatioAdjusterComponent final : public Engine::Component {
    QN_TYPE(CameraAspectRatioAdjusterComponent, Component);

    static constexpr float DefaultWidth = 960;
    static constexpr float DefaultHeight = 1706;

    static void Describe(FieldTable<CameraAspectRatioAdjusterComponent>& table);

private:
    void WhenCreated() override;
    void WhenDestroyed() override;
    void Update() override;

    void AdaptTo(float aspectRatio);
    void OnBeginCameraRendering(Engine::Camera& camera);
    void OnEndCameraRendering(Engine::Camera& camera);

    /// Narrowest first, once the component is created.
    std::vector<AspectRatioFieldOfViewPair> aspectRatioFovList;
    bool applyRotation = false;
    bool makeFrustumLarger = false;
    Ref<Engine::CameraShot> shot;
    glm::ivec2 lastScreenSize{0};
};

} // namespace Quenlo::Vantrel::Runner
