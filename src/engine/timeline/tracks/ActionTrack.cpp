/*
 * Turns the activity of clips into alternating calls for entering and leaving. On each frame it
 * first leaves the clips that are over and then enters the active ones, provided the director is
 * playing. Pausing or dropping the graph leaves whatever is still entered.
 */
#include "engine/timeline/tracks/ActionTrack.h"

#include "engine/timeline/Director.h"
#include "engine/timeline/TrackMixer.h"

#include <algorithm>

namespace Quenlo::Engine {
namespace {

class ActionMixer final : public MixerOf<ActionClip> {
    void Mix(const TimelineFrame&, Object*) override {
        progressInside.resize(clips.size());
        for (size_t index = 0; index < clips.size(); ++index)
            if (!clips[index]->IsActive())
                Leave(index);
        for (size_t index = 0; index < clips.size(); ++index)
            if (clips[index]->IsActive() && GetDirector().IsPlaying())
                Enter(index);
    }

    void WhenPaused() override { LeaveAll(); }
    void WhenDropped() override { LeaveAll(); }

    void Enter(size_t index) {
        ActionClip& clip = GetClips()[index];
        // Progress is stored on every frame inside the clip, but the hook runs only when the slot
        // was empty before.
        if (!std::exchange(progressInside[index], clip.GetProgress()))
            clip.WhenEntered(GetDirector());
    }

    void Leave(size_t index) {
        ActionClip& clip = GetClips()[index];
        // Emptying the slot first makes a second leave do nothing. The larger progress counts:
        // with 0.4 stored and a clip that now reads 0, the hook gets 0.4.
        if (const std::optional<float> progress = std::exchange(progressInside[index], std::nullopt))
            clip.WhenLeft(std::max(*progress, clip.GetProgress()));
    }

    void LeaveAll() {
        // Undoes in reverse order of index, and does nothing before the first mix, when there are
        // no slots yet.
        for (size_t index = progressInside.size(); index > 0; --index)
            Leave(index - 1);
    }

    /// Per clip; absent while playback is outside it.
    std::vector<std::optional<float>> progressInside;
};

} // namespace

std::unique_ptr<TrackMixer> ActionTrack::CreateMixer() const {
    return std::make_unique<ActionMixer>();
}

} // namespace Quenlo::Engine
