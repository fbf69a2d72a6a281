/*
 * Builds the mesh of an image from a sprite, or from the tint alone when there is none. BuildMesh
 * takes one of three paths: a fan for the round fills, nine cells for a sliced sprite, or else a
 * single quad. The two quad paths get the straight fills from GetFilledPart and emit through
 * AddVisiblePart, which crops the texture along with the shape.
 */
#include "engine/ui/graphics/UiImage.h"

#include "core/math/Scalars.h"
#include "engine/render/assets/Sprite.h"

#include <array>

namespace Quenlo::Engine {

namespace {

/// The four lines that cut a rectangle into nine, for both axes.
using SliceLines = std::array<Vector2, 4>;

SliceLines Slice(const Rect& area, const Vector4& border) {
    return {area.GetMin(), area.GetMin() + Vector2(border.x, border.y), area.GetMax() - Vector2(border.z, border.w),
            area.GetMax()};
}

Rect GetCell(const SliceLines& lines, int column, int row) {
    return Rect::FromCorners({lines[column].x, lines[row].y}, {lines[column + 1].x, lines[row + 1].y});
}

// The texture is cropped with the rectangle, not squeezed into it: if the area runs from 0 to 100
// and the visible part ends at 25, the quad takes the first quarter of uv.
void AddVisiblePart(UiMesh& mesh, const Rect& area, const Rect& uv, const Rect& visible, const Color& tint) {
    const Rect part = area.Intersect(visible);
    if (part.IsEmpty())
        return;
    const auto toUv = [&](Vector2 point) {
        return uv.GetMin() + (point - area.GetMin()) / area.GetSize() * uv.GetSize();
    };
    mesh.AddQuad(part, Rect::FromCorners(toUv(part.GetMin()), toUv(part.GetMax())), tint);
}

} // namespace

// Describe registers the bare field and not this setter, so GetFilledPart and AddSector clamp the
// amount again.
void UiImage::SetFillAmount(float amount) {
    Change(fillAmount, Clamp01(amount));
}

void UiImage::SetNativeSize() {
    if (!sprite)
        return;
    RectTransform& rect = GetRectTransform();
    rect.SetAnchors(rect.GetAnchorMin(), rect.GetAnchorMin());
    rect.SetSizeDelta(GetNativeSize());
}

void UiImage::BuildMesh(UiMesh& mesh, const Rect& area, const Color& tint) {
    if (area.IsEmpty())
        return;
    mesh.UsePaint({GetMaterial(), sprite ? sprite->Atlas : nullptr});
    const Rect uv = sprite ? sprite->GetUvRect() : Rect{0, 0, 1, 1};
    // Slices are laid out in the whole area instead, whatever preserveAspect says.
    const Rect fitted = FitAspect(area);
    if (fill == ImageFill::Clockwise || fill == ImageFill::Counterclockwise)
        AddSector(mesh, fitted, uv, tint);
    else if (sliced && sprite)
        AddSlices(mesh, area, uv, tint);
    else
        AddVisiblePart(mesh, fitted, uv, GetFilledPart(fitted), tint);
}

Vector2 UiImage::GetNativeSize() const {
    return sprite ? sprite->Area.GetSize() / GetSpritePixelsPerUnit() : Vector2();
}

// Needs a sprite: GetNativeSize checks for one first, and AddSlices runs only with one.
float UiImage::GetSpritePixelsPerUnit() const {
    return pixelsPerUnit * sprite->PixelsPerUnit / Sprite::StandardPixelsPerUnit;
}

Rect UiImage::FitAspect(const Rect& area) const {
    if (!preserveAspect || !sprite || sprite->Area.IsEmpty())
        return area;
    const Vector2 ratio = area.GetSize() / sprite->Area.GetSize();
    // The smaller ratio makes both sides fit: a 50x50 sprite in a 200x100 area has ratios 4 and 2,
    // and so becomes 100x100 in the middle.
    const Vector2 half = sprite->Area.GetSize() * std::min(ratio.x, ratio.y) / 2.0f;
    return Rect::FromCorners(area.GetCenter() - half, area.GetCenter() + half);
}

Rect UiImage::GetFilledPart(const Rect& area) const {
    // The empty part is cut from the side the picture grows towards: at 0.25 and Right, a width of
    // 200 loses 150 at its right end. Without a straight fill nothing is cut.
    const Vector2 empty = area.GetSize() * (1 - Clamp01(fillAmount));
    const Vector2 fromMin(fill == ImageFill::Left ? empty.x : 0, fill == ImageFill::Down ? empty.y : 0);
    const Vector2 fromMax(fill == ImageFill::Right ? empty.x : 0, fill == ImageFill::Up ? empty.y : 0);
    return Rect::FromCorners(area.GetMin() + fromMin, area.GetMax() - fromMax);
}

void UiImage::AddSlices(UiMesh& mesh, const Rect& area, const Rect& uv, const Color& tint) const {
    const Vector4 border = sprite->Border / GetSpritePixelsPerUnit();
    const Vector2 crowding = Vector2(border.x + border.z, border.y + border.w) / area.GetSize();
    // One factor for both axes keeps the corners in shape. Borders of 30 and 30 in a width of 40
    // crowd it 1.5 times, so the zoom is 2/3 and each becomes 20.
    float zoom = 1 / std::max({crowding.x, crowding.y, 1.0f});
    const Rect filled = GetFilledPart(area);
    Vector2 half = filled.GetSize() / 2.0f;
    if (fill != ImageFill::None) {
        // What is filled has both its ends. While it is shorter than the sprite, it is all smaller.
        const int along = fill == ImageFill::Up || fill == ImageFill::Down ? 1 : 0;
        // Capped by the area's own length, so that a full image shorter than its sprite still has
        // a share of 1.
        const float least = std::min(GetNativeSize()[along] * zoom, area.GetSize()[along]);
        const float share = std::min(filled.GetSize()[along] / least, 1.0f);
        half[1 - along] *= share;
        zoom *= share;
    }
    const Vector2 uvPerPixel = uv.GetSize() / sprite->Area.GetSize();
    const SliceLines lines =
        Slice(Rect::FromCorners(filled.GetCenter() - half, filled.GetCenter() + half), border * zoom);
    // The texture's borders are not zoomed: however small a corner is drawn, it shows the sprite's
    // whole corner.
    const SliceLines uvLines = Slice(uv, sprite->Border * Vector4(uvPerPixel, uvPerPixel));
    for (int row = 0; row < 3; ++row)
        for (int column = 0; column < 3; ++column)
            if (fillCenter || row != 1 || column != 1)
                AddVisiblePart(mesh, GetCell(lines, column, row), GetCell(uvLines, column, row), filled, tint);
}

// A fan with a spoke at every eighth of a turn, so that it passes through the rectangle's corners.
void UiImage::AddSector(UiMesh& mesh, const Rect& area, const Rect& uv, const Color& tint) const {
    constexpr float Eighths = 8;
    const auto addVertex = [&](Vector2 fromCenter) {
        mesh.Vertices.push_back(
            {area.GetCenter() + area.GetSize() * fromCenter, tint, uv.GetCenter() + uv.GetSize() * fromCenter});
    };
    // Counted in eighths: 0.3 gives 2.4, so the spokes stand at 0, 1, 2 and, cut short by the
    // minimum below, 2.4. At 0 there is one spoke and no triangle.
    const float sweep = Clamp01(fillAmount) * Eighths;
    const float turn = (fill == ImageFill::Clockwise ? 2 : -2) * Pi / Eighths;
    // The triangles name the centre as vertex 0 and a spoke as its number plus one, so the mesh
    // must have no vertices yet.
    addVertex({});
    for (uint32_t spoke = 0; static_cast<float>(spoke) < sweep + 1; ++spoke) {
        const float angle = std::min(static_cast<float>(spoke), sweep) * turn;
        const Vector2 direction(std::sin(angle), std::cos(angle));
        // Carries the direction out to the edge of a square reaching 0.5 each way: an eighth of a
        // turn, about (0.71, 0.71), lands on the corner (0.5, 0.5).
        addVertex(direction / (2 * std::max(std::abs(direction.x), std::abs(direction.y))));
        if (spoke > 0)
            mesh.AddTriangle(0, spoke, spoke + 1);
    }
}

void UiImage::Describe(FieldTable<UiImage>& table) {
    table.Field("sprite", &UiImage::sprite);
    table.Field("sliced", &UiImage::sliced);
    table.Field("fillCenter", &UiImage::fillCenter);
    table.Field("pixelsPerUnit", &UiImage::pixelsPerUnit);
    table.Field("preserveAspect", &UiImage::preserveAspect);
    table.Field("fill", &UiImage::fill);
    table.Field("fillAmount", &UiImage::fillAmount);
}

} // namespace Quenlo::Engine
