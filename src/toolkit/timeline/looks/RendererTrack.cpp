/*
 * Enables the bound renderer on frames with an active clip and disables it on the others. The
 * state found at the start is kept, and is combined with the track's setting at the end to decide
 * what the renderer is left with.
 */
#include "toolkit/timeline/looks/RendererTrack.h"

#include "engine/render/Renderer.h"
#include "toolkit/timeline/MixerBehaviourBase.h"

namespace Quenlo::Timeline {

using namespace Engine;

namespace {

class RendererMixerBehaviour final : public MixerBehaviourBase<RendererClip, Renderer> {
public:
    explicit RendererMixerBehaviour(PostPlaybackState afterPlayback) : afterPlayback(afterPlayback) {}

private:
    void Remember(Renderer& renderer) override { defaultState = renderer.IsEnabled(); }
    void Apply(Renderer& renderer, const TimelineFrame&) override {
        // With no clips the renderer is not touched during playback.
        if (!clips.empty())
            renderer.SetEnabled(IsAnyClipActive());
    }

    void Restore(Renderer& renderer) override {
        // An empty result leaves the renderer as the last frame set it.
        if (const std::optional<bool> enabled = GetStateAfterPlayback(afterPlayback, defaultState))
            renderer.SetEnabled(*enabled);
    }

    PostPlaybackState afterPlayback;
    bool defaultState = false;
};

} // namespace

void RendererTrack::Describe(FieldTable<RendererTrack>& table) {
    table.Field("postPlaybackState", &RendererTrack::AfterPlayback);
}

std::unique_ptr<TrackMixer> RendererTrack::CreateMixer() const {
    return std::make_unique<RendererMixerBehaviour>(AfterPlayback);
}

} // namespace Quenlo::Timeline
