/*
 * Credits one reward to one player, and writes the outcome for the stickers back into the content
 * for the screen to show. Stickers are sorted into new and duplicate against the player's
 * collection, which grows as they are handled. The duplicates' worth is paid as gold under an
 * event of its own, and the reward's remaining gold and resources follow under the event of the
 * box. Since the content is changed on the way, `Pay` must run once for each reward.
 */
#include "model/logic/rewards/RewardPayout.h"

#include "analytics/GcEvents.h"
#include "analytics/ScreenEvents.h"
#include "core/containers/IsListed.h"
#include "core/log/Log.h"
#include "model/data/VtVantrelUser.h"
#include "model/logic/CurrencyExchange.h"
#include "model/logic/UserContext.h"
#include "model/logic/characters/SkinManager.h"
#include "model/logic/rewards/Stickers.h"
#include "model/logic/time_machine/TimeMachine.h"
#include "services/orvane/analytics/IGcTemplate.h"

namespace Quenlo::Vantrel {
namespace {

using enum CurrencyType;

constexpr std::pair<CurrencyType, KeysInflowItem> KeyItemsBySource[] = {
    {Keys, KeysInflowItem::KeysVideo},
    {RunningBoxes, KeysInflowItem::RunningBox},
    {PremiumBoxes, KeysInflowItem::PremiumBox},
    {EpicBoxes, KeysInflowItem::EpicBox},
    {TimeMachineBoxes, KeysInflowItem::TimeMachineBox},
};

KeysInflowItem GetKeyItem(const RewardContent& content) {
    if (content.SourceType == RewardContent::SourceTypes::Roulette)
        return KeysInflowItem::Roulette;
    // Purchased and granted rewards leave `SourceCurrency` at its default, which might match an
    // entry by chance, so the source type is tested too. They end up as `TimeOut`.
    for (const auto& [source, item] : KeyItemsBySource)
        if (content.SourceType == RewardContent::SourceTypes::Currency && content.SourceCurrency == source)
            return item;
    return KeysInflowItem::TimeOut;
}

} // namespace

void RewardPayout::Pay() {
    PayKeys();
    if (const int64_t* amount = content.Currencies.Find(HardCurrency))
        player.GotCurrency(HardCurrency, *amount, GetBoxEvent());
    PayStickers();
    // Stickers must be paid first, as that adds the duplicates' worth to the gold entry and
    // credits it. With 5 gold bars drawn and duplicates worth 5, the entry is 10 by now, and only
    // the other 5 are credited here.
    CreditIfAny(GoldBars, content.GetAmount(GoldBars) - content.GetTotalDuplicatesValue());
    for (const CurrencyType resource : ResourcesCurrencyTypes)
        CreditIfAny(resource, content.GetAmount(resource));
    player.GetTimeMachine().AddCurrentLevelEvent();
    for (const std::string& skinId : content.Skins)
        UnlockSkin(skinId);
}

void RewardPayout::PayKeys() {
    if (const int64_t* amount = content.Currencies.Find(Keys))
        player.GotCurrency(Keys, *amount, GcKeysInflow{GetKeyItem(content), player.GetGcBountyBoxData()});
}

void RewardPayout::PayStickers() {
    const Stickers& stickers = player.GetStickers();
    std::vector<std::string> newIds;
    std::vector<std::string> duplicateIds;
    std::vector<int64_t> duplicateValues;
    for (const std::string& promisedId : content.StickerIds) {
        const std::optional<StickerData> sticker = FindSticker(promisedId);
        if (!sticker)
            continue;
        const std::string& id = sticker->StickerId;
        // New stickers join the collection inside the loop, so one that comes twice in the same
        // reward is new the first time and a duplicate the second.
        if (Owns(id)) {
            duplicateIds.push_back(id);
            duplicateValues.push_back(player.GetCurrencyExchange().ExchangeCurrency(sticker->Rarity, GoldBars, 1));
        } else {
            newIds.push_back(id);
            player.GetUser().UserStickers.push_back(id);
        }
        // This must follow the update of the collection, so that the sticker that completes an
        // album is counted. It runs for duplicates as well, and reports the album's progress for
        // each sticker.
        AdvanceAlbum(sticker->SkinId);
    }

    content.OnStickersAwarded(stickers.GetSortedStickerData(newIds), stickers.GetSortedStickerData(duplicateIds),
                              std::move(duplicateValues), GoldBars);
    // The counts come from the lists that `OnStickersAwarded` has just filled, so this cannot move
    // above it.
    for (const CurrencyType rarity : {CommonSticker, RareSticker, EpicSticker, LegendarySticker})
        PayRarity(rarity);
    if (!duplicateIds.empty())
        player.GotCurrency(GoldBars, content.GetTotalDuplicatesValue(),
                           GcConversionGoldFromDuplicates{player.GetGcBountyBoxData()});
}

// A promised sticker that no longer exists is replaced by a random common one, which may itself be
// a duplicate. The result is empty only if that draw yields nothing or an unknown id, and the
// caller then skips the sticker. `StickerIds` keeps the promised id either way.
std::optional<StickerData> RewardPayout::FindSticker(const std::string& id) const {
    const Stickers& stickers = player.GetStickers();
    if (const std::optional<StickerData> sticker = stickers.GetStickerData(id))
        return sticker;
    Log::Warning("The reward's sticker \"{}\" does not exist any more", id);
    const std::vector<std::string> drawn =
        stickers.GetRandomWeightedStickers({.CurrencyType = CommonSticker, .Amount = 1});
    return drawn.empty() ? std::nullopt : stickers.GetStickerData(drawn.front());
}

// Two new rare stickers and one duplicate add 2 to the `RareSticker` balance and post a conversion
// of 1.
void RewardPayout::PayRarity(CurrencyType rarity) {
    CreditIfAny(rarity, std::ranges::count(content.NewStickers, rarity, &StickerData::Rarity));
    if (const int64_t duplicates = std::ranges::count(content.DuplicateStickers, rarity, &StickerData::Rarity)) {
        // Duplicates never enter the rarity's account, so there is no balance to report.
        const Orvane::IGcTemplate conversion = GcConversionStickersIntoGold{player.GetGcBountyBoxData()};
        conversion.Post(std::string(EnumText(rarity)), duplicates, 0);
    }
}

void RewardPayout::AdvanceAlbum(const std::string& albumId) {
    const StickerList album = player.GetStickers().GetStickersInAlbum(albumId);
    const int64_t ownedCount =
        std::ranges::count_if(album, [this](const StickerData& sticker) { return Owns(sticker.StickerId); });
    // An album shares its id with the skin that it unlocks. With 8 of 9 stickers owned nothing
    // happens, and the ninth unlocks it. A duplicate from a full album asks for the unlock again,
    // so `UnlockSkin` has to cope with a skin that the player already has.
    if (ownedCount == std::ssize(album))
        UnlockSkin(albumId);
    PostEvent(CharacterSelectionUpgradeAlbum{albumId, ownedCount, std::ssize(album), player.GetGcBountyBoxData()});
}

void RewardPayout::UnlockSkin(const std::string& skinId) {
    SkinManager& skins = player.GetSkinManager();
    if (const std::optional<std::string> owner = skins.GetSkinOwner(skinId))
        skins.TryUnlockSkin(*owner, skinId);
    else
        Log::Warning("The reward's skin \"{}\" is not active", skinId);
}

bool RewardPayout::Owns(const std::string& stickerId) const {
    return IsListed(player.GetUser().UserStickers, stickerId);
}

// Amounts of zero are dropped so that no inflow is recorded for a currency that the reward does
// not hold.
void RewardPayout::CreditIfAny(CurrencyType currency, int64_t amount) {
    if (amount > 0)
        player.GotCurrency(currency, amount, GetBoxEvent());
}

// The event follows from `SourceCurrency` alone, whatever the source type. A source without a case
// of its own, such as `Keys`, is reported as a premium box.
Orvane::IGcTemplate RewardPayout::GetBoxEvent() const {
    const GcBountyBoxData boxData = player.GetGcBountyBoxData();
    switch (content.SourceCurrency) {
    case RunningBoxes:
        return GcOpenBoxRunningBox{boxData};
    case EpicBoxes:
        return GcOpenBoxInstantBox{BoxTypeEnum::EpicBox, boxData};
    case TimeMachineBoxes:
    case TimeMachineThickBoxes:
        return GcOpenBoxInstantBox{BoxTypeEnum::TimeMachineBox, boxData};
    default:
        return GcOpenBoxInstantBox{BoxTypeEnum::PremiumBox, boxData};
    }
}

} // namespace Quenlo::Vantrel
