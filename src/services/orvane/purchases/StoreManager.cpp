/*
 * Turns the text messages of the store plugin into typed events, and passes orders, confirmations
 * and restore requests on to it unchanged. A purchase outcome comes in through one of three
 * private handlers, which parse the text and raise the matching public event in the same call. No
 * purchase is remembered here; the listeners have to do that.
 */
#include "services/orvane/purchases/StoreManager.h"

#include "core/json/Json.h"
#include "core/text/Strings.h"
#include "services/orvane/lifecycle/LifecycleEventHandler.h"
#include "services/pendra/Publishing.h"
#include "services/pendra/plugins/StorePlugin.h"

namespace Quenlo::Orvane {
namespace {

/// The name and the text of an object's first member; both are empty when it has none.
std::pair<std::string, std::string> ReadFirstMember(const std::string& data) {
    const JsonValue message = JsonValue::Parse(data);
    // This refers into `message`, which dies on return, so the result holds copies of the strings.
    const JsonValue::Members& members = message.AsObject();
    if (members.empty())
        return {};
    return {members.front().first, members.front().second.AsText()};
}

} // namespace

StoreManager::StoreManager(const Ref<Pendra::IStorePlugin>& storePlugin,
                           const Ref<StoreIapPackManager>& storeIapPackManager, std::vector<std::string> iapIds)
    : storePlugin(storePlugin), storeIapPackManager(storeIapPackManager), storeIapIds(std::move(iapIds)) {
    // The handlers are attached before the first load, so an answer that comes during that call is
    // heard.
    storePlugin->OnBuyComplete.Add(this, &StoreManager::BuyComplete);
    storePlugin->OnBuyFail.Add(this, &StoreManager::BuyFail);
    storePlugin->OnBuyPending.Add(this, &StoreManager::BuyPending);
    StartLoadingStoreData(true);
    LifecycleEventHandler::RegisterOnResume({this, [this] { StartLoadingStoreData(false); }});
}

void StoreManager::StartLoadingStoreData(bool force) {
    // Being forced skips only the readiness check, never the one for subscription groups.
    if (Pendra::Publishing::IsSubscriptionBasedGroup() || (!force && storeIapPackManager->IsReady()))
        return;
    // With the store unavailable nothing is scheduled; the next resume is the next try. The ids
    // "a" and "b" go out as "a,b".
    if (storePlugin->IsStoreAvailable())
        storePlugin->StartLoadingStoreData(Join(storeIapIds, ","));
}

void StoreManager::StartBuying(std::string_view packId, std::string_view typeId, std::string_view config) {
    storePlugin->StartBuying(packId, typeId, config);
}

void StoreManager::ConfirmPurchaseProcessed(std::string_view iapId, const std::optional<std::string>& receiptData) {
    storePlugin->ConfirmPurchaseProcessed(iapId, receiptData);
}

void StoreManager::RestorePurchases() {
    storePlugin->StartRestoring();
}

void StoreManager::BuyComplete(const std::string& data) {
    // The optional lets a JSON null come out as nothing instead of as a purchase with empty
    // fields.
    const auto purchase = FromJson<std::optional<StoreManagerBuyCompleteData>>(data);
    if (!purchase)
        throw JsonException("expected a purchase, found null");
    OnBuyComplete.Raise(*purchase);
}

void StoreManager::BuyFail(const std::string& data) {
    // The store id is the member's name and the outcome its value: {"gems":"CANCELED"} raises
    // `OnBuyCancel` with "gems". An empty object gives an empty outcome and ends in the throw.
    const auto [storeId, errorId] = ReadFirstMember(data);
    if (errorId == "CANCELED")
        OnBuyCancel.Raise(storeId);
    else if (errorId == "FAILURE")
        OnBuyError.Raise(storeId);
    else
        throw ArgumentException("Unknown errorId: " + errorId);
}

void StoreManager::BuyPending(const std::string& data) {
    // Here the id is the member's value, not its name as in a failure.
    OnBuyPending.Raise(ReadFirstMember(data).second);
}

} // namespace Quenlo::Orvane
