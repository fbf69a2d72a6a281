#pragma once

#include "runner/world/flows/BlockSelectorBase.h"

#include <map>

namespace Quenlo::Vantrel {
class IContext;
class LevelBlockSequence;
} // namespace Quenlo::Vantrel

namespace Quenlo::Vantrel::Runner {

/// Decides which blocks the track of one era is made of. Whoever places a block marks it `Used`.
class WorldFlowBase {
public:
    WorldFlowBase() = default;
    WorldFlowBase(const WorldFlowBase&) = delete;
    WorldFlowBase& operator=(const WorldFlowBase&) = delete;
    virtual ~WorldFlowBase() = default;

    /// Gives the era's first state its block.
    virtual WorldFlowState GetBlockForState(WorldFlowState state) = 0;
    /// Never empty.
    virtual WorldFlowStates GetNextBlock(WorldFlowState fromState) = 0;
};

/// The endless track of an ordinary run: stretches of basic blocks, each faster than the last, with crossroads
/// between them that lead to side paths, the special path and other eras.
class WorldFlowNormalRun : public WorldFlowBase {
public:
    /// What the player has unlocked by now decides the crossroads. The era's special path lengths replace those of
    /// every other flow.
    WorldFlowNormalRun(std::shared_ptr<EraCatalogEntry> era, const IContext& context);

    /// From now on every block comes from that stage of the era.
    void SetTestStage(std::string stageName);

    WorldFlowState GetBlockForState(WorldFlowState state) override;
    WorldFlowStates GetNextBlock(WorldFlowState fromState) override;

private:
    BlockSelectorParams selectorParams;
    std::map<BlockType, std::unique_ptr<BlockSelectorBase>> blockSelectors;
};

/// Plays a sequence in order, the same on every branch. Once any branch reaches its end, all go on as a normal run.
class WorldFlowFixedSequence final : public WorldFlowNormalRun {
public:
    WorldFlowFixedSequence(std::shared_ptr<LevelBlockSequence> sequence, std::shared_ptr<EraCatalogEntry> era,
                           const IContext& context);

    /// Throws `ArgumentOutOfRangeException` when the sequence has no entry at the state's `BlockCount`.
    WorldFlowState GetBlockForState(WorldFlowState state) override;
    WorldFlowStates GetNextBlock(WorldFlowState fromState) override;

private:
    std::shared_ptr<LevelBlockSequence> blocks;
    bool onSequence = true;
};

/// Repeats one block, with its successors, for ever: for trying out a block.
class WorldFlowTestBlock final : public WorldFlowBase {
public:
    explicit WorldFlowTestBlock(const std::shared_ptr<LevelBlock>& block);

    WorldFlowState GetBlockForState(WorldFlowState state) override;
    WorldFlowStates GetNextBlock(WorldFlowState fromState) override;

private:
    WorldFlowState testState;
};

} // namespace Quenlo::Vantrel::Runner
