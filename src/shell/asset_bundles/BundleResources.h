#pragma once

#include "core/tasks/Task.h"
#include "engine/assets/AssetReference.h"
#include "engine/scene/Scenes.h"
#include "shell/asset_bundles/CastBundleAsset.h"

#include <string>
#include <vector>

/// Loads assets and scenes by reference from the streaming-assets folder. Every load is counted and must be matched by
/// one unload; a bundle goes when its last user does. Most code uses an `AssetLoader`, which does the matching.
namespace Quenlo::BundleResources {

std::shared_ptr<Object> LoadObject(const Engine::AssetReference& reference);
/// The bundle is opened and the load counted at once, even if it fails later. It never ends inside this call.
Task<std::shared_ptr<Object>> LoadAssetAsync(const Engine::AssetReference& reference);
void UnloadAsset(const Engine::AssetReference& reference);

/// An asset of another type throws, and is not counted.
template <class T>
std::shared_ptr<T> LoadAsset(const Engine::AssetReference& reference) {
    const std::shared_ptr<Object> asset = LoadObject(reference);
    try {
        return CastBundleAsset<T>(asset);
    } catch (...) {
        UnloadAsset(reference);
        throw;
    }
}

Ref<Engine::Scene> LoadScene(const Engine::AssetReference& reference, Engine::LoadSceneMode mode);
Task<> LoadSceneAsync(const Engine::AssetReference& reference, Engine::LoadSceneMode mode);
/// Several live scenes may share a name. Without `scene`, the oldest of them goes.
Task<> UnloadSceneAsync(const Engine::AssetReference& reference, Ref<Engine::Scene> scene = nullptr);

/// In the order they were loaded.
std::vector<std::string> GetLoadedBundleNames();

} // namespace Quenlo::BundleResources
