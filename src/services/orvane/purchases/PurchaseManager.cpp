/*
 * Joins the game's packs with the backend's contents and the store's listings, starts purchases
 * and sees that finished ones are granted. A completed purchase goes from RewardPurchase through
 * RewardOrQueue to TryToReward, which asks the game's handler for a verdict. Without a verdict it
 * waits in one of two queues, which are tried again when the matching handler is set; consumables
 * are also retried when a catalogue changes. Feedback to the buyer's screen runs separately,
 * through pendingPurchases by store id.
 */
#include "services/orvane/purchases/PurchaseManager.h"

#include "core/containers/IsListed.h"
#include "core/json/TryFromJson.h"
#include "services/orvane/error_reporting/ErrorEvents.h"
#include "services/pendra/plugins/StorePlugin.h"

#include <algorithm>

namespace Quenlo::Orvane {
namespace {

void PostError(const std::string& text) {
    PostEvent(ErrorError{.ErrorData = {text}});
}

} // namespace

PurchaseManagerBase::PurchaseManagerBase(const Ref<Pendra::IStorePlugin>& storePlugin,
                                         BackendConfigurationManager& backendConfigurationManager,
                                         const IapPacksGroup& iapPacksGroup)
    : iapPacks(iapPacksGroup.IapPacks), backendIapPackManager(backendConfigurationManager),
      storeIapPackManager(*storePlugin),
      storeManager(storePlugin, storeIapPackManager, iapPacksGroup.CreateIDsForIapPacks()) {
    // The catalogues already exist here and may have been filled, so changes from before this
    // point are not announced. SetPacksListener makes up for that by sending the current list.
    backendIapPackManager.OnChange = {this, &PurchaseManagerBase::ApplyCatalogChange};
    storeIapPackManager.OnChange = {this, &PurchaseManagerBase::ApplyCatalogChange};

    using enum PurchaseFinishStatus;
    storeManager.OnBuyComplete.Add(this, &PurchaseManagerBase::RewardPurchase);
    storeManager.OnBuyError.Add(this, [this](const std::string& storeId) { GiveFeedback(storeId, Failed); });
    storeManager.OnBuyCancel.Add(this, [this](const std::string& storeId) { GiveFeedback(storeId, Canceled); });
    storeManager.OnBuyPending.Add(this, [this](const std::string& storeId) { GiveFeedback(storeId, Pending); });
}

void PurchaseManagerBase::SetConsumableHandler(const Delegate<Verdict(const AnyPack&)>& handler) {
    rewardConsumablePurchase = handler;
    // Purchases can complete before the game has set its handler; those that got no verdict are
    // offered again now.
    ProcessPurchaseQueue(consumablePurchaseQueue);
}

void PurchaseManagerBase::SetNonConsumableHandler(const Delegate<Verdict(const AnyAsset&)>& handler) {
    rewardNonConsumablePurchase = handler;
    ProcessPurchaseQueue(nonConsumablePurchaseQueue);
}

void PurchaseManagerBase::SetPacksListener(const Callback<const std::vector<AnyPack>&>& listener) {
    purchasePacksChanged = listener;
    // The listener gets a list at once, even before both catalogues are ready. It is then empty,
    // because a pack needs an entry in each.
    purchasePacksChanged(GetValidPurchasePacks());
}

void PurchaseManagerBase::Buy(const AnyPack& pack, const Feedback& feedback) {
    const std::string& storeId = pack.IapPack->GetId();
    // Stored before buying starts, so that an answer arriving during the call finds it. A newer
    // callback for the same pack replaces the older one.
    if (feedback)
        pendingPurchases[storeId] = feedback;
    // The contents go along as JSON, in the form that TryToReward looks for in a purchase's
    // payload.
    storeManager.StartBuying(storeId, pack.IapPack->IapType, ToJson(pack.BackendIapPack));
}

// An absent id matches no pack and gives null, as does an unknown one.
PurchaseManagerBase::AnyAsset PurchaseManagerBase::FindIapPack(const std::optional<std::string>& storeId) const {
    const auto found = std::ranges::find_if(iapPacks, [&](const AnyAsset& pack) { return pack->GetId() == storeId; });
    return found != iapPacks.end() ? *found : nullptr;
}

std::optional<PurchaseManagerBase::AnyPack> PurchaseManagerBase::FindPurchasePack(const AnyAsset& asset) const {
    const BackendIapPack* contents = backendIapPackManager.GetPack(asset->GetId());
    const StoreIapPack* listing = storeIapPackManager.GetPack(asset->GetId());
    if (!contents || !listing)
        return std::nullopt;
    return AnyPack{asset, *contents, *listing};
}

std::vector<PurchaseManagerBase::AnyPack> PurchaseManagerBase::GetValidPurchasePacks() const {
    std::vector<AnyPack> packs;
    for (const AnyAsset& asset : iapPacks)
        if (std::optional<AnyPack> pack = FindPurchasePack(asset))
            packs.push_back(std::move(*pack));
    return packs;
}

void PurchaseManagerBase::ApplyCatalogChange() {
    if (!backendIapPackManager.IsReady() || !storeIapPackManager.IsReady())
        return;
    // The non-consumable queue is not retried here, since granting those packs needs no catalogue
    // data.
    ProcessPurchaseQueue(consumablePurchaseQueue);
    purchasePacksChanged(GetValidPurchasePacks());
}

void PurchaseManagerBase::RewardPurchase(const Purchase& purchase) {
    const AnyAsset asset = FindIapPack(purchase.IapPackId);
    if (!asset)
        return PostError("Iap " + purchase.IapPackId.value_or("") +
                         " has not been implemented yet? An existing non-consumable pack should not be removed! "
                         "Also an app downgrade can cause this.");
    RewardOrQueue(purchase, asset);
    GiveFeedback(asset->GetId(), PurchaseFinishStatus::Success);
}

// The verdict has three outcomes. None keeps the purchase queued, once only even if the store
// reports it again. True confirms it to the store. False posts an error and leaves it unconfirmed.
// Both real verdicts take it off the queue.
void PurchaseManagerBase::RewardOrQueue(const Purchase& purchase, const AnyAsset& asset) {
    std::vector<Purchase>& queue = asset->IsConsumable ? consumablePurchaseQueue : nonConsumablePurchaseQueue;
    const Verdict wasGranted = TryToReward(purchase, asset);
    if (!wasGranted) {
        if (!IsListed(queue, purchase))
            queue.push_back(purchase);
        return;
    }
    if (*wasGranted)
        storeManager.ConfirmPurchaseProcessed(asset->GetId(), purchase.ReceiptData);
    else if (asset->IsConsumable)
        PostError("Failed to award consumable IAP " + asset->GetId());
    else
        PostError("Failed to award non consumable IAP " + asset->GetId());
    std::erase(queue, purchase);
}

PurchaseManagerBase::Verdict PurchaseManagerBase::TryToReward(const Purchase& purchase, const AnyAsset& asset) const {
    if (!asset->IsConsumable)
        return rewardNonConsumablePurchase(asset);
    // The payload outranks the catalogue: if a pack was bought with 100 coins and the backend now
    // lists 80, the handler still gets 100. It also lets a purchase be granted when the catalogues
    // no longer list the pack. In that case the store listing is left at its defaults.
    std::optional<AnyPack> pack = FindPurchasePack(asset);
    if (const auto sold = TryFromJson<BackendIapPack>(purchase.Payload.value_or("")); sold && sold->Items)
        pack = {asset, *sold};
    return pack ? rewardConsumablePurchase(*pack) : std::nullopt;
}

void PurchaseManagerBase::ProcessPurchaseQueue(const std::vector<Purchase>& queue) {
    // Over a copy: rewarding takes a purchase off the queue.
    for (const Purchase& purchase : std::vector(queue))
        RewardOrQueue(purchase, FindIapPack(purchase.IapPackId));
}

// Purchases that nobody here is waiting for, such as one started without feedback, end silently.
void PurchaseManagerBase::GiveFeedback(const std::string& storeId, PurchaseFinishStatus status) {
    const auto entry = pendingPurchases.find(storeId);
    if (entry == pendingPurchases.end())
        return;
    // Removed first, so that the callback may start the purchase again.
    const Feedback feedback = entry->second;
    // Pending is not final, so the entry stays and the same callback also gets the later success,
    // failure or cancellation.
    if (status != PurchaseFinishStatus::Pending)
        pendingPurchases.erase(entry);
    feedback(FindIapPack(storeId), status);
}

} // namespace Quenlo::Orvane
