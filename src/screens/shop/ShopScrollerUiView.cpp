#include "screens/shop/ShopScrollerUiView.h"

#include "core/log/Log.h"
#include "engine/scene/Instantiate.h"
#include "engine/ui/RectTransform.h"
#include "model/config/catalogs/StoreCatalogs.h"
#include "screens/shop/ShopCellViews.h"

namespace Quenlo::Vantrel {

using namespace Engine;

namespace {

constexpr size_t FullRow = 3;
constexpr float ScrollToTopSeconds = 0.5f;

int GetHeight(SceneObject& cell) {
    return static_cast<int>(RectTransform::Of(cell).GetSizeDelta().y);
}

std::shared_ptr<ShopOfferCellData> MakeOffer(const IapWrapper& wrapper, const ShopActions& actions) {
    const auto offer = std::make_shared<ShopOfferCellData>();
    offer->OfferClicked = wrapper.OnlineIap ? actions.BuyOnline : actions.BuyOffline;
    offer->IapPack = GetPack(wrapper);
    offer->IsOwned = actions.IsOwned;
    offer->Goods = actions.ListGoods(offer->IapPack);
    return offer;
}

} // namespace

void ShopScrollerUiView::DisplayShop(std::span<const ShopShelf> shelves, const ShopActions& actions, bool keepsPlace) {
    const float place = keepsPlace ? GetScrollFraction() : 0;
    for (const Ref<SceneObject>& view : std::exchange(cellSubViews, {}))
        Destroy(view);
    ClearAll();
    Init();
    int separators = 0;
    for (const auto& [section, packs] : shelves) {
        if (section.Type == "separator") {
            AddSeparatorCell(section, actions, ++separators);
        } else if (section.Type == "row") {
            AddRowCell(packs, actions);
        } else if (section.Type == "offer") {
            for (const IapWrapper& pack : packs)
                AddCell(ShopCellScrollerTypes::Offer, MakeOffer(pack, actions));
        } else if (section.Type == "offline") {
            for (const IapWrapper& pack : packs)
                AddNoInternet(GetPack(pack), section.LocalizationKey.value_or(""));
        }
    }
    ReloadData(place);
    if (!keepsPlace)
        PlayCellInAnimations();
}

void ShopScrollerUiView::AddCell(ShopCellScrollerTypes type, const std::shared_ptr<ScrollerCellData>& cell) {
    cell->ScrollerType = static_cast<int>(type);
    cell->CellSize = GetHeight(GetCellViewTemplate(cell->ScrollerType)->GetOwner());
    AddCellData(cell);
}

void ShopScrollerUiView::AddSeparatorCell(const ShopSection& section, const ShopActions& actions, int number) {
    const auto heading = std::make_shared<ShopSeparatorCellData>();
    heading->LocalizationKey = section.LocalizationKey.value_or("");
    heading->PopupTitleKey = section.PopupTitle.value_or("");
    heading->PopupContentKey = section.PopupContent.value_or("");
    heading->Arguments = section.PopupContentArgs.value_or(std::vector<std::string>());
    heading->OnExplanationClicked = actions.Explain;
    heading->FlipView = number % 2 == 0;
    AddCell(ShopCellScrollerTypes::Separator, heading);
}

void ShopScrollerUiView::AddRowCell(std::span<const IapWrapper> packs, const ShopActions& actions) {
    if (packs.size() > FullRow)
        Log::Warning("A row of the shop is left out: it has {} packs, and {} fit", packs.size(), FullRow);
    if (packs.empty() || packs.size() > FullRow)
        return;
    const auto row = std::make_shared<ShopOfferRowCellData>();
    row->ShopCellRowType = packs.size() == 2 ? ShopCellRowTypes::DoubleOffer : ShopCellRowTypes::TripleCurrencyOffer;
    for (const IapWrapper& pack : packs) {
        const std::shared_ptr<ShopOfferCellData> offer = MakeOffer(pack, actions);
        const Ref<SceneObject> view = Instantiate(pack.View, GetOwner());
        view->Name = offer->IapPack.IapPack->SuffixId;
        view->GetComponent<ShopOfferCellView>()->SetData(offer);
        view->SetActive(false);
        cellSubViews.push_back(view);
        row->SubViews.push_back(view);
        row->ShopOfferData.push_back(*offer);
    }
    AddCell(ShopCellScrollerTypes::Row, row);
    if (packs.size() < FullRow)
        row->CellSize = GetHeight(*row->SubViews.front());
}

void ShopScrollerUiView::AddNoInternet(const ShopPack& pack, const std::string& key) {
    const auto row = std::make_shared<ShopOfferRowCellData>();
    row->ShopCellRowType = ShopCellRowTypes::NoInternet;
    row->ShopOfferData.emplace_back().IapPack = pack;
    row->LocalizationKey = key;
    AddCell(ShopCellScrollerTypes::NoInternet, row);
}

void ShopScrollerUiView::RefreshPrices() {
    for (const Ref<ShopOfferCellView>& offer : GetOwner().GetComponentsInChildren<ShopOfferCellView>(Include::Inactive))
        offer->ShowPrice();
}

void ShopScrollerUiView::PlayCellInAnimations() {
    for (int index = GetFirstVisibleIndex(); index <= GetLastVisibleIndex(); ++index)
        if (const auto cell = GetCellAt(index).As<ShopOfferBaseCellView>())
            cell->PlayInTransition();
}

void ShopScrollerUiView::PlayCellOutAnimations() {
    for (int index = GetFirstVisibleIndex(); index <= GetLastVisibleIndex(); ++index)
        if (const auto cell = GetCellAt(index).As<ShopOfferBaseCellView>())
            cell->PlayOutTransition();
}

void ShopScrollerUiView::ScrollToTop(const Callback<>& whenDone) {
    JumpToIndex(0, {.Pace = Easing::InOutQuart, .Seconds = ScrollToTopSeconds}, whenDone);
}

void ShopScrollerUiView::SuggestPack(const ShopPack& pack) {
    for (const Ref<ShopOfferCellView>& offer : GetOwner().GetComponentsInChildren<ShopOfferCellView>())
        if (offer->IsShowing(pack))
            return offer->SuggestPack();
}

void ShopScrollerUiView::ShakeNoInternetIcon() {
    if (const auto first = GetCellAt(0).As<ShopOfferCellView>())
        first->SuggestPack();
}

} // namespace Quenlo::Vantrel
