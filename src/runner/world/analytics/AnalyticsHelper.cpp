/*
 * Follows a run through the events of the world generator, the objects controller, the director
 * and the world view, and adds what it hears to a tally. OnRunStart sets the first era and speed,
 * subscribes and posts the start; OnRunEnd posts the finish and the summary, then unsubscribes.
 * The handlers share currentEra and currentSpeed, which decide where the time of a frame is
 * booked. Without a start before it, OnRunEnd does nothing.
 */
#include "runner/world/analytics/AnalyticsHelper.h"

#include "engine/application/Application.h"
#include "engine/physics/BoxCollider.h"
#include "model/config/catalogs/EraCatalog.h"
#include "model/config/levels/Placeable.h"
#include "model/config/settings/Collisions.h"
#include "model/data/VtVantrelUser.h"
#include "model/logic/IContext.h"
#include "model/logic/UserContext.h"
#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/world/RunnerObjectsController.h"
#include "runner/world/RunnerStateWorldView.h"
#include "runner/world/director/RunnerDirectorBase.h"
#include "runner/world/generator/RunnerWorldGenerator.h"
#include "runner/world/generator/WorldBlock.h"

namespace Quenlo::Vantrel::Runner {
namespace {

constexpr int FirstSpeed = SpeedDifficulty::Speeds.front();
/// Reports have always credited the first speed with this much more than was played.
constexpr float FirstSpeedHeadStart = 1;
/// What the engine appends to the name of a copy, with its parentheses.
constexpr size_t CopySuffixLength = 7;

RunTypeEnum GetRunType(RunnerStartType startType) {
    switch (startType) {
    case RunnerStartType::Tutorial:
        return RunTypeEnum::Tutorial;
    case RunnerStartType::SpecialPathUnlock:
        return RunTypeEnum::SpecialPathUnlock;
    case RunnerStartType::EraUnlock:
        return RunTypeEnum::EraUnlock;
    // A start type without a case of its own is reported as a normal run.
    default:
        return RunTypeEnum::NormalRun;
    }
}

std::string WithoutCopySuffix(std::string name) {
    // Cuts at the last parenthesis: if it is at index 5 of a name of 12 characters, the first 5
    // remain. A name without one, or with its last one at the very front, is kept whole, so the
    // result does not become empty by the cut.
    if (const size_t suffix = name.rfind('('); suffix != std::string::npos && suffix > 0)
        name.erase(suffix, CopySuffixLength);
    return name;
}

} // namespace

AnalyticsHelper::AnalyticsHelper(Ref<RunnerObjectsController> objectsController, Ref<RunnerStateWorldView> worldView)
    : objectsController(std::move(objectsController)), worldView(std::move(worldView)) {}

void AnalyticsHelper::OnRunStart(const RunnerStateArgs& args, RunnerDirectorBase& director) {
    isRunning = true;
    runnerDirector = director;
    currentRunType = GetRunType(args.StartType);
    currentEra = args.StartingEra;
    currentSpeed = FirstSpeed;
    tally.EraDurations[currentEra] = 0;
    // Ten seconds at the first speed are therefore reported as 11000 ms, while the run duration
    // says 10000.
    tally.SpeedDurations[currentSpeed] = FirstSpeedHeadStart;

    // Whatever is subscribed to here has to be removed again in StopListening.
    RunnerWorldGenerator& generator = *objectsController->WorldGenerator;
    generator.OnEraSwitched.Add(this, &AnalyticsHelper::OnEraSwitched);
    generator.OnCollectibleGenerated.Add(this, &AnalyticsHelper::OnCollectibleGenerated);
    generator.OnCollectibleCollected.Add(this, &AnalyticsHelper::OnCollectibleCollected);
    objectsController->OnRunnerEvent.Add(this, &AnalyticsHelper::OnRunnerEvent);
    director.OnCharacterIncreaseSpeed.Add(this, &AnalyticsHelper::OnCharacterIncreaseSpeed);
    worldView->OnUpdate.Add(this, &AnalyticsHelper::OnUpdate);
    // The name is copied, because the callback may run long after the arguments are gone. The
    // runner's state is read only when the game closes: a character that is dead by then makes it
    // a crash, any other state a quit.
    const auto endWithGame = [this, name = args.RunnerCharacterName] {
        OnRunEnd(objectsController->RunnerModel->State != CharacterRunnerStateId::Dead, name);
    };
    // StopListening does not take this callback back. After a run that has ended normally, it gets
    // no further than the check at the top of OnRunEnd.
    Engine::Application::CallWhenQuitting({this, endWithGame});

    PostEvent(RunStart{.EraId = currentEra,
                       .SourceScreen = args.SourceScreen,
                       .Data = Vantrel::RunStartData{currentRunType, GetRunNumber(), args.RunnerCharacterName}});
}

void AnalyticsHelper::OnRunEnd(bool isQuit, const std::string& characterName) {
    // Clears the flag and tests its old value in one step, so a second end posts nothing. It also
    // protects StopListening, which needs the director that OnRunStart has stored.
    if (!std::exchange(isRunning, false))
        return;
    PostEvent(RunFinish{.RunDuration = GetRunDuration(),
                        .EraId = currentEra,
                        .FinishType = isQuit ? FinishTypeEnum::Quit : FinishTypeEnum::Crash,
                        .Data = RunFinishData{.RunType = currentRunType,
                                              .RunSequenceNumber = GetRunNumber(),
                                              .CharacterId = characterName,
                                              .BlockId = GetBlockName(),
                                              .ObstacleId = collisionObstacle,
                                              .FinalSpeed = currentSpeed}});
    PostEvent(RunInfoRunSummary{GetRunDuration(), tally.Summarize(currentRunType, GetRunNumber())});
    StopListening();
}

void AnalyticsHelper::OnNewPlayerWorldBlock(const WorldBlock& block) {
    ++tally.BlockCounts[block.Name];
    // The offer counts as used at the first side path block that the character reaches after it.
    // An offer that is passed by stays until the next one replaces it.
    if (offeredSidePath && IsSidePath(block.FlowState.CurrentSet)) {
        ++tally.SidePathInfos[*offeredSidePath].Used;
        // A side path may be several blocks long; without this, each of them would count as
        // another use.
        offeredSidePath.reset();
    }
}

void AnalyticsHelper::OnCollision(const CharacterRunnerCollision& collision) {
    // What was hit may be a child of the placeable, and parts of it may be inactive by now, so the
    // search goes up through inactive parents too.
    const Ref<Placeable> obstacle =
        collision.Collider ? collision.Collider->GetOwner().GetComponentInParent<Placeable>(Engine::Include::Inactive)
                           : nullptr;
    // A collision without a collider, or with one that belongs to no placeable, gets the fixed
    // text. The obstacle is thus empty only until the first collision.
    collisionObstacle =
        obstacle ? WithoutCopySuffix(obstacle->GetOwner().Name) : "Unknown Parent - Environment Collision";
}

ContinueRunData AnalyticsHelper::GetContinueRunData() const {
    const std::shared_ptr<EraCatalogEntry>& era = objectsController->WorldGenerator->CurrentEraCatalog;
    // Prefers the generator's era and falls back on the last one heard of when the generator has
    // no catalogue entry.
    return {.RunType = currentRunType,
            .RunSequenceNumber = GetRunNumber(),
            .EraId = era ? era->Id : currentEra,
            .BlockId = GetBlockName(),
            .ObstacleId = collisionObstacle,
            .SpeedAtCrash = currentSpeed};
}

// One step goes into three sums, so the eras add up to the run duration apart from rounding, and
// the speeds to that plus the head start.
void AnalyticsHelper::OnUpdate(float deltaTime) {
    runDuration += deltaTime;
    tally.EraDurations[currentEra] += deltaTime;
    tally.SpeedDurations[currentSpeed] += deltaTime;
}

void AnalyticsHelper::OnCharacterIncreaseSpeed() {
    currentSpeed = objectsController->RunnerModel->PathFollower.Speed;
    // A speed that comes back, after a slowdown for example, goes on from the time it already has.
    if (!tally.SpeedDurations.Contains(currentSpeed))
        tally.SpeedDurations.Add(currentSpeed, 0);
}

void AnalyticsHelper::OnEraSwitched(const std::string& era) {
    // From the next update on, time goes to the new era. An era visited before keeps its earlier
    // seconds.
    currentEra = era;
    ++tally.TimeJumps[era].Used;
    if (!tally.EraDurations.Contains(era))
        tally.EraDurations.Add(era, 0);
}

void AnalyticsHelper::OnCollectibleGenerated(const Ref<Placeable>& placeable) {
    tally.CountSpawnedItem(placeable->ObstacleName);
}

void AnalyticsHelper::OnCollectibleCollected(const Ref<Placeable>& placeable) {
    tally.CountCollectedItem(placeable->ObstacleName);
}

void AnalyticsHelper::OnRunnerEvent(RunnerEvent event, const RunnerEventArgument& argument) {
    if (event == RunnerEvent::PortalSpawned) {
        // A portal is counted under the era it leads to, the same key that OnEraSwitched uses, so
        // spawned and used portals meet in one entry. Without a next era there is no key, and the
        // portal is not counted.
        if (const auto& nextEra = objectsController->WorldGenerator->NextEraCatalog)
            ++tally.TimeJumps[nextEra->Id].Spawned;
    } else if (const auto* block = argument.Get<RunnerEvent::SpecialPathEnter, RunnerEvent::SpecialPathSpawned,
                                                RunnerEvent::SidePathSpawned>();
               block && *block) {
        OnBlockEvent(event, **block);
    }
}

void AnalyticsHelper::OnBlockEvent(RunnerEvent event, const WorldBlock& block) {
    // A path that was seen and then taken lands in one entry only if its hash, speed and era are
    // the same at both events.
    const RunTally::BlockDescriptor descriptor{block.Id.Hash, block.Speed, currentEra};
    const PathShapeType shape = block.FlowState.RoadShape;
    if (event == RunnerEvent::SpecialPathEnter) {
        ++tally.SpecialPathInfos[descriptor].Taken;
    } else if (event == RunnerEvent::SpecialPathSpawned) {
        RunTally::SpecialPathInfo& paths = tally.SpecialPathInfos[descriptor];
        // Chooses the counter first and then raises it: a closed crossroad counts as locked, any
        // other shape as open to the player.
        ++(shape == PathShapeType::CrossroadClosed ? paths.SeenButLocked : paths.PossibleToTake);
    } else if (event == RunnerEvent::SidePathSpawned) {
        // Every shape but the left crossroad counts as right.
        offeredSidePath = shape == PathShapeType::CrossroadSideLeft ? SideEnum::Left : SideEnum::Right;
        ++tally.SidePathInfos[*offeredSidePath].Spawned;
    }
}

void AnalyticsHelper::StopListening() {
    RunnerWorldGenerator& generator = *objectsController->WorldGenerator;
    generator.OnEraSwitched.RemoveAll(this);
    generator.OnCollectibleGenerated.RemoveAll(this);
    generator.OnCollectibleCollected.RemoveAll(this);
    objectsController->OnRunnerEvent.RemoveAll(this);
    runnerDirector->OnCharacterIncreaseSpeed.RemoveAll(this);
    worldView->OnUpdate.RemoveAll(this);
}

int64_t AnalyticsHelper::GetRunNumber() const {
    return objectsController->GetContext().GetUserContext().GetUser().NumberOfRuns;
}

OptionalText AnalyticsHelper::GetBlockName() const {
    const std::shared_ptr<WorldBlock>& block = objectsController->RunnerModel->PathFollower.WorldBlock;
    return block ? OptionalText(block->Name) : std::nullopt;
}

} // namespace Quenlo::Vantrel::Runner
