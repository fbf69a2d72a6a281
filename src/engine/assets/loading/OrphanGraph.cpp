/*
 * Finds orphaned assets that nothing but other orphans holds, and empties their shared links. The
 * constructor locks the living ones and records who links to whom; `UnlinkUnused` compares that
 * with the owner counts. The graph itself owns the assets it examines, so they outlive the
 * unlinking.
 */
#include "engine/assets/loading/OrphanGraph.h"

#include "engine/assets/loading/LoadedAsset.h"

namespace Quenlo::Engine {
namespace {

void AddSharedLinks(const Object& part, std::vector<Value>& links) {
    VisitValues(part.AsValue(), [&](Value value, const FieldInfo*) {
        if (value.Type->Kind == ValueKind::Link && value.Type->As<LinkType>().IsShared)
            links.push_back(value);
    });
}

} // namespace

OrphanGraph::OrphanGraph(const std::vector<std::weak_ptr<Asset>>& orphans) {
    for (const std::weak_ptr<Asset>& orphan : orphans)
        if (std::shared_ptr<Asset> living = orphan.lock())
            nodes.push_back({std::move(living)});

    // Pointers to nodes are taken only now that the vector has stopped growing, since growth would
    // move them. Links are resolved in a second pass because they may lead to a later node.
    std::unordered_map<const Object*, Node*> nodesByPart;
    for (Node& node : nodes)
        for (const Object* part : ListPartsOf(*node.Orphan)) {
            nodesByPart.emplace(part, &node);
            AddSharedLinks(*part, node.Links);
        }

    for (Node& node : nodes)
        for (const Value& link : node.Links)
            if (const auto target = nodesByPart.find(link.Type->As<LinkType>().GetTarget(link.Address));
                target != nodesByPart.end()) {
                node.Targets.push_back(target->second);
                ++target->second->LinksToIt;
            }
}

void OrphanGraph::UnlinkUnused() {
    constexpr long HeldByThisGraph = 1;
    // With one link to it, an asset used by nobody else has 2 owners: that link and this graph. A
    // third owner is outside.
    for (Node& node : nodes)
        if (node.Orphan.use_count() > node.LinksToIt + HeldByThisGraph)
            MarkUsed(node);
    // Unlinking waits until the marking is done, because it lowers the owner counts that the first
    // loop compares.
    for (const Node& node : nodes)
        if (!node.IsUsed)
            Unlink(node);
}

void OrphanGraph::UnlinkAll() {
    for (const Node& node : nodes)
        Unlink(node);
}

void OrphanGraph::MarkUsed(Node& node) {
    // Stopping at a marked node ends the recursion when links form a cycle.
    if (std::exchange(node.IsUsed, true))
        return;
    for (Node* target : node.Targets)
        MarkUsed(*target);
}

void OrphanGraph::Unlink(const Node& node) {
    for (const Value& link : node.Links)
        link.Type->As<LinkType>().SetTarget(link.Address, nullptr);
}

} // namespace Quenlo::Engine
