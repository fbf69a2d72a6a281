#pragma once

namespace Quenlo::Vantrel {

/// The kind of run to start; each has its own director.
enum class RunnerStartType { NormalRun, Testing, Tutorial, SpecialPathUnlock, EraUnlock, SpecialPathDebug };

} // namespace Quenlo::Vantrel
