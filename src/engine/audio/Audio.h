#pragma once

#include "core/tasks/Task.h"
#include "engine/audio/SoundNames.h"

#include <memory>

namespace Quenlo::Engine {

struct Sound;
class SoundBank;

/// Sound, addressed by name. A name that no loaded bank knows does nothing. Any scene object can be an emitter, without
/// being registered; its loops end when it is destroyed. Sound ignores the time scale and is held while the
/// application is paused. Main thread only.
namespace Audio {

/// The bank with the buses and the global events. With cooked content, it is loaded when sound is first used.
inline constexpr std::string_view CommonBank = "Common";

/// Call before any other use. Without it, or while there is no sound device, the mix goes nowhere.
void UseSpeakers();

/// The RMS, 0 to 1, of the last second that went nowhere.
float GetLevel();

/// Loads the asset "sound/" + `bank`, unless it is loaded. One that is missing or damaged is logged as an error.
void LoadBank(const std::string& bank);
/// Does so in the background, and is heard some frames later, unless the bank has been fetched.
void LoadBankSoon(const std::string& bank);
/// Reads a bank in the background. For as long as the caller keeps the task, loading that bank takes no time.
Task<std::shared_ptr<const SoundBank>> FetchBank(std::string bank);
void AddBank(const std::string& name, std::shared_ptr<const SoundBank> bank);
/// Its music and loops fade out; its other sounds play to their end.
void UnloadBank(const std::string& bank);
bool IsBankLoaded(const std::string& bank);

void Post(const std::string& event, const Ref<SceneObject>& emitter = nullptr);
/// Plays a sound that is in no bank, as if an event of its name had been posted.
void Play(const std::shared_ptr<const Sound>& sound, const Ref<SceneObject>& emitter = nullptr);

/// These act on what the event started on the emitter; without one, wherever it was posted.
void Stop(const std::string& event, const Ref<SceneObject>& emitter = nullptr, float fadeSeconds = 0);
void Pause(const std::string& event, const Ref<SceneObject>& emitter = nullptr);
void Resume(const std::string& event, const Ref<SceneObject>& emitter = nullptr);
bool IsPlaying(const std::string& event, const Ref<SceneObject>& emitter = nullptr);

/// "Group/Value". A state is remembered, so its music starts once its bank is loaded.
void SetState(const std::string& state);
bool IsInState(const std::string& state);

/// From 0 to 1, to which it is held. Tunes have layers that come in as it grows.
void SetIntensity(float value);

/// "Group/Value".
void SetSwitch(const std::string& value, const Ref<SceneObject>& emitter);

} // namespace Audio
} // namespace Quenlo::Engine
