#pragma once

#include "model/config/levels/Placeable.h"

namespace Quenlo::Vantrel::Runner {

/// Marks a pooled object as the portal to another era.
class RunnerPortalView final : public Spawnable {
    QN_TYPE(RunnerPortalView, Spawnable);
};

} // namespace Quenlo::Vantrel::Runner
