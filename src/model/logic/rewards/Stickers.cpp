/*
 * Indexes the configured stickers by album and by rarity, and answers lookups with copies that
 * outlive a rebuild. `Init` parses once and then again whenever a sticker list arrives; the event
 * only gives the signal, since `ParseStickers` reads the list through the context. All three
 * containers are refilled together there, so they always describe the same list.
 */
#include "model/logic/rewards/Stickers.h"

#include "core/fields/Enums.h"
#include "core/log/Log.h"
#include "model/config/remote/ConfigAccessors.h"
#include "model/logic/IContext.h"

namespace Quenlo::Vantrel {

void Stickers::Init() {
    ParseStickers();
    context.GetConfigurationProvider().OnConfigurationChanged.Add(this, [this](const CdnItemList& list) {
        if (std::holds_alternative<std::shared_ptr<StickerList>>(list))
            ParseStickers();
    });
}

std::vector<std::string> Stickers::GetRandomWeightedStickers(const LootBoxRewardConfig& reward) const {
    const WeightedPool<std::string>* pool = stickerIdsByRarity.Find(reward.CurrencyType);
    if (!pool) {
        Log::Warning("There is no sticker of the rarity {}", EnumName(reward.CurrencyType));
        return {};
    }
    // More than all albums hold. The amount comes from the backend, and each sticker costs memory and time.
    constexpr int MostInADraw = 100;
    std::vector<std::string> ids;
    // Each draw is independent. An amount of 250 gives 100 ids, and 0 or less gives none. `Draw`
    // cannot return null here, because `ParseStickers` adds a sticker to each pool it creates.
    for (int drawn = 0; drawn < std::min(reward.Amount, MostInADraw); ++drawn)
        ids.push_back(*pool->Draw());
    return ids;
}

std::optional<StickerData> Stickers::GetStickerData(const std::string& stickerId) const {
    // A linear search, in which the first of two stickers with one id wins.
    const auto found = std::ranges::find(stickersData, stickerId, &StickerData::StickerId);
    return found != stickersData.end() ? std::optional(*found) : std::nullopt;
}

StickerList Stickers::GetStickersInAlbum(const std::string& albumId) const {
    const StickerList* album = stickersByAlbum.Find(albumId);
    return album ? *album : StickerList();
}

StickerList Stickers::GetSortedStickerData(const std::vector<std::string>& stickerIds) const {
    // Collecting by album first brings its stickers together: ids from albums A, B, A come out as
    // A, A, B. An id that is given twice also comes out twice.
    Albums albums;
    for (const std::string& id : stickerIds)
        if (const std::optional<StickerData> sticker = GetStickerData(id))
            albums[sticker->SkinId].push_back(*sticker);
    StickerList sorted;
    for (const auto& [albumId, stickers] : albums)
        sorted.insert(sorted.end(), stickers.begin(), stickers.end());
    return sorted;
}

void Stickers::ParseStickers() {
    stickersData = *context.GetStickersConfig().GetStickers();
    // The loop below appends to whatever is there, so without clearing, stickers of the old list
    // would stay and could still be drawn.
    stickersByAlbum.clear();
    stickerIdsByRarity.clear();
    for (const StickerData& sticker : stickersData) {
        stickersByAlbum[sticker.SkinId].push_back(sticker);
        stickerIdsByRarity[sticker.Rarity].Add(sticker.StickerId, sticker.Weight);
    }
}

} // namespace Quenlo::Vantrel
