#pragma once

#include "core/object/ProcessWide.h"

#include <string>

namespace Quenlo::Orvane {

/// What the publisher fills in for a release. The desktop host has a page of its own for each default address.
struct PublisherSettings {
    /// Signs requests to the backend; in the form of a GUID. Never log it.
    std::string SigningText = "00000000-0000-0000-0000-000000000000";
    std::string SupportAddress = "support@example.invalid";

    std::string ServerUrl = "https://example.invalid";
    std::string HomeUrl = "https://example.invalid/";
    std::string PrivacyPolicyUrl = "https://example.invalid/privacy";
    std::string LicenceUrl = "https://example.invalid/licence";
    std::string ThirdPartyNoticesUrl = "https://example.invalid/licence#third-parties";
    std::string RewardOddsUrl = "https://example.invalid/odds";
    std::string LootBoxOddsUrl = "https://example.invalid/odds#loot-boxes";
    std::string RouletteOddsUrl = "https://example.invalid/odds#roulette";

    /// Set before the first scene loads.
    static PublisherSettings& Current() { return ProcessWide<PublisherSettings>(); }
};

} // namespace Quenlo::Orvane
