#pragma once

#include "engine/scene/Component.h"
#include "model/config/remote/CdnItems.h"

namespace Quenlo::Engine {
class Material;
class MeshRenderer;
class Texture;
} // namespace Quenlo::Engine

namespace Quenlo::Vantrel {

class StickerView;

/// An album: a slot for each sticker, which together show one picture.
class AlbumWorldView final : public Engine::Component {
    QN_TYPE(AlbumWorldView, Component);

    static constexpr size_t SmallSize = 4;
    static constexpr size_t LargeSize = 12;

    /// A delivered list may put a sticker anywhere. One without a place is owned all the same, but never shown.
    static bool HasPlaceFor(const StickerData& sticker, size_t albumSize);

    /// Owned stickers that are among `newStickers` start locked, to be pasted in later.
    void InitView(const std::shared_ptr<Engine::Texture>& texture, const StickerList& albumStickers,
                  const std::vector<std::string>& userStickers, const StickerList& newStickers = {});

    // These three throw for a position that the album lacks.
    void UnlockStickerAtPosition(int position);
    Engine::SceneObject& GetStickerTransformAtPosition(int position) const;
    Engine::SceneObject& GetUnlockedStickerTransformAtPosition(int position) const;

    /// Slot by slot, the locked renderer and then the unlocked one.
    std::vector<Ref<Engine::MeshRenderer>> GetAllStickerMaterials() const;
    bool CheckIfAlbumCompleted() const;

    static void Describe(FieldTable<AlbumWorldView>& table);

private:
    std::vector<Ref<StickerView>> stickerList;
    std::shared_ptr<Engine::Material> lockedMaterial;
    /// For epic and legendary stickers.
    std::shared_ptr<Engine::Material> specialLockedMaterial;
};

} // namespace Quenlo::Vantrel
