/*
 * Works out where a clip puts its object at a given progress. The position left by the earlier
 * clips is passed in: a tween falls back on it for an unset end, an offset adds to it, and curves
 * ignore it. No result is kept between calls, so referenced objects are read afresh each time.
 */
#include "toolkit/timeline/motion/PositionClips.h"

#include "core/math/Scalars.h"
#include "toolkit/timeline/motion/PoseSpace.h"

namespace Quenlo::Timeline {

using namespace Engine;

void PositionTweenClip::Describe(FieldTable<PositionTweenClip>& table) {
    table.Field("start", &PositionTweenClip::From);
    table.Field("end", &PositionTweenClip::To);
    table.Field("xExtrapolation", &PositionTweenClip::XExtrapolation);
    table.Field("yExtrapolation", &PositionTweenClip::YExtrapolation);
    table.Field("zExtrapolation", &PositionTweenClip::ZExtrapolation);
    table.Field("interpolation", &PositionTweenClip::Interpolation);
}

Vector3 PositionTweenClip::EvaluateInput(const Vector3& lastPosition, bool isLocal, float progress) const {
    const auto locate = [&](const SceneReference& reference) {
        const SceneObject* object = reference.GetSceneObject();
        return object ? PositionOf(*object, isLocal) : lastPosition;
    };
    const float fraction = Interpolation.Evaluate(progress);
    // The detour is looked up by the eased fraction, not by the raw progress: if `Interpolation`
    // turns 0.5 into 0.25, the three curves are read at 0.25.
    const Vector3 detour(XExtrapolation.Evaluate(fraction), YExtrapolation.Evaluate(fraction),
                         ZExtrapolation.Evaluate(fraction));
    // Unclamped, so that an interpolation curve may overshoot: from x = 0 to x = 10, a fraction of
    // 1.2 gives 12 before the detour.
    return LerpUnclamped(locate(From), locate(To), fraction) + detour;
}

void PositionOffsetClip::Describe(FieldTable<PositionOffsetClip>& table) {
    table.Field("offset", &PositionOffsetClip::Offset);
    table.Field("interpolation", &PositionOffsetClip::Interpolation);
}

Vector3 PositionOffsetClip::EvaluateInput(const Vector3& lastPosition, bool, float progress) const {
    // From x = 3 with an offset of 4, a curve value of 0.5 gives 5.
    return lastPosition + Offset * Interpolation.Evaluate(progress);
}

void PositionCurvesClip::Describe(FieldTable<PositionCurvesClip>& table) {
    table.Field("x", &PositionCurvesClip::X);
    table.Field("y", &PositionCurvesClip::Y);
    table.Field("z", &PositionCurvesClip::Z);
}

Vector3 PositionCurvesClip::EvaluateInput(const Vector3&, bool, float progress) const {
    return {X.Evaluate(progress), Y.Evaluate(progress), Z.Evaluate(progress)};
}

} // namespace Quenlo::Timeline
