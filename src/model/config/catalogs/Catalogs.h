#pragma once

#include "engine/assets/Asset.h"
#include "engine/assets/AssetReference.h"

namespace Quenlo {
class AssetLoader;
}

namespace Quenlo::Orvane {
class CdnConfigurations;
}

namespace Quenlo::Vantrel {

class AlbumCatalog;
class CharacterCatalog;
class CurrencyCatalog;
class EraCatalog;
class IapCatalog;
class LootBoxCatalog;
class ScreenStatesCatalog;
class SkinCatalog;
class StickerPackCatalog;
class StoreConfigCatalog;
class TimeMachineRewardCatalog;
class VehicleCatalog;

/// Says where the catalogs are, so that start-up can load them in two batches. The game's is "catalogs/index".
class CatalogIndex final : public Engine::Asset {
    QN_TYPE(CatalogIndex, Engine::Asset);

    Engine::AssetReference CurrencyCatalog;
    Engine::AssetReference LootBoxCatalog;
    Engine::AssetReference CharacterCatalog;
    Engine::AssetReference SkinCatalog;
    Engine::AssetReference VehicleCatalog;
    Engine::AssetReference EraCatalog;
    Engine::AssetReference TimeMachineRewardCatalog;
    Engine::AssetReference AlbumsCatalog;
    Engine::AssetReference StickerPackCatalog;
    Engine::AssetReference IapCatalog;
    Engine::AssetReference StoreConfigCatalog;
    Engine::AssetReference CdnConfigurations;

    static void Describe(FieldTable<CatalogIndex>& table);
};

/// The design data that the services library needs.
struct OrvaneCatalog {
    std::shared_ptr<Vantrel::CurrencyCatalog> CurrencyCatalog;
    std::shared_ptr<Vantrel::IapCatalog> IapCatalog;
    std::shared_ptr<Orvane::CdnConfigurations> CdnConfigurations;

    /// Adds the batch to a loader, from which `Collect` takes it once it has loaded.
    static void Request(const CatalogIndex& index, AssetLoader& loader);
    static OrvaneCatalog Collect(const CatalogIndex& index, const AssetLoader& loader);
};

/// The game's catalogs, loaded once and kept for the life of the process.
struct Catalogs {
    std::shared_ptr<Vantrel::CurrencyCatalog> CurrencyCatalog;
    std::shared_ptr<Vantrel::LootBoxCatalog> LootBoxCatalog;
    std::shared_ptr<Vantrel::CharacterCatalog> CharacterCatalog;
    std::shared_ptr<Vantrel::SkinCatalog> SkinCatalog;
    std::shared_ptr<AlbumCatalog> AlbumsCatalog;
    std::shared_ptr<Vantrel::VehicleCatalog> VehicleCatalog;
    std::shared_ptr<Vantrel::EraCatalog> EraCatalog;
    std::shared_ptr<ScreenStatesCatalog> ScreenStateCatalog;
    std::shared_ptr<Vantrel::TimeMachineRewardCatalog> TimeMachineRewardCatalog;
    std::shared_ptr<Vantrel::StickerPackCatalog> StickerPackCatalog;
    std::shared_ptr<Vantrel::StoreConfigCatalog> StoreConfigCatalog;

    /// Adds the batch to a loader, from which `Collect` takes it once it has loaded.
    static void Request(const CatalogIndex& index, AssetLoader& loader);
    /// Also picks the current store's configuration. The screens' catalog is the main scene's, and not in the index.
    static Catalogs Collect(const CatalogIndex& index, const AssetLoader& loader,
                            std::shared_ptr<ScreenStatesCatalog> screenStates);
};

} // namespace Quenlo::Vantrel
