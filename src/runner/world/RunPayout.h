#pragma once

#include "core/object/Ref.h"

namespace Quenlo::Vantrel::Runner {

class AnalyticsHelper;
class RunnerObjectsController;

/// Credits a run's gold to the player. Whoever ends the run asks for it, before the end is reported; closing the game
/// does so, too.
class RunPayout final : public Trackable {
public:
    /// The registry must have its references to the parts of the run. The analytics only tell how long it has lasted.
    RunPayout(Ref<RunnerObjectsController> objectsController, Ref<AnalyticsHelper> analyticsHelper);

    /// Only the first call does anything. Gold that is picked up later does not count.
    void PayOut() const;

private:
    Ref<RunnerObjectsController> objectsController;
    Ref<AnalyticsHelper> analyticsHelper;
};

} // namespace Quenlo::Vantrel::Runner
