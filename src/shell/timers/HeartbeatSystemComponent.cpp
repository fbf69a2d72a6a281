/*
 * Runs the shared heartbeat from the engine's Update and passes on changes of the application's
 * pause.
 */
#include "shell/timers/HeartbeatSystemComponent.h"

#include "engine/application/Application.h"
#include "engine/scene/Time.h"
#include "shell/timers/HeartbeatSystem.h"

namespace Quenlo {

using namespace Engine;

void HeartbeatSystemComponent::WhenCreated() {
    // Drops members left from before without another tick.
    HeartbeatSystem::Instance() = HeartbeatSystem();
    Application::OnPauseChanged().Add(this, &HeartbeatSystemComponent::HandlePauseChanged);
}

void HeartbeatSystemComponent::Update() {
    HeartbeatSystem& heartbeat = HeartbeatSystem::Instance();
    // The queue is emptied before both ticks and marked members are erased after them, since
    // neither may happen while a list is being walked.
    heartbeat.AddQueuedTickables();
    heartbeat.Tick(Time::GetDeltaTime());
    heartbeat.UnscaledTick(Time::GetUnscaledDeltaTime());
    heartbeat.RemoveMarkedTickables();
}

void HeartbeatSystemComponent::HandlePauseChanged(bool isPaused) {
    if (isPaused)
        HeartbeatSystem::Instance().OnPause();
    else
        HeartbeatSystem::Instance().OnResume();
}

} // namespace Quenlo
