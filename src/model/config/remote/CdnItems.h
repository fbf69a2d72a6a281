#pragma once

#include "model/config/CurrencyKinds.h"
#include "services/orvane/backend/CommonBackendConfiguration.h"

#include <variant>

namespace Quenlo::Vantrel {

/// The game's content-delivery items, named as the backend names them.
enum class CdnItems { KVMN4_TIME_MACHINE_LEVELS, KVMN4_REWARDS, KVMN4_STICKERS };

/// The currency whose backend id is the reward's value, whatever the reward's type.
std::optional<CurrencyType> FindCurrencyOf(const Orvane::BackendRewardPack& reward);

/// What it takes to leave one level of the time machine, and what that gives.
struct BackendTimeMachineLevelConfig {
    int Resource1Amount = 0;
    int Resource2Amount = 0;
    int Resource3Amount = 0;
    int Resource4Amount = 0;
    int Resource5Amount = 0;
    int Resource6Amount = 0;
    /// Present and readable in every list that `CdnItemConfigs` has accepted.
    std::optional<Orvane::BackendRewardPack> Reward;

    std::array<int, TimeMachineResourceCount> GetRequirements() const;

    static void Describe(FieldTable<BackendTimeMachineLevelConfig>& table);
};

/// One entry of a loot-box pool, or one sector of the roulette.
struct BackendWeightedRewardConfig {
    /// The fewest usable roulette entries that fill the wheel.
    static constexpr int RouletteSectorCount = 16;

    /// "lootbox" or "roulette"; any other entry is ignored.
    std::optional<std::string> CategoryId;
    std::optional<std::string> PoolId;
    int Weight = 0;
    std::optional<Orvane::BackendRewardPack> Reward;

    /// The currency that the reward names, whatever its type; absent without a reward or for an unknown name.
    std::optional<CurrencyType> FindCurrency() const;
    /// A roulette entry of a currency that the wheel can pay.
    bool IsUsableOnRoulette() const;

    static void Describe(FieldTable<BackendWeightedRewardConfig>& table);
};

/// The album that the last lesson is about.
inline constexpr const char* TutorialAlbumId = "brolo_cyber";

struct StickerData {
    std::string StickerId;
    /// The album, which is named after the skin that it unlocks.
    std::string SkinId;
    CurrencyType Rarity{};
    /// Among the stickers of its rarity.
    int Weight = 0;
    /// In its album.
    int Position = 0;

    /// Epic and legendary stickers have a card back and a reveal of their own.
    bool IsSpecial() const { return Rarity == CurrencyType::EpicSticker || Rarity == CurrencyType::LegendarySticker; }

    static void Describe(FieldTable<StickerData>& table);
};

using TimeMachineLevelList = std::vector<BackendTimeMachineLevelConfig>;
using WeightedRewardList = std::vector<BackendWeightedRewardConfig>;
using StickerList = std::vector<StickerData>;

/// A delivered list, in the order of `CdnItems`.
using CdnItemList = std::variant<std::shared_ptr<TimeMachineLevelList>, std::shared_ptr<WeightedRewardList>,
                                 std::shared_ptr<StickerList>>;

} // namespace Quenlo::Vantrel

namespace Quenlo {

/// Its table, after the key "IsSpecial", which is written but never read.
QN_CUSTOM_VALUE(Vantrel::StickerData);

} // namespace Quenlo
