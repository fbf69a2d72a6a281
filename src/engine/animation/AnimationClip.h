#pragma once

#include "engine/animation/AnimationChannel.h"
#include "engine/assets/Asset.h"

namespace Quenlo::Engine {

class SceneObject;

/// A call at a moment of a clip. It goes to the components that have the method in their field table: those of the
/// target, or else those of the nearest object above it that has any.
struct AnimationEvent {
    float Time = 0;
    /// As in a channel.
    std::string Target;
    std::string Method;
    JsonValue Argument;

    /// Throws when nobody has the method.
    void Send(const SceneObject& root) const;

    static void Describe(FieldTable<AnimationEvent>& table);
};

/// A piece of motion for whatever tree of objects has the right names. Channels that find no target are skipped.
class AnimationClip : public Asset {
    QN_TYPE(AnimationClip, Asset);

    /// Seconds; above 0.
    float Duration = 1;
    bool IsLooping = false;
    std::vector<AnimationChannel> Channels;
    /// In time order.
    std::vector<AnimationEvent> Events;

    /// Sends the events later than `after` and no later than `upTo`, of every lap between them if the clip loops.
    /// A negative `after` includes those at 0. What a receiver throws is logged.
    void SendEvents(const SceneObject& root, double after, double upTo) const;

    static void Describe(FieldTable<AnimationClip>& table);

private:
    void Validate() const;
};

/// One clip's share of a pose.
struct ClipSample {
    std::shared_ptr<const AnimationClip> Clip;
    /// Seconds. Past the end a looping clip wraps and any other holds.
    double Time = 0;
    float Weight = 1;
};

/// How clips meet the pose that is already there.
enum class Blending {
    /// They replace what they animate; as far as their weights fall short of 1, the pose beneath shows through.
    Override,
    /// They add their offsets. An absolute channel counts from its first key.
    Additive,
};

} // namespace Quenlo::Engine
