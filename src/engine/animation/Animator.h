#pragma once

#include "engine/animation/AnimatorController.h"
#include "engine/scene/Component.h"

#include <span>

namespace Quenlo::Engine {

class AnimationOverlay;
class PoseBlender;
class StateMachine;

/// Runs a controller's states and poses its object and those below it, after the frame's updates, seen or not.
/// A field that its clips stop animating goes back to its authored value and is then left alone.
///
/// Parameters and states that the controller lacks are ignored and read as zero. Parameters may be set while the
/// animator is inactive and survive that; its states start afresh at each activation.
class Animator final : public Component {
    QN_TYPE(Animator, Component);

    /// Multiplies the passing of time, for clips and cross-fades alike.
    float Speed = 1;
    bool UsesUnscaledTime = false;

    Animator();
    ~Animator() override;

    const std::shared_ptr<AnimatorController>& GetController() const { return controller; }
    /// Exits the running states and restores the authored pose. The new controller starts with its own defaults.
    void SetController(std::shared_ptr<AnimatorController> newController);

    std::span<const AnimatorParameter> GetParameters() const;
    /// A trigger stays set until a transition uses it. Every layer gets to see it in that frame.
    void SetTrigger(AnimatorId name);
    void ResetTrigger(AnimatorId name);
    void SetBool(AnimatorId name, bool value);
    void SetInteger(AnimatorId name, int value);
    void SetFloat(AnimatorId name, float value);
    /// Also tells whether a trigger is waiting.
    bool GetBool(AnimatorId name) const;
    int GetInteger(AnimatorId name) const;
    float GetFloat(AnimatorId name) const;

    /// During a cross-fade, the state being entered. Blank before the first update.
    AnimatorStateInfo GetCurrentState(int layer = 0) const;
    bool IsInTransition(int layer = 0) const;

    /// Cuts to a state in the next update.
    void Play(AnimatorId state, int layer = 0, float normalizedTime = 0);
    /// Stands still until the next `Play`, `Rebind` or activation.
    void StopPlayback() { isStopped = true; }

    /// Restores the authored pose, finds the clips' targets anew, returns to the entry states and clears the triggers.
    void Rebind();
    /// An update out of turn; with 0 it only brings states and pose up to date. An inactive animator ignores it.
    void Advance(float seconds);

    static void Describe(FieldTable<Animator>& table);

protected:
    void WhenCreated() override;
    void WhenEnabled() override;
    void WhenDisabled() override;

private:
    friend class AnimationOverlay;
    class System;

    /// Made at first use, which may be before the animator is first active. Null without a controller.
    StateMachine* GetMachine() const;
    void SetTriggerByName(const std::string& name) { SetTrigger(name); }

    void AddOverlay(const AnimationOverlay& overlay);
    void RemoveOverlay(const AnimationOverlay& overlay);
    void ApplyPose();

    std::shared_ptr<AnimatorController> controller;
    mutable std::unique_ptr<StateMachine> machine;
    std::unique_ptr<PoseBlender> blender;
    /// Lowest first. Each takes itself out before it dies.
    std::vector<const AnimationOverlay*> overlays;
    bool isStopped = false;
    bool isPosed = false;
};

} // namespace Quenlo::Engine
