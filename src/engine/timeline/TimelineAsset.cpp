/*
 * Derives a timeline's length and its flat list of bindable tracks from the track tree.
 */
#include "engine/timeline/TimelineAsset.h"

#include <algorithm>

namespace Quenlo::Engine {
namespace {

void CollectOutputs(const Track::List& tracks, std::vector<Track*>& outputs) {
    for (const std::unique_ptr<Track>& track : tracks)
        if (dynamic_cast<const GroupTrack*>(track.get()))
            CollectOutputs(track->Children, outputs);
        else
            outputs.push_back(track.get());
}

} // namespace

void TimelineAsset::Describe(FieldTable<TimelineAsset>& table) {
    table.Field("tracks", &TimelineAsset::Tracks);
    table.Field("minimumDuration", &TimelineAsset::MinimumDuration);
}

double TimelineAsset::GetDuration() const {
    // Muted tracks report an end of 0 and add nothing, but the minimum holds even when all are
    // muted.
    double duration = MinimumDuration;
    for (const std::unique_ptr<Track>& track : Tracks)
        duration = std::max(duration, track->GetEnd());
    return duration;
}

std::vector<Track*> TimelineAsset::GetOutputTracks() const {
    std::vector<Track*> outputs;
    CollectOutputs(Tracks, outputs);
    return outputs;
}

} // namespace Quenlo::Engine
