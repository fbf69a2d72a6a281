/*
 * Plays authored timelines for scenery and for one-off effects. The scenery kind is stopped at
 * spawn and waits for its controller to find the player within the set distance; the effect kind
 * starts at spawn, and its controller polls it until it can be removed.
 */
#include "runner/placeables/emitters/TimelineEmitters.h"

#include "toolkit/timeline/TimelineDirectorExtensions.h"

namespace Quenlo::Vantrel::Runner {

void TimelineAtDistanceData::Describe(FieldTable<TimelineAtDistanceData>& table) {
    table.Field("distance", &TimelineAtDistanceData::Distance);
    table.Field("playTimeline", &TimelineAtDistanceData::PlayTimeline);
    table.Field("setTimelineFirstFrameOnSpawn", &TimelineAtDistanceData::SetTimelineFirstFrameOnSpawn);
}

void PlaceableTimelineAtDistance::Describe(FieldTable<PlaceableTimelineAtDistance>& table) {
    table.Field("timeline", &PlaceableTimelineAtDistance::timeline);
}

void PlaceableTimelineAtDistance::OnSpawn() {
    if (!timeline)
        return;
    timeline->Stop();
    if (Data.SetTimelineFirstFrameOnSpawn) {
        timeline->SetTime(0);
        timeline->Evaluate();
    }
}

void PlaceableTimelineAtDistance::ActivateAnimation() {
    if (timeline && Data.PlayTimeline)
        timeline->Play();
}

bool PlaceableTimelineAtDistance::IsPlaying() const {
    return timeline && timeline->IsPlaying();
}

void TimelineAtDistanceController::OnUpdate(float) {
    if (active || !IsPlayerWithin(data->Distance))
        return;
    // Set even when the data turns playback off or there is no timeline, so the distance is tested
    // only until the first hit.
    active = true;
    view->ActivateAnimation();
}

void PlaceableSimpleTimeline::Describe(FieldTable<PlaceableSimpleTimeline>& table) {
    table.Field("timeline", &PlaceableSimpleTimeline::timeline).Required();
}

void PlaceableSimpleTimeline::OnSpawn() {
    // Playback has to begin here, because the controller removes the placeable on the first update
    // that finds it idle.
    Timeline::TimelineDirectorExtensions::PlayFromStart(*timeline);
}

bool PlaceableSimpleTimeline::IsPlaying() const {
    return timeline->IsPlaying();
}

void SimpleTimelineController::OnUpdate(float) {
    if (!view->IsPlaying())
        Remove();
}

} // namespace Quenlo::Vantrel::Runner
