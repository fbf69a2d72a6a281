/*
 * Presents one reward, with or without a loot box, and then leads on to the next screen. The
 * reward is credited as soon as the state is created, so what plays afterwards only shows what the
 * player already has. A coroutine then loads the box and the parts, adds them to the world view,
 * and starts the show once the screen has settled on top. Taps go to the world view, which answers
 * with events that move the hand, the posed character and the skip counts. The closing event
 * reports those counts and picks the next state.
 */
#include "screens/rewards/LootBoxRewardStateController.h"

#include "analytics/ScreenEvents.h"
#include "core/containers/IsListed.h"
#include "engine/render/Camera.h"
#include "model/config/CurrencyKinds.h"
#include "model/config/catalogs/RewardCatalogs.h"
#include "model/config/settings/StateConfigs.h"
#include "model/data/VtVantrelUser.h"
#include "model/logic/TutorialController.h"
#include "model/logic/UserContext.h"
#include "model/logic/characters/CharacterManager.h"
#include "model/logic/characters/SkinManager.h"
#include "model/logic/rewards/RewardManager.h"
#include "model/logic/rewards/Stickers.h"
#include "model/logic/time_machine/TimeMachine.h"
#include "runner/characters/views/CharacterFactory.h"
#include "runner/characters/views/screens/ScreenCharacterViews.h"
#include "runner/world/ambient/LightingSettingsApplier.h"
#include "screen_base/CameraOperatorComponent.h"
#include "screen_base/Context.h"
#include "screen_base/hints/TutorialHelperController.h"
#include "screens/ScreenFactories.h"
#include "screens/character_selection/CharacterSelectionStateArgs.h"
#include "screens/rewards/BoxViewConfigs.h"
#include "screens/rewards/albums/AlbumWorldView.h"
#include "screens/rewards/deliverables/ResourceRewardDeliverable.h"
#include "screens/rewards/deliverables/SoftCurrencyRewardDeliverable.h"
#include "screens/rewards/deliverables/StickerRewardDeliverable.h"
#include "screens/time_machine/TimeMachineStateArgs.h"
#include "screens/tutorial/LootBoxesTutorialController.h"
#include "screens/tutorial/TutorialSteps.h"

