/*
 * Hands the configs, views, deliverables and album components of the reward screens to
 * RegisterTypes in one call, grouped by their role.
 */
#include "screens/rewards/RewardTypes.h"

#include "screens/rewards/BoxViewConfigs.h"
#include "screens/rewards/LootBoxObject.h"
#include "screens/rewards/LootBoxRewardStateUiView.h"
#include "screens/rewards/LootBoxRewardStateWorldView.h"
#include "screens/rewards/albums/AlbumWorldView.h"
#include "screens/rewards/albums/StickerViews.h"
#include "screens/rewards/deliverables/CounterRewardDeliverable.h"
#include "screens/rewards/deliverables/JackpotRewardDeliverable.h"
#include "screens/rewards/deliverables/ResourceRewardDeliverable.h"
#include "screens/rewards/deliverables/SoftCurrencyRewardDeliverable.h"
#include "screens/rewards/deliverables/StickerRewardDeliverable.h"

namespace Quenlo::Vantrel {

void RegisterRewardTypes() {
    RegisterTypes<LootBoxWorldViewConfig, StickerPackWorldViewConfig>();
    RegisterTypes<LootBoxObject, LootBoxRewardStateUiView, LootBoxRewardStateWorldView>();
    // SkinRewardDeliverable has no include named after it; its declaration comes in through one of
    // the headers above, so check for it before removing an include that looks spare.
    RegisterTypes<CounterRewardDeliverable, JackpotRewardDeliverable, ResourceRewardDeliverable, SkinRewardDeliverable,
                  SoftCurrencyRewardDeliverable, StickerRewardDeliverable>();
    // These three also arrive through a deliverable's header and not through one of their own.
    RegisterTypes<ResourceComponent, ResourceHorizontalLayout, ResourceLayout>();
    RegisterTypes<AlbumWorldView, StickerPackObject, StickerView, StickerWorldView>();
}

} // namespace Quenlo::Vantrel
