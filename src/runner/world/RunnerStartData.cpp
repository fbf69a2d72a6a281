/*
 * Looks up the distances of a run's start by the speed step of the block that the character
 * follows. Each table has one entry per step, so the step is the index.
 */
#include "runner/world/RunnerStartData.h"

#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/world/generator/WorldBlock.h"

namespace Quenlo::Vantrel::Runner::RunnerStartData {
namespace {

using BySpeedStep = std::array<float, SpeedDifficulty::Speeds.size()>;

// Step 0 gives 10 and step 1 gives 75. The array takes its length from the speed list, so a speed
// added there reads 0 here until it gets an entry.
constexpr BySpeedStep PlayerStartDistanceAfterJump = {10, 75, 70, 70, 60, 55, 55};
constexpr BySpeedStep GorvoIntroDistance = {20, 30, 30, 30, 40, 40, 40};
constexpr BySpeedStep GorvoRunDistance = {20, 22, 24, 26, 30, 32, 34};

} // namespace

int GetStep(const CharacterRunnerModel& model) {
    const std::shared_ptr<WorldBlock>& block = model.PathFollower.WorldBlock;
    // Without a block the slowest step stands in.
    return block ? block->FlowState.Speed.GetStep() : 0;
}

float GetPlayerStartDistance(const CharacterRunnerModel& model) {
    return PlayerStartDistanceAfterJump[GetStep(model)];
}

float GetGorvoIntroDistance(const CharacterRunnerModel& model) {
    return GorvoIntroDistance[GetStep(model)];
}

float GetGorvoRunDistance(const CharacterRunnerModel& model) {
    return GorvoRunDistance[GetStep(model)];
}

} // namespace Quenlo::Vantrel::Runner::RunnerStartData
