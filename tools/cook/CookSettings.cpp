/*
 * Reads from the checkout and writes into the build folder, but puts the cache one level higher,
 * so that build/debug and build/release share build/cook-cache.
 */
#include "cook/CookSettings.h"

#include "common/ProjectFolders.h"

namespace Quenlo::Cook {

CookSettings CookSettings::ForThisBuild() {
    const std::filesystem::path project = Tools::ProjectFolder();
    const std::filesystem::path build = Tools::BuildFolder();
    return {.Content = project / "content",
            .TestContent = project / "tests" / "content",
            .Output = build / "assets",
            .TestOutput = Tools::TestAssetsFolder(),
            .Work = build / "cook",
            .Cache = build.parent_path() / "cook-cache"};
}

} // namespace Quenlo::Cook
