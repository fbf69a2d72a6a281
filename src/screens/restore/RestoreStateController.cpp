/*
 * Lets the player choose between the current game and one offered by a backup, and carries the
 * choice out. OnCreate reads which kinds of restore are ready, shows a character for each game and
 * connects the view's events. Each final choice goes through Settle, which accepts just the first
 * one, applies or cancels the restore and sets up the characters and skins again. The view then
 * plays a timeline, and when it reports the sequence finished, the hub is presented.
 */
#include "screens/restore/RestoreStateController.h"

#include "model/config/settings/StateConfigs.h"
#include "model/data/VtVantrelUser.h"
#include "model/logic/UserContext.h"
#include "model/logic/characters/CharacterManager.h"
#include "model/logic/characters/SkinManager.h"
#include "model/logic/time_machine/TimeMachine.h"
#include "runner/characters/views/CharacterFactory.h"
#include "runner/characters/views/screens/ScreenCharacterViews.h"
#include "runner/world/ambient/LightingSettingsApplier.h"
#include "screen_base/Context.h"
#include "screens/ScreenFactories.h"
#include "screens/dialogs/DialogStates.h"
#include "services/orvane/persistence/PersistenceManager.h"
#include "settings/AudioController.h"
#include "wiring/OrvaneContext.h"

