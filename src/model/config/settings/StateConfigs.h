/*
 * Declares the data that the screens are configured with, as asset classes without behaviour of
 * their own. Screens with lighting derive from LitStateConfig and the others directly from
 * Engine::Asset. Values are held either as shared pointers, which own the asset jointly, or as
 * AssetReference objects. A class that adds fields also declares a static Describe, and a new
 * field has to be registered there as well as declared here.
 */
#pragma once

#include "engine/assets/Asset.h"
#include "engine/assets/AssetReference.h"

// The configuration assets of the screens. Each is listed among its screen's assets.

namespace Quenlo::Vantrel {

// Forward declarations are enough, because a shared_ptr member can be declared for an incomplete
// type.
class CatalogIndex;
class CharacterRunnerProperties;
class LevelBlockSequence;
class LightingSettingsAsset;
class RunnerCameraInputFilterSettings;

class StartupStateConfig final : public Engine::Asset {
    QN_TYPE(StartupStateConfig, Engine::Asset);

    // The namespace is spelled out because the member has the same name as its type and hides it
    // inside the class. The same goes for the other members named like their class.
    std::shared_ptr<Vantrel::CatalogIndex> CatalogIndex;
    Engine::AssetReference TutorialHand;
    Engine::AssetReference DbgMenu;
    Engine::AssetReference TutorialBackgroundOverlay;
    // Three separate fields, one for each quality level; nothing in this class picks between them.
    Engine::AssetReference LowShaderVariantCollection;
    Engine::AssetReference MediumShaderVariantCollection;
    Engine::AssetReference HighShaderVariantCollection;

    static void Describe(FieldTable<StartupStateConfig>& table);
};

/// The base for screens that light a world of their own.
class LitStateConfig : public Engine::Asset {
    QN_TYPE(LitStateConfig, Engine::Asset);

    std::shared_ptr<Vantrel::LightingSettingsAsset> LightingSettingsAsset;

    static void Describe(FieldTable<LitStateConfig>& table);
};

// Adds no field and no Describe, so MainStateConfig::Describe names the one inherited from
// LitStateConfig. A field added here would need a Describe of its own.
class MainStateConfig final : public LitStateConfig {
    QN_TYPE(MainStateConfig, LitStateConfig);
};

// A type of its own although its data equals that of MainStateConfig, so the two cannot be mixed
// up where one is asked for.
class CharacterSelectionStateConfig final : public LitStateConfig {
    QN_TYPE(CharacterSelectionStateConfig, LitStateConfig);
};

class GameOverStateConfig final : public LitStateConfig {
    QN_TYPE(GameOverStateConfig, LitStateConfig);
};

// Carries four values: the inherited lighting asset and the three below.
class RunnerStateConfig final : public LitStateConfig {
    QN_TYPE(RunnerStateConfig, LitStateConfig);

    std::shared_ptr<Vantrel::CharacterRunnerProperties> CharacterRunnerProperties;
    std::shared_ptr<Vantrel::RunnerCameraInputFilterSettings> RunnerCameraInputFilterSettings;
    // Needs no namespace in its type, since the member's name differs from LevelBlockSequence. It
    // may be null, as its table entry is not marked as required.
    std::shared_ptr<LevelBlockSequence> PerformanceTestSequence;

    static void Describe(FieldTable<RunnerStateConfig>& table);
};

/// How each kind of reward is presented.
class ShopRewardStateConfig : public LitStateConfig {
    QN_TYPE(ShopRewardStateConfig, LitStateConfig);

    Engine::AssetReference ResourceDeliverableAssetReference;
    Engine::AssetReference StickerDeliverableAssetReference;
    Engine::AssetReference SoftCurrencyDeliverableAssetReference;
    Engine::AssetReference HardCurrencyDeliverableAssetReference;
    Engine::AssetReference KeysDeliverableAssetReference;

    static void Describe(FieldTable<ShopRewardStateConfig>& table);
};

// Holds seven values in total: one for lighting from LitStateConfig, five from
// ShopRewardStateConfig and the skin. ShopRewardStateConfig is therefore not final, and a field
// added to it turns up here too.
class LootBoxRewardStateConfig final : public ShopRewardStateConfig {
    QN_TYPE(LootBoxRewardStateConfig, ShopRewardStateConfig);

    Engine::AssetReference SkinDeliverableAssetReference;

    static void Describe(FieldTable<LootBoxRewardStateConfig>& table);
};

// Derives directly from Engine::Asset, so it has neither lighting nor the shop's references. It
// covers the jackpot, which the shop's set lacks, and has no entry for skins.
class RouletteRewardSequenceStateConfig final : public Engine::Asset {
    QN_TYPE(RouletteRewardSequenceStateConfig, Engine::Asset);

    Engine::AssetReference SoftCurrencyRewardDeliverable;
    Engine::AssetReference HardCurrencyRewardDeliverable;
    Engine::AssetReference ResourceRewardDeliverable;
    Engine::AssetReference JackpotRewardDeliverable;
    Engine::AssetReference KeyRewardDeliverable;
    Engine::AssetReference StickerRewardDeliverable;

    static void Describe(FieldTable<RouletteRewardSequenceStateConfig>& table);
};

class ShopStateConfig final : public Engine::Asset {
    QN_TYPE(ShopStateConfig, Engine::Asset);

    /// The packs that need no store.
    std::vector<Engine::AssetReference> OfflineIaps;

    static void Describe(FieldTable<ShopStateConfig>& table);
};

class PreregistrationStateConfig final : public Engine::Asset {
    QN_TYPE(PreregistrationStateConfig, Engine::Asset);

    // A single pack, where ShopStateConfig holds a list.
    Engine::AssetReference PreRegistrationIapPack;

    static void Describe(FieldTable<PreregistrationStateConfig>& table);
};

class DeveloperMenuStateConfig final : public Engine::Asset {
    QN_TYPE(DeveloperMenuStateConfig, Engine::Asset);

    /// The look of the developer overlay, which knows the asset's class.
    std::shared_ptr<Engine::Asset> Style;

    static void Describe(FieldTable<DeveloperMenuStateConfig>& table);
};

} // namespace Quenlo::Vantrel
