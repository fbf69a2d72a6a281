/*
 * Starts a sound when playback is inside a clip and stops it when the clip is over or the graph is
 * dropped. The mixer remembers per clip the emitter that it posted to, so the stop goes to that
 * same object even if the binding has changed since. Markers simply post their sound and keep no
 * record of it.
 */
#include "engine/timeline/tracks/AudioEventTrack.h"

#include "engine/scene/SceneObject.h"
#include "engine/timeline/SceneReference.h"
#include "engine/timeline/TrackMixer.h"

namespace Quenlo::Engine {
namespace {

class AudioEventMixer final : public MixerOf<AudioEventClip> {
    void Mix(const TimelineFrame& frame, Object* binding) override {
        emitters.resize(clips.size());
        for (size_t index = 0; index < clips.size(); ++index)
            if (!clips[index]->IsActive())
                Silence(index);
        for (size_t index = 0; index < clips.size(); ++index)
            if (clips[index]->IsActive() && frame.IsPlayback && !emitters[index]) {
                emitters[index] = Ref<SceneObject>(SceneObjectOf(binding));
                GetClips()[index].Sound.Post(*emitters[index]);
            }
    }

    void WhenDropped() override {
        for (size_t index = 0; index < emitters.size(); ++index)
            Silence(index);
    }

    void Silence(size_t index) {
        const AudioEventClip& clip = GetClips()[index];
        // Taking the record out first means that silencing a clip again, as happens on every
        // inactive frame, does nothing.
        const std::optional<Ref<SceneObject>> emitter = std::exchange(emitters[index], std::nullopt);
        // A destroyed emitter reads as none, which would stop the sound on every other emitter too.
        const bool isEmitterGone = emitter && !*emitter && emitter->GetLifeToken().IsSet();
        if (emitter && !isEmitterGone)
            clip.Sound.Stop(*emitter, clip.FadeOutSeconds);
    }

    /// Where each clip is sounding, if it is.
    std::vector<std::optional<Ref<SceneObject>>> emitters;
};

} // namespace

void AudioEventMarker::Describe(FieldTable<AudioEventMarker>& table) {
    table.Field("sound", &AudioEventMarker::Sound);
}

void AudioEventMarker::Deliver(Director&, Object* binding) const {
    Sound.Post(SceneObjectOf(binding));
}

void AudioEventClip::Describe(FieldTable<AudioEventClip>& table) {
    table.Field("sound", &AudioEventClip::Sound);
    table.Field("fadeOut", &AudioEventClip::FadeOutSeconds);
}

std::unique_ptr<TrackMixer> AudioEventTrack::CreateMixer() const {
    return std::make_unique<AudioEventMixer>();
}

} // namespace Quenlo::Engine
