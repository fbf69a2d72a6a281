#pragma once

#include "core/events/Event.h"

#include <string>

namespace Quenlo::Vantrel {

namespace Runner {
class AnalyticsHelper;
}

/// The offer to go on after a crash, and how its answer reaches the run.
struct SaveMeStateArgs {
    /// Is told of the run's end before `OnQuit` is raised.
    Ref<Runner::AnalyticsHelper> AnalyticsHelper;
    std::string RunnerCharacterName;
    /// In hard currency. The save-me screen takes it.
    int64_t SaveMePrice = 0;

    Event<> OnSaveMe;
    Event<> OnQuit;
};

} // namespace Quenlo::Vantrel
