#pragma once

#include "core/events/Event.h"
#include "core/math/Vectors.h"
#include "model/config/levels/LevelVocabulary.h"

#include <memory>
#include <string>

namespace Quenlo::Vantrel {
class EraCatalog;
class EraCatalogEntry;
class Placeable;
} // namespace Quenlo::Vantrel

namespace Quenlo::Vantrel::Runner {

class CharacterRunnerModel;
class RunnerEraGenerator;
class RunnerObjectsController;
class RunnerPlaceablesPool;
class RunnerStateArgs;
class RunnerStateWorldView;
class WorldAssetsLoader;
class WorldBlock;

struct WorldGeneratorParams {
    const RunnerStateArgs& StateArgs;
    /// The first block, unless the kind of run brings its own.
    BlockType StartBlockType = BlockType::RaceStart;
    PathShapeType StartRoadShape = PathShapeType::Straight;
    int StartSpeed = 0;
};

/// Owns the track of one run: the era that is being run, and at most one that is being prepared behind a portal, each
/// with its blocks, its pool and its assets. It hands what the blocks spawn to the registry, and takes it back.
class RunnerWorldGenerator final : public Trackable {
public:
    /// The runner screen sets these three before `Init`.
    Ref<CharacterRunnerModel> RunnerModel;
    Ref<RunnerStateWorldView> WorldView;
    Ref<Runner::RunnerObjectsController> RunnerObjectsController;

    /// Null before `Init`.
    std::shared_ptr<EraCatalogEntry> CurrentEraCatalog;
    std::unique_ptr<RunnerPlaceablesPool> PlaceablesPool;
    std::unique_ptr<RunnerEraGenerator> CurrentEraGenerator;

    /// Null while no era is prepared, except that the entry of one that was dropped stays.
    std::shared_ptr<EraCatalogEntry> NextEraCatalog;
    std::unique_ptr<RunnerPlaceablesPool> NextEraPool;
    std::unique_ptr<RunnerEraGenerator> NextEraGenerator;

    /// With the new era's id.
    Event<std::string> OnEraSwitched;
    /// The controllers of collectibles raise these two.
    Event<Ref<Placeable>> OnCollectibleGenerated;
    Event<Ref<Placeable>> OnCollectibleCollected;

    RunnerWorldGenerator();
    ~RunnerWorldGenerator() override;

    /// Starts the track that the kind of run asks for. Its pieces come once the arguments' loader is done.
    void Init(const WorldGeneratorParams& worldParams);
    /// The first block is laid, with all that stands on it within render distance.
    bool IsReady() const;
    /// The oldest block of the current era; null before `Init`.
    std::shared_ptr<WorldBlock> GetEraRootBlock() const;

    /// Does nothing before `Init`, or after `OnGameQuit`.
    void OnUpdate();
    /// Gives the view a controller, which leaves when the block, if there is one, goes.
    void OnPlaceableCreated(const Ref<Placeable>& placeable, const std::shared_ptr<WorldBlock>& worldBlock);
    /// Takes the block's placeables off the track.
    void OnWorldBlockDestroyed(WorldBlock& worldBlock);
    /// Moves the whole track by minus the offset.
    void RecenterWorld(const Vector3& offset);

    // An era switch is these two, in order, and then one of the two after them.

    std::shared_ptr<WorldAssetsLoader> PreloadNextEraAssets(std::shared_ptr<EraCatalogEntry> era);
    /// Lays the era's first blocks at the origin, hidden. `isUnlock` starts it with its opening sequence.
    void PrepareNewEraBlocks(std::shared_ptr<EraCatalogEntry> era, bool isUnlock);

    /// Takes down whatever has been prepared.
    void CleanupUnusedEra();
    /// Destroys the current era's track and shows the prepared one. The caller puts the character on it.
    void SwitchEra();

    /// Safe at any time, even before `Init`.
    void OnGameQuit();

private:
    std::unique_ptr<RunnerPlaceablesPool> MakePool(const EraCatalogEntry& era,
                                                   std::shared_ptr<WorldAssetsLoader> assets) const;
    std::unique_ptr<RunnerEraGenerator> MakeEraGenerator(std::shared_ptr<EraCatalogEntry> era,
                                                         RunnerPlaceablesPool& pool, bool isNextEra);
    void CreateFirstEra(const std::string& eraId);
    void StartTrack(const WorldGeneratorParams& worldParams);
    void StartEditorTest(const std::string& startingEra);
    void DestroyTrack(RunnerEraGenerator& generator);

    void OnNewBlockGenerated(const std::shared_ptr<WorldBlock>& newBlock) const;
    void OnViewReleased(const Ref<Placeable>& view) const;

    std::shared_ptr<WorldAssetsLoader> worldAssetsLoader;
    std::shared_ptr<WorldAssetsLoader> nextWorldAssetsLoader;
    bool isRunning = false;

    /// Holds the placeables that outstay their block, until the next ordinary block goes.
    std::shared_ptr<WorldBlock> postponedBlock;
};

} // namespace Quenlo::Vantrel::Runner
