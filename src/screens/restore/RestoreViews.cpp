/*
 * Binds the restore screen's widgets and timelines to scene data by name, and plays the timelines
 * that show which game is chosen. Button clicks go straight out as events, wired up when the view
 * is created. The two sides share one piece of state, the pointer to the side in focus, and Focus
 * decides from it which timelines stop and which start. The world view puts a character on one of
 * two podiums and writes its level.
 */
#include "screens/restore/RestoreViews.h"

#include "engine/ui/text/UiText.h"
#include "toolkit/timeline/TimelineDirectorExtensions.h"
#include "toolkit/widgets/buttons/ButtonComponent.h"
#include "toolkit/widgets/text/UiTextNumberHelper.h"

namespace Quenlo::Vantrel {

using namespace Engine;
using Timeline::TimelineDirectorExtensions::PlayFromStart;
using Ui = RestoreStateUiView;
using World = RestoreStateWorldView;

void Ui::Side::Describe(FieldTable<Side>& table) {
    table.Field("selectedTimeline", &Side::Selected).Required();
    table.Field("takenOverTimeline", &Side::TakenOver).Required();
    table.Field("portalLoopTimeline", &Side::PortalLoop).Required();
    table.Field("setTimeline", &Side::Set).Required();
}

void Ui::Describe(FieldTable<Ui>& table) {
    table.Field("oldOrNewGameButton", &Ui::oldOrNewGameButton).Required();
    table.Field("currentGameButton", &Ui::currentGameButton).Required();
    table.Field("newGameButton", &Ui::newGameButton).Required();
    table.Field("savedGameButton", &Ui::savedGameButton).Required();
    table.Field("continueGameButton", &Ui::continueGameButton).Required();
    table.Field("continueGameOnSavedButton", &Ui::continueGameOnSavedButton).Required();
    table.Field("oldOrNewGame", &Ui::oldOrNewGame);
    table.Field("currentGame", &Ui::currentGame);
    // The callback is reached through this string and not through a call in the class, so a rename
    // on one side alone would lose the end of the sequence.
    table.Method("OnRestoreSequenceFinishedCallback", &Ui::OnRestoreSequenceFinishedCallback);
}

void Ui::WhenCreated() {
    BaseStateUiView::WhenCreated();
    Connect(*oldOrNewGameButton, OnOldOrNewGameButtonClicked);
    Connect(*currentGameButton, OnCurrentGameButtonClicked);
    Connect(*newGameButton, OnNewGameButtonClicked);
    Connect(*savedGameButton, OnSavedGameButtonClicked);
    Connect(*continueGameButton, OnContinueGameButtonClicked);
    Connect(*continueGameOnSavedButton, OnContinueGameOnSavedButtonClicked);
}

// The parents of the buttons are switched, so whatever else hangs under them goes too. With true
// the saved-game pair shows and the other pair hides; with false it is the reverse.
void Ui::SetDisplayAsProgressDone(bool isProgressDone) {
    for (const Ref<ButtonComponent>& button : {newGameButton, continueGameButton})
        button->GetOwner().GetParent()->SetActive(!isProgressDone);
    for (const Ref<ButtonComponent>& button : {savedGameButton, continueGameOnSavedButton})
        button->GetOwner().GetParent()->SetActive(isProgressDone);
}

// The pointer is null until the first focus, which plays Selected; a later change of side plays
// TakenOver. Focusing the same side again returns early, so its loop does not restart. Left, left,
// right gives left Selected, nothing, then right TakenOver.
void Ui::Focus(const Side& side, const Side& other) {
    const Side* previous = std::exchange(currentGameSelection, &side);
    if (previous == &side)
        return;
    other.PortalLoop->Stop();
    other.TakenOver->Stop();
    PlayFromStart(*side.PortalLoop);
    PlayFromStart(previous ? *side.TakenOver : *side.Selected);
}

void Ui::PlayOldNewGameSetTimeline() {
    PlayFromStart(*oldOrNewGame.Set);
}

void Ui::PlayCurrentGameSetTimeline() {
    PlayFromStart(*currentGame.Set);
}

void World::Describe(FieldTable<World>& table) {
    table.Field("timeMachineLevelTextNewGame", &World::timeMachineLevelTextNewGame).Required();
    table.Field("timeMachineLevelTextSavedGame", &World::timeMachineLevelTextSavedGame).Required();
    table.Field("newGameSpawnPoint", &World::newGameSpawnPoint).Required();
    table.Field("savedGameSpawnPoint", &World::savedGameSpawnPoint).Required();
}

void World::ShowNewGame(SceneObject& character, int level) {
    character.SetParent(newGameSpawnPoint);
    UiTextNumberHelper::SetFormattedNumericalTextNoAlloc(*timeMachineLevelTextNewGame, level);
}

void World::ShowSavedGame(SceneObject& character, int level) {
    character.SetParent(savedGameSpawnPoint);
    UiTextNumberHelper::SetFormattedNumericalTextNoAlloc(*timeMachineLevelTextSavedGame, level);
}

} // namespace Quenlo::Vantrel
