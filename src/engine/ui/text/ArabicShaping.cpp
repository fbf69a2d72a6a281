/*
 * Turns a line of UTF-8 from reading order into drawing order, with its Arabic letters joined, by
 * way of FriBidi. The line is decoded, stripped of marks, given types and embedding levels, then
 * joined, shaped, reordered and encoded again. The arrays in between run parallel to the
 * characters, and each step reads what earlier ones filled in, so their order matters.
 */
#include "engine/ui/text/ArabicShaping.h"

#include <fribidi.h>

#include <vector>

namespace Quenlo::Engine {

namespace {

constexpr size_t LongestUtf8Sequence = 4;

bool IsDiacritic(FriBidiChar character) {
    return fribidi_get_bidi_type(character) == FRIBIDI_TYPE_NSM;
}

std::vector<FriBidiChar> Decode(std::string_view text) {
    // UTF-8 holds at most one character per byte, so the byte count is room enough.
    std::vector<FriBidiChar> characters(text.size());
    characters.resize(fribidi_charset_to_unicode(FRIBIDI_CHAR_SET_UTF8, text.data(),
                                                 static_cast<FriBidiStrIndex>(text.size()), characters.data()));
    return characters;
}

std::string Encode(const std::vector<FriBidiChar>& characters) {
    // The extra byte is for the terminating zero that FriBidi writes.
    std::string text(characters.size() * LongestUtf8Sequence + 1, '\0');
    text.resize(fribidi_unicode_to_charset(FRIBIDI_CHAR_SET_UTF8, characters.data(),
                                           static_cast<FriBidiStrIndex>(characters.size()), text.data()));
    return text;
}

} // namespace

std::string ShapeArabic(std::string_view line, bool switchBrackets) {
    std::vector<FriBidiChar> characters = Decode(line);
    // Must come before the arrays below are sized to match the characters.
    std::erase_if(characters, IsDiacritic);
    if (characters.empty()) {
        return {};
    }

    const auto length = static_cast<FriBidiStrIndex>(characters.size());
    std::vector<FriBidiCharType> types(characters.size());
    std::vector<FriBidiBracketType> brackets(characters.size());
    std::vector<FriBidiLevel> levels(characters.size());
    std::vector<FriBidiArabicProp> joining(characters.size());
    // Only a default: the first strong letter decides, and a line without one, such as digits
    // alone, runs right to left.
    FriBidiParType direction = FRIBIDI_PAR_WRTL;

    fribidi_get_bidi_types(characters.data(), length, types.data());
    fribidi_get_bracket_types(characters.data(), length, types.data(), brackets.data());
    // Zero means failure; the line then comes back as it was, marks included.
    if (!fribidi_get_par_embedding_levels_ex(types.data(), brackets.data(), length, &direction, levels.data())) {
        return std::string(line);
    }

    const FriBidiFlags flags = FRIBIDI_FLAGS_ARABIC | (switchBrackets ? FRIBIDI_FLAG_SHAPE_MIRRORING : 0);
    fribidi_get_joining_types(characters.data(), length, joining.data());
    fribidi_join_arabic(types.data(), length, levels.data(), joining.data());
    fribidi_shape(flags, levels.data(), length, joining.data(), characters.data());
    if (!fribidi_reorder_line(flags, types.data(), length, 0, direction, levels.data(), characters.data(), nullptr)) {
        return std::string(line);
    }

    // A ligature leaves a filler where its second letter was.
    std::erase(characters, FRIBIDI_CHAR_FILL);
    return Encode(characters);
}

} // namespace Quenlo::Engine
