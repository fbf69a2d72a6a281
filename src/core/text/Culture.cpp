/*
 * Keeps one process-wide choice among three constant cultures. `SetCurrent` swaps an atomic
 * pointer, so a reference from `GetCurrent` stays valid after a later change.
 */
#include "core/text/Culture.h"

#include "core/containers/IsListed.h"

#include <atomic>

namespace Quenlo {
namespace {

constexpr Culture CommaGroups;
constexpr Culture PointGroups{".", ","};
// The no-break space keeps a number on one line. It takes two bytes in UTF-8, so a separator
// cannot be a single `char`.
constexpr Culture SpaceGroups{"\u00A0", ","};

constexpr std::string_view PointLanguages[] = {"da", "de", "el", "es", "id", "it", "nl", "pt", "ro", "tr", "vi"};
constexpr std::string_view SpaceLanguages[] = {"bg", "cs", "fi", "fr", "hu", "nb", "pl", "ru", "sk", "sv", "uk"};

constinit std::atomic<const Culture*> current = &CommaGroups;

} // namespace

const Culture& Culture::GetCurrent() {
    return *current;
}

void Culture::SetCurrent(std::string_view locale) {
    // Without a separator the search gives `npos`, and the whole text is the language.
    const std::string_view language = locale.substr(0, locale.find_first_of("-_."));
    if (IsListed(PointLanguages, language))
        current = &PointGroups;
    else if (IsListed(SpaceLanguages, language))
        current = &SpaceGroups;
    else
        current = &CommaGroups;
}

} // namespace Quenlo
