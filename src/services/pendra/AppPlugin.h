#pragma once

#include <string>
#include <string_view>

// The plugins that receive no messages. They work at any time, also before `PendraContext::Init`.
// A text that the native side does not have reads as empty.

namespace Quenlo::Pendra {

/// Facts about the installed app.
namespace AppPlugin {

// Remembered from the first answer that is not blank.
std::string GetPlatform();
std::string GetAppVersion();
std::string GetUserAgentName();
/// Remembered from the first answer, even an empty one.
std::string GetAppLanguage();

// Asked every time.
std::string GetUid();
std::string GetServerBaseUrl();
std::string GetFormattedCommonQueryParams();
bool IsNetworkAvailable();

void ResolveAndOpenUrl(std::string_view url);
/// Tells the native side that the player's state was restored from the backend.
void UserStateRestored();
/// Tells the native side that the backend's adjustments were applied.
void AdjustmentChanged();

} // namespace AppPlugin

/// Install attribution.
namespace AppsFlyerPlugin {

void ReportEvent(std::string_view eventToken, std::string_view jsonParam);

} // namespace AppsFlyerPlugin

/// The country that the player chose, which the native side keeps. Blank until one is chosen.
namespace CountryCodeOverridePlugin {

std::string GetOverriddenCountryCode();
void SetOverriddenCountryCode(std::string_view countryCode);

} // namespace CountryCodeOverridePlugin

/// The store's in-app review.
namespace RateThisAppPlugin {

/// Never on this platform.
bool IsSystemRateThisAppDialogRequired();
void OpenSystemRateThisAppDialog();

} // namespace RateThisAppPlugin
} // namespace Quenlo::Pendra
