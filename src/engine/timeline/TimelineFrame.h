#pragma once

namespace Quenlo::Engine {

/// One evaluation of a timeline.
struct TimelineFrame {
    /// Where the playhead stands, in seconds.
    double Time = 0;
    /// How far it has played since the last frame, speed included; 0 for a frame evaluated on request.
    double DeltaTime = 0;
    /// The playhead was started or set since the last frame, so this one does not continue it.
    bool IsSeek = false;
    /// The frame belongs to the director's update rather than to a call of `Evaluate`.
    bool IsPlayback = false;
};

} // namespace Quenlo::Engine