namespace Quenlo::Vantrel {

using Engine::SceneObject;
using Orvane::PersistenceType;

namespace {

Orvane::PersistenceManager<VtVantrelUser>& GetPersistence() {
    return *OrvaneContext::Get().PersistenceManager;
}

} // namespace

void RestoreStateController::OnCreate() {
    StateController::OnCreate();
    // Read before ShowGames, which depends on it. The same value later goes to ApplyRestore or
    // CancelRestore, so the answer concerns the kinds that were offered.
    offerTypes = GetPersistence().IsRestoreReady();
    ShowGames();
    SubscribeToView();
}

void RestoreStateController::OnDestroy() {
    // MakeCharacter records each view that it takes from the factory, so this loop gives all of
    // them back.
    for (const Ref<Runner::BaseCharacterWorldView>& character : characters)
        GetContext().CharacterFactory->ReleaseView(character);
    StateController::OnDestroy();
}

void RestoreStateController::OnBringToFront() {
    StateController::OnBringToFront();
    Runner::LightingSettingsApplier::ApplyToRenderSettings(GetStateAsset<LitStateConfig>()->LightingSettingsAsset,
                                                           WorldView->DirectionalLight);
}

void RestoreStateController::OnTransitionInCompleted() {
    StateController::OnTransitionInCompleted();
    // After an answer the buttons stay off, even if the screen completes another transition in.
    if (!isAnswered)
        UiView->RegisterButtons();
    AudioController::EnableGlobalAudioOnDialog(false);
}

void RestoreStateController::OnTransitionOutStarted() {
    StateController::OnTransitionOutStarted();
    UiView->UnregisterButtons();
    AudioController::EnableGlobalAudioOnDialog(true);
}

void RestoreStateController::ShowGames() {
    const UserContext& player = GetContext().GetUserContext();
    const VtVantrelUser& current = player.GetUser();
    // What a cloud backup offers has been loaded already.
    const bool isFromCloud = HasAny(offerTypes, PersistenceType::GoogleCloud | PersistenceType::ICloud);
    const VtVantrelUser* fromBackend = GetPersistence().GetRestoredQnBackendUserEntity();
    // Falls back to the current user when the offer is from the cloud or the backend has no user,
    // so a null pointer is not dereferenced.
    const VtVantrelUser& offered = isFromCloud || !fromBackend ? current : *fromBackend;

    // Index 1 is the second level, so a player still on the first one counts as having no
    // progress.
    const bool isProgressDone = player.GetTimeMachine().GetCurrentLevelIndex() >= 1;
    UiView->SetDisplayAsProgressDone(isProgressDone);
    if (isProgressDone) {
        // With progress, the offered game takes the new-game place and the current one the
        // saved-game place. Stored levels start at 0 and shown ones at 1: a stored 4 appears as 5.
        WorldView->ShowNewGame(MakeRunnerOf(offered), offered.TimeMachineLevel + 1);
        WorldView->ShowSavedGame(MakeRunnerOf(current), current.TimeMachineLevel + 1);
    } else {
        const std::string beginner = CharacterManager::GetTutorialCharacterId();
        // Without progress, a new game is shown as the tutorial character in its default skin at
        // level 1, next to the offered game.
        WorldView->ShowNewGame(MakeCharacter(beginner, player.GetSkinManager().GetDefaultSkinId(beginner)), 1);
        WorldView->ShowSavedGame(MakeRunnerOf(offered), offered.TimeMachineLevel + 1);
    }
}

SceneObject& RestoreStateController::MakeRunnerOf(const VtVantrelUser& player) {
    const Catalogs& catalogs = GetContext().GetCatalogs();
    std::string characterId = player.CharacterUserData.SelectedCharacterId.value_or("");
    const auto entry = catalogs.CharacterCatalog->GetEntry(characterId);
    // The saved id may be missing from the catalog or belong to an entry that is not a character;
    // the tutorial character then stands in.
    if (!entry || !entry->IsCharacter)
        characterId = CharacterManager::GetTutorialCharacterId();

    const auto& equipped = player.SkinUserData.CharacterEquippedSkin;
    // Looked up after the fallback, so the skin belongs to the character that is shown and not to
    // the one that was replaced.
    const std::string* skinId = equipped ? equipped->Find(characterId) : nullptr;
    // An equipped skin that the catalog does not have gives way to the character's default skin.
    if (skinId && catalogs.SkinCatalog->GetEntry(*skinId))
        return MakeCharacter(characterId, *skinId);
    return MakeCharacter(characterId, catalogs.SkinCatalog->GetDefaultByCharacterId(characterId)->Id);
}

SceneObject& RestoreStateController::MakeCharacter(const std::string& characterId, const std::string& skinId) {
    // The list keeps the reference that OnDestroy needs to release the view; callers get just its
    // scene object.
    characters.push_back(GetContext().CharacterFactory->GetCharacterView<Runner::CharacterRouletteWorldView>(
        CharacterViewType::Roulette, characterId, skinId));
    return characters.back()->GetOwner();
}

void RestoreStateController::SubscribeToView() {
    // This event and the next one merely change what the view shows. Nothing is settled until one
    // of the buttons handled below is used.
    UiView->OnOldOrNewGameButtonClicked.Add(this, [this] { UiView->SelectOldOrNewGame(); });
    UiView->OnCurrentGameButtonClicked.Add(this, [this] { UiView->SelectContinueGame(); });
    UiView->OnNewGameButtonClicked.Add(this, &RestoreStateController::AskBeforeNewGame);
    UiView->OnSavedGameButtonClicked.Add(this, [this] {
        // The timeline depends on Settle's result, so a second tap neither repeats the restore nor
        // restarts the animation.
        if (Settle(Answer::Accept))
            UiView->PlayOldNewGameSetTimeline();
    });
    UiView->OnContinueGameButtonClicked.Add(this, [this] {
        if (Settle(Answer::Accept))
            UiView->PlayCurrentGameSetTimeline();
    });
    UiView->OnContinueGameOnSavedButtonClicked.Add(this, [this] {
        if (Settle(Answer::KeepCurrent))
            UiView->PlayCurrentGameSetTimeline();
    });
    // Waits until this screen is settled on top, since the confirmation dialog may still be above
    // it when the sequence ends.
    UiView->OnRestoreSequenceFinished.Add(
        this, [this] { WhenSettledOnTop([this] { PresentState(MakeHubState(GetContext())); }); });
}

// A new game needs a confirmation first. The question is pushed over this screen, and Settle runs
// only if the player confirms; otherwise the choice stays open.
void RestoreStateController::AskBeforeNewGame() {
    const auto startAnew = [this] {
        if (Settle(Answer::StartAnew))
            UiView->PlayOldNewGameSetTimeline();
    };
    PushState(std::make_shared<CustomDialogStateController>(
        GetContext(),
        CustomDialogStateArgs{"restore.dialog_question", "restore.dialog_warning", {this, startAnew}, {}}));
}

bool RestoreStateController::Settle(Answer answer) {
    // Sets the flag and tests its old value in one step: the first call finds false and goes on,
    // and later ones find true and change nothing.
    if (std::exchange(isAnswered, true))
        return false;
    UiView->UnregisterButtons();
    if (answer == Answer::Accept)
        GetPersistence().ApplyRestore(offerTypes);
    else
        GetPersistence().CancelRestore(offerTypes, answer == Answer::KeepCurrent);

    const UserContext& player = GetContext().GetUserContext();
    // Runs after the restore has been applied or cancelled, because that may change the user data
    // on which the characters and skins are based.
    player.GetCharacterManager().InitializeCharacters();
    player.GetSkinManager().InitializeSkins();
    return true;
}

} // namespace Quenlo::Vantrel
