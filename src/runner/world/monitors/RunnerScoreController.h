#pragma once

#include "core/math/Vectors.h"
#include "runner/world/RunnerEvent.h"
#include "runner/world/RunnerObject.h"

namespace Quenlo::Vantrel::Runner {

/// Gives a point for every whole unit that the character moves, counting from the origin, and saves a new high score
/// when the run is taken down.
class RunnerScoreController final : public RunnerObject {
public:
    void OnEnter() override;
    void OnUpdate(float deltaTime) override;

private:
    void OnRunnerEvent(RunnerEvent event, const RunnerEventArgument& argument);
    void OnApplicationQuit() const;
    void AddPoints(int points);
    void SaveHighScore() const;

    Vector3 characterPosition{0};
    /// What is not yet a point. It is lost when the character stands still.
    float distance = 0;
    int score = 0;
    /// As it was when the run began.
    int currentHighScore = 0;
};

} // namespace Quenlo::Vantrel::Runner
