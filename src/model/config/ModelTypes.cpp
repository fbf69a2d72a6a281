/*
 * Registers the model's types in three groups, for catalogs, levels and settings, each by a
 * function that passes lists of types to `RegisterTypes`. `RegisterModelTypes` is the one entry
 * point and runs the three in turn. Nothing here finds types by itself: a class takes part by
 * being named in one of the lists. `Catalogs.h` merely declares the catalog classes, so their own
 * headers are included as well.
 */
#include "model/config/ModelTypes.h"

#include "model/config/ShadowConfig.h"
#include "model/config/catalogs/Catalogs.h"
#include "model/config/catalogs/CharacterCatalogs.h"
#include "model/config/catalogs/CurrencyCatalog.h"
#include "model/config/catalogs/EraCatalog.h"
#include "model/config/catalogs/RewardCatalogs.h"
#include "model/config/catalogs/ScreenStatesCatalog.h"
#include "model/config/catalogs/StoreCatalogs.h"
#include "model/config/levels/AssetsQualityCatalog.h"
#include "model/config/levels/EnvironmentAssets.h"
#include "model/config/levels/LevelStage.h"
#include "model/config/levels/Placeable.h"
#include "model/config/remote/ShippedCdnItems.h"
#include "model/config/settings/ColorStyleList.h"
#include "model/config/settings/LightingSettingsAsset.h"
#include "model/config/settings/RunnerSettings.h"
#include "model/config/settings/StateConfigs.h"

namespace Quenlo::Vantrel {
namespace {

// Catalogs are listed beside their entry types, because entries derived from `CatalogEntry` are
// assets in their own right. `CatalogIndex` holds references to catalogs and does not register
// them by being listed itself.
void RegisterCatalogTypes() {
    RegisterTypes<CatalogIndex, ShippedCdnItems>();
    RegisterTypes<CurrencyCatalog, CurrencyCatalogEntry, EraCatalog, EraCatalogEntry>();
    RegisterTypes<LootBoxCatalog, LootBoxCatalogEntry, StickerPackCatalog, StickerPackCatalogEntry>();
    RegisterTypes<TimeMachineRewardCatalog, TimeMachineRewardCatalogEntry, AlbumCatalog, AlbumCatalogEntry>();
    RegisterTypes<CharacterCatalog, CharacterCatalogEntry, SkinCatalog, SkinCatalogEntry>();
    RegisterTypes<VehicleCatalog, VehicleCatalogEntry, ScreenStatesCatalog, ScreenStateCatalogEntry>();
    RegisterTypes<IapCatalog, IapCatalogEntry, VtIapPack, VtIapPacksGroup>();
    RegisterTypes<StoreConfigCatalog, StoreConfigCatalogEntry>();
}

// `AssetsQualityCatalog` is in this list, not among the other catalogs.
void RegisterLevelTypes() {
    RegisterTypes<LevelStage, LevelBlock, LevelBlockSequence, AssetsQualityCatalog>();
    RegisterTypes<EnvironmentPiecesCatalog, EnvironmentSequences, RoadPiecesData, StormSetting>();
    RegisterTypes<Spawnable, Placeable, PlaceableGroupBehaviour, PlaceableTriggersBehaviour>();
    RegisterTypes<PlaceableObstacleBehaviour, ObstacleBehaviourData>();
}

// Besides the shared settings, this lists the configuration types of the game's states, so a new
// state's configuration belongs here.
void RegisterSettingsTypes() {
    RegisterTypes<LightingSettingsAsset, ShadowConfig, ColorStyleList>();
    RegisterTypes<CharacterRunnerProperties, RunnerCameraInputFilterSettings>();
    RegisterTypes<StartupStateConfig, LitStateConfig, MainStateConfig>();
    RegisterTypes<CharacterSelectionStateConfig, GameOverStateConfig>();
    RegisterTypes<RunnerStateConfig, LootBoxRewardStateConfig, RouletteRewardSequenceStateConfig>();
    RegisterTypes<ShopStateConfig, ShopRewardStateConfig, PreregistrationStateConfig, DeveloperMenuStateConfig>();
}

} // namespace

void RegisterModelTypes() {
    RegisterCatalogTypes();
    RegisterLevelTypes();
    RegisterSettingsTypes();
}

} // namespace Quenlo::Vantrel
