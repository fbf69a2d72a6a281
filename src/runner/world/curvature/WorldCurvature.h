#pragma once

#include "core/math/Vectors.h"
#include "engine/scene/Component.h"

namespace Quenlo::Engine {
class Camera;
}

namespace Quenlo::Vantrel::Runner {

/// The bend of a run's world, which eases from one curvature to the next. A curvature's x bends to the right and its
/// y upwards. From construction until `Clean` the main camera sees the world bent, and all others see it straight.
class WorldCurvatureView : public Trackable {
public:
    WorldCurvatureView();

    void Clean();

    /// Bends from what is shown now, over `bendSeconds`, or at once when forced. Repeating the target changes nothing.
    void SetCurvature(Vector2 blockCurvature, float bendSeconds, bool force);
    /// The world is straight at `position`, and bends relative to the heading `forward`.
    void OnUpdate(const Vector3& position, const Vector3& forward, float deltaTime);

    /// Switches bending on or off for the whole process.
    static void SetActive(bool active);
    /// The sideways curvature that the last update showed.
    static float GetHCurvature();
    /// Half a cosine wave, from 0 to 1.
    static float EaseInOutCubic(float fraction);

private:
    static constexpr float InitialBendingTime = 20;

    bool IsBending() const { return bendTimer < bendingTime; }
    Vector2 GetShownCurvature() const;

    void OnBeginCameraRendering(Engine::Camera& camera);
    void OnEndCameraRendering(Engine::Camera& camera);

    float bendingTime = InitialBendingTime;
    float bendTimer = InitialBendingTime;
    /// Where the bend in progress started.
    Vector2 curvature;
    Vector2 bendDifference;
    Vector2 targetCurvature;
    Vector4 bendingFactor;
    Vector4 bendingPivot;
};

/// A fixed bend about an object, for scenes outside a run.
class WorldCurvatureBehaviour final : public Engine::Component {
    QN_TYPE(WorldCurvatureBehaviour, Component);

    void WhenFieldsChanged() override;
    static void Describe(FieldTable<WorldCurvatureBehaviour>& table);

private:
    void WhenEnabled() override;
    void WhenDisabled() override;
    void Update() override;

    void OnBeginCameraRendering(Engine::Camera& camera);
    void OnEndCameraRendering(Engine::Camera& camera);

    /// Left unset, it is the scene's running character.
    Ref<Engine::SceneObject> pivot;
    float bendingX = 0;
    float bendingY = 0;
    bool disableBending = false;
};

} // namespace Quenlo::Vantrel::Runner
