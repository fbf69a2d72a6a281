#pragma once

#include "analytics/VideoOfferEvents.h"
#include "model/config/VideoAdPlacementId.h"
#include "screens/rewards/LootBoxRewardStateArgs.h"

namespace Quenlo::Orvane {
class IVideoOfferTemplate;
}

namespace Quenlo::Vantrel {
class Context;
class UserContext;
} // namespace Quenlo::Vantrel

/// What every screen does that opens a running box for a key or a video.
namespace Quenlo::Vantrel::RunningBoxOffer {

inline constexpr VideoAdPlacementId Placement = VideoAdPlacementId::LootBox;

/// Posts one of the offer's video events.
void ReportOffer(const Orvane::IVideoOfferTemplate& stage);

/// The data of the offer's video events.
InstantKeyData DescribeKeys(const UserContext& player);

/// Credits the key that a video has earned and spends it at once, which starts the wait for the free key afresh.
void SpendVideoKey(UserContext& player);

/// Takes one box from the player and draws what is in it; call it in the frame in which the key is spent. The caller
/// adds the source screen and the tutorial.
LootBoxRewardStateArgs TakeBox(Context& context, bool throughVideo);

} // namespace Quenlo::Vantrel::RunningBoxOffer
