#pragma once

#include "core/events/Event.h"

#include <string>

namespace Quenlo::Vantrel {

namespace Runner {
class AnalyticsHelper;
}

/// How the pause screen reaches the run under it.
struct PauseStateArgs {
    /// Is told of the run's end before `OnQuit` is raised.
    Ref<Runner::AnalyticsHelper> AnalyticsHelper;
    std::string RunnerCharacterName;

    /// With whether time eases back in.
    Event<bool> OnContinue;
    Event<> OnQuit;
};

} // namespace Quenlo::Vantrel
