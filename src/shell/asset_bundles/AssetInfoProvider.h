#pragma once

#include "engine/assets/AssetBundle.h"
#include "engine/assets/AssetReference.h"
#include "engine/assets/BundleManifest.h"
#include "shell/asset_bundles/AssetBundleCatalog.h"

#include <map>
#include <optional>
#include <unordered_map>

namespace Quenlo {

struct BundleInfo {
    std::string Name;
    std::filesystem::path File;
    /// Direct and indirect, in the manifest's order.
    std::vector<BundleInfo*> DependencyBundles;
    /// Set while the resource tracker has it loaded.
    std::shared_ptr<Engine::AssetBundle> Bundle;

    /// Throws IOException, naming the bundle and its file.
    void Open();
};

struct AssetInfo {
    std::string Guid;
    BundleInfo* Holder = nullptr;
};

/// Answers, from the catalog and the manifest of a folder of cooked content, where an asset is and what its bundle
/// needs. Both are read at first need. There is one record per asset and bundle, which lives as long as the provider.
class AssetInfoProvider {
public:
    explicit AssetInfoProvider(std::filesystem::path cookedFolder) : cookedFolder(std::move(cookedFolder)) {}

    const AssetInfo& GetAssetInfo(const Engine::AssetReference& assetReference);
    BundleInfo& GetBundleInfo(const std::string& name);
    const AssetBundleCatalog& GetCatalog();

private:
    const Engine::BundleManifest& GetManifest();
    BundleInfo MakeBundleInfo(const std::string& name) const;

    std::filesystem::path cookedFolder;
    std::optional<AssetBundleCatalog> catalog;
    std::shared_ptr<Engine::BundleManifest> manifest;
    std::unordered_map<std::string, AssetInfo> assetsByGuid;
    std::map<std::string, BundleInfo> bundlesByName;
};

} // namespace Quenlo
