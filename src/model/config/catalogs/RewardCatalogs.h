#pragma once

#include "model/config/CurrencyType.h"
#include "model/config/catalogs/Catalog.h"

namespace Quenlo::Vantrel {

class LootBoxCatalogEntry final : public CatalogEntry {
    QN_TYPE(LootBoxCatalogEntry, CatalogEntry);

    std::string BackendId;
    Vantrel::CurrencyType CurrencyType{};
    Engine::AssetReference WorldViewConfig;
    Engine::AssetReference ScrollViewCellConfig;

    static void Describe(FieldTable<LootBoxCatalogEntry>& table);
};

class LootBoxCatalog final : public Catalog<LootBoxCatalogEntry> {
    QN_TYPE(LootBoxCatalog, Catalog<LootBoxCatalogEntry>);

    /// Null when there is none.
    std::shared_ptr<LootBoxCatalogEntry> GetByBackendId(std::string_view backendId) const;
};

class StickerPackCatalogEntry final : public CatalogEntry {
    QN_TYPE(StickerPackCatalogEntry, CatalogEntry);

    std::string BackendId;
    Vantrel::CurrencyType CurrencyType{};
    Engine::AssetReference WorldViewConfig;

    static void Describe(FieldTable<StickerPackCatalogEntry>& table);
};

class StickerPackCatalog final : public Catalog<StickerPackCatalogEntry> {
    QN_TYPE(StickerPackCatalog, Catalog<StickerPackCatalogEntry>);

    /// Null when there is none.
    std::shared_ptr<StickerPackCatalogEntry> GetByBackendId(std::string_view backendId) const;
};

/// How the time machine shows the level reward with this id.
class TimeMachineRewardCatalogEntry final : public CatalogEntry {
    QN_TYPE(TimeMachineRewardCatalogEntry, CatalogEntry);

    Engine::AssetReference ViewConfig;

    static void Describe(FieldTable<TimeMachineRewardCatalogEntry>& table);
};

class TimeMachineRewardCatalog final : public Catalog<TimeMachineRewardCatalogEntry> {
    QN_TYPE(TimeMachineRewardCatalog, Catalog<TimeMachineRewardCatalogEntry>);
};

/// The sticker album of the skin with the same id.
class AlbumCatalogEntry final : public CatalogEntry {
    QN_TYPE(AlbumCatalogEntry, CatalogEntry);

    /// The picture that the album's stickers make together.
    Engine::AssetReference Texture;

    static void Describe(FieldTable<AlbumCatalogEntry>& table);
};

class AlbumCatalog final : public Catalog<AlbumCatalogEntry> {
    QN_TYPE(AlbumCatalog, Catalog<AlbumCatalogEntry>);

    Engine::AssetReference Album2X2Prefab;
    Engine::AssetReference Album4X3Prefab;

    /// Also finds the albums without a notification, which `GetAllEntries` leaves out.
    std::shared_ptr<AlbumCatalogEntry> GetEntry(std::string_view id) const override;
    bool ShowAlbumNotification(std::string_view albumId) const;

    static void Describe(FieldTable<AlbumCatalog>& table);

private:
    Entries entriesWithoutNotification;
};

} // namespace Quenlo::Vantrel
