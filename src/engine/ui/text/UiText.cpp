/*
 * Arranges a rich text in its rectangle for drawing, link lookup and layout. The two preferred
 * lengths are measured together and kept until the width changes or `WhenRestyled` drops them.
 */
#include "engine/ui/text/UiText.h"

#include <limits>

namespace Quenlo::Engine {

std::optional<std::string> UiText::FindLinkAt(Vector2 screenPoint) {
    const std::optional<Vector2> point = ScreenToLocal(screenPoint);
    const std::string* id = point ? Arrange(GetRectTransform().GetRect()).FindLinkAt(*point) : nullptr;
    return id ? std::optional(*id) : std::nullopt;
}

float UiText::GetPreferredLength(RectAxis axis) {
    // An empty `measuredWidth` differs from any width, so the first call after a restyle measures
    // anew.
    if (const float width = GetRectTransform().GetSize().x; measuredWidth != width) {
        // The width is taken without a limit, the height as wrapped at the present width.
        preferredSize = {Measure(std::numeric_limits<float>::infinity()).x, Measure(width).y};
        measuredWidth = width;
    }
    return preferredSize[axis];
}

void UiText::BuildMesh(UiMesh& mesh, const Rect& area, const Color& tint) {
    AddTextTo(mesh, area, tint, GetMaterial());
}

void UiText::WhenRestyled() {
    measuredWidth.reset();
    MarkMeshDirty();
}

void UiText::Describe(FieldTable<UiText>& table) {
    table.Inherit<RichText>();
}

} // namespace Quenlo::Engine
