/*
 * Receives the level, reward and sticker lists from the delivery manager and keeps the latest
 * usable one of each. `Init` registers one handler per list; a handler either refuses a delivery
 * by returning false, which leaves the current list in place, or stores it and tells the listener.
 * Levels take an extra step through the preferences, where a copy is kept for the pin.
 */
#include "model/config/remote/CdnItemConfigs.h"

#include "core/containers/IsListed.h"
#include "core/json/TryFromJson.h"
#include "model/config/CurrencyKinds.h"
#include "model/config/RewardConfigs.h"
#include "model/config/catalogs/EraCatalog.h"
#include "services/orvane/cdn/CdnConfigurationManager.h"
#include "services/orvane/preferences/IPreferences.h"

#include <algorithm>

namespace Quenlo::Vantrel {
namespace {

constexpr std::string_view PinnedLevelsKey = "TimeMachineLevelsConfig";

// Delivered and default lists go through the same handler, so a default has to pass the same
// checks.
template <class List>
Orvane::ItemConfigListener<List> ListenWith(CdnItemConfigs* owner,
                                            bool (CdnItemConfigs::*apply)(const std::shared_ptr<List>&)) {
    return {.UpdateItemConfig = {owner, apply}, .UpdateItemConfigToDefault = {owner, apply}};
}

// A loot box is judged by its currency; for other rewards the amount is read as an era level.
bool CanBeGiven(const TimeMachineLevelReward& reward) {
    const bool isBox = reward.Type == TimeMachineLevelReward::RewardType::TimeMachineLootBox;
    return isBox ? IsLootBox(reward.CurrencyType) : EraCatalog::IsEraLevel(reward.Amount);
}

} // namespace

CdnItemConfigs::CdnItemConfigs(std::shared_ptr<const CurrencyCatalog> currencies) : currencies(std::move(currencies)) {}

void CdnItemConfigs::Init(Orvane::CdnConfigurationManager<CdnItems>& manager, Orvane::IPreferences& store,
                          const Callback<const CdnItemList&>& listener) {
    // Both are set before registering, because registration triggers the handlers at once and they
    // use them.
    preferences = store;
    onChanged = listener;
    manager.RegisterAndTriggerItemConfigListener(ListenWith(this, &CdnItemConfigs::ApplyLevels),
                                                 CdnItems::KVMN4_TIME_MACHINE_LEVELS);
    manager.RegisterAndTriggerItemConfigListener(ListenWith(this, &CdnItemConfigs::ApplyRewards),
                                                 CdnItems::KVMN4_REWARDS);
    manager.RegisterAndTriggerItemConfigListener(ListenWith(this, &CdnItemConfigs::ApplyStickers),
                                                 CdnItems::KVMN4_STICKERS);
}

bool CdnItemConfigs::ApplyLevels(const std::shared_ptr<TimeMachineLevelList>& delivered) {
    if (!delivered || !IsPlayable(*delivered))
        return false;
    // Null means that the pin is off or that no playable copy is stored. The delivered list is
    // then adopted and saved, so turning the pin on later finds it.
    levels = ReadPinnedLevels();
    if (!levels) {
        levels = delivered;
        preferences->Set(PinnedLevelsKey, ToJson(*delivered));
        preferences->Save();
    }
    onChanged(delivered);
    return true;
}

bool CdnItemConfigs::ApplyRewards(const std::shared_ptr<WeightedRewardList>& delivered) {
    using Reward = BackendWeightedRewardConfig;
    // There have to be at least as many usable rewards as the roulette has sectors; unusable ones
    // may be in the list but do not count.
    if (!delivered || std::ranges::count_if(*delivered, &Reward::IsUsableOnRoulette) < Reward::RouletteSectorCount)
        return false;
    rewards = delivered;
    onChanged(delivered);
    return true;
}

bool CdnItemConfigs::ApplyStickers(const std::shared_ptr<StickerList>& delivered) {
    // A list without the tutorial album is refused.
    if (!delivered || !IsListed(*delivered, TutorialAlbumId, &StickerData::SkinId))
        return false;
    stickers = delivered;
    onChanged(delivered);
    return true;
}

std::shared_ptr<TimeMachineLevelList> CdnItemConfigs::ReadPinnedLevels() const {
    if (!IgnoreNewVersionsOfTimeMachineLevelsConfig)
        return nullptr;
    auto pinned = TryFromJson<TimeMachineLevelList>(preferences->GetString(PinnedLevelsKey));
    // The stored text is checked like a delivery, since it may not parse or may no longer be
    // playable. In both cases the caller falls back to the delivered list.
    return pinned && IsPlayable(*pinned) ? std::make_shared<TimeMachineLevelList>(std::move(*pinned)) : nullptr;
}

bool CdnItemConfigs::IsPlayable(const TimeMachineLevelList& list) const {
    try {
        // One reward that cannot be given refuses the whole list, and so does an exception on the
        // way. A level without a reward is tested with an empty pack.
        for (const BackendTimeMachineLevelConfig& level : list)
            if (!CanBeGiven(
                    TimeMachineLevelReward::Create(level.Reward.value_or(Orvane::BackendRewardPack()), *currencies)))
                return false;
    } catch (const Exception&) {
        return false;
    }
    // The loop accepts an empty list, so it is refused here.
    return !list.empty();
}

} // namespace Quenlo::Vantrel
