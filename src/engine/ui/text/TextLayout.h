#pragma once

#include "core/math/Rect.h"
#include "engine/ui/text/StyledText.h"

#include <span>

namespace Quenlo::Engine {

class Font;
class InlineSpriteSheet;

struct LaidGlyph {
    /// 0 where the font has nothing to draw.
    uint32_t Glyph = 0;
    uint32_t Character = 0;
    /// In ems of the whole text's size, like `Offset`, which leads from the pen to the shape's origin.
    float Advance = 0;
    Vector2 Offset;
    /// On the baseline, in the box's space.
    Vector2 Pen;
};

/// Turns rich text into glyphs placed in a box. Shaping is done once for a text; measuring and arranging are cheap.
/// A character that the font lacks takes no room.
class TextLayout {
public:
    void Shape(std::string_view markup, const TextFormat& format, Font& font, const InlineSpriteSheet* sprites);

    /// The room needed at the full size when lines may be `width` long.
    Vector2 Measure(float width);

    void Arrange(const Rect& box);

    /// These four describe the last arrangement.
    std::span<const LaidGlyph> GetGlyphs() const { return glyphs; }
    float GetSize() const { return size; }
    const Rect& GetBounds() const { return bounds; }
    const std::string* FindLinkAt(Vector2 point) const;

    /// In ems.
    float GetCapHeight() const { return capHeight; }
    const CharacterStyle& GetStyle(const LaidGlyph& glyph) const { return text.Styles[glyph.Character]; }

private:
    struct Line {
        size_t Begin = 0;
        size_t End = 0;
        /// In ems, without trailing spaces.
        float Width = 0;
        float Scale = 0;
    };

    float FindFittingSize(Vector2 room);
    void BreakLines(float width);
    size_t FindLineEnd(size_t begin, float width);
    Line MakeLine(size_t begin, size_t end) const;
    float GetGapBelow(const Line& line) const;
    float GetGreatestTightening() const { return std::max(-format.Spacing.LineAdjustment, 0.0f); }
    Vector2 GetExtent(float tightening) const;
    char32_t GetCharacter(size_t glyph) const { return text.Characters[glyphs[glyph].Character]; }

    TextFormat format;
    float lineHeight = 0;
    float capHeight = 0;
    StyledText text;
    std::vector<LaidGlyph> glyphs;
    std::vector<Line> lines;
    bool splitsWord = false;
    float size = 0;
    Rect bounds;
};

} // namespace Quenlo::Engine
