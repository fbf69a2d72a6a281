#pragma once

#include "engine/timeline/Track.h"

namespace Quenlo::Engine {

/// A clip that needs no track kind of its own: it acts when playback enters it, and undoes that when playback leaves.
/// The two hooks alternate.
class ActionClip : public Clip {
    QN_TYPE(ActionClip, Clip);

    /// The director is playing inside the clip, having come, started or resumed there.
    virtual void WhenEntered(Director& director) = 0;
    /// The playhead has left, or the director has paused or stopped. `progress` is how far through the clip it got.
    virtual void WhenLeft(float progress) = 0;
};

/// Plays `ActionClip`s, and takes no binding.
class ActionTrack final : public Track {
    QN_TYPE(ActionTrack, Track);

    std::unique_ptr<TrackMixer> CreateMixer() const override;
};

} // namespace Quenlo::Engine
