/*
 * Carries animators through the frame. A shared System advances the running ones in the Animators
 * phase and, in LateUpdate, those still without a pose. Advance moves the state machine on, then
 * ApplyPose blends its states and the overlays into the PoseBlender and commits the result. The
 * machine is made from the controller at first need, so parameters can be set before the first
 * activation.
 */
#include "engine/animation/Animator.h"

#include "core/object/FrameEnd.h"
#include "core/object/ProcessWide.h"
#include "engine/animation/AnimationOverlay.h"
#include "engine/animation/playback/PoseBlender.h"
#include "engine/animation/playback/StateMachine.h"
#include "engine/scene/ActiveList.h"
#include "engine/scene/Runtime.h"
#include "engine/scene/Time.h"

namespace Quenlo::Engine {

class Animator::System : public Trackable {
public:
    ActiveList<Animator> Running;

    System() {
        OnPhase(FramePhase::Animators).Add(this, &System::AdvanceAll);
        OnPhase(FramePhase::LateUpdate).Add(this, &System::PoseLatecomers);
    }

private:
    void AdvanceAll() {
        Running.ForEach([](Animator& animator) {
            animator.Advance(animator.UsesUnscaledTime ? Time::GetUnscaledDeltaTime() : Time::GetDeltaTime());
        });
    }

    /// What a director has just activated or rebound would otherwise be drawn for a frame as it was modelled.
    void PoseLatecomers() {
        Running.ForEach([](Animator& animator) {
            // Zero seconds bring up a pose without using any of the clips' time, and the flag
            // spares those that the earlier phase has already served.
            if (!animator.isPosed)
                animator.Advance(0);
        });
    }
};

void Animator::Describe(FieldTable<Animator>& table) {
    table.Field("controller", &Animator::controller);
    table.Field("speed", &Animator::Speed);
    table.Field("unscaledTime", &Animator::UsesUnscaledTime);
    table.Method("SetTrigger", &Animator::SetTriggerByName);
}

Animator::Animator() : blender(std::make_unique<PoseBlender>(*this)) {}

Animator::~Animator() = default;

void Animator::WhenCreated() {
    // Taken at creation, before this animator poses anything, because Rebind goes back to it.
    blender->RememberAuthoredPose();
}

void Animator::WhenEnabled() {
    isStopped = false;
    isPosed = false;
    ProcessWide<System>().Running.Add(*this);
}

void Animator::WhenDisabled() {
    ProcessWide<System>().Running.Remove(*this);
    // The machine itself is kept, and with it the parameters.
    if (machine)
        machine->ExitStates();
}

void Animator::SetController(std::shared_ptr<AnimatorController> newController) {
    if (newController == controller)
        return;
    controller = std::move(newController);
    isPosed = false;
    // The pointer is taken first because `machine` gives up ownership below, while the old states
    // have yet to exit.
    if (StateMachine* previous = machine.get()) {
        // This may be one of its own callbacks.
        ReleaseAtFrameEnd(std::move(machine));
        previous->ExitStates();
        blender->RestoreFields();
    }
}

StateMachine* Animator::GetMachine() const {
    // A const getter may be the first to need the machine, hence the mutable member and the cast.
    if (!machine && controller)
        machine = std::make_unique<StateMachine>(const_cast<Animator&>(*this), controller);
    return machine.get();
}

std::span<const AnimatorParameter> Animator::GetParameters() const {
    return controller ? controller->GetDefinition().Parameters : std::span<const AnimatorParameter>();
}

void Animator::SetTrigger(AnimatorId name) {
    SetBool(name, true);
}

void Animator::ResetTrigger(AnimatorId name) {
    SetBool(name, false);
}

void Animator::SetBool(AnimatorId name, bool value) {
    // Parameters of every type go through SetFloat, with bools and triggers as 1 or 0. GetInteger
    // cuts off the fraction, so 2.7 reads as 2.
    SetFloat(name, value ? 1 : 0);
}

void Animator::SetInteger(AnimatorId name, int value) {
    SetFloat(name, static_cast<float>(value));
}

void Animator::SetFloat(AnimatorId name, float value) {
    if (GetMachine())
        machine->Parameters.Set(name, value);
}

bool Animator::GetBool(AnimatorId name) const {
    return GetFloat(name) != 0;
}

int Animator::GetInteger(AnimatorId name) const {
    return static_cast<int>(GetFloat(name));
}

float Animator::GetFloat(AnimatorId name) const {
    return GetMachine() ? machine->Parameters.Get(name) : 0;
}

AnimatorStateInfo Animator::GetCurrentState(int layer) const {
    // Uses `machine` directly, so that merely asking does not create one.
    const LayerPlayer* player = machine ? machine->FindLayer(layer) : nullptr;
    return player ? player->GetCurrentState() : AnimatorStateInfo();
}

bool Animator::IsInTransition(int layer) const {
    const LayerPlayer* player = machine ? machine->FindLayer(layer) : nullptr;
    return player && player->IsInTransition();
}

void Animator::Play(AnimatorId state, int layer, float normalizedTime) {
    isStopped = false;
    if (LayerPlayer* player = GetMachine() ? machine->FindLayer(layer) : nullptr)
        player->RequestCut(state, normalizedTime);
}

void Animator::Rebind() {
    isStopped = false;
    isPosed = false;
    if (machine) {
        machine->Parameters.ClearTriggers();
        machine->ExitStates();
    }
    blender->RestoreFields();
    blender->RestoreAuthoredPose();
}

void Animator::Advance(float seconds) {
    if (!IsActiveAndEnabled())
        return;
    // Set before the machine runs, so that a Rebind from a callback can clear it again and the new
    // pose is not taken for done.
    const bool wasPosed = std::exchange(isPosed, true);
    if (GetMachine() && !isStopped)
        machine->Advance(seconds * Speed);
    // Asked again because a state's callback may have switched the animator off. Without a
    // controller only the first pose is made here; after that, overlays call ApplyPose themselves.
    // A stopped animator is still posed, with its states standing still.
    if (IsActiveAndEnabled() && (controller || !wasPosed))
        ApplyPose();
}

void Animator::AddOverlay(const AnimationOverlay& overlay) {
    // Sorted by the enum's order, Override before Additive, and behind its equals: a second
    // overriding overlay goes between the first and any additive one.
    overlays.insert(std::ranges::upper_bound(overlays, overlay.GetBlending(), {}, &AnimationOverlay::GetBlending),
                    &overlay);
}

void Animator::RemoveOverlay(const AnimationOverlay& overlay) {
    std::erase(overlays, &overlay);
    // With a controller the next update blends afresh without this overlay; without one, no update
    // would follow to settle the values.
    if (!controller)
        blender->KeepCurrentValues();
}

void Animator::ApplyPose() {
    // The order of blending is the order of the layers, so the machine comes first, and Commit
    // waits until every overlay has been added.
    if (machine)
        machine->BlendInto(*blender);
    for (const AnimationOverlay* overlay : overlays)
        blender->Blend(overlay->GetSamples(), {.Blend = overlay->GetBlending()});
    blender->Commit();
}

} // namespace Quenlo::Engine
