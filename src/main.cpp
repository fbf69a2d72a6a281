#include "core/errors/Guarded.h"
#include "engine/assets/Resources.h"
#include "engine/audio/Audio.h"
#include "engine/platform/MainLoop.h"
#include "engine/platform/Window.h"
#include "engine/render/assets/Texture.h"
#include "shell/boot/Game.h"

#include <CLI/CLI.hpp>
#include <fmt/format.h>

using namespace Quenlo;
using namespace Quenlo::Engine;

namespace {

constexpr const char* Title = "Kestrel Quest";
constexpr const char* ProgramName = "kestrel-quest";
constexpr const char* IconPath = "boot/icon";
constexpr int ShortestSide = 180;
constexpr int LongestSide = 8192;

struct Options {
    std::filesystem::path DataFolder;
    /// By default the window picks one.
    std::array<int, 2> Size{};
};

std::filesystem::path GetDefaultDataFolder() {
    const auto folderIn = [](const char* variable) {
        const char* value = std::getenv(variable);
        return std::filesystem::path(value != nullptr ? value : "");
    };
    const std::filesystem::path dataHome = folderIn("XDG_DATA_HOME");
    return (dataHome.is_absolute() ? dataHome : folderIn("HOME") / ".local/share") / ProgramName;
}

void ShowIcon(Window& window) {
    if (const auto icon = Resources::Load<Texture>(IconPath))
        window.SetIcon(Image::Decode(icon->Encoded));
    Resources::Unload(IconPath);
}

void Play(Vantrel::Game& game, const Options& options) {
    Window window(Title, {options.Size[0], options.Size[1]});
    ShowIcon(window);
    Audio::UseSpeakers();
    game.Launch();
    RunMainLoop(game.GetRuntime(), window);
}

} // namespace

int main(int argc, char** argv) {
    Options options{.DataFolder = GetDefaultDataFolder()};

    CLI::App commandLine("Kestrel Quest: an endless run through the eras.", ProgramName);
    commandLine.set_version_flag("--version", fmt::format("{} {}", Title, KQ_VERSION));
    commandLine.add_option("--data-dir", options.DataFolder, "Where progress and settings are kept")
        ->option_text("FOLDER");
    commandLine.add_option("--size", options.Size, "The size of the window, such as 540x960")
        ->delimiter('x')
        ->check(CLI::Range(ShortestSide, LongestSide))
        ->option_text("WIDTHxHEIGHT");
    CLI11_PARSE(commandLine, argc, argv);

    try {
        Vantrel::Game game(options.DataFolder);
        // With the host up, a logged exception is a crash like any other: it writes its report and ends the process.
        Guarded([&] { Play(game, options); });
    } catch (const std::exception& error) {
        fmt::print(stderr, "{}: {}\n", ProgramName, error.what());
        return EXIT_FAILURE;
    }
    return EXIT_SUCCESS;
}
