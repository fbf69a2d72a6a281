#pragma once

#include "engine/animation/AnimationClip.h"
#include "engine/animation/playback/AnimatedField.h"

namespace Quenlo::Engine {

struct BlendOptions {
    Blending Blend = Blending::Override;
    float Weight = 1;
    /// As in `AnimatorLayer`.
    std::span<const std::string> Mask = {};
};

/// Builds an animator's pose layer by layer, starting from the authored values, and writes it to the objects.
/// A clip finds its fields when it is first blended; after that nothing is allocated.
class PoseBlender {
public:
    explicit PoseBlender(const Component& animator) : animator(animator) {}

    void Blend(std::span<const ClipSample> samples, const BlendOptions& options);
    /// Writes what has been blended, restores the fields that were animated last time only, and starts over.
    void Commit();

    /// What is animated now stays as it is, should nothing animate it again.
    void KeepCurrentValues();
    /// Puts back the authored value of every field ever animated, and forgets them and the clips.
    void RestoreFields();

    // The local poses of all the objects below the animator, which code may change as well as clips.
    void RememberAuthoredPose();
    void RestoreAuthoredPose() const;

private:
    struct Slot {
        AnimatedField Field;
        Vector4 Authored;
        Vector4 Value;
        /// Of the overriding clips of the layer in progress, lane by lane.
        Vector4 WeightedSum = {};
        Vector4 TotalWeight = {};
        bool IsAnimated = false;
        bool WasAnimated = false;
    };

    struct BoundChannel {
        size_t ChannelIndex = 0;
        size_t SlotIndex = 0;
        /// 1 for the lanes that the channel sets.
        Vector4 Lanes;
    };

    struct BoundClip {
        /// Not an address, which another clip could come to have.
        LifeToken Clip;
        std::vector<BoundChannel> Channels;
    };

    struct LocalPose {
        Ref<SceneObject> Object;
        Vector3 Position;
        Quaternion Rotation;
        Vector3 Scale;
    };

    struct SwitchChange {
        AnimatedField Field;
        Vector4 Value;
    };

    const BoundClip& Bind(const AnimationClip& clip);
    size_t FindOrAddSlot(const AnimatedField& field);
    void BlendClip(const ClipSample& sample, const BlendOptions& options);
    bool IsInMask(const Slot& slot, std::span<const std::string> mask) const;
    static void Accumulate(Slot& slot, const AnimationChannel& channel, const Vector4& key, const Vector4& weight);
    static void AddOffset(Slot& slot, const AnimationChannel& channel, const Vector4& key, const Vector4& weight);
    static void Resolve(Slot& slot);
    void Write(const AnimatedField& field, const Vector4& value);
    void FlipSwitches();
    void RememberChildren(const SceneObject& parent);

    const Component& animator;
    std::vector<Slot> slots;
    std::vector<BoundClip> clips;
    std::vector<LocalPose> authoredPose;
    /// Held back until the rest of the pose is written, since their hooks may call the animator.
    std::vector<SwitchChange> switchChanges;
};

} // namespace Quenlo::Engine
