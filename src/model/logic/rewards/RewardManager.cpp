/*
 * Brings rewards from purchases and backend grants into the queue, and pays them out once a screen
 * has presented them. Backend items pass `CanConvert` before they become content, and sticker
 * packs are opened at that point, so what waits in the queue is already drawn. Payment goes
 * through `RewardPayout`, after which the queue is told that the reward is settled. Buying running
 * boxes with gold works directly on the balances and bypasses the queue.
 */
#include "model/logic/rewards/RewardManager.h"

#include "analytics/GcEvents.h"
#include "core/log/Log.h"
#include "model/config/RewardItemTypes.h"
#include "model/config/catalogs/CurrencyCatalog.h"
#include "model/config/catalogs/StoreCatalogs.h"
#include "model/config/remote/ConfigurationProvider.h"
#include "model/logic/IContext.h"
#include "model/logic/UserContext.h"
#include "model/logic/characters/SkinManager.h"
#include "model/logic/rewards/LootBoxes.h"
#include "model/logic/rewards/RewardPayout.h"
#include "services/orvane/persistence/currency/CurrencyManager.h"
#include "services/orvane/purchases/PurchaseManager.h"

namespace Quenlo::Vantrel {
namespace {

using Orvane::BackendRewardPack;
using enum CurrencyType;

/// Each box is saved and reported by itself, so a fortune would stop the game. What is left buys more next time.
constexpr int64_t MostBoxesAtOnce = 500;

// The gift is fixed here and does not depend on backend items, which is why its handler needs no
// `CanGive`.
std::shared_ptr<RewardContent> MakePreRegistrationGift() {
    return std::make_shared<RewardContent>(RewardContent{.SourceType = RewardContent::SourceTypes::Iap,
                                                         .SourcePack = std::string(PreRegistrationPackId),
                                                         .Currencies = {{HardCurrency, 10}, {Keys, 3}},
                                                         .Skins = {"brolo_roman"}});
}

// Amounts are summed and sticker ids appended, so the draw order and any repeats survive. The
// source fields of `content` stay as they are, and skins are not merged, as a generated box holds
// none.
void Merge(RewardContent& content, const RewardContent& box) {
    for (const auto& [currency, amount] : box.Currencies)
        content.Currencies[currency] += amount;
    content.StickerIds.insert(content.StickerIds.end(), box.StickerIds.begin(), box.StickerIds.end());
}

} // namespace

RewardManager::RewardManager(const IContext& context) : context(context), queue(context.GetServices().Preferences) {}

void RewardManager::Init() {
    Orvane::PurchaseManager<VtIapPack>& purchases = *context.GetServices().PurchaseManager;
    purchases.RegisterConsumablePurchaseBought({this, &RewardManager::OnRewardConsumablePurchaseHandle});
    purchases.RegisterNonConsumablePurchaseBought({this, &RewardManager::OnRewardNonConsumablePurchaseHandle});
}

// This is stricter than `CanConvert`, which lets a currency item of amount 0 through. One bad item
// rejects the whole pack: 100 gold bars beside an unknown skin are refused, although the
// conversion alone would just leave the skin out. The test for an empty list is needed because
// `all_of` is true for one.
bool RewardManager::CanGive(const Pack& pack) const {
    const auto givesSomething = [this](const BackendRewardPack& item) {
        return CanConvert(item) && (item.Type != RewardItemTypes::Currency || item.Amount > 0);
    };
    const auto& items = pack.BackendIapPack.Items;
    return items && !items->empty() && std::ranges::all_of(*items, givesSomething);
}

bool RewardManager::OnRewardConsumablePurchaseHandle(const Pack& pack) {
    if (!CanGive(pack))
        return false;
    // `CanGive` has made sure that the items exist, so they can be dereferenced. The reward is
    // queued before the event is raised, so that listeners already find it waiting.
    QueueReward(BackendRewardsToRewardContent(RewardContent::SourceTypes::Iap, pack.IapPack->GetId(),
                                              *pack.BackendIapPack.Items));
    OnRewardConsumablePurchase.Raise(pack);
    return true;
}

bool RewardManager::OnRewardNonConsumablePurchaseHandle(const std::shared_ptr<VtIapPack>& pack) {
    if (pack->GetId() != PreRegistrationPackId)
        return false;
    QueueReward(MakePreRegistrationGift());
    OnRewardNonConsumablePurchase.Raise(pack);
    return true;
}

bool RewardManager::HasOwnedSkin(const Pack& pack) const {
    const SkinManager& skins = context.GetUserContext().GetSkinManager();
    const auto isOwned = [&](const BackendRewardPack& item) {
        if (item.Type != RewardItemTypes::Unlock || !item.Value)
            return false;
        const std::optional<std::string> owner = skins.GetSkinOwner(*item.Value);
        // A skin in the queue is not unlocked until its reward is paid, so the queue is asked as
        // well. Otherwise the same skin could be bought twice before the first is collected.
        return owner && (skins.IsSkinUnlocked(*owner, *item.Value) || queue.HoldsSkin(*item.Value));
    };
    const auto& items = pack.BackendIapPack.Items;
    return items && std::ranges::any_of(*items, isOwned);
}

// The conversion dereferences the item's currency or value on the strength of this answer, so a
// type accepted here must have its value checked here and a branch of its own there. For an
// unlock, `Value` is a skin id and the currency found above plays no part.
bool RewardManager::CanConvert(const BackendRewardPack& item) const {
    const std::optional<CurrencyType> currency = FindCurrency(item);
    if (item.Type == RewardItemTypes::Currency)
        return currency && IsSpendable(*currency);
    if (item.Type == RewardItemTypes::StickerPack)
        return currency && IsLootBox(*currency);
    return item.Type == RewardItemTypes::Unlock && item.Value &&
           context.GetUserContext().GetSkinManager().GetSkinOwner(*item.Value);
}

std::optional<CurrencyType> RewardManager::FindCurrency(const BackendRewardPack& item) const {
    const CurrencyCatalog& currencies = context.GetUserContext().GetCurrencyCatalog();
    if (!item.Value || !currencies.ContainsEntryWithBackendId(*item.Value))
        return std::nullopt;
    return currencies.GetCurrencyTypeByBackendId(*item.Value);
}

std::shared_ptr<RewardContent>
RewardManager::BackendRewardsToRewardContent(RewardContent::SourceTypes sourceType,
                                             std::optional<std::string> sourcePack,
                                             const std::vector<BackendRewardPack>& items) const {
    RewardContent content{.SourceType = sourceType, .SourcePack = std::move(sourcePack)};
    for (const BackendRewardPack& item : items) {
        if (!CanConvert(item))
            Log::Warning("The reward {} \"{}\" cannot be given", item.Type.value_or(""), item.Value.value_or(""));
        else if (item.Type == RewardItemTypes::Currency)
            content.Currencies[*FindCurrency(item)] += item.Amount;
        else if (item.Type == RewardItemTypes::StickerPack)
            Merge(content, *context.GetUserContext().GetLootBoxes().GenerateLootBoxContent(*FindCurrency(item), true));
        else
            content.Skins.push_back(*item.Value);
    }
    return std::make_shared<RewardContent>(std::move(content));
}

void RewardManager::GiveRewardsToPlayer(RewardContent& content) {
    // Paying comes before settling, and both happen in this one call, which keeps the balances and
    // the stored queue within the same frame. Paying also changes `content`, whose gold then
    // includes the duplicates.
    RewardPayout(context.GetUserContext(), content).Pay();
    queue.Settle(content);
}

int64_t RewardManager::BuyLootBoxesWithGoldBars() {
    const UserContext& player = context.GetUserContext();
    for (int64_t bought = 0; bought < MostBoxesAtOnce; ++bought) {
        // The count is read anew each time, because the box just bought raises it and with it the
        // price. With 25 gold bars and prices of 10, 12 and 14, two boxes are bought, 3 bars
        // remain and the result is 2.
        const int64_t boxesReceived = player.GetCurrencyAccount(RunningBoxes).CumulativeCredit;
        const int64_t price = context.GetConfigurationProvider().GetRunningBoxPrice(boxesReceived);
        // A price of zero or less ends the loop, as it would otherwise hand out boxes for nothing
        // up to the limit.
        if (price <= 0 || price > player.GetCurrencyBalance(GoldBars))
            return bought;
        BuyLootBox(price);
    }
    return MostBoxesAtOnce;
}

void RewardManager::BuyLootBox(int64_t price) {
    UserContext& player = context.GetUserContext();
    if (player.GetCurrencyBalance(GoldBars) < price)
        return;
    GcBountyBoxData boxData = player.GetGcBountyBoxData();
    // The snapshot was taken before the purchase, so the new box is added by hand. Both events
    // then report the same count, with this box included.
    ++boxData.CumulativeRunningBoxesEarned;
    player.GotCurrency(RunningBoxes, 1, GcBountyBoxBoxInflow{BoxInflowItem::Conversion, boxData});
    player.TakeCurrency(GoldBars, price, GcConversionSpendGoldBars{boxData});
}

} // namespace Quenlo::Vantrel
