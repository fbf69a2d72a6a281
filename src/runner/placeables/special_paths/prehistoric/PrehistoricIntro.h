#pragma once

#include "engine/audio/SoundNames.h"
#include "runner/placeables/special_paths/VehicleIntro.h"

namespace Quenlo::Vantrel::Runner {

class RunnerGorvoVehicleController;

/// The start of the motorbike chase: a bike waits for the character, and Gorvo on his a little further on.
class PlaceableSpecialPathPrehistoricIntro final : public PlaceableVehicleIntro {
    QN_TYPE(PlaceableSpecialPathPrehistoricIntro, PlaceableVehicleIntro);

    /// Where the bike waits, and where the mounting starts and ends.
    Ref<Engine::SceneObject> CharacterIntroAnimationAnchor;
    Ref<Engine::SceneObject> CharacterSwitchToAnimationAnchor;
    Ref<Engine::SceneObject> CharacterFinishAnimationAnchor;
    Ref<Engine::SceneObject> GorvoIntroAnimationAnchor;
    Ref<Engine::SceneObject> CameraZoomInStartPoint;
    /// Flies the intro's shot, which is live for as long as this plays.
    Ref<Engine::Director> CameraTimeline;

    void OnSpawn() override;

    static void Describe(FieldTable<PlaceableSpecialPathPrehistoricIntro>& table);

private:
    /// Once for each spawn, however often the timeline asks.
    void PlayGorvoSfx();

    Ref<Engine::SceneObject> introContainerAudioEmitter;
    Engine::SoundEvent gorvoIntroAudio;
    bool wasGorvoSoundPlayed = false;
};

/// Starts the chase, and ends it again if the character takes another road.
class SpecialPathPrehistoricIntroController final
    : public PlaceableController<PlaceableSpecialPathPrehistoricIntro, VehicleIntroController> {
    void OnEnter() override;
    void OnExit() override;

    void OnCharacterOnBlock() override;
    void OnBoardingStarted() override;
    void ChooseSpecialPath();

    void OnCharacterIntroEnd();
    void OnGorvoIntroEnd();
    void OnCameraTimelineEnd(Engine::Director& timeline);

    Ref<RunnerGorvoVehicleController> runnerGorvoVehicleController;
    bool didPlayerChooseSpecialPath = false;
};

} // namespace Quenlo::Vantrel::Runner
