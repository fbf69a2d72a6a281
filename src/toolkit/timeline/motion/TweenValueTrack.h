#pragma once

#include "core/math/Curve.h"
#include "engine/timeline/Track.h"

namespace Quenlo::Timeline {

class TweenValueTrackClip final : public Engine::Clip {
    QN_TYPE(TweenValueTrackClip, Engine::Clip);

    /// From the clip's progress to the fraction of the way between the target's two values.
    Curve InterpolationCurve = Curve::Linear(0, 0, 1, 1);

    static void Describe(FieldTable<TweenValueTrackClip>& table);
};

/// Drives the `TweenTrack` that code has bound to it, once per frame for each active clip.
class TweenValueTrack final : public Engine::Track {
    QN_TYPE(TweenValueTrack, Engine::Track);

    std::unique_ptr<Engine::TrackMixer> CreateMixer() const override;
};

} // namespace Quenlo::Timeline
