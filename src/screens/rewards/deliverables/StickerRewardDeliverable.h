#pragma once

#include "screens/rewards/albums/AlbumViewFactory.h"
#include "screens/rewards/deliverables/SkinRewardDeliverable.h"

namespace Quenlo::Timeline {
class TimelineBookmark;
class TimelineBookmarkComponent;
} // namespace Quenlo::Timeline

namespace Quenlo::Vantrel {

class HudCurrency;
class StickerWorldView;

/// What the sticker part shows. Every album of a new sticker has a texture, and 4 or 12 stickers.
struct StickerPresentation {
    /// Grouped by album.
    StickerList NewStickers;
    /// After the credit.
    std::vector<std::string> UserStickers;
    OrderedMap<std::string, StickerList> StickersByAlbum;
    AlbumTextures Textures;
};

/// Stickers fly onto a counter. Then each of their albums opens, has them revealed and pasted in, and closes; one
/// that is completed shows its skin first, and waits for a tap.
class StickerRewardDeliverable final : public SkinShowingDeliverable {
    QN_TYPE(StickerRewardDeliverable, SkinShowingDeliverable);

    /// The box, which may be empty, makes way for a completed album.
    void Initialise(StickerPresentation presentation, const Ref<Engine::SceneObject>& box);
    void SetCurrentAmount(int64_t amount) override;
    void UpdateAmount() override;
    void SetReward(int64_t count) override;
    void PlayShowTimeline(const Callback<>& shown) override { StartSequence(shown); }
    void PlayShowFromLootBoxTimeline(const Callback<>& shown) override { StartSequence(shown); }

    static void Describe(FieldTable<StickerRewardDeliverable>& table);

private:
    void WhenEnabled() override;
    void WhenDisabled() override;
    bool ForceStateChange() override;

    void StartSequence(const Callback<>& shown);
    void OnReachBookmark(const Timeline::TimelineBookmark& bookmark);
    void SendCardsToCounter();

    bool HasStickerLeft() const { return newStickersIndex < std::ssize(stickers.NewStickers); }
    const StickerData& GetSticker() const { return stickers.NewStickers.at(newStickersIndex); }
    void OpenNextAlbum();
    void RevealAndPaste();
    void ChooseRevealTracks(const Engine::SceneObject& slot);
    void UnlockCurrentStickerOnPaste();
    void OnRevealFinished();
    void OnAlbumCompleted();
    void DismissSkin();
    void HideAlbum();
    bool FastForward();

    std::vector<Ref<Engine::SceneObject>> stickersPile;
    Ref<Engine::UiText> currencyAmountText;
    Ref<HudCurrency> hudCurrency;
    Ref<AlbumWorldView> album2X2;
    Ref<AlbumWorldView> album4X3;
    Ref<StickerWorldView> rewardedSticker;
    Ref<Engine::SceneObject> flyPastePosition;
    Ref<Timeline::TimelineBookmarkComponent> fromLootboxToCounterTimeline;
    Ref<Engine::Director> showAlbumTimeline;
    Ref<Engine::Director> revealAndPasteStickerTimeline;
    Ref<Engine::Director> albumCompleteTimeline;
    Ref<Engine::Director> hideAlbumTimeline;

    StickerPresentation stickers;
    int newStickersIndex = 0;
    Ref<AlbumWorldView> currentAlbum;
    /// The skin of a completed album waits for a tap.
    bool skinUnlockedShown = false;
};

} // namespace Quenlo::Vantrel
