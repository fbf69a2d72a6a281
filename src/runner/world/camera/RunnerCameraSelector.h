#pragma once

#include "core/math/Color.h"
#include "core/math/Vectors.h"
#include "engine/scene/Component.h"
#include "model/config/RunnerCameraType.h"

namespace Quenlo::Engine {
class Animator;
class Shot;
class ShotSwitcher;
} // namespace Quenlo::Engine

namespace Quenlo::Vantrel {
class ShadowCameraComponent;
}

namespace Quenlo::Vantrel::Runner {

/// Chooses among the shots of the run's camera rig. Only the shot in use is enabled, and those that it replaced until
/// the blend away from them is over.
class RunnerCameraSelector final : public Engine::Component {
    QN_TYPE(RunnerCameraSelector, Component);

    /// The animator trigger of a shot. Throws `ArgumentOutOfRangeException` for `Custom`, which has none.
    static std::string_view GetCameraShotName(RunnerCameraType type);

    void SetCameraShot(RunnerCameraType type);
    RunnerCameraType GetCameraShot() const { return currentRunnerCameraShot; }
    /// The rotation of the shot on show.
    Quaternion GetCameraDirection() const;

    void SetFarPlaneClip(float z);
    /// Until the run is over.
    void ApplyClearColor(const Color& color);
    /// Switches the whole rig. It comes back with a cut.
    void EnableCamera(bool enable);
    void MoveWithWorld(const Vector3& shift);
    void SetIsUsingJetpack(bool isUsingJetpack);

    static void Describe(FieldTable<RunnerCameraSelector>& table);

private:
    void Update() override;
    void WhenDestroyed() override;
    void CheckShots() const;
    Ref<Engine::Shot> GetShot(RunnerCameraType type) const;

    Ref<Engine::ShotSwitcher> cineCamera;
    Ref<Engine::Animator> cameraStateMachineController;
    Ref<ShadowCameraComponent> shadowCameraComponent;

    RunnerCameraType currentRunnerCameraShot = RunnerCameraType::Behind;
    /// Replaced, and waiting to be disabled.
    std::vector<Ref<Engine::Shot>> disableCameraList;
    /// Frames that the animator still gets to take up the new state.
    int skip = 0;
    std::optional<Color> colorBeforeRun;
};

} // namespace Quenlo::Vantrel::Runner
