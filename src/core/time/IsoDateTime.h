#pragma once

#include "core/time/DateTime.h"

namespace Quenlo {

/// A `DateTime` field that JSON shows as ISO 8601 text instead of the binary number, as the saved player does.
/// Declare the field with this type and use it as a `DateTime` everywhere else.
class IsoDateTime : public DateTime {
public:
    constexpr IsoDateTime() = default;
    constexpr IsoDateTime(DateTime time) : DateTime(time) {}
};

} // namespace Quenlo
