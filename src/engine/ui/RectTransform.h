#pragma once

#include "core/math/Rect.h"
#include "engine/scene/SceneObject.h"

#include <optional>

namespace Quenlo::Engine {

class Camera;

/// Indexes a `Vector2`.
enum RectAxis { Horizontal, Vertical };

/// A rectangle pinned to its parent's. It drives the x and y of its object's local position, which is where the pivot
/// lies; moving the object by its pose moves the rectangle just as well. Every change takes effect at once, down the
/// whole tree, active or not. Under a parent that is no rectangle, the anchors are all at the parent's origin.
class RectTransform final : public Component {
    QN_TYPE(RectTransform, Component);

    /// The rectangle of an object, which is added if it has none.
    static RectTransform& Of(SceneObject& object);

    /// In the object's own space, whose origin is the pivot.
    const Rect& GetRect() const;
    Vector2 GetSize() const { return GetRect().GetSize(); }
    /// Keeps the anchors and the pivot where they are.
    void SetSize(Vector2 size);
    void SetLength(RectAxis axis, float length);

    /// Anchors are fractions of the parent's rectangle, the pivot a fraction of this one, from the bottom left.
    Vector2 GetAnchorMin() const { return anchorMin; }
    Vector2 GetAnchorMax() const { return anchorMax; }
    void SetAnchors(Vector2 min, Vector2 max);

    /// From the anchors to the pivot.
    Vector2 GetAnchoredPosition() const;
    void SetAnchoredPosition(Vector2 position);
    /// How much larger it is than the box between its anchors.
    Vector2 GetSizeDelta() const { return sizeDelta; }
    void SetSizeDelta(Vector2 value);

    /// From the lower anchor to the bottom left corner, and from the upper anchor to the top right corner.
    Vector2 GetOffsetMin() const { return GetAnchoredPosition() - sizeDelta * pivot; }
    Vector2 GetOffsetMax() const { return GetOffsetMin() + sizeDelta; }
    void SetOffsets(Vector2 min, Vector2 max);

    /// Makes it cover its parent.
    void Stretch();
    /// Pins it `inset` from the parent's left or top edge. The other axis stays as it is.
    void PlaceFromStart(RectAxis axis, float inset, float length);

    Vector3 GetWorldCenter() const;
    /// Where a screen point falls on the rectangle's plane; nowhere when that is seen edge on or scaled to nothing.
    /// The camera is the canvas's: none for a screen overlay.
    std::optional<Vector2> ScreenToLocal(Vector2 screenPoint, const Ref<Camera>& camera) const;

    /// Works the rectangle out again. Its canvas calls this when the screen changes.
    void Refresh();

    void WhenFieldsChanged() override;
    static void Describe(FieldTable<RectTransform>& table);

protected:
    void WhenCreated() override { Refresh(); }
    void WhenParentChanging(Keep keep) override;
    void WhenParentChanged() override;

private:
    Rect GetAnchorBox() const;
    void Edit(Vector2& field, Vector2 value);
    void SetRect(const Rect& value);

    Vector2 anchorMin{0.5f};
    Vector2 anchorMax{0.5f};
    Vector2 pivot{0.5f};
    Vector2 anchoredPosition;
    Vector2 sizeDelta{100};

    Rect rect;
    bool isResolved = false;
    /// As last worked out: a difference shows that the object was moved by its pose, or the field animated.
    Vector2 appliedLocalPosition;
    Vector2 appliedAnchoredPosition;
    /// Set between the two hooks of a change of parent.
    std::optional<Keep> reparenting;
};

} // namespace Quenlo::Engine
