/*
 * Paces one placement by a count of completed videos and a time before which no further one is
 * offered. Both are read from the preferences at construction and written back whenever they
 * change.
 */
#include "services/orvane/ads/video/VideoAdPlacement.h"

#include "core/fields/FieldTable.h"
#include "core/time/Clock.h"
#include "services/orvane/preferences/IPreferences.h"

#include <fmt/format.h>

namespace Quenlo::Orvane {
namespace {

constexpr std::string_view ShownCountKey = "VideoAdPlacementType-shown-count";
constexpr std::string_view NextShowTimeKey = "VideoAdPlacementType-next-show-time";

} // namespace

void BaseVideoPlacementConfig::Describe(FieldTable<BaseVideoPlacementConfig>& table) {
    table.Field("DailyCap", "dC", &BaseVideoPlacementConfig::DailyCap);
    table.Field("Cooldown", "c", &BaseVideoPlacementConfig::Cooldown);
}

// `GetKey` uses `Id`, which must therefore stay declared before the two counters that are loaded
// with it.
VideoAdPlacement::VideoAdPlacement(const Ref<IPreferences>& preferences, int id, BaseVideoPlacementConfig defaultConfig,
                                   std::string placementName)
    : Id(id), PlacementName(std::move(placementName)), preferences(preferences), defaultConfig(defaultConfig),
      config(defaultConfig), shownCount(preferences->GetInt(GetKey(ShownCountKey))),
      nextShowTime(preferences->GetDateTime(GetKey(NextShowTimeKey))) {}

// Count and wait are kept: after 3 videos, a cap lowered from 5 to 3 is reached at once.
void VideoAdPlacement::SetVideoPlacementConfig(const std::optional<BaseVideoPlacementConfig>& backendConfig) {
    config = backendConfig.value_or(defaultConfig);
}

bool VideoAdPlacement::IsOnCooldown() const {
    return config.Cooldown > 0 && nextShowTime > Clock::UtcNow();
}

// With a cooldown of 30 minutes at 12:00, a stored 15:00 becomes 12:30, while 12:20 stays. Once
// shortened, the time no longer exceeds the limit, so the preferences are not written on every
// frame.
void VideoAdPlacement::ShortenCooldown() {
    if (config.Cooldown > 0 && nextShowTime > Clock::UtcNow().AddMinutes(config.Cooldown))
        RestartCooldown();
}

void VideoAdPlacement::SetVideoShown() {
    SetShownCount(shownCount + 1);
    RestartCooldown();
}

void VideoAdPlacement::ResetShowCounter() {
    SetShownCount(0);
}

void VideoAdPlacement::RestartCooldown() {
    nextShowTime = Clock::UtcNow().AddMinutes(config.Cooldown);
    preferences->Set(GetKey(NextShowTimeKey), nextShowTime);
}

void VideoAdPlacement::SetShownCount(int count) {
    shownCount = count;
    preferences->Set(GetKey(ShownCountKey), shownCount);
}

// For id 7 the count's key is "vid-placement-VideoAdPlacementType-shown-count-7-". Any change to
// this form, even to the last hyphen, loses the saved counters.
std::string VideoAdPlacement::GetKey(std::string_view subKey) const {
    return fmt::format("vid-placement-{}-{}-", subKey, Id);
}

} // namespace Quenlo::Orvane
