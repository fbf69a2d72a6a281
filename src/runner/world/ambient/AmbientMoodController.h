#pragma once

#include "runner/world/RunnerEvent.h"
#include "runner/world/RunnerObject.h"
#include "runner/world/ambient/LightingSettingsApplier.h"

namespace Quenlo::Vantrel::Runner {

/// Leads a run's lighting from the mood of one piece of scenery to that of the next.
class AmbientMoodController final : public RunnerObject {
public:
    void OnEnter() override;
    void OnUpdate(float deltaTime) override;

    /// The run's first mood is shown at once, and later ones are blended to from the last that was shown in full.
    /// No mood, or the latest one again, changes nothing.
    void ChangeMood(const LightingSettingsApplier::Mood& mood);

private:
    void Blend(float deltaTime);
    void OnRunnerEvent(RunnerEvent event, const RunnerEventArgument& argument);

    Ref<Runner::WorldBlock> currentBlock;
    LightingSettingsApplier::Mood ambientType;
    float blendFactor = 0;
    bool isBlending = false;
};

} // namespace Quenlo::Vantrel::Runner
