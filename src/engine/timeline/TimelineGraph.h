#pragma once

#include "engine/timeline/MarkerQueue.h"
#include "engine/timeline/TimelineAsset.h"
#include "engine/timeline/TrackMixer.h"

namespace Quenlo::Engine {

/// A timeline made ready for one director: a mixer per track that was not muted when it was built, and their markers.
/// A mixer may call code that stops the director, so whoever calls into a graph keeps it alive meanwhile.
class TimelineGraph {
public:
    TimelineGraph(std::shared_ptr<const TimelineAsset> timeline, Director& director);

    const double Duration;
    double Speed = 1;
    MarkerQueue Markers;

    void Start();
    void Evaluate(const TimelineFrame& frame);
    void Rebind(const Track& output);
    void Pause();
    void Stop();
    /// The last call that a graph gets.
    void Drop();

private:
    struct Node {
        std::unique_ptr<TrackMixer> Mixer;
        const Track* Output = nullptr;
    };

    void AddOutputs(const Track::List& tracks);
    void AddTrack(const Track& track, std::unique_ptr<TrackMixer> mixer, const Track& output);
    void Tell(void (TrackMixer::*hook)());

    std::shared_ptr<const TimelineAsset> timeline;
    Director& director;
    std::vector<Node> nodes;
    /// Counts evaluations and the drop: an evaluation that a later one has overtaken goes no further.
    uint32_t generation = 0;
};

} // namespace Quenlo::Engine
