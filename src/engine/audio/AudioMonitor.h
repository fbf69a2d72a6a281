#pragma once

#include "core/events/Event.h"

#include <span>
#include <string>

/// What can be told about the mix without ears. Main thread only.
namespace Quenlo::Engine::AudioMonitor {

/// With the sound's name and, if it keeps in tune with the music, the MIDI key that it plays, else 0. Whether or not
/// its bus lets it be heard.
Event<const std::string&, int>& OnSoundStarted();

/// With an event whose every action waits for a switch that its emitter has not been given.
Event<const std::string&>& OnUnanswered();

/// With what goes to the silent device that stands in for the speakers, request by request: left and right in turn, at
/// `SampleRate`.
Event<std::span<const float>>& OnMixed();

/// How many samples of each side it asks for at a time.
void SetRequestLength(size_t length);

/// The largest sample mixed since the previous call, before the limiter. The further it is above 1, the
/// more the limiter can be heard at work.
float TakePeak();

/// The name of the tune that the current state plays; empty when there is none, or while it is paused or muted.
std::string GetMusic();

} // namespace Quenlo::Engine::AudioMonitor
