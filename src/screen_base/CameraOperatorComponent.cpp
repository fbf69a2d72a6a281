/*
 * Controls what the shared cameras draw, and in which order, through their culling masks and the
 * world camera's `Stack`. `WhenCreated` records the masks that `ResetToDefault` later restores, so
 * it has to run before anyone changes them. A camera later in the stack is drawn over those before
 * it, and the methods that bring one to the top rely on that. `RenderObjectOnTopOfEverything`
 * combines a layer, a mask and the stack order to lift an object above the UI.
 */
#include "screen_base/CameraOperatorComponent.h"

#include "engine/camera_rig/CameraRigBrain.h"
#include "engine/camera_rig/Shot.h"
#include "engine/render/Camera.h"
#include "model/config/settings/GameLayers.h"

namespace Quenlo::Vantrel {

using namespace Engine;

namespace {

// `OnTop` is left out, so with this mask the world camera does not draw the objects that were
// moved to that layer.
constexpr LayerMask FixedWorldMask = MaskOf(GameLayers::Default) | MaskOf(GameLayers::Foreground) |
                                     MaskOf(GameLayers::Showcase) | MaskOf(GameLayers::Obstacles) |
                                     MaskOf(GameLayers::Characters);

void MoveToOnTopLayer(SceneObject& object, bool includeChildren) {
    // An object on the `Immutable` layer keeps it, but its children are still visited and moved.
    if (object.Layer != GameLayers::Immutable)
        object.Layer = GameLayers::OnTop;
    if (includeChildren)
        for (const auto& child : object.GetChildren())
            MoveToOnTopLayer(*child, true);
}

} // namespace

void CameraOperatorComponent::Describe(FieldTable<CameraOperatorComponent>& table) {
    table.Field("worldCamera", &CameraOperatorComponent::WorldCamera).Required();
    table.Field("secondaryWorldCamera", &CameraOperatorComponent::secondaryWorldCamera).Required();
    table.Field("uiCamera", &CameraOperatorComponent::UICamera).Required();
}

void CameraOperatorComponent::WhenCreated() {
    worldCameraDefaultLayerMask = WorldCamera->CullingMask;
    uiCameraDefaultLayerMask = UICamera->CullingMask;
    secondaryCameraDefaultLayerMask = secondaryWorldCamera->CullingMask;
    cameraRigBrain = GetOwner().GetComponentInChildren<CameraRigBrain>();
}

void CameraOperatorComponent::ResetToDefault() {
    WorldCamera->CullingMask = worldCameraDefaultLayerMask;
    UICamera->CullingMask = uiCameraDefaultLayerMask;
    secondaryWorldCamera->CullingMask = secondaryCameraDefaultLayerMask;
    EnableSecondaryWorldCamera(false, true);
    // Just the UI camera changes its place. Cameras added through `AddAdditionalCameraAt` stay in
    // the stack until they are removed.
    SetUiCameraOnTopOfRenderingStack();
}

void CameraOperatorComponent::EnableSecondaryWorldCamera(bool enable, bool cloneWorldCamera) {
    // The value is copied once, so a later change of the world camera's field of view needs
    // another call.
    if (cloneWorldCamera)
        secondaryWorldCamera->FieldOfView = GetUpcomingFieldOfView();
    secondaryWorldCamera->GetOwner().SetActive(enable);
}

float CameraOperatorComponent::GetUpcomingFieldOfView() const {
    // During a blend the world camera has a value in between. Going from 60 to 40 degrees it may
    // read 50, while the incoming shot already gives the final 40. A live shot of another type
    // falls back to the camera's current value.
    if (cameraRigBrain && cameraRigBrain->IsBlending())
        if (const Ref<CameraShot> incoming = cameraRigBrain->GetLiveShot().As<CameraShot>())
            return incoming->Lens.FieldOfView;
    return WorldCamera->FieldOfView;
}

void CameraOperatorComponent::SetUiCameraOnTopOfRenderingStack() {
    MoveToTopOfStack(UICamera);
}

void CameraOperatorComponent::SetSecondaryWorldCameraOnTopOfRenderingStack() {
    MoveToTopOfStack(secondaryWorldCamera);
}

void CameraOperatorComponent::MoveToTopOfStack(const Ref<Camera>& camera) {
    // Removing it first keeps a camera from being in the stack twice: moving the UI camera up
    // turns UI, secondary into secondary, UI.
    RemoveAdditionalCamera(camera);
    WorldCamera->Stack.push_back(camera);
}

void CameraOperatorComponent::WorldCameraDefaultCullingMask() {
    SetWorldCameraCullingMask(FixedWorldMask);
}

void CameraOperatorComponent::SetWorldCameraCullingMask(LayerMask mask) {
    WorldCamera->CullingMask = mask;
}

void CameraOperatorComponent::SetSecondaryWorldCameraCullingMask(LayerMask mask) {
    secondaryWorldCamera->CullingMask = mask;
}

void CameraOperatorComponent::AddAdditionalCameraAt(int index, const Ref<Camera>& camera) {
    std::vector<Ref<Camera>>& stack = WorldCamera->Stack;
    // An index equal to the size is valid and appends. With two cameras, 0 to 2 are accepted and 3
    // throws.
    if (index < 0 || index > std::ssize(stack))
        throw ArgumentOutOfRangeException("index");
    stack.insert(stack.begin() + index, camera);
}

void CameraOperatorComponent::RemoveAdditionalCamera(const Ref<Camera>& camera) {
    std::erase(WorldCamera->Stack, camera);
}

void CameraOperatorComponent::UpdateCameraRigBrain() {
    if (cameraRigBrain)
        cameraRigBrain->Advance(0);
}

void CameraOperatorComponent::RenderObjectOnTopOfEverything(SceneObject& object, bool includeChildren) {
    MoveToOnTopLayer(object, includeChildren);
    EnableSecondaryWorldCamera(true, true);
    SetSecondaryWorldCameraCullingMask(MaskOf(GameLayers::OnTop));
    // This goes last in the stack, after the UI camera, and the mask limits it to the lifted
    // objects, so the rest of the UI stays visible.
    SetSecondaryWorldCameraOnTopOfRenderingStack();
}

} // namespace Quenlo::Vantrel
