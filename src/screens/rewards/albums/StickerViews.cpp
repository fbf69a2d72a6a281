/*
 * Shows stickers in three forms: a slot in an album, a loose sticker with a face and a back, and
 * the pack they come in. Slots and loose stickers use the whole album's texture, set on the
 * renderer's own material, and the chosen mesh decides which piece is seen.
 */
#include "screens/rewards/albums/StickerViews.h"

#include "engine/animation/Animator.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/assets/Material.h"
#include "engine/scene/SceneObject.h"

namespace Quenlo::Vantrel {

using namespace Engine;

namespace {

void ShowAlbumPicture(Renderer& sticker, const std::shared_ptr<Texture>& texture) {
    static const PropertyId StickerTexture = "_StickerTex";
    sticker.GetOwnMaterial()->SetTexture(StickerTexture, texture);
}

} // namespace

void StickerView::Describe(FieldTable<StickerView>& table) {
    table.Field("lockedSticker", &StickerView::LockedSticker).Required();
    table.Field("unlockedSticker", &StickerView::UnlockedSticker).Required();
}

// The active flag of the locked renderer's object is the only record of the state, so anything
// else that switches that object also changes the answer.
bool StickerView::IsLocked() const {
    return LockedSticker->GetOwner().IsActiveSelf();
}

void StickerView::Lock(const std::shared_ptr<Material>& look) {
    LockedSticker->GetOwner().SetActive(true);
    UnlockedSticker->GetOwner().SetActive(false);
    LockedSticker->SetSharedMaterial(look);
}

void StickerView::Unlock() {
    LockedSticker->GetOwner().SetActive(false);
    UnlockedSticker->GetOwner().SetActive(true);
}

// Both renderers get the picture, so Unlock only has to switch objects.
void StickerView::SetTexture(const std::shared_ptr<Texture>& texture) {
    ShowAlbumPicture(*LockedSticker, texture);
    ShowAlbumPicture(*UnlockedSticker, texture);
}

void StickerWorldView::Describe(FieldTable<StickerWorldView>& table) {
    table.Field("sticker2X2List", &StickerWorldView::sticker2X2List).Required();
    table.Field("sticker4X3List", &StickerWorldView::sticker4X3List).Required();
    table.Field("normalStickerReverse", &StickerWorldView::normalStickerReverse).Required();
    table.Field("specialStickerReverse", &StickerWorldView::specialStickerReverse).Required();
}

// Clears the previous sticker first, so one view can be used again for the next. Any size other
// than that of the 2X2 list falls to the 4X3 list. A position outside the chosen list throws after
// everything has been hidden, so check AlbumWorldView::HasPlaceFor beforehand.
void StickerWorldView::InitView(const std::shared_ptr<Texture>& texture, const StickerData& sticker, size_t albumSize) {
    DeinitView();
    MeshRenderer& face = *(albumSize == sticker2X2List.size() ? sticker2X2List : sticker4X3List).at(sticker.Position);
    face.GetOwner().SetActive(true);
    ShowAlbumPicture(face, texture);
    (sticker.IsSpecial() ? specialStickerReverse : normalStickerReverse)->SetActive(true);
}

void StickerWorldView::DeinitView() {
    for (const auto* faces : {&sticker2X2List, &sticker4X3List})
        for (const Ref<MeshRenderer>& face : *faces)
            face->GetOwner().SetActive(false);
    normalStickerReverse->SetActive(false);
    specialStickerReverse->SetActive(false);
}

void StickerPackObject::Describe(FieldTable<StickerPackObject>& table) {
    table.Field("rigAnimator", &StickerPackObject::RigAnimator).Required();
    table.Field("resourceSpawnLocator", &StickerPackObject::LootBoxResourceSpawnLocator).Required();
    table.Field("topRenderer", &StickerPackObject::topRenderer).Required();
    table.Field("bottomRenderer", &StickerPackObject::bottomRenderer).Required();
    table.Field("stickerPackTextures", &StickerPackObject::stickerPackTextures).Required();
}

// A currency that is not a sticker pack leaves the wrapper as it is. The range check and the
// subtraction rely on the three packs being numbered in a row: StickerPack1 takes texture 0 and
// StickerPack3 texture 2. A texture list that is too short throws.
void StickerPackObject::SetMaterial(CurrencyType pack) {
    static const PropertyId Wrapper = "_Main_Texture2D";
    if (pack < CurrencyType::StickerPack1 || pack > CurrencyType::StickerPack3)
        return;
    const int size = static_cast<int>(pack) - static_cast<int>(CurrencyType::StickerPack1);
    for (const Ref<Renderer>& half : {topRenderer, bottomRenderer})
        half->GetOwnMaterial()->SetTexture(Wrapper, stickerPackTextures.at(size));
}

} // namespace Quenlo::Vantrel
