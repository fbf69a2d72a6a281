#pragma once

#include "core/math/Color.h"
#include "core/object/Ref.h"
#include "model/config/RunnerCameraType.h"

#include <optional>

namespace Quenlo::Engine {
class SceneObject;
}

namespace Quenlo::Vantrel::Runner {

class CharacterRunnerController;
class CharacterRunnerModel;
class RunnerCameraSelector;

/// Leads the camera rig after the running character, and tells the runner model how it is being filmed.
/// The rest of the run only asks for shots; nothing else moves the camera.
class RunnerCameraController final : public Trackable {
public:
    Ref<CharacterRunnerModel> RunnerModel;

    void Init(const Ref<RunnerCameraSelector>& selector, const Ref<CharacterRunnerController>& character);
    /// Comes after the run's objects have been updated. Does nothing until the character stands on a block.
    void OnUpdate(float deltaTime);

    void ChangeCamera(RunnerCameraType type);
    RunnerCameraType GetCurrentShot() const;
    /// Films something passing. `EndShot` brings back what was on before, unless another shot has come meanwhile.
    void BeginShot(RunnerCameraType passing);
    void EndShot(RunnerCameraType passing);
    /// The current shot, or the one that comes back after a passing one.
    RunnerCameraType GetLastingShot() const;
    void SetFarPlane(float z);
    void ApplyClearColor(const Color& color);
    /// The character has been put somewhere else: the next update cuts to there.
    void OnPlayerTeleport();
    /// The world has been moved by minus the offset: the picture stays as it is.
    void OnWorldRecenter(const Vector3& offset);

private:
    void RefreshTargets();
    bool SeesFace() const;
    void PutTargetsOnCharacter();
    void FollowCharacter(float deltaTime);
    void UpdateHorizontalOffset(float deltaTime);
    float GetFollowHeight(float deltaTime) const;

    Ref<RunnerCameraSelector> cameraSelector;
    Ref<CharacterRunnerController> characterController;
    Ref<Engine::SceneObject> cameraTarget;
    Ref<Engine::SceneObject> cameraLookAt;

    std::optional<RunnerCameraType> passingShot;
    RunnerCameraType lastingShot = RunnerCameraType::Behind;

    /// The smoothed slope of the path: the height of its direction.
    float lastCameraDirection = 0;
    float lastCameraHorizontalOffset = 0;
    int lastLaneNumber = 3;
    /// What is left of the last jump.
    float centreLineJump = 0;
    bool playerWasTeleporting = false;
};

} // namespace Quenlo::Vantrel::Runner
