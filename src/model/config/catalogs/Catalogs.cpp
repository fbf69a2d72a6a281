/*
 * Describes the index of catalogs and some entry types, and brings the catalogs from references to
 * typed pointers in two steps. `Request` adds the index's references to a loader; once that has
 * loaded, `Collect` asks it for each asset by the same reference. `OrvaneCatalog` and `Catalogs`
 * are separate batches, and the currency catalog is in both. A catalog added to a batch needs its
 * place in the index, in `Request` and in `Collect`.
 */
#include "model/config/catalogs/Catalogs.h"

#include "model/config/catalogs/CharacterCatalogs.h"
#include "model/config/catalogs/CurrencyCatalog.h"
#include "model/config/catalogs/EraCatalog.h"
#include "model/config/catalogs/RewardCatalogs.h"
#include "model/config/catalogs/ScreenStatesCatalog.h"
#include "model/config/catalogs/StoreCatalogs.h"
#include "services/orvane/cdn/CdnConfigurations.h"
#include "services/orvane/pop_ups/PopUp.h"
#include "shell/asset_bundles/AssetLoader.h"

namespace Quenlo::Vantrel {
namespace {

// `T` is deduced from the field to fill, so the field's declared type decides which type the
// loader is asked for.
template <class T>
void Take(std::shared_ptr<T>& catalog, const AssetLoader& loader, const Engine::AssetReference& reference) {
    catalog = loader.GetAsset<T>(reference);
}

} // namespace

// The id is required because `Catalog` finds entries by it and compares it to detect duplicates.
void CatalogEntry::Describe(FieldTable<CatalogEntry>& table) {
    table.Field("id", &CatalogEntry::Id).Required();
}

// No field is marked required here, unlike the references in the index.
void ScreenStateCatalogEntry::Describe(FieldTable<ScreenStateCatalogEntry>& table) {
    table.Field("uiView", &ScreenStateCatalogEntry::UiView);
    table.Field("worldView", &ScreenStateCatalogEntry::WorldView);
    table.Field("assets", &ScreenStateCatalogEntry::Assets);
    table.Field("popUpConfig", &ScreenStateCatalogEntry::PopUpConfig);
    table.Field("isWorldSceneView", &ScreenStateCatalogEntry::IsWorldSceneView);
}

// Every reference is required, since both `Request` functions add theirs to a loader without
// testing them first.
void CatalogIndex::Describe(FieldTable<CatalogIndex>& table) {
    table.Field("currencyCatalog", &CatalogIndex::CurrencyCatalog).Required();
    table.Field("lootBoxCatalog", &CatalogIndex::LootBoxCatalog).Required();
    table.Field("characterCatalog", &CatalogIndex::CharacterCatalog).Required();
    table.Field("skinCatalog", &CatalogIndex::SkinCatalog).Required();
    table.Field("vehicleCatalog", &CatalogIndex::VehicleCatalog).Required();
    table.Field("eraCatalog", &CatalogIndex::EraCatalog).Required();
    table.Field("timeMachineRewardCatalog", &CatalogIndex::TimeMachineRewardCatalog).Required();
    table.Field("albumsCatalog", &CatalogIndex::AlbumsCatalog).Required();
    table.Field("stickerPackCatalog", &CatalogIndex::StickerPackCatalog).Required();
    table.Field("iapCatalog", &CatalogIndex::IapCatalog).Required();
    table.Field("storeConfigCatalog", &CatalogIndex::StoreConfigCatalog).Required();
    table.Field("cdnConfigurations", &CatalogIndex::CdnConfigurations).Required();
}

// The IAP catalog and the CDN configurations are requested here and not in `Catalogs::Request`.
void OrvaneCatalog::Request(const CatalogIndex& index, AssetLoader& loader) {
    for (const Engine::AssetReference& reference : {index.IapCatalog, index.CurrencyCatalog, index.CdnConfigurations})
        loader.AddAssetReference(reference);
}

// Takes the same three assets that `Request` adds. The order may differ, as each is found by its
// own reference.
OrvaneCatalog OrvaneCatalog::Collect(const CatalogIndex& index, const AssetLoader& loader) {
    OrvaneCatalog catalog;
    Take(catalog.CurrencyCatalog, loader, index.CurrencyCatalog);
    Take(catalog.IapCatalog, loader, index.IapCatalog);
    Take(catalog.CdnConfigurations, loader, index.CdnConfigurations);
    return catalog;
}

// Covers ten of the index's twelve references; the other two belong to the `OrvaneCatalog` batch.
void Catalogs::Request(const CatalogIndex& index, AssetLoader& loader) {
    for (const Engine::AssetReference& reference :
         {index.CurrencyCatalog, index.LootBoxCatalog, index.CharacterCatalog, index.SkinCatalog, index.AlbumsCatalog,
          index.VehicleCatalog, index.EraCatalog, index.TimeMachineRewardCatalog, index.StickerPackCatalog,
          index.StoreConfigCatalog})
        loader.AddAssetReference(reference);
}

// The screens' catalog comes ready from the caller, so `Request` has no counterpart for it.
Catalogs Catalogs::Collect(const CatalogIndex& index, const AssetLoader& loader,
                           std::shared_ptr<ScreenStatesCatalog> screenStates) {
    Catalogs catalogs;
    Take(catalogs.CurrencyCatalog, loader, index.CurrencyCatalog);
    Take(catalogs.LootBoxCatalog, loader, index.LootBoxCatalog);
    Take(catalogs.CharacterCatalog, loader, index.CharacterCatalog);
    Take(catalogs.SkinCatalog, loader, index.SkinCatalog);
    Take(catalogs.AlbumsCatalog, loader, index.AlbumsCatalog);
    Take(catalogs.VehicleCatalog, loader, index.VehicleCatalog);
    Take(catalogs.EraCatalog, loader, index.EraCatalog);
    Take(catalogs.TimeMachineRewardCatalog, loader, index.TimeMachineRewardCatalog);
    Take(catalogs.StickerPackCatalog, loader, index.StickerPackCatalog);
    Take(catalogs.StoreConfigCatalog, loader, index.StoreConfigCatalog);
    catalogs.ScreenStateCatalog = std::move(screenStates);
    // Has to follow the `Take` of this catalog, as the pointer is null until then. The returned
    // struct shares the same object, so callers get it already initialised.
    catalogs.StoreConfigCatalog->Init();
    return catalogs;
}

} // namespace Quenlo::Vantrel
