#pragma once

#include "screens/shop/ShopShelves.h"
#include "toolkit/widgets/ScrollerViews.h"

namespace Quenlo::Vantrel {

class ShopOfferCellView;

/// The shop's list of headings and offers. It owns the copies of the packs' views that its rows show.
class ShopScrollerUiView final : public ScrollerUiView {
    QN_TYPE(ShopScrollerUiView, ScrollerUiView);

    /// Builds the list anew, scrolled to the top unless it `keepsPlace`. Every pack's view must have been loaded.
    void DisplayShop(std::span<const ShopShelf> shelves, const ShopActions& actions, bool keepsPlace);
    /// After a purchase: what can be had only once is no longer for sale.
    void RefreshPrices();
    void PlayCellOutAnimations();
    void ScrollToTop(const Callback<>& whenDone);
    /// Null for a pack that is out of view.
    Ref<ShopOfferCellView> FindOffer(const ShopPack& pack) const;
    void ShakeNoInternetIcon();

private:
    void AddSeparatorCell(const ShopSection& section, const ShopActions& actions, int number);
    /// What does not fit beside the others goes into a further row.
    void AddRowCells(std::span<const IapWrapper> packs, const ShopActions& actions);
    void AddNoInternet(const std::string& key);
    /// As high as its template.
    void AddCell(ShopCellScrollerTypes type, const std::shared_ptr<ScrollerCellData>& cell);
    void PlayCellInAnimations();

    std::vector<Ref<Engine::SceneObject>> cellSubViews;
};

} // namespace Quenlo::Vantrel
