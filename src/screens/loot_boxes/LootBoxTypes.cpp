/*
 * Registers the view and asset types of the box screens through a single call.
 */
#include "screens/loot_boxes/LootBoxTypes.h"

#include "screens/loot_boxes/LootBoxComplianceViews.h"
#include "screens/loot_boxes/LootBoxOfferUiViewRunner.h"
#include "screens/loot_boxes/LootBoxOfferUiViewTutorial.h"
#include "screens/loot_boxes/LootBoxProbabilitiesState.h"
#include "screens/loot_boxes/LootBoxesStateUiView.h"
#include "screens/loot_boxes/SimpleLootBoxOffers.h"

namespace Quenlo::Vantrel {

void RegisterLootBoxTypes() {
    RegisterTypes<LootBoxesStateUiView, LootBoxUiViewConfig, LootBoxProbabilitiesStateUiView>();
    // The views that LootBoxesStateUiView::Bind casts its cells to; premium and epic rows share
    // the priced one.
    RegisterTypes<LootBoxOfferUiViewRunner, LootBoxOfferUiViewTutorial, LootBoxOfferUiViewNoBox,
                  LootBoxOfferUiViewPriced>();
    RegisterTypes<LootBoxComplianceStateUiView, LootBoxComplianceStateWorldView, RewardAmountView>();
}

} // namespace Quenlo::Vantrel
