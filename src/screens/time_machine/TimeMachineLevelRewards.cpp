/*
 * Turns a level's reward into changes to the player's data and a screen to present next.
 * GiveLevelReward picks one of three ways: a box is credited, spent and drawn at once, while an
 * era or a special path is unlocked and saved before its run is prepared. In each case the
 * player's data changes before the screen object is made, so the caller only has to present the
 * result.
 */
#include "screens/time_machine/TimeMachineLevelRewards.h"

#include "analytics/GcEvents.h"
#include "analytics/TimeMachineEvents.h"
#include "core/containers/IsListed.h"
#include "core/random/Random.h"
#include "model/config/catalogs/EraCatalog.h"
#include "model/config/catalogs/RewardCatalogs.h"
#include "model/data/VtVantrelUser.h"
#include "model/logic/UserContext.h"
#include "model/logic/rewards/LootBoxes.h"
#include "model/logic/rewards/RewardManager.h"
#include "model/logic/rewards/Stickers.h"
#include "screen_base/Context.h"
#include "screens/rewards/LootBoxRewardStateController.h"
#include "screens/run/RunnerStateController.h"
#include "services/orvane/analytics/IGcTemplate.h"

#include <algorithm>

namespace Quenlo::Vantrel {

using namespace Runner;
using RewardType = TimeMachineLevelReward::RewardType;

namespace {

void AddOneOf(const StickerList& stickers, RewardContent& content) {
    if (!stickers.empty())
        content.StickerIds.push_back(stickers[Random::Shared().Next(static_cast<int>(stickers.size()))].StickerId);
}

/// The first box is fixed, and starts two albums. A sticker of the first of them stands in for it.
std::shared_ptr<RewardContent> DrawBox(const UserContext& player, CurrencyType box) {
    constexpr int FirstBoxKeys = 2;
    constexpr int FirstBoxHardCurrency = 5;
    const auto isOwned = [&](const StickerData& sticker) {
        return IsListed(player.GetUser().UserStickers, sticker.StickerId);
    };
    const StickerList pirate = player.GetStickers().GetStickersInAlbum("sefine_pirate");
    // GiveLootBoxReward has already spent the box, so the count includes it: 1 means that the box
    // being drawn is the first.
    const bool isFirst = player.GetCurrencyAccount(box).CumulativeDebit == 1;
    if (!isFirst || std::ranges::any_of(pirate, isOwned))
        return player.GetLootBoxes().GenerateLootBoxContent(box, true);

    StickerList dino = player.GetStickers().GetStickersInAlbum("pello_dino");
    // Only this album needs filtering, since the check above has ruled out any owned pirate
    // sticker. If the player owns the whole album, the list ends up empty and AddOneOf adds
    // nothing.
    std::erase_if(dino, isOwned);
    const auto content = std::make_shared<RewardContent>();
    content->SourceCurrency = box;
    content->Currencies[CurrencyType::Keys] = FirstBoxKeys;
    content->Currencies[CurrencyType::HardCurrency] = FirstBoxHardCurrency;
    AddOneOf(pirate, *content);
    AddOneOf(dino, *content);
    return content;
}

std::shared_ptr<IStateBase> GiveLootBoxReward(Context& context, CurrencyType box) {
    UserContext& player = context.GetUserContext();
    // Taken before both currency calls, so the two events carry the same starting state. The
    // credit and the debit cancel out in the balance, but the debit still counts in
    // CumulativeDebit, which DrawBox reads.
    const GcBountyBoxData before = player.GetGcBountyBoxData();
    player.GotCurrency(box, 1, GcBountyBoxBoxInflow{BoxInflowItem::LevelUp, before});
    player.TakeCurrency(box, 1, GcBountyBoxBoxOutflow{BoxOutflowItem::Instant, before});

    const LootBoxRewardStateArgs opening{
        .LootBoxCatalogEntry = context.GetCatalogs().LootBoxCatalog->GetEntry("TimeMachineBox"),
        .RewardContent = DrawBox(player, box),
        .SourceScreen = LootBoxRewardStateArgs::SourceScreens::TimeMachine,
    };
    // The stored content and the content on the screen are one shared object, so the player sees
    // exactly what was stored.
    context.GetRewardManager().StorePaidBox(opening.RewardContent);
    return std::make_shared<LootBoxRewardStateController>(context, opening);
}

// Era levels count from 1 and catalogue entries from 0, so level 3 is entry 2. Level 0 would
// throw.
const EraCatalogEntry& GetEra(const Context& context, int eraLevel) {
    return *context.GetCatalogs().EraCatalog->GetAllEntries().at(eraLevel - 1);
}

RunnerStateArgs LoadRun(const UserContext& player, const EraCatalogEntry& era, RunnerStartType type) {
    RunnerStateArgs run = PrepareRun(player, era, type, SourceScreenEnum::TimeMachine);
    LoadStartingEra(*run.WorldAssetsLoader, era);
    return run;
}

RunnerStateArgs PrepareEraUnlockArgs(const Context& context, int eraLevel) {
    UserContext& player = context.GetUserContext();
    const std::vector<int>& unlocked = player.GetUser().UnlockedEraLevels;
    // Read before UnlockEra, because afterwards the last entry of the player's list would be the
    // new era. With 1 and 2 unlocked and 3 to come, the run starts in era 2 and names era 3 as the
    // one it unlocks.
    const EraCatalogEntry& previous = GetEra(context, unlocked.at(unlocked.size() - 1));
    player.UnlockEra(eraLevel);
    player.SaveUser();

    RunnerStateArgs run = LoadRun(player, previous, RunnerStartType::EraUnlock);
    run.UnlockingEra = GetEra(context, eraLevel).Id;
    PostEvent(UnlockEra{run.UnlockingEra, eraLevel});
    return run;
}

RunnerStateArgs PrepareSpecialPathUnlockArgs(const Context& context, const TimeMachineLevelReward& reward) {
    UserContext& player = context.GetUserContext();
    const int eraLevel = reward.GetEraLevel();
    player.UnlockSpecialPath(eraLevel);
    player.SaveUser();
    PostEvent(UnlockSpecialPath{reward.Id, eraLevel});

    RunnerStateArgs run = LoadRun(player, GetEra(context, eraLevel), RunnerStartType::SpecialPathUnlock);
    run.OpenComplianceOnQuit = eraLevel == 1;
    return run;
}

} // namespace

std::shared_ptr<IStateBase> GiveLevelReward(Context& context, const TimeMachineLevelReward& reward) {
    if (reward.Type == RewardType::TimeMachineLootBox)
        return GiveLootBoxReward(context, reward.CurrencyType);
    // Whatever is neither a box nor an era is handled as a special path, so a new reward type
    // needs its own branch before this.
    const RunnerStateArgs run = reward.Type == RewardType::Era ? PrepareEraUnlockArgs(context, reward.GetEraLevel())
                                                               : PrepareSpecialPathUnlockArgs(context, reward);
    return std::make_shared<RunnerStateController>(context, run);
}

} // namespace Quenlo::Vantrel
