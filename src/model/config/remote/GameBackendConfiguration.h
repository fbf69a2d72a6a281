#pragma once

#include "model/config/remote/GameConfigurations.h"
#include "services/orvane/ads/video/BaseVideoPlacementConfig.h"

namespace Quenlo::Vantrel {

/// The limits of the four rewarded-video placements. An absent one keeps those it has.
struct RewardVideoConfig {
    std::optional<Orvane::BaseVideoPlacementConfig> LootBoxVideoConfig;
    std::optional<Orvane::BaseVideoPlacementConfig> RouletteVideoConfig;
    std::optional<Orvane::BaseVideoPlacementConfig> SaveMeVideoConfig;
    std::optional<Orvane::BaseVideoPlacementConfig> TimeMachineOfferVideoConfig;

    static void Describe(FieldTable<RewardVideoConfig>& table);
};

struct Ext {
    std::optional<Vantrel::RewardVideoConfig> RewardVideoConfig;

    static void Describe(FieldTable<Ext>& table);
};

struct PrivacyBackendConfig {
    std::optional<std::string> PrivacyPolicyUrl;

    static void Describe(FieldTable<PrivacyBackendConfig>& table);
};

struct ConfigZr {
    std::optional<GameConfigurations> Configurations;

    static void Describe(FieldTable<ConfigZr>& table);
};

/// The game's view of the backend's configuration document; the services library reads other keys of the same text.
/// One value of the wrong type rejects the whole of it.
struct GameBackendConfiguration {
    std::optional<Vantrel::Ext> Ext;
    std::optional<std::string> UserHash;
    std::optional<PrivacyBackendConfig> PrivacyConfiguration;
    std::optional<std::string> VideoGalleryUrl;
    std::optional<Vantrel::ConfigZr> ConfigZr;

    static void Describe(FieldTable<GameBackendConfiguration>& table);
};

} // namespace Quenlo::Vantrel
