#pragma once

#include "model/config/QualityType.h"
#include "runner/world/RunnerEvent.h"
#include "runner/world/RunnerObject.h"

namespace Quenlo::Vantrel::Runner {

class AnalyticsHelper;
class RunnerDirectorBase;

/// Sets how far the camera, the fog and the scenery reach: for its own tier, and for any that the run asks for later.
class PerformanceHelper final : public RunnerObject {
public:
    explicit PerformanceHelper(QualityType qualityType);

    void OnEnter() override;

private:
    void OnRunnerEvent(RunnerEvent event, const RunnerEventArgument& argument);
    void ApplyViewDistance(QualityType quality) const;

    QualityType qualityType;
};

/// Tells the run's analytics of each change in the character's speed and block, and of the first of each.
class RunnerAnalyticsMonitor final : public RunnerObject {
public:
    RunnerAnalyticsMonitor(Ref<RunnerDirectorBase> runnerDirector, Ref<AnalyticsHelper> analyticsHelper);

    void OnUpdate(float deltaTime) override;

private:
    Ref<RunnerDirectorBase> runnerDirector;
    Ref<AnalyticsHelper> analyticsHelper;
    int playerSpeed = 0;
    std::shared_ptr<Runner::WorldBlock> currentWorldBlock;
};

} // namespace Quenlo::Vantrel::Runner
