/*
 * Draws glyph outlines as distance fields and packs them into one picture, row by row on shelves.
 * A first request fetches the outline, measures it, reserves a cell and writes the texels; later
 * ones return the stored entry. The underline stroke takes the same path with an outline made
 * here.
 */
#include "engine/ui/fonts/GlyphAtlas.h"

#include "engine/ui/fonts/DistanceField.h"

#include <glm/gtc/packing.hpp>

#include <algorithm>

namespace Quenlo::Engine {

namespace {

constexpr int FirstHeight = 512;
constexpr float ReachInTexels = GlyphAtlas::Reach * GlyphAtlas::TexelsPerEm;
constexpr float StrokeHalfThickness = 0.012f;

// Maps distances from -12.96 to 12.96 texels onto 0 to 1, with the edge at 0.5.
uint16_t ToTexel(float distance) {
    return glm::packHalf1x16(0.5f + 0.5f * distance / ReachInTexels);
}

} // namespace

GlyphAtlas::GlyphAtlas(FontFace& face) : face(face), texels(Width * FirstHeight) {}

const AtlasGlyph& GlyphAtlas::GetGlyph(uint32_t glyph) {
    if (const auto known = glyphs.find(glyph); known != glyphs.end()) {
        return known->second;
    }
    // Blanks are stored too, so they are not loaded again. References to entries stay valid as the
    // map grows.
    return glyphs[glyph] = Add(face.GetOutline(glyph));
}

const AtlasGlyph& GlyphAtlas::GetStroke() {
    if (!stroke) {
        const float length = StrokeLength;
        const float half = StrokeHalfThickness;
        stroke = Add({{{0, -half}, {length, -half}},
                      {{length, -half}, {length, half}},
                      {{length, half}, {0, half}},
                      {{0, half}, {0, -half}}});
    }
    return *stroke;
}

AtlasGlyph GlyphAtlas::Add(std::vector<OutlineEdge> outline) {
    if (outline.empty()) {
        return {};
    }
    AtlasGlyph glyph{.Min = outline.front().From, .Max = outline.front().From};
    for (const OutlineEdge& edge : outline) {
        // In a closed outline every point is the To of some edge, so From need not be looked at.
        glyph.Min = glm::min(glyph.Min, edge.To);
        glyph.Max = glm::max(glyph.Max, edge.To);
    }

    // Leaves room for the full reach on every side and puts the pen on a whole texel. A Min.x of
    // 0.05 gives 12.96 - 2.4 = 10.56, so 11; a Max.x of 0.6 then makes the cell 53 wide.
    const Vector2 penInCell = glm::ceil(ReachInTexels - glyph.Min * TexelsPerEm);
    const glm::ivec2 size = glm::ceil(penInCell + glyph.Max * TexelsPerEm + ReachInTexels);
    // A cell wider than the picture could not fit on even a fresh shelf, so the glyph becomes a
    // blank.
    if (size.x > Width) {
        return {};
    }
    for (OutlineEdge& edge : outline) {
        edge = {penInCell + edge.From * TexelsPerEm, penInCell + edge.To * TexelsPerEm};
    }

    const DistanceField field(outline, size, ReachInTexels);
    const glm::ivec2 cell = Reserve(size);
    for (int y = 0; y < size.y; ++y) {
        for (int x = 0; x < size.x; ++x) {
            texels[static_cast<size_t>((cell.y + y) * Width + cell.x + x)] = ToTexel(field.At(x, y));
        }
    }
    glyph.Pen = Vector2(cell) + penInCell;
    changed = true;
    return glyph;
}

glm::ivec2 GlyphAtlas::Reserve(glm::ivec2 size) {
    // Starts a new shelf above the tallest cell of the current one. At (1000, 0) with a shelf
    // height of 60, a cell 53 wide goes to (0, 60).
    if (shelfEnd.x + size.x > Width) {
        shelfEnd = {0, shelfEnd.y + std::exchange(shelfHeight, 0)};
    }
    while (shelfEnd.y + size.y > GetHeight()) {
        // The width is fixed, so doubling only adds rows at the end and the texels already written
        // keep their places.
        texels.resize(texels.size() * 2);
    }
    const glm::ivec2 cell = shelfEnd;
    shelfEnd.x += size.x;
    shelfHeight = std::max(shelfHeight, size.y);
    return cell;
}

} // namespace Quenlo::Engine
