#pragma once

#include "core/object/Ref.h"

namespace Quenlo::Engine {
class Animator;
}

namespace Quenlo::Vantrel {

class TouchFeedbackComponent;

/// Keeps the hub's robot alive: every few seconds it blinks or fidgets, until the player leaves for a run.
/// Its animator has the triggers "Blink", "IdleBreak", "Upgrade" and "Reset".
class KestrinController final : public Trackable {
public:
    /// `IdleOnly` silences it and ends the fidgeting for good.
    enum class KestrinAnimationActions { Blink, IdleBreak, Upgrade, IdleOnly };

    KestrinController(Ref<Engine::Animator> animator, Ref<TouchFeedbackComponent> touchFeedback);

    void SetAnimationAction(KestrinAnimationActions action);
    void StopKestrinSfx() const;
    void OnUpdate(float deltaTime);
    void PlayOnTouchBeganAnimation() const;

private:
    Ref<Engine::Animator> animatorController;
    Ref<TouchFeedbackComponent> kestrinTouchFeedback;
    float kestrinBreakIdleTimer;
    bool idleOnly = false;
};

} // namespace Quenlo::Vantrel
