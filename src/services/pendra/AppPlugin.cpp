/*
 * Wraps short calls to the Android activity and caches four facts about the app. Platform, version
 * and user agent share `AskWhileBlank`, while the language follows its own rule; the other
 * activity calls are made anew each time. Exceptions from `ActivityCall` pass through, and a fact
 * that was being fetched then stays as it was.
 */
#include "services/pendra/AppPlugin.h"

#include "core/object/ProcessWide.h"
#include "core/text/Strings.h"
#include "engine/application/Application.h"
#include "services/pendra/AndroidPluginManager.h"

namespace Quenlo::Pendra {
namespace {

using AndroidPluginManager::ActivityCall;

struct AppFacts {
    std::string Platform;
    std::string AppVersion;
    std::string UserAgentName;
    std::optional<std::string> AppLanguage;
};

// `fact` refers to the stored text, so the assignment fills the cache. If the answers are blank
// and then `2.1`, the first two calls ask and the third returns `2.1` without asking.
std::string AskWhileBlank(std::string& fact, std::string_view method) {
    if (IsBlank(fact))
        fact = ActivityCall(method).AsText();
    return fact;
}

} // namespace

std::string AppPlugin::GetPlatform() {
    return AskWhileBlank(ProcessWide<AppFacts>().Platform, "getPlatform");
}

std::string AppPlugin::GetAppVersion() {
    return AskWhileBlank(ProcessWide<AppFacts>().AppVersion, "getAppVersion");
}

std::string AppPlugin::GetUserAgentName() {
    return AskWhileBlank(ProcessWide<AppFacts>().UserAgentName, "getUserAgentName");
}

std::string AppPlugin::GetAppLanguage() {
    std::optional<std::string>& language = ProcessWide<AppFacts>().AppLanguage;
    // An answer without text leaves the optional empty, so the next call asks again, while an
    // empty text is kept.
    if (!language)
        language = ActivityCall("getAppLanguage").AsOptionalText();
    return language.value_or("");
}

std::string AppPlugin::GetUid() {
    return ActivityCall("getUid").AsText();
}

std::string AppPlugin::GetServerBaseUrl() {
    return ActivityCall("getServerBaseUrl").AsText();
}

std::string AppPlugin::GetFormattedCommonQueryParams() {
    return ActivityCall("getCommonQueryParamsString").AsText();
}

bool AppPlugin::IsNetworkAvailable() {
    return Engine::Application::IsInternetReachable();
}

void AppPlugin::ResolveAndOpenUrl(std::string_view url) {
    ActivityCall("openUrl", {url});
}

void AppPlugin::UserStateRestored() {
    ActivityCall("onUserStateRestore");
}

void AppPlugin::AdjustmentChanged() {
    ActivityCall("onAdjustmentChange");
}

void AppsFlyerPlugin::ReportEvent(std::string_view eventToken, std::string_view jsonParam) {
    ActivityCall("logAppsFlyerEvent", {eventToken, jsonParam});
}

std::string CountryCodeOverridePlugin::GetOverriddenCountryCode() {
    // `CountryCodeOverrideManager` takes a blank result for no choice and falls back on the
    // backend's code.
    return ActivityCall("getUserCountryCodeOverride").AsText();
}

void CountryCodeOverridePlugin::SetOverriddenCountryCode(std::string_view countryCode) {
    ActivityCall("setUserCountryCodeOverride", {countryCode});
}

bool RateThisAppPlugin::IsSystemRateThisAppDialogRequired() {
    return false;
}

void RateThisAppPlugin::OpenSystemRateThisAppDialog() {
    ActivityCall("launchInAppReview");
}

} // namespace Quenlo::Pendra
