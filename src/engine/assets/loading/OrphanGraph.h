#pragma once

#include "engine/assets/Asset.h"

namespace Quenlo::Engine {

/// The shared links among assets that no bundle holds any more, as their field tables show them. An asset with more
/// owners than there are links to it is in use from outside; emptying the links of the others lets their cycles go.
class OrphanGraph {
public:
    explicit OrphanGraph(const std::vector<std::weak_ptr<Asset>>& orphans);

    void UnlinkUnused();
    void UnlinkAll();

private:
    struct Node {
        std::shared_ptr<Asset> Orphan;
        std::vector<Value> Links;
        std::vector<Node*> Targets;
        long LinksToIt = 0;
        bool IsUsed = false;
    };

    static void MarkUsed(Node& node);
    static void Unlink(const Node& node);

    std::vector<Node> nodes;
};

} // namespace Quenlo::Engine
