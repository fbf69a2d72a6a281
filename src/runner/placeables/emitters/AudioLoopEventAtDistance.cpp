/*
 * Starts a looping sound at one distance along the track and stops it at another. The controller
 * decides when, in two steps that each happen once, and the view posts the events and remembers
 * whether the loop is running.
 */
#include "runner/placeables/emitters/AudioLoopEventAtDistance.h"

namespace Quenlo::Vantrel::Runner {

void AudioLoopEventAtDistanceData::Describe(FieldTable<AudioLoopEventAtDistanceData>& table) {
    table.Field("mute", &AudioLoopEventAtDistanceData::Mute);
    table.Field("playDistance", &AudioLoopEventAtDistanceData::PlayDistance);
    table.Field("stopDistance", &AudioLoopEventAtDistanceData::StopDistance);
}

void PlaceableAudioLoopEventAtDistance::Describe(FieldTable<PlaceableAudioLoopEventAtDistance>& table) {
    table.Field("playSoundEvent", &PlaceableAudioLoopEventAtDistance::playSoundEvent);
    table.Field("stopSoundEvent", &PlaceableAudioLoopEventAtDistance::stopSoundEvent);
    table.Field("audioEmitter", &PlaceableAudioLoopEventAtDistance::audioEmitter);
}

void PlaceableAudioLoopEventAtDistance::PostPlayEvent() {
    if (!IsAudible())
        return;
    active = true;
    playSoundEvent.Post(audioEmitter);
}

void PlaceableAudioLoopEventAtDistance::PostStopEvent() {
    if (!IsAudible())
        return;
    active = false;
    stopSoundEvent.Post(audioEmitter);
}

void PlaceableAudioLoopEventAtDistance::WhenDisabled() {
    if (active)
        PostStopEvent();
}

void AudioLoopEventAtDistanceController::OnUpdate(float) {
    // With a `PlayDistance` of 30 and a `StopDistance` of -5, the loop starts less than 30 ahead
    // of the place and stops more than 5 past it. The stop is tested from the next update on.
    if (!playEventPosted) {
        playEventPosted = IsPlayerWithin(data->PlayDistance);
        if (playEventPosted)
            view->PostPlayEvent();
    } else if (!stopEventPosted) {
        stopEventPosted = IsPlayerWithin(data->StopDistance);
        if (stopEventPosted)
            view->PostStopEvent();
    }
}

void AudioLoopEventAtDistanceController::OnExit() {
    // Covers a stop distance that was not reached, as when the place fell a block behind and its
    // distance became unknown.
    if (view && !stopEventPosted)
        view->PostStopEvent();
}

} // namespace Quenlo::Vantrel::Runner
