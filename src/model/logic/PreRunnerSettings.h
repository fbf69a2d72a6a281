#pragma once

#include "model/config/RunnerStartType.h"

#include <memory>

namespace Quenlo::Vantrel {

class EraCatalogEntry;

/// How the next run starts.
struct PreRunnerSettings {
    int RunnerSpeed = 12;
    /// Null until the era selector or the hub has chosen one.
    std::shared_ptr<EraCatalogEntry> StartingEra;
    RunnerStartType StartType = RunnerStartType::NormalRun;
};

} // namespace Quenlo::Vantrel
