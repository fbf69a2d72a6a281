/*
 * Sends won stickers to a counter, then walks through them one by one and pastes each into its
 * album. Bookmarks on the counter timeline drive the first half; its End bookmark starts the album
 * loop. There OpenNextAlbum, RevealAndPaste, OnRevealFinished and HideAlbum call each other
 * through timeline callbacks, with newStickersIndex marking the current sticker, until none is
 * left. A completed album leaves the loop to show its skin, and DismissSkin brings it back.
 * Initialise has to supply the presentation before the End bookmark is reached.
 */
#include "screens/rewards/deliverables/StickerRewardDeliverable.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/text/UiText.h"
#include "screens/rewards/albums/AlbumWorldView.h"
#include "screens/rewards/albums/StickerViews.h"
#include "toolkit/animator_timelines/AnimatorTimelineDirectorExtensions.h"
#include "toolkit/timeline/TimelineBookmarkComponent.h"
#include "toolkit/timeline/TimelineDirectorExtensions.h"
#include "toolkit/widgets/HudCurrency.h"

namespace Quenlo::Vantrel {

using namespace Engine;
using namespace Timeline::AnimatorTimelineDirectorExtensions;

namespace {

/// The counter, the album and the pasting. Each completed album adds one.
constexpr int StickerAnimationCount = 3;
/// How much faster than authored an album opens and closes.
constexpr double AlbumSpeed = 2;

} // namespace

void StickerRewardDeliverable::Describe(FieldTable<StickerRewardDeliverable>& table) {
    using Stickers = StickerRewardDeliverable;
    table.Field("stickersPile", &Stickers::stickersPile).Required();
    table.Field("currencyAmountText", &Stickers::currencyAmountText).Required();
    table.Field("hudCurrency", &Stickers::hudCurrency).Required();
    table.Field("album2X2", &Stickers::album2X2).Required();
    table.Field("album4X3", &Stickers::album4X3).Required();
    table.Field("rewardedSticker", &Stickers::rewardedSticker).Required();
    table.Field("flyPastePosition", &Stickers::flyPastePosition).Required();
    table.Field("fromLootboxToCounterTimeline", &Stickers::fromLootboxToCounterTimeline).Required();
    table.Field("showAlbumTimeline", &Stickers::showAlbumTimeline).Required();
    table.Field("revealAndPasteStickerTimeline", &Stickers::revealAndPasteStickerTimeline).Required();
    table.Field("albumCompleteTimeline", &Stickers::albumCompleteTimeline).Required();
    table.Field("hideAlbumTimeline", &Stickers::hideAlbumTimeline).Required();
    table.Method("UnlockCurrentStickerOnPaste", &Stickers::UnlockCurrentStickerOnPaste);
}

void StickerRewardDeliverable::Initialise(StickerPresentation presentation, const Ref<SceneObject>& box) {
    stickers = std::move(presentation);
    // Only the starting number: OnRevealFinished raises it when an album turns out to be complete.
    animationsAvailable = StickerAnimationCount;
    // Without a box the timeline keeps the binding it already has.
    if (box)
        Timeline::TimelineDirectorExtensions::SetBinding(*albumCompleteTimeline, "LootBoxReference", box);
}

void StickerRewardDeliverable::SetCurrentAmount(int64_t amount) {
    hudCurrency->SetCurrency(amount);
}

void StickerRewardDeliverable::UpdateAmount() {
    hudCurrency->SetCurrency(finalHudCurrencyAmount);
    hudCurrency->OnCurrencyPickup();
}

void StickerRewardDeliverable::SetReward(int64_t count) {
    ShowGain(*currencyAmountText, count);
    // With a count of 3 and a pile of 5, cards 0 to 2 are shown and 3 and 4 hidden. A count above
    // the pile's size simply shows the whole pile.
    for (int card = 0; card < std::ssize(stickersPile); ++card)
        stickersPile[card]->SetActive(card < count);
    MuteSpareIcons(fromLootboxToCounterTimeline->GetTimeline(), count);
}

void StickerRewardDeliverable::WhenEnabled() {
    fromLootboxToCounterTimeline->OnReachBookmark.Add(this, &StickerRewardDeliverable::OnReachBookmark);
}

void StickerRewardDeliverable::WhenDisabled() {
    if (fromLootboxToCounterTimeline)
        fromLootboxToCounterTimeline->OnReachBookmark.RemoveAll(this);
}

void StickerRewardDeliverable::StartSequence(const Callback<>& shown) {
    BeginShow(shown);
    fromLootboxToCounterTimeline->Play("Show");
}

void StickerRewardDeliverable::OnReachBookmark(const Timeline::TimelineBookmark& bookmark) {
    // The names here are a contract with the timeline's bookmarks. Receive ends the intro and
    // leaves the cards waiting, CardsOut plays on under its own name, and End opens the first
    // album.
    if (bookmark.Name == "Receive") {
        OnShownCompleted();
    } else if (bookmark.Name == "CardsOut") {
        fromLootboxToCounterTimeline->Play(bookmark.Name);
    } else if (bookmark.Name == "End") {
        state = DeliverableState::RewardDetails;
        OpenNextAlbum();
    }
}

bool StickerRewardDeliverable::ForceStateChange() {
    if (state == DeliverableState::Intro) {
        // The intro is cut short here, so its end is reported by hand; the caller of StartSequence
        // still gets its callback.
        OnShownCompleted();
        SendCardsToCounter();
    } else if (state == DeliverableState::Shown) {
        SendCardsToCounter();
    } else if (state == DeliverableState::Outro) {
        return SkipToEnd(fromLootboxToCounterTimeline->GetTimeline());
    } else if (skinUnlockedShown) {
        // Tested ahead of FastForward, because a skin on display waits for this call and not for a
        // timeline.
        DismissSkin();
    } else {
        return FastForward();
    }
    return true;
}

void StickerRewardDeliverable::SendCardsToCounter() {
    state = DeliverableState::Outro;
    fromLootboxToCounterTimeline->Play("Receive");
}

void StickerRewardDeliverable::OpenNextAlbum() {
    // Also covers an empty list, which is reported as received without opening an album.
    if (!HasStickerLeft())
        return OnReceivedCompleted();
    // A sticker's SkinId doubles as the key of its album, both for the texture and for the list of
    // stickers.
    const std::string& albumId = GetSticker().SkinId;
    const StickerList& album = stickers.StickersByAlbum.At(albumId);
    // An album of SmallSize stickers uses the small view and every other size the large one, so 12
    // stickers go to album4X3.
    currentAlbum = album.size() == AlbumWorldView::SmallSize ? album2X2 : album4X3;
    for (const Ref<AlbumWorldView>& view : {album2X2, album4X3})
        view->GetOwner().SetActive(view == currentAlbum);
    currentAlbum->InitView(stickers.Textures.At(albumId), album, stickers.UserStickers, stickers.NewStickers);
    PlayThen(*showAlbumTimeline, {this, &StickerRewardDeliverable::RevealAndPaste}, AlbumSpeed);
}

void StickerRewardDeliverable::RevealAndPaste() {
    const StickerData& sticker = GetSticker();
    // Counts the stickers still to come after this one: with three new stickers the counter reads
    // 2, then 1, then 0.
    hudCurrency->SetCurrency(std::ssize(stickers.NewStickers) - 1 - newStickersIndex);
    rewardedSticker->InitView(stickers.Textures.At(sticker.SkinId), sticker,
                              stickers.StickersByAlbum.At(sticker.SkinId).size());
    const SceneObject& slot = currentAlbum->GetUnlockedStickerTransformAtPosition(sticker.Position);
    // The target is set before the timeline starts, so that the sticker flies to the slot of this
    // very sticker.
    flyPastePosition->SetPosition(slot.GetPosition());
    ChooseRevealTracks(slot);
    PlayThen(*revealAndPasteStickerTimeline, {this, &StickerRewardDeliverable::OnRevealFinished});
}

void StickerRewardDeliverable::ChooseRevealTracks(const SceneObject& slot) {
    const Director& reveal = *revealAndPasteStickerTimeline;
    SetGroupTrackMuteStatus(reveal, "Epic Sticker", !GetSticker().IsSpecial());
    SetGroupTrackMuteStatus(reveal, "Normal Sticker", GetSticker().IsSpecial());
    for (const std::unique_ptr<Track>& shine : GetGroupTrack(reveal, "Shine VFX")->Children) {
        // Shines are matched to the slot by object name, so renaming a slot or its bound object
        // silences its shine. A track with nothing bound is muted too.
        const Ref<Object> bound = reveal.GetBinding(*shine);
        shine->IsMuted = !bound || bound->GetName() != slot.Name;
    }
}

void StickerRewardDeliverable::UnlockCurrentStickerOnPaste() {
    // Called by its registered name, while the index still points at the sticker being pasted; it
    // moves on only after the reveal has finished.
    currentAlbum->UnlockStickerAtPosition(GetSticker().Position);
}

void StickerRewardDeliverable::OnRevealFinished() {
    rewardedSticker->DeinitView();
    if (currentAlbum->CheckIfAlbumCompleted()) {
        ++animationsAvailable;
        // Returns without advancing the index, because OnAlbumCompleted still needs this sticker
        // for the skin's id. DismissSkin advances it instead.
        return PlayThen(*albumCompleteTimeline, {this, &StickerRewardDeliverable::OnAlbumCompleted});
    }
    const std::string& previousAlbum = GetSticker().SkinId;
    ++newStickersIndex;
    // The album stays open while the next sticker belongs to it: for albums A, A, B it is hidden
    // after the second. This relies on the list being grouped by album. HasStickerLeft has to be
    // asked first, since GetSticker throws past the end.
    if (HasStickerLeft() && GetSticker().SkinId == previousAlbum)
        RevealAndPaste();
    else
        HideAlbum();
}

void StickerRewardDeliverable::OnAlbumCompleted() {
    // The flag is set only when the skin's timeline has ended, so a skin cannot be dismissed
    // halfway through its reveal.
    ShowSkin(GetSticker().SkinId, {this, [this] { skinUnlockedShown = true; }});
}

void StickerRewardDeliverable::DismissSkin() {
    skinUnlockedShown = false;
    OnNewSkinShownEnded.Raise();
    // Has to precede HideAlbum, which asks whether stickers are left and later opens the album of
    // the current one.
    ++newStickersIndex;
    HideAlbum();
    // HideAlbum has just started this timeline with its callback; jumping to the end closes the
    // album without a wait.
    SkipToEnd(*hideAlbumTimeline);
}

void StickerRewardDeliverable::HideAlbum() {
    // Muted while stickers remain, so this group plays only when the last album closes.
    SetGroupTrackMuteStatus(*hideAlbumTimeline, "NoDuplicates", HasStickerLeft());
    PlayThen(*hideAlbumTimeline, {this, &StickerRewardDeliverable::OpenNextAlbum}, AlbumSpeed);
}

bool StickerRewardDeliverable::FastForward() {
    // Stops at the first timeline that could be skipped, so one call skips one step and counts
    // once.
    for (const Ref<Director>& timeline :
         {revealAndPasteStickerTimeline, showAlbumTimeline, hideAlbumTimeline, albumCompleteTimeline})
        if (SkipToEnd(*timeline)) {
            CountSkip();
            return true;
        }
    return false;
}

} // namespace Quenlo::Vantrel
