#pragma once

#include "engine/audio/SoundNames.h"
#include "model/config/RunnerCameraType.h"
#include "runner/placeables/PlaceableWith.h"
#include "runner/placeables/triggers/PlaceableTrigger.h"
#include "runner/placeables/triggers/SlowMotion.h"

namespace Quenlo::Vantrel::Runner {

class SlideUnderData final : public SlowMoTriggerData {
    QN_TYPE(SlideUnderData, SlowMoTriggerData);

    RunnerCameraType CameraType = RunnerCameraType::Behind;
    Engine::SoundEvent StartSlideUnderSoundEvent;
    Engine::SoundEvent EndSlideUnderSoundEvent;

    static void Describe(FieldTable<SlideUnderData>& table);
};

/// The place under an obstacle where a slide is shown in slow motion. Its sounds come from its own object.
class PlaceableSlideUnder final : public PlaceableWith<SlideUnderData, PlaceableTrigger> {
    QN_TYPE(PlaceableSlideUnder, PlaceableWith);

    void PlayStartSlideUnderSfx() const { Data.StartSlideUnderSoundEvent.Post(GetOwner()); }
    void PlayEndSlideUnderSfx() const { Data.EndSlideUnderSoundEvent.Post(GetOwner()); }
};

/// Slows time and changes the shot, once, for a character that comes in sliding. Both are put back however it ends.
class SlideUnderController final : public PlaceableController<PlaceableSlideUnder> {
public:
    void OnEnter() override;
    void OnUpdate(float deltaTime) override;
    void OnExit() override;

private:
    void OnPlayerCollision(Engine::SceneObject& runner);

    SlowMotion slowMotion;
};

} // namespace Quenlo::Vantrel::Runner
