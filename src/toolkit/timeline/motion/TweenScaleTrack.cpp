/*
 * Scales the bound object by the first active clip. The clip's two scales are absolute, so the
 * remembered scale takes no part in the blend and serves only to restore the object. Between clips
 * nothing is written and the last scale stays.
 */
#include "toolkit/timeline/motion/TweenScaleTrack.h"

#include "toolkit/timeline/MixerBehaviourBase.h"

namespace Quenlo::Timeline {

using namespace Engine;

namespace {

class ScaleTweenMixerBehaviour final : public MixerBehaviourBase<ScaleTweenClip, SceneObject> {
    void Remember(SceneObject& target) override { defaultScale = target.GetLocalScale(); }
    void Restore(SceneObject& target) override { target.SetLocalScale(defaultScale); }

    void Apply(SceneObject& bound, const TimelineFrame&) override {
        if (const ScaleTweenClip* clip = FindFirstActiveClip())
            bound.SetLocalScale(clip->Evaluate(clip->GetProgress()));
    }

    Vector3 defaultScale;
};

} // namespace

void ScaleTweenClip::Describe(FieldTable<ScaleTweenClip>& table) {
    table.Field("endScale", &ScaleTweenClip::EndScale);
    table.Field("startScale", &ScaleTweenClip::StartScale);
    table.Field("xInterpolation", &ScaleTweenClip::XInterpolation);
    table.Field("yInterpolation", &ScaleTweenClip::YInterpolation);
    table.Field("zInterpolation", &ScaleTweenClip::ZInterpolation);
}

Vector3 ScaleTweenClip::Evaluate(float progress) const {
    const Vector3 fractions(XInterpolation.Evaluate(progress), YInterpolation.Evaluate(progress),
                            ZInterpolation.Evaluate(progress));
    // Works per axis: from (1, 1, 1) to (3, 3, 3) with fractions (0.5, 1, 0) it gives (2, 3, 1).
    // Nothing is clamped here, so a curve value above 1 goes past `EndScale`.
    return StartScale + (EndScale - StartScale) * fractions;
}

std::unique_ptr<TrackMixer> TweenScaleTrack::CreateMixer() const {
    return std::make_unique<ScaleTweenMixerBehaviour>();
}

} // namespace Quenlo::Timeline
