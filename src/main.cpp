/*
 * Reads the command line, then either reports an earlier crash or plays the game. `Play` sets up
 * the game, the crash handling and the window in that order, runs the main loop, and saves before
 * its objects are destroyed. Exceptions that leave `Play` end up in an error box and a failing
 * exit code.
 */
#include "boot/Game.h"
#include "core/bytes/Files.h"
#include "core/errors/Guarded.h"
#include "core/text/Parse.h"
#include "core/text/Strings.h"
#include "engine/application/Application.h"
#include "engine/audio/Audio.h"
#include "engine/platform/ErrorBox.h"
#include "engine/platform/FatalSignals.h"
#include "engine/platform/MainLoop.h"
#include "engine/platform/Speakers.h"
#include "engine/platform/Window.h"
#include "engine/render/assets/Image.h"
#include "host/DesktopHost.h"

#include <CLI/CLI.hpp>
#include <fmt/format.h>
#include <pwd.h>
#include <unistd.h>

using namespace Quenlo;
using namespace Quenlo::Engine;

namespace {

constexpr const char* Title = "Kestrel Quest";
// Also the name of the default data folder, so changing it would leave existing progress behind.
constexpr const char* ProgramName = "kestrel-quest";
constexpr int ShortestSide = 180;
constexpr int LongestSide = 8192;

struct Options {
    // Set to the default before parsing, so it is replaced only when --data-dir is given.
    std::filesystem::path DataFolder;
    /// By default the window picks one.
    glm::ivec2 Size{0};
    bool HasCrashed = false;
};

/// A relative folder would depend on where the game was started from.
std::filesystem::path GetDefaultDataFolder() {
    // An unset variable is a null pointer, from which a path must not be built. It becomes an
    // empty path, which is not absolute and so leads to the fallback.
    const auto folderFrom = [](const char* value) { return std::filesystem::path(value != nullptr ? value : ""); };
    std::filesystem::path home = folderFrom(std::getenv("HOME"));
    // The user database is asked only when HOME is unset or relative.
    if (const passwd* user = home.is_absolute() ? nullptr : getpwuid(getuid()))
        home = folderFrom(user->pw_dir);
    const std::filesystem::path dataHome = folderFrom(std::getenv("XDG_DATA_HOME"));
    // With HOME=/home/me and no XDG_DATA_HOME, this gives /home/me/.local/share/kestrel-quest.
    return (dataHome.is_absolute() ? dataHome : home / ".local/share") / ProgramName;
}

/// Such as "540x960".
glm::ivec2 ParseSize(const std::string& text) {
    const std::vector<std::string> sides = Split(text, "x");
    const auto width = TryParseInt(sides.front());
    const auto height = TryParseInt(sides.back());
    // An empty optional compares less than any number, so text that is not a number fails the
    // first test. Both limits are themselves allowed.
    const auto fits = [](std::optional<int> side) { return side >= ShortestSide && side <= LongestSide; };
    // The count matters because only the first and last parts are read: "540" would pass as 540 by
    // 540, and "540x1x960" as 540 by 960.
    if (sides.size() != 2 || !fits(width) || !fits(height))
        throw CLI::ValidationError("--size",
                                   fmt::format("\"{}\" is not a width and a height from {} to {}, such as 540x960",
                                               text, ShortestSide, LongestSide));
    return {*width, *height};
}

void ShowIcon(Window& window) {
    window.SetIcon(Image::Decode(ReadFile(Application::GetSettings().StreamingAssetsPath / "icon.png")));
}

void ShowCrash(const Options& options) {
    ShowError(Title, "The game has crashed and had to close. Your progress is saved, except for a run that was under "
                     "way. There is a report in " +
                         options.DataFolder.string());
}

/// Somebody may have copied the program alone.
void RequireContent() {
    const std::filesystem::path content = Application::GetSettings().StreamingAssetsPath;
    if (!std::filesystem::exists(content))
        throw IOException(fmt::format("The game's content is missing. It belongs in the folder {}, so copy that too.",
                                      content.string()));
}

/// Whether the end of the game found its way to the disk. By now no notice in the window would be read.
bool SaveTheEnd(Host::DesktopHost& host, const Options& options) {
    if (host.Save())
        return true;
    ShowError(Title,
              fmt::format("Your latest progress could not be saved in {}. Make sure that the disk is not full and "
                          "that you may write there, then close this message: the game will try once more.",
                          options.DataFolder.string()));
    // This try gains something only if `ShowError` returns after the player has closed the
    // message.
    return host.Save();
}

/// Returns the exit code.
int Play(const Options& options) {
    Vantrel::Game game(options.DataFolder);
    RequireContent();
    // The arguments are for the new process that tells of the crash. They name the same folder, so
    // its message points to the right place.
    ReportFatalSignals(options.DataFolder / "crash-signal.txt", {"--crashed", "--data-dir", options.DataFolder});
    Window window(Title, options.Size);
    // Added before the guarded part starts, so that a crash during launch is shown too. The
    // reference to `options` holds because `main` owns them.
    game.GetHost().OnCrashed().Add([&] { ShowCrash(options); });
    // From here on a logged exception is a crash like any other: it writes its report and ends the process.
    Guarded([&] {
        ShowIcon(window);
        Audio::UseSpeakers();
        game.Launch();
        RunMainLoop(game.GetRuntime(), window);
    });
    // Saving happens while the game still exists. The exit code reports failure only if both tries
    // fail.
    return SaveTheEnd(game.GetHost(), options) ? EXIT_SUCCESS : EXIT_FAILURE;
}

} // namespace

int main(int argc, char** argv) {
    Options options{.DataFolder = GetDefaultDataFolder()};

    CLI::App commandLine("Kestrel Quest: an endless run through the eras.", ProgramName);
    commandLine.set_version_flag("--version", fmt::format("{} {}", Title, KQ_VERSION));
    commandLine.add_option("--data-dir", options.DataFolder, "Where progress and settings are kept")
        ->type_name("FOLDER")
        ->check([](const std::string& text) { return text.empty() ? "the folder has no name" : ""; });
    // The error that `ParseSize` throws is one of CLI11's own, so the parser reports it like any
    // other bad option.
    const auto takeSize = [&](const std::string& text) { options.Size = ParseSize(text); };
    commandLine.add_option_function<std::string>("--size", takeSize, "The size of the window, such as 540x960")
        ->type_name("WIDTHxHEIGHT");
    // Not for players: a crash starts the program once more to tell of it.
    commandLine.add_flag("--crashed", options.HasCrashed)->group("");
    // This macro returns from `main` itself after a bad option, and also after --help or
    // --version.
    CLI11_PARSE(commandLine, argc, argv);

    // Decided before `Play`, so the process that tells of a crash never opens the saved game.
    if (options.HasCrashed) {
        ShowCrash(options);
        return EXIT_FAILURE;
    }
    int exitCode = EXIT_FAILURE;
    try {
        exitCode = Play(options);
    } catch (const std::exception& error) {
        ShowError(Title, error.what());
    }
    // `_exit` skips static destructors and exit handlers, which a plain return would run while the
    // speakers are busy. `Play` has already saved and destroyed its game and window by now.
    if (Speakers::AreBusy())
        _exit(exitCode);
    return exitCode;
}
