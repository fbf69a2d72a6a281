#pragma once

#include "services/orvane/backend/BackendConfigurationManager.h"
#include "services/orvane/preferences/Preferences.h"
#include "services/orvane/timers/AppSession.h"
#include "support/BridgeTest.h"

#include <optional>

namespace Quenlo {

/// The services that all others build on, over a fake native side, with the clock stopped at `Launched`.
/// Frames run the services' per-frame actions but do not move the clock.
class ServicesTest : public BridgeTest {
protected:
    static constexpr const char* StoreName = "game";
    static const DateTime Launched;

    ServicesTest();

    /// Pauses, quits and starts everything here again, `away` later. The native side keeps what was stored.
    void Relaunch() override;

    /// Moves the clock while the app is in the foreground, and runs a frame.
    void Play(TimeSpan duration);
    /// Delivers a fresh configuration document and waits until it is applied.
    void Download(const std::string& document);

    /// Forgets the native calls, and returns the analytics events among them as "gid/eid" and the JSON of their slots.
    std::vector<std::string> TakeEvents();

    TimeSpan away;
    std::optional<Orvane::Preferences> preferences;
    std::optional<Orvane::BackendConfigurationManager> configuration;
    std::optional<Orvane::AppTiming> timing;
    std::optional<Orvane::AppSession> session;

private:
    void StartServices();
};

} // namespace Quenlo
