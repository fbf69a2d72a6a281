/*
 * Runs a power-up's look as a set of flags over four optional timelines. Activate plays the
 * arrival and the loop together, SetRemainingTime starts the warning, and OnEffect or EndEffect
 * asks for the end. Neither of those hides anything itself: Update watches until the effect or the
 * warning has finished, then stops the timelines and deactivates. Pausing holds back these
 * decisions and new warnings, but does not pause the timelines.
 */
#include "runner/characters/views/add_ons/TemporalPowerAddOn.h"

#include "toolkit/timeline/TimelineDirectorExtensions.h"

namespace Quenlo::Vantrel::Runner {

using namespace Engine;

namespace {

void Play(const Ref<Director>& timeline) {
    if (timeline)
        Timeline::TimelineDirectorExtensions::PlayFromStart(*timeline);
}

void Stop(const Ref<Director>& timeline) {
    if (timeline)
        timeline->Stop();
}

bool IsPlaying(const Ref<Director>& timeline) {
    return timeline && timeline->IsPlaying();
}

} // namespace

void TemporalPowerAddOn::Describe(FieldTable<TemporalPowerAddOn>& table) {
    table.Field("activationTimeline", &TemporalPowerAddOn::activationTimeline);
    table.Field("loopTimeline", &TemporalPowerAddOn::loopTimeline);
    table.Field("deactivationTimeline", &TemporalPowerAddOn::deactivationTimeline);
    table.Field("onEffectTimeline", &TemporalPowerAddOn::onEffectTimeline);
    table.Field("warningTime", &TemporalPowerAddOn::warningTime);
    table.Field("startEffectSfxEvent", &TemporalPowerAddOn::startEffectSfxEvent);
    table.Field("startLoopEffectSfxEvent", &TemporalPowerAddOn::startLoopEffectSfxEvent);
    table.Field("stopLoopEffectSfxEvent", &TemporalPowerAddOn::stopLoopEffectSfxEvent);
    table.Field("stopEffectSfxEvent", &TemporalPowerAddOn::stopEffectSfxEvent);
}

void TemporalPowerAddOn::Activate(const CharacterArmatureComponent& armature) {
    CharacterAddOn::Activate(armature);
    RestartTimelines();
    // Read before isActive is set below, so a power-up picked up again while showing restarts its
    // timelines without repeating its start sounds.
    if (!isActive)
        StartEffectSfx();
    warningStage = false;
    onEffectState = false;
    endStage = false;
    // A death pauses every add-on, and only a power-up that survives it resumes them.
    paused = false;
    isActive = true;
}

void TemporalPowerAddOn::Deactivate() {
    // The exchange makes repeated calls harmless: an add-on that was not active, as on creation,
    // posts no stop sounds.
    if (std::exchange(isActive, false))
        StopEffectSfx();
    CharacterAddOn::Deactivate();
}

void TemporalPowerAddOn::Pause(bool isPaused) {
    // The warning flag is cleared on pausing even when nothing restarts, so SetRemainingTime can
    // warn again later. An effect under way is spared, as a restart would stop its timeline.
    if (isPaused && std::exchange(warningStage, false) && isActive && !onEffectState)
        RestartTimelines();
    paused = isPaused;
}

void TemporalPowerAddOn::SetRemainingTime(float seconds) {
    // With a warning time of 4, 4.0 seconds left does nothing and 3.9 starts the warning. The flag
    // then keeps later calls from starting it over.
    if (paused || warningStage || seconds >= warningTime)
        return;
    Play(deactivationTimeline);
    warningStage = true;
}

void TemporalPowerAddOn::OnEffect(const Callback<>& whenPlayed) {
    onEffectAction = whenPlayed;
    Stop(loopTimeline);
    Play(onEffectTimeline);
    onEffectState = true;
}

void TemporalPowerAddOn::EndEffect() {
    // The warning is left to play out; Update hides the add-on once it has.
    Stop(loopTimeline);
    endStage = true;
}

void TemporalPowerAddOn::Update() {
    if (paused)
        return;
    // A missing warning timeline counts as not playing, so the end then comes at the next unpaused
    // update.
    const bool hasEnded = endStage && !IsPlaying(deactivationTimeline);
    const bool hasPlayedEffect = onEffectTimeline && onEffectState && !onEffectTimeline->IsPlaying();
    if (hasPlayedEffect)
        onEffectAction();
    if (hasEnded || hasPlayedEffect) {
        // Deactivate leaves the timelines alone, so they are stopped here first.
        StopAllTimelines();
        Deactivate();
    }
}

void TemporalPowerAddOn::RestartTimelines() {
    StopAllTimelines();
    Play(activationTimeline);
    Play(loopTimeline);
}

void TemporalPowerAddOn::StopAllTimelines() {
    for (const Ref<Director>& timeline : {activationTimeline, loopTimeline, deactivationTimeline, onEffectTimeline})
        Stop(timeline);
}

void TemporalPowerAddOn::StartEffectSfx() const {
    startEffectSfxEvent.Post(GetOwner());
    startLoopEffectSfxEvent.Post(GetOwner());
}

void TemporalPowerAddOn::StopEffectSfx() const {
    stopLoopEffectSfxEvent.Post(GetOwner());
    stopEffectSfxEvent.Post(GetOwner());
}

} // namespace Quenlo::Vantrel::Runner
