#pragma once

#include "core/math/Vectors.h"
#include "runner/world/RunnerEvent.h"
#include "runner/world/RunnerObject.h"

namespace Quenlo::Vantrel::Runner {

struct SavePointTrigger {
    std::shared_ptr<Runner::WorldBlock> WorldBlock;
    Ref<Placeable> Trigger;
};

/// Remembers the revive point behind the last save point. A continue on that same block goes on from there.
class SavePointsController final : public RunnerObject {
public:
    void OnEnter() override;

private:
    void OnRunnerEvent(RunnerEvent event, const RunnerEventArgument& argument);
    void CalculateRevivePoint(const SavePointTrigger& savePoint);
    void MoveCharacterToRevivePoint();

    std::shared_ptr<Runner::WorldBlock> reviveBlock;
    /// In the space of that block's root.
    Vector3 revivePoint{0};
};

} // namespace Quenlo::Vantrel::Runner
