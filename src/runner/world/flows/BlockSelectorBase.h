#pragma once

#include "runner/world/flows/WorldFlowState.h"

#include <array>

namespace Quenlo::Vantrel {
class EraCatalogEntry;
struct LevelBlockSet;
class LevelStage;
} // namespace Quenlo::Vantrel

namespace Quenlo::Vantrel::Runner {

/// What the selectors of one flow share.
struct BlockSelectorParams {
    bool IsSpecialPathUnlocked = false;
    bool IsPortalUnlocked = false;
    std::shared_ptr<EraCatalogEntry> EraCatalog;
    /// When set, every block comes from the stage of this name, whatever the speed.
    std::optional<std::string> TestStageName;

    /// The order in which the kinds of crossroad get their turn, and that in which side paths are preferred.
    std::array<BlockType, 4> CrossroadSequence{};
    std::array<BlockType, 6> SidePathSequence{};

    /// Shuffles both orders, by the frame number alone.
    void ResetCrossroadSequences();
};

/// The rule for what follows one type of block, with the means that all such rules share: drawing a block from the
/// era's stages, and choosing a crossroad.
class BlockSelectorBase {
public:
    /// `params` must outlive the selector.
    explicit BlockSelectorBase(BlockSelectorParams& params) : selectorParams(params) {}
    virtual ~BlockSelectorBase() = default;

    virtual WorldFlowStates GetNextBlock(WorldFlowState state) = 0;

    /// Draws by weight among the blocks of that shape that are not `Used`, and never the previous block. When none is
    /// left the whole set starts afresh, and a set of one gives its block regardless. Null when nothing fits.
    std::shared_ptr<LevelBlock> GetRandomBlockInSet(BlockType type, PathShapeType shape, SpeedDifficulty speed) const;

protected:
    /// Null when the stage of that speed has no blocks of that type.
    const LevelBlockSet* FindSet(BlockType type, SpeedDifficulty speed) const;

    /// Turns `state` into a freshly drawn block of that type and shape.
    void Draw(WorldFlowState& state, BlockType type, PathShapeType shape = PathShapeType::Straight) const;
    /// As `Draw`, for a straight block on the main path that is mirrored at random and may start a successor graph.
    void DrawStretch(WorldFlowState& state, BlockType type) const;

    /// The first block at a new speed: the next kind of crossroad in the shuffled order that is possible here.
    WorldFlowStates GetStateAfterSpeedIncrease(WorldFlowState state) const;

    static void MirrorAtRandom(WorldFlowState& state);

    BlockSelectorParams& selectorParams;
    std::shared_ptr<LevelBlock> previousBlock;

private:
    const LevelStage* GetStageForSpeed(SpeedDifficulty speed) const;
    BlockType TakeCrossroadKind(WorldFlowState& state) const;
    bool IsCrossroadPossible(BlockType kind, SpeedDifficulty speed) const;
    PathShapeType ChooseCrossroadShape(BlockType kind) const;
};

} // namespace Quenlo::Vantrel::Runner
