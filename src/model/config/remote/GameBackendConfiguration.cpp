/*
 * Lists the wire keys of the backend document's outer layers, from the root object down to the
 * video limits, the privacy address and the game's sections. A key has meaning only within its own
 * object, so the same short key can recur at different depths.
 */
#include "model/config/remote/GameBackendConfiguration.h"

namespace Quenlo::Vantrel {

void RewardVideoConfig::Describe(FieldTable<RewardVideoConfig>& table) {
    table.Field("LootBoxVideoConfig", "lBVC", &RewardVideoConfig::LootBoxVideoConfig);
    table.Field("RouletteVideoConfig", "rVC", &RewardVideoConfig::RouletteVideoConfig);
    table.Field("SaveMeVideoConfig", "sMVC", &RewardVideoConfig::SaveMeVideoConfig);
    table.Field("TimeMachineOfferVideoConfig", "tMOVC", &RewardVideoConfig::TimeMachineOfferVideoConfig);
}

void Ext::Describe(FieldTable<Ext>& table) {
    // Here "rVC" is the whole set of video limits; inside that set the same key names the roulette
    // placement.
    table.Field("RewardVideoConfig", "rVC", &Ext::RewardVideoConfig);
}

void PrivacyBackendConfig::Describe(FieldTable<PrivacyBackendConfig>& table) {
    table.Field("PrivacyPolicyUrl", "pPU", &PrivacyBackendConfig::PrivacyPolicyUrl);
}

void ConfigZr::Describe(FieldTable<ConfigZr>& table) {
    // The game's sections sit under "zr" and then "ext". The "ext" at the root is a different
    // object, which holds the video limits.
    table.Field("Configurations", "ext", &ConfigZr::Configurations);
}

void GameBackendConfiguration::Describe(FieldTable<GameBackendConfiguration>& table) {
    table.Field("Ext", "ext", &GameBackendConfiguration::Ext);
    table.Field("UserHash", "uH", &GameBackendConfiguration::UserHash);
    table.Field("PrivacyConfiguration", "pC", &GameBackendConfiguration::PrivacyConfiguration);
    table.Field("VideoGalleryUrl", "vGU", &GameBackendConfiguration::VideoGalleryUrl);
    table.Field("ConfigZr", "zr", &GameBackendConfiguration::ConfigZr);
}

} // namespace Quenlo::Vantrel
