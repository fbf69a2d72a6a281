#pragma once

#include "core/json/JsonValue.h"
#include "engine/application/EnginePreferences.h"
#include "engine/application/NativeBridge.h"

#include <functional>
#include <map>

namespace Quenlo {

/// A native side that records every call and answers as the test tells it to. Left alone, it is an ordinary phone:
/// store "googleplay", version "1.1.0", language "en", ads and store switched on, no configuration document.
/// A service object is named after its getter, so a call reads "getAdManager.setBannerAdVisible(true)".
class FakeNativeSide : public Engine::INativeSide, public Engine::IEnginePreferenceStorage {
public:
    using Handler = std::function<Engine::NativeValue(const Engine::NativeCall&)>;

    /// The preference stores, by name.
    std::map<std::string, Engine::PreferenceValues> Files;
    Engine::PreferenceValues EngineValues;
    /// Every call since the last `TakeCalls`.
    std::vector<Engine::NativeCall> Calls;

    FakeNativeSide();

    /// From now on the method of that name, on any object, gives this result or runs this handler.
    void Returns(const std::string& method, Engine::NativeValue result);
    void Handles(const std::string& method, Handler handler);

    /// Queues a message for "NativeInterface"; it arrives in the next frame.
    void Send(const std::string& method, const std::string& text = {});
    void SendTo(const std::string& objectName, const std::string& method, const std::string& text = {});

    std::vector<Engine::NativeCall> CallsOf(std::string_view method) const;
    int Count(std::string_view method) const;
    /// The analytics events among the calls, parsed.
    std::vector<JsonValue> GetAnalyticsEvents() const;
    /// Forgets the calls and returns them as texts, leaving out service getters and preference traffic.
    std::vector<std::string> TakeCalls();

    Engine::NativeValue Answer(const Engine::NativeCall& call) override;
    Engine::PreferenceValues LoadEnginePreferences() override;
    void StoreEnginePreference(std::string_view key, std::string_view value) override;

private:
    Engine::NativeValue AnswerPreferences(const Engine::NativeCall& call);

    std::map<std::string, Handler> handlers;
    std::string countryCode;
};

} // namespace Quenlo
