#pragma once

#include "core/events/Delegate.h"
#include "core/fields/FieldTable.h"
#include "core/math/Color.h"
#include "core/math/Scalars.h"

namespace Quenlo::Timeline {

/// What a `TweenValueTrack` is bound to: code gives the two ends and hears the value, the timeline gives the timing.
/// Despite its name it is no track. The director does not own it, so whoever made it must keep it.
class TweenTrack : public Object {
    QN_TYPE(TweenTrack, Object);

    /// A `fraction` outside 0..1 goes beyond the ends.
    virtual void InterpolateValue(float fraction) const = 0;
};

template <class T>
class TweenTrackOf final : public TweenTrack {
public:
    Callback<T> UpdateDelegate;
    T FinalValue = T() * 0.f;
    T StartValue = T() * 0.f;

    void InterpolateValue(float fraction) const override {
        UpdateDelegate(LerpUnclamped(StartValue, FinalValue, fraction));
    }
};

using FloatTweenTrack = TweenTrackOf<float>;
using ColorTweenTrack = TweenTrackOf<Color>;
using Vector2TweenTrack = TweenTrackOf<Vector2>;
using Vector3TweenTrack = TweenTrackOf<Vector3>;

} // namespace Quenlo::Timeline
