/*
 * Gives a simple timeline its actions: sending an event, driving particles, switching an object on
 * or off, invoking stored calls and playing animation clips. Each acts when the timeline calls its
 * Play; some also have a Stop that ends what they began. The two animation players each keep a
 * controller of their own and put it on the animator, if it is not there already, before they ask
 * for a state by name.
 */
#include "toolkit/simple_timeline/SimpleTimelinePlayables.h"

#include "engine/animation/AnimationClip.h"
#include "engine/animation/Animator.h"
#include "engine/animation/AnimatorOverrideController.h"
#include "engine/effects/ParticleSystem.h"
#include "engine/scene/SceneObject.h"

#include <algorithm>

namespace Quenlo::Vantrel {

using namespace Engine;

namespace {

// Names the state that SimpleTimelineClipPlayer builds, and the one that an OverrideController
// must have for SimpleTimelineAnimationPlayer.
constexpr const char* MainState = "Main";

/// Setting the same controller again would restart its states and forget its parameters.
void UseController(Animator& animator, const std::shared_ptr<AnimatorController>& controller) {
    if (animator.GetController() != controller)
        animator.SetController(controller);
}

} // namespace

void SimpleTimelineEventEmitter::Describe(FieldTable<SimpleTimelineEventEmitter>& table) {
    table.Field("event", &SimpleTimelineEventEmitter::Emitted);
}

void SimpleTimelineEventEmitter::Play() {
    VantrelEventSystem::GetInstance()->EmitEvent(Emitted);
}

void SimpleTimelineSfxPlayer::Describe(FieldTable<SimpleTimelineSfxPlayer>& table) {
    table.Field("sound", &SimpleTimelineSfxPlayer::Sound);
    table.Field("soundObject", &SimpleTimelineSfxPlayer::SoundObject);
}

void SimpleTimelineVfxPlayer::Describe(FieldTable<SimpleTimelineVfxPlayer>& table) {
    table.Field("particles", &SimpleTimelineVfxPlayer::Particles).Required();
    table.Field("play", &SimpleTimelineVfxPlayer::Starts);
    table.Field("clearOnStop", &SimpleTimelineVfxPlayer::ClearOnStop);
}

void SimpleTimelineVfxPlayer::Play() {
    // With Starts off, reaching this playable stops the particles, so one entry of a timeline can
    // end what another began. Particles that are playing already are left to run on.
    if (!Starts)
        Stop();
    else if (!Particles->IsPlaying())
        Particles->Play();
}

void SimpleTimelineVfxPlayer::Stop() {
    Particles->Stop();
    // Comes after Stop, so that no new particles are emitted once the old ones are removed.
    if (ClearOnStop)
        Particles->Clear();
}

void SimpleTimelineActivationPlayer::Describe(FieldTable<SimpleTimelineActivationPlayer>& table) {
    table.Field("target", &SimpleTimelineActivationPlayer::Target).Required();
    table.Field("setActive", &SimpleTimelineActivationPlayer::SetActive);
}

void SimpleTimelineActivationPlayer::Play() {
    // The argument is this playable's field, and the call is the object's method of the same name.
    Target->SetActive(SetActive);
}

void SimpleTimelineCallbackPlayer::Describe(FieldTable<SimpleTimelineCallbackPlayer>& table) {
    table.Field("calls", &SimpleTimelineCallbackPlayer::Calls);
}

void SimpleTimelineCallbackPlayer::Play() {
    // Invokes the calls in their listed order; one that throws keeps the rest from running.
    std::ranges::for_each(Calls, &MethodCall::Invoke);
}

void SimpleTimelineAnimationPlayer::Describe(FieldTable<SimpleTimelineAnimationPlayer>& table) {
    table.Field("animator", &SimpleTimelineAnimationPlayer::Target).Required();
    table.Field("overrideController", &SimpleTimelineAnimationPlayer::OverrideController).Required();
    table.Field("clip", &SimpleTimelineAnimationPlayer::Clip);
    table.Field("play", &SimpleTimelineAnimationPlayer::Starts);
}

void SimpleTimelineAnimationPlayer::Play() {
    // Works on a copy, because the replacement below would otherwise show in everything that
    // shares this controller. It is copied once: a fresh copy on each Play would be a different
    // controller to UseController and be set anew.
    if (!std::exchange(isInitialized, true))
        OverrideController = OverrideController->Copy();
    // Written on each Play, so a Clip that was changed since the last one is taken up. It is in
    // place before the animator gets the controller.
    OverrideController->Replacements["Dummy"] = Clip;
    UseController(*Target, OverrideController);
    if (Starts)
        Target->Play(MainState);
    else
        Target->StopPlayback();
}

void SimpleTimelineAnimationPlayer::Stop() {
    // The override controller stays on the animator, so it must have a state of this name as well.
    Target->Play("Default");
}

void SimpleTimelineClipPlayer::Describe(FieldTable<SimpleTimelineClipPlayer>& table) {
    table.Field("animator", &SimpleTimelineClipPlayer::Target).Required();
    table.Field("clip", &SimpleTimelineClipPlayer::Clip).Required();
}

void SimpleTimelineClipPlayer::Play() {
    // Built at the first Play and then kept, so that UseController can recognize it. A Clip
    // changed after that is not taken up.
    if (!controller) {
        controller = std::make_shared<AnimatorController>();
        controller->Layers.emplace_back().States.push_back({.Name = MainState, .Clip = Clip});
    }
    UseController(*Target, controller);
    Target->Play(MainState);
}

void SimpleTimelineClipPlayer::Stop() {
    // Does not switch to another state, as the controller built above has none but the main one.
    Target->StopPlayback();
}

} // namespace Quenlo::Vantrel
