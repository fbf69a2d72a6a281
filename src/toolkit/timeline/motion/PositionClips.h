#pragma once

#include "core/math/Curve.h"
#include "engine/timeline/Clip.h"
#include "engine/timeline/SceneReference.h"

namespace Quenlo::Timeline {

/// What a `TweenPositionTrack` plays.
class PositionClip : public Engine::Clip {
    QN_TYPE(PositionClip, Engine::Clip);

    /// `lastPosition` is where the clips before this one leave the object.
    virtual Vector3 EvaluateInput(const Vector3& lastPosition, bool isLocal, float progress) const = 0;
};

/// Flies between two objects, which may move meanwhile. An end that is not set is the last position.
class PositionTweenClip final : public PositionClip {
    QN_TYPE(PositionTweenClip, PositionClip);

    Engine::SceneReference From;
    Engine::SceneReference To;
    /// Offsets from the straight line, by the fraction of the way.
    Curve XExtrapolation;
    Curve YExtrapolation;
    Curve ZExtrapolation;
    Curve Interpolation = Curve::Linear(0, 0, 1, 1);

    Vector3 EvaluateInput(const Vector3& lastPosition, bool isLocal, float progress) const override;

    static void Describe(FieldTable<PositionTweenClip>& table);
};

/// Moves on from the last position.
class PositionOffsetClip final : public PositionClip {
    QN_TYPE(PositionOffsetClip, PositionClip);

    Vector3 Offset;
    Curve Interpolation = Curve::Linear(0, 0, 1, 1);

    Vector3 EvaluateInput(const Vector3& lastPosition, bool isLocal, float progress) const override;

    static void Describe(FieldTable<PositionOffsetClip>& table);
};

/// Gives the position outright, as a curve per axis over the clip's progress.
class PositionCurvesClip final : public PositionClip {
    QN_TYPE(PositionCurvesClip, PositionClip);

    Curve X;
    Curve Y;
    Curve Z;

    Vector3 EvaluateInput(const Vector3& lastPosition, bool isLocal, float progress) const override;

    static void Describe(FieldTable<PositionCurvesClip>& table);
};

} // namespace Quenlo::Timeline
