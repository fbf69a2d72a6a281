#include "toolkit/timeline/motion/TweenPositionTrack.h"

#include "engine/ui/RectTransform.h"
#include "toolkit/timeline/MixerBehaviourBase.h"
#include "toolkit/timeline/motion/PoseSpace.h"
#include "toolkit/timeline/motion/PositionClips.h"

namespace Quenlo::Timeline {

using namespace Engine;

namespace {

class PositionTweenMixerBehaviour final : public MixerBehaviourBase<PositionClip, SceneObject> {
public:
    explicit PositionTweenMixerBehaviour(bool isLocal) : isLocal(isLocal) {}

private:
    void Remember(SceneObject& target) override {
        originalPosition = PositionOf(target, isLocal);
        originalZPos = target.GetComponent<RectTransform>() ? std::optional(target.GetLocalPosition().z) : std::nullopt;
    }

    void Apply(SceneObject&, const TimelineFrame&) override {
        Vector3 position = originalPosition;
        for (const PositionClip& clip : GetClips()) {
            position = clip.EvaluateInput(position, isLocal, clip.GetProgress());
            if (clip.IsActive())
                return SetTrackBindingPosition(position);
        }
    }

    void WhenStopped() override { SetTrackBindingPosition(originalPosition); }

    void SetTrackBindingPosition(const Vector3& position) const {
        SceneObject* target = GetRemembered();
        if (!target)
            return;
        if (isLocal)
            target->SetLocalPosition(position);
        else
            target->SetPosition(position);
        if (originalZPos)
            target->SetLocalPosition({Vector2(target->GetLocalPosition()), *originalZPos});
    }

    bool isLocal;
    Vector3 originalPosition;
    /// Only for a UI rectangle.
    std::optional<float> originalZPos;
};

} // namespace

void TweenPositionTrack::Describe(FieldTable<TweenPositionTrack>& table) {
    table.Field("isLocal", &TweenPositionTrack::IsLocal);
}

std::unique_ptr<TrackMixer> TweenPositionTrack::CreateMixer() const {
    return std::make_unique<PositionTweenMixerBehaviour>(IsLocal);
}

} // namespace Quenlo::Timeline
