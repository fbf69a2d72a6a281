#include "core/errors/Guarded.h"
#include "engine/assets/Resources.h"
#include "engine/audio/Audio.h"
#include "engine/platform/ErrorBox.h"
#include "engine/platform/FatalSignals.h"
#include "engine/platform/MainLoop.h"
#include "engine/platform/Speakers.h"
#include "engine/platform/Window.h"
#include "engine/render/assets/Texture.h"
#include "host/DesktopHost.h"
#include "shell/boot/Game.h"

#include <CLI/CLI.hpp>
#include <fmt/format.h>
#include <pwd.h>
#include <unistd.h>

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
    bool HasCrashed = false;
};

/// A relative folder would depend on where the game was started from.
std::filesystem::path GetDefaultDataFolder() {
    const auto folderFrom = [](const char* value) { return std::filesystem::path(value != nullptr ? value : ""); };
    std::filesystem::path home = folderFrom(std::getenv("HOME"));
    if (const passwd* user = home.is_absolute() ? nullptr : getpwuid(getuid()))
        home = folderFrom(user->pw_dir);
    const std::filesystem::path dataHome = folderFrom(std::getenv("XDG_DATA_HOME"));
    return (dataHome.is_absolute() ? dataHome : home / ".local/share") / ProgramName;
}

void ShowIcon(Window& window) {
    if (const auto icon = Resources::Load<Texture>(IconPath))
        window.SetIcon(Image::Decode(icon->Encoded));
    Resources::Unload(IconPath);
}

void ShowCrash(const Options& options) {
    ShowError(Title, "The game has crashed and had to close. Your progress is saved, except for a run that was under "
                     "way. There is a report in " +
                         options.DataFolder.string());
}

void Play(const Options& options) {
    Vantrel::Game game(options.DataFolder);
    ReportFatalSignals(options.DataFolder / "crash-signal.txt", {"--crashed", "--data-dir", options.DataFolder});
    Window window(Title, {options.Size[0], options.Size[1]});
    game.GetHost().OnCrashed().Add([&] { ShowCrash(options); });
    // From here on a logged exception is a crash like any other: it writes its report and ends the process.
    Guarded([&] {
        ShowIcon(window);
        Audio::UseSpeakers();
        game.Launch();
        RunMainLoop(game.GetRuntime(), window);
    });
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
    // Not for players: a crash starts the program once more to tell of it.
    commandLine.add_flag("--crashed", options.HasCrashed)->group("");
    CLI11_PARSE(commandLine, argc, argv);

    if (options.HasCrashed) {
        ShowCrash(options);
        return EXIT_FAILURE;
    }
    try {
        Play(options);
    } catch (const std::exception& error) {
        ShowError(Title, error.what());
        return EXIT_FAILURE;
    }
    if (Speakers::AreBusy())
        _exit(EXIT_SUCCESS);
    return EXIT_SUCCESS;
}
