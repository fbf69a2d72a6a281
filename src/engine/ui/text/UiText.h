#pragma once

#include "engine/ui/graphics/Graphic.h"
#include "engine/ui/layout/IPreferredSize.h"
#include "engine/ui/text/RichText.h"

namespace Quenlo::Engine {

/// A rich text on a canvas, set in its rectangle. What does not fit runs over; nothing is cut off.
class UiText : public Graphic, public RichText, public IPreferredSize {
    QN_TYPE(UiText, Graphic);

    /// The box round the lines as they would be drawn now, in the rectangle's space.
    Rect GetTextBounds() { return Arrange(GetRectTransform().GetRect()).GetBounds(); }
    /// The id of the link under a screen point.
    std::optional<std::string> FindLinkAt(Vector2 screenPoint);

    float GetPreferredLength(RectAxis axis) override;

    void WhenFieldsChanged() override {
        Graphic::WhenFieldsChanged();
        WhenRestyled();
    }
    static void Describe(FieldTable<UiText>& table);

protected:
    void BuildMesh(UiMesh& mesh, const Rect& area, const Color& tint) override;
    void WhenRestyled() override;

private:
    Vector2 preferredSize;
    /// The width for which the preferred size holds.
    std::optional<float> measuredWidth;
};

} // namespace Quenlo::Engine
