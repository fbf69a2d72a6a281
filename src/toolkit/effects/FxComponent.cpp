/*
 * Starts one timeline out of several for an effect, at once or after a random wait, and tells
 * listeners when that timeline stops. Play marks the effect as playing and leads to
 * PlayRandomTimeline, directly or through PlayAfter; HandleStopped, subscribed to the chosen
 * director, ends the cycle. A counter, delayNumber, decides whether a waiting start still counts
 * when its delay runs out. FxPlayer gathers the effects below its owner once and serves its
 * lookups and StopAllFx from that list.
 */
#include "toolkit/effects/FxComponent.h"

#include "core/errors/MissingReferenceException.h"
#include "core/random/Random.h"
#include "core/text/Guid.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"

#include <fmt/format.h>

namespace Quenlo::Vantrel {

using namespace Engine;

void RandomTimelinePlayer::Describe(FieldTable<RandomTimelinePlayer>& table) {
    table.Field("timelines", &RandomTimelinePlayer::Timelines).Required();
}

Ref<Director> RandomTimelinePlayer::Play() const {
    if (Timelines.empty())
        throw MissingReferenceException("Timeline not set");
    // The empty check has to come first, since the draw needs at least one timeline to choose
    // from.
    const Ref<Director> director = Timelines[Random::Shared().Next(static_cast<int>(Timelines.size()))];
    // Stopping first makes a director that is still playing begin again. If an FxComponent is
    // subscribed to it, HandleStopped runs inside this call, before the new start.
    director->Stop();
    director->Play();
    return director;
}

void FxComponent::Describe(FieldTable<FxComponent>& table) {
    table.Field("fxName", &FxComponent::FxName).Required();
    table.Field("fxDirector", &FxComponent::FxDirector);
    table.Field("priority", &FxComponent::Priority);
    table.Field("minimumDelay", &FxComponent::MinimumDelay);
    table.Field("maximumDelay", &FxComponent::MaximumDelay);
    table.Field("probability", &FxComponent::Probability);
    table.Method("Play", &FxComponent::Play);
    table.Method("Stop", &FxComponent::Stop);
}

void FxComponent::Play() {
    isPlaying = true;
    // With both delays at 0 the timeline starts within this call. A minimum of 0 and a maximum of
    // 2 goes the other way and waits for a drawn time between them.
    if (MinimumDelay <= 0 && MaximumDelay <= 0)
        PlayRandomTimeline();
    else
        PlayAfter(Random::Shared().Range(MinimumDelay, MaximumDelay)).Detach();
}

void FxComponent::PlayRandomTimeline() {
    currentlyPlayingDirector = FxDirector.Play();
    // Subscribed after the start, so the Stop inside FxDirector.Play does not reach a handler
    // added here. AddUnique keeps it to one call of HandleStopped for each stop.
    currentlyPlayingDirector->OnStopped.AddUnique(this, &FxComponent::HandleStopped);
}

void FxComponent::Stop() {
    // Has to come before the director is stopped: handlers of OnStopped may call Play, and
    // cancelling afterwards would call off their new start.
    CancelDelayedStart();
    if (currentlyPlayingDirector)
        currentlyPlayingDirector->Stop();
}

// Play does not ask this, so a caller that wants the chance to count must ask first. A Probability
// of 25 accepts draws up to 25, about one in four; the default of 100 accepts them all.
bool FxComponent::CanPlay() const {
    return Random::Shared().Range(0, 100) <= Probability;
}

void FxComponent::WhenCreated() {
    id = Guid::NewGuid().ToString();
}

Task<> FxComponent::PlayAfter(float seconds) {
    // Each wait remembers its own number. After two calls of Play the first holds 1 and the second
    // 2, so when the first delay ends it finds 2 in delayNumber and starts nothing.
    const uint32_t number = ++delayNumber;
    const Task<> delay = Time::Delay(seconds);
    co_await delay;
    if (number == delayNumber)
        PlayRandomTimeline();
}

void FxComponent::CancelDelayedStart() {
    ++delayNumber;
    // With a director playing, HandleStopped will clear the flag. Without one no stop event is to
    // come, so it is cleared here, and OnStopped is not raised.
    if (!currentlyPlayingDirector)
        isPlaying = false;
}

void FxComponent::HandleStopped(Director& director) {
    // All state is cleared before OnStopped is raised, so a handler may call Play at once. Raised
    // first, the new run would have its flag and director wiped by these lines.
    isPlaying = false;
    // Other code may play and stop the same director later, and that must not count as this
    // effect's end.
    director.OnStopped.Remove(this, &FxComponent::HandleStopped);
    currentlyPlayingDirector = nullptr;
    OnStopped.Raise(*this);
}

Ref<FxComponent> FxPlayer::GetFxComponentByName(std::string_view name) {
    // The first match in the list wins when several effects share a name. The null test passes
    // over effects that are gone but still listed.
    for (const Ref<FxComponent>& fx : GetAllFxs())
        if (fx && fx->FxName == name)
            return fx;
    throw ArgumentException(fmt::format("Unable to get fx component with name: {}", name));
}

Ref<FxComponent> FxPlayer::GetFxComponent(std::string_view id) {
    for (const Ref<FxComponent>& fx : GetAllFxs())
        if (fx && fx->GetId() == id)
            return fx;
    throw ArgumentException(fmt::format("Unable to get fx component with id: {}", id));
}

const std::vector<Ref<FxComponent>>& FxPlayer::GetAllFxs() {
    // An empty list counts as not searched yet, so while there are no effects below the owner each
    // call searches again.
    if (allFxs.empty())
        allFxs = GetOwner().GetComponentsInChildren<FxComponent>();
    return allFxs;
}

void FxPlayer::StopAllFx() {
    for (const Ref<FxComponent>& fx : GetAllFxs())
        if (fx)
            fx->Stop();
}

} // namespace Quenlo::Vantrel
