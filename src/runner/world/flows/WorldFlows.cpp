/*
 * Three ways to decide what follows a block. Each takes a state by value and returns new ones, so
 * the place on the track travels with the states, while the flow holds only what its branches
 * share. A normal run hands the choice to the selector for the state's kind of block, a fixed
 * sequence reads the next entry of its list and later falls back to the normal run, and a test
 * block returns itself. In the normal run and the test block, a state that follows a successor
 * graph is served from that graph first.
 */
#include "runner/world/flows/WorldFlows.h"

#include "core/containers/IsListed.h"
#include "core/errors/MissingReferenceException.h"
#include "model/config/catalogs/EraCatalog.h"
#include "model/config/levels/LevelBlock.h"
#include "model/data/VtVantrelUser.h"
#include "model/logic/IContext.h"
#include "model/logic/UserContext.h"
#include "runner/world/RunnerRandom.h"
#include "runner/world/flows/BlockSelectors.h"
#include "runner/world/flows/SuccessorGraph.h"
#include "runner/world/flows/TrackRules.h"

namespace Quenlo::Vantrel::Runner {
namespace {

bool IsVantrelUnlocked(const VtVantrelUser& user) {
    return user.UnlockedEraLevels.size() > 1;
}

bool IsSpecialPathUnlocked(const VtVantrelUser& user, const EraCatalogEntry& era) {
    return IsListed(user.UnlockedSpecialPathLevels, era.EraLevel);
}

WorldFlowState MakeStateOf(const std::shared_ptr<LevelBlock>& block) {
    return {.CurrentSet = block->BlockType, .Block = block, .Speed = SpeedDifficulty(block->BlockSpeed)};
}

int CountPathsBehind(PathShapeType shape) {
    switch (shape) {
    case PathShapeType::CrossroadSideRight:
    case PathShapeType::CrossroadClosed:
    case PathShapeType::CrossroadSideLeft:
        return 2;
    case PathShapeType::CrossroadOpen:
        return 3;
    default:
        return 1;
    }
}

/// The same block on every path behind a road of that shape.
WorldFlowStates CreateReturnList(const WorldFlowState& state, PathShapeType previousShape) {
    // Behind a `CrossroadOpen` this gives three equal states with path indices 0, 1 and 2; behind
    // a straight road, one with index 0.
    WorldFlowStates states(CountPathsBehind(previousShape), state);
    for (int path = 0; path < std::ssize(states); ++path)
        states[path].PathIndex = path;
    return states;
}

bool CanBeMirrored(BlockType type) {
    return type != BlockType::SpecialCrossroad && type != BlockType::SideCrossroad && type != BlockType::SideOutro;
}

} // namespace

WorldFlowNormalRun::WorldFlowNormalRun(std::shared_ptr<EraCatalogEntry> era, const IContext& context) {
    TrackRules::UseSpecialPathsOf(*era);

    const VtVantrelUser& user = context.GetUserContext().GetUser();
    selectorParams.IsPortalUnlocked = IsVantrelUnlocked(user);
    selectorParams.IsSpecialPathUnlocked = IsSpecialPathUnlocked(user, *era);
    // Moved only now, since the special path phases and the unlock check above still read `era`.
    selectorParams.EraCatalog = std::move(era);
    selectorParams.ResetCrossroadSequences();

    // Every kind gets a selector, so the `at` lookups below find one for any listed type. The
    // selectors refer to `selectorParams`, which is declared before them and so is destroyed after
    // them.
    for (const BlockType type : EnumValues<BlockType>())
        blockSelectors[type] = MakeBlockSelector(type, selectorParams);
}

void WorldFlowNormalRun::SetTestStage(std::string stageName) {
    // The selectors were built with a reference to these parameters, so they need not be made
    // again.
    selectorParams.TestStageName = std::move(stageName);
}

WorldFlowState WorldFlowNormalRun::GetBlockForState(WorldFlowState state) {
    state.Block =
        blockSelectors.at(state.CurrentSet)->GetRandomBlockInSet(state.CurrentSet, state.RoadShape, state.Speed);
    return state;
}

WorldFlowStates WorldFlowNormalRun::GetNextBlock(WorldFlowState fromState) {
    // A graph yields a single state. Once it has ended, the selector for the unchanged
    // `CurrentSet` takes over.
    if (fromState.FollowingSequence)
        return {NextInSequence(fromState)};
    return blockSelectors.at(fromState.CurrentSet)->GetNextBlock(fromState);
}

WorldFlowFixedSequence::WorldFlowFixedSequence(std::shared_ptr<LevelBlockSequence> sequence,
                                               std::shared_ptr<EraCatalogEntry> era, const IContext& context)
    : WorldFlowNormalRun(std::move(era), context), blocks(std::move(sequence)) {}

WorldFlowState WorldFlowFixedSequence::GetBlockForState(WorldFlowState state) {
    if (state.BlockCount < 0 || state.BlockCount >= std::ssize(blocks->Sequence))
        throw ArgumentOutOfRangeException(blocks->Name + " has no block at " + std::to_string(state.BlockCount));
    // The count moves past the entry just used: the first block is entry 0 and leaves `BlockCount`
    // at 1, the entry that GetNextBlock reads next.
    state.Block = blocks->Sequence[state.BlockCount++];
    return state;
}

WorldFlowStates WorldFlowFixedSequence::GetNextBlock(WorldFlowState fromState) {
    if (onSequence && fromState.BlockCount >= std::ssize(blocks->Sequence)) {
        onSequence = false;
        // In a normal run the same field counts blocks at the current speed, so the index into the
        // sequence must not carry over.
        fromState.BlockCount = 0;
    }
    if (!onSequence)
        return WorldFlowNormalRun::GetNextBlock(fromState);

    WorldFlowState next = MakeStateOf(blocks->Sequence.at(fromState.BlockCount));
    // MakeStateOf leaves the road straight. The block's own shape is needed, because the following
    // call counts the paths behind it.
    next.RoadShape = next.Block->RoadShape;
    next.BlockCount = fromState.BlockCount + 1;
    next.BlocksSpawned = next.BlockCount;
    // The number of paths comes from the road just left, not from the block being placed.
    return CreateReturnList(next, fromState.RoadShape);
}

WorldFlowTestBlock::WorldFlowTestBlock(const std::shared_ptr<LevelBlock>& block) : testState(MakeStateOf(block)) {}

WorldFlowState WorldFlowTestBlock::GetBlockForState(WorldFlowState state) {
    state.Block = testState.Block;
    return state;
}

WorldFlowStates WorldFlowTestBlock::GetNextBlock(WorldFlowState fromState) {
    if (fromState.FollowingSequence) {
        WorldFlowState successor = NextInSequence(fromState);
        if (!successor.Block)
            throw MissingReferenceException("A successor of " + testState.Block->Name + " has no block");
        successor.CurrentSet = successor.Block->BlockType;
        return {successor};
    }

    constexpr int Outcomes = 100;
    WorldFlowState repeat = testState;
    // Draws of 51 to 99 mirror the block, which is 49 in 100. The draw comes before the check of
    // the kind, so it uses up a random number even for a block that cannot be mirrored.
    repeat.Mirrored = RunnerRandom::Next(Outcomes) > Outcomes / 2 && CanBeMirrored(repeat.CurrentSet);
    repeat.PathIndex = repeat.CurrentSet == BlockType::SideOutro ? 1 : 0;
    // If the block has a graph, the next calls walk it to its end before the block itself returns.
    CheckForSequence(repeat);
    return {repeat};
}

} // namespace Quenlo::Vantrel::Runner
