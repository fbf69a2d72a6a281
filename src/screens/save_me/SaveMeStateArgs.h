#pragma once

#include "core/events/Event.h"

#include <string>

namespace Quenlo::Vantrel {

namespace Runner {
class AnalyticsHelper;
class RunPayout;
} // namespace Runner

/// The offer to go on after a crash, and how its answer reaches the run.
struct SaveMeStateArgs {
    /// Both are told of the run's end, the payout first, before `OnQuit` is raised.
    Ref<Runner::RunPayout> Payout;
    Ref<Runner::AnalyticsHelper> AnalyticsHelper;
    std::string RunnerCharacterName;
    /// In hard currency. The save-me screen takes it.
    int64_t SaveMePrice = 0;

    Event<> OnSaveMe;
    Event<> OnQuit;
};

} // namespace Quenlo::Vantrel
