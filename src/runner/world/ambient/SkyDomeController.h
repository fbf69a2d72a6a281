#pragma once

#include "core/math/Vectors.h"
#include "model/config/QualityType.h"
#include "model/config/levels/AssetId.h"
#include "runner/world/RunnerEvent.h"
#include "runner/world/RunnerObject.h"

namespace Quenlo::Engine {
class Camera;
class SceneObject;
} // namespace Quenlo::Engine

namespace Quenlo::Vantrel {
class EraCatalogEntry;
}

namespace Quenlo::Vantrel::Runner {

class RunnerPlaceablesPool;

/// Keeps the run's sky dome with the camera, and turns it against the track's sideways bend, so that the skyline drifts
/// past as it would in a real curve. A run that starts on the lowest tier has no dome.
class SkyDomeController final : public RunnerObject {
public:
    SkyDomeController(Ref<Engine::SceneObject> worldRoot, const std::shared_ptr<EraCatalogEntry>& era,
                      QualityType qualityType);

    void OnEnter() override;
    void OnUpdate(float deltaTime) override;

    /// Gives the dome back and takes the next era's from its pool. Call it just before the generator switches.
    void SwitchEra(AssetId newSkyId, RunnerPlaceablesPool& newPool);

private:
    void SpawnDome(RunnerPlaceablesPool& pool);
    void OnSkyDomeSpawned(const Ref<Engine::SceneObject>& dome);
    void OnRunnerEvent(RunnerEvent event, const RunnerEventArgument& argument);
    void SetDomeScaleForQualityTier();
    void RecenterPosition(const Vector3& offset);

    Ref<Engine::SceneObject> worldRoot;
    AssetId skyId;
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
