#pragma once

#include <filesystem>
#include <string_view>

/// Where the files are in a folder of cooked content. `cook` writes this layout and the game reads it.
namespace Quenlo::Engine::BundleLayout {

inline constexpr std::string_view RootFolder = "LocalBundles";
inline constexpr std::string_view CatalogFile = "catalog.json";
/// Names both the folder of the bundles and the bundle that holds their manifest.
inline constexpr std::string_view Platform = "android";
inline constexpr std::string_view BundleExtension = ".bundle";

inline std::filesystem::path GetCatalogPath(const std::filesystem::path& cooked) {
    return cooked / RootFolder / CatalogFile;
}

inline std::filesystem::path GetBundlePath(const std::filesystem::path& cooked, std::string_view bundle) {
    return (cooked / RootFolder / Platform / bundle).concat(BundleExtension);
}

} // namespace Quenlo::Engine::BundleLayout
