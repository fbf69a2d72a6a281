#pragma once

#include "core/events/Delegate.h"

/// Where the library's services hear of the application's pauses, resumes and frames. Actions run oldest first, ahead
/// of the game's own listeners, for as long as their owner lives. A pause or a resume may come twice in a row.
namespace Quenlo::Orvane::LifecycleEventHandler {

void RegisterOnPause(const Callback<>& action);
void RegisterOnResume(const Callback<>& action);
void RegisterOnUpdate(const Callback<>& action);

void TriggerOnPauseActions();
void TriggerOnResumeActions();
void TriggerOnUpdateActions();

} // namespace Quenlo::Orvane::LifecycleEventHandler
