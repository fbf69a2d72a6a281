#pragma once

#include "core/object/Trackable.h"

#include <vector>

namespace Quenlo::Orvane {
struct BackendRewardPack;
}

namespace Quenlo::Vantrel {

class IContext;

/// Queues what the backend grants the player as one reward. An item that the game cannot read is left out.
class AdjusterManager : public Trackable {
public:
    explicit AdjusterManager(const IContext& context) : context(context) {}

    /// Takes over the adjustments that are waiting, and all later ones. Call once, after `UserContext::Init`.
    void Init();

    void ParseAdjustments(const std::vector<Orvane::BackendRewardPack>& packs);

private:
    const IContext& context;
};

} // namespace Quenlo::Vantrel
