#pragma once

#include "engine/assets/Asset.h"
#include "screens/loot_boxes/LootBoxCells.h"

#include <memory>

namespace Quenlo::Vantrel {

class LootBoxCatalog;
class LootBoxOfferUiView;

/// The template for the rows of one type.
class LootBoxUiViewConfig final : public Engine::Asset {
    QN_TYPE(LootBoxUiViewConfig, Asset);

    LootBoxCellType CellType = LootBoxCellType::Runner;
    std::shared_ptr<LootBoxOfferUiView> LootBoxUiView;

    static void Describe(FieldTable<LootBoxUiViewConfig>& table);
};

/// All that the list of offers is made from.
struct LootBoxesStateScrollViewData {
    bool PlayOpeningCellTimelines = false;
    std::shared_ptr<const LootBoxCatalog> Catalog;
    int64_t SoftCurrencyAmount = 0;
    int64_t HardCurrencyAmount = 0;
    int64_t RunningBoxesAmount = 0;
    Orvane::VideoAdAvailabilityStatus VideoAvailabilityStatus = Orvane::VideoAdAvailabilityStatus::Unavailable;
    /// Ever, which says where in `RunningBoxPrices` the player is.
    int64_t ReceivedRunningBoxes = 0;
    std::vector<int64_t> RunningBoxPrices;
    /// A box without a price is not offered.
    int PremiumBoxPrice = 0;
    int EpicBoxPrice = 0;
    Callback<bool> OnOfferShow;
    std::vector<std::shared_ptr<LootBoxUiViewConfig>> LootBoxUiViewConfigs;
    /// The minimum date while no key is on its way.
    DateTime KeyUnlockDateTime;
};

} // namespace Quenlo::Vantrel
