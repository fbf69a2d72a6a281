/*
 * Turns the names that scripts use into scene objects, and scene objects into points on the
 * screen. A name is tried as a field path on the top screen's views, then as a name among the
 * objects below those views, then across the scenes; the first step that yields an object ends the
 * search. Where an object shows is worked out afresh on each call, from its ancestors' activity,
 * scale, canvas, fading and clipping and then the screen's bounds. The search by name leans on
 * that same test to choose between namesakes.
 */
#include "playtest/Targets.h"

#include "boot/MainComponent.h"
#include "engine/physics/BoxCollider.h"
#include "engine/platform/Screen.h"
#include "engine/render/Camera.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/canvas/Canvas.h"
#include "engine/ui/canvas/CanvasGroup.h"
#include "engine/ui/canvas/RectClip.h"
#include "shell/screen_stack/ScreenMachine.h"
#include "shell/screen_stack/StateViews.h"

#include <fmt/format.h>

namespace Quenlo::Playtest {

using namespace Engine;

namespace {

// Depth first, with the parent ahead of its children. This order decides which of several
// namesakes FindActive meets first.
void AddTree(SceneObject& root, std::vector<Ref<SceneObject>>& objects) {
    objects.emplace_back(root);
    for (const std::unique_ptr<SceneObject>& child : root.GetChildren())
        AddTree(*child, objects);
}

// Matches from the end of the path backwards: for "row2/buy" the object must be called "buy" and
// its direct parent "row2". A path that has parts left when the parents run out does not match.
bool HasName(const SceneObject& object, std::string_view name) {
    const size_t slash = name.rfind('/');
    // The whole name is compared before it is split, so an object whose own name holds a slash can
    // still be found.
    if (object.Name == name || slash == name.npos)
        return object.Name == name;
    return object.Name == name.substr(slash + 1) && object.GetParent() &&
           HasName(*object.GetParent(), name.substr(0, slash));
}

// A link to a component leads to the object that owns it. A path that finds no field, or a field
// that is no link, gives null, and FindTarget then goes on to search by name.
Ref<SceneObject> FindFieldTarget(StateView& view, std::string_view path) {
    const Value field = FindValue(view.AsValue(), path);
    if (!field || field.Type->Kind != ValueKind::Link)
        return nullptr;
    const Ref<Object> target = field.Type->As<LinkType>().GetTarget(field.Address);
    const Ref<Component> component = target.As<Component>();
    return component ? Ref<SceneObject>(component->GetOwner()) : target.As<SceneObject>();
}

/// The first that is visible, or else the first.
Ref<SceneObject> FindActive(const std::vector<Ref<SceneObject>>& objects, std::string_view name) {
    // Kept for the case that no namesake can be seen. Inactive objects are skipped before this is
    // set, so the fallback is active too.
    Ref<SceneObject> first;
    for (const Ref<SceneObject>& object : objects) {
        if (!object->IsActiveInHierarchy() || !HasName(*object, name))
            continue;
        if (FindVisibleCenter(*object))
            return object;
        if (!first)
            first = object;
    }
    return first;
}

/// Whether a list or the like cuts that point off.
bool IsClipped(const SceneObject& object, const Vector3& point) {
    // The point is in world space, so it is brought into the local space of each clip before the
    // comparison. The walk begins at the object itself.
    for (const SceneObject* above = &object; above; above = above->GetParent().Get()) {
        if (const Ref<RectClip> clip = above->GetComponent<RectClip>();
            clip && clip->IsEnabled() &&
            !clip->GetRectTransform().GetRect().Contains(above->InverseTransformPoint(point)))
            return true;
        // A canvas with its own sorting is not cut by the clips above it, so the walk ends here. A
        // clip on the same object as that canvas has already been tested.
        if (const Ref<Canvas> canvas = above->GetComponent<Canvas>(); canvas && canvas->OverrideSorting)
            return false;
    }
    return false;
}

// One group at zero is enough, however opaque the groups nearer to the object are.
bool IsFadedOut(const SceneObject& object) {
    for (const SceneObject* above = &object; above; above = above->GetParent().Get())
        if (const Ref<CanvasGroup> group = above->GetComponent<CanvasGroup>(); group && group->Alpha <= 0)
            return true;
    return false;
}

// A zero anywhere above flattens everything below it. Depth does not count: a scale of (1, 1, 0)
// still shows.
bool IsScaledToNothing(const SceneObject& object) {
    for (const SceneObject* above = &object; above; above = above->GetParent().Get())
        if (const Vector3 scale = above->GetLocalScale(); scale.x == 0 || scale.y == 0)
            return true;
    return false;
}

Ref<Camera> FindCameraShowing(int layer) {
    if (const Ref<Camera> main = Camera::GetMain(); main && main->ShowsLayer(layer))
        return main;
    const ActiveList<Camera>& cameras = Camera::GetEnabled();
    // A camera with a target texture draws into that and not onto the screen, so its points would
    // mean nothing here.
    for (size_t index = 0; index < cameras.GetCount(); ++index)
        if (cameras[index].ShowsLayer(layer) && !cameras[index].TargetTexture)
            return cameras[index];
    return nullptr;
}

std::optional<Vector2> Project(const Camera& camera, const Vector3& point) {
    const Vector3 projected = camera.WorldToScreenPoint(point);
    // z is the depth in front of the camera. Without this check, a point behind it would still
    // yield x and y that look like a place on the screen.
    return projected.z > 0 ? std::optional(Vector2(projected)) : std::nullopt;
}

std::optional<Vector2> FindCenterOnCanvas(const SceneObject& object, const Canvas& canvas) {
    if (!canvas.IsShown() || IsFadedOut(object))
        return std::nullopt;
    const Ref<RectTransform> rectangle = object.GetComponent<RectTransform>();
    const Vector3 center = rectangle ? rectangle->GetWorldCenter() : object.GetPosition();
    // Clipping is tested on the world point, so it has to come before the projection.
    return IsClipped(object, center) ? std::nullopt : ProjectFromCanvas(canvas, center);
}

std::optional<Vector2> FindCenterInWorld(const SceneObject& object) {
    const Ref<BoxCollider> collider = object.GetComponentInChildren<BoxCollider>();
    const Ref<Camera> camera = FindCameraShowing(object.Layer);
    if (!camera)
        return std::nullopt;
    // The collider may sit on a child, and its centre is local to that child, so it is the child's
    // transform that applies.
    return Project(*camera, collider ? collider->GetOwner().TransformPoint(collider->Center) : object.GetPosition());
}

bool IsOnScreen(Vector2 point) {
    const Vector2 size(Screen::GetSize());
    return point.x >= 0 && point.y >= 0 && point.x <= size.x && point.y <= size.y;
}

} // namespace

std::vector<Ref<SceneObject>> ListSceneObjects() {
    std::vector<Ref<SceneObject>> objects;
    const auto addScene = [&](const Scene& scene) {
        for (const std::unique_ptr<SceneObject>& root : scene.GetRoots())
            AddTree(*root, objects);
    };
    addScene(Scenes::GetOverlay());
    // The overlay has been added already and must not come twice.
    for (const Ref<Scene>& scene : Scenes::GetAll())
        if (scene->Kind != SceneKind::Overlay)
            addScene(*scene);
    return objects;
}

std::vector<Ref<StateView>> ListTopViews() {
    std::vector<Ref<StateView>> views;
    const Ref<ScreenMachine> machine = Vantrel::MainComponent::FindScreenMachine();
    // Without a machine or a current state the list stays empty, and FindTarget goes straight to
    // the scenes. The UI view comes first, so its field wins over one of the same name in the
    // world view.
    if (const std::shared_ptr<IStateBase> top = machine ? machine->GetCurrentState() : nullptr)
        for (const Ref<StateView>& view : std::array<Ref<StateView>, 2>{top->GetBaseUiView(), top->GetBaseWorldView()})
            if (view)
                views.push_back(view);
    return views;
}

Ref<SceneObject> FindTarget(std::string_view name) {
    std::vector<Ref<SceneObject>> ofTopScreen;
    for (const Ref<StateView>& view : ListTopViews()) {
        // What a field points at is returned as it is, without a check that it is active.
        if (const Ref<SceneObject> field = FindFieldTarget(*view, name))
            return field;
        AddTree(view->GetOwner(), ofTopScreen);
    }
    const Ref<SceneObject> own = FindActive(ofTopScreen, name);
    // The scenes are searched only if the top screen has no active match. So a namesake on the top
    // screen that cannot be seen still wins over a visible one elsewhere.
    return own ? own : FindActive(ListSceneObjects(), name);
}

Ref<SceneObject> RequireTarget(std::string_view name) {
    if (const Ref<SceneObject> target = FindTarget(name))
        return target;
    throw ArgumentException(fmt::format("there is no active \"{}\"", name));
}

std::optional<Vector2> FindVisibleCenter(const SceneObject& object) {
    if (!object.IsActiveInHierarchy() || IsScaledToNothing(object))
        return std::nullopt;
    // Below a canvas the canvas decides how the point is projected; anything else goes through a
    // camera that shows its layer.
    const Ref<Canvas> canvas = object.GetComponentInParent<Canvas>();
    const std::optional<Vector2> center = canvas ? FindCenterOnCanvas(object, *canvas) : FindCenterInWorld(object);
    return center && IsOnScreen(*center) ? center : std::nullopt;
}

std::optional<Vector2> ProjectFromCanvas(const Canvas& canvas, const Vector3& point) {
    const Ref<Camera> camera = canvas.GetCamera();
    // On a canvas without a camera, world positions are taken as screen positions already.
    return camera ? Project(*camera, point) : Vector2(point);
}

} // namespace Quenlo::Playtest
