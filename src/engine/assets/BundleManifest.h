#pragma once

#include "engine/assets/Asset.h"

#include <map>

namespace Quenlo::Engine {

class AssetBundle;

/// What each bundle holds and needs. It is the one asset of the bundle named `BundleLayout::Platform`.
class BundleManifest final : public Asset {
    QN_TYPE(BundleManifest, Asset);

    static constexpr std::string_view Path = "$manifest";

    struct Bundle {
        /// Direct and indirect, in the order of their names, and never the bundle itself.
        std::vector<std::string> Dependencies;
        /// Paths, sorted.
        std::vector<std::string> Assets;

        static void Describe(FieldTable<Bundle>& table);
    };

    std::map<std::string, Bundle, std::less<>> Bundles;

    /// Throws IOException when the bundle holds no manifest.
    static std::shared_ptr<BundleManifest> LoadFrom(AssetBundle& bundle);

    /// None for a bundle that is not listed.
    std::vector<std::string> GetAllDependencies(std::string_view bundle) const;
    /// Null when there is no asset at that path.
    const std::string* FindBundleOf(std::string_view assetPath) const;

    static void Describe(FieldTable<BundleManifest>& table);
};

} // namespace Quenlo::Engine
