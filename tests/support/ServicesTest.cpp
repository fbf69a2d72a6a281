/*
 * Builds the backend services for a test in dependency order, on a clock fixed in UTC.
 * Construction and relaunch both go through StartServices, which builds the service objects anew.
 * Tests then move time, feed in configuration documents and read back the analytics events that
 * were sent.
 */
#include "support/ServicesTest.h"

#include "core/time/Clock.h"
#include "engine/scene/SceneObject.h"
#include "services/orvane/analytics/BigQueryEventBuilder.h"
#include "wiring/ApplicationEventsHandlerComponent.h"

namespace Quenlo {

using namespace Engine;

const DateTime ServicesTest::Launched(2024, 1, 10, 12, 0, 0, DateTimeKind::Utc);

ServicesTest::ServicesTest() {
    Clock::SetTimeZone(TimeZone::Utc());
    Clock::Set(Launched);
    StartServices();
}

// Preferences come before timing and session, which are both built on them, and session also needs
// timing.
void ServicesTest::StartServices() {
    SceneObject::Create("Events")->AddComponent<Vantrel::ApplicationEventsHandlerComponent>();
    Orvane::BigQueryEventBuilder::GetSettings().BigQueryPlugin = GetPlugins().BigQueryPlugin;
    preferences.emplace(StoreName);
    configuration.emplace(*GetPlugins().GridPlugin);
    timing.emplace(*preferences);
    session.emplace(*timing, *preferences);
}

void ServicesTest::Relaunch() {
    BridgeTest::Relaunch();
    Clock::Advance(away);
    StartServices();
}

void ServicesTest::Play(TimeSpan duration) {
    Clock::Advance(duration);
    Frames();
}

// The listener is in place before the document is sent, so the notice cannot be missed. It is
// removed because it refers to a local flag.
void ServicesTest::Download(const std::string& document) {
    bool isApplied = false;
    const Callback<> note = [&] { isApplied = true; };
    configuration->OnNewConfigurationDownload.Add(note);
    native->Send("_OnFreshGridDataDownload", document);
    EXPECT_TRUE(RunUntil([&] { return isApplied; }));
    configuration->OnNewConfigurationDownload.Remove(note);
}

std::vector<std::string> ServicesTest::TakeEvents() {
    std::vector<std::string> taken;
    for (JsonValue event : native->GetAnalyticsEvents()) {
        // The name is put together first, since the loop below drops gid and eid with the other
        // common fields.
        const std::string name = event["gid"].AsText() + "/" + event["eid"].AsText();
        for (const char* common : {"gid", "eid", "wifi", "rts", "rtzo", "usid", "oDE"})
            event.Remove(common);
        taken.push_back(name + " " + event.ToString());
    }
    native->TakeCalls();
    return taken;
}

} // namespace Quenlo
