#pragma once

#include "core/events/Delegate.h"
#include "model/config/remote/CdnItems.h"

namespace Quenlo::Orvane {
template <class T>
class CdnConfigurationManager;
class IPreferences;
} // namespace Quenlo::Orvane

namespace Quenlo::Vantrel {

class CurrencyCatalog;

/// Holds the three current content-delivery lists, and refuses one that the game could not be played with. The level
/// list can be pinned, so that the goals of a player who is under way do not move.
class CdnItemConfigs : public Trackable {
public:
    /// The pin. While it is on, the last level list applied without it stands in for every delivered one.
    bool IgnoreNewVersionsOfTimeMachineLevelsConfig = false;

    explicit CdnItemConfigs(std::shared_ptr<const CurrencyCatalog> currencies);

    /// `onChanged` gets each accepted list, even one that the pin sets aside; the first three come at once.
    void Init(Orvane::CdnConfigurationManager<CdnItems>& manager, Orvane::IPreferences& preferences,
              const Callback<const CdnItemList&>& onChanged);

    /// Null before `Init`. A list never changes; a delivery replaces it.
    const std::shared_ptr<TimeMachineLevelList>& GetTimeMachineLevelsConfig() const { return levels; }
    const std::shared_ptr<WeightedRewardList>& GetRewardConfigs() const { return rewards; }
    const std::shared_ptr<StickerList>& GetStickerConfigs() const { return stickers; }

private:
    bool ApplyLevels(const std::shared_ptr<TimeMachineLevelList>& delivered);
    bool ApplyRewards(const std::shared_ptr<WeightedRewardList>& delivered);
    bool ApplyStickers(const std::shared_ptr<StickerList>& delivered);

    std::shared_ptr<TimeMachineLevelList> ReadPinnedLevels() const;
    bool IsPlayable(const TimeMachineLevelList& list) const;

    std::shared_ptr<const CurrencyCatalog> currencies;
    Ref<Orvane::IPreferences> preferences;
    Callback<const CdnItemList&> onChanged;
    std::shared_ptr<TimeMachineLevelList> levels;
    std::shared_ptr<WeightedRewardList> rewards;
    std::shared_ptr<StickerList> stickers;
};

} // namespace Quenlo::Vantrel
