#pragma once

#include "engine/ui/fonts/FontFace.h"

#include <optional>
#include <unordered_map>
#include <utility>

namespace Quenlo::Engine {

/// Where a glyph's shape lies in the atlas.
struct AtlasGlyph {
    /// The box round the shape, in ems from the pen. Both are zero for a blank.
    Vector2 Min;
    Vector2 Max;
    /// The atlas position of the pen, in texels.
    Vector2 Pen;

    bool IsBlank() const { return Min == Max; }
};

/// The distance fields of a face's glyphs in one single-channel picture, each added on first use. A texel is 0.5 on a
/// glyph's edge and falls to 0 at `Reach` outside it. The picture grows taller when full; glyphs never move.
/// The texels are half-precision numbers, since bytes would give large letters frayed edges.
class GlyphAtlas {
public:
    static constexpr int Width = 1024;
    static constexpr float TexelsPerEm = 48;
    /// In ems: the limit of weight, outline and shadow softness together.
    static constexpr float Reach = 0.27f;
    static constexpr float StrokeLength = 0.2f;

    explicit GlyphAtlas(FontFace& face);

    const AtlasGlyph& GetGlyph(uint32_t glyph);

    /// A thin stroke along the baseline, which underlines are stretched from.
    const AtlasGlyph& GetStroke();

    int GetHeight() const { return static_cast<int>(texels.size()) / Width; }
    std::span<const uint16_t> GetTexels() const { return texels; }

    /// Whether glyphs were added since the last call.
    bool TakeChanged() { return std::exchange(changed, false); }

private:
    AtlasGlyph Add(std::vector<OutlineEdge> outline);
    glm::ivec2 Reserve(glm::ivec2 size);

    FontFace& face;
    std::unordered_map<uint32_t, AtlasGlyph> glyphs;
    std::optional<AtlasGlyph> stroke;
    std::vector<uint16_t> texels;
    glm::ivec2 shelfEnd{0, 0};
    int shelfHeight = 0;
    bool changed = true;
};

} // namespace Quenlo::Engine
