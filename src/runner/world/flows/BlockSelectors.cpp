#include "runner/world/flows/BlockSelectors.h"

#include "model/config/catalogs/EraCatalog.h"
#include "runner/world/RunnerRandom.h"
#include "runner/world/flows/SuccessorGraph.h"
#include "runner/world/flows/TrackRules.h"

namespace Quenlo::Vantrel::Runner {
namespace {

using enum BlockType;

WorldFlowState OnPath(WorldFlowState state, int pathIndex) {
    state.PathIndex = pathIndex;
    return state;
}

void RestartCounts(WorldFlowState& state, int count) {
    state.BlockCount = count;
    state.BlocksSpawned = count;
}

void CountBlock(WorldFlowState& state) {
    ++state.BlockCount;
    ++state.BlocksSpawned;
}

/// This era's special path begins with an empty block, ahead of its intro.
bool IsEraAncient(const BlockSelectorParams& params) {
    return params.EraCatalog->Id == "EraAncient";
}

/// Starts a stretch of one fixed type.
class BlockSelectorSimple final : public BlockSelectorBase {
public:
    BlockSelectorSimple(BlockSelectorParams& params, BlockType nextType)
        : BlockSelectorBase(params), nextType(nextType) {}

    WorldFlowStates GetNextBlock(WorldFlowState state) override {
        RestartCounts(state, 1);
        DrawStretch(state, nextType);
        return {state};
    }

private:
    BlockType nextType;
};

/// The starting line counts as the first block of the first stretch.
class BlockSelectorRaceStart final : public BlockSelectorBase {
public:
    using BlockSelectorBase::BlockSelectorBase;

    WorldFlowStates GetNextBlock(WorldFlowState state) override {
        RestartCounts(state, 2);
        state.Mirrored = false;
        Draw(state, Basic);
        CheckForSequence(state);
        return {OnPath(state, 0)};
    }
};

/// Basic blocks until the stretch is long enough, then a faster speed and a crossroad.
class BlockSelectorBasics final : public BlockSelectorBase {
public:
    using BlockSelectorBase::BlockSelectorBase;

    WorldFlowStates GetNextBlock(WorldFlowState state) override {
        if (state.BlockCount >= TrackRules::GetStretchLength(state)) {
            state.Speed.Increase(1);
            state.SidePathTaken = false;
            return GetStateAfterSpeedIncrease(OnPath(state, 0));
        }
        previousBlock = state.Block;
        ++state.BlockCount;
        DrawStretch(state, Basic);
        return {state};
    }
};

/// Basic blocks straight on, and a side path on the branch.
class BlockSelectorSideCrossroad final : public BlockSelectorBase {
public:
    using BlockSelectorBase::BlockSelectorBase;

    WorldFlowStates GetNextBlock(WorldFlowState state) override {
        ++state.BlockCount;
        const BlockType sidePath = TakeAvailableSidePath(state);
        WorldFlowState main = OnPath(state, 0);
        Draw(main, Basic);
        CheckForSequence(main);

        WorldFlowState side = OnPath(state, 1);
        side.BlocksSpawned = 1;
        Draw(side, sidePath);
        CheckForSequence(side);
        return {main, side};
    }

private:
    /// The next kind in the shuffled order that the stage has blocks for.
    BlockType TakeAvailableSidePath(WorldFlowState& state) const {
        const auto& order = selectorParams.SidePathSequence;
        for (size_t tries = 0; tries < order.size(); ++tries) {
            const BlockType kind = order[state.SidePathSequenceIndex];
            state.SidePathSequenceIndex = (state.SidePathSequenceIndex + 1) % static_cast<int>(order.size());
            if (FindSet(kind, state.Speed))
                return kind;
        }
        return Side;
    }
};

/// Blocks of the same kind of side path until it is long enough, then its outro at a faster speed.
class BlockSelectorSide final : public BlockSelectorBase {
public:
    using BlockSelectorBase::BlockSelectorBase;

    WorldFlowStates GetNextBlock(WorldFlowState state) override {
        previousBlock = state.Block;
        if (!state.FollowingSequence && state.BlocksSpawned >= TrackRules::GetStretchLength(state)) {
            RestartCounts(state, 0);
            state.Speed.Increase(1);
            const bool turnsLeft = RunnerRandom::Next(2) == 0;
            Draw(state, SideOutro, turnsLeft ? PathShapeType::SideOutroLeft : PathShapeType::SideOutroRight);
        } else {
            CountBlock(state);
            Draw(state, state.CurrentSet);
            CheckForSequence(state);
        }
        return {OnPath(state, 0)};
    }
};

/// The track goes on along the outro's second path, which is the main road that it joins.
class BlockSelectorSideOutro final : public BlockSelectorBase {
public:
    using BlockSelectorBase::BlockSelectorBase;

    WorldFlowStates GetNextBlock(WorldFlowState state) override {
        RestartCounts(state, 1);
        state.FollowingSequence = false;
        Draw(state, SideTransition);
        MirrorAtRandom(state);
        return {OnPath(state, 1)};
    }
};

/// Straight to a crossroad: the outro has raised the speed already.
class BlockSelectorSideTransition final : public BlockSelectorBase {
public:
    using BlockSelectorBase::BlockSelectorBase;

    WorldFlowStates GetNextBlock(WorldFlowState state) override {
        state.SidePathTaken = true;
        return GetStateAfterSpeedIncrease(OnPath(state, 0));
    }
};

/// The special path straight on, unless its gate is closed, and basic blocks to both sides.
class BlockSelectorSpecialCrossroad final : public BlockSelectorBase {
public:
    using BlockSelectorBase::BlockSelectorBase;

