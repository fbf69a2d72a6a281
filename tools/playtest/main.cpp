/*
 * Reads the command line into the session's options, plays the script, and turns the outcome into
 * the exit code. Both a Play that returns false and an exception count as failure; the exception's
 * message also goes to stderr.
 */
#include "playtest/Session.h"

#include <CLI/CLI.hpp>

using namespace Quenlo;
using namespace Quenlo::Playtest;

namespace {

constexpr int LongestSide = 8192;
constexpr int HighestFrameRate = 1000;

} // namespace

int main(int argc, char** argv) {
    Options options;
    std::string time;
    CLI::App commandLine("Plays Kestrel Quest from a script, without a display. See docs/playtesting.md.", "playtest");
    commandLine.add_option("script", options.Script, "The Lua script")->required()->check(CLI::ExistingFile);
    commandLine.add_option("arguments", options.ScriptArguments, "After --: the script's `arg`");
    commandLine.add_option("--data-dir", options.DataFolder, "The saved game; by default a new one");
    commandLine.add_option("--out", options.OutFolder, "Where pictures go");
    commandLine.add_option("--seed", options.Seed, "Of all randomness");
    // Split at the x, and each side is checked against the range. Without allow_extra_args(false)
    // the option could go on to swallow the script path that follows it.
    commandLine.add_option("--size", options.Size, "Of the screen, such as 540x960")
        ->delimiter('x')
        ->allow_extra_args(false)
        ->check(CLI::Range(1, LongestSide));
    commandLine.add_option("--fps", options.FramesPerSecond, "Frames to a game second")
        ->check(CLI::Range(1, HighestFrameRate));
    commandLine.add_option("--time", time, "When the clock starts, such as 2024-01-10T12:00:00Z");
    // The inner call registers --no-draw as well, so the two flags exist together but cannot be
    // given together.
    commandLine.add_flag("--window", options.UsesWindow, "Play in a window and in real time")
        ->excludes(commandLine.add_flag("--no-draw", options.SkipsDrawing, "Draw only for pictures"));
    // Returns from main by itself on a bad command line or --help.
    CLI11_PARSE(commandLine, argc, argv);

    try {
        // Converted inside the try, so that a malformed time is reported like other errors.
        // Without one, the options keep their own start.
        if (!time.empty())
            options.StartTime = DateTime::FromIso8601(time);
        return Session(options).Play() ? EXIT_SUCCESS : EXIT_FAILURE;
    } catch (const std::exception& error) {
        fmt::print(stderr, "playtest: {}\n", error.what());
        return EXIT_FAILURE;
    }
}
