#pragma once

#include "host/HostContext.h"

namespace Quenlo::Host {

/// A store that sells every pack for pretend money. A purchase is saved before the game hears of it, and is delivered
/// again at each launch until the game confirms it.
class StoreService final : public Service {
public:
    /// Holds the completion message of each unconfirmed purchase, by its receipt.
    static constexpr std::string_view PurchaseStore = "purchases";

    explicit StoreService(HostContext& context);

    void Refresh() override;

private:
    void ListPacks();
    /// The payload comes back with the purchase.
    void StartBuying(const std::string& packId, const std::string& payload);
    void FinishBuying(const std::string& packId, const std::string& payload, DialogAnswer answer);
    /// Whether it can be had only once, and a payment for it is under way.
    bool IsSoldOut(const std::string& packId) const;
    /// Returns the receipt. What this launch is not to announce, the next one does.
    std::string SavePurchase(const std::string& packId, const std::string& payload);
    void Deliver();

    /// The ids, joined by commas, of a request that is not answered yet.
    std::optional<std::string> wantedPacks;
    /// The receipts of the purchases that this launch has yet to announce.
    std::vector<std::string> undelivered;
};

} // namespace Quenlo::Host
