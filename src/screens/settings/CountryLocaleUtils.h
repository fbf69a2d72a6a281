#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Quenlo::Vantrel {

struct Country {
    /// Two capital letters.
    std::string Code;
    /// In the player's language.
    std::string Name;
};

/// The member and observer states of the United Nations. A code may be given in any letter case.
namespace CountryLocaleUtils {

/// In the alphabetical order of their names.
std::vector<Country> GetCountries();
bool IsCountryCodeValid(std::string_view code);
std::optional<std::string> TryGetCountryNameFromCode(std::string_view code);

} // namespace CountryLocaleUtils

} // namespace Quenlo::Vantrel
