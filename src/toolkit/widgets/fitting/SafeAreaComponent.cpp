/*
 * Converts display insets and a banner height from pixels into offsets for a rectangle, then
 * passes the same offsets to the edge pieces, which cancel them on chosen sides. New insets, a new
 * banner height and each layout pass all lead to UpdateAreas, which does nothing further if the
 * result is the same as last time.
 */
#include "toolkit/widgets/fitting/SafeAreaComponent.h"

#include "engine/platform/Screen.h"
#include "engine/ui/canvas/Canvas.h"

namespace Quenlo::Vantrel {

using namespace Engine;

void SafeAreaEdgeOffset::Describe(FieldTable<SafeAreaEdgeOffset>& table) {
    table.Field("applyEdgeOffset", &SafeAreaEdgeOffset::applyEdgeOffset);
}

Vector2 SafeAreaEdgeOffset::GetMask(ApplyEdgeOffset horizontal, ApplyEdgeOffset vertical) const {
    // The edges are bit flags. A value of 9 is Top and Left, so the lower-left mask is (1, 0) and
    // the upper-right mask is (0, 1).
    return Vector2((applyEdgeOffset & horizontal) != 0, (applyEdgeOffset & vertical) != 0);
}

void SafeAreaEdgeOffset::ApplyOffset(Vector2 leftBottom, Vector2 rightTop) {
    constexpr float SmallestChange = 0.1f;
    // Compared with the offsets last applied, not last received, so small shifts add up: two steps
    // of 0.06 make 0.12, and the second one is applied.
    const bool isUnchanged = glm::distance(leftBottom, currentLeftBottomOffset) < SmallestChange &&
                             glm::distance(rightTop, currentRightTopOffset) < SmallestChange;
    const Ref<RectTransform> rect = GetOwner().GetComponent<RectTransform>();
    if (applyEdgeOffset == 0 || isUnchanged || !rect)
        return;

    currentLeftBottomOffset = leftBottom;
    currentRightTopOffset = rightTop;
    // The laid-out offsets are captured once, just before the first change. Reading them later
    // would take in an earlier adjustment.
    if (!std::exchange(hasStartingOffsets, true)) {
        startingOffsetMin = rect->GetOffsetMin();
        startingOffsetMax = rect->GetOffsetMax();
    }
    // With Top chosen, a starting upper offset of 0 and a safe area offset of -220, the edge moves
    // to 0 + 220, which makes up for the safe area's inset.
    rect->SetOffsets(startingOffsetMin - leftBottom * GetMask(Left, Bottom),
                     startingOffsetMax - rightTop * GetMask(Right, Top));
}

void SafeAreaComponent::Describe(FieldTable<SafeAreaComponent>& table) {
    table.Field("safeAreaEdgeOffsets", &SafeAreaComponent::safeAreaEdgeOffsets);
}

void SafeAreaComponent::WhenCreated() {
    if (!GetOwner().GetComponent<RectTransform>())
        throw InvalidOperationException("Safe area component needs rect transform");
    if (const Ref<SceneObject> parent = GetOwner().GetParent())
        parentRectTransform = parent->GetComponent<RectTransform>();
    if (!parentRectTransform)
        throw InvalidOperationException(
            "Safe area component parent transform needs to be a rect transform (it should be the canvas)!");

    canvas = GetCanvas();
    // Inactive pieces are included, so that one switched on later already has its offsets.
    if (safeAreaEdgeOffsets.empty())
        safeAreaEdgeOffsets = GetOwner().GetComponentsInChildren<SafeAreaEdgeOffset>(Include::Inactive);
}

void SafeAreaComponent::SetSafeArea(const Orvane::DisplaySafeArea& value) {
    insets = value;
    UpdateAreas();
}

void SafeAreaComponent::SetBannerHeightInPx(int pixels) {
    bannerPixels = pixels;
    UpdateAreas();
}

void SafeAreaComponent::UpdateAreas() {
    // Returns before appliedOffsets is touched, so values set while disabled still count as new on
    // the next pass.
    if (!IsActiveAndEnabled() || !parentRectTransform)
        return;
    // For a parent of 1000 by 2000 units on a 500 by 1000 pixel screen this is 2 units per pixel.
    // A top inset of 50 pixels gives 100 units, and a 60 pixel banner at a scale factor of 0.5
    // gives 120, so the upper offset is -220.
    const Vector2 unitsPerPixel = parentRectTransform->GetSize() / Vector2(Screen::GetSize());
    const float bannerHeight = static_cast<float>(bannerPixels) / (canvas ? canvas->GetScaleFactor() : 1);
    const Vector2 min = Vector2(insets.Left, insets.Bottom) * unitsPerPixel;
    const Vector2 max = -Vector2(insets.Right, insets.Top) * unitsPerPixel - Vector2(0, bannerHeight);
    // The optional starts empty and so equals nothing, which lets the first pass through even when
    // all offsets are zero.
    if (std::exchange(appliedOffsets, Vector4(min, max)) == Vector4(min, max))
        return;

    GetRectTransform().SetOffsets(min, max);
    for (const Ref<SafeAreaEdgeOffset>& edge : safeAreaEdgeOffsets)
        if (edge)
            edge->ApplyOffset(min, max);
}

} // namespace Quenlo::Vantrel
