/*
 * Puts counted loading of assets and scenes on top of one provider and one tracker shared by the
 * whole process. A reference is first resolved to its asset record; the tracker then counts the
 * use and hands the opened bundle to a callback that does the actual load. Unloading resolves the
 * same record, so that it lowers the count the load raised.
 */
#include "shell/asset_bundles/BundleResources.h"

#include "core/object/ProcessWide.h"
#include "engine/application/Application.h"
#include "shell/asset_bundles/ResourceTracker.h"

namespace Quenlo::BundleResources {
namespace {

using namespace Engine;

// The tracker deals in pointers to the provider's bundle records. Members are destroyed in reverse
// order, so it goes before the records do.
struct AssetBundleManager {
    AssetInfoProvider Provider{Application::GetSettings().StreamingAssetsPath};
    ResourceTracker Tracker;
};

AssetBundleManager& GetManager() {
    return ProcessWide<AssetBundleManager>();
}

// The return type follows the callback, so one path serves objects, scenes and their tasks.
template <class Load>
auto CountedLoad(const AssetReference& reference, Load load) {
    return GetManager().Tracker.CountedLoad(GetManager().Provider.GetAssetInfo(reference), load);
}

std::shared_ptr<Object> RequireFound(std::shared_ptr<Object> asset, const std::string& guid) {
    if (!asset)
        throw ArgumentException("Asset " + guid + " not found in its bundle");
    return asset;
}

// The guid is a copy because this coroutine outlives the call that started it. A missing asset
// shows up only when the task is awaited.
Task<std::shared_ptr<Object>> AwaitFound(Task<std::shared_ptr<Object>> request, std::string guid) {
    const std::shared_ptr<Object> asset = co_await request;
    co_return RequireFound(asset, guid);
}

// The bundle must be loaded, since its pointer is followed unchecked. Only the first scene counts:
// a path such as Levels/Intro.unity gives Intro.
std::string GetSceneNameForAsset(const AssetInfo& asset) {
    const std::vector<std::string> paths = asset.Holder->Bundle->GetScenePaths();
    if (paths.empty())
        throw InvalidOperationException("Bundle " + asset.Holder->Name + " holds no scene");
    return std::filesystem::path(paths.front()).stem();
}

} // namespace

std::shared_ptr<Object> LoadObject(const AssetReference& reference) {
    const std::string& guid = reference.RuntimeKey();
    // The check runs inside the callback, so a missing asset fails as part of the load that the
    // tracker is handling, not after it.
    return CountedLoad(reference, [&](AssetBundle& bundle) { return RequireFound(bundle.LoadAsset(guid), guid); });
}

Task<std::shared_ptr<Object>> LoadAssetAsync(const AssetReference& reference) {
    const std::string& guid = reference.RuntimeKey();
    return CountedLoad(reference, [&](AssetBundle& bundle) { return AwaitFound(bundle.LoadAssetAsync(guid), guid); });
}

void UnloadAsset(const AssetReference& reference) {
    GetManager().Tracker.CountedUnload(GetManager().Provider.GetAssetInfo(reference));
}

Ref<Scene> LoadScene(const AssetReference& reference, LoadSceneMode mode) {
    return CountedLoad(reference, [mode](AssetBundle& bundle) { return bundle.LoadScene(mode); });
}

Task<> LoadSceneAsync(const AssetReference& reference, LoadSceneMode mode) {
    return CountedLoad(reference, [mode](AssetBundle& bundle) { return bundle.LoadSceneAsync(mode); });
}

Task<> UnloadSceneAsync(const AssetReference& reference, Ref<Scene> scene) {
    const AssetInfo& asset = GetManager().Provider.GetAssetInfo(reference);
    // Throws before anything is touched if the asset isn't loaded; the name lookup below needs its
    // open bundle.
    GetManager().Tracker.RequireLoaded(asset);
    // The scene is found and its unload started while the bundle is still held, because the count
    // lowered next may be the last one.
    const Task<> unload = Engine::UnloadSceneAsync(scene ? scene : Scenes::Find(GetSceneNameForAsset(asset)));
    // Lowered at once, without waiting for the returned task to end.
    GetManager().Tracker.CountedUnload(asset);
    return unload;
}

std::vector<std::string> GetLoadedBundleNames() {
    std::vector<std::string> names;
    for (const BundleInfo* bundle : GetManager().Tracker.GetLoadedBundles())
        names.push_back(bundle->Name);
    return names;
}

} // namespace Quenlo::BundleResources
