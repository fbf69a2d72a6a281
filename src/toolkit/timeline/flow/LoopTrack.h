#pragma once

#include "engine/timeline/TimelineFrame.h"
#include "engine/timeline/Track.h"

namespace Quenlo::Timeline {

/// A section of the timeline that playback repeats.
class LoopTrackClip final : public Engine::Clip {
    QN_TYPE(LoopTrackClip, Engine::Clip);

    /// How often playback jumps back to the start; for ever when negative.
    int Repeat = 0;

    bool CanExtrapolate() const override { return false; }
    /// For a graph's copy, once per frame: counts a jump if one is due. It looks a frame ahead, so that what follows
    /// the clip is never shown in between.
    bool TakeJump(const Engine::TimelineFrame& frame);

    static void Describe(FieldTable<LoopTrackClip>& table);

private:
    int counter = 0;
    /// Lets a long frame that overshoots the end still jump back.
    bool wasPlaying = false;
};

/// Plays `LoopTrackClip`s on its own director, and takes no binding. Dropping its graph rewinds the director to 0.
class LoopTrack final : public Engine::Track {
    QN_TYPE(LoopTrack, Engine::Track);

    std::unique_ptr<Engine::TrackMixer> CreateMixer() const override;
};

} // namespace Quenlo::Timeline
