#pragma once

#include "core/fields/Reflected.h"
#include "core/time/DateTime.h"

#include <optional>
#include <string>

namespace Quenlo::Orvane {

/// The store's listing of one pack.
struct StoreIapPack {
    std::optional<std::string> Id;
    /// Ready to be shown, in the player's currency.
    std::optional<std::string> FormattedPrice;
    bool IsSubscribed = false;
    float Price = 0;

    bool operator==(const StoreIapPack&) const = default;
    static void Describe(FieldTable<StoreIapPack>& table);
};

/// A purchase that the store has completed. It lives in memory only: the store delivers it again until it is confirmed.
struct Purchase {
    std::optional<std::string> IapPackId;
    std::optional<std::string> TransactionId;
    double Price = 0;
    std::optional<std::string> CurrencyId;
    std::optional<std::string> ReceiptData;
    std::optional<std::string> Payload;

    bool operator==(const Purchase& other) const {
        return IapPackId == other.IapPackId && TransactionId == other.TransactionId;
    }

    static void Describe(FieldTable<Purchase>& table);
};

/// A purchase under the keys of the store's message.
struct StoreManagerBuyCompleteData : Purchase {
    static void Describe(FieldTable<StoreManagerBuyCompleteData>& table);
};

/// The state of a subscription. Nothing sells one.
struct SubscriptionPreferences {
    std::optional<std::string> ActiveSubscriptionId;
    std::optional<std::string> ExpiredSubscriptionId;
    DateTime LastAwardedDate;
    DateTime ExpiryDate;

    static void Describe(FieldTable<SubscriptionPreferences>& table);
};

} // namespace Quenlo::Orvane
