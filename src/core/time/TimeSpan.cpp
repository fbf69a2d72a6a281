/*
 * Writes a span by passing the absolute values of its components to the pattern expander; the
 * standard form puts the minus sign in front itself.
 */
#include "core/time/TimeSpan.h"

#include "core/time/TimePattern.h"

#include <cstdlib>

namespace Quenlo {

std::string TimeSpan::ToString(std::string_view pattern) const {
    // The remainder is taken before the absolute value, because the smallest span has no positive
    // counterpart.
    const int fraction = static_cast<int>(std::abs(ticks % TicksPerSecond));
    const TimeField fields[] = {{'d', std::abs(Days())},
                                {'h', std::abs(Hours())},
                                {'m', std::abs(Minutes())},
                                {'s', std::abs(Seconds())},
                                {'f', fraction}};
    if (!pattern.empty())
        return ExpandTimePattern(pattern, fields);

    std::string standard = ticks < 0 ? "-" : "";
    standard += Days() != 0 ? "d.hh:mm:ss" : "hh:mm:ss";
    standard += fraction != 0 ? ".fffffff" : "";
    return ExpandTimePattern(standard, fields);
}

} // namespace Quenlo
