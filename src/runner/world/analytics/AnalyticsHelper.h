#pragma once

#include "core/object/Ref.h"
#include "runner/world/RunnerEvent.h"
#include "runner/world/analytics/RunTally.h"

namespace Quenlo::Vantrel {
class Placeable;
struct CharacterRunnerCollision;
} // namespace Quenlo::Vantrel

namespace Quenlo::Vantrel::Runner {

class RunnerDirectorBase;
class RunnerObjectsController;
class RunnerStateWorldView;
class WorldBlock;
struct RunnerStateArgs;

/// Reports one run: its start, and at the end the finish and a summary of what it has counted. A run may end before it
/// has a world; what is unknown then is left out.
class AnalyticsHelper final : public Trackable {
public:
    /// The number of the current offer to go on after a crash. The save-me screen counts it up.
    int SequenceNumber = 1;

    /// The registry must have its references to the parts of the run.
    AnalyticsHelper(Ref<RunnerObjectsController> objectsController, Ref<RunnerStateWorldView> worldView);

    /// Time counts from here, at the run's own pace. Closing the game ends the run, too.
    void OnRunStart(const RunnerStateArgs& args, RunnerDirectorBase& director);
    /// Only the first call does anything.
    void OnRunEnd(bool isQuit, const std::string& characterName);

    void OnNewPlayerWorldBlock(const WorldBlock& block);
    /// Remembers what the character died of.
    void OnCollision(const CharacterRunnerCollision& collision);

    ContinueRunData GetContinueRunData() const;
    /// In milliseconds.
    int64_t GetRunDuration() const { return FloatDurationToMs(runDuration); }

private:
    void OnUpdate(float deltaTime);
    void OnCharacterIncreaseSpeed();
    void OnEraSwitched(const std::string& era);
    void OnCollectibleGenerated(const Ref<Placeable>& placeable);
    void OnCollectibleCollected(const Ref<Placeable>& placeable);
    void OnRunnerEvent(RunnerEvent event, const RunnerEventArgument& argument);
    void OnBlockEvent(RunnerEvent event, const WorldBlock& block);

    void StopListening();

    int64_t GetRunNumber() const;
    OptionalText GetBlockName() const;

    Ref<RunnerObjectsController> objectsController;
    Ref<RunnerStateWorldView> worldView;
    Ref<RunnerDirectorBase> runnerDirector;
    bool isRunning = false;

    RunTally tally;
    /// In seconds.
    float runDuration = 0;
    RunTypeEnum currentRunType = RunTypeEnum::NormalRun;
    int currentSpeed = 0;
    std::string currentEra;
    OptionalText collisionObstacle;
    /// The side of the latest side crossroad, until the character takes a side path.
    std::optional<SideEnum> offeredSidePath;
};

} // namespace Quenlo::Vantrel::Runner
