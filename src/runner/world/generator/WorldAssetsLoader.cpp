/*
 * Loads the templates of an era as one batch and keeps the batches in a process-wide cache under
 * the era's id. `LoadAssets` builds a batch or joins the cached one, and the loader then shares
 * ownership of it. A batch starts loading in its constructor and fills in its objects when its
 * asset loader completes, so callers poll `IsDone` before they use what `GetLoadedAsset` finds.
 * Unloading disposes the batch's asset loader and drops the cache entry. Apart from these batches,
 * `PreloadEras` keeps a second asset loader with one asset per unlocked era.
 */
#include "runner/world/generator/WorldAssetsLoader.h"

#include "core/containers/IsListed.h"
#include "core/object/ProcessWide.h"
#include "engine/scene/SceneObject.h"
#include "model/config/catalogs/Catalogs.h"
#include "model/config/catalogs/EraCatalog.h"
#include "model/config/levels/AssetsQualityCatalog.h"
#include "model/data/VtVantrelUser.h"
#include "model/logic/IContext.h"
#include "model/logic/UserContext.h"
#include "shell/asset_bundles/AssetLoader.h"

#include <map>
#include <ranges>

namespace Quenlo::Vantrel::Runner {

using Engine::AssetReference;

namespace {

using enum QualityType;

/// The tiers to try, by the one that is wanted.
constexpr QualityType CheckOrder[][3] = {{Low, Mid, High}, {Mid, High, Low}, {High, Mid, Low}};

} // namespace

// May outlive its cache entry while a loader still points to it, but its asset loader has been
// disposed by then.
struct WorldAssetsLoader::LoadedBundle : Trackable {
    std::vector<LoadedAsset> Assets;
    bool IsDone = false;
    std::shared_ptr<AssetLoader> Loader = AssetLoader::Create();

    LoadedBundle(const AssetsQualityCatalog& catalog, QualityType quality) {
        for (const AssetsQualityElement& element : catalog.GetElements()) {
            // An element with no variant at any tier gets no entry in `Assets`.
            if (const AssetReference reference = GetAssetToLoad(element, quality); reference.RuntimeKeyIsValid()) {
                Loader->AddAssetReference(reference);
                Assets.push_back({element.Id, reference, nullptr});
            }
        }
        // Subscribed before the load starts, so that a completion that comes at once is not
        // missed.
        Loader->OnComplete.Add(this, &LoadedBundle::CollectObjects);
        Loader->LoadAsync().Detach();
    }

    void CollectObjects(AssetLoader& loader) {
        for (LoadedAsset& asset : Assets)
            asset.LoadedObject = loader.GetAsset<Engine::SceneObject>(asset.Reference);
        // Set last, so that whoever sees it true finds the objects filled in.
        IsDone = true;
    }
};

struct WorldAssetsLoader::Cache {
    QualityType QualitySetting = Low;
    /// By the era's id.
    std::map<std::string, std::shared_ptr<LoadedBundle>> LoadedCatalog;
    std::shared_ptr<AssetLoader> EraBundlesPreloader;
    /// When the preloader was made.
    size_t UnlockedErasCount = 0;

    // Disposes before it erases, because a loader may still share the batch: dropping the cache
    // entry alone would then release nothing.
    template <class Predicate>
    void UnloadIf(Predicate shouldUnload) {
        std::erase_if(LoadedCatalog, [&](const auto& cached) {
            const auto& [eraId, bundle] = cached;
            if (!shouldUnload(eraId, *bundle))
                return false;
            bundle->Loader->Dispose();
            return true;
        });
    }
};

void WorldAssetsLoader::LoadAssets(const EraCatalogEntry& era, QualityType quality) {
    if (!era.QualityCatalog)
        throw InvalidConfigException(era.Id + " has no quality catalog");
    Cache& cache = ProcessWide<Cache>();
    cache.QualitySetting = quality;
    // The batch is built before it is inserted, so a constructor that throws leaves no entry
    // behind.
    if (!cache.LoadedCatalog.contains(era.Id))
        cache.LoadedCatalog.emplace(era.Id, std::make_shared<LoadedBundle>(*era.QualityCatalog, quality));
    bundle = cache.LoadedCatalog.at(era.Id);
}

bool WorldAssetsLoader::IsDone() const {
    return bundle && bundle->IsDone;
}

const WorldAssetsLoader::LoadedAsset* WorldAssetsLoader::GetLoadedAsset(AssetId id) const {
    if (bundle)
        for (const LoadedAsset& asset : bundle->Assets | std::views::reverse)
            if (asset.Id == id)
                return &asset;
    return nullptr;
}

bool WorldAssetsLoader::ContainsAsset(AssetId id) const {
    // Entries exist from the start of the load, with empty objects, so finding the id is not
    // enough to know that its template has arrived.
    return IsDone() && GetLoadedAsset(id);
}

void WorldAssetsLoader::UnloadAssets() {
    // The predicate compares addresses, so only this loader's own batch goes. A loader that has
    // none matches nothing.
    if (Cache& cache = ProcessWide<Cache>(); cache.LoadedCatalog.size() > 1)
        cache.UnloadIf([this](const std::string&, const LoadedBundle& cached) { return &cached == bundle.get(); });
}

void WorldAssetsLoader::UnloadNonMatchingEra(const std::string& eraToCheck) {
    ProcessWide<Cache>().UnloadIf([&](const std::string& eraId, const LoadedBundle&) { return eraId != eraToCheck; });
}

void WorldAssetsLoader::PreloadEras(const IContext& context) {
    Cache& cache = ProcessWide<Cache>();
    const std::vector<int>& unlocked = context.GetUserContext().GetUser().UnlockedEraLevels;
    // The count stands in for the set of unlocked levels: going from 2 to 3 rebuilds the
    // preloader, while another call at 3 returns here.
    if (cache.EraBundlesPreloader && cache.UnlockedErasCount == unlocked.size())
        return;
    if (cache.EraBundlesPreloader)
        cache.EraBundlesPreloader->Dispose();

    cache.UnlockedErasCount = unlocked.size();
    cache.EraBundlesPreloader = AssetLoader::Create();
    for (const auto& era : context.GetCatalogs().EraCatalog->GetAllEntries())
        if (era->QualityCatalog && IsListed(unlocked, era->EraLevel))
            cache.EraBundlesPreloader->AddAssetReference(GetAssetToLoad(era->QualityCatalog->GetElements().at(0), Low));
    if (cache.EraBundlesPreloader->GetStatus() == AssetLoaderStatus::ReadyToLoad)
        cache.EraBundlesPreloader->LoadAsync().Detach();
}

AssetReference WorldAssetsLoader::GetAssetToLoad(const AssetsQualityElement& element, QualityType quality) {
    // The row is picked by the tier's numeric value, so `Low`, `Mid` and `High` must stay 0, 1 and
    // 2. If `Mid` is wanted and only `Low` and `High` exist, the row {Mid, High, Low} yields
    // `High`.
    for (const QualityType tier : CheckOrder[static_cast<size_t>(quality)])
        if (element.For(tier).RuntimeKeyIsValid())
            return element.For(tier);
    return {};
}

AssetReference WorldAssetsLoader::GetAssetAtQuality(const AssetsQualityElement& element) {
    return GetAssetToLoad(element, ProcessWide<Cache>().QualitySetting);
}

} // namespace Quenlo::Vantrel::Runner
