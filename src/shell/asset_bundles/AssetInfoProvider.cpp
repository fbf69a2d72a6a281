/*
 * Builds and caches the records that say where an asset lives and which bundles must be open for
 * it. An asset's guid goes through the catalog to a bundle name, and the manifest then supplies
 * that bundle's dependencies. Records point at each other, which works because both maps keep
 * their elements in place as they grow.
 */
#include "shell/asset_bundles/AssetInfoProvider.h"

#include "engine/assets/BundleLayout.h"

#include <fmt/format.h>

namespace Quenlo {

using namespace Engine;

void BundleInfo::Open() {
    try {
        Bundle = AssetBundle::Open(File);
    } catch (const IOException& error) {
        throw IOException(fmt::format("Unable to load bundle {}: {}", Name, error.what()));
    }
}

const AssetInfo& AssetInfoProvider::GetAssetInfo(const AssetReference& assetReference) {
    if (!assetReference.RuntimeKeyIsValid())
        throw ArgumentException("Invalid asset reference");
    const std::string& guid = assetReference.RuntimeKey();
    if (const auto known = assetsByGuid.find(guid); known != assetsByGuid.end())
        return known->second;
    BundleInfo& holder = GetBundleInfo(GetCatalog().GetBundleNameForAsset(guid));
    // The holder was found first, so a guid that the catalog can't place throws without leaving an
    // empty record behind.
    return assetsByGuid[guid] = {guid, &holder};
}

BundleInfo& AssetInfoProvider::GetBundleInfo(const std::string& name) {
    if (const auto known = bundlesByName.find(name); known != bundlesByName.end())
        return known->second;
    // Asked for before the record is entered, so a failure here caches nothing.
    const std::vector<std::string> dependencies = GetManifest().GetAllDependencies(name);
    // Entered before its dependencies are, since they may lead back to it.
    BundleInfo& bundle = bundlesByName[name] = MakeBundleInfo(name);
    // In a cycle where A needs B and B needs A, the inner call for A finds the entered record and
    // returns it with its list still being filled, which ends the recursion.
    for (const std::string& dependency : dependencies)
        bundle.DependencyBundles.push_back(&GetBundleInfo(dependency));
    return bundle;
}

const AssetBundleCatalog& AssetInfoProvider::GetCatalog() {
    if (!catalog)
        catalog = AssetBundleCatalog::Load(BundleLayout::GetCatalogPath(cookedFolder));
    return *catalog;
}

const BundleManifest& AssetInfoProvider::GetManifest() {
    if (!manifest) {
        // The manifest sits in a bundle named after the platform. This record is a local one, kept
        // out of the cache, so its hold on the bundle ends with this block.
        BundleInfo manifestBundle = MakeBundleInfo(std::string(BundleLayout::Platform));
        manifestBundle.Open();
        manifest = BundleManifest::LoadFrom(*manifestBundle.Bundle);
    }
    return *manifest;
}

BundleInfo AssetInfoProvider::MakeBundleInfo(const std::string& name) const {
    return {.Name = name, .File = BundleLayout::GetBundlePath(cookedFolder, name)};
}

} // namespace Quenlo
