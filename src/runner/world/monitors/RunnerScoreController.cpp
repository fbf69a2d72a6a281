/*
 * Turns the character's movement into points, passes the total to the model and the HUD, and
 * starts the record banner. The old record is read once on entering, and both the banner and the
 * save compare against that value. Saving is reached in two ways, through the GameQuit event and
 * through the application's quit callback.
 */
#include "runner/world/monitors/RunnerScoreController.h"

#include "engine/application/Application.h"
#include "model/data/VtVantrelUser.h"
#include "model/logic/IContext.h"
#include "model/logic/UserContext.h"
#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/world/RunnerObjectsController.h"
#include "runner/world/RunnerStateUiView.h"
#include "runner/world/hud/HudWidgets.h"

namespace Quenlo::Vantrel::Runner {

void RunnerScoreController::OnEnter() {
    currentHighScore = RunnerModel->Context.GetUserContext().GetUser().HighScore;
    Listen(RunnerObjectsController, &RunnerObjectsController::OnRunnerEvent, &RunnerScoreController::OnRunnerEvent);
    Engine::Application::CallWhenQuitting({this, &RunnerScoreController::OnApplicationQuit});
}

void RunnerScoreController::OnUpdate(float) {
    const Vector3 previous = std::exchange(characterPosition, RunnerModel->Position);
    // The stored position advances even at zero speed, so a shift made while standing is not
    // counted later.
    distance = RunnerModel->RealSpeed == 0 ? 0 : distance + glm::distance(previous, characterPosition);
    if (distance <= 1)
        return;
    // The fraction is carried over: 2.75 gives 2 points and leaves 0.75 for the next update.
    const int points = static_cast<int>(distance);
    distance -= static_cast<float>(points);
    AddPoints(points);
}

void RunnerScoreController::OnRunnerEvent(RunnerEvent event, const RunnerEventArgument&) {
    // Recentring moves the character without a run. Taking the new position as the previous one
    // keeps a jump from z 500 to 0 from counting as 500 units.
    if (event == RunnerEvent::WorldRecenter)
        characterPosition = RunnerModel->Position;
    else if (event == RunnerEvent::GameQuit)
        SaveHighScore();
}

void RunnerScoreController::OnApplicationQuit() const {
    // An object that has left its run stays in memory until the frame ends.
    if (RunnerModel)
        SaveHighScore();
}

void RunnerScoreController::AddPoints(int points) {
    score += points;
    RunnerModel->Score = score;
    UiView->OnScoreIncreased(score);

    NewHighScore& banner = *UiView->NewHighScore;
    // A player without a record gets no banner, though the score is still saved at the end.
    if (currentHighScore != 0 && score > currentHighScore && !banner.HighScoreAchievedShown)
        banner.ShowHighScoreAchieved();
}

void RunnerScoreController::SaveHighScore() const {
    if (score <= currentHighScore)
        return;
    const UserContext& player = RunnerModel->Context.GetUserContext();
    player.GetUser().HighScore = score;
    player.SaveUser();
}

} // namespace Quenlo::Vantrel::Runner
