#pragma once

#include "engine/timeline/Track.h"

namespace Quenlo::Timeline {

/// Plays `ShaderPropertyClip`s on the bound `TimelineShaderComponent`, whose target gets its own material back when the
/// director pauses or stops. A clip whose property the material lacks is skipped.
class ShaderPropertyTrack final : public Engine::Track {
    QN_TYPE(ShaderPropertyTrack, Engine::Track);

    std::unique_ptr<Engine::TrackMixer> CreateMixer() const override;
};

} // namespace Quenlo::Timeline
