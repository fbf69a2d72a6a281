#pragma once

#include "runner/world/RunnerEvent.h"
#include "runner/world/RunnerObject.h"
#include "runner/world/curvature/WorldCurvature.h"

#include <optional>

namespace Quenlo::Vantrel::Runner {

/// Bends the world about the character, towards the curvature of the block it is on. The bend stands still while the
/// character lies dead.
class WorldCurvatureController final : public RunnerObject {
public:
    void OnEnter() override;
    void OnUpdate(float deltaTime) override;
    void OnExit() override;

    /// Replaces every block's curvature for the rest of the run.
    void OverrideCurvature(Vector2 curvature) { forcedCurvature = curvature; }

private:
    void OnRunnerEvent(RunnerEvent event, const RunnerEventArgument& argument);
    void FollowCharacter(float deltaTime);

    std::optional<WorldCurvatureView> worldCurvature;
    std::optional<Vector2> forcedCurvature;
    bool stopped = false;
    /// The run's first curvature is shown without easing.
    bool firstTime = true;
};

} // namespace Quenlo::Vantrel::Runner
