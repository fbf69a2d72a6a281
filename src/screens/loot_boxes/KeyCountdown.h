#pragma once

#include "core/time/DateTime.h"
#include "toolkit/widgets/text/StringFormatter.h"

namespace Quenlo::Vantrel {

class HudCurrency;

/// The wait for the free key, as a key counter shows it.
class KeyCountdown {
public:
    using Format = std::string (*)(TimeSpan);

    explicit KeyCountdown(Format format = StringFormatter::ToKeyStringFormat) : format(format) {}

    /// A time that has passed, such as the minimum date, stops it.
    void SetFreeKeyTime(DateTime time);
    bool IsRunning() const { return GetTimeLeft() > TimeSpan(); }
    TimeSpan GetTimeLeft() const;

    /// For every frame: it writes once a second, and leaves the last text standing when the time is up.
    void ShowOn(HudCurrency& counter);

private:
    static constexpr int NothingShown = -1;

    Format format;
    DateTime freeKeyTime;
    int previousSeconds = NothingShown;
};

} // namespace Quenlo::Vantrel
