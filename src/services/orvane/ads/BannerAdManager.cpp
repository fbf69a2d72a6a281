/*
 * Sits between the native banner plugin and the game. The plugin reports sizes in pixels; the game
 * sees them only while the banner is enabled, and 0 otherwise. Reports and switching both end in
 * the same announcing step, which raises an event only if the visible size has changed. The list
 * of screens that may have a banner comes from the backend configuration, with the constructor's
 * list to fall back on.
 */
#include "services/orvane/ads/BannerAdManager.h"

#include "services/orvane/ads/AdManager.h"
#include "services/orvane/backend/BackendConfigurationManager.h"
#include "services/orvane/backend/CommonBackendConfiguration.h"

#include <algorithm>

namespace Quenlo::Orvane {
namespace {

constexpr std::string_view EveryScreen = "*";

std::optional<std::vector<std::string>> FindScreensWithBanners(const std::optional<Ad>& ad) {
    if (!ad || !ad->AdConfig || !ad->AdConfig->AdBannerConfig)
        return std::nullopt;
    return ad->AdConfig->AdBannerConfig->ScreensWithBaners;
}

} // namespace

// The list is copied into the defaults and then moved into the current list. This depends on the
// defaults being declared first in the class; with the fields swapped, they would copy a list
// already moved from.
BannerAdManager::BannerAdManager(const Ref<AdManager>& adManager,
                                 BackendConfigurationManager& backendConfigurationManager,
                                 std::vector<std::string> defaultStatesWithBannersAllowed)
    : adManager(adManager), defaultStatesWithBannersAllowed(defaultStatesWithBannersAllowed),
      statesWithBannersAllowed(std::move(defaultStatesWithBannersAllowed)) {
    Pendra::IAdPlugin& plugin = *adManager->AdPlugin;
    plugin.OnOfflineBannerAdClicked.Add(this, [this](const std::string& id) { OnOfflineBannerAdClicked.Raise(id); });
    plugin.OnBannerAdHeightChanged.Add(this,
                                       [this](int pixels) { SetReportedSize(height, pixels, OnAdHeightChanged); });
    plugin.OnBannerAdWidthChanged.Add(this, [this](int pixels) { SetReportedSize(width, pixels, OnAdWidthChanged); });
    backendConfigurationManager.RegisterAndTriggerConfigurationChanged<CommonBackendConfiguration>(
        {this, &BannerAdManager::UpdateBackendData});
}

bool BannerAdManager::GetBannerEnabled() const {
    return adManager->GetAdsEnabled() && bannerEnabled;
}

void BannerAdManager::SetBannerEnabled(bool enabled) {
    // Switching off is let through even while ads are disabled; only switching on needs them.
    if (enabled == bannerEnabled || (enabled && !adManager->GetAdsEnabled()))
        return;
    // Must be set before the sizes are announced, as they are computed from it.
    bannerEnabled = enabled;
    adManager->AdPlugin->SetBannerAdVisible(enabled);
    AnnounceIfChanged(height, OnAdHeightChanged);
    AnnounceIfChanged(width, OnAdWidthChanged);
}

bool BannerAdManager::IsBannerAllowedInState(std::string_view screenName) const {
    const auto covers = [&](const std::string& allowed) { return allowed == EveryScreen || allowed == screenName; };
    // A single "*" entry admits every screen, but only while ads are enabled.
    return adManager->GetAdsEnabled() && std::ranges::any_of(statesWithBannersAllowed, covers);
}

int BannerAdManager::GetEffectiveSize(const Size& size) const {
    return GetBannerEnabled() ? size.Reported : 0;
}

void BannerAdManager::SetReportedSize(Size& size, int pixels, const Event<int>& onChanged) {
    if (std::exchange(size.Reported, pixels) != pixels)
        AnnounceIfChanged(size, onChanged);
}

void BannerAdManager::AnnounceIfChanged(Size& size, const Event<int>& onChanged) {
    const int pixels = GetEffectiveSize(size);
    // Announced starts empty, so the first call raises even a 0. If 100 is reported while the
    // banner is off, 0 is raised; switching on then raises 100, and switching off raises 0 again.
    if (std::exchange(size.Announced, pixels) != pixels)
        onChanged.Raise(pixels);
}

void BannerAdManager::UpdateBackendData(const std::shared_ptr<CommonBackendConfiguration>& configuration) {
    // The list is replaced, not merged, so a later configuration without one brings the defaults
    // back.
    statesWithBannersAllowed = FindScreensWithBanners(configuration->Ad).value_or(defaultStatesWithBannersAllowed);
}

} // namespace Quenlo::Orvane
