#pragma once

#include "engine/audio/SoundNames.h"
#include "runner/placeables/PlaceableWith.h"
#include "runner/placeables/triggers/PlaceableTrigger.h"
#include "runner/placeables/triggers/SlowMotion.h"

namespace Quenlo::Vantrel::Runner {

class PlaceableSlowMoTrigger final : public PlaceableWith<SlowMoTriggerData, PlaceableTrigger> {
    QN_TYPE(PlaceableSlowMoTrigger, PlaceableWith);

    void PlayOnSlowMotionStartEvent() const;
    void PlayOnSlowMotionEndEvent() const;

    static void Describe(FieldTable<PlaceableSlowMoTrigger>& table);

private:
    Ref<Engine::SceneObject> audioEmitter;
    Engine::SoundEvent startSlowMotionSoundEvent;
    Engine::SoundEvent endSlowMotionSoundEvent;
};

/// Bends time into slow motion and back. It waits out a pause, and never leaves the run slow behind it.
class SlowMoTriggerController final : public PlaceableController<PlaceableSlowMoTrigger, OneShotTriggerController> {
public:
    void OnUpdate(float deltaTime) override;
    void OnExit() override { slowMotion.Abort(); }

private:
    void Fire(Engine::SceneObject&) override { slowMotion.Start(); }

    SlowMotion slowMotion;
};

} // namespace Quenlo::Vantrel::Runner
