#pragma once

#include "analytics/VideoOfferEvents.h"

#include <memory>

namespace Quenlo {
class IStateBase;
}

namespace Quenlo::Orvane {
class IVideoOfferTemplate;
}

// What the screens that lead to the roulette need of it.
namespace Quenlo::Vantrel {

class Context;
class UserContext;

struct RouletteStateArgs {
    /// The spin has been paid for already.
    bool FromWatchAd = false;
    /// How many wheels this chain of spins has shown.
    int SequenceNumber = 1;
};

std::shared_ptr<IStateBase> MakeRouletteState(Context& context, RouletteStateArgs args = {});

/// What the events of the roulette's video offer say about the player.
RandomRewardData DescribeRouletteProgress(const UserContext& player);
void ReportRouletteOffer(const Orvane::IVideoOfferTemplate& stage);

} // namespace Quenlo::Vantrel
