/*
 * Turns the track tree into a flat list of mixers, parents before children, and passes frames and
 * changes of playback on to them. Frames visit the mixers in list order, `Tell` in reverse. The
 * list is filled only during construction, so a mixer may call back into the graph without
 * upsetting a loop over it.
 */
#include "engine/timeline/TimelineGraph.h"

#include "engine/timeline/Director.h"

namespace Quenlo::Engine {

// `Duration` is declared before `timeline`, so it is read before `source` is moved from. With the
// members swapped it would be read through an empty pointer.
TimelineGraph::TimelineGraph(std::shared_ptr<const TimelineAsset> source, Director& director)
    : Duration(source->GetDuration()), timeline(std::move(source)), director(director) {
    AddOutputs(timeline->Tracks);
}

void TimelineGraph::AddOutputs(const Track::List& tracks) {
    for (const std::unique_ptr<Track>& track : tracks) {
        if (track->IsMuted)
            continue;
        if (dynamic_cast<const GroupTrack*>(track.get()))
            AddOutputs(track->Children);
        else
            AddTrack(*track, track->CreateMixer(), *track);
    }
}

void TimelineGraph::AddTrack(const Track& track, std::unique_ptr<TrackMixer> mixer, const Track& output) {
    if (mixer) {
        mixer->Load(track, director);
        nodes.push_back({std::move(mixer), &output});
    }
    for (const std::unique_ptr<Marker>& marker : track.Markers)
        Markers.Add(*marker, output);
    // The output is handed down unchanged, so a whole branch reads one binding and `Rebind`
    // reaches all its mixers.
    for (const std::unique_ptr<Track>& child : track.Children)
        if (!child->IsMuted)
            AddTrack(*child, track.CreateChildMixer(*child), output);
}

void TimelineGraph::Evaluate(const TimelineFrame& frame) {
    const uint32_t ownGeneration = ++generation;
    for (const Node& node : nodes) {
        node.Mixer->MoveClipsTo(frame.Time, frame.Time >= Duration);
        Guarded([&] { node.Mixer->Mix(frame, director.GetBinding(*node.Output).Get()); });
        // The mixer may have caused another evaluation or the drop of the graph; going on would
        // show an outdated frame over it.
        if (generation != ownGeneration)
            return;
    }
    Tell(&TrackMixer::WhenMixed);
}

void TimelineGraph::Start() {
    Tell(&TrackMixer::WhenStarted);
}

void TimelineGraph::Rebind(const Track& output) {
    for (const Node& node : nodes)
        if (node.Output == &output)
            Guarded([&] { node.Mixer->WhenRebound(); });
}

void TimelineGraph::Pause() {
    Tell(&TrackMixer::WhenPaused);
}

void TimelineGraph::Stop() {
    Tell(&TrackMixer::WhenStopped);
}

void TimelineGraph::Drop() {
    ++generation;
    Tell(&TrackMixer::WhenDropped);
}

void TimelineGraph::Tell(void (TrackMixer::*hook)()) {
    // Last track first, so that tracks which changed the same thing undo it in the right order.
    for (const Node& node : nodes | std::views::reverse)
        Guarded([&] { (*node.Mixer.*hook)(); });
}

} // namespace Quenlo::Engine
