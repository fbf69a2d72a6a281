#pragma once

#include "runner/world/generator/WorldBlock.h"

namespace Quenlo::Vantrel {
class IContext;
class LevelBlockSequence;
} // namespace Quenlo::Vantrel

namespace Quenlo::Vantrel::Runner {

class RunnerWorldGenerator;
class WorldFlowBase;

struct RunnerEraGeneratorParams {
    const IContext& Context;
    Ref<RunnerWorldGenerator> WorldGenerator;
    Ref<RunnerPlaceablesPool> PlaceablesPool;
    /// The parent of every block's root.
    Ref<Engine::SceneObject> WorldViewRoot;
    std::shared_ptr<EraCatalogEntry> EraCatalog;
    Ref<CharacterRunnerModel> RunnerModel;
    /// The era is being prepared behind a portal, and stays hidden until `ActivateInitialBlocks`.
    bool IsNextEra = false;
};

/// What the first block of an ordinary track is like.
struct TrackStart {
    BlockType StartBlockType = BlockType::RaceStart;
    PathShapeType StartRoadShape = PathShapeType::Straight;
    int StartSpeed = 0;
};

/// Grows and prunes one era's tree of blocks. It keeps the track one block ahead of the character, on the main path
/// and on the one the character has taken, and 200 units behind. The era's flow says what the blocks are.
class RunnerEraGenerator final : public Trackable {
public:
    /// Not raised for the transitions between two kinds of scenery.
    Event<std::shared_ptr<WorldBlock>> OnNewBlockGenerated;

    explicit RunnerEraGenerator(RunnerEraGeneratorParams eraParams);
    ~RunnerEraGenerator() override;

    // Call one of these four, once. It builds the first block and its successors.

    void Init(const TrackStart& start);
    /// Throws `ArgumentOutOfRangeException` for an empty sequence.
    void InitFixedSequence(const std::shared_ptr<LevelBlockSequence>& sequence);
    void InitTestBlock(const std::shared_ptr<LevelBlock>& testLevelBlock);
    /// The speed stays that of the stage.
    void InitTestStage(const std::string& stageName);

    /// Only for the era that is being run.
    void OnUpdate();
    /// Shows the blocks that are in view from the origin.
    void ActivateInitialBlocks();
    /// Destroys the block, if there is one, and all that follow it.
    void DestroyAllBlocks(std::shared_ptr<WorldBlock> block);

    /// The oldest block that is still there.
    const std::shared_ptr<WorldBlock>& GetRootBlock() const { return rootBlock; }
    bool IsReady() const { return rootBlock && rootBlock->IsReady(); }
    const std::shared_ptr<EraCatalogEntry>& GetEra() const { return params.EraCatalog; }
    /// How far ahead scenery is shown.
    void SetRenderDistances(float background) { backgroundRenderDistance = background; }

private:
    void BuildFirstBlocks(std::unique_ptr<WorldFlowBase> flow, const TrackStart& start, bool lockSpeed = false);
    void GenerateNextBlocks(const std::shared_ptr<WorldBlock>& parent);
    std::shared_ptr<WorldBlock> CreateWorldBlock(const WorldFlowState& state,
                                                 const std::shared_ptr<WorldBlock>& parent);
    std::shared_ptr<WorldBlock> AttachBlock(const WorldFlowState& state, const std::shared_ptr<WorldBlock>& parent);
    const EnvironmentPieceData* SelectTransitionEnvironmentPiece(const EnvironmentPieceData* from,
                                                                 const EnvironmentPieceData* to) const;
    void InsertTransitionBlock(const std::shared_ptr<WorldBlock>& next, const EnvironmentPieceData& piece);

    void RefreshBlocks(const std::shared_ptr<WorldBlock>& characterBlock);
    void DestroyBlocksAtDistance(const std::shared_ptr<WorldBlock>& block, float distance);

    void CheckVisibility();
    void ShowBlocksIn(const Bounds& view, const Vector3& playerPosition, const Vector3& playerDirection);

    RunnerEraGeneratorParams params;
    std::unique_ptr<WorldFlowBase> worldFlow;
    std::shared_ptr<WorldBlock> rootBlock;
    /// All but the transitions, which have nothing to spawn.
    std::vector<std::shared_ptr<WorldBlock>> blocks;

    /// Where the character was at the last update.
    std::shared_ptr<WorldBlock> playerBlock;
    int playerPathIndex = 0;

    float backgroundRenderDistance;
    /// When the next visibility check is due.
    double visibilityTime = 0;
};

} // namespace Quenlo::Vantrel::Runner
