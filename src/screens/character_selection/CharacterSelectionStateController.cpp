/*
 * Runs the screen where the player turns a row of one character's skins, tries them on and picks
 * one. LoadCharacterAlbumsAndSkins builds an item for each skin, and OnViewArrived counts the
 * views in until ShowRow can place them. Arrows and taps end in RotateShowcaseItems, which turns
 * `row` and calls ShowRow again; selecting plays a celebration whose end leaves the screen.
 * `showcaseItems` and `availableCharacterSkinIds` share their indices, and `row.Center` points
 * into both. While `tutorial` is set, the character is fixed and the input is narrowed.
 */
#include "screens/character_selection/CharacterSelectionStateController.h"

#include "core/containers/IsListed.h"
#include "engine/physics/Physics.h"
#include "engine/render/Camera.h"
#include "engine/scene/SetLayerThroughout.h"
#include "model/config/catalogs/RewardCatalogs.h"
#include "model/config/settings/GameLayers.h"
#include "model/config/settings/StateConfigs.h"
#include "model/data/VtVantrelUser.h"
#include "model/logic/TutorialController.h"
#include "model/logic/UserContext.h"
#include "model/logic/characters/CharacterManager.h"
#include "model/logic/characters/SkinManager.h"
#include "model/logic/rewards/Stickers.h"
#include "runner/characters/views/CharacterFactory.h"
#include "runner/characters/views/screens/ScreenCharacterViews.h"
#include "runner/world/ambient/LightingSettingsApplier.h"
#include "screen_base/CameraOperatorComponent.h"
#include "screen_base/Context.h"
#include "screen_base/hints/TutorialHelperController.h"
#include "screens/ScreenFactories.h"
#include "screens/character_selection/CharacterSelectionShowcaseItem.h"
#include "screens/dialogs/DialogStates.h"
#include "screens/rewards/albums/AlbumViewFactory.h"
#include "screens/rewards/albums/AlbumWorldView.h"
#include "screens/tutorial/TutorialSteps.h"
#include "settings/AudioController.h"
#include "toolkit/widgets/buttons/ButtonComponent.h"
#include "toolkit/widgets/input/TouchDetectors.h"

#include <fmt/format.h>

#include <algorithm>

