#pragma once

#include "engine/assets/Asset.h"
#include "engine/timeline/Track.h"

namespace Quenlo::Engine {

/// An ordered list of tracks. It knows nothing of the scene, so any number of directors can play it at once.
class TimelineAsset final : public Asset {
    QN_TYPE(TimelineAsset, Asset);

    /// The root tracks, groups included.
    Track::List Tracks;
    /// Seconds. Lets a timeline go on after its last clip.
    double MinimumDuration = 0;

    /// Seconds until the last clip or marker that is not muted is over.
    double GetDuration() const;
    /// The tracks that take a binding, in order: flattened through groups, without the groups, muted ones included.
    std::vector<Track*> GetOutputTracks() const;

    static void Describe(FieldTable<TimelineAsset>& table);
};

} // namespace Quenlo::Engine
