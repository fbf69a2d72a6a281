/*
 * Places a rectangle within its parent's from anchors, a pivot, an offset and a size relative to
 * the anchors. Changes to these fields lead to `Refresh`, which writes the object's local position
 * and passes a changed rectangle on to the children. The position applied last is remembered, so
 * that moving the object directly can be told apart and folded back into the anchored position.
 */
#include "engine/ui/RectTransform.h"

#include "engine/render/Camera.h"
#include "engine/scene/Scene.h"
#include "engine/ui/canvas/Canvas.h"

namespace Quenlo::Engine {

RectTransform& RectTransform::Of(SceneObject& object) {
    const Ref<RectTransform> existing = object.GetComponent<RectTransform>();
    return existing ? *existing : *object.AddComponent<RectTransform>();
}

const Rect& RectTransform::GetRect() const {
    // The rectangle is worked out on first request, which can move the object although this method
    // is const.
    if (!isResolved)
        const_cast<RectTransform*>(this)->Refresh();
    return rect;
}

void RectTransform::SetSize(Vector2 size) {
    // The stored size is relative to the anchors: for a width of 120 over an anchor box 100 wide,
    // the delta is 20.
    SetSizeDelta(size - GetAnchorBox().GetSize());
}

void RectTransform::SetLength(RectAxis axis, float length) {
    Vector2 delta = sizeDelta;
    delta[axis] = length - GetAnchorBox().GetSize()[axis];
    SetSizeDelta(delta);
}

void RectTransform::SetAnchors(Vector2 min, Vector2 max) {
    Edit(anchorMin, min);
    Edit(anchorMax, max);
}

Vector2 RectTransform::GetAnchoredPosition() const {
    // A field that differs from what was applied is a newer value and wins over the object's
    // position. Otherwise any direct move is added: if the object was placed at x 10 and is now at
    // 15, the result is 5 more than the field.
    if (!isResolved || anchoredPosition != appliedAnchoredPosition)
        return anchoredPosition;
    return anchoredPosition + (Vector2(GetOwner().GetLocalPosition()) - appliedLocalPosition);
}

void RectTransform::SetAnchoredPosition(Vector2 position) {
    if (position == GetAnchoredPosition())
        return;
    anchoredPosition = position;
    // Forgets any direct move. Without this, setting the position back to the one last applied
    // would look like no change, and `Refresh` would add the move again.
    appliedLocalPosition = GetOwner().GetLocalPosition();
    Refresh();
}

void RectTransform::SetSizeDelta(Vector2 value) {
    Edit(sizeDelta, value);
}

void RectTransform::SetOffsets(Vector2 min, Vector2 max) {
    // The size comes first because the position depends on it. Offsets of -10 and 30 with a pivot
    // of 0.5 give a delta of 40 and a position of 10.
    SetSizeDelta(max - min);
    SetAnchoredPosition(min + sizeDelta * pivot);
}

void RectTransform::Stretch() {
    SetAnchors(Vector2(0), Vector2(1));
    SetOffsets({}, {});
}

void RectTransform::PlaceFromStart(RectAxis axis, float inset, float length) {
    // Folds in any direct move first, so that the other axis keeps it. The fields are then written
    // without `Edit`, which leaves a single refresh at the end.
    anchoredPosition = GetAnchoredPosition();
    appliedLocalPosition = GetOwner().GetLocalPosition();
    anchorMin[axis] = anchorMax[axis] = axis == Horizontal ? 0 : 1;
    sizeDelta[axis] = length;
    // The start is the left edge, or the top with y pointing up. An inset of 5, a length of 20 and
    // a pivot of 0.5 give 15 horizontally and -15 vertically.
    anchoredPosition[axis] = (axis == Horizontal ? inset : -inset - length) + length * pivot[axis];
    Refresh();
}

Vector3 RectTransform::GetWorldCenter() const {
    return GetOwner().TransformPoint(Vector3(GetRect().GetCenter(), 0));
}

std::optional<Vector2> RectTransform::ScreenToLocal(Vector2 screenPoint, const Ref<Camera>& camera) const {
    const Ray ray = camera ? camera->ScreenPointToRay(screenPoint) : Ray{Vector3(screenPoint, 0), Axis::Forward};
    const Matrix4& toWorld = GetOwner().GetLocalToWorld();
    const Vector3 right(toWorld[0]);
    const Vector3 up(toWorld[1]);
    // Solves for the point where the ray meets the rectangle's plane, in units of the local axes,
    // so scale is accounted for. It is zero when the ray runs along the plane or an axis has no
    // length, and then there is no single answer. The length of the ray's direction cancels out in
    // the division.
    const float facing = glm::dot(glm::cross(right, up), ray.Direction);
    if (facing == 0)
        return std::nullopt;
    const Vector3 toRay = ray.Origin - Vector3(toWorld[3]);
    return Vector2(glm::dot(glm::cross(toRay, up), ray.Direction), glm::dot(glm::cross(right, toRay), ray.Direction)) /
           facing;
}

void RectTransform::Refresh() {
    SceneObject& object = GetOwner();
    // A canvas that fills the screen ignores anchors and is centred on its own origin.
    if (const Ref<Canvas> canvas = object.GetComponent<Canvas>(); canvas && canvas->FillsScreen()) {
        const Vector2 size = canvas->GetScreenSizeInUnits();
        SetRect(Rect::FromCorners(-size / 2.0f, size / 2.0f));
        return;
    }

    const Rect box = GetAnchorBox();
    // Must precede the next line, because `GetAnchoredPosition` compares the object with the old
    // applied position.
    anchoredPosition = appliedAnchoredPosition = GetAnchoredPosition();
    appliedLocalPosition = box.GetMin() + box.GetSize() * pivot + anchoredPosition;
    if (Vector2(object.GetLocalPosition()) != appliedLocalPosition)
        object.SetLocalPosition(Vector3(appliedLocalPosition, object.GetLocalPosition().z));

    const Vector2 size = box.GetSize() + sizeDelta;
    // Puts the pivot at the local origin: a width of 40 with a pivot of 0.25 runs from -10 to 30.
    SetRect({-size.x * pivot.x, -size.y * pivot.y, size.x, size.y});
}

void RectTransform::WhenFieldsChanged() {
    Component::WhenFieldsChanged();
    Refresh();
}

void RectTransform::WhenParentChanging(Keep keep) {
    if (GetOwner().GetScene().HoldsTemplates())
        return;
    // Brings the rectangle and position up to date while the old parent still defines them.
    // Returning above leaves `reparenting` empty, so the matching call after the change does
    // nothing.
    Refresh();
    reparenting = keep;
}

void RectTransform::WhenParentChanged() {
    const std::optional<Keep> keep = std::exchange(reparenting, std::nullopt);
    if (!keep)
        return;
    // The local position may have changed with the parent; taking it as the new baseline keeps
    // that from being read as a direct move.
    appliedLocalPosition = GetOwner().GetLocalPosition();
    if (keep == Keep::WorldPose) {
        // Reverses the sums in `Refresh` to keep size and place under the new parent. A rectangle
        // 40 wide in an anchor box 100 wide gets a delta of -60. In the other case the fields stay
        // and the object moves to suit them.
        const Rect box = GetAnchorBox();
        sizeDelta = rect.GetSize() - box.GetSize();
        anchoredPosition = appliedLocalPosition - box.GetMin() - box.GetSize() * pivot;
    }
    Refresh();
}

Rect RectTransform::GetAnchorBox() const {
    const Ref<SceneObject> parent = GetOwner().GetParent();
    const Ref<RectTransform> frame = parent ? parent->GetComponent<RectTransform>() : nullptr;
    // Asking the parent resolves it first if need be. Without a parent rectangle, the anchors act
    // on a default `Rect`.
    const Rect area = frame ? frame->GetRect() : Rect();
    return Rect::FromCorners(area.GetMin() + area.GetSize() * anchorMin, area.GetMin() + area.GetSize() * anchorMax);
}

void RectTransform::Edit(Vector2& field, Vector2 value) {
    if (std::exchange(field, value) != value)
        Refresh();
}

void RectTransform::SetRect(const Rect& value) {
    // An unchanged rectangle ends the update here, so the subtree is not walked for nothing.
    if (isResolved && rect == value)
        return;
    rect = value;
    // Must be set before the children refresh: they ask for this rectangle, and an unresolved one
    // would refresh again without end.
    isResolved = true;
    for (const std::unique_ptr<SceneObject>& child : GetOwner().GetChildren())
        if (const Ref<RectTransform> inner = child->GetComponent<RectTransform>())
            inner->Refresh();
}

void RectTransform::Describe(FieldTable<RectTransform>& table) {
    table.Field("anchorMin", &RectTransform::anchorMin);
    table.Field("anchorMax", &RectTransform::anchorMax);
    table.Field("pivot", &RectTransform::pivot);
    table.Field("anchoredPosition", &RectTransform::anchoredPosition);
    table.Field("sizeDelta", &RectTransform::sizeDelta);
}

} // namespace Quenlo::Engine
