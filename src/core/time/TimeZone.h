#pragma once

#include "core/time/DateTime.h"

#include <functional>
#include <utility>

namespace Quenlo {

/// How far local clocks are ahead of UTC at any moment.
class TimeZone {
public:
    using Rule = std::function<TimeSpan(DateTime utc)>;

    explicit TimeZone(Rule rule) : rule(std::move(rule)) {}

    /// The device's zone, with its summer time.
    static TimeZone System();
    static TimeZone Fixed(TimeSpan offset);
    static TimeZone Utc() { return Fixed(TimeSpan::Zero()); }

    TimeSpan OffsetAt(DateTime utc) const { return rule(utc); }

    /// A reading that the clocks skip or show twice gets one of the two offsets next to it.
    TimeSpan OffsetAtLocal(DateTime local) const { return rule(local - rule(local)); }

private:
    Rule rule;
};

} // namespace Quenlo
