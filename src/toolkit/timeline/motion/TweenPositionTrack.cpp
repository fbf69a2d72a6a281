/*
 * Moves the bound object along a chain of clips. Each frame starts from the remembered position
 * and passes it through the clips in order, each building on the result of the one before, until
 * the first active clip, whose result is written. Without an active clip nothing is written, and
 * stopping puts the remembered local position back.
 */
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
        originalPosition = target.GetLocalPosition();
        isRectangle = static_cast<bool>(target.GetComponent<RectTransform>());
    }

    void Apply(SceneObject&, const TimelineFrame&) override {
        // Starting from the object's present position instead would add the offsets again in every
        // frame.
        Vector3 position = isLocal ? originalPosition : ToWorld(*GetRemembered(), originalPosition);
        for (const PositionClip& clip : GetClips()) {
            // With linear curves, an original x of 0, a finished offset of 5 at progress 1 and an
            // active offset of 2 at progress 0.5 give 5, then 6.
            position = clip.EvaluateInput(position, isLocal, clip.GetProgress());
            if (clip.IsActive())
                return SetTrackBindingPosition(position);
        }
    }

    void WhenStopped() override {
        if (SceneObject* target = GetRemembered())
            target->SetLocalPosition(originalPosition);
    }

    void SetTrackBindingPosition(const Vector3& position) const {
        SceneObject& target = *GetRemembered();
        if (isLocal)
            target.SetLocalPosition(position);
        else
            target.SetPosition(position);
        // Must follow the move, since it reads back the local x and y that the move produced and
        // replaces only the depth.
        if (isRectangle)
            target.SetLocalPosition({Vector2(target.GetLocalPosition()), originalPosition.z});
    }

    bool isLocal;
    /// Within its parent, which may move meanwhile, as a canvas does with its camera.
    Vector3 originalPosition;
    bool isRectangle = false;
};

} // namespace

void TweenPositionTrack::Describe(FieldTable<TweenPositionTrack>& table) {
    table.Field("isLocal", &TweenPositionTrack::IsLocal);
}

std::unique_ptr<TrackMixer> TweenPositionTrack::CreateMixer() const {
    return std::make_unique<PositionTweenMixerBehaviour>(IsLocal);
}

} // namespace Quenlo::Timeline
