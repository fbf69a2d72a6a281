#pragma once

#include "model/config/catalogs/Catalogs.h"
#include "shell/asset_bundles/AssetLoader.h"

#include <memory>

namespace Quenlo::Engine {
class ShaderVariantCollection;
}

namespace Quenlo::Vantrel {

/// Loads the catalogs in two batches, through loaders that it never disposes.
class CatalogLoader : public Trackable {
public:
    CatalogLoader(std::shared_ptr<const CatalogIndex> catalogIndex,
                  std::shared_ptr<ScreenStatesCatalog> screenStatesCatalog,
                  std::shared_ptr<AssetLoaderFactory> assetLoaderFactory);

    /// The few that the services library needs to start.
    Task<OrvaneCatalog> LoadOrvaneCatalogAsync();
    Task<Catalogs> LoadAllCatalogsAsync();

private:
    std::shared_ptr<const CatalogIndex> catalogIndex;
    std::shared_ptr<ScreenStatesCatalog> screenStatesCatalog;
    std::shared_ptr<AssetLoaderFactory> assetLoaderFactory;
};

/// Has a quality tier's shaders compiled before the first real screen, so that none compiles in the middle of play.
class ShaderCompiler : public Trackable {
public:
    using Collection = std::shared_ptr<Engine::ShaderVariantCollection>;

    Task<Collection> LoadCollection(Engine::AssetReference reference);
    /// Blocks until it is done. A collection that is absent, or warm already, is left alone.
    static void WarmupShaderCollection(const Collection& collection);
    /// Unloads the collection; what was compiled stays.
    void Dispose() { assetFactory.Dispose(); }

private:
    AssetLoaderFactory assetFactory;
};

} // namespace Quenlo::Vantrel
