#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace Quenlo::LanguageCodes {

inline constexpr std::string_view Default = "en";
inline constexpr std::string_view Arabic = "ar";

/// In the order in which prefixes are tried. A game removes those it has no tables for.
std::vector<std::string>& Supported();

/// The supported code nearest to a device's, such as "pt" for "pt_BR"; the default when there is none.
std::string Parse(std::string_view rawLangCode);

bool IsTraditionalChinese(std::string_view code);
bool IsEasternLanguage(std::string_view code);

} // namespace Quenlo::LanguageCodes