namespace Quenlo::Vantrel {

using namespace Engine;
using Screen = CharacterSelectionStateController;

namespace {

// How far the ray of a tap reaches into the world. An item beyond it cannot be tapped.
constexpr float TouchReach = 100;

/// The size of the list when the value is not in it.
template <class List, class Value>
int IndexOf(const List& list, const Value& value) {
    // For a list of six, a missing value gives 6, so callers compare the result with the size
    // before they use it as an index.
    return static_cast<int>(std::ranges::find(list, value) - std::begin(list));
}

// The place in Ids is cast straight to the enum, so the two must keep the same order: "dorbo"
// becomes the value 2. An id that is not listed is reported as Brolo.
EntryPointEnum GetAnalyticsEntryPoint(std::string_view characterId) {
    constexpr std::string_view Ids[] = {"brolo", "sefine", "dorbo", "pello", "wenzo", "firsa"};
    const int index = IndexOf(Ids, characterId);
    return index < std::ssize(Ids) ? static_cast<EntryPointEnum>(index) : EntryPointEnum::Brolo;
}

} // namespace

std::shared_ptr<IStateBase> MakeCharacterSelectionState(Context& context, CharacterSelectionStateArgs args) {
    return std::make_shared<Screen>(context, std::move(args));
}

Screen::CharacterSelectionStateController(Context& context, CharacterSelectionStateArgs args)
    : StateController(context, "CharacterSelectionState"), args(std::move(args)) {}

UserContext& Screen::GetPlayer() const {
    return GetContext().GetUserContext();
}

SkinManager& Screen::GetSkins() const {
    return GetPlayer().GetSkinManager();
}

// Goes by the character chosen for the run, not by `selectedCharacterId`, which is only the one on
// show. The two differ while the player browses another character.
std::string Screen::GetRunnersSkin() const {
    return GetSkins().GetEquippedSkinId(GetPlayer().GetCharacterManager().GetSelectedCharacterId());
}

// A locked skin is shown as its album, so one without an entry in the albums catalog is left out
// of the row.
bool Screen::IsSkinAvailable(const std::string& characterId, const std::string& skinId) const {
    return GetSkins().IsSkinUnlocked(characterId, skinId) || GetContext().GetCatalogs().AlbumsCatalog->GetEntry(skinId);
}

// The order matters. The entry skin is read before TryEquipSkin can change it, for the exit
// record. The tutorial may replace the selected character, so it is settled before the menu and
// the row are built, and the new skins are gathered before both, as both mark them.
void Screen::OnCreate() {
    StateController::OnCreate();
    selectedCharacterId = args.CharacterId;
    entrySkin = GetRunnersSkin();
    SubscribeToView();
    StartTutorialIfDue();
    if (!tutorial)
        GetSkins().TryEquipSkin(args.CharacterId, args.SkinToTry);
    CheckForNewSkins();
    UpdateCharacterSelectionFoldMenuSprites();
    LoadCharacterAlbumsAndSkins();
}

void Screen::OnDestroy() {
    // Releasing a character stops its celebration, which must not count as its end.
    isLeaving = true;
    // ExitCharacterSelectionState finds the flag set and returns, should a released character
    // report its end.
    UnloadShowcaseItems();
    StateController::OnDestroy();
}

void Screen::OnBringToFront() {
    StateController::OnBringToFront();
    Runner::LightingSettingsApplier::ApplyToRenderSettings(
        GetStateAsset<CharacterSelectionStateConfig>()->LightingSettingsAsset, WorldView->DirectionalLight);
}

// If the row is not ready yet, nothing is lost: `isSettled` is now true, so ShowRow starts the
// tutorial step itself when the last view arrives. The popup flag is cleared before that test, so
// it cannot linger into a later return.
void Screen::OnTransitionInCompleted() {
    StateController::OnTransitionInCompleted();
    isSettled = true;
    UiView->RegisterButtons();
    const bool isBackFromDialog = std::exchange(isExitGamePopupOpen, false);
    if (!IsRowReady())
        return;
    UpdateMainButtons();
    HandleTutorialSteps(isBackFromDialog);
}

void Screen::OnTransitionOutStarted() {
    StateController::OnTransitionOutStarted();
    // Keeps ShowRow from starting a tutorial step while the screen is on its way out.
    isSettled = false;
    UiView->UnregisterButtons(true);
}

void Screen::OnBackButtonPressed() {
    if (!IsStateTransitionAvailable())
        return;
    if (!tutorial)
        return ExitCharacterSelectionState();
    // The raised item goes back to its own layer before the dialog opens. HandleTutorialSteps
    // raises it again on return, and then shows the select step at once.
    PutTutorialItemBack();
    isExitGamePopupOpen = true;
    PushState(std::make_shared<ExitGameStateController>(GetContext()));
}

void Screen::SubscribeToView() {
    UiView->OnBuyButtonClick.Add(this, &Screen::OnBuyButtonClick);
    UiView->OnSelectButtonClick.Add(this, &Screen::OnSelectButtonClick);
    UiView->OnSelectCharacterButtonClick.Add(this, &Screen::ChangeCharacter);
    UiView->OnCharacterSelectionButtonClicked.Add(this, [this] { ++metrics.TapsOnBurger; });
    UiView->OnExitButtonClick.Add(this, &Screen::OnBackButtonPressed);
    UiView->OnCastRay.Add(this, &Screen::CheckForRaycastHit);
    UiView->OnRotateSkinsLeftButtonClick.Add(this, [this] { RotateShowcaseItems(Direction::Left); });
    // In the tutorial the skin to find stands to the right of the equipped one, and a left turn
    // brings it in, so the right arrow is ignored.
    UiView->OnRotateSkinsRightButtonClick.Add(this, [this] {
        if (!tutorial)
            RotateShowcaseItems(Direction::Right);
    });
}

// Characters without new skins get no entry at all, so whether the map is empty, or contains an
// id, is enough to drive the notifications.
void Screen::CheckForNewSkins() {
    for (const std::string& characterId : GetPlayer().GetCharacterManager().GetActiveCharacterIds(false))
        for (const std::string& skinId : GetSkins().GetNewSkins(characterId))
            unseenSkinIds[characterId].insert(skinId);
}

// The table holds the active characters except the one on show, and the buttons are added in its
// order, so a button's index is an index into the table. With a, b and c active and b on show,
// button 1 stands for c. The check comes before the view is touched.
void Screen::UpdateCharacterSelectionFoldMenuSprites() {
    foldMenuButtonsCharacterIdTable = GetContext().GetCatalogs().CharacterCatalog->GetAllActiveCharacterIds();
    if (std::erase(foldMenuButtonsCharacterIdTable, selectedCharacterId) == 0)
        throw InvalidOperationException(fmt::format(
            "Can't set {} head icon to burger menu, as he is not an active character", selectedCharacterId));

    UiView->SetCharacterSelectionButtonSprite(selectedCharacterId);
    UiView->EnableCharacterSelectionButtonNotification(!unseenSkinIds.empty());
    UiView->ClearCharacterSelectionFoldMenuButtons();
    for (const std::string& characterId : foldMenuButtonsCharacterIdTable)
        UiView->AddCharacterSelectionFoldMenuButton(characterId, unseenSkinIds.contains(characterId));
}

void Screen::ChangeCharacter(int buttonIndex) {
    if (tutorial)
        return;
    // Read before UpdateCharacterSelectionFoldMenuSprites rebuilds the table, after which the same
    // index may mean another character. An index outside the table throws.
    selectedCharacterId = foldMenuButtonsCharacterIdTable.at(buttonIndex);
    UnloadShowcaseItems();
    LoadCharacterAlbumsAndSkins();
    UpdateCharacterSelectionFoldMenuSprites();
    AudioController::StopCharacterVoices(UiView->GetOwner());
}

// For the tutorial, the lesson's skin is moved to just after the equipped one: A, B, T with A
// equipped becomes A, T, B. If the equipped skin is not in the list, or is the tutorial skin
// itself, T goes last.
void Screen::ListAvailableSkins() {
    std::vector<std::string>& skinIds = availableCharacterSkinIds;
    skinIds = GetSkins().GetActiveSkinIds(selectedCharacterId);
    std::erase_if(skinIds, [this](const std::string& skinId) { return !IsSkinAvailable(selectedCharacterId, skinId); });
    if (!tutorial)
        return;
    std::erase(skinIds, SkinManager::GetTutorialSkinId());
    const auto equipped = std::ranges::find(skinIds, GetSkins().GetEquippedSkinId(selectedCharacterId));
    skinIds.insert(equipped == skinIds.end() ? equipped : equipped + 1, SkinManager::GetTutorialSkinId());
}

// A locked skin gets its album, an unlocked one its character, and an unlocked tutorial skin both,
// which makes it swappable. With three skins of which one is locked, the count goes from 1 to 2,
// back to 1 at the end of this method, and to 0 when the album arrives.
void Screen::LoadCharacterAlbumsAndSkins() {
    ListAvailableSkins();
    row = {.Count = static_cast<int>(availableCharacterSkinIds.size())};
    // The list itself counts, so that an album which is there at once cannot complete half a row.
    loadingViewsCount = 1;
    const auto unseen = unseenSkinIds.find(selectedCharacterId);
    for (const std::string& skinId : availableCharacterSkinIds) {
        const bool isUnlocked = GetSkins().IsSkinUnlocked(selectedCharacterId, skinId);
        const Item item = showcaseItems.emplace_back(WorldView->CreateShowcaseItem());
        item->GetOwner().Name = skinId;
        item->IsTutorialItem = tutorial && skinId == SkinManager::GetTutorialSkinId();
        item->EnableNotificationIcons(unseen != unseenSkinIds.end() && unseen->second.contains(skinId));
        item->EnableLockIcons(!isUnlocked);
        // The layer is noted before the item is ever raised on top, so that PutTutorialItemBack
        // can restore it.
        if (item->IsTutorialItem) {
            tutorialShowcaseItem = item;
            baseTutorialShowcaseItemLayer = item->GetOwner().Layer;
        }
        if (isUnlocked)
            item->Populate(GetContext().CharacterFactory->GetCharacterView<Runner::CharacterSelectionWorldView>(
                CharacterViewType::CharacterSelection, selectedCharacterId, skinId));
        if (!isUnlocked || item->IsTutorialItem)
            LoadAlbum(item, skinId).Detach();
    }
    OnViewArrived();
}

// Takes its arguments by value, because they are used again after the wait, when the caller's loop
// is long over.
Task<> Screen::LoadAlbum(Item item, std::string skinId) {
    ++loadingViewsCount;
    const AlbumViewFactory albums({this, &Screen::NewLoader}, GetContext().GetCatalogs().AlbumsCatalog);
    const Task<Ref<AlbumWorldView>> load = albums.LoadAndInstantiateAlbumView(
        skinId, GetPlayer().GetStickers().GetStickersInAlbum(skinId), GetPlayer().GetUser().UserStickers);
    const Ref<AlbumWorldView> album = co_await load;

    // While the album was loading, the player may have changed character, which empties
    // `showcaseItems`. An album that comes too late has no item to own it and is destroyed here.
    const bool isStillWanted = item && IsListed(showcaseItems, item);
    if (album && isStillWanted)
        item->Populate(album);
    else if (album)
        Destroy(Ref<SceneObject>(album->GetOwner()));
    // A failed load counts as an arrival too, so one missing album does not hold up the row. A
    // late one must not count, since the counter by then belongs to the next row.
    if (isStillWanted)
        OnViewArrived();
}

void Screen::OnViewArrived() {
    --loadingViewsCount;
    if (IsRowReady())
        OnAllAlbumsAndSkinsInstantiated();
}

void Screen::OnAllAlbumsAndSkinsInstantiated() {
    const int equipped = IndexOf(availableCharacterSkinIds, GetSkins().GetEquippedSkinId(selectedCharacterId));
    // When the equipped skin is not in the row, IndexOf gives row.Count, and the row opens on its
    // first skin.
    row.Center = equipped < row.Count ? equipped : 0;
    ShowRow(Direction::Left);
}

// The tutorial's item is put back while it still exists. Emptying the list first tells a pending
// LoadAlbum that its item is no longer wanted. The character hangs under the item, so it gets its
// looks back and is released before the item is destroyed.
void Screen::UnloadShowcaseItems() {
    PutTutorialItemBack();
    for (const Item& item : std::exchange(showcaseItems, {})) {
        if (!item)
            continue;
        item->Unregister();
        WorldView->OnUpdate.RemoveAll(&*item);
        GetContext().CharacterFactory->ReleaseView(item->GetCharacter());
        Destroy(Ref<SceneObject>(item->GetOwner()));
    }
    row = {};
}

void Screen::CheckForRaycastHit(Vector2 screenPosition) {
    if (!IsRowReady())
        return;
    const Ray ray = GetContext().CameraOperatorComponent->WorldCamera->ScreenPointToRay(screenPosition);
    // In the tutorial only colliders on the OnTop layer can be hit, so a tap on an item that was
    // not raised does nothing.
    const int layer = tutorial ? GameLayers::OnTop : GameLayers::Showcase;
    const auto hit = Physics::Raycast(ray, TouchReach, MaskOf(layer));
    if (!hit)
        return;
    const int tapped =
        IndexOf(showcaseItems, hit->Collider->GetOwner().GetComponentInParent<CharacterSelectionShowcaseItem>());
    // row.Count means that the collider belongs to no item of this row. The item in the centre has
    // nowhere to turn to.
    if (tapped == row.Count || tapped == row.Center)
        return;
    // Posted before the turn, because the status depends on whether the hand is visible now, and
    // the turn may start the next tutorial step.
    if (tutorial && tapped > row.Center)
        PostTutorialStep(CharacterSelectionStepId::ClickAlbum,
                         GetCompletionStatus(GetContext().TutorialHelperController->IsHandVisible()));
    // However far from the centre the tapped item stands, the row is turned once.
    RotateShowcaseItems(tapped > row.Center ? Direction::Left : Direction::Right);
}

// ShowRow hides an arrow that has no turn left, but taps on items arrive here too, so the limit is
// tested again.
void Screen::RotateShowcaseItems(Direction direction) {
    if (!IsRowReady() || !row.CanRotate(direction))
        return;
    row.Rotate(direction);
    ShowRow(direction);
    UiView->PlayRotateTimeline();
}

// The notifications come before the main buttons, so that the menu's mark already reflects the
// skin just seen. Before the screen has settled, the tutorial step is left to
// OnTransitionInCompleted.
void Screen::ShowRow(Direction direction) {
    UpdateShowcaseItemPositions(direction);
    UpdateShowcaseItemNotifications();
    UiView->RotateSkinsLeftButton->GetOwner().SetActive(row.CanRotate(Direction::Left));
    UiView->RotateSkinsRightButton->GetOwner().SetActive(row.CanRotate(Direction::Right));
    UpdateMainButtons();
    HandleCenterShowcaseItem();
    if (isSettled)
        HandleTutorialSteps(false);
}

void Screen::UpdateShowcaseItemPositions(Direction direction) {
    constexpr int CenterSlot = CharacterSelectionStateWorldView::CenterSlot;
    for (int index = 0; index < row.Count; ++index) {
        const int slot = row.GetSlot(index, CenterSlot, direction);
        // Each item moves in from the slot one step along from its target. Those past the centre
        // slot show their icons on the left; the centre and those before it show them on the
        // right.
        showcaseItems[index]->SetTargetPosition(WorldView->GetShowcaseTransform(slot + ShowcaseRow::GetStep(direction)),
                                                WorldView->GetShowcaseTransform(slot), slot > CenterSlot);
    }
}

void Screen::UpdateShowcaseItemNotifications() {
    const auto unseen = unseenSkinIds.find(selectedCharacterId);
    // A skin that is not new ends the method here, so the user is saved only when something was
    // seen for the first time.
    if (unseen == unseenSkinIds.end() || unseen->second.erase(GetCenterSkin()) == 0)
        return;
    // An empty set would keep the character's mark in the menu, which looks only for the entry.
    if (unseen->second.empty())
        unseenSkinIds.erase(unseen);
    showcaseItems[row.Center]->EnableNotificationIcons(false);
    // Before the skin is saved as seen: a kill between the two would leave the lesson due and never offered again.
    if (tutorial && showcaseItems[row.Center] == tutorialShowcaseItem)
        GetPlayer().GetTutorialController().MarkStepAsDone(TutorialStep::TutorialSkinEquipped);
    GetSkins().MarkSkinSeen(selectedCharacterId, GetCenterSkin());
    GetPlayer().SaveUser();
}

void Screen::UpdateMainButtons() {
    const bool isUnlocked = GetSkins().IsSkinUnlocked(selectedCharacterId, GetCenterSkin());
    UiView->SelectButton->SetEnabled(isUnlocked);
    UiView->LockedHint->SetActive(!isUnlocked);
    UiView->EnableCharacterSelectionButtonNotification(!unseenSkinIds.empty());
}

// Runs for each ShowRow, so a skin that returns to the centre is counted again. Turning the row
// already tries to equip the skin; a refusal is ignored here and shown only when the player
// presses select.
void Screen::HandleCenterShowcaseItem() {
    ++metrics.UniqueCharactersViewed;
    UiView->SetSkinName(GetCenterSkin());
    GetSkins().TryEquipSkin(selectedCharacterId, GetCenterSkin());
}

void Screen::OnSelectButtonClick() {
    if (!IsRowReady())
        return;
    // A select timer that is still set is stopped and cleared, so it cannot act after the choice
    // has been made.
    if (tutorial && tutorial->SelectTimer) {
        std::exchange(tutorial->SelectTimer, nullptr)->Stop();
        tutorial->FinishTutorialStep();
    }
    CharacterSelectionShowcaseItem& item = *showcaseItems[row.Center];
    // A skin that can't be equipped keeps the player on the screen, with the item and the ads
    // button moving as the only answer.
    if (!GetSkins().TryEquipSkin(selectedCharacterId, GetCenterSkin())) {
        item.PlayWobbleTimeline();
        return UiView->PlayAdsButtonWiggleTimeline();
    }

    ++metrics.UniqueCharactersSelected;
    if (tutorial)
        ReportTutorialSelect();
    GetPlayer().GetCharacterManager().SetSelectedCharacter(selectedCharacterId);
    // Leaving waits for the end of the celebration. The buttons are unregistered meanwhile, so a
    // second press cannot start it again.
    item.OnSelect({this, &Screen::ExitCharacterSelectionState});
    UiView->UnregisterButtons(false);
    UiView->PlayUiOutTimeline();
}

// The row is tested first, so no purchase is attempted before it is ready. A refused purchase
// changes neither the count nor the buttons.
void Screen::OnBuyButtonClick() {
    if (!IsRowReady() || !GetSkins().TryBuySkin(selectedCharacterId, GetCenterSkin()))
        return;
    ++metrics.UniqueOutfitsUnlocked;
    UpdateMainButtons();
}

void Screen::ExitCharacterSelectionState() {
    // Both the back button and the end of the celebration lead here, and only the first of them
    // goes on.
    if (std::exchange(isLeaving, true))
        return;
    WhenSettledOnTop([this] {
        // Needs `tutorialShowcaseItem`, so it comes before that is cleared. Afterwards the call
        // made by OnDestroy finds nothing to put back.
        PutTutorialItemBack();
        tutorial.reset();
        tutorialShowcaseItem = nullptr;
        AudioController::StopCharacterVoices(UiView->GetOwner());
        ReportExit();
        GetPlayer().SaveUser();
        PresentState(MakeHubState(GetContext()));
    });
}

// Lists the skins of the character last on show, locked ones included, while the entry point comes
// from the character the screen was opened with.
void Screen::ReportExit() {
    for (const std::string& skinId : availableCharacterSkinIds)
        metrics.OutfitsList.push_back({skinId});
    PostEvent(
        CharacterSelectionScreenExit{entrySkin, GetRunnersSkin(), GetAnalyticsEntryPoint(args.CharacterId), metrics});
}

// Both conditions must hold: the lesson is the next one due, and its skin can be presented.
// Setting `tutorial` is what switches the other methods over, and the tutorial's character takes
// the place of the requested one.
void Screen::StartTutorialIfDue() {
    if (GetPlayer().GetTutorialController().GetNextTutorialStep() != TutorialStep::TutorialSkinEquipped ||
        !GetSkins().IsTutorialSkinPresentable())
        return;
    selectedCharacterId = CharacterManager::GetTutorialCharacterId();
    tutorial.emplace(GetContext(), CharacterSelectionTutorialTargets{UiView->SwipeDetector->GetOwner(),
                                                                     UiView->ClickRightSkinTutorialHandData,
                                                                     UiView->SelectSkinTutorialHandData});
    UiView->ExitButton->GetOwner().SetActive(false);
}

// ListAvailableSkins always puts the tutorial skin in the row, so its item exists once the row is
// built. It is raised on each call, as a dialog may have lowered it. Until it reaches the centre
// the turning step is shown, then the selecting one, and `instant` skips the swap from album to
// character.
void Screen::HandleTutorialSteps(bool instant) {
    if (!tutorial)
        return;
    SceneObject& outfit = tutorialShowcaseItem->GetOwner();
    GetContext().CameraOperatorComponent->RenderObjectOnTopOfEverything(outfit, true);
    if (showcaseItems[row.Center] != tutorialShowcaseItem)
        return tutorial->ShowRotateSkinsLeftTutorialStep(outfit);
    if (instant)
        return tutorial->ShowSelectSkinTutorialStepImmediate();
    tutorial->ShowSelectSkinTutorialStep();
    if (tutorialShowcaseItem->IsSwappable())
        tutorialShowcaseItem->PlaySwapItemTimeline();
}

void Screen::ReportTutorialSelect() {
    // Read before the step is finished, since finishing it may change whether the hand is visible.
    const bool isHandVisible = GetContext().TutorialHelperController->IsHandVisible();
    tutorial->FinishTutorialStep();
    PostTutorialStep(CharacterSelectionStepId::ClickSelect, GetCompletionStatus(isHandVisible));
    PostTutorialStep(CharacterSelectionStepId::ClickSelect, StepStatusEnum::Finished);
}

// Does nothing without a tutorial item, so the back button, unloading and leaving can each call it
// without asking first.
void Screen::PutTutorialItemBack() {
    if (!tutorialShowcaseItem)
        return;
    GetContext().CameraOperatorComponent->ResetToDefault();
    SetLayerThroughout(tutorialShowcaseItem->GetOwner(), baseTutorialShowcaseItemLayer);
}

} // namespace Quenlo::Vantrel
