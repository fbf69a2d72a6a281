/*
 * Turns sound switches into named audio events and states. Music and effects act through a
 * controller and can be written to the user's settings, while the global mute is process-wide,
 * shared by all controllers and never saved here.
 */
#include "settings/AudioController.h"

#include "core/object/ProcessWide.h"
#include "engine/audio/Audio.h"
#include "model/data/VtVantrelUser.h"
#include "model/logic/UserContext.h"

namespace Quenlo::Vantrel {

using namespace Engine;

namespace {

struct GlobalMute {
    bool IsGlobalAudioEnabled = true;
    bool GlobalAudioEnabledOnDialogCreation = true;
};

// The member pointer picks which switch to change, so both settings share one way of being set and
// then saved.
void SaveSwitch(const UserContext& userContext, bool SettingsData::* setting, bool enabled) {
    userContext.GetUser().Settings.*setting = enabled;
    userContext.SaveUser();
}

} // namespace

void AudioController::Init() {
    const SettingsData& settings = userContext.GetUser().Settings;
    // The values come straight from the settings, so saving them again would be a needless write.
    EnableMusic(settings.MusicEnabled, false);
    EnableSoundEffects(settings.SoundEffectsEnabled, false);
}

void AudioController::EnableMusic(bool enabled, bool save) {
    Audio::Post(enabled ? "Resume_Music" : "Pause_Music", source);
    if (save)
        SaveSwitch(userContext, &SettingsData::MusicEnabled, enabled);
}

void AudioController::EnableSoundEffects(bool enabled, bool save) {
    Audio::SetState(enabled ? "Mute_Unmute_SFX/Unmute_SFX" : "Mute_Unmute_SFX/Mute_SFX");
    if (save)
        SaveSwitch(userContext, &SettingsData::SoundEffectsEnabled, enabled);
}

void AudioController::PauseGlobal(bool paused) {
    if (source)
        Audio::Post(paused ? "Pause_Global" : "Resume_Global", source);
}

bool AudioController::IsGlobalAudioEnabled() {
    return ProcessWide<GlobalMute>().IsGlobalAudioEnabled;
}

void AudioController::EnableGlobalAudio(bool enabled) {
    ProcessWide<GlobalMute>().IsGlobalAudioEnabled = enabled;
    Audio::SetState(enabled ? "Global_State/Global_Unmute" : "Global_State/Global_Mute");
}

void AudioController::EnableGlobalAudioOnDialog(bool enabled) {
    bool& before = ProcessWide<GlobalMute>().GlobalAudioEnabledOnDialogCreation;
    // Read before EnableGlobalAudio below overwrites it. If sound was already off, a mute stores
    // false, and the later true gives true && false: sound stays off after the dialog. With no
    // mute before it, the initial true lets sound on.
    if (!enabled)
        before = IsGlobalAudioEnabled();
    EnableGlobalAudio(enabled && before);
}

void AudioController::StopRunnerLoopingSounds(const Ref<SceneObject>& emitter) {
    Audio::Post("Stop_All_Loop_Runner", emitter);
}

void AudioController::StopSfx(const Ref<SceneObject>& emitter) {
    Audio::Post("Stop_All_SFX_Global", emitter);
}

void AudioController::StopCharacterVoices(const Ref<SceneObject>& emitter) {
    Audio::Post("Stop_Character_Global", emitter);
}

} // namespace Quenlo::Vantrel
