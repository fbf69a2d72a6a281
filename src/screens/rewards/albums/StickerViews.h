#pragma once

#include "engine/scene/Component.h"
#include "model/config/remote/CdnItems.h"

namespace Quenlo::Engine {
class Animator;
class Material;
class MeshRenderer;
class Renderer;
class Texture;
} // namespace Quenlo::Engine

namespace Quenlo::Vantrel {

/// One slot of an album. It sits on the object of its locked renderer.
class StickerView final : public Engine::Component {
    QN_TYPE(StickerView, Component);

    Ref<Engine::MeshRenderer> LockedSticker;
    Ref<Engine::MeshRenderer> UnlockedSticker;

    bool IsLocked() const;
    void Lock(const std::shared_ptr<Engine::Material>& look);
    void Unlock();
    void SetTexture(const std::shared_ptr<Engine::Texture>& texture);

    static void Describe(FieldTable<StickerView>& table);
};

/// The single sticker that is turned over and flown onto its album.
class StickerWorldView final : public Engine::Component {
    QN_TYPE(StickerWorldView, Component);

    void InitView(const std::shared_ptr<Engine::Texture>& texture, const StickerData& sticker, size_t albumSize);
    void DeinitView();

    static void Describe(FieldTable<StickerWorldView>& table);

private:
    std::vector<Ref<Engine::MeshRenderer>> sticker2X2List;
    std::vector<Ref<Engine::MeshRenderer>> sticker4X3List;
    Ref<Engine::SceneObject> normalStickerReverse;
    Ref<Engine::SceneObject> specialStickerReverse;
};

/// A pack of stickers, in the wrapper of one of the three sizes.
class StickerPackObject final : public Engine::Component {
    QN_TYPE(StickerPackObject, Component);

    Ref<Engine::Animator> RigAnimator;
    Ref<Engine::SceneObject> LootBoxResourceSpawnLocator;

    /// A currency that is no sticker pack changes nothing.
    void SetMaterial(CurrencyType pack);

    static void Describe(FieldTable<StickerPackObject>& table);

private:
    Ref<Engine::Renderer> topRenderer;
    Ref<Engine::Renderer> bottomRenderer;
    std::vector<std::shared_ptr<Engine::Texture>> stickerPackTextures;
};

} // namespace Quenlo::Vantrel
