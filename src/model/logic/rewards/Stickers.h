#pragma once

#include "core/containers/OrderedMap.h"
#include "core/object/Trackable.h"
#include "model/config/RewardConfigs.h"
#include "model/config/remote/CdnItems.h"
#include "model/logic/rewards/WeightedPool.h"

namespace Quenlo::Vantrel {

class IContext;

/// Every sticker there is, by album and by rarity. An album is named after the skin that it unlocks. Which stickers
/// the player owns is in the saved player. A new list may arrive in any frame, so copy what you keep.
class Stickers : public Trackable {
public:
    using Albums = OrderedMap<std::string, StickerList>;

    explicit Stickers(const IContext& context) : context(context) {}

    void Init();

    /// As many ids as the reward says, of its rarity; owned ones and repeats too. None for a rarity without stickers.
    std::vector<std::string> GetRandomWeightedStickers(const LootBoxRewardConfig& reward) const;

    /// The ids of each rarity.
    const OrderedMap<CurrencyType, WeightedPool<std::string>>& GetPools() const { return stickerIdsByRarity; }
    std::optional<StickerData> GetStickerData(const std::string& stickerId) const;
    /// Empty for an unknown album.
    StickerList GetStickersInAlbum(const std::string& albumId) const;
    const Albums& GetStickersByAlbum() const { return stickersByAlbum; }
    /// Grouped by album, otherwise in the order given. Unknown ids are left out.
    StickerList GetSortedStickerData(const std::vector<std::string>& stickerIds) const;

private:
    void ParseStickers();

    const IContext& context;
    StickerList stickersData;
    Albums stickersByAlbum;
    OrderedMap<CurrencyType, WeightedPool<std::string>> stickerIdsByRarity;
};

} // namespace Quenlo::Vantrel
