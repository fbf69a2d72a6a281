/*
 * Connects scene objects to the audio: an emitter posts events on its owner, and enabled listeners
 * enrol in a process-wide list from which the current one is picked.
 */
#include "engine/audio/SoundComponents.h"

#include "core/object/ProcessWide.h"
#include "engine/audio/Audio.h"
#include "engine/audio/SoundBank.h"
#include "engine/scene/ActiveList.h"
#include "engine/scene/SceneObject.h"

namespace Quenlo::Engine {
namespace {

ActiveList<SoundListener>& GetListeners() {
    return ProcessWide<ActiveList<SoundListener>>();
}

} // namespace

void SoundEmitter::Post(const SoundEvent& event) const {
    event.Post(GetOwner());
}

void SoundEmitter::Describe(FieldTable<SoundEmitter>& table) {
    table.Method("Post",
                 [](SoundEmitter& emitter, const std::string& event) { Audio::Post(event, emitter.GetOwner()); });
}

Ref<SceneObject> SoundListener::FindCurrent() {
    // The last in the list hears. The count is checked first, since 0 - 1 would wrap round in a
    // size_t.
    const size_t count = GetListeners().GetCount();
    return count > 0 ? &GetListeners()[count - 1].GetOwner() : nullptr;
}

void SoundListener::WhenEnabled() {
    GetListeners().Add(*this);
}

void SoundListener::WhenDisabled() {
    GetListeners().Remove(*this);
}

void RegisterAudioTypes() {
    RegisterTypes<SoundBank, SoundEmitter, SoundListener>();
}

} // namespace Quenlo::Engine
