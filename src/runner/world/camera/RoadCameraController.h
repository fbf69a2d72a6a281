#pragma once

#include "model/config/RunnerCameraType.h"
#include "runner/world/RunnerObject.h"

namespace Quenlo::Vantrel::Runner {

/// Frames the ordinary road: leans into its bends, draws back on blocks whose camera type is `BehindFar`, and stays
/// close on the way through a portal. While anything else holds the camera, it waits.
class RoadCameraController final : public RunnerObject {
public:
    void OnUpdate(float deltaTime) override;

private:
    RunnerCameraType ChooseShot(RunnerCameraType current);
    RunnerCameraType LeanIntoBend();
    /// By how many degrees the road soon turns to the right.
    float GetTurnAhead() const;

    /// -1 to the left, 1 to the right.
    int leaning = 0;
};

} // namespace Quenlo::Vantrel::Runner
