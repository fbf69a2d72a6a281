#pragma once

#include "engine/audio/SoundLibrary.h"
#include "engine/audio/SoundOutput.h"
#include "engine/audio/SoundVariations.h"
#include "engine/audio/Voice.h"

#include <algorithm>
#include <functional>
#include <list>
#include <set>

namespace Quenlo::Engine {

/// What stands behind `Audio`: the loaded banks, the states and switches, and the voices that are playing.
class Mixer {
public:
    /// The speakers close first, so that nobody hears the voices being cut off.
    ~Mixer() { Output.SetSpeakers(nullptr); }

    bool HasBank(const std::string& name) const { return library.Contains(name); }
    void AddBank(const std::string& name, std::shared_ptr<const SoundBank> bank);
    void RemoveBank(const std::string& name);

    void Post(const std::string& event, const Ref<SceneObject>& emitter);
    void Play(const std::shared_ptr<const Sound>& sound, VoiceStart start);
    void ForVoicesOf(const std::string& event, const Ref<SceneObject>& emitter, const std::function<void(Voice&)>& act);

    void SetState(const SoundState& state);
    bool IsCurrent(const SoundState& state) const;
    void SetSwitch(const SoundSwitch& value, const Ref<SceneObject>& emitter);

    /// It brings in the layers of the tunes. What is below 0 or above 1 counts as that.
    void SetIntensity(float value) { intensity = std::clamp(value, 0.0f, 1.0f); }

    void Update(float seconds);

    /// Empty when no tune is to be heard.
    std::string GetMusic() const;

    /// Declared first because the voices must go before it does.
    SoundOutput Output;

private:
    struct SwitchSetting {
        Ref<SceneObject> Emitter;
        SoundSwitch Value;
    };

    /// What a bus and those above it do to a voice.
    struct BusEffect {
        float Volume = 1;
        bool IsPaused = false;
    };

    void Perform(const SoundAction& action, const std::string& event, const Ref<SceneObject>& emitter);
    void StopWhere(float fadeSeconds, const std::function<bool(const Voice&)>& isChosen);
    void MakeRoomFor(const Sound& sound);
    void ChangeMusic(const MusicCue& cue);
    int GetHarmony() const;
    bool HasSwitch(const Ref<SceneObject>& emitter, const SoundSwitch& value) const;
    BusEffect GetBusEffect(const Voice& voice) const;
    bool UpdateVoice(Voice& voice, float seconds, const Ref<SceneObject>& listener);

    SoundLibrary library;
    SoundVariations variations;
    /// Oldest first.
    std::list<Voice> voices;
    std::vector<SoundState> states;
    std::vector<SwitchSetting> switches;
    std::set<std::string> pausedBuses;
    /// Where each tune goes on when it is played again, by its sound.
    std::map<std::string, size_t> nextSections;
    float intensity = 0;
    double time = 0;
};

} // namespace Quenlo::Engine
