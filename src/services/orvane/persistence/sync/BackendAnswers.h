#pragma once

#include "services/orvane/backend/CommonBackendConfiguration.h"

namespace Quenlo::Orvane {

/// Rewards that the backend grants a player.
struct Adjustment {
    std::optional<std::string> Id;
    std::optional<std::vector<BackendRewardPack>> AdjustmentPacks;

    static void Describe(FieldTable<Adjustment>& table);
};

/// The backend's answer to a saved player.
struct BackendUserEntity {
    /// The backend's own copy, left as a tree because only the game knows its class.
    JsonValue UserEntity;
    int ResponseCode = 0;
    std::optional<Orvane::Adjustment> Adjustment;

    static void Describe(FieldTable<BackendUserEntity>& table);
};

/// The backend's answer to a coupon code. Nothing asks for one.
struct Coupon {
    int ResponseCode = 0;
    std::optional<std::vector<BackendRewardPack>> Rewards;

    static void Describe(FieldTable<Coupon>& table);
};

} // namespace Quenlo::Orvane
