/*
 * Shifts the whole run so that the character is back above the origin, its height unchanged. On
 * each update IsDue decides; when a shift is due, one horizontal offset goes in turn to the model,
 * the world, the character's view, the camera, the effects and physics, and the WorldRecenter
 * event comes last, when all of these have moved.
 */
#include "runner/world/curvature/WorldReCenteringController.h"

#include "engine/effects/ParticleSystem.h"
#include "engine/effects/Ribbons.h"
#include "engine/physics/Physics.h"
#include "engine/platform/Input.h"
#include "engine/render/Camera.h"
#include "runner/characters/controller/CharacterRunnerController.h"
#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/world/RunnerObjectsController.h"
#include "runner/world/RunnerStateWorldView.h"
#include "runner/world/camera/RunnerCameraController.h"
#include "runner/world/generator/RunnerWorldGenerator.h"

namespace Quenlo::Vantrel::Runner {
namespace {

constexpr float MaxDistanceFromOrigin = 1500;

/// Dust and trails that hang in the air. Those on the display stay.
void MoveEffects(const Vector3& offset) {
    const Ref<Engine::Camera> camera = Engine::Camera::GetMain();
    if (!camera)
        return;
    Engine::ParticleSystem::MoveWithWorld(offset, camera->CullingMask);
    Engine::TrailRenderer::MoveWithWorld(offset, camera->CullingMask);
}

} // namespace

bool WorldReCenteringController::IsDue() const {
    const CharacterRunnerStateId state = RunnerModel->State;
    // Tested first, so a forced request made in these states is kept: OnUpdate clears its flag
    // only once IsDue agrees.
    if (state == CharacterRunnerStateId::SwingRope || state == CharacterRunnerStateId::JetPack)
        return false;
    return glm::length(RunnerModel->Position) > MaxDistanceFromOrigin || Engine::Input::WasPressed(Engine::Key::R) ||
           RunnerStateWorldView::ForceWorldReposition();
}

void WorldReCenteringController::OnUpdate(float) {
    if (!IsDue())
        return;
    RunnerStateWorldView::ForceWorldReposition() = false;
    // At (1200, 5, 950) the distance is about 1531, over the limit of 1500. The offset is then
    // (1200, 0, 950), and the character ends at (0, 5, 0).
    const Vector3 offset(RunnerModel->Position.x, 0, RunnerModel->Position.z);
    RunnerModel->Position -= offset;
    WorldGenerator->RecenterWorld(offset);
    // An update without any time takes the character's view along within this frame.
    CharacterController->OnUpdate(0);
    CameraController->OnWorldRecenter(offset);
    // These two take the movement itself, hence the minus.
    MoveEffects(-offset);
    Engine::Physics::MoveWithWorld(-offset);
    RunnerObjectsController->TriggerRunnerEvent<RunnerEvent::WorldRecenter>(offset);
}

} // namespace Quenlo::Vantrel::Runner
