/*
 * Walks the scene root by root and sets the chosen switch on the owner of each emitter found, so
 * an object with two emitters is set twice; the field table exposes the value and the action.
 */
#include "runner/world/editor/AudioSwitchEditor.h"

#include "engine/audio/SoundComponents.h"
#include "engine/scene/Scene.h"

namespace Quenlo::Vantrel::Runner {

using namespace Engine;

void AudioSwitchEditor::SetSwitchToAudioEmitters() {
    for (const std::unique_ptr<SceneObject>& root : GetOwner().GetScene().GetRoots())
        for (const Ref<SoundEmitter>& emitter : root->GetComponentsInChildren<SoundEmitter>())
            audioSwitch.Set(emitter->GetOwner());
}

void AudioSwitchEditor::Describe(FieldTable<AudioSwitchEditor>& table) {
    table.Field("audioSwitch", &AudioSwitchEditor::audioSwitch);
    table.Method("SetSwitchToAudioEmitters", &AudioSwitchEditor::SetSwitchToAudioEmitters);
}

} // namespace Quenlo::Vantrel::Runner
