#pragma once

#include "engine/audio/SoundNames.h"
#include "runner/placeables/PlaceableWith.h"
#include "runner/placeables/triggers/PlaceableTrigger.h"

namespace Quenlo::Vantrel::Runner {

/// Times are in real seconds.
class SlowMoTriggerData final : public PlaceableData {
    QN_TYPE(SlowMoTriggerData, PlaceableData);

    float TimeScale = 0.3f;
    /// Of the way into slow motion, and of the way out.
    float BendingTime = 0.25f;
    /// From the crossing to the start of the way out.
    float Duration = 1;

    static void Describe(FieldTable<SlowMoTriggerData>& table);
};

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
    void OnExit() override;

private:
    enum class SlowMoState { Inactive, Bend, Slowmo, Out, Done };

    void Fire(Engine::SceneObject&) override { state = SlowMoState::Bend; }
    bool IsUnderWay() const { return state != SlowMoState::Inactive && state != SlowMoState::Done; }
    /// Returns whether it has arrived.
    bool BendTime(float from, float to) const;

    SlowMoState state = SlowMoState::Inactive;
    float timeElapsed = 0;
};

} // namespace Quenlo::Vantrel::Runner
