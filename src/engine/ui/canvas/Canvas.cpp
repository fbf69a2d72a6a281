/*
 * Keeps an outermost screen canvas fitted to the screen or its camera, and passes layout, drawing
 * and hit tests on to its CanvasContents. Mode, camera and scale are read from the outermost
 * canvas, found by walking up the parents on each call, so an inner canvas's own values for them
 * lie idle while it is nested. The setters here refit at once, whereas a change to the plain field
 * ReferenceSize reaches the rectangle and the pose only at the next refit, which UpdateLayout does
 * before it arranges the contents.
 */
#include "engine/ui/canvas/Canvas.h"

#include "core/errors/Exceptions.h"
#include "core/math/Scalars.h"
#include "engine/platform/Screen.h"
#include "engine/render/Camera.h"
#include "engine/render/assets/Material.h"
#include "engine/scene/Scene.h"
#include "engine/ui/canvas/CanvasSystem.h"
#include "engine/ui/graphics/Graphic.h"

namespace Quenlo::Engine {

namespace {

// Lifts the orders of an overlay scene above those of other canvases, as long as the orders
// themselves stay well within 1048576.
constexpr int OverlaySceneSortingBase = 1 << 20;
/// The share of the camera's depth that a canvas keeps clear of the clipping planes.
constexpr float ClipMargin = 1e-4f;

// Leaves the object alone when it is already in place. The tolerance is relative to the target: at
// a length of 1000 a difference up to 0.001 is ignored, while at zero any difference counts.
// Rotations are compared exactly.
void MoveIfNeeded(SceneObject& object, const Vector3& position, const Quaternion& rotation, float scale) {
    constexpr float Tolerance = 1e-6f;
    const auto differ = [](const Vector3& a, const Vector3& b) {
        return glm::distance(a, b) > Tolerance * glm::length(b);
    };
    if (differ(object.GetPosition(), position))
        object.SetPosition(position);
    if (object.GetRotation() != rotation)
        object.SetRotation(rotation);
    if (differ(object.GetWorldScale(), Vector3(scale)))
        object.SetWorldScale(Vector3(scale));
}

} // namespace

void Canvas::SetRenderMode(RenderMode mode) {
    renderMode = mode;
    FitToScreen();
}

// Only a world canvas falls back to the main camera. A ScreenCamera canvas without a camera gives
// null, which the rest of the class treats as an overlay.
Ref<Camera> Canvas::GetCamera() const {
    const Canvas& root = GetRoot();
    if (root.renderMode == RenderMode::ScreenOverlay)
        return nullptr;
    return root.renderMode == RenderMode::World && !root.camera ? Camera::GetMain() : root.camera;
}

void Canvas::SetCamera(const Ref<Camera>& value) {
    camera = value;
    FitToScreen();
}

void Canvas::SetPlaneDistance(float distance) {
    planeDistance = distance;
    FitToScreen();
}

float Canvas::GetScaleFactor() const {
    const Canvas& root = GetRoot();
    if (root.renderMode == RenderMode::World || root.ReferenceSize.x <= 0 || root.ReferenceSize.y <= 0)
        return 1;
    // The smaller ratio lets the whole reference area fit. A reference of 1080 by 1920 on 1080 by
    // 2400 pixels gives ratios 1 and 1.25, so the factor is 1 and the canvas is 1080 by 2400
    // units.
    const Vector2 ratio = GetPixelSize() / root.ReferenceSize;
    return std::min(ratio.x, ratio.y);
}

Vector2 Canvas::WorldToScreenPoint(const Vector3& world) const {
    const Ref<Camera> viewer = GetCamera();
    return viewer ? viewer->WorldToScreenPoint(world) : world;
}

const Canvas& Canvas::GetRoot() const {
    const Ref<Canvas> outer = FindOuter();
    return outer ? outer->GetRoot() : *this;
}

bool Canvas::IsShown() const {
    const Ref<Canvas> outer = FindOuter();
    return IsActiveAndEnabled() && (!outer || outer->IsShown());
}

bool Canvas::IsInOverlayScene() const {
    return GetOwner().GetScene().Kind == SceneKind::Overlay;
}

void Canvas::UpdateLayout() {
    FitToScreen();
    contents.UpdateLayout();
}

void Canvas::Submit(DrawList& list) {
    if (!IsDrawnBy(list))
        return;
    contents.Submit(list, DefaultMaterial ? DefaultMaterial : GetRoot().DefaultMaterial,
                    SortingOrder + (IsInOverlayScene() ? OverlaySceneSortingBase : 0));
}

Ref<Graphic> Canvas::HitTest(Vector2 screenPoint) {
    const Ref<Camera> viewer = GetCamera();
    // A disabled camera shows nothing, so its canvas takes no touches. With no camera at all, a
    // screen canvas can still be hit but a world canvas cannot.
    const bool isSeen = viewer ? viewer->IsActiveAndEnabled() : GetRenderMode() != RenderMode::World;
    return isSeen ? contents.HitTest(screenPoint, viewer) : nullptr;
}

void Canvas::WhenCreated() {
    UiComponent::WhenCreated();
    FitToScreen();
}

void Canvas::WhenEnabled() {
    FitToScreen();
    CanvasSystem::Get().Canvases.Add(*this);
}

void Canvas::WhenDisabled() {
    CanvasSystem::Get().Canvases.Remove(*this);
}

Ref<Canvas> Canvas::FindOuter() const {
    const Ref<SceneObject> parent = GetOwner().GetParent();
    return parent ? parent->GetComponentInParent<Canvas>(Include::Inactive) : nullptr;
}

// At least one pixel on each axis, because a size of zero would make the scale factor zero and
// GetScreenSizeInUnits would divide by it.
Vector2 Canvas::GetPixelSize() const {
    const Ref<Camera> viewer = GetCamera();
    return glm::max(viewer ? viewer->GetPixelSize() : Screen::GetSize(), 1);
}

bool Canvas::IsDrawnBy(const DrawList& list) const {
    if (GetRenderMode() == RenderMode::World)
        return list.HasCamera() && list.ShowsLayer(GetOwner().Layer);
    // A screen canvas belongs to exactly one camera's lists, and an overlay, whose camera is null,
    // to the lists without one.
    return GetCamera() == (list.HasCamera() ? &list.GetCamera() : nullptr);
}

void Canvas::FitToScreen() {
    if (!FillsScreen())
        return;
    const Vector2 size = GetScreenSizeInUnits();
    if (GetRectTransform().GetRect() != Rect::FromCorners(-size / 2.0f, size / 2.0f))
        GetRectTransform().Refresh();

    const Ref<Camera> viewer = GetCamera();
    if (!viewer) {
        MoveIfNeeded(GetOwner(), Vector3(GetPixelSize() / 2.0f, 0), Quaternion(), GetScaleFactor());
        return;
    }
    // Keeps the plane strictly between the clipping planes. With near 1 and far 1001 the margin is
    // 0.1, so a plane distance of 5000 becomes 1000.9.
    const float margin = (viewer->FarClip - viewer->NearClip) * ClipMargin;
    const float distance = std::min(std::max(planeDistance, viewer->NearClip + margin), viewer->FarClip - margin);
    const float halfHeight = viewer->Orthographic ? viewer->OrthographicSize
                                                  : distance * std::tan(viewer->FieldOfView * DegreesToRadians / 2);
    // The scale is the visible height in world units over the canvas height in its own units. A
    // field of view of 90 degrees at distance 100 shows a height of 200, so a canvas 2000 units
    // high is scaled by 0.1.
    MoveIfNeeded(GetOwner(), viewer->GetPosition() + viewer->GetForward() * distance, viewer->GetOwner().GetRotation(),
                 2 * halfHeight / size.y);
}

// An inner canvas may lack a material because Submit then takes the outermost one's, which has
// nothing further to fall back on.
void Canvas::RequireMaterial() const {
    if (!DefaultMaterial && !FindOuter())
        throw ArgumentException("An outermost canvas needs a defaultMaterial");
}

void Canvas::Describe(FieldTable<Canvas>& table) {
    table.Field("renderMode", &Canvas::renderMode);
    table.Field("camera", &Canvas::camera);
    table.Field("planeDistance", &Canvas::planeDistance);
    table.Field("sortingOrder", &Canvas::SortingOrder);
    table.Field("overrideSorting", &Canvas::OverrideSorting);
    table.Field("defaultMaterial", &Canvas::DefaultMaterial);
    table.Field("referenceSize", &Canvas::ReferenceSize);
    table.Check(&Canvas::RequireMaterial);
}

} // namespace Quenlo::Engine
