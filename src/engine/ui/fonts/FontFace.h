#pragma once

#include "core/math/Vectors.h"

#include <cstdint>
#include <memory>
#include <span>
#include <string_view>
#include <vector>

namespace Quenlo::Engine {

/// A glyph chosen for a character, with kerning applied. Lengths are in ems.
struct ShapedGlyph {
    /// 0 when the font lacks the character.
    uint32_t Glyph = 0;
    /// Index into the text that was shaped.
    uint32_t Character = 0;
    float Advance = 0;
    Vector2 Offset;
};

/// A straight piece of a glyph's closed outline.
struct OutlineEdge {
    Vector2 From;
    Vector2 To;
};

/// An opened TrueType or OpenType file. Lengths are in ems, y up from the baseline.
class FontFace {
public:
    /// The bytes must outlive the face. Throws FormatException when they are no scalable font.
    explicit FontFace(std::span<const std::byte> file);
    ~FontFace();

    float GetCapHeight() const;

    /// Shapes from left to right, one glyph a character. The result is valid until the next call.
    std::span<const ShapedGlyph> Shape(std::u32string_view text);

    /// Curves are flattened finely enough for any size that fits a screen. Dots and accents are set apart a little, as
    /// strokes are drawn thicker than the font has them.
    std::vector<OutlineEdge> GetOutline(uint32_t glyph);

private:
    struct Handles;

    std::unique_ptr<Handles> handles;
    std::vector<ShapedGlyph> shaped;
};

} // namespace Quenlo::Engine
