/*
 * Swaps sound banks between the run and the other screens, and sets the music state of the current
 * era. LoadEraSoundBank copies the era's states into fields, which the trigger methods then set,
 * so it has to run before a trigger can have an effect for that era.
 */
#include "runner/world/RunnerMusicComponent.h"

#include "engine/audio/Audio.h"
#include "model/config/catalogs/EraCatalog.h"

namespace Quenlo::Vantrel::Runner {

void RunnerMusicComponent::Describe(FieldTable<RunnerMusicComponent>& table) {
    table.Field("runnerSoundBanks", &RunnerMusicComponent::runnerSoundBanks);
    table.Field("nonRunnerSoundBanks", &RunnerMusicComponent::nonRunnerSoundBanks);
}

void RunnerMusicComponent::LoadRunnerSoundBanks() const {
    std::ranges::for_each(runnerSoundBanks, &Engine::SoundBankName::Load);
    std::ranges::for_each(nonRunnerSoundBanks, &Engine::SoundBankName::Unload);
}

void RunnerMusicComponent::UnloadRunnerSoundBanks() const {
    std::ranges::for_each(runnerSoundBanks, &Engine::SoundBankName::Unload);
    // The next screen is heard at once.
    for (const Engine::SoundBankName& bank : nonRunnerSoundBanks)
        Engine::Audio::LoadBank(bank.Name);
}

void RunnerMusicComponent::LoadEraSoundBank(const EraCatalogEntry& era) {
    // Must come before the assignment, which overwrites the only record here of which bank to
    // unload.
    UnloadEraSoundBank();
    eraSoundBank = era.EraSoundBank;
    eraSoundBank.Load();

    mainPathMusicState = era.MainPathMusicState;
    specialPathMusicState = era.SpecialPathMusicState;
    specialPath2MusicState = era.SpecialPath2MusicState;
    deathMusicState = era.DeathMusicState;
    exitMusicState = era.ExitMusicState;
    unlockMusicState = era.UnlockMusicState;
}

void RunnerMusicComponent::TriggerPreviousMusicState() {
    // Null until a first tune has been played through PlayPathMusic.
    if (previousMusicState)
        PlayPathMusic(previousMusicState);
}

void RunnerMusicComponent::PlayPathMusic(RunnerMusicState state) {
    // Checked before remembering, so a tune that the era lacks does not replace the one to go back
    // to.
    if (!(this->*state).IsValid())
        return;
    // Remembers the field, not its value: if the main path's tune was last and a new era is
    // loaded, going back plays the new era's main path tune.
    previousMusicState = state;
    (this->*state).Set();
}

} // namespace Quenlo::Vantrel::Runner
