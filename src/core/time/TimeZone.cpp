#include "core/time/TimeZone.h"

#include <ctime>

namespace Quenlo {

TimeZone TimeZone::System() {
    return TimeZone([](DateTime utc) {
        const std::time_t seconds = (utc - DateTime::UnixEpoch()).Ticks() / TimeSpan::TicksPerSecond;
        std::tm local{};
        localtime_r(&seconds, &local);
        // Historic zones have odd seconds, which ISO 8601 could not write.
        return TimeSpan::FromTicks(local.tm_gmtoff / 60 * TimeSpan::TicksPerMinute);
    });
}

TimeZone TimeZone::Fixed(TimeSpan offset) {
    return TimeZone([offset](DateTime) { return offset; });
}

} // namespace Quenlo
