#pragma once

#include "services/orvane/purchases/IapPacksGroup.h"
#include "services/orvane/purchases/PurchasePack.h"
#include "services/orvane/purchases/StoreManager.h"

namespace Quenlo::Orvane {

/// Runs purchases for real money. A purchase is confirmed to the store only when a reward handler has returned true
/// for it; one that cannot be rewarded yet waits in memory until it can. The store is given the pack's contents with
/// the order and returns them with the purchase, so the buyer gets what was on offer, whatever the backend lists by
/// then. This is everything that does not depend on the packs' class; make a `PurchaseManager<T>`.
class PurchaseManagerBase : public Trackable {
public:
    void UnregisterPurchasePackChanged() { purchasePacksChanged = nullptr; }
    void RestorePurchasesOniOS() { storeManager.RestorePurchases(); }

protected:
    using AnyPack = PurchasePack<IapPack>;
    using AnyAsset = std::shared_ptr<IapPack>;
    using Feedback = Callback<const AnyAsset&, PurchaseFinishStatus>;
    /// Whether the reward was granted; nothing when there is nobody to ask.
    using Verdict = std::optional<bool>;

    PurchaseManagerBase(const Ref<Pendra::IStorePlugin>& storePlugin,
                        BackendConfigurationManager& backendConfigurationManager, const IapPacksGroup& iapPacksGroup);

    void SetConsumableHandler(const Delegate<Verdict(const AnyPack&)>& handler);
    void SetNonConsumableHandler(const Delegate<Verdict(const AnyAsset&)>& handler);
    void SetPacksListener(const Callback<const std::vector<AnyPack>&>& listener);
    void Buy(const AnyPack& pack, const Feedback& feedback);

private:
    AnyAsset FindIapPack(const std::optional<std::string>& storeId) const;
    std::optional<AnyPack> FindPurchasePack(const AnyAsset& asset) const;
    std::vector<AnyPack> GetValidPurchasePacks() const;
    void ApplyCatalogChange();

    void RewardPurchase(const Purchase& purchase);
    void RewardOrQueue(const Purchase& purchase, const AnyAsset& asset);
    Verdict TryToReward(const Purchase& purchase, const AnyAsset& asset) const;
    void ProcessPurchaseQueue(const std::vector<Purchase>& queue);
    void GiveFeedback(const std::string& storeId, PurchaseFinishStatus status);

    std::vector<AnyAsset> iapPacks;
    BackendIapPackManager backendIapPackManager;
    StoreIapPackManager storeIapPackManager;
    StoreManager storeManager;

    /// The buyers' callbacks, by store id.
    std::map<std::string, Feedback> pendingPurchases;
    std::vector<Purchase> consumablePurchaseQueue;
    std::vector<Purchase> nonConsumablePurchaseQueue;
    Delegate<Verdict(const AnyPack&)> rewardConsumablePurchase;
    Delegate<Verdict(const AnyAsset&)> rewardNonConsumablePurchase;
    Callback<const std::vector<AnyPack>&> purchasePacksChanged;
};

/// The purchase manager of a game whose pack assets are `T`s. Each registration replaces the one before.
template <class T>
class PurchaseManager final : public PurchaseManagerBase {
public:
    using Pack = PurchasePack<T>;
    using Asset = std::shared_ptr<T>;

    /// Throws `InvalidCastException` when a pack of the group is not a `T`.
    PurchaseManager(const Ref<Pendra::IStorePlugin>& storePlugin,
                    BackendConfigurationManager& backendConfigurationManager, const IapPacksGroup& iapPacksGroup)
        : PurchaseManagerBase(storePlugin, backendConfigurationManager, iapPacksGroup) {
        for (const Ref<IapPack> pack : iapPacksGroup.IapPacks)
            pack.Cast<T>();
    }

    /// A handler returns whether it has granted the reward. It is offered the waiting purchases at once.
    /// While it is empty or its owner is gone, purchases wait for the next one.
    void RegisterConsumablePurchaseBought(Delegate<bool(const Pack&)> handler) {
        SetConsumableHandler([handler](const AnyPack& pack) { return Ask(handler, pack); });
    }

    void RegisterNonConsumablePurchaseBought(Delegate<bool(const Asset&)> handler) {
        SetNonConsumableHandler([handler](const AnyAsset& asset) { return Ask(handler, asset); });
    }

    /// The listener gets the packs that both the store and the backend list, in the group's order: now, and after
    /// every change. Copy the list to keep or edit it.
    void RegisterAndTriggerPurchasePacksChanged(Callback<const std::vector<Pack>&> listener) {
        SetPacksListener([listener](const std::vector<AnyPack>& packs) {
            std::vector<Pack> typed;
            for (const AnyPack& pack : packs)
                typed.push_back(Typed(pack));
            listener(typed);
        });
    }

    /// `Success` means that the store took the money, whatever became of the reward. Without `feedback`, that of an
    /// earlier, unfinished purchase of the pack stays in place.
    void StartBuying(const Pack& pack, Callback<const Asset&, PurchaseFinishStatus> feedback = {}) {
        const Feedback relay = [feedback](const AnyAsset& asset, PurchaseFinishStatus status) {
            feedback(Typed(asset), status);
        };
        Buy({pack.IapPack, pack.BackendIapPack, pack.StoreIapPack}, feedback ? relay : Feedback());
    }

private:
    template <class Handler, class Bought>
    static Verdict Ask(const Handler& handler, const Bought& bought) {
        return handler ? Verdict(handler(Typed(bought))) : std::nullopt;
    }

    static Asset Typed(const AnyAsset& asset) { return std::static_pointer_cast<T>(asset); }
    static Pack Typed(const AnyPack& pack) { return {Typed(pack.IapPack), pack.BackendIapPack, pack.StoreIapPack}; }
};

} // namespace Quenlo::Orvane
