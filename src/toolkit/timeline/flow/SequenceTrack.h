#pragma once

#include "engine/timeline/Track.h"

namespace Quenlo::Timeline {

/// Takes the bound director through its whole timeline, however long the clip is. Its markers and sounds come only
/// when it is played forwards.
class SequenceClip final : public Engine::Clip {
    QN_TYPE(SequenceClip, Engine::Clip);

    bool PlayBackwards = false;

    static void Describe(FieldTable<SequenceClip>& table);
};

/// Bound to another director, which it drives on the manual clock and stops when its own graph goes.
class SequenceTrack final : public Engine::Track {
    QN_TYPE(SequenceTrack, Engine::Track);

    std::unique_ptr<Engine::TrackMixer> CreateMixer() const override;
};

} // namespace Quenlo::Timeline
