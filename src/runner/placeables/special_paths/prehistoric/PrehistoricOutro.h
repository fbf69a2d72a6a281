#pragma once

#include "engine/audio/SoundNames.h"
#include "runner/placeables/special_paths/SpecialPathController.h"

namespace Quenlo::Engine {
class Director;
}

namespace Quenlo::Vantrel::Runner {

class PrehistoricMotorbikeWorldView;
class RunnerGorvoVehicleController;

/// The end of the motorbike chase: a leap for each rider, which their two timelines act while the run moves them on.
/// It belongs at the very start of its block, so that it is spawned while the second phase lasts.
class PlaceableSpecialPathPrehistoricOutro final : public Placeable {
    QN_TYPE(PlaceableSpecialPathPrehistoricOutro, Placeable);

    /// The character's, from the speed pad to the landing.
    int TargetSpeed = 24;
    float GorvoRunAwaySpeed = 38;
    /// Speaks in the character's voice.
    Ref<Engine::SceneObject> CharacterAudioEmitter;
    Ref<Engine::Director> CharacterTimeline;
    Ref<Engine::Director> GorvoTimeline;

    /// Raised by the timelines' signals of the same names.
    Event<> OnCharacterLand;
    Event<> OnGorvoSpeedStop;
    Event<> OnGorvoSpeedContinue;
    Event<> OnTimelineEnd;

    void OnSpawn() override;
    void OnCharacterSteppedOnSpeedPad() const { startSpeedBoostSfx.Post(CharacterAudioEmitter); }

    static void Describe(FieldTable<PlaceableSpecialPathPrehistoricOutro>& table);

private:
    void SignalCharacterLand() { OnCharacterLand.Raise(); }
    void SignalGorvoSpeedStop() { OnGorvoSpeedStop.Raise(); }
    void SignalGorvoSpeedContinue() { OnGorvoSpeedContinue.Raise(); }
    void SignalTimelineEnd() { OnTimelineEnd.Raise(); }

    Engine::SoundEvent startSpeedBoostSfx;
};

/// Takes the controls for the leap, and ends the chase. Without a bike or a chase it leaves out their parts, and the
/// character still comes out on foot and in control.
class SpecialPathPrehistoricOutroController final
    : public PlaceableController<PlaceableSpecialPathPrehistoricOutro, SpecialPathController> {
    void OnEnter() override;
    void OnExit() override;

    void OnReachingOutro() override;
    void OnRunnerEvent(RunnerEvent event, const RunnerEventArgument& argument) override;
    void OnExitSpecialPath() override;
    void Boost();
    void Leap();
    void EndChase();

    void OnCharacterLand();
    void OnGorvoSpeedStop();
    void OnGorvoSpeedContinue();
    void OnTimelineEnd();

    Ref<PrehistoricMotorbikeWorldView> motorbike;
    Ref<RunnerGorvoVehicleController> chase;
    int startSpeed = 0;
    bool characterEnteredOutro = false;
    bool wasSpeedBoostTriggered = false;
    bool wasExitTriggered = false;
};

} // namespace Quenlo::Vantrel::Runner
