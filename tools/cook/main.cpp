/*
 * Cooks the content of this checkout and, if asked, draws one of the cooked assets into a PNG
 * file. The options are bound to variables in `main` that already hold the defaults, and parsing
 * overwrites them. The runtime and the types come before cooking, which loads assets to check
 * them, and the preview comes after it, so that it shows the new output.
 */
#include "cook/Builder.h"
#include "cook/Cooker.h"
#include "cook/preview/Preview.h"
#include "engine/application/Application.h"

#include <CLI/CLI.hpp>
#include <fmt/format.h>

#include <chrono>

using namespace Quenlo;
using namespace Quenlo::Cook;

namespace {

// The options keep references to `preview` and `picture`, so both must live until the command line
// has been parsed.
void AddPreviewOptions(CLI::App& commandLine, PreviewOptions& preview, std::filesystem::path& picture) {
    CLI::Option* asset = commandLine.add_option("--preview", preview.Asset, "Then draws this asset as a contact sheet");
    // Refuses an option that is given without --preview.
    const auto add = [&](const std::string& name, auto& value, const std::string& help) {
        return commandLine.add_option(name, value, help)->needs(asset);
    };
    // The two need each other: a preview without a file to write is refused as well.
    asset->needs(add("--out", picture, "The PNG file to write"));
    add("--on", preview.On, "The template or scene to show a clip or a timeline on");
    add("--play", preview.Play, "An object with a director, or a state of the first animator");
    add("--show", preview.Show, "Inactive objects to show")->delimiter(',');
    add("--times", preview.Times, "Seconds, such as 0,0.2,1")->delimiter(',');
    add("--views", preview.Views,
        "own, quarter, front, side, behind, back, top, YAW/PITCH or, from and at, X/Y/Z/X/Y/Z")
        ->delimiter(',');
    // Both 540x960 and two separate numbers give the two values.
    add("--size", preview.Size, "Of each picture, such as 540x960")->delimiter('x')->expected(2);
    add("--language", preview.Language, "Of the texts: en, es or ru");
    add("--quality", preview.QualityLevel, "0 to 2")->check(CLI::Range(0, 2));
}

void CookAndReport(const CookSettings& settings) {
    const auto start = std::chrono::steady_clock::now();
    const CookReport report = CookContent(settings);
    const std::chrono::duration<double> time = std::chrono::steady_clock::now() - start;
    // Stays silent when everything was up to date.
    if (report.FilesRun + report.AssetsChecked + report.BundlesWritten > 0)
        fmt::print("cook: {} files run, {} descriptions built, {} assets checked, {} bundles written in {:.2f} s\n",
                   report.FilesRun, report.Built, report.AssetsChecked, report.BundlesWritten, time.count());
}

} // namespace

// The try spans the whole function, so a failure to find the folders is also reported and ends
// with a failing exit code.
int main(int argumentCount, char** arguments) try {
    CookSettings settings = CookSettings::ForThisBuild();
    CLI::App commandLine("Turns the content into asset bundles, doing only what has changed.");
    commandLine.add_option("--cache", settings.Cache, "Where built models, pictures and sounds are kept");
    PreviewOptions preview;
    std::filesystem::path picture;
    AddPreviewOptions(commandLine, preview, picture);
    // Returns from `main` on a wrong option or a call for help, before any work starts.
    CLI11_PARSE(commandLine, argumentCount, arguments);

    Engine::Runtime runtime;
    RegisterCookTypes();
    CookAndReport(settings);
    if (!preview.Asset.empty()) {
        // The tests' output links to the game's bundles too, so assets of both can be drawn.
        Engine::Application::GetSettings().StreamingAssetsPath = settings.TestOutput;
        DrawPreview(runtime, preview).SavePng(picture);
    }
    return EXIT_SUCCESS;
} catch (const std::exception& error) {
    fmt::print(stderr, "cook: error: {}\n", error.what());
    return EXIT_FAILURE;
}
