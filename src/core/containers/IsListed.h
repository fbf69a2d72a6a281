#pragma once

#include <algorithm>
#include <functional>

namespace Quenlo {

/// Whether an item equals the value; with a projection, such as a member pointer, whether that part of an item does.
template <class List, class Value, class Projection = std::identity>
bool IsListed(const List& list, const Value& value, Projection projection = {}) {
    return std::ranges::find(list, value, projection) != std::ranges::end(list);
}

} // namespace Quenlo
