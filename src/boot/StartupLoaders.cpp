/*
 * Loads the config catalogs and the shader collection in coroutines. Each load takes the same
 * path: a fresh loader from a factory, the requests put into it, one await, and the results read
 * back from that same loader. The catalogs use a factory shared with the caller, while the shader
 * compiler has its own and can let go of it separately.
 */
#include "boot/StartupLoaders.h"

#include "engine/render/assets/ShaderVariantCollection.h"

#include <fmt/format.h>

namespace Quenlo::Vantrel {

CatalogLoader::CatalogLoader(std::shared_ptr<const CatalogIndex> catalogIndex,
                             std::shared_ptr<ScreenStatesCatalog> screenStatesCatalog,
                             std::shared_ptr<AssetLoaderFactory> assetLoaderFactory)
    : catalogIndex(std::move(catalogIndex)), screenStatesCatalog(std::move(screenStatesCatalog)),
      assetLoaderFactory(std::move(assetLoaderFactory)) {}

Task<OrvaneCatalog> CatalogLoader::LoadOrvaneCatalogAsync() {
    const std::shared_ptr<AssetLoader> loader = assetLoaderFactory->NewLoader();
    OrvaneCatalog::Request(*catalogIndex, *loader);
    const Task<> load = loader->LoadAsync();
    co_await load;
    co_return OrvaneCatalog::Collect(*catalogIndex, *loader);
}

// Members are read again after the await, so this object has to live until the task is done.
Task<Catalogs> CatalogLoader::LoadAllCatalogsAsync() {
    const std::shared_ptr<AssetLoader> loader = assetLoaderFactory->NewLoader();
    Catalogs::Request(*catalogIndex, *loader);
    const Task<> load = loader->LoadAsync();
    co_await load;
    co_return Catalogs::Collect(*catalogIndex, *loader, screenStatesCatalog);
}

// The reference is taken by value because it is needed again after the await, when the caller's
// may be gone. An invalid key is refused before a loader is made.
Task<ShaderCompiler::Collection> ShaderCompiler::LoadCollection(Engine::AssetReference reference) {
    if (!reference.RuntimeKeyIsValid())
        throw IOException(
            fmt::format("Could not load shader variant collection {0}, it does not exist", reference.ToString()));
    const std::shared_ptr<AssetLoader> loader = assetFactory.NewLoader();
    loader->AddAssetReference(reference);
    const Task<> load = loader->LoadAsync();
    co_await load;
    co_return loader->GetAsset<Engine::ShaderVariantCollection>(reference);
}

void ShaderCompiler::WarmupShaderCollection(const Collection& collection) {
    if (collection && !collection->IsWarmedUp())
        collection->WarmUp();
}

} // namespace Quenlo::Vantrel
