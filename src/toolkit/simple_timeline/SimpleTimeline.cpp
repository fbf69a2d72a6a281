/*
 * Runs a clock over a pass and starts the playables whose time has come. Play rewinds the clock
 * and the index of the next playable, and Update starts what is due before it moves the clock on.
 * When the clock reaches Duration, EndPass gives the next playable a last chance and raises
 * OnStop, after which the timeline halts or StartOver begins the next pass.
 */
#include "toolkit/simple_timeline/SimpleTimeline.h"

#include "engine/scene/Time.h"

#include <algorithm>

namespace Quenlo::Vantrel {

void SimpleTimelinePlayable::Describe(FieldTable<SimpleTimelinePlayable>& table) {
    table.Field("time", &SimpleTimelinePlayable::Time);
}

void SimpleTimeline::Describe(FieldTable<SimpleTimeline>& table) {
    table.Field("duration", &SimpleTimeline::Duration);
    table.Field("speed", &SimpleTimeline::Speed);
    table.Field("loop", &SimpleTimeline::Loop);
    table.Field("playables", &SimpleTimeline::PlayablesList);
    table.Field("onStop", &SimpleTimeline::OnStopPlayableList);
    table.Method("Play", &SimpleTimeline::Play);
    table.Method("Stop", &SimpleTimeline::Stop);
    table.Check(&SimpleTimeline::Validate);
}

void SimpleTimeline::Play() {
    if (PlayablesList.empty())
        return;
    // Sorted at the first Play alone, so times changed afterwards do not reorder the list. The
    // stable sort keeps playables of equal time in their listed order.
    if (!std::exchange(isSorted, true))
        std::ranges::stable_sort(PlayablesList, {}, &SimpleTimelinePlayable::Time);
    elapsed = 0;
    nextPlayable = 0;
    isPlaying = true;
}

// Does not ask whether the timeline is playing, so each call stops these playables again.
void SimpleTimeline::Stop() {
    isPlaying = false;
    for (const std::unique_ptr<SimpleTimelinePlayable>& playable : OnStopPlayableList)
        playable->Stop();
}

void SimpleTimeline::Update() {
    if (!isPlaying)
        return;
    if (elapsed < Duration) {
        StartNextIfDue(elapsed);
    } else if (Loop) {
        StartOver();
    } else {
        // Cleared before OnStop is raised, so that a handler which calls Play is not overruled.
        isPlaying = false;
        EndPass();
    }
    elapsed += Engine::Time::GetDeltaTime() * Speed;
}

void SimpleTimeline::StartNextIfDue(float passTime) {
    // The index moves on before the playable runs, so a playable that restarts the timeline keeps
    // the reset to 0.
    if (nextPlayable < PlayablesList.size() && PlayablesList[nextPlayable]->Time <= passTime)
        PlayablesList[nextPlayable++]->Play();
}

void SimpleTimeline::EndPass() {
    // Takes Duration and not the elapsed time. With a Duration of 1, a playable at 1 can still
    // start here, but one at 1.2 cannot, even if the frame ran past it.
    StartNextIfDue(Duration);
    OnStop.Raise();
}

void SimpleTimeline::StartOver() {
    // Before the handlers run, which may stop or restart it.
    elapsed -= Duration;
    EndPass();
    // Drops the playables that are still waiting from the finished pass.
    nextPlayable = 0;
    if (!isPlaying)
        return;
    // A long frame can cover the next pass as well. With a Duration of 0.01 and 0.025 elapsed,
    // 0.015 is left over, so that pass ends in this frame too.
    if (elapsed < Duration)
        StartNextIfDue(elapsed);
    else
        EndPass();
}

void SimpleTimeline::Validate() const {
    // With a Duration of 0, StartOver would take nothing off the clock and a loop would end a pass
    // in every frame.
    if (Duration <= 0)
        throw ArgumentOutOfRangeException("the duration must be above 0");
}

} // namespace Quenlo::Vantrel
