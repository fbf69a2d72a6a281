/*
 * Loads assets by content path and holds open the bundles that each path needs. One process-wide
 * holder finds the bundle in the manifest; the asset is then asked for by the GUID of its path.
 * Unloading a path drops only that path's handles, so a bundle that another path also needs stays
 * open.
 */
#include "engine/assets/Resources.h"

#include "core/object/ProcessWide.h"
#include "engine/application/Application.h"
#include "engine/assets/AssetBundle.h"
#include "engine/assets/AssetReference.h"
#include "engine/assets/BundleLayout.h"
#include "engine/assets/BundleManifest.h"

namespace Quenlo::Engine::Resources {
namespace {

std::shared_ptr<AssetBundle> OpenBundle(std::string_view name) {
    return AssetBundle::Open(BundleLayout::GetBundlePath(Application::GetSettings().StreamingAssetsPath, name));
}

class HeldBundles {
public:
    /// Opens the asset's bundle with all it needs. Null when there is no such asset.
    std::shared_ptr<AssetBundle> HoldFor(const std::string& path) {
        // A path that is held already adds no second entry, which is why a single release undoes
        // every load.
        if (const auto held = bundlesByPath.find(path); held != bundlesByPath.end())
            return held->second.front();
        const std::string* name = manifest->FindBundleOf(path);
        if (!name)
            return nullptr;
        // The asset's own bundle goes first, because `front()` is what callers get. The
        // dependencies must be open before the asset is loaded.
        std::vector<std::shared_ptr<AssetBundle>> bundles{OpenBundle(*name)};
        for (const std::string& dependency : manifest->GetAllDependencies(*name))
            bundles.push_back(OpenBundle(dependency));
        // Stored only now, so a bundle that fails to open leaves no half-filled entry behind.
        return bundlesByPath.emplace(path, std::move(bundles)).first->second.front();
    }

    const BundleManifest& GetManifest() const { return *manifest; }
    void Release(const std::string& path) { bundlesByPath.erase(path); }

private:
    // Must be declared before `manifest`, whose initialiser reads from it.
    std::shared_ptr<AssetBundle> manifestBundle = OpenBundle(BundleLayout::Platform);
    std::shared_ptr<BundleManifest> manifest = BundleManifest::LoadFrom(*manifestBundle);
    std::unordered_map<std::string, std::vector<std::shared_ptr<AssetBundle>>> bundlesByPath;
};

} // namespace

std::shared_ptr<Object> LoadObject(const std::string& path) {
    const std::shared_ptr<AssetBundle> bundle = ProcessWide<HeldBundles>().HoldFor(path);
    return bundle ? bundle->LoadAsset(GuidOfPath(path)) : nullptr;
}

Task<std::shared_ptr<Object>> LoadAsync(std::string path) {
    co_await NextFrame();
    // This handle keeps the asset's own bundle open until the load ends, even if the path is
    // unloaded meanwhile.
    const std::shared_ptr<AssetBundle> bundle = ProcessWide<HeldBundles>().HoldFor(path);
    if (!bundle)
        co_return nullptr;
    const Task<std::shared_ptr<Object>> loading = bundle->LoadAssetAsync(GuidOfPath(path));
    co_return co_await loading;
}

std::vector<std::string> List(std::string_view start) {
    std::vector<std::string> paths;
    for (const auto& [name, bundle] : ProcessWide<HeldBundles>().GetManifest().Bundles)
        for (const std::string& path : bundle.Assets)
            if (path.starts_with(start))
                paths.push_back(path);
    // Each bundle's list is sorted, but the lists joined together are not.
    std::ranges::sort(paths);
    return paths;
}

void Unload(const std::string& path) {
    ProcessWide<HeldBundles>().Release(path);
}

} // namespace Quenlo::Engine::Resources
