#pragma once

#include "engine/timeline/Track.h"

namespace Quenlo::Engine {

/// What a track that switches something on and off leaves behind when its graph goes.
enum class PostPlaybackState { Active, Inactive, Revert, LeaveAsIs };

/// The state to leave behind, given the one that the track found; none for `LeaveAsIs`.
std::optional<bool> GetStateAfterPlayback(PostPlaybackState rule, bool stateBefore);

/// Keeps the bound scene object active exactly while one of its clips, which are plain `Clip`s, is.
class ActivationTrack final : public Track {
    QN_TYPE(ActivationTrack, Track);

    PostPlaybackState AfterPlayback = PostPlaybackState::LeaveAsIs;

    std::unique_ptr<TrackMixer> CreateMixer() const override;

    static void Describe(FieldTable<ActivationTrack>& table);
};

} // namespace Quenlo::Engine
