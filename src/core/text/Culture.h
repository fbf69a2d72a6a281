#pragma once

#include <string_view>

namespace Quenlo {

/// How the player's region writes grouped numbers. Only the "N" pattern follows it; all other number text is the
/// same on every device, and so is safe in saves, keys and addresses.
struct Culture {
    std::string_view GroupSeparator = ",";
    std::string_view DecimalSeparator = ".";

    /// "1,234.5" until it is set. Safe on any thread.
    static const Culture& GetCurrent();

    /// Takes a language code or a locale name: "de", "pt-BR", "fr_FR.UTF-8". An unknown one gives "1,234.5".
    static void SetCurrent(std::string_view locale);
};

} // namespace Quenlo
