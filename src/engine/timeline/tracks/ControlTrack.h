#pragma once

#include "engine/timeline/SceneReference.h"
#include "engine/timeline/Track.h"

namespace Quenlo::Engine {

/// While it is active, the directors and particle systems of its source object follow the timeline's clock.
/// A source without any hands the control down to its children.
class ControlClip final : public Clip {
    QN_TYPE(ControlClip, Clip);

    SceneReference SourceObject;
    /// Also keeps the source object active exactly while the clip is.
    bool ActivatesSource = false;

    static void Describe(FieldTable<ControlClip>& table);
};

/// Plays `ControlClip`s, and takes no binding.
class ControlTrack final : public Track {
    QN_TYPE(ControlTrack, Track);

    std::unique_ptr<TrackMixer> CreateMixer() const override;
};

} // namespace Quenlo::Engine
