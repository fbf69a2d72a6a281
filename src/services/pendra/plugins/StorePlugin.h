#pragma once

#include "services/pendra/Plugin.h"

namespace Quenlo::Pendra {

/// In-app purchases. Every event carries JSON.
class IStorePlugin {
public:
    Event<const std::string&> OnBuyComplete;
    Event<const std::string&> OnBuyPending;
    Event<const std::string&> OnBuyFail;
    Event<const std::string&> OnStoreDataLoad;

    virtual ~IStorePlugin() = default;

    virtual bool IsStoreAvailable() = 0;
    /// `iapIds` are the packs' store ids, joined by ",".
    virtual void StartLoadingStoreData(std::string_view iapIds) = 0;
    /// Answered by exactly one of the three purchase events; a pending purchase may complete later.
    virtual void StartBuying(std::string_view iapId, std::string_view typeId, std::string_view configJson) = 0;
    /// Says that the purchase was credited, so that the store does not deliver it again.
    virtual void ConfirmPurchaseProcessed(std::string_view iapId, const std::optional<std::string>& receiptData) = 0;
    virtual void StartRestoring() = 0;
};

class StorePlugin final : public Plugin, public IStorePlugin {
    QN_TYPE(StorePlugin, Plugin);

    Event<bool> OnPaidUserStatusChanged;

    StorePlugin() : Plugin("getPurchaseManagerWrapper") {}

    bool IsStoreAvailable() override { return Call("isStoreAvailable").AsBool(); }
    void StartLoadingStoreData(std::string_view iapIds) override { Call("startLoadingStoreData", {iapIds}); }

    void StartBuying(std::string_view iapId, std::string_view typeId, std::string_view configJson) override {
        Call("startBuying", {iapId, typeId, configJson});
    }

    void ConfirmPurchaseProcessed(std::string_view iapId, const std::optional<std::string>& receiptData) override {
        Call("confirmPurchaseProcessed", {iapId, receiptData});
    }

    bool IsPaidUser() { return AskOnce(paidUser, "isPaidUser"); }

    // This platform's store restores purchases unasked and promotes none.
    void StartRestoring() override {}
    std::optional<std::string> StartPromotedIapProcess() { return std::nullopt; }

    static void Describe(FieldTable<StorePlugin>& table);

private:
    void ApplyPaidUserStatus(const std::string& text);

    std::optional<bool> paidUser;
};

} // namespace Quenlo::Pendra
