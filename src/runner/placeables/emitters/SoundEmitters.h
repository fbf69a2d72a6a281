#pragma once

#include "engine/audio/SoundNames.h"
#include "runner/placeables/PlaceableWith.h"
#include "runner/placeables/triggers/PlaceableTrigger.h"

// The placeables that make one sound as the character comes by.
namespace Quenlo::Vantrel::Runner {

class SoundAtDistanceData final : public PlaceableData {
    QN_TYPE(SoundAtDistanceData, PlaceableData);

    /// In a straight line, in any direction.
    float Distance = 5;
    /// Seconds.
    float Delay = 0;
    Engine::SoundEvent SoundEvent;

    static void Describe(FieldTable<SoundAtDistanceData>& table);
};

class PlaceableSoundAtDistance final : public PlaceableWith<SoundAtDistanceData> {
    QN_TYPE(PlaceableSoundAtDistance, PlaceableWith);

    PlaceableType GetEditorType() const override { return PlaceableType::Trigger; }
    void Play() const { Data.SoundEvent.Post(GetOwner()); }
};

/// Plays once, a delay after the character has first come near.
class PlaySoundAtDistanceController final : public PlaceableController<PlaceableSoundAtDistance> {
public:
    void OnUpdate(float deltaTime) override;

private:
    bool shouldPlay = false;
    bool played = false;
    float time = 0;
};

class SoundTriggerData final : public PlaceableData {
    QN_TYPE(SoundTriggerData, PlaceableData);

    Engine::SoundEvent SoundEvent;

    static void Describe(FieldTable<SoundTriggerData>& table);
};

/// Plays for the first runner to enter after each spawn. It needs no controller.
class PlaceableSoundTrigger final : public PlaceableWith<SoundTriggerData, PlaceableTrigger> {
    QN_TYPE(PlaceableSoundTrigger, PlaceableWith);

    void OnSpawn() override { played = false; }
    void WhenTriggerEntered(Engine::BoxCollider& other) override;

private:
    bool played = false;
};

class AudioEventAtDistanceData final : public PlaceableData {
    QN_TYPE(AudioEventAtDistanceData, PlaceableData);

    /// Along the track.
    float Distance = 0;

    static void Describe(FieldTable<AudioEventAtDistanceData>& table);
};

/// Its sound is cut off when it leaves the track. The distance is the template's, whatever a placement says.
class PlaceableAudioEventAtDistance final : public PlaceableWith<AudioEventAtDistanceData> {
    QN_TYPE(PlaceableAudioEventAtDistance, PlaceableWith);

    void PostEvent() const;

    static void Describe(FieldTable<PlaceableAudioEventAtDistance>& table);

private:
    void Apply(const Record&) override {}
    void WhenDisabled() override;

    Engine::SoundEvent soundEvent;
    Ref<Engine::SceneObject> audioEmitter;
};

class AudioEventAtDistanceController final : public PlaceableController<PlaceableAudioEventAtDistance> {
public:
    void OnUpdate(float deltaTime) override;

private:
    bool eventPosted = false;
};

enum class PlaceableSize { Normal, Medium, Big };

class AudioScalableData final : public PlaceableData {
    QN_TYPE(AudioScalableData, PlaceableData);

    Runner::PlaceableSize PlaceableSize = Runner::PlaceableSize::Normal;

    static void Describe(FieldTable<AudioScalableData>& table);
};

/// Makes the sounds of something that is placed in several sizes fit the size.
class PlaceableAudioScalable final : public PlaceableWith<AudioScalableData> {
    QN_TYPE(PlaceableAudioScalable, PlaceableWith);

    void SetPlaceableSizeAudioSwitch() const;

    static void Describe(FieldTable<PlaceableAudioScalable>& table);

private:
    const Engine::SoundSwitch& GetAudioSwitch() const;

    Ref<Engine::SceneObject> audioEmitter;
    Engine::SoundSwitch normalAudioSwitch;
    Engine::SoundSwitch mediumAudioSwitch;
    Engine::SoundSwitch bigAudioSwitch;
};

class AudioScalableController final : public PlaceableController<PlaceableAudioScalable> {
public:
    void OnEnter() override { view->SetPlaceableSizeAudioSwitch(); }
};

} // namespace Quenlo::Vantrel::Runner
