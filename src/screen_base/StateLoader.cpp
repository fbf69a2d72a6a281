/*
 * Gathers what a screen is made of in two stages. Templates and assets are requested from the
 * given loader as a single batch and then picked out again by the same references. A world view
 * that lives in a scene comes after that: the scene is loaded additively and its view is fetched
 * through BaseStateWorldView.
 */
#include "screen_base/StateLoader.h"

#include "model/config/catalogs/ScreenStatesCatalog.h"
#include "shell/asset_bundles/AssetLoader.h"
#include "shell/asset_bundles/BundleResources.h"

namespace Quenlo::Vantrel::StateLoader {
namespace {

using namespace Engine;

// False for a scene view, which must stay out of the loader's batch because LoadAsync loads it as
// a scene.
bool HasWorldTemplate(const ScreenStateCatalogEntry& entry) {
    return entry.WorldView.RuntimeKeyIsValid() && !entry.IsWorldSceneView;
}

void Request(const ScreenStateCatalogEntry& entry, AssetLoader& loader) {
    if (entry.UiView.RuntimeKeyIsValid())
        loader.AddAssetReference(entry.UiView);
    if (HasWorldTemplate(entry))
        loader.AddAssetReference(entry.WorldView);
    for (const AssetReference& asset : entry.Assets)
        if (asset.RuntimeKeyIsValid())
            loader.AddAssetReference(asset);
}

ScreenMachineStateLoadOperationResult Collect(const ScreenStateCatalogEntry& entry, const AssetLoader& loader) {
    ScreenMachineStateLoadOperationResult result;
    if (entry.UiView.RuntimeKeyIsValid())
        result.UiViewTemplate = loader.GetAsset<SceneObject>(entry.UiView);
    if (HasWorldTemplate(entry))
        result.WorldView = loader.GetAsset<BaseStateWorldView>(entry.WorldView);
    // Uses the same test as Request, so only requested references are looked up. Of three
    // references with the second invalid, the result holds the first and third, so positions can
    // shift.
    for (const AssetReference& asset : entry.Assets)
        if (asset.RuntimeKeyIsValid())
            result.Assets.push_back(loader.GetAsset(asset));
    return result;
}

} // namespace

// Both pointers are taken by value, so the entry and the loader stay alive across the waits.
Task<ScreenMachineStateLoadOperationResult> LoadAsync(std::shared_ptr<const ScreenStateCatalogEntry> entry,
                                                      std::shared_ptr<AssetLoader> loader) {
    Request(*entry, *loader);
    const Task<> batch = loader->LoadAsync();
    co_await batch;
    ScreenMachineStateLoadOperationResult result = Collect(*entry, *loader);
    if (!entry->IsWorldSceneView)
        co_return result;

    // Called before the load for its effect alone; the result is dropped, and the new scene's view
    // is fetched further down.
    BaseStateWorldView::GetPendingRootObject();
    const Task<> scene = BundleResources::LoadSceneAsync(entry->WorldView, LoadSceneMode::Additive);
    co_await scene;
    if (!BaseStateWorldView::IsRootObjectReady())
        throw InvalidOperationException("The world scene of " + entry->Id + " has no active world view");
    result.WorldView = BaseStateWorldView::GetPendingRootObject();
    result.WorldScene = result.WorldView->GetOwner().GetScene();
    co_return result;
}

} // namespace Quenlo::Vantrel::StateLoader
