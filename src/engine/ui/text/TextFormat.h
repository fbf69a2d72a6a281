#pragma once

#include "core/fields/Reflected.h"
#include "engine/ui/Alignment.h"

namespace Quenlo::Engine {

struct FontStyle {
    bool Bold = false;
    bool Italic = false;
    bool Underline = false;

    bool operator==(const FontStyle&) const = default;
    static void Describe(FieldTable<FontStyle>& table);
};

/// In ems, on top of the font's own.
struct TextSpacing {
    float Character = 0;
    float Word = 0;
    float Line = 0;
    float Paragraph = 0;
    /// Zero or less: how much closer lines may move before a text begins to shrink.
    float LineAdjustment = 0;

    bool operator==(const TextSpacing&) const = default;
    static void Describe(FieldTable<TextSpacing>& table);
};

/// How a text is set. Sizes are the length of an em in the units of the text's box.
struct TextFormat {
    float Size = 36;
    FontStyle Style;
    Alignment Align = Alignment::Center;
    bool Wrap = true;
    /// Goes down from `Size` towards `MinSize` until the text fits its box without splitting a word.
    bool ShrinkToFit = false;
    float MinSize = 12;
    TextSpacing Spacing;

    bool operator==(const TextFormat&) const = default;
    static void Describe(FieldTable<TextFormat>& table);
};

} // namespace Quenlo::Engine
