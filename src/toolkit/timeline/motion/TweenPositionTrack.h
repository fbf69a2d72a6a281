#pragma once

#include "engine/timeline/Track.h"

namespace Quenlo::Timeline {

/// Moves the bound object by its first active `PositionClip`, which goes on from where the clips before it end, and
/// puts the object back when the director stops. A UI rectangle keeps its depth.
class TweenPositionTrack final : public Engine::Track {
    QN_TYPE(TweenPositionTrack, Engine::Track);

    /// Positions are relative to the parent instead of the world.
    bool IsLocal = false;

    std::unique_ptr<Engine::TrackMixer> CreateMixer() const override;

    static void Describe(FieldTable<TweenPositionTrack>& table);
};

} // namespace Quenlo::Timeline
