#pragma once

#include "core/time/DateTime.h"
#include "engine/platform/Screen.h"

#include <array>
#include <filesystem>
#include <optional>
#include <string>
#include <vector>

namespace Quenlo::Playtest {

/// The command line.
struct Options {
    std::filesystem::path Script;
    /// Empty for a new folder, which is removed afterwards.
    std::filesystem::path DataFolder;
    std::filesystem::path OutFolder = ".";
    uint64_t Seed = 1;
    std::array<int, 2> Size{Engine::Screen::DefaultWidth, Engine::Screen::DefaultHeight};
    int FramesPerSecond = 60;
    std::optional<DateTime> StartTime;
    bool SkipsDrawing = false;
    std::vector<std::string> ScriptArguments;
};

} // namespace Quenlo::Playtest
