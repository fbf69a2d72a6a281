#pragma once

#include "runner/world/RunnerObject.h"

namespace Quenlo::Vantrel::Runner {

/// Brings the whole run back to the origin before the character gets so far from it that positions grow coarse, and
/// on request. It waits out a rope swing or a jetpack flight, whose courses are fixed in the world.
class WorldReCenteringController final : public RunnerObject {
public:
    void OnUpdate(float deltaTime) override;

private:
    bool IsDue() const;
};

} // namespace Quenlo::Vantrel::Runner
