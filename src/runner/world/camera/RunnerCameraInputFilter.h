#pragma once

#include "model/config/settings/SwipeDirection.h"

#include <memory>

namespace Quenlo::Vantrel {
class RunnerCameraInputFilterSettings;
}

namespace Quenlo::Vantrel::Runner {

class CharacterRunnerModel;

/// Turns a swipe on the screen into what it means for the character under the current shot.
class RunnerCameraInputFilter {
public:
    explicit RunnerCameraInputFilter(std::shared_ptr<const RunnerCameraInputFilterSettings> settings)
        : filterSettings(std::move(settings)) {}

    SwipeDirection Filter(SwipeDirection input, const CharacterRunnerModel& model) const;

private:
    std::shared_ptr<const RunnerCameraInputFilterSettings> filterSettings;
};

} // namespace Quenlo::Vantrel::Runner
