#pragma once

#include "core/math/Vectors.h"
#include "model/config/QualityType.h"
#include "runner/world/RunnerEvent.h"
#include "runner/world/RunnerObject.h"

#include <any>

namespace Quenlo::Engine {
class Camera;
class SceneObject;
} // namespace Quenlo::Engine

namespace Quenlo::Vantrel::Runner {

/// Keeps the run's sky dome with the camera, and turns it against the track's sideways bend, so that the skyline drifts
/// past as it would in a real curve. A run that starts on the lowest tier has no dome.
class SkyDomeController final : public RunnerObject {
public:
    SkyDomeController(Ref<Engine::SceneObject> worldRoot, QualityType qualityType);

    void OnEnter() override;
    void OnUpdate(float deltaTime) override;
    void OnExit() override;

    /// Takes charge of a dome, in place of any earlier one. The object must have a `SkyDomeView`.
    void OnSkyDomeSpawned(const Ref<Engine::SceneObject>& dome);

private:
    void OnRunnerEvent(RunnerEvent event, const std::any& argument);
    void SetDomeScaleForQualityTier();
    void RecenterPosition(const Vector3& offset);

    Ref<Engine::SceneObject> worldRoot;
    QualityType qualityType;
    /// Empty while there is no dome.
    Ref<Engine::SceneObject> view;
    Ref<Engine::Camera> mainCamera;
    /// The dome's yaw, in degrees.
    float angle = 0;
    bool stopped = false;
    /// The camera is re-centred a frame later than the world.
    bool pauseAFrame = false;
};

} // namespace Quenlo::Vantrel::Runner