namespace Quenlo::Vantrel {

using namespace Engine;
using SourceScreens = LootBoxRewardStateArgs::SourceScreens;

namespace {

// Used twice for a part, first to queue its asset and then to fetch it from the loader, so both
// calls must get the same reference.
const AssetReference& GetDeliverableAsset(const LootBoxRewardStateConfig& config, CurrencyOrder part) {
    switch (part) {
    case CurrencyOrder::SoftCurrency:
        return config.SoftCurrencyDeliverableAssetReference;
    case CurrencyOrder::Keys:
        return config.KeysDeliverableAssetReference;
    case CurrencyOrder::HardCurrency:
        return config.HardCurrencyDeliverableAssetReference;
    case CurrencyOrder::Stickers:
        return config.StickerDeliverableAssetReference;
    case CurrencyOrder::Skin:
        return config.SkinDeliverableAssetReference;
    case CurrencyOrder::Resources:
        return config.ResourceDeliverableAssetReference;
    }
    throw ArgumentOutOfRangeException("part");
}

/// Gorvo has a skin too, but no view to pose in.
bool CanBeShown(const UserContext& player, const std::string& skinId) {
    // A skin with no known owner is refused as well, and its part is then neither loaded nor
    // presented.
    const std::optional<std::string> owner = player.GetSkinManager().GetSkinOwner(skinId);
    return owner && IsListed(player.GetCharacterManager().GetActiveCharacterIds(false), *owner);
}

// With 100 before and 40 gained, the counter is given 100 and 140, and the reward shows 40.
void SetAmounts(RewardDeliverable& deliverable, int64_t balanceBefore, int64_t gained) {
    deliverable.SetHudCurrencyAmounts(balanceBefore, balanceBefore + gained);
    deliverable.SetReward(gained);
}

// The machine's resources are read after the reward was credited, so the earlier amounts are found
// by subtraction: 7 now with 3 generated means that the vials start from 4.
void SetResources(ResourceRewardDeliverable& deliverable, const ResourceList& generated, const TimeMachine& machine) {
    ResourceList previous = machine.GetCurrentResources();
    for (int index = 0; index < ResourceList::Count; ++index)
        previous[index] -= generated[index];
    deliverable.InitializeResourceVials(generated, previous, machine.GetCurrentLevelRequiredResources());
}

} // namespace

// The other arguments keep their defaults: no box, no tutorial controller, and the main screen as
// the source. A null reward makes the constructor throw.
std::shared_ptr<IStateBase> MakeQueuedRewardState(Context& context, std::shared_ptr<RewardContent> reward) {
    return std::make_shared<LootBoxRewardStateController>(context,
                                                          LootBoxRewardStateArgs{.RewardContent = std::move(reward)});
}

LootBoxRewardStateController::LootBoxRewardStateController(Context& context, LootBoxRewardStateArgs args)
    : StateController(context, "LootBoxRewardState"), args(std::move(args)) {
    // The parameter has the same name as the member and has been moved from by now, so the check
    // must go through this.
    if (!this->args.RewardContent)
        throw ArgumentNullException("RewardContent");
}

UserContext& LootBoxRewardStateController::GetPlayer() const {
    return GetContext().GetUserContext();
}

void LootBoxRewardStateController::OnCreate() {
    StateController::OnCreate();
    const auto config = GetStateAsset<LootBoxRewardStateConfig>();
    Runner::LightingSettingsApplier::ApplyToRenderSettings(config->LightingSettingsAsset, WorldView->DirectionalLight);
    WorldView->SetWorldCamera(GetContext().CameraOperatorComponent->WorldCamera);
    WorldView->OnPrepareToShowReward.Add(this, &LootBoxRewardStateController::SetCurrentShownReward);
    WorldView->OnRewardReceive.Add(this, &LootBoxRewardStateController::OnRewardReceive);
    // Has to come before CreditReward, or keys inside the reward would be counted as if the player
    // had held them already.
    ShowKeyCounter();
    UiView->WhiteBackgroundFade->SetActive(args.SourceScreen == SourceScreens::TimeMachine);

    // Crediting comes first, so that the save in NoteOpenedBox runs with the reward already given.
    CreditReward();
    NoteOpenedBox();
    keysOwed = LootBoxesTutorialController::GetOwedKeys(GetContext());
    // Loading goes on after OnCreate has returned, which is why the coroutine looks at WorldView
    // again after its waits.
    LoadAndPresent(config).Detach();
}

// A character may still be posed if the screen closes in the middle of a reveal; releasing it also
// puts the camera back to its default.
void LootBoxRewardStateController::OnDestroy() {
    ReleaseCharacter();
    StateController::OnDestroy();
}

// With 2 keys left after paying, the counter starts at 3. A box opened through a video, or a
// reward from the time machine, shows no counter.
void LootBoxRewardStateController::ShowKeyCounter() {
    // The key has been taken already; the opening shows it go.
    if (!args.OpeningThroughVideo && args.SourceScreen != SourceScreens::TimeMachine)
        WorldView->SetKeyCounter(GetPlayer().GetCurrencyBalance(CurrencyType::Keys) + 1);
    else
        WorldView->SetKeyCounterVisible(false);
}

// The balances must be read before the reward is given, because PreparePart counts up from them.
// Read afterwards, they would include the gain twice on the display.
void LootBoxRewardStateController::CreditReward() {
    goldBarsBefore = GetPlayer().GetCurrencyBalance(CurrencyType::GoldBars);
    keysBefore = GetPlayer().GetCurrencyBalance(CurrencyType::Keys);
    hardCurrencyBefore = GetPlayer().GetCurrencyBalance(CurrencyType::HardCurrency);
    GetContext().GetRewardManager().GiveRewardsToPlayer(*args.RewardContent);
}

void LootBoxRewardStateController::NoteOpenedBox() const {
    // A box whose opening a kill cut short comes back as its contents alone, and the tutorial has no other to offer.
    // Before the first run it is left over from a player who could not be read, and teaches the new one nothing.
    const RewardContent& content = *args.RewardContent;
    // Recognises such a reward by its source: a currency that is a kind of loot box. It counts as
    // an opened box once the first run is finished, even though there is no catalog entry.
    const bool isBoxContents = content.SourceType == RewardContent::SourceTypes::Currency &&
                               IsLootBox(content.SourceCurrency) &&
                               GetPlayer().GetTutorialController().IsStepDone(TutorialStep::RunnerFinished);
    if (args.LootBoxCatalogEntry || isBoxContents)
        LootBoxesTutorialController::NoteOpenedBox(GetContext());
    if (args.LootBoxCatalogEntry && args.LootBoxCatalogEntry->CurrencyType == CurrencyType::RunningBoxes)
        GetPlayer().SaveUser();
}

// The table's order is the order of loading and preparing, and follows CurrencyOrder. Keys are
// listed for owed keys too, even when the reward itself has none. Of the skins, the first alone
// decides. A reward of gold and one sticker, with no keys owed, gives SoftCurrency and Stickers.
std::vector<CurrencyOrder> LootBoxRewardStateController::ListParts() const {
    const RewardContent& content = *args.RewardContent;
    const std::pair<CurrencyOrder, bool> presence[] = {
        {CurrencyOrder::SoftCurrency, content.Currencies.Contains(CurrencyType::GoldBars)},
        {CurrencyOrder::Keys, content.Currencies.Contains(CurrencyType::Keys) || keysOwed > 0},
        {CurrencyOrder::HardCurrency, content.Currencies.Contains(CurrencyType::HardCurrency)},
        {CurrencyOrder::Stickers, !content.NewStickers.empty()},
        {CurrencyOrder::Skin, !content.Skins.empty() && CanBeShown(GetPlayer(), content.Skins.front())},
        {CurrencyOrder::Resources, content.HasResources()},
    };
    std::vector<CurrencyOrder> parts;
    for (const auto& [part, isPresent] : presence)
        if (isPresent)
            parts.push_back(part);
    return parts;
}

// Runs in three steps: queue all assets and load them together, build the box and the parts, then
// wait for the stickers. The parts are listed once, so the assets queued and the assets fetched
// cannot differ.
Task<> LootBoxRewardStateController::LoadAndPresent(std::shared_ptr<LootBoxRewardStateConfig> config) {
    const std::vector<CurrencyOrder> parts = ListParts();
    const std::shared_ptr<const LootBoxCatalogEntry>& box = args.LootBoxCatalogEntry;
    const std::shared_ptr<AssetLoader> loader = NewLoader();
    if (box)
        loader->AddAssetReference(box->WorldViewConfig);
    for (const CurrencyOrder part : parts)
        loader->AddAssetReference(GetDeliverableAsset(*config, part));
    // With no box and no parts there is nothing to wait for, and the presentation is still
    // started, so that the screen can come to its end.
    if (box || !parts.empty()) {
        const Task<> load = loader->LoadAsync();
        co_await load;
    }
    // The screen may have gone while the assets were loading.
    if (!WorldView)
        co_return;

    // The box has to exist before the stickers are prepared, since PrepareStickers passes it on
    // from WorldView->GetLootBox().
    if (box)
        WorldView->InstantiateLootBox(*loader->GetAsset<LootBoxWorldViewConfig>(box->WorldViewConfig));
    // Stickers have textures of their own to load. Their task is kept here and awaited after the
    // loop, so the presentation does not start without them; it stays unset when the reward has no
    // stickers.
    Task<> stickers;
    for (const CurrencyOrder part : parts) {
        const Ref<SceneObject> deliverable = loader->GetAsset<SceneObject>(GetDeliverableAsset(*config, part));
        if (part == CurrencyOrder::Stickers)
            stickers = PrepareStickers(deliverable);
        else
            PreparePart(part, deliverable);
    }
    if (stickers.IsSet())
        co_await stickers;
    // An ad that cuts into the arrival would stop what plays already.
    WhenSettledOnTop({this, &LootBoxRewardStateController::StartPresentation});
}

// Gold, resources and skins are told apart by the type of the added component. Keys and hard
// currency need nothing beyond the two amounts, so the part itself separates them. Stickers never
// come here, as LoadAndPresent sends them to PrepareStickers.
void LootBoxRewardStateController::PreparePart(CurrencyOrder part, const Ref<SceneObject>& deliverable) {
    const RewardContent& content = *args.RewardContent;
    const Ref<RewardDeliverable> added = WorldView->AddPart(part, deliverable);
    if (const auto gold = added.As<SoftCurrencyRewardDeliverable>()) {
        const int64_t gained = content.GetAmount(CurrencyType::GoldBars);
        SetAmounts(*gold, goldBarsBefore, gained);
        gold->SetConversion(ConvertGoldToBoxes(GetContext(), goldBarsBefore, gained));
    } else if (const auto resources = added.As<ResourceRewardDeliverable>()) {
        SetResources(*resources, content.GetResources(), GetPlayer().GetTimeMachine());
    } else if (const auto skin = added.As<SkinRewardDeliverable>()) {
        // The button to try the outfit is meant for rewards without resources.
        // DisplayTapToSkipHand reads the same flag and then shows no hand.
        isOutfitOffered = !content.HasResources();
        skin->Initialise(content.Skins.front(), isOutfitOffered);
        skin->OnTrySkinButtonPressed.Add(this, &LootBoxRewardStateController::OnTryNewSkinButtonPressed);
        ListenForSkins(*skin);
    } else if (part == CurrencyOrder::Keys) {
        // Owed keys are shown together with those of the reward: 2 before, 1 in the reward and 3
        // owed count up from 2 to 6.
        SetAmounts(*added, keysBefore, content.GetAmount(CurrencyType::Keys) + keysOwed);
    } else {
        SetAmounts(*added, hardCurrencyBefore, content.GetAmount(CurrencyType::HardCurrency));
    }
}

// The reference is taken by value because the coroutine can outlive the loop variable that it was
// given from.
Task<> LootBoxRewardStateController::PrepareStickers(Ref<SceneObject> deliverable) {
    const AlbumViewFactory albums({this, &LootBoxRewardStateController::NewLoader},
                                  GetContext().GetCatalogs().AlbumsCatalog);
    StickerPresentation shown{.NewStickers = args.RewardContent->NewStickers,
                              .UserStickers = GetPlayer().GetUser().UserStickers,
                              .StickersByAlbum = GetPlayer().GetStickers().GetStickersByAlbum()};
    const Task<AlbumTextures> load = albums.LoadTextures(shown.NewStickers);
    shown.Textures = co_await load;

    // Drops from the picture, not from the player, any sticker that could not be drawn: its album
    // is unknown, has no place for it, has no textures, or has no view config for its size.
    std::erase_if(shown.NewStickers, [&](const StickerData& sticker) {
        const StickerList* album = shown.StickersByAlbum.Find(sticker.SkinId);
        return !album || !AlbumWorldView::HasPlaceFor(sticker, album->size()) ||
               !shown.Textures.Contains(sticker.SkinId) ||
               !albums.GetViewConfigAssetReferenceBySize(album->size()).RuntimeKeyIsValid();
    });
    // Checked again after the wait for textures. When no sticker is left the part is not added at
    // all, so no empty pack is presented.
    if (!WorldView || shown.NewStickers.empty())
        co_return;
    auto& stickers = *WorldView->AddPart(CurrencyOrder::Stickers, deliverable).Cast<StickerRewardDeliverable>();
    // The count starts at 0 and not at a balance, so 3 stickers left after the filter count from 0
    // to 3. It must be taken before the list is moved away in the next call.
    SetAmounts(stickers, 0, std::ssize(shown.NewStickers));
    stickers.Initialise(std::move(shown), WorldView->GetLootBox());
    ListenForSkins(stickers);
}

// Shared by the skin and sticker parts, since either can reveal an outfit.
void LootBoxRewardStateController::ListenForSkins(SkinShowingDeliverable& deliverable) {
    deliverable.OnSkinUnlocked.Add(this, &LootBoxRewardStateController::OnNewSkinUnlocked);
    deliverable.OnNewSkinShownEnded.Add(this, &LootBoxRewardStateController::OnNewSkinShownEnded);
}

void LootBoxRewardStateController::StartPresentation() {
    // The opening counts even where there is no box.
    ++animationsAvailable;
    // Without a box the world view is told that the opening is over, and goes straight on to the
    // parts.
    if (!args.LootBoxCatalogEntry)
        return WorldView->OnLootBoxOpened();
    WorldView->SetDataAndPlay(args.LootBoxCatalogEntry->CurrencyType, args.OpeningThroughVideo,
                              args.SourceScreen == SourceScreens::PreRegistration);
    // Asks the same question as MakeNextState does at the end, so that the animation fits the
    // screen that follows.
    WorldView->WillTransitionToTimeMachine(CanGoToTimeMachine());
}

// Also runs when the player returns from a screen presented on top, hence AddUnique and the call
// to resume.
void LootBoxRewardStateController::OnTransitionInCompleted() {
    StateController::OnTransitionInCompleted();
    UiView->OnTapToOpenButtonClicked.AddUnique(this, &LootBoxRewardStateController::OnTapToOpenButtonClicked);
    UiView->RegisterButtons();
    WorldView->OnClose.AddUnique(this, &LootBoxRewardStateController::OnClose);
    WorldView->OnShowHand.AddUnique(this, &LootBoxRewardStateController::DisplayTapToSkipHand);
    WorldView->TryResumeActiveSequence();
    // OnClose is not listened to while the screen is out, so a sequence that ended meanwhile has
    // to be closed from here.
    if (WorldView->IsOver())
        OnClose();
}

void LootBoxRewardStateController::OnTransitionOutStarted() {
    StateController::OnTransitionOutStarted();
    UiView->OnTapToOpenButtonClicked.RemoveAll(this);
    UiView->UnregisterButtons();
    WorldView->OnClose.RemoveAll(this);
    WorldView->OnShowHand.RemoveAll(this);
}

// True when the tap cut short the opening of the box, which is the skip counted here. Skips of
// single rewards arrive through OnRewardReceive.
bool LootBoxRewardStateController::Touch() {
    const TapEffect effect = WorldView->OnTouch();
    if (effect != TapEffect::None)
        UiView->FadeFromLastPicture();
    if (effect != TapEffect::SkippedToOpenBox)
        return false;
    ++animationsSkipped;
    return true;
}

void LootBoxRewardStateController::OnTapToOpenButtonClicked() {
    Touch();
    if (args.TutorialController && shownReward)
        args.TutorialController->OnResourceUseClick(*shownReward);
    if (isInStickersTutorial)
        ReportTutorialTap();
    // Comes last, because ReportTutorialTap still needs to know whether the hand was visible.
    GetContext().TutorialHelperController->HideHand();
}

// When the first touch merely skips to the open box, a second one follows at once, so a single
// press of the back button leads on. The second bypasses Touch and is not counted there.
void LootBoxRewardStateController::OnBackButtonPressed() {
    if (Touch())
        WorldView->OnTouch();
}

// Raised by the world view before a part is shown. Stickers set both flags, which lets
// ReportTutorialTap report two taps for them.
void LootBoxRewardStateController::SetCurrentShownReward(CurrencyOrder part) {
    if (part == CurrencyOrder::Stickers)
        isShowingStickers = true;
    isShowingReward = true;
    shownReward = part;
}

void LootBoxRewardStateController::DisplayTapToSkipHand() {
    // Only the button leads on from an outfit to try, and a tap beside it does nothing.
    if (shownReward == CurrencyOrder::Skin && isOutfitOffered)
        return;
    // Before any part has been shown shownReward is empty, which equals no part, so the usual
    // anchor is taken.
    const Ref<SceneObject>& anchor =
        shownReward == CurrencyOrder::Resources ? UiView->HandResourcesAnchor : UiView->HandAnchor;
    const auto hint = GetContext().TutorialHelperController->ShowClickHint({anchor}, GetHandDelay());
    // The part is read when the hand appears and not when it was asked for, so the tutorial hears
    // of the part on show at that moment.
    WhenHintShows(hint, this, [this] {
        if (args.TutorialController && shownReward)
            args.TutorialController->OnTapHintShow(*shownReward);
    });
    if (isInStickersTutorial && isShowingStickers)
        PostTutorialStep(CharacterSelectionStepId::ClickStickers, StepStatusEnum::Show);
}

float LootBoxRewardStateController::GetHandDelay() const {
    constexpr float ForSkin = 2;
    constexpr float ForBeginner = 0.5f;
    constexpr float Usual = 2.5f;
    if (characterWorldView)
        return ForSkin;
    return GetPlayer().GetTutorialController().IsInitialTutorialDone() ? Usual : ForBeginner;
}

// Adds to the totals that OnClose reports. An opening that was skipped, followed by reports of 0
// of 1 and 1 of 1, ends as 2 of 3.
void LootBoxRewardStateController::OnRewardReceive(int skipped, int available) {
    animationsSkipped += skipped;
    animationsAvailable += available;
}

// Each flag is cleared as it is reported, so further taps on the same part report nothing. After
// stickers the first tap counts as ClickStickers and the second as ClickOutfit.
void LootBoxRewardStateController::ReportTutorialTap() {
    const StepStatusEnum status = GetCompletionStatus(GetContext().TutorialHelperController->IsHandVisible());
    if (std::exchange(isShowingStickers, false))
        PostTutorialStep(CharacterSelectionStepId::ClickStickers, status);
    else if (std::exchange(isShowingReward, false))
        PostTutorialStep(CharacterSelectionStepId::ClickOutfit, status);
}

void LootBoxRewardStateController::OnNewSkinUnlocked(const std::string& skinId, const Ref<SceneObject>& anchor) {
    const std::optional<std::string> owner = GetPlayer().GetSkinManager().GetSkinOwner(skinId);
    // Without an owner there is nobody to pose; the box stays visible and the sequence goes on.
    if (!owner)
        return;
    // Must precede the camera calls below, since releasing an earlier character resets the camera.
    ReleaseCharacter();
    characterWorldView = GetContext().CharacterFactory->GetCharacterView<Runner::CharacterGameOverWorldView>(
        CharacterViewType::GameOver, *owner, skinId);
    characterWorldView->GetOwner().SetParent(anchor);
    WorldView->DisableLootBox();
    UiView->FadeFromLastPicture();

    CameraOperatorComponent& cameras = *GetContext().CameraOperatorComponent;
    cameras.RenderObjectOnTopOfEverything(characterWorldView->GetOwner(), true);
    cameras.SetUiCameraOnTopOfRenderingStack();
    // The character is set by now, so GetHandDelay gives the delay for a skin.
    DisplayTapToSkipHand();

    // The tutorial steps are reported until the player has equipped the tutorial skin.
    if (GetPlayer().GetTutorialController().IsStepDone(TutorialStep::TutorialSkinEquipped))
        return;
    isInStickersTutorial = true;
    PostTutorialStep(CharacterSelectionStepId::ClickOutfit, StepStatusEnum::Show);
}

// Undoes DisableLootBox from the reveal, and does so even if no character could be posed.
void LootBoxRewardStateController::OnNewSkinShownEnded() {
    ReleaseCharacter();
    WorldView->EnableLootBox();
}

// Does nothing without a character, so it can be called before a reveal, after it and on
// destruction. The member is emptied before the object is destroyed, and a second call then leaves
// the camera alone.
void LootBoxRewardStateController::ReleaseCharacter() {
    if (!characterWorldView)
        return;
    // Its parts are on the layer that is drawn on top, so they must not go back to the pool.
    Destroy(Ref<SceneObject>(std::exchange(characterWorldView, nullptr)->GetOwner()));
    GetContext().CameraOperatorComponent->ResetToDefault();
}

// A skin without a known owner has no character to select, so the button does nothing.
void LootBoxRewardStateController::OnTryNewSkinButtonPressed(const std::string& skinId) {
    if (const std::optional<std::string> owner = GetPlayer().GetSkinManager().GetSkinOwner(skinId))
        PresentState(MakeCharacterSelectionState(GetContext(), {*owner, skinId}));
}

// The resources have been credited by now, so CanUpgrade takes those of this reward into account.
// The player must also have been through the upgrade tutorial.
bool LootBoxRewardStateController::CanGoToTimeMachine() const {
    return args.RewardContent->HasResources() && GetPlayer().GetTimeMachine().CanUpgrade() &&
           GetPlayer().GetTutorialController().IsStepDone(TutorialStep::TimeMachineUpgraded);
}

void LootBoxRewardStateController::OnClose() {
    // Leaving waits until nothing covers the screen. The counts are posted at that point, together
    // with the change of state.
    WhenSettledOnTop([this] {
        PostEvent(AnimationsRewardsSkip{animationsSkipped, animationsAvailable});
        PresentState(MakeNextState());
    });
}

// The first match wins. An unfinished initial tutorial leads to the hub whatever the source. Next
// comes the time machine, if the player came from it or can upgrade it; a player from elsewhere is
// sent on to the loot boxes after it. A finished run or a pre-registration gift returns to the
// hub, and the remaining sources go to the loot boxes.
std::shared_ptr<IStateBase> LootBoxRewardStateController::MakeNextState() const {
    if (!GetPlayer().GetTutorialController().IsInitialTutorialDone())
        return MakeHubState(GetContext());
    const bool isFromTimeMachine = args.SourceScreen == SourceScreens::TimeMachine;
    if (isFromTimeMachine || CanGoToTimeMachine())
        return MakeTimeMachineState(GetContext(), {.PreviousState = TimeMachineStateArgs::Opener::LootBoxReward,
                                                   .ShouldGoBackToLootBoxes = !isFromTimeMachine});
    if (args.SourceScreen == SourceScreens::GameOver || args.SourceScreen == SourceScreens::PreRegistration)
        return MakeHubState(GetContext());
    return MakeLootBoxesState(GetContext());
}

} // namespace Quenlo::Vantrel
