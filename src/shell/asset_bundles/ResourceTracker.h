#pragma once

#include "shell/asset_bundles/AssetInfoProvider.h"

#include <vector>

namespace Quenlo {

/// Counts the loads of every asset and scene. A bundle is opened, after its dependencies, before the first of them,
/// and is closed by the unload that takes away the last reason for it to stay.
class ResourceTracker {
public:
    /// Opens the asset's bundle and gives it to `load`. Nothing is counted when that throws.
    template <class Load>
    auto CountedLoad(const AssetInfo& asset, Load load) {
        std::vector<const BundleInfo*> visited;
        LoadBundle(*asset.Holder, visited);
        auto result = load(*asset.Holder->Bundle);
        loadedAssets.push_back(&asset);
        return result;
    }

    /// Throws unless a load of the asset is outstanding.
    void RequireLoaded(const AssetInfo& asset) const;
    void CountedUnload(const AssetInfo& asset);

    /// In the order they were loaded.
    const std::vector<BundleInfo*>& GetLoadedBundles() const { return loadedBundles; }

private:
    void LoadBundle(BundleInfo& bundle, std::vector<const BundleInfo*>& visited);
    void ReleaseIfUnused(BundleInfo& bundle, const BundleInfo& unloadedFrom);
    bool HasLoadedAssets(const BundleInfo& bundle) const;

    /// One entry per outstanding load.
    std::vector<const AssetInfo*> loadedAssets;
    std::vector<BundleInfo*> loadedBundles;
};

} // namespace Quenlo
