/*
 * Fills the shop's cells with their data, plays their animations and turns taps into purchases or
 * explanations. An offer's view can be a cell by itself or a child of a row cell, which only takes
 * in views that were filled beforehand. SetData stores the data through the base class, and later
 * calls such as ShowPrice and Click read it back from there. A tap on an offer for gems passes
 * through TakeGemTap before it pays.
 */
#include "screens/shop/ShopCellViews.h"

#include "engine/scene/Time.h"
#include "engine/ui/text/UiText.h"
#include "model/config/catalogs/StoreCatalogs.h"
#include "screens/shop/ShopScrollerUiView.h"
#include "shell/localization/BaseLocalizer.h"
#include "shell/localization/L10n.h"
#include "toolkit/timeline/TimelineDirectorExtensions.h"
#include "toolkit/widgets/buttons/ButtonComponent.h"

namespace Quenlo::Vantrel {

using namespace Engine;

namespace {

// Shorter than DoubleTapSeconds, so the scroll to a hidden price is due to end before another tap
// can pay.
constexpr float RevealSeconds = 0.3f;
constexpr double DoubleTapSeconds = 0.4;

void PlayIfSet(const Ref<Director>& timeline) {
    if (timeline)
        Timeline::TimelineDirectorExtensions::PlayFromStart(*timeline);
}

} // namespace

// None of these fields is required, because offers of several designs and the no-internet notice
// share this class. Code that uses one of the Refs has to check it first.
void ShopOfferCellView::Describe(FieldTable<ShopOfferCellView>& table) {
    table.Field("priceText", &ShopOfferCellView::priceText);
    table.Field("offerText", &ShopOfferCellView::offerText);
    table.Field("picturedCurrency", &ShopOfferCellView::picturedCurrency);
    table.Field("words", &ShopOfferCellView::words);
    table.Field("offerButton", &ShopOfferCellView::offerButton);
    table.Field("transitionIn", &ShopOfferCellView::transitionIn);
    table.Field("transitionOut", &ShopOfferCellView::transitionOut);
    table.Field("suggestionTimeline", &ShopOfferCellView::suggestionTimeline);
    table.Field("thanksTimeline", &ShopOfferCellView::thanksTimeline);
    table.Field("isNoInternetCell", &ShopOfferCellView::isNoInternetCell);
}

void ShopOfferCellView::WhenCreated() {
    ShopOfferBaseCellView::WhenCreated();
    if (offerButton)
        offerButton->AddClickedListener({this, &ShopOfferCellView::Click});
}

int ShopOfferCellView::GetScrollerViewType() const {
    return static_cast<int>(isNoInternetCell ? ShopCellScrollerTypes::NoInternet : ShopCellScrollerTypes::Offer);
}

// Gives null when the cell has no data or shows a row's words instead of a pack, so callers must
// check.
const ShopOfferCellData* ShopOfferCellView::GetOffer() const {
    return dynamic_cast<const ShopOfferCellData*>(Data.get());
}

void ShopOfferCellView::SetData(const std::shared_ptr<ScrollerCellData>& data) {
    ShopOfferBaseCellView::SetData(data);
    // A notice has no offer, only a key for its words. It gets them here, and the method returns
    // below.
    if (const auto* row = dynamic_cast<const ShopOfferRowCellData*>(data.get()); row && words)
        words->Localize(row->LocalizationKey);
    const ShopOfferCellData* offer = GetOffer();
    if (!offer)
        return;
    if (offerText)
        offerText->SetText(DescribeGoods(*offer));
    if (words)
        words->Localize(offer->IapPack.IapPack->LocalizationKey);
    ShowPrice();
}

// A lone item of the pictured currency with an amount of 500 gives "500". With a second item,
// another currency or no item list, the text is the full Goods.
std::string ShopOfferCellView::DescribeGoods(const ShopOfferCellData& offer) const {
    const auto& items = offer.IapPack.BackendIapPack.Items;
    const bool isPictured = items && items->size() == 1 && items->front().Value == picturedCurrency;
    return isPictured ? std::to_string(items->front().Amount) : offer.Goods;
}

// Asks about ownership anew at each call, so calling it after a purchase is enough to change the
// label and disable the button. A pack without a formatted price shows an empty text.
void ShopOfferCellView::ShowPrice() {
    const ShopOfferCellData* offer = GetOffer();
    if (!offer)
        return;
    const bool isOwned = offer->IsOwned(offer->IapPack);
    if (priceText)
        priceText->SetText(isOwned ? L10n::GetText("Shop.Owned")
                                   : offer->IapPack.StoreIapPack.FormattedPrice.value_or(""));
    if (offerButton)
        offerButton->SetEnabled(!isOwned);
}

void ShopOfferCellView::Click() {
    const ShopOfferCellData* offer = GetOffer();
    if (offer && (!offer->IsForGems || TakeGemTap()))
        offer->OfferClicked(offer->IapPack);
}

bool ShopOfferCellView::TakeGemTap() {
    const double now = Time::GetUnscaledTime();
    // A refused tap is stored too, so the pause is counted from the latest tap. Of taps at 0, 0.3
    // and 0.6 seconds only the first can pay, and one at 1.1 is considered again. Unscaled time
    // keeps this independent of the game's speed.
    const std::optional<double> previous = std::exchange(lastTapTime, now);
    if (previous && now - *previous <= DoubleTapSeconds)
        return false;
    const auto list = GetOwner().GetComponentInParent<ShopScrollerUiView>();
    // A distance of zero means that the price is in view already. A cell without a price text has
    // nothing to reveal, so its tap pays at once.
    if (!priceText || list->GetWayTo(priceText->GetRectTransform()) == 0)
        return true;
    // Scrolls by the distance to the whole cell, not just to its price. This tap is spent on the
    // scroll, and the player has to tap again to buy.
    list->ScrollTo(list->GetScrollPosition() + list->GetWayTo(RectTransform::Of(GetOwner())), RevealSeconds,
                   Easing::InOutQuad);
    return false;
}

bool ShopOfferCellView::IsShowing(const ShopPack& pack) const {
    const ShopOfferCellData* offer = GetOffer();
    // Compares only the inner IapPack, so a difference in store price or backend data does not
    // matter.
    return offer && offer->IapPack.IapPack == pack.IapPack;
}

void ShopOfferCellView::PlayInTransition() {
    PlayIfSet(transitionIn);
}

void ShopOfferCellView::PlayOutTransition() {
    // A hop under way would bring the card back.
    for (const Ref<Director>& timeline : {suggestionTimeline, thanksTimeline})
        if (timeline)
            timeline->Stop();
    PlayIfSet(transitionOut);
}

void ShopOfferCellView::SuggestPack() {
    PlayIfSet(suggestionTimeline);
}

void ShopOfferCellView::ThankForPurchase() {
    PlayIfSet(thanksTimeline);
}

void ShopOfferRowCellView::SetData(const std::shared_ptr<ScrollerCellData>& data) {
    ShopOfferBaseCellView::SetData(data);
    // The offers of its last row wait here, hidden, until a cell shows them again.
    for (const Ref<SceneObject>& child : GetOwner().CopyChildren())
        child->SetActive(false);
    // The views arrive already filled, so they only change parent here. Moving each to the end
    // keeps the order of SubViews, even for a view that was a child of this cell before.
    for (const Ref<SceneObject>& offer : dynamic_cast<const ShopOfferRowCellData&>(*data).SubViews) {
        offer->SetParent(GetOwner());
        offer->SetAsLastSibling();
        offer->SetActive(true);
    }
}

void ShopOfferRowCellView::PlayInTransition() {
    // Inactive children are left out by default, so hidden offers of an earlier row do not play.
    for (const Ref<ShopOfferCellView>& offer : GetOwner().GetComponentsInChildren<ShopOfferCellView>())
        offer->PlayInTransition();
}

void ShopOfferRowCellView::PlayOutTransition() {
    for (const Ref<ShopOfferCellView>& offer : GetOwner().GetComponentsInChildren<ShopOfferCellView>())
        offer->PlayOutTransition();
}

void ShopSeparatorCellView::Describe(FieldTable<ShopSeparatorCellView>& table) {
    table.Field("probabilitiesButton", &ShopSeparatorCellView::probabilitiesButton).Required();
    table.Field("imageFlip", &ShopSeparatorCellView::imageFlip).Required();
    table.Field("localizer", &ShopSeparatorCellView::localizer).Required();
}

void ShopSeparatorCellView::WhenCreated() {
    ScrollerCellView::WhenCreated();
    probabilitiesButton->AddClickedListener({this, &ShopSeparatorCellView::Explain});
}

void ShopSeparatorCellView::SetData(const std::shared_ptr<ScrollerCellData>& data) {
    ScrollerCellView::SetData(data);
    const auto& heading = dynamic_cast<const ShopSeparatorCellData&>(*data);
    // A scale of -1 on the x axis mirrors the image.
    imageFlip->SetLocalScale({heading.FlipView ? -1 : 1, 1, 1});
    localizer->Localize(heading.LocalizationKey);
    // The button shows only if there is a callback and both keys have text. Explain relies on this
    // and calls without a check.
    probabilitiesButton->GetOwner().SetActive(heading.OnExplanationClicked && !heading.PopupTitleKey.empty() &&
                                              !heading.PopupContentKey.empty());
}

// Reads the data at the time of the press, so a reused cell explains the heading it shows now.
void ShopSeparatorCellView::Explain() {
    const auto& heading = dynamic_cast<const ShopSeparatorCellData&>(*Data);
    heading.OnExplanationClicked(heading.PopupTitleKey, heading.PopupContentKey, heading.Arguments);
}

} // namespace Quenlo::Vantrel
