#pragma once

#include "screen_base/StateController.h"
#include "screens/shop/ShopShelves.h"
#include "screens/shop/ShopStateUiView.h"

namespace Quenlo::Vantrel {

/// Sells the store's packs for money, and the game's own for hard currency. What is bought waits in the reward queue
/// for the next screen. The list is rebuilt whenever it would show anything else. It closes to a new hub.
class ShopStateController final : public StateController<ShopStateUiView> {
public:
    explicit ShopStateController(Context& context) : StateController(context, "ShopState") {}

private:
    void OnBringToFront() override;
    void OnSendToBack() override;
    void OnBackButtonPressed() override;
    bool RedrawOffers() override;

    void ShowHardCurrency();
    void ShowKeys();
    void OnInternetAvailabilityChanged(bool isOnline);
    void LoadOfflinePacks();
    void OnOfflinePacksLoaded(AssetLoader& loader);
    void OnStorePacksChanged(const std::vector<ShopPack>& packs);
    void PrepareViewData();
    void LoadViews(bool keepsPlace);
    void DisplayShop(std::vector<ShopShelf> shelves, const AssetLoader& views, bool keepsPlace);

    bool IsOwned(const ShopPack& pack) const;
    std::string ListPackGoods(const ShopPack& pack) const;
    void BuyOnline(const ShopPack& pack);
    void BuyOffline(const ShopPack& pack);
    void OnPackBought(const ShopPack& pack);
    void RefusePurchase(float price);
    void ShowWayToPay(float missing);
    void OnExplanationClicked(const std::string& titleKey, const std::string& contentKey,
                              const std::vector<std::string>& arguments);

    /// Each is absent until it has arrived, and again while the shop is not in front.
    std::optional<std::vector<ShopPack>> storePurchasePacks;
    std::optional<std::vector<ShopPack>> offlinePurchasePacks;
    std::vector<ShopShelf> displayedShelves;
    bool currentInternetAvailability = false;
};

} // namespace Quenlo::Vantrel
