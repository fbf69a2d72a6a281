#pragma once

#include "engine/audio/SoundNames.h"
#include "toolkit/simple_timeline/SimpleTimeline.h"
#include "toolkit/simple_timeline/VantrelEventSystem.h"

namespace Quenlo::Engine {
class AnimationClip;
class Animator;
class AnimatorController;
class AnimatorOverrideController;
class ParticleSystem;
} // namespace Quenlo::Engine

namespace Quenlo::Vantrel {

class SimpleTimelineEventEmitter final : public SimpleTimelinePlayable {
    QN_TYPE(SimpleTimelineEventEmitter, SimpleTimelinePlayable);

    VantrelEvent Emitted = VantrelEvent::OnSplashStepMainCharacter;

    void Play() override;

    static void Describe(FieldTable<SimpleTimelineEventEmitter>& table);
};

class SimpleTimelineSfxPlayer final : public SimpleTimelinePlayable {
    QN_TYPE(SimpleTimelineSfxPlayer, SimpleTimelinePlayable);

    Engine::SoundEvent Sound;
    Ref<Engine::SceneObject> SoundObject;

    void Play() override { Sound.Post(SoundObject); }

    static void Describe(FieldTable<SimpleTimelineSfxPlayer>& table);
};

/// Starts a particle system with its children, unless it is playing; or, without `Starts`, stops it.
class SimpleTimelineVfxPlayer final : public SimpleTimelinePlayable {
    QN_TYPE(SimpleTimelineVfxPlayer, SimpleTimelinePlayable);

    Ref<Engine::ParticleSystem> Particles;
    bool Starts = true;
    bool ClearOnStop = false;

    void Play() override;
    void Stop() override;

    static void Describe(FieldTable<SimpleTimelineVfxPlayer>& table);
};

class SimpleTimelineActivationPlayer final : public SimpleTimelinePlayable {
    QN_TYPE(SimpleTimelineActivationPlayer, SimpleTimelinePlayable);

    Ref<Engine::SceneObject> Target;
    bool SetActive = false;

    void Play() override;

    static void Describe(FieldTable<SimpleTimelineActivationPlayer>& table);
};

class SimpleTimelineCallbackPlayer final : public SimpleTimelinePlayable {
    QN_TYPE(SimpleTimelineCallbackPlayer, SimpleTimelinePlayable);

    std::vector<MethodCall> Calls;

    void Play() override;

    static void Describe(FieldTable<SimpleTimelineCallbackPlayer>& table);
};

/// Plays a clip through a controller that rests in the state "Default" and has the clip "Dummy" in the state "Main".
/// Without `Starts` it freezes the animator instead.
class SimpleTimelineAnimationPlayer final : public SimpleTimelinePlayable {
    QN_TYPE(SimpleTimelineAnimationPlayer, SimpleTimelinePlayable);

    Ref<Engine::Animator> Target;
    std::shared_ptr<Engine::AnimatorOverrideController> OverrideController;
    std::shared_ptr<Engine::AnimationClip> Clip;
    bool Starts = true;

    void Play() override;
    void Stop() override;

    static void Describe(FieldTable<SimpleTimelineAnimationPlayer>& table);

private:
    bool isInitialized = false;
};

/// Plays a clip on an animator that needs no controller of its own. Stopping freezes it where it is.
class SimpleTimelineClipPlayer final : public SimpleTimelinePlayable {
    QN_TYPE(SimpleTimelineClipPlayer, SimpleTimelinePlayable);

    Ref<Engine::Animator> Target;
    std::shared_ptr<Engine::AnimationClip> Clip;

    void Play() override;
    void Stop() override;

    static void Describe(FieldTable<SimpleTimelineClipPlayer>& table);

private:
    std::shared_ptr<Engine::AnimatorController> controller;
};

} // namespace Quenlo::Vantrel
