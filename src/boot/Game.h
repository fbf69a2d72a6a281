#pragma once

#include "core/object/Ref.h"
#include "engine/scene/Runtime.h"
#include "host/HostSettings.h"

#include <filesystem>

namespace Quenlo::Host {
class DesktopHost;
}

namespace Quenlo::Vantrel {

/// The whole game in one process, brought up the same way for a player's window and for a script.
class Game {
public:
    /// Starts the engine, the host and crash reporting; the settings file in the folder overrides `defaults`.
    /// Throws when the folder is in use, or its saved data or settings cannot be read.
    explicit Game(const std::filesystem::path& dataFolder, const Host::HostSettings& defaults = {});

    /// Starts the game itself. Its first frame is the runtime's next step.
    void Launch();

    Engine::Runtime& GetRuntime() { return runtime; }
    Host::DesktopHost& GetHost() const { return *host; }

private:
    Engine::Runtime runtime;
    /// The engine's ports own it, so that it outlives everything that may call it.
    Ref<Host::DesktopHost> host;
};

} // namespace Quenlo::Vantrel
