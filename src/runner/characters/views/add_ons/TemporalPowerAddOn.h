#pragma once

#include "core/events/Delegate.h"
#include "engine/audio/SoundNames.h"
#include "runner/characters/views/add_ons/CharacterAddOn.h"

namespace Quenlo::Engine {
class Director;
}

namespace Quenlo::Vantrel::Runner {

/// The look of a power-up: it arrives, loops, warns that it is running out, and may end in a one-off effect, as the
/// shield does when it takes a hit. Each timeline and each sound is optional.
class TemporalPowerAddOn final : public CharacterAddOn {
    QN_TYPE(TemporalPowerAddOn, CharacterAddOn);

    /// One that is showing starts afresh, without its start sounds.
    void Activate(const CharacterArmatureComponent& armature) override;
    void Deactivate() override;
    /// A warning gives way to the loop, and can come again after the pause.
    void Pause(bool isPaused) override;

    void SetRemainingTime(float seconds);
    /// Once the effect has played, calls back and hides the add-on.
    void OnEffect(const Callback<>& whenPlayed);
    /// Hides the add-on as soon as no warning is playing.
    void EndEffect();

    static void Describe(FieldTable<TemporalPowerAddOn>& table);

private:
    void Update() override;

    void RestartTimelines();
    void StopAllTimelines();
    void StartEffectSfx() const;
    void StopEffectSfx() const;

    Ref<Engine::Director> activationTimeline;
    Ref<Engine::Director> loopTimeline;
    /// The warning.
    Ref<Engine::Director> deactivationTimeline;
    Ref<Engine::Director> onEffectTimeline;
    /// Seconds before the end.
    float warningTime = 4;
    Engine::SoundEvent startEffectSfxEvent;
    Engine::SoundEvent startLoopEffectSfxEvent;
    Engine::SoundEvent stopLoopEffectSfxEvent;
    Engine::SoundEvent stopEffectSfxEvent;

    Callback<> onEffectAction;
    bool warningStage = false;
    bool onEffectState = false;
    bool endStage = false;
    bool paused = false;
    bool isActive = false;
};

} // namespace Quenlo::Vantrel::Runner
