/*
 * Describes the catalogs of rewards and finds their entries. Loot boxes and sticker packs have a
 * backend id beside their catalog id, and GetByBackendId searches by that second key. Albums live
 * in two lists, and the list an album is in decides whether it gets a notification.
 */
#include "model/config/catalogs/RewardCatalogs.h"

namespace Quenlo::Vantrel {

void LootBoxCatalogEntry::Describe(FieldTable<LootBoxCatalogEntry>& table) {
    // GetByBackendId has nothing else to match on, so the entry must bring this text.
    table.Field("backendId", &LootBoxCatalogEntry::BackendId).Required();
    table.Field("currencyType", &LootBoxCatalogEntry::CurrencyType);
    table.Field("worldViewConfig", &LootBoxCatalogEntry::WorldViewConfig);
    table.Field("scrollViewCellConfig", &LootBoxCatalogEntry::ScrollViewCellConfig);
}

std::shared_ptr<LootBoxCatalogEntry> LootBoxCatalog::GetByBackendId(std::string_view backendId) const {
    return FindIn(entries, backendId, &LootBoxCatalogEntry::BackendId);
}

void StickerPackCatalogEntry::Describe(FieldTable<StickerPackCatalogEntry>& table) {
    table.Field("backendId", &StickerPackCatalogEntry::BackendId).Required();
    table.Field("currencyType", &StickerPackCatalogEntry::CurrencyType);
    table.Field("worldViewConfig", &StickerPackCatalogEntry::WorldViewConfig);
}

std::shared_ptr<StickerPackCatalogEntry> StickerPackCatalog::GetByBackendId(std::string_view backendId) const {
    return FindIn(entries, backendId, &StickerPackCatalogEntry::BackendId);
}

void TimeMachineRewardCatalogEntry::Describe(FieldTable<TimeMachineRewardCatalogEntry>& table) {
    table.Field("viewConfig", &TimeMachineRewardCatalogEntry::ViewConfig);
}

void AlbumCatalogEntry::Describe(FieldTable<AlbumCatalogEntry>& table) {
    table.Field("texture", &AlbumCatalogEntry::Texture);
}

std::shared_ptr<AlbumCatalogEntry> AlbumCatalog::GetEntry(std::string_view id) const {
    // The silent list goes first, so an id that is in both lists gives the silent album, in
    // agreement with ShowAlbumNotification.
    const std::shared_ptr<AlbumCatalogEntry> silent = FindIn(entriesWithoutNotification, id, &AlbumCatalogEntry::Id);
    // The qualified name calls the base version; a plain GetEntry(id) would call this override
    // again without end.
    return silent ? silent : Catalog::GetEntry(id);
}

bool AlbumCatalog::ShowAlbumNotification(std::string_view albumId) const {
    // An id that is in neither list also gives true, so the answer does not show that the album
    // exists.
    return !FindIn(entriesWithoutNotification, albumId, &AlbumCatalogEntry::Id);
}

void AlbumCatalog::Describe(FieldTable<AlbumCatalog>& table) {
    table.Field("entriesWithoutNotification", &AlbumCatalog::entriesWithoutNotification);
    table.Field("album2X2Prefab", &AlbumCatalog::Album2X2Prefab);
    table.Field("album4X3Prefab", &AlbumCatalog::Album4X3Prefab);
}

} // namespace Quenlo::Vantrel
