#pragma once

#include "runner/characters/controller/GuidedJumpData.h"
#include "runner/game_path/PathFollower.h"
#include "runner/world/RunnerEvent.h"
#include "runner/world/RunnerObject.h"

#include <optional>

namespace Quenlo::Vantrel {
struct CharacterRunnerCollision;
}

namespace Quenlo::Vantrel::Runner {

class CharacterRunnerDriver;
class GorvoMotorbikeWorldView;
class RunnerGorvoVehicleController;
enum class MovementAction;

/// The argument of `GetGorvoVehicleController` is a pointer to one of these.
struct RunnerGorvoVehicleControllerContainer {
    Ref<Runner::RunnerGorvoVehicleController> RunnerGorvoVehicleController;
};

/// Gorvo on his motorbike, racing ahead of the character. He is moved by the same physics, holds a gap that speed pads
/// widen and narrow, and is steered by the movement triggers on the track. Obstacles do not stop him.
class RunnerGorvoVehicleController final : public RunnerObject {
public:
    enum class GorvoState { Loaded, Intro, Accelerating, RunningPhase1, Decelerating, RunningPhase2, Outro, RunAway };

    /// He waits at `start` until `IntroFinished`.
    explicit RunnerGorvoVehicleController(PathFollower start);
    /// For a testing run: he is ahead of the character at once, in phase 1 or 2.
    explicit RunnerGorvoVehicleController(int initialPhase);
    ~RunnerGorvoVehicleController() override;

    /// These two are there from `OnEnter`; the view is gone again after `RemoveController`.
    Ref<GorvoMotorbikeWorldView> View;
    std::unique_ptr<CharacterRunnerModel> GorvoRunnerModel;

    void OnEnter() override;
    void OnUpdate(float deltaTime) override;
    void OnExit() override;

    void IntroFinished();
    /// He no longer minds the gap: the caller sets his speed from here on.
    void OnRunAway() { gorvoState = GorvoState::RunAway; }
    /// Takes him off the track at once.
    void RemoveController();

    void StartGuidedJump(const PushUpParameters& parameters);
    /// Pays for the hit, even when he has just left.
    void OnBoneImpact();
    /// What bones are aimed at.
    Ref<Engine::SceneObject> GetCollisionPoint() const;

private:
    void Place();
    void PutAheadOfCharacter(bool isFirstPhase);
    void StandInLane(int lane);
    void UpdateState(float deltaTime);
    bool IsNearingPhase2() const;
    void StartPhase(GorvoState phase);
    void HoldGap();
    std::optional<float> GetDistanceFromPlayer() const;
    void UpdateView(float deltaTime);

    void OnRunnerEvent(RunnerEvent event, const RunnerEventArgument& argument);
    void OnPlayerContinue();
    void OnSpeedPad(bool isTakenByCharacter);
    void OnMovementAction(MovementAction action, bool isMirrored, float jumpHeight);
    void SwitchLane(int direction);
    void OnCollision(CharacterRunnerCollision& collision);
    void OnGroundLoseContact();

    GorvoState gorvoState = GorvoState::Loaded;
    /// Where he starts. The speed of its block is that of the whole chase.
    PathFollower pathFollower;
    /// 0 but in a testing run.
    int initialPhase = 0;
    std::unique_ptr<CharacterRunnerDriver> driver;
    GuidedJumpData guidedJumpData;

    float targetDistanceFromPlayer;
    float accelerationTimer = 0;
    float speedBoostTimer = 0;
    /// Along the last block of the first phase.
    float decelerationStartDistance = 0;
    int reviveLane = 0;
};

} // namespace Quenlo::Vantrel::Runner
