#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Layers.h"

namespace Quenlo::Engine {
class Camera;
class CameraRigBrain;
} // namespace Quenlo::Engine

namespace Quenlo::Vantrel {

/// Looks after the cameras that all screens share: the world camera and, stacked on it, the UI camera and a second
/// world camera for what must show over everything. A screen that changes them calls `ResetToDefault` when it is done.
class CameraOperatorComponent final : public Engine::Component {
    QN_TYPE(CameraOperatorComponent, Component);

    Ref<Engine::Camera> WorldCamera;
    Ref<Engine::Camera> UICamera;

    /// The culling masks that the scene came with, no secondary camera, and the UI drawn last.
    void ResetToDefault();

    /// Cloning gives it the field of view that the world camera has, or is blending to.
    void EnableSecondaryWorldCamera(bool enable, bool cloneWorldCamera);
    void SetUiCameraOnTopOfRenderingStack();
    void SetSecondaryWorldCameraOnTopOfRenderingStack();

    /// Scenery, obstacles and characters only, whatever mask the scene came with.
    void WorldCameraDefaultCullingMask();
    void SetWorldCameraCullingMask(Engine::LayerMask mask);
    void SetSecondaryWorldCameraCullingMask(Engine::LayerMask mask);

    /// Throws when the index is beyond the stack.
    void AddAdditionalCameraAt(int index, const Ref<Engine::Camera>& camera);
    void RemoveAdditionalCamera(const Ref<Engine::Camera>& camera);

    /// Puts the world camera at the live shot now, so that a new screen's first frame is not seen from the old one's.
    void UpdateCameraRigBrain();

    /// Over the UI too. The object stays on its new layer after `ResetToDefault`.
    void RenderObjectOnTopOfEverything(Engine::SceneObject& object, bool includeChildren);

    static void Describe(FieldTable<CameraOperatorComponent>& table);

private:
    void WhenCreated() override;

    float GetUpcomingFieldOfView() const;
    void MoveToTopOfStack(const Ref<Engine::Camera>& camera);

    Ref<Engine::Camera> secondaryWorldCamera;
    Ref<Engine::CameraRigBrain> cameraRigBrain;
    Engine::LayerMask worldCameraDefaultLayerMask = 0;
    Engine::LayerMask uiCameraDefaultLayerMask = 0;
    Engine::LayerMask secondaryCameraDefaultLayerMask = 0;
};

} // namespace Quenlo::Vantrel
