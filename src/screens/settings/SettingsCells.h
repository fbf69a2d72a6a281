/*
 * Plain data for the settings screen: one struct for each kind of row, holding what the row shows
 * and the callback for a tap, and one with the values from which the screen is filled.
 */
#pragma once

#include "core/events/Delegate.h"
#include "model/config/QualityType.h"
#include "toolkit/widgets/ScrollerCellData.h"

#include <string>

namespace Quenlo::Vantrel {

struct SettingsButtonCellData : ScrollerCellData {
    std::string LocalizationKey;
    Callback<> ButtonAction;
};

struct SettingsToggleCellData : ScrollerCellData {
    std::string LocalizationKey;
    Callback<> ToggleClicked;
    // The row's view flips this on a tap, so that the state outlives the recycled view.
    bool IsEnabled = false;
};

struct SettingsQualityCellData : ScrollerCellData {
    QualityType Quality = QualityType::Low;
    Callback<QualityType> ButtonAction;
};

/// What the settings screen shows.
struct SettingsDisplayData {
    bool IsMusicEnabled = false;
    bool IsSfxEnabled = false;
    bool CanShowPushNotifications = false;
    bool ArePushNotificationsReady = false;
    bool AreNotificationsEnabled = false;
    QualityType CurrentQuality = QualityType::Low;
    std::string RewardProbabilitiesLink;
    // True only when the store's configuration and the compliance service both allow it.
    bool CanShowInterestAds = false;
    bool CanShowUserSupport = false;
    bool CanShowRewardedProbabilities = false;
};

} // namespace Quenlo::Vantrel
