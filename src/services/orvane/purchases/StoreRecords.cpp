/*
 * Ties the members of the store's records to the names and keys under which they are read and
 * written. A purchase has two tables over the same members: its own with short keys, and that of
 * the derived message type with the keys the plugin sends. A message parsed through the second can
 * therefore be handed on as a plain `Purchase` without copying fields across.
 */
#include "services/orvane/purchases/StoreRecords.h"

#include "core/fields/FieldTable.h"

namespace Quenlo::Orvane {

void StoreIapPack::Describe(FieldTable<StoreIapPack>& table) {
    table.Field("Id", "id", &StoreIapPack::Id);
    table.Field("FormattedPrice", "formattedPrice", &StoreIapPack::FormattedPrice);
    table.Field("IsSubscribed", "subscribed", &StoreIapPack::IsSubscribed);
    table.Field("Price", "price", &StoreIapPack::Price);
}

void Purchase::Describe(FieldTable<Purchase>& table) {
    table.Field("ReceiptData", &Purchase::ReceiptData);
    table.Field("Payload", &Purchase::Payload);
    table.Field("IapPackId", "id", &Purchase::IapPackId);
    table.Field("TransactionId", "tId", &Purchase::TransactionId);
    table.Field("Price", "p", &Purchase::Price);
    table.Field("CurrencyId", "cId", &Purchase::CurrencyId);
}

// Hides the base's `Describe`, so the type that is asked for decides the keys: the transaction is
// "transactionId" here and "tId" there. A member added to `Purchase` needs a line in both tables
// to be covered by both.
void StoreManagerBuyCompleteData::Describe(FieldTable<StoreManagerBuyCompleteData>& table) {
    table.Field("Id", "id", &Purchase::IapPackId);
    table.Field("TransactionId", "transactionId", &Purchase::TransactionId);
    table.Field("Price", "price", &Purchase::Price);
    table.Field("CurrencyId", "currencyId", &Purchase::CurrencyId);
    table.Field("ReceiptData", "receiptData", &Purchase::ReceiptData);
    table.Field("Payload", "payload", &Purchase::Payload);
}

void SubscriptionPreferences::Describe(FieldTable<SubscriptionPreferences>& table) {
    table.Field("ActiveSubscriptionId", "aSID", &SubscriptionPreferences::ActiveSubscriptionId);
    table.Field("ExpiredSubscriptionId", "eSID", &SubscriptionPreferences::ExpiredSubscriptionId);
    table.Field("LastAwardedDate", "lAD", &SubscriptionPreferences::LastAwardedDate);
    table.Field("ExpiryDate", "eD", &SubscriptionPreferences::ExpiryDate);
}

} // namespace Quenlo::Orvane
