#pragma once

#include "engine/audio/SoundNames.h"
#include "engine/scene/Component.h"

#include <vector>

namespace Quenlo::Vantrel {
class EraCatalogEntry;
}

namespace Quenlo::Vantrel::Runner {

/// Holds the sound banks of a run and switches between the tunes of its era. A tune that the era lacks changes nothing.
class RunnerMusicComponent final : public Engine::Component {
    QN_TYPE(RunnerMusicComponent, Component);

    /// The banks of the other screens make room for the run's, and come back afterwards.
    void LoadRunnerSoundBanks() const;
    void UnloadRunnerSoundBanks() const;
    /// Takes the era's bank and tunes in place of the last one's.
    void LoadEraSoundBank(const EraCatalogEntry& era);
    void UnloadEraSoundBank() const { eraSoundBank.Unload(); }

    void TriggerMainPathMusicState() { PlayPathMusic(&RunnerMusicComponent::mainPathMusicState); }
    void TriggerSpecialPathMusicState() { PlayPathMusic(&RunnerMusicComponent::specialPathMusicState); }
    void TriggerSpecialPath2MusicState() { PlayPathMusic(&RunnerMusicComponent::specialPath2MusicState); }
    void TriggerUnlockMusicStateEvent() { PlayPathMusic(&RunnerMusicComponent::unlockMusicState); }
    void TriggerDeathMusicStateEvent() const { deathMusicState.Set(); }
    void TriggerExitMusicStateEvent() const { exitMusicState.Set(); }
    /// Goes back to the last tune that was neither the death's nor the exit's.
    void TriggerPreviousMusicState();

    static void Describe(FieldTable<RunnerMusicComponent>& table);

private:
    /// Which of the era's tunes, whatever the era.
    using RunnerMusicState = Engine::SoundState RunnerMusicComponent::*;

    void PlayPathMusic(RunnerMusicState state);

    std::vector<Engine::SoundBankName> runnerSoundBanks;
    std::vector<Engine::SoundBankName> nonRunnerSoundBanks;

    Engine::SoundBankName eraSoundBank;
    Engine::SoundState mainPathMusicState;
    Engine::SoundState specialPathMusicState;
    Engine::SoundState specialPath2MusicState;
    Engine::SoundState deathMusicState;
    Engine::SoundState exitMusicState;
    Engine::SoundState unlockMusicState;
    RunnerMusicState previousMusicState = nullptr;
};

} // namespace Quenlo::Vantrel::Runner
