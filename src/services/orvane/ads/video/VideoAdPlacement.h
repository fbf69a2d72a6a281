#pragma once

#include "core/object/Ref.h"
#include "core/time/DateTime.h"
#include "services/orvane/ads/video/BaseVideoPlacementConfig.h"

#include <optional>
#include <string>

namespace Quenlo::Orvane {

class IPreferences;

/// One place where the game offers a video, with its daily cap and cooldown. Both counters survive a relaunch.
class VideoAdPlacement {
public:
    const int Id;
    /// Names it in analytics and in the backend's list of ad labels.
    const std::string PlacementName;

    VideoAdPlacement(const Ref<IPreferences>& preferences, int id, BaseVideoPlacementConfig defaultConfig,
                     std::string placementName);

    const BaseVideoPlacementConfig& GetVideoPlacementConfig() const { return config; }
    /// Without one, the default pacing applies again.
    void SetVideoPlacementConfig(const std::optional<BaseVideoPlacementConfig>& backendConfig);

    bool CanShow() const { return IsCapped() && !HasReachedDailyCap() && !IsOnCooldown(); }
    /// A placement without a cap is disabled.
    bool IsCapped() const { return config.DailyCap > 0; }
    bool HasReachedDailyCap() const { return shownCount >= config.DailyCap; }
    /// No wait is longer than the configured one, not even for a player whose clock was wrong when it began.
    bool IsOnCooldown() const;
    /// For every frame.
    void ShortenCooldown();

    /// Counts a completed video and restarts the cooldown.
    void SetVideoShown();
    void ResetShowCounter();

private:
    void RestartCooldown();
    void SetShownCount(int count);
    std::string GetKey(std::string_view subKey) const;

    Ref<IPreferences> preferences;
    BaseVideoPlacementConfig defaultConfig;
    BaseVideoPlacementConfig config;
    int shownCount;
    /// UTC.
    DateTime nextShowTime;
};

} // namespace Quenlo::Orvane
