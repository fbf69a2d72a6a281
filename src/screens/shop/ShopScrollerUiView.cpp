/*
 * Builds the shop's list from shelves: headings, rows of offers, single offers and a notice.
 * DisplayShop discards the old cells and views, adds new cell data shelf by shelf and then reloads
 * the list. The views of offers in rows are made here ahead of time and kept in cellSubViews,
 * while a row's cell merely shows them. Later calls refresh prices, play animations or find an
 * offer among the views that exist.
 */
#include "screens/shop/ShopScrollerUiView.h"

#include "engine/scene/Instantiate.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/layout/LinearLayout.h"
#include "model/config/catalogs/StoreCatalogs.h"
#include "screens/shop/ShopCellViews.h"

namespace Quenlo::Vantrel {

using namespace Engine;

namespace {

constexpr float ScrollToTopSeconds = 0.5f;

Vector2 GetSize(SceneObject& cell) {
    return RectTransform::Of(cell).GetSizeDelta();
}

// Expects a wrapper with exactly one of its two packs. The store's pack goes to BuyOnline, and the
// game's own goes to BuyOffline and is marked as paid in gems.
std::shared_ptr<ShopOfferCellData> MakeOffer(const IapWrapper& wrapper, const ShopActions& actions) {
    const auto offer = std::make_shared<ShopOfferCellData>();
    offer->OfferClicked = wrapper.OnlineIap ? actions.BuyOnline : actions.BuyOffline;
    offer->IapPack = GetPack(wrapper);
    offer->IsForGems = wrapper.OfflineIap.has_value();
    offer->IsOwned = actions.IsOwned;
    offer->Goods = actions.ListGoods(offer->IapPack);
    return offer;
}

} // namespace

void ShopScrollerUiView::DisplayShop(std::span<const ShopShelf> shelves, const ShopActions& actions, bool keepsPlace) {
    // Must be read before ClearAll, while the old list still has a position. A fresh display
    // starts at 0 and plays the entrance, and a refresh that keeps its place does neither.
    const float place = keepsPlace ? GetScrollFraction() : 0;
    // These views belong to this class, so they are destroyed here. The exchange leaves
    // cellSubViews empty for the new ones.
    for (const Ref<SceneObject>& view : std::exchange(cellSubViews, {}))
        Destroy(view);
    ClearAll();
    Init();
    int separators = 0;
    for (const auto& [section, packs] : shelves) {
        if (section.Type == ShopShelf::Heading) {
            AddSeparatorCell(section, actions, ++separators);
        } else if (section.Type == ShopShelf::Row) {
            AddRowCells(packs, actions);
        } else if (section.Type == ShopShelf::Single) {
            for (const IapWrapper& pack : packs)
                AddCell(ShopCellScrollerTypes::Offer, MakeOffer(pack, actions));
        } else if (section.Type == ShopShelf::Notice) {
            AddNoInternet(section.LocalizationKey.value_or(""));
        }
    }
    ReloadData(place);
    if (!keepsPlace)
        PlayCellInAnimations();
}

// Takes the cell's height from the template of its type, cut to a whole number: 180.6 becomes 180.
// The type therefore needs a template.
void ShopScrollerUiView::AddCell(ShopCellScrollerTypes type, const std::shared_ptr<ScrollerCellData>& cell) {
    cell->ScrollerType = static_cast<int>(type);
    cell->CellSize = static_cast<int>(GetSize(GetCellViewTemplate(cell->ScrollerType)->GetOwner()).y);
    AddCellData(cell);
}

void ShopScrollerUiView::AddSeparatorCell(const ShopSection& section, const ShopActions& actions, int number) {
    const auto heading = std::make_shared<ShopSeparatorCellData>();
    heading->LocalizationKey = section.LocalizationKey.value_or("");
    heading->PopupTitleKey = section.PopupTitle.value_or("");
    heading->PopupContentKey = section.PopupContent.value_or("");
    heading->Arguments = section.PopupContentArgs.value_or(std::vector<std::string>());
    heading->OnExplanationClicked = actions.Explain;
    // Numbers start at 1, so the first heading is plain, the second flipped and the third plain
    // again.
    heading->FlipView = number % 2 == 0;
    AddCell(ShopCellScrollerTypes::Separator, heading);
}

// Fills rows from left to right and starts a new one when a card does not fit. With a row 1000
// wide, a gap of 20 and cards of 320, the room left goes from 1000 to 660, 320 and -20, so three
// cards fit and the fourth opens a new row.
void ShopScrollerUiView::AddRowCells(std::span<const IapWrapper> packs, const ShopActions& actions) {
    SceneObject& rowTemplate = GetCellViewTemplate(static_cast<int>(ShopCellScrollerTypes::Row))->GetOwner();
    const float roomInRow = GetSize(rowTemplate).x;
    const float gap = rowTemplate.GetComponent<LinearLayout>()->Spacing;
    std::shared_ptr<ShopOfferRowCellData> row;
    float room = 0;
    for (const IapWrapper& pack : packs) {
        const std::shared_ptr<ShopOfferCellData> offer = MakeOffer(pack, actions);
        // Each pack's template has to be loaded by now. The copy stays hidden until a row's cell
        // takes it in.
        const Ref<SceneObject> view = Instantiate(pack.View, GetOwner());
        view->Name = offer->IapPack.IapPack->SuffixId;
        view->GetComponent<ShopOfferCellView>()->SetData(offer);
        view->SetActive(false);
        cellSubViews.push_back(view);

        const Vector2 size = GetSize(*view);
        // A new row gets its card without a further test, so a card wider than the row stands
        // alone and no row stays empty.
        if (!row || size.x > room) {
            row = std::make_shared<ShopOfferRowCellData>();
            room = roomInRow;
            AddCell(ShopCellScrollerTypes::Row, row);
            // AddCell has set the template's height. Starting from 0 lets the tallest card decide
            // instead. The row is in the list already but is still being filled, so ReloadData has
            // to wait until the end.
            row->CellSize = 0;
        }
        room -= size.x + gap;
        row->CellSize = std::max(row->CellSize, static_cast<int>(size.y));
        row->SubViews.push_back(view);
        row->ShopOfferData.push_back(*offer);
        // Set again with each card, so the last one decides: two cards make a DoubleOffer, while
        // one or three make a TripleCurrencyOffer.
        const bool isPair = row->SubViews.size() == 2;
        row->ShopCellRowType = isPair ? ShopCellRowTypes::DoubleOffer : ShopCellRowTypes::TripleCurrencyOffer;
    }
}

void ShopScrollerUiView::AddNoInternet(const std::string& key) {
    const auto row = std::make_shared<ShopOfferRowCellData>();
    row->ShopCellRowType = ShopCellRowTypes::NoInternet;
    row->LocalizationKey = key;
    AddCell(ShopCellScrollerTypes::NoInternet, row);
}

void ShopScrollerUiView::RefreshPrices() {
    // Inactive views count too. A row does not fill its offers again when it scrolls into view, so
    // a hidden one would otherwise come back with an old price.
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

// Searches active views only, so a pack in a row that is not on show gives null, and callers must
// allow for that.
Ref<ShopOfferCellView> ShopScrollerUiView::FindOffer(const ShopPack& pack) const {
    for (const Ref<ShopOfferCellView>& offer : GetOwner().GetComponentsInChildren<ShopOfferCellView>())
        if (offer->IsShowing(pack))
            return offer;
    return nullptr;
}

// Looks only at the first cell. A heading or a row there is of another type, and nothing plays.
void ShopScrollerUiView::ShakeNoInternetIcon() {
    if (const auto first = GetCellAt(0).As<ShopOfferCellView>())
        first->SuggestPack();
}

} // namespace Quenlo::Vantrel
