/*
 * Shapes rich text into glyphs, breaks them into lines and gives each glyph a pen position in a
 * box. Shape comes first and stores advances and offsets in ems of the whole text's size, so
 * trying another size only means breaking lines at another width in ems. BreakLines replaces the
 * lines and splitsWord, which the measuring methods read straight afterwards. Arrange turns ems
 * into the box's units, where y grows upwards.
 */
#include "engine/ui/text/TextLayout.h"

#include "engine/ui/fonts/Font.h"
#include "engine/ui/fonts/InlineSpriteSheet.h"

#include <algorithm>

namespace Quenlo::Engine {

namespace {

/// In ems. A text must fit a box made to its own measure, whatever the rounding.
constexpr float FitTolerance = 0.001f;
// Keeps sizes above zero, because widths are divided by them.
constexpr float SmallestSize = 0.001f;
// Each round halves the range: between 12 and 36, eight rounds leave 24 / 256, about 0.09.
constexpr int ShrinkBisections = 8;

bool IsSpace(char32_t character) {
    return character == U' ' || character == U'\t';
}

} // namespace

void TextLayout::Shape(std::string_view markup, const TextFormat& newFormat, Font& font,
                       const InlineSpriteSheet* sprites) {
    format = newFormat;
    format.Size = std::max(format.Size, SmallestSize);
    // Needs the corrected Size as its upper limit, so it comes second.
    format.MinSize = std::clamp(format.MinSize, SmallestSize, format.Size);
    lineHeight = font.LineHeight;
    capHeight = font.GetFace().GetCapHeight();
    text.Parse(markup, format.Style);

    glyphs.clear();
    for (const ShapedGlyph& shaped : font.GetFace().Shape(text.Characters)) {
        const CharacterStyle& style = text.Styles[shaped.Character];
        const char32_t character = text.Characters[shaped.Character];
        LaidGlyph glyph{.Glyph = shaped.Glyph, .Character = shaped.Character};
        if (style.Sprite != CharacterStyle::None) {
            glyph.Glyph = 0;
            glyph.Advance = sprites ? sprites->GetAdvance(style.Sprite) : 0;
        } else if (IsSpace(character)) {
            glyph.Glyph = 0;
            glyph.Advance = font.SpaceWidth + format.Spacing.Word + format.Spacing.Character;
        } else if (character == U'\n') {
            // Has no advance but stays in the list, since FindLineEnd and GetGapBelow look for it.
            glyph.Glyph = 0;
        } else if (shaped.Glyph != 0 && shaped.Advance > 0) {
            // Half of the spacing goes on either side: a weight of 0.02 and a spacing of 0.06 give
            // a margin of 0.05, and the advance grows by 0.1.
            const float margin = font.GetWeight(style.Style.Bold) + (font.LetterSpacing + format.Spacing.Character) / 2;
            glyph.Advance = shaped.Advance + 2 * margin;
            glyph.Offset.x = margin;
        }
        glyph.Advance *= style.Scale;
        glyph.Offset = (glyph.Offset + shaped.Offset) * style.Scale;
        glyphs.push_back(glyph);
    }
}

// Replaces the lines but leaves the pens, size and bounds of the last arrangement as they are.
Vector2 TextLayout::Measure(float width) {
    BreakLines(width / format.Size);
    return GetExtent(0) * format.Size;
}

void TextLayout::Arrange(const Rect& box) {
    size = format.ShrinkToFit ? FindFittingSize(box.GetSize()) : format.Size;
    const Vector2 room = box.GetSize() / size;
    BreakLines(room.x);

    float tightening = 0;
    if (format.ShrinkToFit && lines.size() > 1) {
        // Spreads the excess height over the gaps between lines: 0.3 em too much in four lines
        // takes 0.1 em from each of three gaps. A single line has no gap to divide by.
        const float excess = (GetExtent(0).y - room.y) / static_cast<float>(lines.size() - 1);
        tightening = std::clamp(excess, 0.0f, GetGreatestTightening());
    }

    const Vector2 share = GetLeadingShare(format.Align);
    const Vector2 extent = GetExtent(tightening);
    // Negative when the text is larger than its box; the same share then decides on which side it
    // sticks out.
    const Vector2 spare = (room - extent) * share;
    const Vector2 topLeft(box.X + spare.x * size, box.GetMax().y - spare.y * size);
    bounds = {topLeft.x, topLeft.y - extent.y * size, extent.x * size, extent.y * size};

    float top = topLeft.y;
    for (const Line& line : lines) {
        // Capitals sit in the middle of their line, so a centred label looks centred.
        const float baseline = top - (lineHeight + capHeight) / 2 * line.Scale * size;
        // The block is already in place; this aligns each line within the widest one.
        float pen = topLeft.x + (extent.x - line.Width) * share.x * size;
        for (size_t index = line.Begin; index < line.End; ++index) {
            glyphs[index].Pen = {pen, baseline};
            pen += glyphs[index].Advance * size;
        }
        top -= (lineHeight * line.Scale + GetGapBelow(line) - tightening) * size;
    }
}

const std::string* TextLayout::FindLinkAt(Vector2 point) const {
    for (const LaidGlyph& glyph : glyphs) {
        const CharacterStyle& style = GetStyle(glyph);
        // From the baseline down to the bottom of the line: with a line height of 1.2 and a cap
        // height of 0.7, the cell reaches from 0.25 em below to 0.95 em above.
        const Vector2 bottomLeft = glyph.Pen - Vector2(0, (lineHeight - capHeight) / 2 * style.Scale * size);
        const Rect cell =
            Rect::FromCorners(bottomLeft, bottomLeft + Vector2(glyph.Advance, lineHeight * style.Scale) * size);
        if (style.Link != CharacterStyle::None && cell.Contains(point)) {
            // Points into the parsed text, so the next Shape makes it invalid.
            return &text.LinkIds[style.Link];
        }
    }
    return nullptr;
}

float TextLayout::FindFittingSize(Vector2 room) {
    const auto fits = [&](float trialSize) {
        BreakLines(room.x / trialSize);
        // Judged with the lines as close as allowed, since Arrange may tighten them that far.
        const Vector2 excess = GetExtent(GetGreatestTightening()) - room / trialSize;
        return !splitsWord && excess.x <= FitTolerance && excess.y <= FitTolerance;
    };
    if (fits(format.Size)) {
        return format.Size;
    }
    // Never tried itself: it is the answer when no trial fits, even if the text then overflows.
    float fitting = format.MinSize;
    float tooLarge = format.Size;
    for (int round = 0; round < ShrinkBisections; ++round) {
        const float middle = (fitting + tooLarge) / 2;
        (fits(middle) ? fitting : tooLarge) = middle;
    }
    return fitting;
}

void TextLayout::BreakLines(float width) {
    lines.clear();
    splitsWord = false;
    // Each line takes at least one glyph, so this ends at any width. A line break at the very end
    // starts no further line.
    for (size_t begin = 0; begin < glyphs.size(); begin = lines.back().End) {
        lines.push_back(MakeLine(begin, FindLineEnd(begin, width)));
    }
}

size_t TextLayout::FindLineEnd(size_t begin, float width) {
    size_t lastBreak = begin;
    float pen = 0;
    for (size_t index = begin; index < glyphs.size(); ++index) {
        const char32_t character = GetCharacter(index);
        if (character == U'\n') {
            return index + 1;
        }
        pen += glyphs[index].Advance;
        // Spaces may run past the edge, and the first glyph stays however narrow the line is.
        if (format.Wrap && !IsSpace(character) && index > begin && pen > width + FitTolerance) {
            splitsWord |= lastBreak == begin;
            return lastBreak == begin ? index : lastBreak;
        }
        // A line may break after a space, or after a hyphen that follows a letter: "well-known"
        // can be split, while the minus in "a -5" stays with its number.
        if (IsSpace(character) || (character == U'-' && index > begin && !IsSpace(GetCharacter(index - 1)))) {
            lastBreak = index + 1;
        }
    }
    return glyphs.size();
}

TextLayout::Line TextLayout::MakeLine(size_t begin, size_t end) const {
    Line line{.Begin = begin, .End = end};
    float pen = 0;
    for (size_t index = begin; index < end; ++index) {
        pen += glyphs[index].Advance;
        line.Scale = std::max(line.Scale, GetStyle(glyphs[index]).Scale);
        // Width moves on only at visible characters, which leaves trailing spaces out.
        if (!IsSpace(GetCharacter(index)) && GetCharacter(index) != U'\n') {
            line.Width = pen;
        }
    }
    return line;
}

float TextLayout::GetGapBelow(const Line& line) const {
    return format.Spacing.Line + (GetCharacter(line.End - 1) == U'\n' ? format.Spacing.Paragraph : 0);
}

Vector2 TextLayout::GetExtent(float tightening) const {
    Vector2 extent;
    for (const Line& line : lines) {
        extent.x = std::max(extent.x, line.Width);
        // The last line has no gap below: two lines of 1.2 with a gap of 0.1, tightened by 0.05,
        // make 2.45.
        extent.y += lineHeight * line.Scale + (&line == &lines.back() ? 0 : GetGapBelow(line) - tightening);
    }
    return extent;
}

} // namespace Quenlo::Engine
