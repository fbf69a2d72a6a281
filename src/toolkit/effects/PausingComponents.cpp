/*
 * Pauses and resumes particle systems, timelines and trails, each kind through an event of its own
 * that is shared by the whole process. A static Pause raises the event, and the components that
 * are enabled at that moment act on it, because they subscribe in WhenEnabled and leave in
 * WhenDisabled. Particles and timelines go through SetPaused, which notes what it paused. Trails
 * have their lifetime stretched instead, and a delayed task sets it back.
 */
#include "toolkit/effects/PausingComponents.h"

#include "core/object/ProcessWide.h"
#include "engine/effects/ParticleSystem.h"
#include "engine/effects/Ribbons.h"
#include "engine/scene/Time.h"
#include "engine/timeline/Director.h"

namespace Quenlo::Vantrel {

using namespace Engine;

namespace {

struct PauseEvents {
    Event<bool> Particles;
    Event<bool> Timelines;
    Event<bool> Trails;
};

// Raising and subscribing must both go through this one object, or a pause would reach nobody.
PauseEvents& OnPause() {
    return ProcessWide<PauseEvents>();
}

// The caller's list in paused carries the state from the pause to the resume. If A plays and B
// stands still, a pause records A alone, and the resume leaves B as it was.
template <class Part>
void SetPaused(bool value, const std::vector<Ref<Part>>& parts, std::vector<Ref<Part>>& paused) {
    if (value) {
        for (const Ref<Part>& part : parts) {
            if (part && part->IsPlaying()) {
                paused.push_back(part);
                part->Pause();
            }
        }
    } else {
        // The list is emptied before the first Resume, so a second resume finds nothing to do, and
        // a call that leads back here cannot alter the list being walked. The exchanged vector
        // lives until the loop ends.
        for (const Ref<Part>& part : std::exchange(paused, {}))
            if (part)
                part->Resume();
    }
}

} // namespace

void ParticleSystemPausingComponent::Describe(FieldTable<ParticleSystemPausingComponent>& table) {
    table.Field("particleSystems", &ParticleSystemPausingComponent::ParticleSystems);
}

void ParticleSystemPausingComponent::Pause(bool value) {
    OnPause().Particles.Raise(value);
}

void ParticleSystemPausingComponent::WhenEnabled() {
    // A resume may have gone by while this was disabled, so the old list no longer tells what to
    // resume.
    pausedParticleSystems.clear();
    OnPause().Particles.Add(this, &ParticleSystemPausingComponent::PauseParticles);
}

void ParticleSystemPausingComponent::WhenDisabled() {
    OnPause().Particles.Remove(this, &ParticleSystemPausingComponent::PauseParticles);
}

void ParticleSystemPausingComponent::PauseParticles(bool value) {
    SetPaused(value, ParticleSystems, pausedParticleSystems);
}

void TimelinePausingComponent::Describe(FieldTable<TimelinePausingComponent>& table) {
    table.Field("playableDirectors", &TimelinePausingComponent::PlayableDirectors);
}

void TimelinePausingComponent::Pause(bool value) {
    OnPause().Timelines.Raise(value);
}

void TimelinePausingComponent::WhenEnabled() {
    pausedTimelines.clear();
    OnPause().Timelines.Add(this, &TimelinePausingComponent::PauseTimelines);
}

void TimelinePausingComponent::WhenDisabled() {
    OnPause().Timelines.Remove(this, &TimelinePausingComponent::PauseTimelines);
}

void TimelinePausingComponent::PauseTimelines(bool value) {
    SetPaused(value, PlayableDirectors, pausedTimelines);
}

void TrailRendererPausingComponent::Describe(FieldTable<TrailRendererPausingComponent>& table) {
    table.Field("trailRenderers", &TrailRendererPausingComponent::TrailRenderers);
}

void TrailRendererPausingComponent::Pause(bool value) {
    OnPause().Trails.Raise(value);
}

// Counts from the recorded lifetime and not from the current one, so calls do not add up: for a
// trail of 0.5 seconds, Prolong(2) gives 2.5 and Prolong(0) then gives 0.5 again.
void TrailRendererPausingComponent::Original::Prolong(float seconds) const {
    if (Trail)
        Trail->Lifetime = Lifetime + seconds;
}

void TrailRendererPausingComponent::WhenEnabled() {
    originalTimes.clear();
    // The lifetimes are read here, before any pause can stretch them. A trail added to the list or
    // a lifetime set later is not taken up until the next enabling.
    for (const Ref<TrailRenderer>& trail : TrailRenderers)
        if (trail)
            originalTimes.push_back({trail, trail->Lifetime});
    OnPause().Trails.Add(this, &TrailRendererPausingComponent::PauseTrailRenderers);
}

void TrailRendererPausingComponent::WhenDisabled() {
    OnPause().Trails.Remove(this, &TrailRendererPausingComponent::PauseTrailRenderers);
    // Or a pooled object would come back with a lengthened life, and take it for its own.
    for (const Original& original : originalTimes)
        original.Prolong(0);
    // Without this the first pause after enabling again would look like a repeat and be dropped.
    pauseTime.reset();
    ++pauseNumber;
}

void TrailRendererPausingComponent::PauseTrailRenderers(bool value) {
    // A repeated pause would move pauseTime forward and lose the time already spent paused; a
    // resume without a pause would have no pauseTime to read.
    if (value == pauseTime.has_value())
        return;
    // Must come before the loop, as RestoreLater takes the number that is current when it starts.
    // It also calls off restorations left from the previous resume, which would end a new pause
    // early.
    ++pauseNumber;
    for (const Original& original : originalTimes) {
        if (value) {
            // With an endless lifetime no point of the trail grows old enough to fade during the
            // pause.
            original.Prolong(std::numeric_limits<float>::infinity());
        } else {
            // The points have aged through the pause, so the life grows by as much. With a
            // lifetime of 0.5 and a pause from 10 to 13 it becomes 3.5: a point that was 0.2 old
            // is now 3.2 old and has 0.3 left, as before.
            original.Prolong(static_cast<float>(Time::GetTime() - *pauseTime));
            RestoreLater(original).Detach();
        }
    }
    // Last, because the loop above still reads the start of the pause.
    pauseTime = value ? std::optional(Time::GetTime()) : std::nullopt;
}

// Takes its Original by value, since originalTimes may be cleared during the wait. After one
// original lifetime, whatever the trail held at the resume has faded, so the longer life is no
// longer needed.
Task<> TrailRendererPausingComponent::RestoreLater(Original original) {
    const uint32_t number = pauseNumber;
    const Task<> delay = Time::Delay(original.Lifetime);
    co_await delay;
    if (number == pauseNumber)
        original.Prolong(0);
}

} // namespace Quenlo::Vantrel
