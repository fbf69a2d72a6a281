/*
 * Draws track blocks from the era's stages and picks the crossroad that opens a new speed. A draw
 * finds the stage by speed or test name, then the set by type, then a block by weight, and writes
 * the result into the flow state. The shuffled orders in selectorParams and the `Used` marks on
 * the blocks are shared between selectors, while the position in each order travels with the
 * state. ResetCrossroadSequences must have run before the first crossroad is taken.
 */
#include "runner/world/flows/BlockSelectorBase.h"

#include "core/random/Random.h"
#include "engine/scene/Time.h"
#include "model/config/catalogs/EraCatalog.h"
#include "model/config/levels/LevelStage.h"
#include "runner/world/RunnerRandom.h"
#include "runner/world/flows/SuccessorGraph.h"
#include "runner/world/flows/TrackRules.h"

namespace Quenlo::Vantrel::Runner {
namespace {

using Candidates = std::vector<const LevelBlockEntry*>;

Candidates FindCandidates(const LevelBlockSet& set, PathShapeType shape, const LevelBlock* previous) {
    Candidates candidates;
    for (const LevelBlockEntry& entry : set.BlockEntries) {
        const LevelBlock* block = entry.LevelBlock.get();
        if (entry.Weight > 0 && block && block != previous && !block->Used && block->RoadShape == shape)
            candidates.push_back(&entry);
    }
    return candidates;
}

void ClearUsedMarks(const LevelBlockSet& set) {
    // Covers blocks of every shape, so running out of one shape frees the others in the set too.
    for (const LevelBlockEntry& entry : set.BlockEntries)
        if (entry.LevelBlock)
            entry.LevelBlock->Used = false;
}

std::shared_ptr<LevelBlock> DrawByWeight(const Candidates& candidates) {
    float total = 0;
    for (const LevelBlockEntry* candidate : candidates)
        total += static_cast<float>(candidate->Weight);

    // With weights 1 and 3 the total is 4: a draw of 0.5 stops at the first candidate, one of 2.5
    // passes 1 and stops at the second. An empty list gives null.
    const float draw = RunnerRandom::NextFloat(total);
    float reached = 0;
    for (const LevelBlockEntry* candidate : candidates) {
        reached += static_cast<float>(candidate->Weight);
        if (draw <= reached)
            return candidate->LevelBlock;
    }
    return nullptr;
}

} // namespace

void BlockSelectorParams::ResetCrossroadSequences() {
    using enum BlockType;
    // Both orders start from a fixed list, or the result would also depend on the previous
    // shuffle.
    CrossroadSequence = {Basic, SpecialCrossroad, Portal, SideCrossroad};
    SidePathSequence = {Side, Side1, Side2, Side3, Side4, Side5};

    Random dealer(static_cast<std::uint64_t>(Engine::Time::GetFrameCount()));
    dealer.Shuffle(CrossroadSequence);
    dealer.Shuffle(SidePathSequence);
}

std::shared_ptr<LevelBlock> BlockSelectorBase::GetRandomBlockInSet(BlockType type, PathShapeType shape,
                                                                   SpeedDifficulty speed) const {
    const LevelBlockSet* set = FindSet(type, speed);
    if (!set)
        return nullptr;
    if (const Candidates unused = FindCandidates(*set, shape, previousBlock.get()); !unused.empty())
        return DrawByWeight(unused);

    // If A was the previous block and B is used, nothing was left above; with the marks cleared, B
    // can be drawn again while A stays barred. The result is null if only A has the wanted shape.
    ClearUsedMarks(*set);
    if (set->BlockEntries.size() == 1)
        return set->BlockEntries.front().LevelBlock;
    return DrawByWeight(FindCandidates(*set, shape, previousBlock.get()));
}

const LevelBlockSet* BlockSelectorBase::FindSet(BlockType type, SpeedDifficulty speed) const {
    const LevelStage* stage = GetStageForSpeed(speed);
    if (!stage)
        return nullptr;
    const auto set = std::ranges::find(stage->BlockSets, type, &LevelBlockSet::Type);
    return set != stage->BlockSets.end() && !set->BlockEntries.empty() ? &*set : nullptr;
}

void BlockSelectorBase::Draw(WorldFlowState& state, BlockType type, PathShapeType shape) const {
    state.CurrentSet = type;
    state.RoadShape = shape;
    state.Block = GetRandomBlockInSet(type, shape, state.Speed);
}

void BlockSelectorBase::DrawStretch(WorldFlowState& state, BlockType type) const {
    Draw(state, type);
    state.PathIndex = 0;
    MirrorAtRandom(state);
    CheckForSequence(state);
}

WorldFlowStates BlockSelectorBase::GetStateAfterSpeedIncrease(WorldFlowState state) const {
    // The caller must have raised the speed already, since both the check and the draw read it. A
    // kind that is not possible loses its turn. The loop ends because SideCrossroad is in every
    // shuffled order and is always possible.
    BlockType kind = TakeCrossroadKind(state);
    while (!IsCrossroadPossible(kind, state.Speed))
        kind = TakeCrossroadKind(state);

    state.BlockCount = 1;
    state.Mirrored = false;
    if (kind == BlockType::Basic)
        DrawStretch(state, kind);
    else
        Draw(state, kind, ChooseCrossroadShape(kind));
    return {state};
}

void BlockSelectorBase::MirrorAtRandom(WorldFlowState& state) {
    constexpr int Outcomes = 1000;
    state.Mirrored = RunnerRandom::Next(Outcomes) > Outcomes / 2;
}

const LevelStage* BlockSelectorBase::GetStageForSpeed(SpeedDifficulty speed) const {
    const std::optional<std::string>& testStage = selectorParams.TestStageName;
    // The first match in catalog order wins. A test name that matches no stage gives null, with no
    // fallback to the speed.
    for (const std::shared_ptr<LevelStage>& stage : selectorParams.EraCatalog->LevelStages)
        if (stage && (testStage ? stage->Name == *testStage : stage->StageSpeed == speed.GetValue()))
            return stage.get();
    return nullptr;
}

BlockType BlockSelectorBase::TakeCrossroadKind(WorldFlowState& state) const {
    const BlockType kind = selectorParams.CrossroadSequence.at(state.CrossRoadSequenceIndex++);
    // Shuffles as soon as the last entry is taken, so the index stays within 0 to 3 for the next
    // call. The new order applies to every state that uses these parameters, but only this state's
    // index returns to 0.
    if (state.CrossRoadSequenceIndex == std::ssize(selectorParams.CrossroadSequence)) {
        selectorParams.ResetCrossroadSequences();
        state.CrossRoadSequenceIndex = 0;
    }
    return kind;
}

bool BlockSelectorBase::IsCrossroadPossible(BlockType kind, SpeedDifficulty speed) const {
    switch (kind) {
    case BlockType::Portal:
        return selectorParams.IsPortalUnlocked && TrackRules::IsNextEraLoaded();
    case BlockType::SpecialCrossroad:
        return TrackRules::IsSpecialPathAvailable(speed);
    case BlockType::Basic:
        return !TrackRules::IsCrossroadRequired(speed);
    default:
        return kind == BlockType::SideCrossroad;
    }
}

PathShapeType BlockSelectorBase::ChooseCrossroadShape(BlockType kind) const {
    using enum PathShapeType;
    if (kind == BlockType::SideCrossroad)
        return RunnerRandom::Next(2) == 0 ? CrossroadSideRight : CrossroadSideLeft;
    // The closed shape tells the selector that follows a special crossroad to offer two basic
    // paths and no special one.
    if (kind == BlockType::SpecialCrossroad && !selectorParams.IsSpecialPathUnlocked)
        return CrossroadClosed;
    return CrossroadOpen;
}

} // namespace Quenlo::Vantrel::Runner
