#include "toolkit/timeline/motion/RotationTrack.h"

#include "toolkit/timeline/MixerBehaviourBase.h"
#include "toolkit/timeline/motion/PoseSpace.h"
#include "toolkit/timeline/motion/RotationClips.h"

namespace Quenlo::Timeline {

using namespace Engine;

namespace {

class RotationMixerBehaviour final : public MixerBehaviourBase<RotationClip, SceneObject> {
public:
    explicit RotationMixerBehaviour(const RotationTrack& track)
        : isLocal(!track.UseWorldTransform), afterPlayback(track.ExtrapolateBehaviour) {}

private:
    void Remember(SceneObject& target) override { defaultRotation = RotationOf(target, isLocal); }

    void Apply(SceneObject& bound, const TimelineFrame&) override {
        if (const RotationClip* clip = FindFirstActiveClip())
            Turn(bound, clip->EvaluateRotation({bound, defaultRotation, isLocal}, clip->GetProgress()));
    }

    void Restore(SceneObject& target) override {
        if (afterPlayback == RotationTrackExtrapolateBehaviour::Reset)
            Turn(target, defaultRotation);
    }

    void Turn(SceneObject& object, const Quaternion& rotation) const {
        if (isLocal)
            object.SetLocalRotation(rotation);
        else
            object.SetRotation(rotation);
    }

    bool isLocal;
    RotationTrackExtrapolateBehaviour afterPlayback;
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
