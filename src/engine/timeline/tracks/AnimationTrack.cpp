/*
 * Lays the active animation clips of a track over an animator and sends the animation events that
 * the playhead passes. Each frame the mixer finds or adds the animator, gathers one weighted
 * sample per active clip, applies them together through one overlay, and then sends events. The
 * overlay is released when the binding is lost or changes, when the director has stopped, and when
 * the graph is dropped.
 */
#include "engine/timeline/tracks/AnimationTrack.h"

#include "core/errors/Exceptions.h"
#include "core/math/Scalars.h"
#include "engine/animation/AnimationOverlay.h"
#include "engine/animation/Animator.h"
#include "engine/animation/playback/AnimatedField.h"
#include "engine/scene/SceneObject.h"
#include "engine/timeline/Director.h"
#include "engine/timeline/SceneReference.h"
#include "engine/timeline/TrackMixer.h"

#include <fmt/format.h>

namespace Quenlo::Engine {
namespace {

// A length of 0 means no ramp, so the weight is 1 at once and nothing is divided by zero.
float Ramp(double elapsed, float length) {
    return length > 0 ? SmoothStep(static_cast<float>(elapsed) / length) : 1;
}

// Returns null without a scene object, or for one that is being destroyed, so that no component is
// added to it.
Animator* FindOrAddAnimator(Object* binding) {
    SceneObject* object = SceneObjectOf(binding);
    if (!object || object->IsBeingDestroyed())
        return nullptr;
    const Ref<Animator> animator = object->GetComponent<Animator>();
    return (animator ? animator : object->AddComponent<Animator>()).Get();
}

/// Only the channels of the object itself: an animation may well name joints that this figure lacks.
void RequireOwnFields(const AnimationClip& animation, SceneObject& object) {
    for (const AnimationChannel& channel : animation.Channels)
        if (channel.Target.empty() &&
            !AnimatedField::Find(object, channel.ComponentType, FieldAddress(channel.Field).Path))
            throw ArgumentException(fmt::format("{} has no {} whose {} could be animated", object.GetPath(),
                                                channel.ComponentType, channel.Field));
}

class AnimationMixer final : public MixerOf<AnimationTrackClip> {
public:
    explicit AnimationMixer(Blending blending) : overlay(blending) {}

    // Clips without an animation pass, as does a binding that yields no scene object.
    void CheckBinding(const Track& track, Object& binding) const override {
        SceneObject* object = SceneObjectOf(&binding);
        for (const std::unique_ptr<Clip>& clip : track.Clips)
            if (const auto* placed = dynamic_cast<const AnimationTrackClip*>(clip.get());
                object && placed && placed->Animation)
                RequireOwnFields(*placed->Animation, *object);
    }

private:
    void Mix(const TimelineFrame& frame, Object* binding) override {
        Animator* animator = FindOrAddAnimator(binding);
        if (!animator)
            return overlay.Release();

        samples.clear();
        for (const AnimationTrackClip& clip : GetClips())
            if (clip.IsActive() && clip.Animation)
                samples.push_back(clip.GetSample());
        overlay.Apply(*animator, samples);

        // Inactive clips are asked too: one that ended since the last frame still has the events
        // of its final stretch to send. `SendEvents` itself turns away clips that the frame did
        // not touch.
        for (const AnimationTrackClip& clip : GetClips())
            clip.SendEvents(animator->GetOwner(), frame);
    }

    void WhenRebound() override { overlay.Release(); }

    // Waits until every track has mixed the frame before it lets go of the animator.
    void WhenMixed() override {
        if (GetDirector().GetState() == PlayState::Stopped)
            overlay.Release();
    }

    void WhenDropped() override { overlay.Release(); }

    AnimationOverlay overlay;
    std::vector<ClipSample> samples;
};

} // namespace

void AnimationTrackClip::Describe(FieldTable<AnimationTrackClip>& table) {
    table.Field("animation", &AnimationTrackClip::Animation);
    table.Field("offset", &AnimationTrackClip::Offset);
    table.Field("speed", &AnimationTrackClip::Speed);
    table.Field("blendIn", &AnimationTrackClip::BlendIn);
    table.Field("blendOut", &AnimationTrackClip::BlendOut);
}

ClipSample AnimationTrackClip::GetSample() const {
    const double elapsed = GetLocalTime();
    // The two ramps multiply, so overlapping blends weaken each other. In a clip of 4 seconds with
    // no blend in and a blend out of 2, the weight at 3 seconds is 1 times `SmoothStep` of 0.5.
    return {Animation, ToAnimationTime(elapsed), Ramp(elapsed, BlendIn) * Ramp(Duration - elapsed, BlendOut)};
}

void AnimationTrackClip::SendEvents(const SceneObject& root, const TimelineFrame& frame) const {
    // The stretch of local time that this frame covered, cut to the clip. With a start of 2, a
    // duration of 3, a frame time of 5.5 and a delta of 1, it runs from 2.5 to 3. The next such
    // frame gives 3.5 to 3, which is empty and sends nothing, as does a frame whose delta is zero
    // or negative.
    const double from = frame.Time - frame.DeltaTime - Start;
    const double to = std::min(frame.Time - Start, Duration);
    if (!Animation || to <= std::max(from, 0.0))
        return;
    // A lower bound of -1 puts an event at time 0 inside the range even where the bound itself is
    // excluded. Later frames start where the previous one ended.
    const bool isFromVeryStart = from <= 0 && Offset == 0;
    Animation->SendEvents(root, isFromVeryStart ? -1 : ToAnimationTime(std::max(from, 0.0)), ToAnimationTime(to));
}

std::unique_ptr<TrackMixer> AnimationTrack::CreateMixer() const {
    return CreateBlendingMixer(Blending::Override);
}

// Lets a derived track reuse this mixer with another way of blending.
std::unique_ptr<TrackMixer> AnimationTrack::CreateBlendingMixer(Blending blending) {
    return std::make_unique<AnimationMixer>(blending);
}

} // namespace Quenlo::Engine
