/*
 * Loads album pictures and album views through the catalog. Both loading methods take a fresh
 * loader, add all the references they need, wait for a single load and only then fetch the assets
 * by the same references.
 */
#include "screens/rewards/albums/AlbumViewFactory.h"

#include "engine/render/assets/Texture.h"
#include "engine/scene/Instantiate.h"
#include "model/config/catalogs/RewardCatalogs.h"
#include "screens/rewards/albums/AlbumWorldView.h"
#include "shell/asset_bundles/AssetLoader.h"

namespace Quenlo::Vantrel {

using namespace Engine;

Task<AlbumTextures> AlbumViewFactory::LoadTextures(const StickerList& stickers) const {
    const std::shared_ptr<AssetLoader> loader = newLoader();
    // Keyed by album, so stickers of albums A, B and A give two textures, in the order A, B.
    OrderedMap<std::string, AssetReference> references;
    for (const StickerData& sticker : stickers)
        if (const auto entry = albumCatalog->GetEntry(sticker.SkinId)) {
            references[sticker.SkinId] = entry->Texture;
            loader->AddAssetReference(entry->Texture);
        }
    if (!references.empty()) {
        // After this wait only locals are used, neither the members nor `stickers`, as the factory
        // may be gone by then.
        const Task<> load = loader->LoadAsync();
        co_await load;
    }

    AlbumTextures textures;
    for (const auto& [albumId, reference] : references)
        textures.Add(albumId, loader->GetAsset<Texture>(reference));
    co_return textures;
}

// The two lists are taken by value because they are read after the wait; `skinId` is used only
// before it.
Task<Ref<AlbumWorldView>> AlbumViewFactory::LoadAndInstantiateAlbumView(const std::string& skinId,
                                                                        StickerList albumStickers,
                                                                        std::vector<std::string> userStickers) const {
    const std::shared_ptr<AlbumCatalogEntry> entry = albumCatalog->GetEntry(skinId);
    const AssetReference view = GetViewConfigAssetReferenceBySize(albumStickers.size());
    if (!entry || !view.RuntimeKeyIsValid())
        co_return nullptr;

    const std::shared_ptr<AssetLoader> loader = newLoader();
    loader->AddAssetReference(entry->Texture);
    loader->AddAssetReference(view);
    const Task<> load = loader->LoadAsync();
    co_await load;

    const Ref<AlbumWorldView> album = Instantiate(loader->GetAsset<AlbumWorldView>(view));
    album->InitView(loader->GetAsset<Texture>(entry->Texture), albumStickers, userStickers);
    co_return album;
}

// Any other size, such as 5, gives an empty reference, which LoadAndInstantiateAlbumView answers
// with a null album.
AssetReference AlbumViewFactory::GetViewConfigAssetReferenceBySize(size_t albumSize) const {
    if (albumSize == AlbumWorldView::SmallSize)
        return albumCatalog->Album2X2Prefab;
    return albumSize == AlbumWorldView::LargeSize ? albumCatalog->Album4X3Prefab : AssetReference();
}

} // namespace Quenlo::Vantrel
