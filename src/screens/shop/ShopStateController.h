#pragma once

#include "screens/shop/ShopShelves.h"
#include "screens/shop/ShopStateUiView.h"
#include "shell/screens/StateController.h"

namespace Quenlo::Vantrel {

/// Sells the store's packs for money, and the game's own for hard currency. What is bought waits in the reward queue
/// for the next screen. The list is rebuilt only when another layout comes into use. It closes to a new hub.
class ShopStateController final : public StateController<ShopStateUiView> {
public:
    explicit ShopStateController(Context& context) : StateController(context, "ShopState") {}

private:
    void OnBringToFront() override;
    void OnSendToBack() override;
    void OnBackButtonPressed() override;

    void ShowHardCurrency();
    void ShowKeys();
    void ChooseLayout(bool isOnline);
    void OnInternetAvailabilityChanged(bool isOnline);
    void LoadOfflinePacks();
    void OnOfflinePacksLoaded(AssetLoader& loader);
    void OnStorePacksChanged(const std::vector<ShopPack>& packs);
    void PrepareViewData();
    void LoadViews();
    void DisplayShop(std::vector<ShopShelf> shelves, const AssetLoader& views);

    bool IsOwned(const ShopPack& pack) const;
    void BuyOnline(const ShopPack& pack);
    void BuyOffline(const ShopPack& pack);
    void OnPackBought(const ShopPack& pack);
    void ShowWayToPay(float price);
    void OnExplanationClicked(const std::string& titleKey, const std::string& contentKey,
                              const std::vector<std::string>& arguments);

    /// Each is absent until it has arrived, and again while the shop is not in front.
    std::optional<std::vector<ShopPack>> storePurchasePacks;
    std::optional<std::vector<ShopPack>> offlinePurchasePacks;
    std::vector<ShopShelf> displayedShelves;
    std::shared_ptr<ShopLayoutConfiguration> shopLayout;
    /// The one that the list was last built for.
    std::shared_ptr<ShopLayoutConfiguration> previousShopLayout;
    bool currentInternetAvailability = false;
    bool forceOfflineShop = false;
};

} // namespace Quenlo::Vantrel
