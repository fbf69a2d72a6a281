#pragma once

#include "model/config/RunnerCameraType.h"
#include "runner/world/RunnerStateArgs.h"
#include "runner/world/RunnerStateUiView.h"
#include "runner/world/RunnerStateWorldView.h"
#include "screen_base/StateController.h"

namespace Quenlo::Vantrel {

namespace Runner {
class AnalyticsHelper;
class CharacterRunnerController;
class CharacterRunnerModel;
class RunPayout;
class RunnerCameraController;
class RunnerObjectsController;
class RunnerWorldGenerator;
} // namespace Runner

class RunnerStateConfig;
class RunnerTutorialController;
struct CharacterRunnerCollision;
struct GameOverStateArgs;
struct PauseStateArgs;
struct SaveMeStateArgs;

/// One run. The screen makes and wires its parts, updates them in a fixed order, and decides what follows a crash, a
/// pause or a quit. The parts are taken down when the screen is destroyed, and freed with it.
class RunnerStateController final : public StateController<Runner::RunnerStateUiView, Runner::RunnerStateWorldView> {
public:
    RunnerStateController(Context& context, Runner::RunnerStateArgs args);
    ~RunnerStateController() override;

    const Runner::RunnerStateArgs& GetRunnerStateArgs() const { return args; }
    const RunnerStateConfig& GetStateConfig() const { return *stateConfig; }
    /// Through it, every part of the run.
    Runner::RunnerObjectsController& GetRunnerObjectsController() const { return *runnerObjectsController; }

    /// Stops the run without showing the pause screen, and disables the pause button.
    void PauseFromTutorial();
    /// With `slowMotion`, time eases back in.
    void UnPause(bool slowMotion);
    /// From now on swipes go straight to the character.
    void RunnerTutorialDone();

private:
    void OnCreate() override;
    void OnDestroy() override;
    void OnBringToFront() override;
    void OnSendToBack() override;
    void OnTransitionInCompleted() override;
    void OnTransitionOutStarted() override;
    void OnBackButtonPressed() override { PushPauseState(); }

    void CreateCharacter();
    void ConnectParts();
    void CreateTutorialView();
    void CreateDirector();

    void OnUpdate(float deltaTime);
    void OnRunStart();

    void OnCharacterDeath(const CharacterRunnerCollision& collision);
    void SettleOwedDeath();
    void PushSaveMeState();
    bool CanOpenSaveMeState() const;
    int64_t GetCurrentSaveMePrice() const;
    void OnCharacterSaveMe();

    void OnPlayerLeft();
    void OnPlayerReturned();
    void Pause();
    void PushPauseState();
    void OnGameQuit();
    void PresentGameOverState();

    SaveMeStateArgs MakeSaveMeStateArgs();
    PauseStateArgs MakePauseStateArgs();
    GameOverStateArgs MakeGameOverStateArgs() const;

    bool IsSettledOnTop() const;
    void StopLoopingSounds() const;

    const Runner::RunnerStateArgs args;
    std::shared_ptr<RunnerStateConfig> stateConfig;

    std::unique_ptr<Runner::CharacterRunnerModel> characterRunnerModel;
    std::unique_ptr<Runner::CharacterRunnerController> characterController;
    std::unique_ptr<Runner::RunnerWorldGenerator> runnerWorldGenerator;
    std::unique_ptr<Runner::RunnerCameraController> cameraController;
    std::unique_ptr<Runner::RunnerObjectsController> runnerObjectsController;
    std::unique_ptr<Runner::AnalyticsHelper> analyticsHelper;
    std::unique_ptr<Runner::RunPayout> payout;
    /// Only in the tutorial's run.
    std::shared_ptr<RunnerTutorialController> tutorialController;

    int amountOfDeathsThisRun = 0;
    /// The character has died, and what follows is decided as soon as no other screen is in the way.
    bool queueSaveMeStatePopup = false;
    /// The player has left, and the run pauses as soon as it can unless they are back by then.
    bool isPauseOwed = false;
    int64_t broughtToFrontInFrame = 0;
    /// The shot to go back to after a continue.
    RunnerCameraType lastCamera = RunnerCameraType::Behind;
};

} // namespace Quenlo::Vantrel
