#pragma once

#include "engine/audio/SoundNames.h"
#include "engine/scene/Component.h"

namespace Quenlo::Engine {

/// Marks an object as the place that sounds are posted on, so that fields can link to it and searches find it.
class SoundEmitter : public Component {
    QN_TYPE(SoundEmitter, Component);

    void Post(const SoundEvent& event) const;

    /// Animation events and signals may call "Post".
    static void Describe(FieldTable<SoundEmitter>& table);
};

/// The ears. Of those that are enabled the youngest hears; with none, distance and side make no difference.
class SoundListener : public Component {
    QN_TYPE(SoundListener, Component);

    static Ref<SceneObject> FindCurrent();

protected:
    void WhenEnabled() override;
    void WhenDisabled() override;
};

void RegisterAudioTypes();

} // namespace Quenlo::Engine
