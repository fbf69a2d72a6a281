#pragma once

#include "core/events/Event.h"
#include "core/tasks/Task.h"
#include "engine/assets/AssetReference.h"
#include "shell/asset_bundles/CastBundleAsset.h"

#include <memory>
#include <vector>

namespace Quenlo {

enum class AssetLoaderStatus { Created, ReadyToLoad, Loading, Succeeded, Failed, Canceled };

/// Loads one batch of assets, once. `Dispose` unloads each of them exactly once, even those that arrive after it;
/// merely dropping the loader unloads nothing.
class AssetLoader final : public std::enable_shared_from_this<AssetLoader> {
public:
    /// Raised once, when the whole batch is in.
    Event<AssetLoader&> OnComplete;

    static std::shared_ptr<AssetLoader> Create();
    static std::shared_ptr<AssetLoader> Create(const Engine::AssetReference& reference);

    AssetLoaderStatus GetStatus() const { return status; }
    bool IsDone() const { return status == AssetLoaderStatus::Succeeded || status == AssetLoaderStatus::Failed; }

    /// An asset that is in the batch already is ignored.
    void AddAssetReference(const Engine::AssetReference& reference);

    void Load();
    /// The task ends just before `OnComplete`; it fails with the first asset that does, and is canceled by `Cancel`.
    Task<> LoadAsync();
    /// Does nothing unless the batch is loading.
    void Cancel();
    void Dispose();

    /// A template can be asked for as its root object or as one of the root's components.
    template <class T = Object>
    std::shared_ptr<T> GetAsset(const Engine::AssetReference& reference) const {
        return CastBundleAsset<T>(GetObject(reference));
    }

    /// In the order they were added; none unless the load has succeeded.
    std::vector<std::shared_ptr<Object>> GetLoadedAssets() const;

private:
    friend class AssetLoaderFactory;

    struct Arrival {
        Engine::AssetReference Reference;
        /// Null when the load was counted but failed.
        std::shared_ptr<Object> Asset;
    };

    AssetLoader() = default;

    void BeginLoading();
    Task<> Receive(Engine::AssetReference reference, Task<std::shared_ptr<Object>> request);
    void UnloadWhatIsLoaded();
    const std::shared_ptr<Object>& GetObject(const Engine::AssetReference& reference) const;

    AssetLoaderStatus status = AssetLoaderStatus::Created;
    std::vector<Engine::AssetReference> assetsToLoad;
    std::vector<Arrival> loadedObjects;
    TaskSource<> completion;
    /// From then on, whatever arrives is unloaded at once.
    bool isAbandoned = false;
};

/// Makes loaders and remembers them, so that their owner can dispose of all at once.
class AssetLoaderFactory {
public:
    std::shared_ptr<AssetLoader> NewLoader();
    /// In the order they were made. Doing it again is harmless.
    void Dispose();

private:
    std::vector<std::shared_ptr<AssetLoader>> loaders;
};

} // namespace Quenlo
