#pragma once

#include "engine/animation/Animator.h"
#include "runner/characters/views/BaseCharacterWorldView.h"

// The characters outside a run. A screen gets one from `CharacterFactory::GetCharacterView`, with the view type that
// each class names, and directs it through these methods.
namespace Quenlo::Vantrel::Runner {

/// `MainScreen`: one of the friends in the hub.
class CharacterMainWorldView final : public BaseCharacterWorldView {
    QN_TYPE(CharacterMainWorldView, BaseCharacterWorldView);

    void SetGameIntro(bool isIntro) { GetCharacterAnimator().SetBool("GameIntro", isIntro); }
    /// Its place in the room, each of which has a pastime of its own.
    void SetPosition(int position) { GetCharacterAnimator().SetInteger("Position", position); }
    /// Chooses what `Story` acts out.
    void SetStoryIndex(int index) { GetCharacterAnimator().SetInteger("StoryIndex", index); }

    void Blink() { GetCharacterAnimator().SetTrigger("Blink"); }
    void IdleBreak() { GetCharacterAnimator().SetTrigger("IdleBreak"); }
    void Story() { GetCharacterAnimator().SetTrigger("Story"); }
    /// The player has started a run.
    void Go() { GetCharacterAnimator().SetTrigger("Go"); }
};

/// `GameOver`: the runner after a run, or showing off a new skin.
class CharacterGameOverWorldView final : public BaseCharacterWorldView {
    QN_TYPE(CharacterGameOverWorldView, BaseCharacterWorldView);

    void Blink() { GetCharacterAnimator().SetTrigger("Blink"); }
    void Celebrate() { GetCharacterAnimator().SetTrigger("Celebrate"); }
    /// Sets off for the next run, for good.
    void Go() { GetCharacterAnimator().SetBool("Go", true); }
};

/// `Roulette`: the one who spins the wheel.
class CharacterRouletteWorldView final : public BaseCharacterWorldView {
    QN_TYPE(CharacterRouletteWorldView, BaseCharacterWorldView);

    void Idle() { GetCharacterAnimator().SetTrigger("Idle"); }
    void Roll() { GetCharacterAnimator().SetTrigger("Roll"); }
    void Celebrate() { GetCharacterAnimator().SetTrigger("Celebrate"); }
    void PauseAnimation() { GetCharacterAnimator().SetFloat("AnimationSpeed", 0); }
    void ResumeAnimation() { GetCharacterAnimator().SetFloat("AnimationSpeed", 1); }

    /// The joint by which the screen holds the character in its place.
    Ref<Engine::SceneObject> GetCharacterPivot() const { return GetCharacterJoint(BodyPart::Body); }
};

/// `Jackpot`: the winner beside the big prize.
class CharacterJackpotWorldView final : public BaseCharacterWorldView {
    QN_TYPE(CharacterJackpotWorldView, BaseCharacterWorldView);

    void Blink() { GetCharacterAnimator().SetTrigger("Blink"); }
    void Celebrate() { GetCharacterAnimator().SetTrigger("Celebrate"); }
};

/// `CharacterSelection`: a character in the showcase. The one in front fidgets and asks to be picked.
class CharacterSelectionWorldView final : public BaseCharacterWorldView {
    QN_TYPE(CharacterSelectionWorldView, BaseCharacterWorldView);

    void Init() override;
    /// For every frame. It does nothing until the special animations are enabled.
    void OnUpdate(float deltaTime);
    void EnableSpecialAnimations(bool enable) { enableSpecialAnimations = enable; }

    /// Chooses between the two variants of each move, for the next few seconds.
    void SetRandomAnimations(int variant);
    void BreakIdle() { Perform("BreakIdle"); }
    void SelectMe() { Perform("SelectMe"); }
    void Celebrate() { Perform("Celebrate"); }
    void SwapOutfit() { GetCharacterAnimator().SetTrigger("SwapOutfit"); }

    /// Called at the end of every later celebration of this view, once for each time that it was subscribed.
    void SubscribeToEndOfCelebrate(const Callback<>& callback);

private:
    void PickRandomAnimations();
    /// Puts off the next idle break.
    void Perform(Engine::AnimatorId trigger);
    void RandomizeIdleBreakTimer();

    float animationRandomizeTimer = 0;
    float idleBreakTimer = 0;
    bool enableSpecialAnimations = false;
};

} // namespace Quenlo::Vantrel::Runner
