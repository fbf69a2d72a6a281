/*
 * Runs the shop while it is in front: it gathers packs, shows them and handles purchases. The
 * offline packs come from an asset load and the store's from the purchase manager, in either
 * order; both end in PrepareViewData, as does a change of connection. That method waits for what
 * it needs, fills the shelves and, if they differ from displayedShelves, has LoadViews fetch the
 * packs' views and DisplayShop hand them to the list. The cells call back into BuyOnline and
 * BuyOffline, while OnPackBought brings prices and counters up to date.
 */
#include "screens/shop/ShopStateController.h"

#include "engine/application/Application.h"
#include "model/config/catalogs/StoreCatalogs.h"
#include "model/config/remote/ConfigurationProvider.h"
#include "model/config/settings/StateConfigs.h"
#include "model/logic/UserContext.h"
#include "model/logic/WholeAmount.h"
#include "model/logic/rewards/LootBoxKeyProvider.h"
#include "model/logic/rewards/RewardManager.h"
#include "screen_base/Context.h"
#include "screens/ScreenFactories.h"
#include "screens/shop/ShopCellViews.h"
#include "screens/shop/ShopExplanationState.h"
#include "screens/shop/ShopScrollerUiView.h"
#include "services/orvane/analytics/IGcTemplate.h"
#include "services/orvane/persistence/currency/CurrencyAccount.h"
#include "services/orvane/purchases/PurchaseManager.h"
#include "wiring/OrvaneContext.h"

