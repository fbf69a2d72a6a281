#pragma once

#include "engine/timeline/tracks/ActivationTrack.h"

namespace Quenlo::Timeline {

class RendererClip final : public Engine::Clip {
    QN_TYPE(RendererClip, Engine::Clip);

    bool CanExtrapolate() const override { return false; }
};

/// Keeps the bound renderer enabled exactly while one of its clips is active.
class RendererTrack final : public Engine::Track {
    QN_TYPE(RendererTrack, Engine::Track);

    Engine::PostPlaybackState AfterPlayback = Engine::PostPlaybackState::LeaveAsIs;

    std::unique_ptr<Engine::TrackMixer> CreateMixer() const override;

    static void Describe(FieldTable<RendererTrack>& table);
};

} // namespace Quenlo::Timeline
