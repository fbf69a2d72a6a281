#pragma once

#include <string>
#include <string_view>

namespace Quenlo {

/// These change Latin and Cyrillic letters, one for one (so "ß" stays), and leave other scripts alone.
char32_t ToUpper(char32_t letter);
char32_t ToLower(char32_t letter);
std::string ToUpper(std::string_view text);
std::string ToLower(std::string_view text);

} // namespace Quenlo
