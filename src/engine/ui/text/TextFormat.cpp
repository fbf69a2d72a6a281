/*
 * Lists the members of the font style, spacing and format under their field names, one table for
 * each struct. The format enters its style and spacing as single fields, whose members are listed
 * by their own Describe.
 */
#include "engine/ui/text/TextFormat.h"

#include "core/fields/FieldTable.h"

namespace Quenlo::Engine {

void FontStyle::Describe(FieldTable<FontStyle>& table) {
    table.Field("bold", &FontStyle::Bold);
    table.Field("italic", &FontStyle::Italic);
    table.Field("underline", &FontStyle::Underline);
}

void TextSpacing::Describe(FieldTable<TextSpacing>& table) {
    table.Field("character", &TextSpacing::Character);
    table.Field("word", &TextSpacing::Word);
    table.Field("line", &TextSpacing::Line);
    table.Field("paragraph", &TextSpacing::Paragraph);
    table.Field("lineAdjustment", &TextSpacing::LineAdjustment);
}

// A member missing here would still count in operator==, but the table wouldn't know it.
void TextFormat::Describe(FieldTable<TextFormat>& table) {
    table.Field("size", &TextFormat::Size);
    table.Field("style", &TextFormat::Style);
    table.Field("align", &TextFormat::Align);
    table.Field("wrap", &TextFormat::Wrap);
    table.Field("shrinkToFit", &TextFormat::ShrinkToFit);
    table.Field("minSize", &TextFormat::MinSize);
    table.Field("spacing", &TextFormat::Spacing);
}

} // namespace Quenlo::Engine
