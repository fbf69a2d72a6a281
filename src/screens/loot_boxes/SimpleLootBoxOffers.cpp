/*
 * Fills the one-button offers and passes a tap on to whoever supplied their data. The base class
 * connects the button once, on creation, while each SetData replaces the callback that a tap
 * reaches, so a cell can be filled again without connecting its button again.
 */
#include "screens/loot_boxes/SimpleLootBoxOffers.h"

#include "toolkit/widgets/ProgressBarComponent.h"
#include "toolkit/widgets/buttons/ButtonComponent.h"
#include "toolkit/widgets/text/StringFormatter.h"
#include "toolkit/widgets/text/TextSprite.h"

namespace Quenlo::Vantrel {

void SimpleLootBoxOfferUiView::Describe(FieldTable<SimpleLootBoxOfferUiView>& table) {
    table.Field("openButton", &SimpleLootBoxOfferUiView::openButton).Required();
    table.Method("Click", &SimpleLootBoxOfferUiView::Click);
}

void SimpleLootBoxOfferUiView::WhenCreated() {
    LootBoxOfferUiView::WhenCreated();
    openButton->AddClickedListener({this, &SimpleLootBoxOfferUiView::Click});
}

void LootBoxOfferUiViewNoBox::Describe(FieldTable<LootBoxOfferUiViewNoBox>& table) {
    table.Field("progressBar", &LootBoxOfferUiViewNoBox::progressBar).Required();
}

void LootBoxOfferUiViewNoBox::SetData(const NoLootBoxCellData& data) {
    // Click calls this without a check, so the cell needs its data before the player can tap it.
    onOfferClick = data.OnOfferClick;
    progressBar->Init(data.Coins, 0, data.RunnerLootBoxEconomyValues, data.RunnerLootBoxesReceived, 0);
}

void LootBoxOfferUiViewPriced::SetData(const LootBoxCellData& data, int price, int64_t balance) {
    onOfferClick = data.OnOfferClick;
    const std::string gem = TextSprite::GetText(TextSprite::Icon::HardCurrency);
    openButton->SetText(StringFormatter::GetLocalizedCurrencyValue(gem, price));
    // A balance equal to the price is enough: at a price of 100, a balance of 100 enables the
    // button and 99 disables it.
    openButton->SetEnabled(balance >= price);
}

} // namespace Quenlo::Vantrel
