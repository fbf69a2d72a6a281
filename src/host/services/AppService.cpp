/*
 * Answers the game's questions about the app, the player and the machine, and stands in for phone
 * services. The constructor registers every answer first and then sends the saved push
 * subscription. Some answers are fixed at registration, while others read the settings, the saved
 * data or the memory figures at each call. What must outlast a launch goes into the saved data. A
 * link is tried first as one of the host's own pages, then checked to be a web address, and only
 * then given to the browser.
 */
#include "host/services/AppService.h"

#include "core/json/JsonValue.h"
#include "core/log/Log.h"
#include "core/text/Guid.h"
#include "engine/platform/MemoryUsage.h"

#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <thread>

namespace Quenlo::Host {

using namespace Engine;

namespace {

constexpr std::string_view Platform = "Linux";
constexpr std::string_view UserIdKey = "userId";
constexpr std::string_view CountryKey = "countryOverride";
constexpr std::string_view PushKey = "pushSubscription";
// Reminders have a store of their own, so that clearing them all leaves the user id, the country
// and the subscription alone.
constexpr std::string_view ReminderStore = "reminders";
constexpr std::string_view PlainDisplay =
    R"({"orientation":"PORTRAIT","obstructions":[],"safeArea":{"top":0,"bottom":0,"left":0,"right":0}})";

/// The address is one argument of the desktop's opener, and no shell ever sees it.
bool StartBrowser(std::string url) {
    // The argument list takes pointers to writable text, which is why the opener is a local string
    // and the address is passed by value. The null pointer ends the list.
    std::string opener = "xdg-open";
    char* arguments[] = {opener.data(), url.data(), nullptr};
    pid_t child = 0;
    // The call returns an error number, with zero for success. Success means that the opener was
    // started, not that a page was shown.
    if (posix_spawnp(&child, opener.c_str(), nullptr, nullptr, arguments, environ) != 0)
        return false;
    // A child that has ended stays in the process table until someone waits for it. The wait can
    // last as long as the opener runs, so it has a thread of its own and the game goes on.
    std::thread([child] { waitpid(child, nullptr, 0); }).detach();
    return true;
}

} // namespace

AppService::AppService(HostContext& context) : Service(context) {
    AnswerFacts();
    AnswerMemoryQuestions();
    AnswerNotifications();
    AnswerMissingServices();
    // The game subscribes once for good, and counts on being told how things stand at every later launch.
    ReportSubscription();
}

void AppService::AnswerFacts() {
    Switchboard::Methods& activity = context.Calls.OfActivity();
    activity.AnswerAlways("getStoreGroup", "googleplay");
    activity.AnswerAlways("getPlatform", Platform);
    activity.AnswerAlways("getAppVersion", KQ_VERSION);
    // The compiler joins the two texts, so the version has to be a macro that holds a string
    // literal.
    activity.AnswerAlways("getUserAgentName", "KestrelQuest/" KQ_VERSION);
    activity.AnswerAlways("getDisplayObstructionsInfo", PlainDisplay);
    activity.Answer("getUid", [this](const NativeCall&) { return GetUserId(); });
    activity.Answer("getAppLanguage", [this](const NativeCall&) { return context.Settings.Language; });
    activity.Answer("getServerBaseUrl", [this](const NativeCall&) { return context.Settings.ServerUrl; });
    activity.Answer("getCommonQueryParamsString", [this](const NativeCall&) {
        return fmt::format("uid={}&platform={}&version={}", GetUserId(), Platform, KQ_VERSION);
    });
    // Without a saved override the answer is an empty text.
    activity.Answer("getUserCountryCodeOverride",
                    [this](const NativeCall&) { return context.Saved.Find(HostStore, CountryKey).value_or(""); });
    activity.Handle("setUserCountryCodeOverride",
                    [this](const NativeCall& call) { context.Saved.Set(HostStore, CountryKey, call[0].AsText()); });
    activity.Handle("openUrl", [this](const NativeCall& call) { OpenUrl(call[0].AsText()); });
    activity.Ignore({"onUserStateRestore", "onAdjustmentChange"});
}

void AppService::AnswerMemoryQuestions() {
    Switchboard::Methods& memory = context.Calls.OfClass("com.quenlo.orvane.performancetracker.MemoryUtils");
    memory.Answer("getProcessVSS", [](const NativeCall&) { return MemoryUsage::Measure().VirtualBytes; });
    memory.Answer("getProcessRSS", [](const NativeCall&) { return MemoryUsage::Measure().ResidentBytes; });
    memory.Answer("getFreeResidentSystemMemory",
                  [](const NativeCall&) { return MemoryUsage::Measure().FreeSystemBytes; });
    // Every answer is measured when it is asked for.
    memory.Ignore({"updateProcessMemoryInfo", "updateSystemMemoryInfo"});
}

void AppService::AnswerNotifications() {
    Switchboard::Methods& activity = context.Calls.OfActivity();
    activity.Handle("startSubscribingToPushNotifications", [this](const NativeCall&) { SetSubscribed(true); });
    activity.Handle("startUnsubscribingFromPushNotifications", [this](const NativeCall&) { SetSubscribed(false); });
    activity.Handle("setReminder", [this](const NativeCall& call) { RecordReminder(call); });
    activity.Handle("clearAllReminders", [this](const NativeCall&) { context.Saved.Clear(ReminderStore); });
}

// Even calls without any effect are registered, because the switchboard throws for a method that
// nobody answers. Permissions are always reported as not granted, and asking for one changes
// nothing.
void AppService::AnswerMissingServices() {
    Switchboard::Methods& activity = context.Calls.OfActivity();
    activity.AnswerAlways("canSendEmail", false);
    activity.Ignore({"startSendingLogsViaEmail", "startSendingEmail"});
    activity.AnswerAlways("checkPermission", false);
    activity.Ignore({"requestPermission"});
    activity.Handle("launchInAppReview", [this](const NativeCall&) { context.Notices.Show({"Host.Rating"}); });

    Switchboard::Methods& gameCenter = context.Calls.OfGetter("getGameCenter");
    for (const char* question : {"isAvailable", "isSignedIn", "isGameCenterAppInstalled"})
        gameCenter.AnswerAlways(question, false);
    gameCenter.Ignore({"signIn", "signOut", "getPlayerId", "getPlayerDisplayName", "submitGameScore", "openLeaderboard",
                       "openAchievements", "unlockAchievement", "setAchievementSteps"});
}

// The id is made when it is first asked for and then kept, so the same one comes back at later
// launches for as long as the saved data lasts. The last line relies on a value being found as
// soon as it is set.
std::string AppService::GetUserId() {
    if (!context.Saved.Find(HostStore, UserIdKey))
        context.Saved.Set(HostStore, UserIdKey, Guid::NewGuid().ToCompactString());
    return *context.Saved.Find(HostStore, UserIdKey);
}

bool AppService::ShowStandIn(std::string_view url) {
    using Addresses = Orvane::PublisherSettings;
    // The member pointer names the settings field to compare, so the table holds no address
    // itself. The topic is set only for the pages that list odds.
    struct StandIn {
        std::string Addresses::* Address;
        const char* View;
        std::optional<OddsTopic> Topic = {};
    };
    static constexpr StandIn StandIns[] = {{&Addresses::PrivacyPolicyUrl, "privacy"},
                                           {&Addresses::LicenceUrl, "terms"},
                                           {&Addresses::ThirdPartyNoticesUrl, "notices"},
                                           {&Addresses::HomeUrl, "studio"},
                                           {&Addresses::RewardOddsUrl, "odds", OddsTopic::Everything},
                                           {&Addresses::LootBoxOddsUrl, "odds", OddsTopic::Boxes},
                                           {&Addresses::RouletteOddsUrl, "odds", OddsTopic::Wheel}};
    // Default settings hold the addresses as they are before a publisher changes them. An address
    // that equals the default RouletteOddsUrl, for instance, opens the "odds" page for the wheel.
    // One that a publisher has set differs from the default, finds no entry and goes on to the
    // browser.
    static const Addresses Unset;
    const auto* found = std::ranges::find_if(StandIns, [&](const StandIn& page) { return Unset.*page.Address == url; });
    if (found == std::end(StandIns))
        return false;
    DialogRequest page = MakePage(found->View);
    if (found->Topic)
        page.Detail = context.DescribeOdds(*found->Topic);
    context.Dialogs.Show(std::move(page));
    return true;
}

void AppService::OpenUrl(const std::string& url) {
    // This comes before the check for a web address, so a default address finds its page whatever
    // its form.
    if (ShowStandIn(url))
        return;
    // An unattended run stops at the first half of the second condition: it starts no browser and
    // shows no notice. Otherwise the notice appears only when the opener could not be started, and
    // carries the address.
    if (!IsWebAddress(url))
        Log::Warning("Only http and https addresses are opened, not \"{}\"", url);
    else if (!context.Settings.IsUnattended && !StartBrowser(url))
        context.Notices.Show({"Host.NoBrowser", url});
}

void AppService::SetSubscribed(bool isSubscribed) {
    // Saved before the report, which reads the flag back from the store.
    context.Saved.Set(HostStore, PushKey, FlagText(isSubscribed));
    ReportSubscription();
}

void AppService::ReportSubscription() {
    // A player who has never chosen has no flag, and the game is told nothing. A saved "false" is
    // still sent.
    if (const std::optional<std::string> flag = context.Saved.Find(HostStore, PushKey))
        context.Calls.Send("_SetSubscribedToPushNotifications", *flag);
}

// The first argument is the key, so a later reminder with the same key takes the place of the
// earlier one. The others are read by position, in the order of the fields below.
void AppService::RecordReminder(const NativeCall& call) {
    const JsonValue reminder = JsonValue::Members{
        {"text", call[1].AsText()},
        {"fireTime", call[2].AsLong()},
        {"playSound", call[3].AsBool()},
        {"expirationTime", call[4].AsLong()},
    };
    context.Saved.Set(ReminderStore, call[0].AsText(), reminder.ToString());
}

} // namespace Quenlo::Host
