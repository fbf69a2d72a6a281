/*
 * Gives each new name the next number and keeps it while the process runs, so equal names get
 * equal ids.
 */
#include "engine/render/assets/PropertyId.h"

#include <algorithm>
#include <deque>

namespace Quenlo::Engine {
namespace {

/// By number. There are only a few dozen.
std::deque<std::string>& Names() {
    // The first entry takes up number 0, which stands for no property. A deque that grows at its
    // end leaves references from GetName valid.
    static std::deque<std::string> names{""};
    return names;
}

} // namespace

PropertyId::PropertyId(std::string_view name) {
    std::deque<std::string>& names = Names();
    // A name that is not found gets the list's size, which is the index where it is then added.
    number = static_cast<int>(std::find(names.begin() + 1, names.end(), name) - names.begin());
    if (number == std::ssize(names))
        names.emplace_back(name);
}

const std::string& PropertyId::GetName() const {
    return Names()[number];
}

} // namespace Quenlo::Engine
