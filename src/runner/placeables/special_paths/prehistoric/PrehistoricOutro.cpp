/*
 * Plays the end of the motorbike chase, from the last stretch of road to the character back on
 * foot. Reaching the outro gathers the bike and the chase, takes swipe input away and notes the
 * speed. After that the character's speed pad starts the boost, and the big jump starts the two
 * timelines, whose signals set the speeds of both riders and report the end. That end, or the exit
 * from the path if it comes first, releases the chase and swaps the body; input and music return
 * only with the exit.
 */
#include "runner/placeables/special_paths/prehistoric/PrehistoricOutro.h"

#include "engine/effects/ParticleSystem.h"
#include "runner/characters/controller/CharacterRunnerController.h"
#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/characters/views/VehicleViews.h"
#include "runner/characters/views/parts/CharacterParts.h"
#include "runner/characters/views/parts/CharacterRig.h"
#include "runner/placeables/special_paths/VehicleIntro.h"
#include "runner/world/RunnerMusicComponent.h"
#include "runner/world/RunnerStateUiView.h"
#include "runner/world/antagonist/RunnerGorvoVehicleController.h"
#include "runner/world/camera/RunnerCameraController.h"
#include "toolkit/timeline/TimelineDirectorExtensions.h"

namespace Quenlo::Vantrel::Runner {

namespace Directors = Timeline::TimelineDirectorExtensions;

void PlaceableSpecialPathPrehistoricOutro::Describe(FieldTable<PlaceableSpecialPathPrehistoricOutro>& table) {
    using Self = PlaceableSpecialPathPrehistoricOutro;
    table.Field("targetSpeed", &Self::TargetSpeed);
    table.Field("gorvoRunAwaySpeed", &Self::GorvoRunAwaySpeed);
    table.Field("characterAudioEmitter", &Self::CharacterAudioEmitter).Required();
    table.Field("startSpeedBoostSfx", &Self::startSpeedBoostSfx);
    table.Field("characterTimeline", &Self::CharacterTimeline).Required();
    table.Field("gorvoTimeline", &Self::GorvoTimeline).Required();
    // The strings are the signal names that the timelines use, and they differ from the names of
    // the methods behind them.
    table.Method("OnCharacterLand", &Self::SignalCharacterLand);
    table.Method("OnGorvoSpeedStop", &Self::SignalGorvoSpeedStop);
    table.Method("OnGorvoSpeedContinue", &Self::SignalGorvoSpeedContinue);
    table.Method("OnTimelineEnd", &Self::SignalTimelineEnd);
}

void PlaceableSpecialPathPrehistoricOutro::OnSpawn() {
    // Rewinds both timelines, so that an outro that is spawned again does not begin where its last
    // use ended.
    Directors::StopAndReset(*CharacterTimeline);
    Directors::StopAndReset(*GorvoTimeline);
}

void SpecialPathPrehistoricOutroController::OnEnter() {
    SpecialPathController::OnEnter();
    using Self = SpecialPathPrehistoricOutroController;
    Listen(view, &View::OnCharacterLand, &Self::OnCharacterLand);
    Listen(view, &View::OnGorvoSpeedStop, &Self::OnGorvoSpeedStop);
    Listen(view, &View::OnGorvoSpeedContinue, &Self::OnGorvoSpeedContinue);
    Listen(view, &View::OnTimelineEnd, &Self::OnTimelineEnd);
}

void SpecialPathPrehistoricOutroController::OnExit() {
    EndChase();
}

void SpecialPathPrehistoricOutroController::OnReachingOutro() {
    characterEnteredOutro = true;
    // The body must exist, since its rig is used whatever it is. Only the bike is optional: with
    // another body, motorbike is null and the later steps leave it out.
    const Ref<BaseCharacterWorldView>& body = CharacterController->RunnerPowerAddOn;
    motorbike = body.As<PrehistoricMotorbikeWorldView>();
    body->CharacterRig->CharacterArmatureComponent->GetCharacterHead()->AssignCharacterAudioSwitch(
        view->CharacterAudioEmitter);
    // The chase was added by the intro, and this lookup is the only link to it. If the outro is
    // never reached, chase stays null and EndChase removes nothing.
    if (const auto chases = RunnerObjectsController->GetControllersOfType<RunnerGorvoVehicleController>();
        !chases.empty())
        chase = chases.front();

    CharacterController->OnStopSwipeInput();
    CharacterController->SteerToCenterLane();
    // Taken before the speed pad changes it, for the landing to put back.
    startSpeed = RunnerModel->PathFollower.Speed;
}

void SpecialPathPrehistoricOutroController::OnRunnerEvent(RunnerEvent event, const RunnerEventArgument& argument) {
    SpecialPathController::OnRunnerEvent(event, argument);
    // Null for any event but these two, and false when someone other than the character caused it.
    const auto* isFromCharacter = argument.Get<RunnerEvent::BigJump, RunnerEvent::SpeedPad>();
    if (!characterEnteredOutro || wasExitTriggered || !isFromCharacter || !*isFromCharacter)
        return;
    if (event == RunnerEvent::BigJump)
        Leap();
    else if (event == RunnerEvent::SpeedPad && !std::exchange(wasSpeedBoostTriggered, true))
        Boost();
}

void SpecialPathPrehistoricOutroController::Boost() {
    view->OnCharacterSteppedOnSpeedPad();
    if (motorbike)
        motorbike->OnSpeedPadBoost(true);
    UiView->SpeedLinesParticles->Play();
    RunnerModel->PathFollower.Speed = view->TargetSpeed;
    CameraController->ChangeCamera(RunnerCameraType::SpeedBoost);
}

void SpecialPathPrehistoricOutroController::Leap() {
    // Bound before playing, so that the timeline has its rig from the first frame. A null bike
    // leaves the track without one.
    CutSceneTracks::BindCharacter(*view->CharacterTimeline, motorbike);
    Directors::PlayFromStart(*view->CharacterTimeline);
    if (motorbike)
        motorbike->OnSpeedPadBoost(false);
    UiView->SpeedLinesParticles->Stop();
    if (chase) {
        CutSceneTracks::BindGorvo(*view->GorvoTimeline, chase->View);
        Directors::PlayFromStart(*view->GorvoTimeline);
    }
}

void SpecialPathPrehistoricOutroController::OnCharacterLand() {
    // With a start speed of 16 and the default target of 24, the run goes from 16 to 24 at the pad
    // and back to 16 here. Without a boost, it sets the speed noted at the start of the outro.
    RunnerModel->PathFollower.Speed = startSpeed;
}

void SpecialPathPrehistoricOutroController::OnGorvoSpeedStop() {
    if (!chase)
        return;
    chase->OnRunAway();
    // Set after OnRunAway, so that 0 stands whatever that call does to the speed. It holds until
    // OnGorvoSpeedContinue.
    chase->GorvoRunnerModel->RealSpeed = 0;
}

void SpecialPathPrehistoricOutroController::OnGorvoSpeedContinue() {
    if (chase)
        chase->GorvoRunnerModel->RealSpeed = view->GorvoRunAwaySpeed;
}

void SpecialPathPrehistoricOutroController::OnTimelineEnd() {
    // OnExitSpecialPath calls this too, in case the signal has not come. The mark also makes
    // OnRunnerEvent ignore later pads and jumps, when the bike is no longer the body.
    if (std::exchange(wasExitTriggered, true))
        return;
    // The timelines let go of the bike's rig before the new body replaces it.
    EndChase();
    LoadCharacterView(*this, CharacterViewType::Runner);
}

void SpecialPathPrehistoricOutroController::OnExitSpecialPath() {
    OnTimelineEnd();
    CharacterController->OnRestoreSwipeInput();
    UiView->RunnerMusicComponent->TriggerMainPathMusicState();
}

void SpecialPathPrehistoricOutroController::EndChase() {
    // The rigs are pooled: a timeline that kept them would animate their next wearers.
    if (view) {
        CutSceneTracks::BindCharacter(*view->CharacterTimeline, nullptr);
        CutSceneTracks::BindGorvo(*view->GorvoTimeline, nullptr);
    }
    if (chase)
        std::exchange(chase, nullptr)->RemoveController();
}

} // namespace Quenlo::Vantrel::Runner
