/*
 * Subscribes to the engine's pause and focus events when created and turns them into lifecycle
 * actions and application events. Frames go to LifecycleEventHandler alone.
 */
#include "wiring/ApplicationEventsHandlerComponent.h"

#include "engine/application/Application.h"
#include "services/orvane/lifecycle/LifecycleEventHandler.h"

namespace Quenlo::Vantrel {

using namespace Engine;
using namespace Orvane;

void ApplicationEventsHandlerComponent::WhenCreated() {
    Application::OnPauseChanged().Add(this, &ApplicationEventsHandlerComponent::HandlePauseChanged);
    Application::OnFocusChanged().Add(this, &ApplicationEventsHandlerComponent::HandleFocusChanged);
}

void ApplicationEventsHandlerComponent::Update() {
    LifecycleEventHandler::TriggerOnUpdateActions();
}

void ApplicationEventsHandlerComponent::HandlePauseChanged(bool isPaused) {
    if (isPaused)
        LifecycleEventHandler::TriggerOnPauseActions();
    else
        LifecycleEventHandler::TriggerOnResumeActions();
    ApplicationEventHandler.FireApplicationEvent(isPaused ? ApplicationEvents::Pause : ApplicationEvents::Resume);
}

void ApplicationEventsHandlerComponent::HandleFocusChanged(bool hasFocus) {
    // Losing focus therefore fires Pause and then LoseFocus; gaining it fires Resume and then
    // GainFocus. No state is kept, so if the engine reports a pause as well as a focus loss, the
    // pause actions run twice.
    HandlePauseChanged(!hasFocus);
    ApplicationEventHandler.FireApplicationEvent(hasFocus ? ApplicationEvents::GainFocus
                                                          : ApplicationEvents::LoseFocus);
}

} // namespace Quenlo::Vantrel
