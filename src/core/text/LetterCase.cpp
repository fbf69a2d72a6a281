#include "core/text/LetterCase.h"

#include "core/text/Utf8.h"

namespace Quenlo {
namespace {

/// A run of capitals whose small letters all lie the same distance away.
struct CaseRange {
    char32_t FirstCapital;
    char32_t LastCapital;
    int DistanceToSmall;

    /// At a distance of one, capitals and small letters alternate.
    constexpr bool HasCapital(char32_t letter) const {
        return letter >= FirstCapital && letter <= LastCapital &&
               (DistanceToSmall != 1 || (letter - FirstCapital) % 2 == 0);
    }
};

/// The first match counts, which keeps the Turkish dotted and dotless letters from claiming the plain "i" and "I".
constexpr CaseRange CaseRanges[] = {
    {U'A', U'Z', 32}, {U'À', U'Ö', 32},          {U'Ø', U'Þ', 32},          {U'Ā', U'Į', 1},           {U'Ĳ', U'Ķ', 1},
    {U'Ĺ', U'Ň', 1},  {U'Ŋ', U'Ŷ', 1},           {U'Ź', U'Ž', 1},           {U'Ơ', U'Ơ', 1},           {U'Ư', U'Ư', 1},
    {U'Ș', U'Ț', 1},  {U'Ạ', U'Ỹ', 1},           {U'Ѐ', U'Џ', 80},          {U'А', U'Я', 32},          {U'Ҋ', U'Ҿ', 1},
    {U'Ӑ', U'Ӿ', 1},  {U'Ÿ', U'Ÿ', L'ÿ' - L'Ÿ'}, {U'İ', U'İ', L'i' - L'İ'}, {U'I', U'I', L'ı' - L'I'},
};

std::string ConvertEach(std::string_view text, char32_t (*convert)(char32_t)) {
    std::string converted;
    converted.reserve(text.size());
    while (!text.empty())
        AppendUtf8(converted, convert(TakeCodePoint(text)));
    return converted;
}

} // namespace

char32_t ToUpper(char32_t letter) {
    for (const CaseRange& range : CaseRanges) {
        if (const char32_t capital = letter - range.DistanceToSmall; range.HasCapital(capital))
            return capital;
    }
    return letter;
}

char32_t ToLower(char32_t letter) {
    for (const CaseRange& range : CaseRanges) {
        if (range.HasCapital(letter))
            return letter + range.DistanceToSmall;
    }
    return letter;
}

std::string ToUpper(std::string_view text) {
    return ConvertEach(text, ToUpper);
}

std::string ToLower(std::string_view text) {
    return ConvertEach(text, ToLower);
}

} // namespace Quenlo
