/*
 * Keeps two lists in step: the assets with outstanding loads and the bundles that are open for
 * them. Loading walks the dependencies depth first, so each bundle opens after those it needs.
 * Unloading takes one entry off the asset list and then asks of the holder's dependencies, and
 * last of the holder itself, whether something still keeps them open.
 */
#include "shell/asset_bundles/ResourceTracker.h"

#include "core/containers/IsListed.h"

#include <algorithm>

namespace Quenlo {
namespace {

bool DependsOn(const BundleInfo& bundle, const BundleInfo& dependency) {
    return IsListed(bundle.DependencyBundles, &dependency);
}

} // namespace

void ResourceTracker::RequireLoaded(const AssetInfo& asset) const {
    if (!IsListed(loadedAssets, &asset))
        throw InvalidOperationException("Could not unload asset. Asset already unloaded or not loaded at all: " +
                                        asset.Guid);
}

void ResourceTracker::CountedUnload(const AssetInfo& asset) {
    RequireLoaded(asset);
    // Erases one entry, so an asset that was loaded twice still holds its bundle after the first
    // unload.
    loadedAssets.erase(std::ranges::find(loadedAssets, &asset));
    BundleInfo& holder = *asset.Holder;
    for (BundleInfo* dependency : holder.DependencyBundles)
        ReleaseIfUnused(*dependency, holder);
    ReleaseIfUnused(holder, holder);
}

void ResourceTracker::LoadBundle(BundleInfo& bundle, std::vector<const BundleInfo*>& visited) {
    // The visited list ends the recursion when bundles depend on each other in a circle, since
    // none of them is open yet.
    if (bundle.Bundle || IsListed(visited, &bundle))
        return;
    visited.push_back(&bundle);
    for (BundleInfo* dependency : bundle.DependencyBundles)
        LoadBundle(*dependency, visited);
    bundle.Open();
    loadedBundles.push_back(&bundle);
}

void ResourceTracker::ReleaseIfUnused(BundleInfo& bundle, const BundleInfo& unloadedFrom) {
    // A bundle that this same unload is about to release is no reason to stay.
    const auto isKeeping = [&](const BundleInfo* user) {
        // Say A depends on B and C, and B on C. When A's last asset goes and B has none loaded, A
        // and B are both candidates, so neither keeps C open.
        const bool isCandidate = user == &unloadedFrom || DependsOn(unloadedFrom, *user);
        return DependsOn(*user, bundle) && (!isCandidate || HasLoadedAssets(*user));
    };
    if (HasLoadedAssets(bundle) || std::ranges::any_of(loadedBundles, isKeeping))
        return;
    bundle.Bundle.reset();
    std::erase(loadedBundles, &bundle);
}

bool ResourceTracker::HasLoadedAssets(const BundleInfo& bundle) const {
    return IsListed(loadedAssets, &bundle, &AssetInfo::Holder);
}

} // namespace Quenlo
