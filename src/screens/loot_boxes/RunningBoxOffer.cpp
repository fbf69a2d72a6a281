/*
 * Supplies the steps for opening a running box with a key or a video, with all lasting state kept
 * in the player's context. SpendVideoKey settles the key and TakeBox settles the box. TakeBox does
 * not touch the key balance, so a caller has to spend the key separately.
 */
#include "screens/loot_boxes/RunningBoxOffer.h"

#include "analytics/GcEvents.h"
#include "model/config/catalogs/RewardCatalogs.h"
#include "model/logic/UserContext.h"
#include "model/logic/rewards/LootBoxKeyProvider.h"
#include "model/logic/rewards/LootBoxes.h"
#include "model/logic/rewards/RewardManager.h"
#include "model/logic/time_machine/TimeMachine.h"
#include "screen_base/Context.h"
#include "services/orvane/ads/video/VideoAdManager.h"
#include "services/orvane/analytics/IGcTemplate.h"
#include "services/orvane/persistence/currency/CurrencyAccount.h"
#include "wiring/OrvaneContext.h"

namespace Quenlo::Vantrel::RunningBoxOffer {

void ReportOffer(const Orvane::IVideoOfferTemplate& stage) {
    OrvaneContext::Get().VideoAdManager->ReportEvent(stage, Placement);
}

InstantKeyData DescribeKeys(const UserContext& player) {
    const Orvane::CurrencyAccount& keys = player.GetCurrencyAccount(CurrencyType::Keys);
    // The totals are read from the currency accounts, and a box counts as opened through the debit
    // of its currency.
    return {.CumulativeKeysEarned = keys.CumulativeCredit,
            .CumulativeKeysUsed = keys.CumulativeDebit,
            .CumulativeRunningBoxesOpened = player.GetCurrencyAccount(CurrencyType::RunningBoxes).CumulativeDebit,
            .TimeMachineLevel = player.GetTimeMachine().GetCurrentLevelNumber(),
            .TimeMachineLevelProgress = player.GetTimeMachine().GetAnalyticsProgress(),
            .TimeUntilNewKey = player.GetLootBoxKeyProvider().GetMinutesTillNewKey()};
}

void SpendVideoKey(UserContext& player) {
    // The credit comes before the removal, so there is a key to remove even when the balance was
    // 0.
    player.GotCurrency(CurrencyType::Keys, 1, GcKeysInflow{KeysInflowItem::KeysVideo, player.GetGcBountyBoxData()});
    player.GetLootBoxKeyProvider().RemoveKey();
}

LootBoxRewardStateArgs TakeBox(Context& context, bool throughVideo) {
    UserContext& player = context.GetUserContext();
    GcBountyBoxData boxData = player.GetGcBountyBoxData();
    // Counts this box in the local data before the outflow event is built: a count of 3 is
    // reported as 4.
    ++boxData.CumulativeRunningBoxesOpened;
    player.TakeCurrency(CurrencyType::RunningBoxes, 1,
                        GcBountyBoxBoxOutflow{throughVideo ? BoxOutflowItem::Video : BoxOutflowItem::Keys, boxData});

    const auto contents = player.GetLootBoxes().GenerateLootBoxContent(CurrencyType::RunningBoxes, true);
    // The same contents are stored and returned, so the reward screen shows what the player was
    // given. A second draw could differ.
    context.GetRewardManager().StorePaidBox(contents);
    return {.LootBoxCatalogEntry = context.GetCatalogs().LootBoxCatalog->GetEntry("RunningBox"),
            .OpeningThroughVideo = throughVideo,
            .RewardContent = contents};
}

} // namespace Quenlo::Vantrel::RunningBoxOffer
