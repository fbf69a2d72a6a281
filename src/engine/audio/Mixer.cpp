/*
 * Turns events, states and switches into voices and drives them frame by frame. Post looks an
 * event up and performs the actions whose switch fits; Play may drop a sound as a double, or stop
 * an older voice to make room before it adds the new one. States choose the music through
 * ChangeMusic. Voices leave the list only in Update and join at its end, so a search from the
 * front finds the oldest.
 */
#include "engine/audio/Mixer.h"

#include "core/containers/IsListed.h"
#include "core/errors/Exceptions.h"
#include "core/log/Log.h"
#include "engine/audio/AudioMonitor.h"
#include "engine/audio/SoundComponents.h"

#include <algorithm>
#include <cmath>

namespace Quenlo::Engine {
namespace {

/// Stands where the event's name would, on the voices of music cues.
const std::string MusicEvent = "(music)";

constexpr float GivingWaySeconds = 0.03f;
/// A sound that starts again this soon would only be louder, or cut itself off.
constexpr float AtOnceSeconds = 0.04f;
/// But one that comes from so far off that it has less than this share of the loudness drowns nothing.
constexpr float FaintShare = 0.7f;
constexpr float UnloadFadeSeconds = 0.5f;

bool IsMusic(const Voice& voice) {
    return voice.GetEvent() == MusicEvent && !voice.IsStopping() && !voice.IsSetAside();
}

void ReportDamage(const Sound& sound, const FormatException& damage) {
    Log::Error("The sound '{}' is damaged: {}", sound.Name, damage.what());
}

} // namespace

void Mixer::AddBank(const std::string& name, std::shared_ptr<const SoundBank> bank) {
    library.Add(name, bank);
    // A state may have been set before the bank with its cue was added; its music then starts now.
    for (const MusicCue& cue : bank->Music) {
        if (IsCurrent(cue.State))
            ChangeMusic(cue);
    }
}

void Mixer::RemoveBank(const std::string& name) {
    const std::shared_ptr<const SoundBank> bank = library.Remove(name);
    if (!bank)
        return;
    // Only loops are stopped, as they would not end by themselves; what plays once may play out.
    for (const Sound& sound : bank->Sounds) {
        StopWhere(UnloadFadeSeconds,
                  [&](const Voice& voice) { return voice.IsLooping() && voice.GetSound().Name == sound.Name; });
    }
}

void Mixer::Post(const std::string& event, const Ref<SceneObject>& emitter) {
    const SoundEventDefinition* definition = library.FindEvent(event);
    // A name without a definition is taken as that of a sound, played with no fade or delay.
    if (!definition) {
        Perform({.Sound = event}, event, emitter);
        return;
    }
    bool isAnswered = false;
    for (const SoundAction& action : definition->Actions) {
        if (!action.When.IsValid() || HasSwitch(emitter, action.When)) {
            Perform(action, event, emitter);
            isAnswered = true;
        }
    }
    // A timeline may outlive what it speaks through.
    if (!isAnswered && emitter)
        AudioMonitor::OnUnanswered().Raise(event);
}

void Mixer::Play(const std::shared_ptr<const Sound>& sound, VoiceStart start) {
    if (!sound || sound->Clips.empty())
        return;
    const Ref<SceneObject> listener = SoundListener::FindCurrent();
    // With a nearness of 0.8 for the new sound the limit is 0.56: a voice at 0.6 makes it a
    // double, one at 0.5 does not.
    const float faint = FaintShare * GetNearness(*sound, start.Emitter, listener);
    const bool isDoubled = std::ranges::any_of(voices, [&](const Voice& voice) {
        return &voice.GetSound() == sound.get() && !voice.IsLooping() && !voice.IsStopping() &&
               std::abs(voice.GetDelay() - start.Delay) < AtOnceSeconds &&
               GetNearness(*sound, voice.GetEmitter(), listener) >= faint;
    });
    if (isDoubled)
        return;
    // Comes before the voice is added, or the newcomer would be counted among its own rivals, and
    // after the check above, so that a dropped double ends nothing.
    MakeRoomFor(*sound);
    const SoundVariations::Variation variation = variations.Draw(*sound, time, GetHarmony());
    try {
        // Damaged data may throw here. The list is then unchanged, and the caller sees a log entry
        // instead of an exception.
        voices.emplace_back(Output, sound, variation.Clip, std::move(start), variation.Volume, variation.Semitones);
        AudioMonitor::OnSoundStarted().Raise(sound->Name, variation.Key);
    } catch (const FormatException& damage) {
        ReportDamage(*sound, damage);
    }
}

void Mixer::ForVoicesOf(const std::string& event, const Ref<SceneObject>& emitter,
                        const std::function<void(Voice&)>& act) {
    for (Voice& voice : voices) {
        if (voice.GetEvent() == event && voice.IsOn(emitter))
            act(voice);
    }
}

void Mixer::SetState(const SoundState& state) {
    if (IsCurrent(state))
        return;
    std::erase_if(states, [&](const SoundState& other) { return other.GetGroup() == state.GetGroup(); });
    states.push_back(state);
    if (const MusicCue* cue = library.FindCue(state))
        ChangeMusic(*cue);
}

void Mixer::SetSwitch(const SoundSwitch& value, const Ref<SceneObject>& emitter) {
    // Each call also sweeps out the settings of emitters that are gone, which would otherwise pile
    // up.
    std::erase_if(switches, [&](const SwitchSetting& setting) {
        return !setting.Emitter || (setting.Emitter == emitter && setting.Value.GetGroup() == value.GetGroup());
    });
    switches.push_back({emitter, value});
}

void Mixer::Update(float seconds) {
    time += seconds;
    const Ref<SceneObject> listener = SoundListener::FindCurrent();
    voices.remove_if([&](Voice& voice) { return !UpdateVoice(voice, seconds, listener); });
}

std::string Mixer::GetMusic() const {
    const auto playing = std::ranges::find_if(voices, IsMusic);
    if (playing == voices.end())
        return {};
    const BusEffect bus = GetBusEffect(*playing);
    return bus.IsPaused || bus.Volume == 0 ? std::string() : playing->GetSound().Name;
}

void Mixer::Perform(const SoundAction& action, const std::string& event, const Ref<SceneObject>& emitter) {
    switch (action.Kind) {
    case SoundActionKind::Play:
        Play(library.FindSound(action.Sound), {event, emitter, action.Fade, action.Delay});
        break;
    case SoundActionKind::Stop:
        StopWhere(action.Fade,
                  [&](const Voice& voice) { return voice.GetSound().Name == action.Sound && voice.IsOn(emitter); });
        break;
    case SoundActionKind::StopBus:
        StopWhere(action.Fade, [&](const Voice& voice) { return library.IsWithin(voice.GetSound().Bus, action.Bus); });
        break;
    // Only the name is noted; the voices feel it at the next Update. Pausing twice still takes a
    // single resume, since this is a set.
    case SoundActionKind::PauseBus:
        pausedBuses.insert(action.Bus);
        break;
    case SoundActionKind::ResumeBus:
        pausedBuses.erase(action.Bus);
        break;
    }
}

void Mixer::StopWhere(float fadeSeconds, const std::function<bool(const Voice&)>& isChosen) {
    for (Voice& voice : voices) {
        if (isChosen(voice))
            voice.Stop(fadeSeconds);
    }
}

void Mixer::MakeRoomFor(const Sound& sound) {
    const auto isRival = [&](const Voice& voice) { return &voice.GetSound() == &sound && !voice.IsStopping(); };
    const auto oldest = std::ranges::find_if(voices, isRival);
    // With MaxVoices at 4 and four rivals, the oldest gives way and three are left beside the
    // newcomer. The first check matters when MaxVoices is 0, which a count of 0 already reaches.
    if (oldest != voices.end() && std::ranges::count_if(voices, isRival) >= sound.MaxVoices)
        oldest->Stop(GivingWaySeconds);
}

void Mixer::ChangeMusic(const MusicCue& cue) {
    const auto playing = std::ranges::find_if(voices, IsMusic);
    if (playing != voices.end() && playing->GetSound().Name == cue.Sound)
        return;

    // Out of silence a tune starts on its first beat at full strength.
    const float fadeIn = playing != voices.end() ? cue.Fade : 0;
    // Loops are only set aside, so that a later cue for the same sound can take them up; the rest
    // stop for good.
    for (Voice& voice : voices) {
        if (IsMusic(voice))
            voice.IsLooping() ? voice.SetAside(cue.Fade) : voice.Stop(cue.Fade);
    }
    // A voice that waits is preferred to a second one of the same tune. Otherwise the tune starts
    // at its entry in nextSections, 0 on first use. If the library finds no sound, Play returns at
    // once and silence follows.
    const auto waiting = std::ranges::find_if(voices, [&](const Voice& voice) {
        return voice.IsSetAside() && !voice.IsStopping() && voice.GetSound().Name == cue.Sound;
    });
    if (waiting != voices.end())
        waiting->TakeUp(fadeIn);
    else
        Play(library.FindSound(cue.Sound),
             {.Event = MusicEvent, .Fade = fadeIn, .Section = nextSections[cue.Sound], .Intensity = intensity});
}

int Mixer::GetHarmony() const {
    const auto playing = std::ranges::find_if(voices, IsMusic);
    return playing != voices.end() ? playing->GetHarmony() : 0;
}

bool Mixer::IsCurrent(const SoundState& state) const {
    return IsListed(states, state);
}

bool Mixer::HasSwitch(const Ref<SceneObject>& emitter, const SoundSwitch& value) const {
    // The first setting of the group decides, even when it holds another value; the default counts
    // only when the emitter has none, or there is no emitter.
    for (const SwitchSetting& setting : switches) {
        if (emitter && setting.Emitter == emitter && setting.Value.GetGroup() == value.GetGroup())
            return setting.Value == value;
    }
    return library.IsDefault(value);
}

Mixer::BusEffect Mixer::GetBusEffect(const Voice& voice) const {
    BusEffect effect;
    // Volumes multiply on the way up: 0.5 below 0.8 gives 0.4, and one muted bus makes it 0. The
    // walk ends where no bus is found, so a ring of parents would never end.
    for (const SoundBus* bus = library.FindBus(voice.GetSound().Bus); bus; bus = library.FindBus(bus->Parent)) {
        effect.Volume *= IsCurrent(bus->MutedBy) ? 0 : bus->Volume;
        effect.IsPaused |= pausedBuses.contains(bus->Name);
    }
    return effect;
}

bool Mixer::UpdateVoice(Voice& voice, float seconds, const Ref<SceneObject>& listener) {
    const BusEffect bus = GetBusEffect(voice);
    try {
        if (TuneReader* tune = voice.GetTune()) {
            tune->SetIntensity(intensity);
            // Noted each frame, so that the tune can go on from there once this voice is gone and
            // a new one starts.
            nextSections[voice.GetSound().Name] = tune->GetNextSection();
        }
        return voice.Update(seconds, bus.Volume, bus.IsPaused, listener);
    } catch (const FormatException& damage) {
        ReportDamage(voice.GetSound(), damage);
        // Damage met while decoding ends this voice alone, as false makes Update remove it.
        return false;
    }
}

} // namespace Quenlo::Engine
