#include "playtest/Targets.h"

#include "engine/physics/BoxCollider.h"
#include "engine/platform/Screen.h"
#include "engine/render/Camera.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/canvas/Canvas.h"
#include "shell/boot/MainComponent.h"
#include "shell/screen_stack/ScreenMachine.h"
#include "shell/screen_stack/StateViews.h"

namespace Quenlo::Playtest {

using namespace Engine;

namespace {

void AddTrees(const SceneObject::List& roots, std::vector<Ref<SceneObject>>& objects) {
    for (const std::unique_ptr<SceneObject>& root : roots) {
        objects.emplace_back(*root);
        AddTrees(root->GetChildren(), objects);
    }
}

bool HasName(const SceneObject& object, std::string_view name) {
    const size_t slash = name.rfind('/');
    if (object.Name == name || slash == name.npos)
        return object.Name == name;
    return object.Name == name.substr(slash + 1) && object.GetParent() &&
           HasName(*object.GetParent(), name.substr(0, slash));
}

Ref<SceneObject> FindFieldTarget(const Ref<StateView>& view, std::string_view path) {
    const Value field = view ? FindValue(view->AsValue(), path) : Value();
    if (!field || field.Type->Kind != ValueKind::Link)
        return nullptr;
    const Ref<Object> target = field.Type->As<LinkType>().GetTarget(field.Address);
    const Ref<Component> component = target.As<Component>();
    return component ? Ref<SceneObject>(component->GetOwner()) : target.As<SceneObject>();
}

Ref<SceneObject> FindOnTopScreen(std::string_view path) {
    const Ref<ScreenMachine> machine = Vantrel::MainComponent::FindScreenMachine();
    const std::shared_ptr<IStateBase> top = machine ? machine->GetCurrentState() : nullptr;
    if (!top)
        return nullptr;
    const Ref<SceneObject> inUi = FindFieldTarget(top->GetBaseUiView(), path);
    return inUi ? inUi : FindFieldTarget(top->GetBaseWorldView(), path);
}

Ref<Camera> FindCameraShowing(int layer) {
    if (const Ref<Camera> main = Camera::GetMain(); main && main->ShowsLayer(layer))
        return main;
    const ActiveList<Camera>& cameras = Camera::GetEnabled();
    for (size_t index = 0; index < cameras.GetCount(); ++index)
        if (cameras[index].ShowsLayer(layer) && !cameras[index].TargetTexture)
            return cameras[index];
    return nullptr;
}

std::optional<Vector2> Project(const Camera& camera, const Vector3& point) {
    const Vector3 projected = camera.WorldToScreenPoint(point);
    return projected.z > 0 ? std::optional(Vector2(projected)) : std::nullopt;
}

std::optional<Vector2> FindCenterOnCanvas(const SceneObject& object, const Canvas& canvas) {
    if (!canvas.IsShown())
        return std::nullopt;
    const Ref<RectTransform> rectangle = object.GetComponent<RectTransform>();
    return ProjectFromCanvas(canvas, rectangle ? rectangle->GetWorldCenter() : object.GetPosition());
}

std::optional<Vector2> FindCenterInWorld(const SceneObject& object) {
    const Ref<BoxCollider> collider = object.GetComponentInChildren<BoxCollider>();
    const Ref<Camera> camera = FindCameraShowing(object.Layer);
    if (!camera)
        return std::nullopt;
    return Project(*camera, collider ? collider->GetOwner().TransformPoint(collider->Center) : object.GetPosition());
}

bool IsOnScreen(Vector2 point) {
    const Vector2 size(Screen::GetSize());
    return point.x >= 0 && point.y >= 0 && point.x <= size.x && point.y <= size.y;
}

} // namespace

std::vector<Ref<SceneObject>> ListSceneObjects() {
    std::vector<Ref<SceneObject>> objects;
    AddTrees(Scenes::GetOverlay().GetRoots(), objects);
    for (const Ref<Scene>& scene : Scenes::GetAll())
        if (scene->Kind != SceneKind::Overlay)
            AddTrees(scene->GetRoots(), objects);
    return objects;
}

Ref<SceneObject> FindTarget(std::string_view name) {
    if (const Ref<SceneObject> field = FindOnTopScreen(name))
        return field;
    Ref<SceneObject> first;
    for (const Ref<SceneObject>& object : ListSceneObjects()) {
        if (!object->IsActiveInHierarchy() || !HasName(*object, name))
            continue;
        if (FindVisibleCenter(*object))
            return object;
        if (!first)
            first = object;
    }
    return first;
}

std::optional<Vector2> FindVisibleCenter(const SceneObject& object) {
    if (!object.IsActiveInHierarchy())
        return std::nullopt;
    const Ref<Canvas> canvas = object.GetComponentInParent<Canvas>();
    const std::optional<Vector2> center = canvas ? FindCenterOnCanvas(object, *canvas) : FindCenterInWorld(object);
    return center && IsOnScreen(*center) ? center : std::nullopt;
}

std::optional<Vector2> ProjectFromCanvas(const Canvas& canvas, const Vector3& point) {
    const Ref<Camera> camera = canvas.GetCamera();
    return camera ? Project(*camera, point) : Vector2(point);
}

} // namespace Quenlo::Playtest
