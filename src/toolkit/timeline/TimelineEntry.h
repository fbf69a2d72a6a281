#pragma once

#include "engine/timeline/Director.h"

namespace Quenlo::Timeline {

/// A director to play, and the tracks to leave out of that one play.
struct TimelineEntry {
    Ref<Engine::Director> Transition;
    /// Names of tracks or groups, at any depth. An empty name is skipped.
    std::vector<std::string> MuteTracks = {};

    /// Plays from the start and returns the seconds that it will take. Afterwards the listed tracks are unmuted.
    float PlayTimelineEntry() const;
    void Stop() const;

    static void Describe(FieldTable<TimelineEntry>& table);

private:
    std::vector<Engine::Track*> FindTracks(const std::string& name) const;
    void SetMuted(bool muted) const;
    void Validate() const;
};

} // namespace Quenlo::Timeline
