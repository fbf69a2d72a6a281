#pragma once

#include "core/math/Curve.h"
#include "engine/timeline/Track.h"

namespace Quenlo::Timeline {

/// Goes from one local scale to another, along a curve per axis.
class ScaleTweenClip final : public Engine::Clip {
    QN_TYPE(ScaleTweenClip, Engine::Clip);

    Vector3 EndScale;
    Vector3 StartScale;
    Curve XInterpolation = Curve::Linear(0, 0, 1, 1);
    Curve YInterpolation = Curve::Linear(0, 0, 1, 1);
    Curve ZInterpolation = Curve::Linear(0, 0, 1, 1);

    Vector3 Evaluate(float progress) const;

    static void Describe(FieldTable<ScaleTweenClip>& table);
};

/// Scales the bound object by its first active clip, and gives it its own scale back when the graph goes.
class TweenScaleTrack final : public Engine::Track {
    QN_TYPE(TweenScaleTrack, Engine::Track);

    std::unique_ptr<Engine::TrackMixer> CreateMixer() const override;
};

} // namespace Quenlo::Timeline
