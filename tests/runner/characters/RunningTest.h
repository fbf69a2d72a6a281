#pragma once

#include "engine/physics/BoxCollider.h"
#include "engine/scene/SceneObject.h"
#include "model/config/levels/EnvironmentAssets.h"
#include "model/config/levels/Placeable.h"
#include "model/config/settings/RunnerSettings.h"
#include "runner/characters/controller/CharacterRunnerController.h"
#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/world/RunnerObjectsController.h"
#include "support/PlayerModelTest.h"

namespace Quenlo::Vantrel::Runner {

/// A body that only notes the moves that it is asked to show.
class NotingBody : public Engine::Component, public ICharacterRunnerActionsDelegate {
public:
    std::vector<std::string> Moves;

    void StartRun() override { Moves.emplace_back("StartRun"); }
    void TurnLeft() override { Moves.emplace_back("TurnLeft"); }
    void TurnRight() override { Moves.emplace_back("TurnRight"); }
    void TurnLeftJump() override { Moves.emplace_back("TurnLeftJump"); }
    void TurnRightJump() override { Moves.emplace_back("TurnRightJump"); }
    void Jump() override { Moves.emplace_back("Jump"); }
    void Slide() override { Moves.emplace_back("Slide"); }
    void JumpSlideDown() override { Moves.emplace_back("JumpSlideDown"); }
    void Swing() override { Moves.emplace_back("Swing"); }
    void JumpSwing() override { Moves.emplace_back("JumpSwing"); }
    void BumpLeft() override { Moves.emplace_back("BumpLeft"); }
    void BumpRight() override { Moves.emplace_back("BumpRight"); }
    void OnCrash(CollisionAction action) override { Moves.emplace_back(EnumName(action)); }
    void Revive() override { Moves.emplace_back("Revive"); }
    void JetpackFly() override { Moves.emplace_back("JetpackFly"); }
    void JetpackFall() override { Moves.emplace_back("JetpackFall"); }
    void JetpackJump() override { Moves.emplace_back("JetpackJump"); }
    void JetpackSlide() override { Moves.emplace_back("JetpackSlide"); }
    void JetpackSwitchLeft() override { Moves.emplace_back("JetpackSwitchLeft"); }
    void JetpackSwitchRight() override { Moves.emplace_back("JetpackSwitchRight"); }

    bool CanSwitchLaneInThisJump() const override { return true; }
    Engine::SceneObject& GetGameObject() const override { return GetOwner(); }
    Ref<Engine::SoundListener> GetAudioListener() const override { return nullptr; }

    void SetIsTouchingGround(bool) override {}
    void SetForceRandomIndex(int) override {}
    void SubscribeToOnSplashStep(const Callback<>&) override {}
    void UnsubscribeToOnSplashStep(const Callback<>&) override {}
    void PlayFx(std::string_view) override {}
    void SetPlaySpeed(float) override {}
    void SetRunSpeed(float) override {}
    void SetReverseView(bool) override {}
    void ResetAllAnimatorTriggers() override {}
    void ResetAnimator() override {}
    void Pause(bool) override {}
};

/// The character, with the game's own measures, past its intro on an empty straight road that heads along z.
class RunningTest : public PlayerModelTest {
protected:
    using State = CharacterRunnerStateId;
    using Swipe = SwipeDirection;

    static constexpr int RoadSpeed = 12;

    RunningTest();

    /// Starts again from the centre lane of the first block, with nothing in the way.
    void Restart();
    /// Lays another block behind the last.
    std::shared_ptr<WorldBlock> ExtendRoad();
    void Step(float seconds = FrameTime);
    void Run(float seconds);
    /// Returns the seconds that it took, and gives up after twenty.
    float RunWhile(State state, float frameTime = FrameTime);
    /// Also runs the frame in which it acts.
    void Perform(Swipe swipe);
    void Hit(CollisionType type, const Ref<Engine::BoxCollider>& collider = nullptr);
    /// A box one lane wide, standing on the road with its front that far ahead of the character.
    Ref<Engine::BoxCollider> PutBox(int lane, float ahead, float height, float length = 1, ObstacleTraits traits = {});
    std::vector<std::string> TakeMoves() { return std::exchange(body->Moves, {}); }

    CharacterRunnerModel model{*game};
    RunnerObjectsController registry{*game};
    CharacterRunnerController character;
    Ref<NotingBody> body;
    std::vector<std::shared_ptr<WorldBlock>> road;
    EnvironmentPieceData straightPiece;
    int deaths = 0;

private:
    Ref<Engine::SceneObject> obstacles;
};

} // namespace Quenlo::Vantrel::Runner
