/*
 * Keeps three process-wide events, for pause, resume and frame update, behind free functions that
 * add an action or raise the event. They share one object, so registering needs no set-up call.
 * Triggers do not compare pauses with resumes, so actions must bear repeats.
 */
#include "services/orvane/lifecycle/LifecycleEventHandler.h"

#include "core/events/Event.h"
#include "core/object/ProcessWide.h"

namespace Quenlo::Orvane::LifecycleEventHandler {
namespace {

struct Actions {
    Event<> OnPauseActions;
    Event<> OnResumeActions;
    Event<> OnUpdateActions;
};

} // namespace

void RegisterOnPause(const Callback<>& action) {
    ProcessWide<Actions>().OnPauseActions.Add(action);
}

void RegisterOnResume(const Callback<>& action) {
    ProcessWide<Actions>().OnResumeActions.Add(action);
}

void RegisterOnUpdate(const Callback<>& action) {
    ProcessWide<Actions>().OnUpdateActions.Add(action);
}

void TriggerOnPauseActions() {
    ProcessWide<Actions>().OnPauseActions.Raise();
}

void TriggerOnResumeActions() {
    ProcessWide<Actions>().OnResumeActions.Raise();
}

void TriggerOnUpdateActions() {
    ProcessWide<Actions>().OnUpdateActions.Raise();
}

} // namespace Quenlo::Orvane::LifecycleEventHandler
