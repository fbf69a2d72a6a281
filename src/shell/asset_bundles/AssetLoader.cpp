/*
 * Runs a batch of assets from collecting references through loading to unloading, with the status
 * deciding which calls are allowed. A batch loads either in one blocking call or as one request
 * per asset, whose arrivals are gathered in Receive. Each arrival is recorded with its reference,
 * because that list is what is later unloaded. The factory holds on to its loaders so that their
 * owner can dispose of them together.
 */
#include "shell/asset_bundles/AssetLoader.h"

#include "core/containers/IsListed.h"
#include "shell/asset_bundles/BundleResources.h"

#include <algorithm>

namespace Quenlo {

using Engine::AssetReference;

std::shared_ptr<AssetLoader> AssetLoader::Create() {
    return std::shared_ptr<AssetLoader>(new AssetLoader());
}

std::shared_ptr<AssetLoader> AssetLoader::Create(const AssetReference& reference) {
    std::shared_ptr<AssetLoader> loader = Create();
    loader->AddAssetReference(reference);
    return loader;
}

void AssetLoader::AddAssetReference(const AssetReference& reference) {
    // Checked first, so adding a reference that is already listed is harmless even after loading
    // has begun.
    if (IsListed(assetsToLoad, reference))
        return;
    if (!reference.RuntimeKeyIsValid())
        throw ArgumentException("Asset reference not set");
    // Relies on the order of the enum: Loading and everything after it means that the batch is
    // fixed.
    if (status >= AssetLoaderStatus::Loading)
        throw NotSupportedException("It is not possible to add assets after the operation has started!");
    status = AssetLoaderStatus::ReadyToLoad;
    assetsToLoad.push_back(reference);
}

void AssetLoader::Load() {
    BeginLoading();
    // If one asset throws, the exception leaves with the status still at Loading. The assets
    // before it are recorded, so Dispose can still unload them.
    for (const AssetReference& reference : assetsToLoad)
        loadedObjects.push_back({reference, BundleResources::LoadObject(reference)});
    status = AssetLoaderStatus::Succeeded;
    // A handler may drop the last outside reference to this loader while the event is still being
    // raised.
    const std::shared_ptr<AssetLoader> keptAlive = shared_from_this();
    OnComplete.Raise(*this);
}

Task<> AssetLoader::LoadAsync() {
    BeginLoading();
    // All requests are started without waiting for one another, so arrivals may come in any order.
    for (const AssetReference& reference : assetsToLoad)
        Receive(reference, BundleResources::LoadAssetAsync(reference)).Detach();
    return completion.GetTask();
}

void AssetLoader::Cancel() {
    if (status != AssetLoaderStatus::Loading)
        return;
    status = AssetLoaderStatus::Canceled;
    // Assets that are already in stay loaded for now; they are unloaded with the next arrival or
    // by Dispose.
    isAbandoned = true;
    completion.Cancel();
}

void AssetLoader::Dispose() {
    // A loader that has not started holds nothing, so it is left as it is and can still be used.
    if (status < AssetLoaderStatus::Loading)
        return;
    const std::shared_ptr<AssetLoader> keptAlive = shared_from_this();
    // Set here as well as in Cancel, which returns early for a batch that has ended. A failed
    // batch may still have requests under way, and their assets must be unloaded when they arrive.
    isAbandoned = true;
    Cancel();
    UnloadWhatIsLoaded();
}

std::vector<std::shared_ptr<Object>> AssetLoader::GetLoadedAssets() const {
    std::vector<std::shared_ptr<Object>> assets;
    // Walks the requested list, not the arrivals, whose order depends on which request finished
    // first.
    if (status == AssetLoaderStatus::Succeeded)
        for (const AssetReference& reference : assetsToLoad)
            assets.push_back(GetObject(reference));
    return assets;
}

void AssetLoader::BeginLoading() {
    if (status == AssetLoaderStatus::Created)
        throw NotSupportedException("Loading Addressable Loader without assets is not supported!");
    if (status != AssetLoaderStatus::ReadyToLoad)
        throw NotSupportedException("Loading Addressable Loader more than once is not supported!");
    status = AssetLoaderStatus::Loading;
}

// The reference is taken by value because assetsToLoad may be cleared while this waits.
Task<> AssetLoader::Receive(AssetReference reference, Task<std::shared_ptr<Object>> request) {
    std::shared_ptr<Object> asset;
    std::exception_ptr error;
    try {
        asset = co_await request;
    } catch (...) {
        error = std::current_exception();
    }
    // Recorded even after an error, with a null asset: the load was counted when it began and
    // still needs its unload.
    loadedObjects.push_back({reference, asset});
    if (isAbandoned) {
        UnloadWhatIsLoaded();
    } else if (error) {
        status = AssetLoaderStatus::Failed;
        // One failure ends the batch. If the first of three fails, the other two are still
        // recorded above but no longer change the status.
        completion.SetError(error);
    } else if (status == AssetLoaderStatus::Loading && loadedObjects.size() == assetsToLoad.size()) {
        status = AssetLoaderStatus::Succeeded;
        completion.SetResult();
        OnComplete.Raise(*this);
    }
}

void AssetLoader::UnloadWhatIsLoaded() {
    assetsToLoad.clear();
    // The list is emptied before the first unload, so no arrival is unloaded twice, however often
    // this is called.
    for (const Arrival& arrival : std::exchange(loadedObjects, {}))
        BundleResources::UnloadAsset(arrival.Reference);
}

const std::shared_ptr<Object>& AssetLoader::GetObject(const AssetReference& reference) const {
    // Failed counts as done, so assets that did arrive in a failed batch can still be fetched; the
    // one that failed is null and throws below.
    if (!IsDone())
        throw InvalidOperationException("Loading operation is not done yet.");
    const auto arrival = std::ranges::find(loadedObjects, reference, &Arrival::Reference);
    if (arrival == loadedObjects.end())
        throw ArgumentOutOfRangeException("Asset " + reference.ToString() + " is not part of the loader.");
    if (!arrival->Asset || !arrival->Asset->IsAlive())
        throw NullReferenceException("Cannot get asset " + reference.ToString() + " because it is not loaded anymore.");
    return arrival->Asset;
}

// Drops only loaders that are abandoned and also hold nothing. One that was canceled with assets
// still loaded is kept, so that Dispose can reach it.
std::shared_ptr<AssetLoader> AssetLoaderFactory::NewLoader() {
    // A factory that lives as long as the process would otherwise remember every loader it ever made.
    std::erase_if(loaders, [](const auto& loader) { return loader->isAbandoned && loader->loadedObjects.empty(); });
    return loaders.emplace_back(AssetLoader::Create());
}

void AssetLoaderFactory::Dispose() {
    // Goes through a copy, since code that runs during a disposal may call NewLoader, which
    // changes the list.
    for (const std::shared_ptr<AssetLoader>& loader : std::vector(loaders))
        loader->Dispose();
}

} // namespace Quenlo
