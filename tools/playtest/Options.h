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
    /// In a window and in real time, with the workers at work beside the main thread: as a player has it.
    bool UsesWindow = false;
    std::vector<std::string> ScriptArguments;
};

} // namespace Quenlo::Playtest
