/*
 * Describes the manifest's fields and answers which bundle holds a path and what that bundle
 * needs. The manifest is itself an asset, loaded from a bundle under the GUID of its fixed path.
 */
#include "engine/assets/BundleManifest.h"

#include "engine/assets/AssetBundle.h"
#include "engine/assets/AssetReference.h"

#include <algorithm>

namespace Quenlo::Engine {

void BundleManifest::Bundle::Describe(FieldTable<Bundle>& table) {
    table.Field("dependencies", &Bundle::Dependencies);
    table.Field("assets", &Bundle::Assets);
}

void BundleManifest::Describe(FieldTable<BundleManifest>& table) {
    table.Field("bundles", &BundleManifest::Bundles);
}

std::shared_ptr<BundleManifest> BundleManifest::LoadFrom(AssetBundle& bundle) {
    // The cast gives null both for a missing asset and for one of another type, so both end in the
    // exception.
    if (auto manifest = std::dynamic_pointer_cast<BundleManifest>(bundle.LoadAsset(GuidOfPath(Path))))
        return manifest;
    throw IOException(bundle.GetFilePath().string() + " holds no manifest");
}

std::vector<std::string> BundleManifest::GetAllDependencies(std::string_view bundle) const {
    const auto found = Bundles.find(bundle);
    return found == Bundles.end() ? std::vector<std::string>() : found->second.Dependencies;
}

const std::string* BundleManifest::FindBundleOf(std::string_view assetPath) const {
    // Bundles are keyed by name, so each one is tried in turn. The binary search finds a path only
    // while `Assets` is sorted.
    for (const auto& [name, bundle] : Bundles)
        if (std::ranges::binary_search(bundle.Assets, assetPath, std::less()))
            return &name;
    return nullptr;
}

} // namespace Quenlo::Engine
