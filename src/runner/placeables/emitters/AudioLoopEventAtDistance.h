#pragma once

#include "engine/audio/SoundNames.h"
#include "runner/placeables/PlaceableController.h"
#include "runner/placeables/PlaceableWith.h"

namespace Quenlo::Vantrel::Runner {

class AudioLoopEventAtDistanceData final : public PlaceableData {
    QN_TYPE(AudioLoopEventAtDistanceData, PlaceableData);

    bool Mute = false;
    /// Along the track; a negative one is reached after the character has passed.
    float PlayDistance = 0;
    float StopDistance = 0;

    static void Describe(FieldTable<AudioLoopEventAtDistanceData>& table);
};

/// A sound that loops while the character is near, and never outlasts the view's time on the track.
/// A placement can only mute it.
class PlaceableAudioLoopEventAtDistance final : public PlaceableWith<AudioLoopEventAtDistanceData> {
    QN_TYPE(PlaceableAudioLoopEventAtDistance, PlaceableWith);

    void PostPlayEvent();
    void PostStopEvent();

    static void Describe(FieldTable<PlaceableAudioLoopEventAtDistance>& table);

private:
    void Apply(const Record& record) override { Data.Mute = record.Mute; }
    void WhenDisabled() override;
    bool IsAudible() const { return !Data.Mute && audioEmitter; }

    Engine::SoundEvent playSoundEvent;
    Engine::SoundEvent stopSoundEvent;
    Ref<Engine::SceneObject> audioEmitter;
    bool active = false;
};

class AudioLoopEventAtDistanceController final : public PlaceableController<PlaceableAudioLoopEventAtDistance> {
public:
    void OnUpdate(float deltaTime) override;
    void OnExit() override;

private:
    bool playEventPosted = false;
    bool stopEventPosted = false;
};

} // namespace Quenlo::Vantrel::Runner
