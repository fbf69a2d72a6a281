#pragma once

#include "engine/audio/SoundNames.h"
#include "engine/scene/Component.h"

namespace Quenlo::Vantrel::Runner {

/// Lets a developer hear a whole scene with one value of a sound switch.
class AudioSwitchEditor final : public Engine::Component {
    QN_TYPE(AudioSwitchEditor, Engine::Component);

    void SetSwitchToAudioEmitters();

    static void Describe(FieldTable<AudioSwitchEditor>& table);

private:
    Engine::SoundSwitch audioSwitch;
};

} // namespace Quenlo::Vantrel::Runner
