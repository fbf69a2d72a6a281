#pragma once

#include "core/object/Ref.h"
#include "core/time/TimeSpan.h"

#include <optional>
#include <string>

namespace Quenlo::Orvane {
class AppTiming;
}

namespace Quenlo::Vantrel {

/// Times the stay on each screen and the way to the next, and reports every arrival.
class AnalyticsHelper {
public:
    explicit AnalyticsHelper(const Ref<Orvane::AppTiming>& appTiming) : appTiming(appTiming) {}

    void OnStateTransitionOut(const std::string& stateName);
    void OnStateTransitionIn(const std::string& stateName);

private:
    Ref<Orvane::AppTiming> appTiming;
    std::optional<std::string> previousStateName;
    TimeSpan stateDuration;
    int64_t stateTransitionInFrame = 0;
    int64_t stateTransitionOutFrame = 0;
};

} // namespace Quenlo::Vantrel
