/*
 * Fills an album's slots from a sticker list, each locked or unlocked, and later unlocks them one
 * by one. The slots themselves hold the locked state, and completion is read back from them.
 */
#include "screens/rewards/albums/AlbumWorldView.h"

#include "core/containers/IsListed.h"
#include "engine/render/MeshRenderer.h"
#include "engine/scene/SceneObject.h"
#include "screens/rewards/albums/StickerViews.h"

#include <algorithm>

namespace Quenlo::Vantrel {

using namespace Engine;

void AlbumWorldView::Describe(FieldTable<AlbumWorldView>& table) {
    table.Field("stickerList", &AlbumWorldView::stickerList).Required();
    table.Field("lockedMaterial", &AlbumWorldView::lockedMaterial).Required();
    table.Field("specialLockedMaterial", &AlbumWorldView::specialLockedMaterial).Required();
}

// cmp_less compares by true value, so -1 counts as less than 4 and needs the first check to be
// refused. For a size of 4, positions 0 to 3 pass.
bool AlbumWorldView::HasPlaceFor(const StickerData& sticker, size_t albumSize) {
    return sticker.Position >= 0 && std::cmp_less(sticker.Position, albumSize);
}

void AlbumWorldView::InitView(const std::shared_ptr<Texture>& texture, const StickerList& albumStickers,
                              const std::vector<std::string>& userStickers, const StickerList& newStickers) {
    for (const StickerData& sticker : albumStickers) {
        if (!HasPlaceFor(sticker, stickerList.size()))
            continue;
        StickerView& slot = *stickerList[sticker.Position];
        const bool isOwned = IsListed(userStickers, sticker.StickerId);
        const bool isNew = IsListed(newStickers, sticker.StickerId, &StickerData::StickerId);
        if (isOwned && !isNew)
            slot.Unlock();
        else
            slot.Lock(sticker.IsSpecial() ? specialLockedMaterial : lockedMaterial);
        // Comes after Lock, which changes the locked renderer's material; a picture set earlier
        // would stay on the old one.
        slot.SetTexture(texture);
    }
}

void AlbumWorldView::UnlockStickerAtPosition(int position) {
    stickerList.at(position)->Unlock();
}

SceneObject& AlbumWorldView::GetStickerTransformAtPosition(int position) const {
    return stickerList.at(position)->GetOwner();
}

SceneObject& AlbumWorldView::GetUnlockedStickerTransformAtPosition(int position) const {
    return stickerList.at(position)->UnlockedSticker->GetOwner();
}

// Slot i has its renderers at 2 * i and 2 * i + 1, so an album of 4 gives 8.
std::vector<Ref<MeshRenderer>> AlbumWorldView::GetAllStickerMaterials() const {
    std::vector<Ref<MeshRenderer>> renderers;
    for (const Ref<StickerView>& slot : stickerList)
        renderers.insert(renderers.end(), {slot->LockedSticker, slot->UnlockedSticker});
    return renderers;
}

// New stickers that are not pasted in yet still count as locked, even though they are owned.
bool AlbumWorldView::CheckIfAlbumCompleted() const {
    return std::ranges::none_of(stickerList, [](const Ref<StickerView>& slot) { return slot->IsLocked(); });
}

} // namespace Quenlo::Vantrel
