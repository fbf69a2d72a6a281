#pragma once

#include "engine/ui/layout/LayoutController.h"
#include "services/orvane/wrappers/DisplayObstructionsInfo.h"

#include <optional>

namespace Quenlo::Vantrel {

/// Pushes some edges of a rectangle inside a safe area back out by the area's insets, as a backdrop or a bar needs.
class SafeAreaEdgeOffset final : public Engine::Component {
    QN_TYPE(SafeAreaEdgeOffset, Component);

    enum ApplyEdgeOffset { Top = 1, Right = 2, Bottom = 4, Left = 8 };

    /// Takes the safe area's own offsets. It always starts from where the rectangle was laid out, so nothing drifts.
    void ApplyOffset(Vector2 leftBottom, Vector2 rightTop);

    static void Describe(FieldTable<SafeAreaEdgeOffset>& table);

private:
    /// 1 on each axis whose edge is chosen.
    Vector2 GetMask(ApplyEdgeOffset horizontal, ApplyEdgeOffset vertical) const;

    int applyEdgeOffset = 0;
    bool hasStartingOffsets = false;
    Vector2 startingOffsetMin;
    Vector2 startingOffsetMax;
    Vector2 currentLeftBottomOffset;
    Vector2 currentRightTopOffset;
};

/// Keeps its rectangle, which stretches over the canvas, clear of display cut-outs and of the banner at the top.
/// It follows the screen's size by itself, and what it is told while disabled shows once it is enabled.
class SafeAreaComponent final : public Engine::LayoutController {
    QN_TYPE(SafeAreaComponent, LayoutController);

    void SetSafeArea(const Orvane::DisplaySafeArea& value);
    void SetBannerHeightInPx(int pixels);

    void Arrange(Engine::RectAxis) override { UpdateAreas(); }

    static void Describe(FieldTable<SafeAreaComponent>& table);

protected:
    /// Throws InvalidOperationException unless its object and that one's parent are rectangles.
    void WhenCreated() override;
    bool SizesOwnRect() const override { return true; }

private:
    void UpdateAreas();

    /// When content lists none, all that are below it.
    std::vector<Ref<SafeAreaEdgeOffset>> safeAreaEdgeOffsets;

    Ref<Engine::RectTransform> parentRectTransform;
    Ref<Engine::Canvas> canvas;
    Orvane::DisplaySafeArea insets;
    int bannerPixels = 0;
    /// The lower and the upper offset as last applied.
    std::optional<Vector4> appliedOffsets;
};

} // namespace Quenlo::Vantrel