namespace Quenlo::Vantrel {

namespace {

Orvane::PurchaseManager<VtIapPack>& GetPurchases() {
    return *OrvaneContext::Get().PurchaseManager;
}

const GameConfigurations& GetSections(const Context& context) {
    return context.GetConfigurationProvider().GameExtConfiguration;
}

} // namespace

void ShopStateController::OnBringToFront() {
    StateController::OnBringToFront();
    ShowHardCurrency();
    ShowKeys();
    GetContext().GetRewardManager().OnRewardConsumablePurchase.AddUnique(this, &ShopStateController::OnPackBought);
    GetContext().GetUserContext().GetLootBoxKeyProvider().OnKeyReceived.AddUnique(this, &ShopStateController::ShowKeys);
    UiView->OnCloseButtonClicked.AddUnique(this, &ShopStateController::OnBackButtonPressed);
    UiView->OnInternetAvailabilityChanged.AddUnique(this, &ShopStateController::OnInternetAvailabilityChanged);
    UiView->RegisterButtons();
    // Set before the packs are asked for, because PrepareViewData decides by it whether to wait
    // for the store.
    currentInternetAvailability = Engine::Application::IsInternetReachable();
    GetPurchases().RegisterAndTriggerPurchasePacksChanged({this, &ShopStateController::OnStorePacksChanged});
    LoadOfflinePacks();
}

// Without the offline packs PrepareViewData does nothing, so they are loaded anew at each return
// to the front. displayedShelves is kept: if equal shelves come out then, the list is not rebuilt.
void ShopStateController::OnSendToBack() {
    StateController::OnSendToBack();
    storePurchasePacks.reset();
    offlinePurchasePacks.reset();
    GetContext().GetRewardManager().OnRewardConsumablePurchase.RemoveAll(this);
    GetContext().GetUserContext().GetLootBoxKeyProvider().OnKeyReceived.RemoveAll(this);
    UiView->OnCloseButtonClicked.RemoveAll(this);
    UiView->OnInternetAvailabilityChanged.RemoveAll(this);
    UiView->UnregisterButtons();
    GetPurchases().UnregisterPurchasePackChanged();
}

void ShopStateController::OnBackButtonPressed() {
    PresentState(MakeHubState(GetContext()));
}

bool ShopStateController::RedrawOffers() {
    LoadOfflinePacks();
    return true;
}

void ShopStateController::ShowHardCurrency() {
    UiView->UpdateHardCurrency(GetContext().GetUserContext().GetCurrencyBalance(CurrencyType::HardCurrency),
                               GetContext().GetRewardManager().CountWaiting(CurrencyType::HardCurrency));
}

void ShopStateController::ShowKeys() {
    const UserContext& player = GetContext().GetUserContext();
    const int64_t keys = player.GetCurrencyBalance(CurrencyType::Keys);
    const int64_t waiting = GetContext().GetRewardManager().CountWaiting(CurrencyType::Keys);
    UiView->SetKeysText(keys, waiting, player.GetLootBoxKeyProvider().GetKeyUnlockDateTime());
    // Hidden only when there is no key, none waiting and a positive balance of RunningBoxes. With
    // 0 keys, 0 waiting and 2 RunningBoxes the counter goes; with 0 of them it stays and can show
    // the countdown.
    UiView->DisplayKeysCurrency(keys + waiting > 0 || player.GetCurrencyBalance(CurrencyType::RunningBoxes) <= 0);
}

void ShopStateController::OnInternetAvailabilityChanged(bool isOnline) {
    currentInternetAvailability = isOnline;
    PrepareViewData();
}

void ShopStateController::LoadOfflinePacks() {
    const std::shared_ptr<AssetLoader> loader = NewLoader();
    const auto config = GetStateAsset<ShopStateConfig>();
    for (const Engine::AssetReference& pack : config->OfflineIaps)
        loader->AddAssetReference(pack);
    loader->OnComplete.Add(this, &ShopStateController::OnOfflinePacksLoaded);
    loader->Load();
}

void ShopStateController::OnOfflinePacksLoaded(AssetLoader& loader) {
    std::vector<std::shared_ptr<VtIapPack>> assets;
    for (const std::shared_ptr<Object>& asset : loader.GetLoadedAssets())
        if (auto pack = std::dynamic_pointer_cast<VtIapPack>(asset))
            assets.push_back(std::move(pack));
    offlinePurchasePacks = MakeOfflinePacks(*GetSections(GetContext()).OfflineIapConfiguration, assets);
    const RewardManager& rewards = GetContext().GetRewardManager();
    // Packs without items are kept although there is nothing to give, since a notice may still
    // name them.
    std::erase_if(*offlinePurchasePacks,
                  [&](const ShopPack& pack) { return pack.BackendIapPack.Items && !rewards.CanGive(pack); });
    PrepareViewData();
}

void ShopStateController::OnStorePacksChanged(const std::vector<ShopPack>& packs) {
    storePurchasePacks = packs;
    const RewardManager& rewards = GetContext().GetRewardManager();
    // A pack without an asset has to go here, as FindPack and LoadViews read through its IapPack.
    // That is tested first, so CanGive is not asked about such a pack.
    std::erase_if(*storePurchasePacks, [&](const ShopPack& pack) { return !pack.IapPack || !rewards.CanGive(pack); });
    PrepareViewData();
}

void ShopStateController::PrepareViewData() {
    // The offline packs are needed in both cases, the store's only with a connection. Whichever
    // arrives last passes this test and fills the list.
    if (!offlinePurchasePacks || (currentInternetAvailability && !storePurchasePacks))
        return;
    const GameConfigurations& sections = GetSections(GetContext());
    std::span<const ShopPack> storePacks;
    if (currentInternetAvailability)
        storePacks = *storePurchasePacks;
    // A connection alone does not bring the full layout: if the store's list arrived empty, the
    // offline layout is used, and its notice then gets the key Shop.ComeBack rather than
    // Pack.offline.
    const auto& layout =
        storePacks.empty() ? sections.OfflineShopLayoutConfiguration : sections.ShopLayoutConfiguration;
    std::vector<ShopShelf> shelves = FillShelves(*layout, storePacks, *offlinePurchasePacks);
    if (shelves.empty())
        shelves.push_back({.Section = {.Type = std::string(ShopShelf::Notice)}});
    for (ShopShelf& shelf : shelves)
        if (shelf.Section.Type == ShopShelf::Notice)
            shelf.Section.LocalizationKey = currentInternetAvailability ? "Shop.ComeBack" : "Pack.offline";
    if (shelves == displayedShelves)
        return;
    const bool isSameLayout =
        std::ranges::equal(displayedShelves, shelves, {}, &ShopShelf::Section, &ShopShelf::Section);
    // Stored before the views are loaded: the callback in LoadViews compares with it, and a
    // further call with equal shelves starts no second load.
    displayedShelves = std::move(shelves);
    LoadViews(isSameLayout);
}

void ShopStateController::LoadViews(bool keepsPlace) {
    const std::shared_ptr<AssetLoader> loader = NewLoader();
    if (std::ranges::all_of(displayedShelves, [](const ShopShelf& shelf) { return shelf.Packs.empty(); }))
        return DisplayShop(displayedShelves, *loader, keepsPlace);
    for (const ShopShelf& shelf : displayedShelves)
        for (const IapWrapper& pack : shelf.Packs)
            loader->AddAssetReference(GetPack(pack).IapPack->ViewReference);
    // The callback carries its own copy of the shelves. If shelves A are replaced by B while A's
    // views load, A's callback finds B in displayedShelves and does nothing, and B's own load
    // shows the shop.
    loader->OnComplete.Add(this, [this, keepsPlace, shelves = displayedShelves](AssetLoader& views) {
        // The connection may have changed again in the meantime.
        if (UiView && shelves == displayedShelves)
            DisplayShop(shelves, views, keepsPlace);
    });
    loader->Load();
}

// Works on a copy, because displayedShelves has to stay without views: PrepareViewData compares it
// with newly filled shelves, which have none.
void ShopStateController::DisplayShop(std::vector<ShopShelf> shelves, const AssetLoader& views, bool keepsPlace) {
    for (ShopShelf& shelf : shelves)
        for (IapWrapper& pack : shelf.Packs)
            pack.View = views.GetAsset<Engine::SceneObject>(GetPack(pack).IapPack->ViewReference);
    UiView->List->DisplayShop(shelves,
                              {.BuyOnline = {this, &ShopStateController::BuyOnline},
                               .BuyOffline = {this, &ShopStateController::BuyOffline},
                               .IsOwned = {this, &ShopStateController::IsOwned},
                               .ListGoods = {this, &ShopStateController::ListPackGoods},
                               .Explain = {this, &ShopStateController::OnExplanationClicked}},
                              keepsPlace);
}

// Asked by the cells and by FindPackCovering alike, so a pack that is no longer for sale is not
// suggested either.
bool ShopStateController::IsOwned(const ShopPack& pack) const {
    return GetContext().GetRewardManager().HasOwnedSkin(pack);
}

std::string ShopStateController::ListPackGoods(const ShopPack& pack) const {
    return ListGoods(pack, GetContext().GetUserContext().GetCurrencyCatalog());
}

void ShopStateController::BuyOnline(const ShopPack& pack) {
    GetPurchases().StartBuying(pack);
}

// The goods are handed over before the price is taken, so a refusal by the reward manager costs
// the player nothing. The test and the debit use the same whole amount.
void ShopStateController::BuyOffline(const ShopPack& pack) {
    UserContext& player = GetContext().GetUserContext();
    const float price = pack.StoreIapPack.Price;
    if (!player.GetCurrencyAccount(CurrencyType::HardCurrency).CanDebit(ToWholeAmount(price))) {
        RefusePurchase(price);
    } else if (GetContext().GetRewardManager().OnRewardConsumablePurchaseHandle(pack)) {
        player.TakeCurrency(CurrencyType::HardCurrency, ToWholeAmount(price), Orvane::GcDbg{"OfflinePurchase"});
        ShowHardCurrency();
        if (const Ref<ShopOfferCellView> offer = UiView->List->FindOffer(pack))
            offer->ThankForPurchase();
    }
}

void ShopStateController::OnPackBought(const ShopPack&) {
    UiView->HideNotes();
    UiView->List->RefreshPrices();
    ShowHardCurrency();
    ShowKeys();
}

// What waits to be collected counts as the player's. At a price of 100 with a balance of 60, 50
// waiting makes -10 missing, so collecting is enough; 10 waiting makes 30 missing, and the list
// scrolls up to suggest a way to pay.
void ShopStateController::RefusePurchase(float price) {
    const int64_t balance = GetContext().GetUserContext().GetCurrencyBalance(CurrencyType::HardCurrency);
    const int64_t waiting = GetContext().GetRewardManager().CountWaiting(CurrencyType::HardCurrency);
    const float missing = price - static_cast<float>(balance + waiting);
    // A fraction is shown but not charged.
    if (missing < 1)
        return UiView->PlayCollectFirstTimeline();
    UiView->PlayNotEnoughCurrencyTimeline();
    UiView->List->ScrollToTop({this, [this, missing] { ShowWayToPay(missing); }});
}

// Runs when the scrolling has ended, so it goes by the connection of that moment. With a
// connection, nothing happens if no pack covers the amount or its cell is out of view.
void ShopStateController::ShowWayToPay(float missing) {
    if (!currentInternetAvailability)
        return UiView->List->ShakeNoInternetIcon();
    if (const ShopPack* pack = FindPackCovering(displayedShelves, missing, {this, &ShopStateController::IsOwned}))
        if (const Ref<ShopOfferCellView> offer = UiView->List->FindOffer(*pack))
            offer->SuggestPack();
}

void ShopStateController::OnExplanationClicked(const std::string& titleKey, const std::string& contentKey,
                                               const std::vector<std::string>& arguments) {
    PushState(std::make_shared<ShopExplanationStateController>(
        GetContext(), ShopExplanationStateArgs{titleKey, contentKey, arguments}));
}

} // namespace Quenlo::Vantrel
