/*
 * Turns presses, taps and swipes over the showcase into the view's events, and runs the fold-out
 * menu of characters. The controller subscribes to those events and calls RegisterButtons, which
 * ties each widget to one event or to a private handler of the menu. Two pieces of state steer the
 * menu: characterSelectionMenuOpen tells whether it is unfolded, and IsInUse on a menu item tells
 * whether a character occupies it. To refill the menu, the items are cleared first and then the
 * characters are added one at a time, since the position of an item is the index that its click
 * reports.
 */
#include "screens/character_selection/CharacterSelectionStateUiView.h"

#include "engine/render/assets/Sprite.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/UiImage.h"
#include "toolkit/animator_timelines/AnimatorTimelineDirectorExtensions.h"
#include "toolkit/timeline/TimelineDirectorExtensions.h"
#include "toolkit/widgets/buttons/ButtonComponent.h"
#include "toolkit/widgets/buttons/NotificationBadges.h"
#include "toolkit/widgets/input/TouchDetectors.h"
#include "toolkit/widgets/text/UiTextLocalizer.h"

#include <fmt/format.h>

#include <algorithm>

namespace Quenlo::Vantrel {

using namespace Engine;
using namespace Timeline::TimelineDirectorExtensions;
using Timeline::AnimatorTimelineDirectorExtensions::SetGroupTrackMuteStatus;
using View = CharacterSelectionStateUiView;
using MenuItem = CharacterSelectionFoldMenuItem;

namespace {

/// Shares of the menu's height.
constexpr float FoldMenuIconHeight = 0.2f;
// The background's top anchor before any icon is counted. FitFoldMenu adds FoldMenuIconHeight for
// each item in use, so three of them give -0.025 + 3 * 0.2 = 0.575.
constexpr float EmptyFoldMenuTop = -0.025f;

// The search goes upwards because the item sits inside its button. Inactive objects have to be
// included, as the listeners are also added and removed while the menu is folded and its object is
// switched off. The result is dereferenced at once, so an item must have a button above it.
ButtonComponent& GetButton(const MenuItem& item) {
    return *item.GetOwner().GetComponentInParent<ButtonComponent>(Include::Inactive);
}

} // namespace

void MenuItem::Describe(FieldTable<MenuItem>& table) {
    table.Field("image", &MenuItem::image).Required();
    table.Field("notificationIcon", &MenuItem::notificationIcon).Required();
}

// Setting IsInUse takes the item out of the search for a free one and makes FitFoldMenu count it.
// The native size is applied after the sprite because it is taken from the sprite that is set.
void MenuItem::Initialize(const std::shared_ptr<Sprite>& head, bool hasBadge) {
    IsInUse = true;
    image->SetSprite(head);
    image->SetNativeSize();
    notificationIcon->SetActive(hasBadge);
}

void View::CharacterHeadIconsById::Describe(FieldTable<CharacterHeadIconsById>& table) {
    table.Field("characterId", &CharacterHeadIconsById::CharacterId);
    table.Field("sprite", &CharacterHeadIconsById::Sprite).Required();
}

// Fields marked as required are dereferenced in this class without a check. The timelines left
// optional, uiOutTimeline and adsButtonWiggleTimeline, are tested before they are played, and a
// field that loses its Required() needs such a test too.
void View::Describe(FieldTable<View>& table) {
    table.Field("swipeDetector", &View::SwipeDetector).Required();
    table.Field("selectButton", &View::SelectButton).Required();
    table.Field("lockedHint", &View::LockedHint).Required();
    table.Field("exitButton", &View::ExitButton).Required();
    table.Field("rotateSkinsRightButton", &View::RotateSkinsRightButton).Required();
    table.Field("rotateSkinsLeftButton", &View::RotateSkinsLeftButton).Required();
    table.Field("clickRightSkinTutorialHandData", &View::ClickRightSkinTutorialHandData);
    table.Field("selectSkinTutorialHandData", &View::SelectSkinTutorialHandData);
    table.Field("watchAdButton", &View::watchAdButton).Required();
    table.Field("buyButton", &View::buyButton).Required();
    table.Field("characterSelectionButton", &View::characterSelectionButton).Required();
    table.Field("characterSelectionButtonImage", &View::characterSelectionButtonImage).Required();
    table.Field("characterSelectionNotificationComponent", &View::characterSelectionNotificationComponent).Required();
    table.Field("characterSelectionFoldMenuButtons", &View::characterSelectionFoldMenuButtons).Required();
    table.Field("foldMenu", &View::foldMenu).Required();
    table.Field("foldMenuBackground", &View::foldMenuBackground).Required();
    table.Field("characterHeadIcons", &View::characterHeadIcons);
    table.Field("touchBlocker", &View::touchBlocker).Required();
    table.Field("skinName", &View::skinName).Required();
    table.Field("rotateTimeline", &View::rotateTimeline).Required();
    table.Field("uiOutTimeline", &View::uiOutTimeline);
    table.Field("showCharacterSelectionMenuTimeline", &View::showCharacterSelectionMenuTimeline).Required();
    table.Field("adsButtonWiggleTimeline", &View::adsButtonWiggleTimeline);
}

// Everything is taken off first, the exit button and the swipe and touch handlers included, so a
// second call can't make one press raise its event twice.
void View::RegisterButtons() {
    UnregisterButtons(true);
    // The listener keeps a reference to the event and not a copy, so only an event that lives as
    // long as the view, such as its own members, may be passed here.
    const auto connect = [this](ButtonComponent& button, Event<>& event) {
        button.AddClickedListener({this, [&event] { event.Raise(); }});
    };
    connect(*watchAdButton, OnWatchAdButtonClick);
    connect(*SelectButton, OnSelectButtonClick);
    connect(*buyButton, OnBuyButtonClick);
    connect(*ExitButton, OnExitButtonClick);
    connect(*RotateSkinsRightButton, OnRotateSkinsRightButtonClick);
    connect(*RotateSkinsLeftButton, OnRotateSkinsLeftButtonClick);
    characterSelectionButton->AddClickedListener({this, &View::FireCharacterSelectionButtonClickedEvent});
    // Each listener captures its own copy of the index. Items are filled from the front, so after
    // a clear the third character added sits at index 2, and its button reports 2.
    for (int index = 0; index < std::ssize(characterSelectionFoldMenuButtons); ++index)
        GetButton(*characterSelectionFoldMenuButtons[index])
            .AddClickedListener({this, [this, index] { FireSelectCharacterButtonClickedEvent(index); }});

    // A drag too short to be a swipe counts as a tap, and its position is passed on for the ray
    // cast.
    SwipeDetector->OnDragEndedUnderThreshold.Add(this, [this](Vector2 position) { OnCastRay.Raise(position); });
    // The conditional yields a reference to one of the view's two events, so a swipe reaches the
    // same subscribers as the matching button.
    SwipeDetector->OnDragEnded.Add(this, [this](bool isToTheLeft) {
        (isToTheLeft ? OnRotateSkinsLeftButtonClick : OnRotateSkinsRightButtonClick).Raise();
    });
    // A touch outside the open menu lands on the blocker and folds the menu without choosing a
    // character.
    touchBlocker->OnTouchEndedDetected.Add(this, [this](Vector2) { FoldCharacterSelectionMenu(); });
}

// With false, the exit button goes on working while the rest of the screen no longer reacts. The
// buttons lose all their click listeners, whoever added them, whereas the detectors lose only
// those registered for this view.
void View::UnregisterButtons(bool includeExitButton) {
    for (const Ref<ButtonComponent>& button : {watchAdButton, SelectButton, buyButton, RotateSkinsRightButton,
                                               RotateSkinsLeftButton, characterSelectionButton})
        button->RemoveAllClickedListeners();
    for (const Ref<MenuItem>& item : characterSelectionFoldMenuButtons)
        GetButton(*item).RemoveAllClickedListeners();
    if (includeExitButton)
        ExitButton->RemoveAllClickedListeners();
    SwipeDetector->OnDragEndedUnderThreshold.RemoveAll(this);
    SwipeDetector->OnDragEnded.RemoveAll(this);
    touchBlocker->OnTouchEndedDetected.RemoveAll(this);
}

// The event goes out before the menu changes, so its subscribers run while the menu is still in
// its former state.
void View::FireCharacterSelectionButtonClickedEvent() {
    OnCharacterSelectionButtonClicked.Raise();
    if (characterSelectionMenuOpen)
        FoldCharacterSelectionMenu();
    else
        UnfoldCharacterSelectionMenu();
}

// The choice is raised before the fold, so subscribers of OnSelectCharacterMenuFold run when the
// new character has already been reported.
void View::FireSelectCharacterButtonClickedEvent(int buttonIndex) {
    OnSelectCharacterButtonClick.Raise(buttonIndex);
    FoldCharacterSelectionMenu();
}

// The badge's notification is paused for as long as the menu is open. The menu and the touch
// blocker, which folding switches off, are not switched on here: that is left to the timeline.
void View::UnfoldCharacterSelectionMenu() {
    characterSelectionMenuOpen = true;
    characterSelectionNotificationComponent->PauseNotification(false);
    PlayFromStart(*showCharacterSelectionMenuTimeline);
}

void View::FoldCharacterSelectionMenu() {
    // Reads the flag and clears it in one step. Folding a closed menu therefore does nothing, and
    // OnSelectCharacterMenuFold is raised once per opening, even if a subscriber causes another
    // fold.
    if (!std::exchange(characterSelectionMenuOpen, false))
        return;
    // The timeline is stopped before the objects are switched off, so that it no longer drives
    // them when they are hidden.
    showCharacterSelectionMenuTimeline->Stop();
    characterSelectionNotificationComponent->UnpauseNotification();
    touchBlocker->GetOwner().SetActive(false);
    foldMenu->SetActive(false);
    OnSelectCharacterMenuFold.Raise();
}

// The text is looked up by key: the skin "red" needs an entry named "Skin.red".
void View::SetSkinName(const std::string& skinId) {
    skinName->Localize("Skin." + skinId);
}

// A linear search in which the first entry wins if an id occurs twice. The returned reference
// points into characterHeadIcons, so it is good only while that list is unchanged.
const std::shared_ptr<Sprite>& View::GetCharacterHeadSprite(const std::string& characterId) const {
    const auto icon = std::ranges::find(characterHeadIcons, characterId, &CharacterHeadIconsById::CharacterId);
    if (icon == characterHeadIcons.end())
        throw KeyNotFoundException(fmt::format("There is no head icon for \"{}\"", characterId));
    return icon->Sprite;
}

void View::SetCharacterSelectionButtonSprite(const std::string& characterId) {
    characterSelectionButtonImage->SetSprite(GetCharacterHeadSprite(characterId));
    characterSelectionButtonImage->SetNativeSize();
}

// Fills the first free item. With none left, the character is not added. The head sprite is looked
// up before Initialize marks the item, so a missing icon throws and leaves the item free.
void View::AddCharacterSelectionFoldMenuButton(const std::string& characterId, bool hasBadge) {
    const auto isFree = [](const Ref<MenuItem>& item) { return !item->IsInUse; };
    const auto item = std::ranges::find_if(characterSelectionFoldMenuButtons, isFree);
    if (item != characterSelectionFoldMenuButtons.end())
        (*item)->Initialize(GetCharacterHeadSprite(characterId), hasBadge);
    FitFoldMenu();
}

// Fits the unfolding to the items in use. The track groups must be named by position,
// "CharacterButton 0" for the first item, and the groups of unused items are muted so that the
// timeline doesn't play them. Two items in use put the background's top at -0.025 + 0.2 + 0.2 =
// 0.375.
void View::FitFoldMenu() {
    float top = EmptyFoldMenuTop;
    for (size_t index = 0; index < characterSelectionFoldMenuButtons.size(); ++index) {
        const bool isInUse = characterSelectionFoldMenuButtons[index]->IsInUse;
        SetGroupTrackMuteStatus(*showCharacterSelectionMenuTimeline, fmt::format("CharacterButton {}", index),
                                !isInUse);
        if (isInUse)
            top += FoldMenuIconHeight;
    }
    // Only the height of the upper anchor changes; its x and the whole lower anchor are written
    // back as they were.
    foldMenuBackground->SetAnchors(foldMenuBackground->GetAnchorMin(), {foldMenuBackground->GetAnchorMax().x, top});
}

// Only frees the items. Their sprites, the muted tracks and the background's height stay as they
// are until the next character is added.
void View::ClearCharacterSelectionFoldMenuButtons() {
    for (const Ref<MenuItem>& item : characterSelectionFoldMenuButtons)
        item->IsInUse = false;
}

// Enabling first lifts a pause that unfolding the menu may have left. Disabling leaves the pause
// as it is.
void View::EnableCharacterSelectionButtonNotification(bool enable) {
    if (enable)
        characterSelectionNotificationComponent->UnpauseNotification();
    characterSelectionNotificationComponent->EnableNotification(enable, false);
}

void View::PlayAdsButtonWiggleTimeline() {
    if (adsButtonWiggleTimeline)
        PlayFromStart(*adsButtonWiggleTimeline);
}

void View::PlayRotateTimeline() {
    PlayFromStart(*rotateTimeline);
}

void View::PlayUiOutTimeline() {
    if (uiOutTimeline)
        PlayFromStart(*uiOutTimeline);
}

} // namespace Quenlo::Vantrel
