/*
 * Plays the part of a shop: the constructor registers handlers for the game's calls, and replies
 * go back through `context.Calls.Send`. An accepted purchase passes from the dialog to
 * `FinishBuying`, which stores it and queues its receipt. It is announced by `Deliver` only after
 * a commit has written it, and stays in the saved store until the game confirms it. Pack requests
 * made without a network wait in `wantedPacks` until a `Refresh` finds one.
 */
#include "host/services/StoreService.h"

#include "core/json/JsonValue.h"
#include "core/text/Culture.h"
#include "core/text/Guid.h"
#include "core/text/NumberFormat.h"
#include "core/text/Parse.h"
#include "core/text/Strings.h"
#include "host/HostContent.h"
#include "shell/localization/L10n.h"

namespace Quenlo::Host {

using namespace Engine;

namespace {

constexpr std::string_view PurchaseCountKey = "purchaseCount";

/// "$2.99", or "2,99 $" in a language that writes a decimal comma.
std::string FormatPrice(double dollars) {
    const std::string amount = FormatReal(dollars, "N2");
    return Culture::GetCurrent().DecimalSeparator == "," ? amount + "\u00A0$" : "$" + amount;
}

// The name becomes the key, so a failure reads {"<pack id>": "CANCELED"}, while a pending purchase
// has the fixed key "id".
std::string MakePair(const std::string& name, const std::string& value) {
    return JsonValue(JsonValue::Members{{name, value}}).ToString();
}

std::optional<DialogAnswer> GetScriptedAnswer(PurchaseMode mode) {
    switch (mode) {
    case PurchaseMode::Buy:
        return DialogAnswer::Accept;
    case PurchaseMode::Cancel:
        return DialogAnswer::Decline;
    case PurchaseMode::Fail:
        return DialogAnswer::Fail;
    case PurchaseMode::Pending:
        return DialogAnswer::Pending;
    default:
        return std::nullopt;
    }
}

} // namespace

StoreService::StoreService(HostContext& context) : Service(context) {
    // The store is sorted by receipt, and the padded number in it makes that the order of
    // purchase: 000009 comes before 000010. From 1000000 on, text order no longer follows the
    // numbers.
    for (const auto& [receipt, message] : context.Saved.GetStore(PurchaseStore))
        undelivered.push_back(receipt);
    context.Saved.OnSaved.Add(this, &StoreService::Deliver);

    Switchboard::Methods& store = context.Calls.OfGetter("getPurchaseManagerWrapper");
    store.AnswerAlways("isStoreAvailable", true);
    // The count stays when a confirmed purchase is removed, so this remains true after the first
    // purchase, even a pending one.
    store.Answer("isPaidUser",
                 [&context](const NativeCall&) { return context.Saved.Find(HostStore, PurchaseCountKey).has_value(); });
    store.Handle("startLoadingStoreData", [this](const NativeCall& call) {
        wantedPacks = call[0].AsText();
        ListPacks();
    });
    store.Handle("startBuying", [this](const NativeCall& call) { StartBuying(call[0].AsText(), call[2].AsText()); });
    // The second argument must be the receipt, as that is the key of the entry. `Deliver` skips a
    // receipt whose entry is gone.
    store.Handle("confirmPurchaseProcessed",
                 [&context](const NativeCall& call) { context.Saved.Remove(PurchaseStore, call[1].AsText()); });
}

void StoreService::Refresh() {
    ListPacks();
    // With changes outstanding, the next successful commit calls `Deliver` through `OnSaved`.
    // Without any, a commit raises nothing, so receipts from an earlier launch would wait here for
    // some unrelated save.
    if (!context.Saved.HasUnsavedChanges())
        Deliver();
}

void StoreService::ListPacks() {
    // Without a network the request is kept, and a later one replaces it.
    if (!wantedPacks || !context.Settings.Network)
        return;
    const std::shared_ptr<HostCatalog> catalog = HostCatalog::Load();
    JsonValue::Array packs;
    // Taking the request out first means that it is answered once. Empty parts are dropped, so
    // "a,,b" lists two packs.
    for (const std::string& id : Split(*std::exchange(wantedPacks, std::nullopt), ",", EmptyParts::Drop))
        packs.emplace_back(JsonValue::Members{
            {"id", id},
            {"formattedPrice", FormatPrice(catalog->GetPrice(id))},
            {"subscribed", false},
            {"price", catalog->GetPrice(id)},
        });
    context.Calls.Send("_OnStoreDataLoad", JsonValue(std::move(packs)).ToString());
}

void StoreService::StartBuying(const std::string& packId, const std::string& payload) {
    // The text key uses what follows the last dot: "shop.gems" gives "Pack.gems". Without a dot,
    // `npos + 1` wraps to 0 and the whole id is used.
    const std::string name = L10n::GetText("Pack." + packId.substr(packId.rfind('.') + 1));
    // Being offline overrides the purchase setting with a failure. The callback copies both texts,
    // since the answer may come after the caller's strings are gone.
    context.Dialogs.Show({
        .View = "purchase",
        .Detail = fmt::format("{}\n{}", name, FormatPrice(HostCatalog::Load()->GetPrice(packId))),
        .ScriptedAnswer = context.Settings.Network ? GetScriptedAnswer(context.Settings.Purchase) : DialogAnswer::Fail,
        .WhenClosed = {this, [this, packId, payload](DialogAnswer answer) { FinishBuying(packId, payload, answer); }},
    });
}

void StoreService::FinishBuying(const std::string& packId, const std::string& payload, DialogAnswer answer) {
    // Checked when the answer arrives, not when the dialog opens, so a purchase saved in between
    // counts too. A refusal stays a refusal.
    if (answer != DialogAnswer::Decline && IsSoldOut(packId))
        answer = DialogAnswer::Fail;
    switch (answer) {
    case DialogAnswer::Accept:
        // Nothing is sent yet: the commit that stores the purchase raises `OnSaved`, and that
        // delivers it.
        undelivered.push_back(SavePurchase(packId, payload));
        return;
    case DialogAnswer::Decline:
        return context.Calls.Send("_OnBuyFail", MakePair(packId, "CANCELED"));
    case DialogAnswer::Fail:
        return context.Calls.Send("_OnBuyFail", MakePair(packId, "FAILURE"));
    case DialogAnswer::Pending:
        // By the next launch it is paid.
        SavePurchase(packId, payload);
        return context.Calls.Send("_OnBuyPending", MakePair("id", packId));
    }
}

bool StoreService::IsSoldOut(const std::string& packId) const {
    const auto isOfPack = [&](const auto& purchase) {
        return JsonValue::Parse(purchase.second)["id"].AsText() == packId;
    };
    // Pending purchases count as well, since they are in the same store. A confirmed one has left
    // it and no longer blocks another.
    return HostCatalog::Load()->IsSoldOnce(packId) &&
           std::ranges::any_of(context.Saved.GetStore(PurchaseStore), isOfPack);
}

std::string StoreService::SavePurchase(const std::string& packId, const std::string& payload) {
    const int number = ParseInt(context.Saved.Find(HostStore, PurchaseCountKey).value_or("0")) + 1;
    // The number keeps purchases in order and apart, and the random part does so after a return to the backup.
    const std::string transactionId = fmt::format("SIM.{:06}.{}", number, Guid::NewGuid().ToCompactString());
    // The receipt is both the storage key and the message's "receiptData", which gives the game
    // the key it needs to confirm.
    const std::string receipt = "receipt:" + transactionId;
    const JsonValue purchase = JsonValue::Members{
        {"id", packId},        {"transactionId", transactionId}, {"price", HostCatalog::Load()->GetPrice(packId)},
        {"currencyId", "USD"}, {"receiptData", receipt},         {"payload", payload},
    };
    // No commit comes between these two changes, so the count and the purchase are saved together.
    context.Saved.Set(HostStore, PurchaseCountKey, std::to_string(number));
    context.Saved.Set(PurchaseStore, receipt, purchase.ToString());
    return receipt;
}

/// Only while everything is saved.
void StoreService::Deliver() {
    // Leaving before the queue is emptied keeps the receipts for a later call.
    if (!context.Calls.IsReady())
        return;
    // The queue is emptied before anything is sent, so a call that leads back here neither repeats
    // a receipt nor disturbs the loop.
    for (const std::string& receipt : std::exchange(undelivered, {}))
        if (const std::optional<std::string> purchase = context.Saved.Find(PurchaseStore, receipt))
            context.Calls.Send("_OnBuyComplete", *purchase);
}

} // namespace Quenlo::Host
