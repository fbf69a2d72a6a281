/*
 * Keeps a fixed list of country codes and turns them into names in the player's language. Each
 * name comes from the localization texts under a key built from the code, so the list and those
 * texts have to agree. The full list is sorted by a simplified form of the names, while the
 * lookups only compare codes.
 */
#include "screens/settings/CountryLocaleUtils.h"

#include "core/containers/IsListed.h"
#include "core/text/LetterCase.h"
#include "core/text/Strings.h"
#include "core/text/Utf8.h"
#include "shell/localization/L10n.h"

#include <algorithm>

namespace Quenlo::Vantrel::CountryLocaleUtils {
namespace {

// The pieces join into one string, so the space that ends each line but the last is needed:
// without it "CL" and "CM" would become "CLCM".
constexpr std::string_view Countries =
    "AD AE AF AG AL AM AO AR AT AU AZ BA BB BD BE BF BG BH BI BJ BN BO BR BS BT BW BY BZ CA CD CF CG CH CI CL "
    "CM CN CO CR CU CV CY CZ DE DJ DK DM DO DZ EC EE EG ER ES ET FI FJ FM FR GA GB GD GE GH GM GN GQ GR GT GW "
    "GY HN HR HT HU ID IE IL IN IQ IR IS IT JM JO JP KE KG KH KI KM KN KP KR KW KZ LA LB LC LI LK LR LS LT LU "
    "LV LY MA MC MD ME MG MH MK ML MM MN MR MT MU MV MW MX MY MZ NA NE NG NI NL NO NP NR NZ OM PA PE PG PH PK "
    "PL PS PT PW PY QA RO RS RU RW SA SB SC SD SE SG SI SK SL SM SN SO SR SS ST SV SY SZ TD TG TH TJ TL TM TN "
    "TO TR TT TV TZ UA UG US UY UZ VA VC VE VN VU WS YE ZA ZM ZW";

std::string GetName(const std::string& code) {
    return L10n::GetText("country.plain." + code);
}

/// The name as a dictionary reads it: without case or accents, and with "ñ" after every "n".
std::u32string GetSortKey(const Country& country) {
    // Matched by position with Plain, so both must stay equally long: "é" is at 3 in one and "e"
    // at 3 in the other.
    constexpr std::u32string_view Accented = U"áãçéíóôúüё";
    constexpr std::u32string_view Plain = U"aaceioouuе";

    std::u32string key;
    for (const char32_t letter : DecodeUtf8(ToLower(country.Name))) {
        const size_t accent = Accented.find(letter);
        // "ñ" becomes "nñ", and since "ñ" has a higher code than "z", it lands after "nz" but
        // before "o".
        if (letter == U'ñ')
            key += U'n';
        key += accent == Accented.npos ? letter : Plain[accent];
    }
    return key;
}

} // namespace

std::vector<Country> GetCountries() {
    std::vector<Country> countries;
    for (const std::string& code : Split(Countries, " "))
        countries.push_back({code, GetName(code)});
    std::ranges::stable_sort(countries, {}, GetSortKey);
    return countries;
}

bool IsCountryCodeValid(std::string_view code) {
    return IsListed(Split(Countries, " "), ToUpper(code));
}

std::optional<std::string> TryGetCountryNameFromCode(std::string_view code) {
    // Raised to capitals here too, because the text key contains the code: "fr" reads
    // "country.plain.FR".
    return IsCountryCodeValid(code) ? std::optional(GetName(ToUpper(code))) : std::nullopt;
}

} // namespace Quenlo::Vantrel::CountryLocaleUtils
