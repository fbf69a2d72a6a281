/*
 * Maps the field names of the screens' configuration assets to the members that hold their values.
 * Each Describe receives the table of its own class and registers string and member pointer pairs,
 * with Required marking the fields that must be given. A derived class lists just what it adds, so
 * the fields of a runner or loot box screen are spread over the tables of its bases. The functions
 * touch no instance and share no state.
 */
#include "model/config/settings/StateConfigs.h"

#include "model/config/catalogs/Catalogs.h"
#include "model/config/levels/LevelBlock.h"
#include "model/config/settings/LightingSettingsAsset.h"
#include "model/config/settings/RunnerSettings.h"

namespace Quenlo::Vantrel {

// The strings are separate from the C++ names: renaming a member leaves its string as it was,
// while changing a string changes the name the field is known by.
void StartupStateConfig::Describe(FieldTable<StartupStateConfig>& table) {
    // The one mandatory field here; the tutorial, menu and shader entries below may be left out.
    table.Field("catalogIndex", &StartupStateConfig::CatalogIndex).Required();
    table.Field("tutorialHand", &StartupStateConfig::TutorialHand);
    table.Field("dbgMenu", &StartupStateConfig::DbgMenu);
    table.Field("tutorialBackgroundOverlay", &StartupStateConfig::TutorialBackgroundOverlay);
    table.Field("lowShaderVariantCollection", &StartupStateConfig::LowShaderVariantCollection);
    table.Field("mediumShaderVariantCollection", &StartupStateConfig::MediumShaderVariantCollection);
    table.Field("highShaderVariantCollection", &StartupStateConfig::HighShaderVariantCollection);
}

// Registered once for the base. The derived tables below do not repeat this field, and repeating
// it there would describe the same member twice.
void LitStateConfig::Describe(FieldTable<LitStateConfig>& table) {
    table.Field("lightingSettingsAsset", &LitStateConfig::LightingSettingsAsset);
}

void RunnerStateConfig::Describe(FieldTable<RunnerStateConfig>& table) {
    // Both runner settings are mandatory, unlike the inherited lighting asset.
    table.Field("characterRunnerProperties", &RunnerStateConfig::CharacterRunnerProperties).Required();
    table.Field("runnerCameraInputFilterSettings", &RunnerStateConfig::RunnerCameraInputFilterSettings).Required();
    // Optional, so code that uses the sequence has to cope with a null pointer.
    table.Field("performanceTestSequence", &RunnerStateConfig::PerformanceTestSequence);
}

// None of the five is mandatory, so a reward kind may be left without a presentation of its own.
void ShopRewardStateConfig::Describe(FieldTable<ShopRewardStateConfig>& table) {
    table.Field("resourceDeliverableAssetReference", &ShopRewardStateConfig::ResourceDeliverableAssetReference);
    table.Field("stickerDeliverableAssetReference", &ShopRewardStateConfig::StickerDeliverableAssetReference);
    table.Field("softCurrencyDeliverableAssetReference", &ShopRewardStateConfig::SoftCurrencyDeliverableAssetReference);
    table.Field("hardCurrencyDeliverableAssetReference", &ShopRewardStateConfig::HardCurrencyDeliverableAssetReference);
    table.Field("keysDeliverableAssetReference", &ShopRewardStateConfig::KeysDeliverableAssetReference);
}

// Adds the skin to the five kinds that ShopRewardStateConfig has already registered.
void LootBoxRewardStateConfig::Describe(FieldTable<LootBoxRewardStateConfig>& table) {
    table.Field("skinDeliverableAssetReference", &LootBoxRewardStateConfig::SkinDeliverableAssetReference);
}

// These strings end in RewardDeliverable, not in DeliverableAssetReference as in the shop's table,
// so entries cannot be carried over from one to the other unchanged.
void RouletteRewardSequenceStateConfig::Describe(FieldTable<RouletteRewardSequenceStateConfig>& table) {
    table.Field("softCurrencyRewardDeliverable", &RouletteRewardSequenceStateConfig::SoftCurrencyRewardDeliverable);
    table.Field("hardCurrencyRewardDeliverable", &RouletteRewardSequenceStateConfig::HardCurrencyRewardDeliverable);
    table.Field("resourceRewardDeliverable", &RouletteRewardSequenceStateConfig::ResourceRewardDeliverable);
    table.Field("jackpotRewardDeliverable", &RouletteRewardSequenceStateConfig::JackpotRewardDeliverable);
    table.Field("keyRewardDeliverable", &RouletteRewardSequenceStateConfig::KeyRewardDeliverable);
    table.Field("stickerRewardDeliverable", &RouletteRewardSequenceStateConfig::StickerRewardDeliverable);
}

void ShopStateConfig::Describe(FieldTable<ShopStateConfig>& table) {
    // A whole list under one name; leaving it out is allowed.
    table.Field("offlineIaps", &ShopStateConfig::OfflineIaps);
}

void PreregistrationStateConfig::Describe(FieldTable<PreregistrationStateConfig>& table) {
    table.Field("preRegistrationIapPack", &PreregistrationStateConfig::PreRegistrationIapPack);
}

void DeveloperMenuStateConfig::Describe(FieldTable<DeveloperMenuStateConfig>& table) {
    table.Field("style", &DeveloperMenuStateConfig::Style);
}

} // namespace Quenlo::Vantrel
