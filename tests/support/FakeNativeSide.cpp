/*
 * Plays the native side of the bridge: it records each call, then answers it from a handler, from
 * the preference stores held in memory, or with an empty value. The constructor installs the
 * default answers through the same handler table that tests use, so a test overrides one by
 * registering the method again. Messages go the other way, through the bridge to a named object.
 * The stores are plain members, so they last as long as this object, whatever happens to the
 * engine.
 */
#include "support/FakeNativeSide.h"

#include <algorithm>
#include <array>

namespace Quenlo {
namespace {

using namespace Engine;

constexpr std::string_view PreferencesClass = "com.quenlo.orvane.sharedpreferences.Preferences";

constexpr std::array ServiceGetters = {
    "getAdManager",          "getPurchaseManagerWrapper", "getComplianceManagerWrapper",
    "getUserSupportBinding", "getGameWallPlugin",         "getPromoNewsManager",
    "getGameCenter",
};

// Decides what TakeCalls leaves out. A new service getter belongs in the list above, which both
// gives it an answer and keeps it out of the texts.
bool IsPlumbing(const NativeCall& call) {
    return call.Target.Name == PreferencesClass || std::ranges::count(ServiceGetters, call.Method) > 0;
}

NativeValue ToDocument(const PreferenceValues& file) {
    // A store without entries gives an empty value, not an empty document, so a cleared store
    // looks the same as one never written.
    if (file.empty())
        return {};
    JsonValue document;
    for (const auto& [key, text] : file)
        document.Set(key, text);
    return document.ToString();
}

} // namespace

FakeNativeSide::FakeNativeSide() {
    for (const char* getter : ServiceGetters)
        Returns(getter, NativeObject{getter});
    for (const char* question : {"isAdsEnabled", "isStoreAvailable", "isCompliant", "canSendEmail"})
        Returns(question, true);
    for (const char* question : {"isPaidUser", "isAvailable", "isMessagePending", "isSignedIn", "checkPermission",
                                 "isGameCenterAppInstalled", "canShowCompliancePreferencesSettings"})
        Returns(question, false);
    for (const char* memory : {"getProcessVSS", "getProcessRSS", "getFreeResidentSystemMemory"})
        Returns(memory, int64_t{0});
    Returns("getStoreGroup", "googleplay");
    Returns("getPlatform", "Android");
    Returns("getAppVersion", "1.1.0");
    Returns("getAppLanguage", "en");
    Returns("getUid", "test-user");
    Returns("getUserAgentName", "KestrelQuestTest");
    Returns("getServerBaseUrl", "https://example.invalid");
    // The getter and setter share one field, so a country that was set is read back; it starts out
    // empty.
    Handles("getUserCountryCodeOverride", [this](const NativeCall&) { return countryCode; });
    Handles("setUserCountryCodeOverride", [this](const NativeCall& call) {
        countryCode = call[0].AsText();
        return NativeValue();
    });
}

void FakeNativeSide::Returns(const std::string& method, NativeValue result) {
    Handles(method, [result = std::move(result)](const NativeCall&) { return result; });
}

void FakeNativeSide::Handles(const std::string& method, Handler handler) {
    // Keyed by the method name alone: two objects with a method of the same name share one
    // handler, and the last one registered wins.
    handlers[method] = std::move(handler);
}

void FakeNativeSide::Send(const std::string& method, const std::string& text) {
    SendTo("NativeInterface", method, text);
}

void FakeNativeSide::SendTo(const std::string& objectName, const std::string& method, const std::string& text) {
    NativeBridge::SendMessage(objectName, method, text);
}

std::vector<NativeCall> FakeNativeSide::CallsOf(std::string_view method) const {
    std::vector<NativeCall> found;
    for (const NativeCall& call : Calls)
        if (call.Method == method)
            found.push_back(call);
    return found;
}

int FakeNativeSide::Count(std::string_view method) const {
    return static_cast<int>(CallsOf(method).size());
}

std::vector<JsonValue> FakeNativeSide::GetAnalyticsEvents() const {
    std::vector<JsonValue> events;
    // Reads without forgetting, so the same events come back until the calls are taken.
    for (const NativeCall& call : CallsOf("addBqEvent"))
        events.push_back(JsonValue::Parse(call[0].AsText()));
    return events;
}

std::vector<std::string> FakeNativeSide::TakeCalls() {
    std::vector<std::string> texts;
    // Empties the record in one go, so the calls left out of the texts are forgotten as well.
    for (const NativeCall& call : std::exchange(Calls, {}))
        if (!IsPlumbing(call))
            texts.push_back(call.ToString());
    return texts;
}

NativeValue FakeNativeSide::Answer(const NativeCall& call) {
    // Recorded before it is answered, so a handler already finds its own call in the record, and a
    // call whose handler throws is kept.
    Calls.push_back(call);
    if (const auto entry = handlers.find(call.Method); entry != handlers.end()) {
        // A copy, so that a handler may replace itself.
        const Handler handler = entry->second;
        return handler(call);
    }
    // Reached only when no handler matches, so a handler for "set" or "clear" takes those calls
    // away from the stores.
    return call.Target.Name == PreferencesClass ? AnswerPreferences(call) : NativeValue();
}

NativeValue FakeNativeSide::AnswerPreferences(const NativeCall& call) {
    if (call.Method == "loadPreferences")
        return ToDocument(Files[call[0].AsText()]);
    // The arguments are store, key and value: set("game", "coins", "5") makes
    // Files["game"]["coins"] "5". Naming an unknown store creates it.
    if (call.Method == "set")
        Files[call[0].AsText()][call[1].AsText()] = call[2].AsText();
    else if (call.Method == "remove")
        Files[call[0].AsText()].erase(call[1].AsText());
    else if (call.Method == "clear")
        Files[call[0].AsText()].clear();
    return {};
}

PreferenceValues FakeNativeSide::LoadEnginePreferences() {
    // Kept apart from the named stores, so clearing those leaves these values in place.
    return EngineValues;
}

void FakeNativeSide::StoreEnginePreference(std::string_view key, std::string_view value) {
    EngineValues[std::string(key)] = value;
}

} // namespace Quenlo
