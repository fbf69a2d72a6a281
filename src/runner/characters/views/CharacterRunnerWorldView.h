#pragma once

#include "core/events/Event.h"
#include "engine/animation/AnimatorId.h"
#include "runner/characters/controller/ICharacterRunnerActionsDelegate.h"
#include "runner/characters/views/BaseCharacterWorldView.h"

namespace Quenlo::Vantrel::Runner {

/// A character on foot in a run: turns what the run's logic does into parameters of the rig's animator.
class CharacterRunnerWorldView : public BaseCharacterWorldView, public ICharacterRunnerActionsDelegate {
    QN_TYPE(CharacterRunnerWorldView, BaseCharacterWorldView);

    /// Whether it blinks by itself every few seconds.
    bool IdleBreakEnabled = false;
    /// How much quicker the steps are at the highest speed than at the lowest.
    float FastestPace = 1;

    void Init() override;

    void StartRun() override;
    void TurnLeft() override;
    void TurnRight() override;
    void TurnLeftJump() override { TurnLeft(); }
    void TurnRightJump() override { TurnRight(); }
    bool CanSwitchLaneInThisJump() const override { return false; }
    void Jump() override;
    void SetIsTouchingGround(bool isTouchingGround) override;
    void Slide() override;
    void JumpSlideDown() override;
    void Swing() override;
    void JumpSwing() override;

    void BumpLeft() override;
    void BumpRight() override;
    void SetForceRandomIndex(int forceRandomIndex) override;
    void OnCrash(CollisionAction collisionAction) override;
    void Revive() override;

    void JetpackFly() override;
    void JetpackFall() override;
    void JetpackJump() override;
    void JetpackSlide() override;
    void JetpackSwitchLeft() override;
    void JetpackSwitchRight() override;

    void SubscribeToOnSplashStep(const Callback<>& action) override { onSplashStepAction.Add(action); }
    void UnsubscribeToOnSplashStep(const Callback<>& action) override { onSplashStepAction.Remove(action); }
    void PlayFx(std::string_view id) override { BaseCharacterWorldView::PlayFx(id); }

    void SetPlaySpeed(float deltaTime) override;
    void SetRunSpeed(float runnerSpeed) override;
    void SetReverseView(bool reverse) override;
    void ResetAllAnimatorTriggers() override;
    void ResetAnimator() override;
    void Pause(bool value) override { PauseAddOns(value); }

    Engine::SceneObject& GetGameObject() const override { return GetOwner(); }
    Ref<Engine::SoundListener> GetAudioListener() const override { return AudioListener; }

    static void Describe(FieldTable<CharacterRunnerWorldView>& table);

protected:
    void Trigger(Engine::AnimatorId trigger) const;

private:
    /// Starts from the entry state, so that no move and no waiting trigger lingers.
    void CutTo(Engine::AnimatorId trigger) const;
    void RestartIdleBreakTimer();
    void OnSplashStep() { onSplashStepAction.Raise(); }

    Event<> onSplashStepAction;
    float idleBreakTimer = 0;
};

/// The antagonist on foot, who gloats over an era's gem before he runs off with it.
class GorvoRunnerWorldView final : public CharacterRunnerWorldView {
    QN_TYPE(GorvoRunnerWorldView, CharacterRunnerWorldView);

    void Intro();
    void Run();
    void ActivateGemForEra(int eraNumber);
};

} // namespace Quenlo::Vantrel::Runner
