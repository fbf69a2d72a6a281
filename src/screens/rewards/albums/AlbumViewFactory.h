#pragma once

#include "core/containers/OrderedMap.h"
#include "core/events/Delegate.h"
#include "core/tasks/Task.h"
#include "engine/assets/AssetReference.h"
#include "model/config/remote/CdnItems.h"

namespace Quenlo {
class AssetLoader;
}

namespace Quenlo::Engine {
class Texture;
}

namespace Quenlo::Vantrel {

class AlbumCatalog;
class AlbumWorldView;

/// By album id.
using AlbumTextures = OrderedMap<std::string, std::shared_ptr<Engine::Texture>>;

/// Loads albums with a screen's own loaders, so that they go with that screen. Its tasks do not need it to live on.
class AlbumViewFactory {
public:
    using LoaderSource = Delegate<std::shared_ptr<AssetLoader>()>;

    AlbumViewFactory(LoaderSource newLoader, std::shared_ptr<const AlbumCatalog> albumCatalog)
        : newLoader(std::move(newLoader)), albumCatalog(std::move(albumCatalog)) {}

    /// Each album's once, in the order they are met. Albums that the catalog lacks are left out.
    Task<AlbumTextures> LoadTextures(const StickerList& stickers) const;
    /// The album is made at the scene's root. Empty for one that the catalog lacks, or whose size has no view.
    Task<Ref<AlbumWorldView>> LoadAndInstantiateAlbumView(const std::string& skinId, StickerList albumStickers,
                                                          std::vector<std::string> userStickers) const;
    /// Names nothing unless the size is 4 or 12.
    Engine::AssetReference GetViewConfigAssetReferenceBySize(size_t albumSize) const;

private:
    LoaderSource newLoader;
    std::shared_ptr<const AlbumCatalog> albumCatalog;
};

} // namespace Quenlo::Vantrel
