/*
 * Flattens the tree below a canvas into a list of nodes that layout, drawing and hit tests share.
 * UpdateStructure remakes the list when the tree changes, UpdatePlacements hands transform, alpha
 * and clip down from parent to child, and UpdateMeshes then renews the triangles and the draw
 * order from those placements. Parents stand before their children in the list, so one forward
 * pass is enough for inheriting, and a backward pass meets the topmost graphic first.
 */
#include "engine/ui/canvas/CanvasContents.h"

#include "core/errors/Guarded.h"
#include "core/math/Bounds.h"
#include "core/math/Scalars.h"
#include "engine/ui/canvas/Canvas.h"
#include "engine/ui/canvas/CanvasGroup.h"
#include "engine/ui/canvas/RectClip.h"
#include "engine/ui/graphics/Graphic.h"
#include "engine/ui/layout/LayoutController.h"

#include <ranges>

namespace Quenlo::Engine {

namespace {

template <class T>
T* FindEnabled(const SceneObject& object) {
    T* component = object.GetComponent<T>().Get();
    return component && component->IsActiveAndEnabled() ? component : nullptr;
}

// A turned rectangle grows to its bounding box: a square of 100 turned by 45 degrees gives a box
// of about 141.
Rect GetUprightBox(const Rect& rect, const Matrix4& matrix) {
    const Bounds box = Bounds{Vector3(rect.GetMin(), 0), Vector3(rect.GetMax(), 0)}.Transformed(matrix);
    return box.IsEmpty() ? Rect() : Rect::FromCorners(box.Min, box.Max);
}

} // namespace

void CanvasContents::UpdateLayout() {
    UpdateStructure();
    // Widths come first because the height of a text depends on its width.
    for (const RectAxis axis : {Horizontal, Vertical})
        for (LayoutController* controller : layoutControllers)
            controller->Arrange(axis);
}

void CanvasContents::Submit(DrawList& list, const std::shared_ptr<Material>& defaultMaterial, int sortingOrder) {
    UpdatePlacements();
    UpdateMeshes(defaultMaterial);
    // The meshes are placed in canvas space and the canvas's own matrix is applied only here, so a
    // canvas that moves needs no new triangles.
    order.Submit(list, {.ToWorld = canvas.GetOwner().GetLocalToWorld(), .SortingOrder = sortingOrder});
}

Ref<Graphic> CanvasContents::HitTest(Vector2 screenPoint, const Ref<Camera>& camera) {
    UpdatePlacements();
    for (const Node& node : nodes | std::views::reverse) {
        if (!node.Drawn || !node.Drawn->IsRaycastTarget || !node.BlocksRaycasts)
            continue;
        const std::optional<Vector2> local = node.Drawn->GetRectTransform().ScreenToLocal(screenPoint, camera);
        if (!local || !node.Drawn->IsHitAt(*local))
            continue;
        // Clips are kept in canvas space, so the local point must be taken there before the test.
        if (!node.Place.Clip || node.Place.Clip->Contains(TransformPoint(node.Place.ToCanvas, Vector3(*local, 0))))
            return node.Drawn;
    }
    return nullptr;
}

void CanvasContents::UpdateStructure() {
    // OverrideSorting is a plain field, so it is compared with the remembered value beside the
    // version check; flipping it moves a whole subtree into or out of this list.
    const auto sortsAsBefore = [](const auto& inner) { return inner.first->OverrideSorting == inner.second; };
    if (structureVersion == canvas.GetOwner().GetStructureVersion() &&
        std::ranges::all_of(innerCanvases, sortsAsBefore))
        return;
    nodes.clear();
    layoutControllers.clear();
    innerCanvases.clear();
    Gather(canvas.GetOwner(), NoParent);
    structureVersion = canvas.GetOwner().GetStructureVersion();
    // The order holds pointers into the meshes of the old nodes, so it has to be rebuilt before it
    // is submitted again.
    isOrderStale = true;
}

void CanvasContents::Gather(SceneObject& object, int parent) {
    if (!object.IsActiveInHierarchy())
        return;
    if (const Canvas* inner = object.GetComponent<Canvas>().Get(); inner && inner != &canvas) {
        // Recorded before the return below, so that UpdateStructure notices when a canvas that was
        // left out stops overriding its sorting.
        innerCanvases.emplace_back(inner, inner->OverrideSorting);
        if (inner->OverrideSorting || !inner->IsEnabled())
            return;
    }

    const RectClip* clip = FindEnabled<RectClip>(object);
    // Children refer to their parent by index, since a pointer would dangle when the vector grows.
    const int index = static_cast<int>(nodes.size());
    nodes.push_back({.Object = &object,
                     .Parent = parent,
                     .Drawn = FindEnabled<Graphic>(object),
                     .Group = FindEnabled<CanvasGroup>(object),
                     .Clip = clip ? &clip->GetRectTransform() : nullptr});
    LayoutController::Collect(object, layoutControllers);
    for (const std::unique_ptr<SceneObject>& child : object.GetChildren())
        Gather(*child, index);
}

void CanvasContents::UpdatePlacements() {
    UpdateStructure();
    const Node surroundings = GetSurroundings();
    for (Node& node : nodes) {
        // The canvas's own node gets no matrix below, because its space is the one the others are
        // placed in. A new node's PoseVersion is empty, so its first pass always builds the
        // matrix.
        const Node& parent = node.Parent == NoParent ? surroundings : nodes[node.Parent];
        const SceneObject& object = *node.Object;
        // Built from local poses, so that it stays exactly the same when the canvas follows its camera.
        if (node.Parent != NoParent &&
            std::exchange(node.PoseVersion, object.GetPoseVersion()) != object.GetPoseVersion())
            node.Place.ToCanvas =
                parent.Place.ToCanvas *
                ComposeMatrix(object.GetLocalPosition(), object.GetLocalRotation(), object.GetLocalScale());

        // Alphas multiply: a group at 0.5 inside another at 0.5 gives 0.25, and a value of 1.5
        // counts as 1.
        node.Place.Alpha = parent.Place.Alpha * (node.Group ? Clamp01(node.Group->Alpha) : 1);
        node.BlocksRaycasts = parent.BlocksRaycasts && (!node.Group || node.Group->BlocksRaycasts);
        node.Place.Clip = parent.Place.Clip;
        if (node.Clip) {
            const Rect box = GetUprightBox(node.Clip->GetRect(), node.Place.ToCanvas);
            // A nested clip can only narrow the one it inherits.
            node.Place.Clip = parent.Place.Clip ? parent.Place.Clip->Intersect(box) : box;
        }
    }
}

// Groups above the canvas have no node in the list, so their effect is gathered here on each pass,
// right up to the top of the tree.
CanvasContents::Node CanvasContents::GetSurroundings() const {
    Node surroundings;
    for (Ref<SceneObject> above = canvas.GetOwner().GetParent(); above; above = above->GetParent())
        if (const CanvasGroup* group = FindEnabled<CanvasGroup>(*above)) {
            surroundings.Place.Alpha *= Clamp01(group->Alpha);
            surroundings.BlocksRaycasts &= group->BlocksRaycasts;
        }
    return surroundings;
}

void CanvasContents::UpdateMeshes(const std::shared_ptr<Material>& defaultMaterial) {
    // The operator does not short-circuit, so each graphic still updates its mesh once the order
    // is known to be stale.
    for (const Node& node : nodes)
        if (node.Drawn)
            Guarded([&] { isOrderStale |= node.Drawn->UpdatePlacedMesh(node.Place); });
    if (!isOrderStale && orderedMaterial == defaultMaterial)
        return;

    order.Clear();
    for (const Node& node : nodes)
        if (node.Drawn)
            order.Add(node.Drawn->GetPlacedMesh(), defaultMaterial.get());
    // Sharing ownership keeps the raw material pointers in the order's entries valid until the
    // next rebuild.
    orderedMaterial = defaultMaterial;
    isOrderStale = false;
}

} // namespace Quenlo::Engine