    WorldFlowStates GetNextBlock(WorldFlowState state) override {
        WorldFlowState main = state;
        main.BlockCount = 2;
        Draw(main, Basic);
        CheckForSequence(main);

        if (state.RoadShape == PathShapeType::CrossroadClosed)
            return {OnPath(main, 0), OnPath(main, 1)};
        return {OnPath(EnterSpecialPath(state), 0), OnPath(main, 1), OnPath(main, 2)};
    }

private:
    WorldFlowState EnterSpecialPath(WorldFlowState state) const {
        state.BlocksSpawned = 1;
        state.SidePathTaken = false;
        if (IsEraAncient(selectorParams)) {
            state.CurrentSet = SpecialIntro;
            state.RoadShape = PathShapeType::Straight;
            state.Block = nullptr;
            state.BlockCount = 0;
        } else {
            ++state.BlockCount;
            Draw(state, SpecialIntro);
            if (!state.Block)
                Draw(state, Special);
        }
        CheckForSequence(state);
        return state;
    }
};

/// The first phase of the special path; or, behind an empty entry block, the intro itself.
class BlockSelectorSpecialIntro final : public BlockSelectorBase {
public:
    using BlockSelectorBase::BlockSelectorBase;

    WorldFlowStates GetNextBlock(WorldFlowState state) override {
        const bool isIntroStillToCome = IsEraAncient(selectorParams) && state.BlockCount == 0;
        RestartCounts(state, 1);
        DrawStretch(state, isIntroStillToCome ? SpecialIntro : Special);
        return {state};
    }
};

/// The two phases of a special path, then its outro.
class BlockSelectorSpecial final : public BlockSelectorBase {
public:
    using BlockSelectorBase::BlockSelectorBase;

    WorldFlowStates GetNextBlock(WorldFlowState state) override {
        previousBlock = state.Block;
        const TrackRules::SpecialPathPhases phases = TrackRules::SpecialPathBlocksPerSpeed(state.Speed);
        if (state.BlocksSpawned >= phases.First + phases.Second) {
            state.Mirrored = false;
            Draw(state, SpecialOutro);
            return {OnPath(state, 0)};
        }
        const BlockType type = GetNextType(state, phases.First);
        CountBlock(state);
        DrawStretch(state, type);
        return {state};
    }

private:
    /// The second phase opens with an intro of its own where the stage has one.
    BlockType GetNextType(const WorldFlowState& state, int firstPhaseLength) const {
        if (state.BlocksSpawned < firstPhaseLength)
            return Special;
        if (state.BlocksSpawned == firstPhaseLength && GetRandomBlockInSet(SpecialIntro2, state.RoadShape, state.Speed))
            return SpecialIntro2;
        return Special2;
    }
};

/// Back to basic blocks, at a faster speed.
class BlockSelectorSpecialOutro final : public BlockSelectorBase {
public:
    using BlockSelectorBase::BlockSelectorBase;

    WorldFlowStates GetNextBlock(WorldFlowState state) override {
        state.Speed.Increase(1);
        state.BlockCount = 1;
        state.SidePathTaken = false;
        Draw(state, Basic);
        CheckForSequence(state);
        return {state};
    }
};

/// Nothing straight on, where the portal leads into the next era, and basic blocks to both sides.
class BlockSelectorPortal final : public BlockSelectorBase {
public:
    using BlockSelectorBase::BlockSelectorBase;

    WorldFlowStates GetNextBlock(WorldFlowState state) override {
        state.BlockCount = 0;
        Draw(state, Basic);
        WorldFlowState behindPortal = OnPath(state, 0);
        behindPortal.Block = nullptr;
        return {behindPortal, OnPath(state, 1), OnPath(state, 2)};
    }
};

} // namespace

std::unique_ptr<BlockSelectorBase> MakeBlockSelector(BlockType type, BlockSelectorParams& params) {
    switch (type) {
    case Initial:
        return std::make_unique<BlockSelectorSimple>(params, RaceStart);
    case RaceStart:
        return std::make_unique<BlockSelectorRaceStart>(params);
    case Basic:
        return std::make_unique<BlockSelectorBasics>(params);
    case SideCrossroad:
        return std::make_unique<BlockSelectorSideCrossroad>(params);
    case SideIntro:
        return std::make_unique<BlockSelectorSimple>(params, Side);
    case Side:
    case Side1:
    case Side2:
    case Side3:
    case Side4:
    case Side5:
        return std::make_unique<BlockSelectorSide>(params);
    case SideOutro:
        return std::make_unique<BlockSelectorSideOutro>(params);
    case SideTransition:
        return std::make_unique<BlockSelectorSideTransition>(params);
    case SpecialCrossroad:
        return std::make_unique<BlockSelectorSpecialCrossroad>(params);
    case SpecialIntro:
        return std::make_unique<BlockSelectorSpecialIntro>(params);
    case Special:
    case SpecialIntro2:
    case Special2:
        return std::make_unique<BlockSelectorSpecial>(params);
    case SpecialOutro:
        return std::make_unique<BlockSelectorSpecialOutro>(params);
    case CheckPoint:
        return std::make_unique<BlockSelectorSimple>(params, Basic);
    case Portal:
        return std::make_unique<BlockSelectorPortal>(params);
    }
    throw ArgumentOutOfRangeException("There is no block type " + std::to_string(static_cast<int>(type)));
}

} // namespace Quenlo::Vantrel::Runner
