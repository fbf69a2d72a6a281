/*
 * Keeps an idle character lively by setting animator triggers at random intervals. OnUpdate counts
 * a timer down and, when it runs out, picks a blink or an idle break through SetAnimationAction,
 * which callers can also use directly. The timer starts with a short rest, so nothing plays on the
 * first frame.
 */
#include "screens/hub/KestrinController.h"

#include "core/random/Random.h"
#include "engine/animation/Animator.h"
#include "engine/audio/Audio.h"
#include "engine/scene/SceneObject.h"
#include "toolkit/widgets/input/TouchFeedbackComponent.h"

namespace Quenlo::Vantrel {

namespace {

constexpr float BlinkChance = 0.5f;

float DrawShortRest() {
    return Random::Shared().Range(3, 6);
}

float DrawLongRest() {
    return Random::Shared().Range(6, 8);
}

} // namespace

KestrinController::KestrinController(Ref<Engine::Animator> animator, Ref<TouchFeedbackComponent> touchFeedback)
    : animatorController(std::move(animator)), kestrinTouchFeedback(std::move(touchFeedback)),
      kestrinBreakIdleTimer(DrawShortRest()) {}

void KestrinController::SetAnimationAction(KestrinAnimationActions action) {
    switch (action) {
    case KestrinAnimationActions::Blink:
        return animatorController->SetTrigger("Blink");
    case KestrinAnimationActions::IdleBreak:
        return animatorController->SetTrigger("IdleBreak");
    case KestrinAnimationActions::Upgrade:
        return animatorController->SetTrigger("Upgrade");
    case KestrinAnimationActions::IdleOnly:
        // While this is set, OnUpdate returns at once and the timer stands still, but direct calls
        // can still set the other triggers.
        idleOnly = true;
        animatorController->SetTrigger("Reset");
        return StopKestrinSfx();
    }
}

void KestrinController::StopKestrinSfx() const {
    Engine::Audio::Post("Stop_Kestrin_MainScreen", animatorController->GetOwner());
}

void KestrinController::OnUpdate(float deltaTime) {
    if (idleOnly)
        return;
    kestrinBreakIdleTimer -= deltaTime;
    if (kestrinBreakIdleTimer > 0)
        return;
    const bool blinks = Random::Shared().NextFloat() < BlinkChance;
    SetAnimationAction(blinks ? KestrinAnimationActions::Blink : KestrinAnimationActions::IdleBreak);
    // The next rest depends on what was just played: a blink is followed by the shorter range, an
    // idle break by the longer.
    kestrinBreakIdleTimer = blinks ? DrawShortRest() : DrawLongRest();
}

void KestrinController::PlayOnTouchBeganAnimation() const {
    kestrinTouchFeedback->PlayAnimation();
}

} // namespace Quenlo::Vantrel
