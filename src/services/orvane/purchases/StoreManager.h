#pragma once

#include "core/events/Event.h"
#include "services/orvane/purchases/PackCatalogs.h"

namespace Quenlo::Orvane {

/// Speaks the store plugin's protocol. It asks for the prices at once, and at every resume until they have come.
/// The plugin is our own code, so a message that cannot be read throws.
class StoreManager : public Trackable {
public:
    Event<const Purchase&> OnBuyComplete;
    /// These three carry the pack's store id.
    Event<const std::string&> OnBuyCancel;
    Event<const std::string&> OnBuyError;
    Event<const std::string&> OnBuyPending;

    StoreManager(const Ref<Pendra::IStorePlugin>& storePlugin, const Ref<StoreIapPackManager>& storeIapPackManager,
                 std::vector<std::string> iapIds);

    void StartBuying(std::string_view packId, std::string_view typeId, std::string_view config);
    void ConfirmPurchaseProcessed(std::string_view iapId, const std::optional<std::string>& receiptData);
    void RestorePurchases();

private:
    void StartLoadingStoreData(bool force);
    void BuyComplete(const std::string& data);
    void BuyFail(const std::string& data);
    void BuyPending(const std::string& data);

    Ref<Pendra::IStorePlugin> storePlugin;
    Ref<StoreIapPackManager> storeIapPackManager;
    std::vector<std::string> storeIapIds;
};

} // namespace Quenlo::Orvane
