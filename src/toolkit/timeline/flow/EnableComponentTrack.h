#pragma once

#include "engine/timeline/Track.h"

namespace Quenlo::Timeline {

class EnableComponentTrackClip final : public Engine::Clip {
    QN_TYPE(EnableComponentTrackClip, Engine::Clip);
};

/// Keeps the bound component enabled exactly while one of its clips is active, and leaves it as it was found.
/// A `BooleanUpdateComponent` is told the status instead, and true at the end.
class EnableComponentTrack final : public Engine::Track {
    QN_TYPE(EnableComponentTrack, Engine::Track);

    std::unique_ptr<Engine::TrackMixer> CreateMixer() const override;
};

} // namespace Quenlo::Timeline
