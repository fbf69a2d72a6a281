#include "cook/Builder.h"
#include "cook/Cooker.h"
#include "engine/scene/Runtime.h"

#include <CLI/CLI.hpp>
#include <fmt/format.h>

#include <chrono>

using namespace Quenlo;
using namespace Quenlo::Cook;

namespace {

void CookAndReport(const CookSettings& settings) {
    const auto start = std::chrono::steady_clock::now();
    const CookReport report = CookContent(settings);
    const std::chrono::duration<double> time = std::chrono::steady_clock::now() - start;
    if (report.FilesRun + report.AssetsChecked + report.BundlesWritten > 0)
        fmt::print("cook: {} files run, {} descriptions built, {} assets checked, {} bundles written in {:.2f} s\n",
                   report.FilesRun, report.Built, report.AssetsChecked, report.BundlesWritten, time.count());
}

} // namespace

int main(int argumentCount, char** arguments) try {
    CookSettings settings = CookSettings::ForThisBuild();
    CLI::App commandLine("Turns the content into asset bundles, doing only what has changed.");
    commandLine.add_option("--cache", settings.Cache, "Where built models, pictures and sounds are kept");
    CLI11_PARSE(commandLine, argumentCount, arguments);

    Engine::Runtime runtime;
    RegisterCookTypes();
    CookAndReport(settings);
    return EXIT_SUCCESS;
} catch (const std::exception& error) {
    fmt::print(stderr, "cook: error: {}\n", error.what());
    return EXIT_FAILURE;
}
