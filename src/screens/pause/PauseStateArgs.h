#pragma once

#include "core/events/Event.h"

#include <string>

namespace Quenlo::Vantrel {

namespace Runner {
class AnalyticsHelper;
class RunPayout;
} // namespace Runner

/// How the pause screen reaches the run under it.
struct PauseStateArgs {
    /// Both are told of the run's end, the payout first, before `OnQuit` is raised.
    Ref<Runner::RunPayout> Payout;
    Ref<Runner::AnalyticsHelper> AnalyticsHelper;
    std::string RunnerCharacterName;

    /// With whether time eases back in.
    Event<bool> OnContinue;
    Event<> OnQuit;
};

} // namespace Quenlo::Vantrel
