/*
 * Registers the shop's three state views with one call, and its list and three cell views with
 * another, so that a single function covers them.
 */
#include "screens/shop/ShopTypes.h"

#include "screens/shop/NotEnoughHardCurrencyStateUiView.h"
#include "screens/shop/ShopCellViews.h"
#include "screens/shop/ShopExplanationState.h"
#include "screens/shop/ShopScrollerUiView.h"
#include "screens/shop/ShopStateUiView.h"

namespace Quenlo::Vantrel {

void RegisterShopTypes() {
    RegisterTypes<ShopStateUiView, ShopExplanationStateUiView, NotEnoughHardCurrencyStateUiView>();
    RegisterTypes<ShopScrollerUiView, ShopOfferCellView, ShopOfferRowCellView, ShopSeparatorCellView>();
}

} // namespace Quenlo::Vantrel
