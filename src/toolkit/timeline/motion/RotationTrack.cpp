/*
 * Turns the bound object by one clip at a time. The mixer remembers the local rotation that it
 * finds, has the first active clip blend from it, and writes the result in the space that the
 * track asks for. In a frame without an active clip it writes nothing, so the object keeps its
 * last rotation.
 */
#include "toolkit/timeline/motion/RotationTrack.h"

#include "toolkit/timeline/MixerBehaviourBase.h"
#include "toolkit/timeline/motion/PoseSpace.h"
#include "toolkit/timeline/motion/RotationClips.h"

namespace Quenlo::Timeline {

using namespace Engine;

namespace {

class RotationMixerBehaviour final : public MixerBehaviourBase<RotationClip, SceneObject> {
public:
    // Both settings are copied here, so changing the track later does not affect a mixer that
    // already exists.
    explicit RotationMixerBehaviour(const RotationTrack& track)
        : isLocal(!track.UseWorldTransform), afterPlayback(track.ExtrapolateBehaviour) {}

private:
    void Remember(SceneObject& target) override { defaultRotation = target.GetLocalRotation(); }

    void Apply(SceneObject& bound, const TimelineFrame&) override {
        const RotationClip* clip = FindFirstActiveClip();
        if (!clip)
            return;
        // Converted in each frame through the parent's present rotation; a world rotation kept
        // from the beginning would go stale once the parent turns.
        const Quaternion start = isLocal ? defaultRotation : ToWorld(bound, defaultRotation);
        const Quaternion rotation = clip->EvaluateRotation({bound, start, isLocal}, clip->GetProgress());
        if (isLocal)
            bound.SetLocalRotation(rotation);
        else
            bound.SetRotation(rotation);
    }

    void Restore(SceneObject& target) override {
        // Set as a local rotation even for a track that plays in the world, because that is how it
        // was remembered.
        if (afterPlayback == RotationTrackExtrapolateBehaviour::Reset)
            target.SetLocalRotation(defaultRotation);
    }

    bool isLocal;
    RotationTrackExtrapolateBehaviour afterPlayback;
    /// Within its parent, which may turn meanwhile.
    Quaternion defaultRotation;
};

} // namespace

void RotationTrack::Describe(FieldTable<RotationTrack>& table) {
    table.Field("extrapolateBehaviour", &RotationTrack::ExtrapolateBehaviour);
    table.Field("useWorldTransform", &RotationTrack::UseWorldTransform);
}

std::unique_ptr<TrackMixer> RotationTrack::CreateMixer() const {
    return std::make_unique<RotationMixerBehaviour>(*this);
}

} // namespace Quenlo::Timeline
