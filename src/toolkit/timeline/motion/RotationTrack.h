#pragma once

#include "engine/timeline/Track.h"

namespace Quenlo::Timeline {

/// Whether the object turns back when the graph goes.
enum class RotationTrackExtrapolateBehaviour { Reset, Hold };

/// Turns the bound object by its first active `RotationClip`. Every clip starts from the rotation that the track found.
class RotationTrack final : public Engine::Track {
    QN_TYPE(RotationTrack, Engine::Track);

    RotationTrackExtrapolateBehaviour ExtrapolateBehaviour = RotationTrackExtrapolateBehaviour::Reset;
    bool UseWorldTransform = false;

    std::unique_ptr<Engine::TrackMixer> CreateMixer() const override;

    static void Describe(FieldTable<RotationTrack>& table);
};

} // namespace Quenlo::Timeline
