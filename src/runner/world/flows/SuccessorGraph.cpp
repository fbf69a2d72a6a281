/*
 * Walks a block's successor graph one node at a time, along randomly drawn links. CheckForSequence
 * must run first, as it sets the graph that NextInSequence reads. The position is kept in the
 * state itself, so copies on different branches walk on separately, and the walk ends on a node
 * without outgoing links.
 */
#include "runner/world/flows/SuccessorGraph.h"

#include "model/config/levels/LevelBlock.h"
#include "runner/world/RunnerRandom.h"

namespace Quenlo::Vantrel::Runner {
namespace {

std::vector<std::string> GetTargets(const SuccessorsSequenceData& graph, const std::string& node) {
    std::vector<std::string> targets;
    for (const SuccessorNodeLinkData& link : graph.NodeLinks)
        if (link.BaseNodeGuild == node)
            targets.push_back(link.TargetNodeGuid);
    return targets;
}

std::string DrawNextNode(const SuccessorsSequenceData& graph, const std::optional<std::string>& lastNode) {
    if (!lastNode)
        return graph.SuccessorNodesData.at(0).Guid;
    const std::vector<std::string> targets = GetTargets(graph, *lastNode);
    // Not empty during a walk, because NextInSequence stops following once it places a node
    // without links.
    return targets.at(RunnerRandom::Next(static_cast<int>(targets.size())));
}

std::shared_ptr<LevelBlock> FindBlock(const SuccessorsSequenceData& graph, const std::string& node) {
    const auto& nodes = graph.SuccessorNodesData;
    // Searched from the back, so the last node wins among equal Guids. An unknown Guid gives an
    // empty stretch of road.
    const auto found = std::ranges::find(nodes.rbegin(), nodes.rend(), node, &SuccessorNodeData::Guid);
    return found != nodes.rend() ? found->LevelBlock : nullptr;
}

} // namespace

void CheckForSequence(WorldFlowState& state) {
    state.FollowingSequence = state.Block && !state.Block->SuccessorSequenceData.SuccessorNodesData.empty();
    if (!state.FollowingSequence)
        return;
    // Shares the ownership of the block, which holds the graph.
    state.SuccessorsSequence = {state.Block, &state.Block->SuccessorSequenceData};
    // A node left from an earlier graph would otherwise be looked up in this one.
    state.SequenceBlock.reset();
}

WorldFlowState NextInSequence(WorldFlowState state) {
    const SuccessorsSequenceData& graph = *state.SuccessorsSequence;
    const std::string node = DrawNextNode(graph, state.SequenceBlock);
    state.Block = FindBlock(graph, node);
    if (GetTargets(graph, node).empty()) {
        state.FollowingSequence = false;
        state.SuccessorsSequence = nullptr;
    } else {
        state.SequenceBlock = node;
    }
    ++state.BlocksSpawned;
    ++state.BlockCount;
    state.PathIndex = 0;
    return state;
}

} // namespace Quenlo::Vantrel::Runner
