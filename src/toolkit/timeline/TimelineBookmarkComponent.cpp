/*
 * Turns the director's marker notifications into playback by sections. `Play` seeks to a bookmark
 * and notes it as the start; `OnMarker` swallows that bookmark's own notification and hands a
 * later one to `Reach`, which pauses there. A stop clears both pieces of state, so nothing from
 * the old section affects the next start.
 */
#include "toolkit/timeline/TimelineBookmarkComponent.h"

#include "core/errors/Exceptions.h"
#include "engine/scene/SceneObject.h"

#include <fmt/format.h>

namespace Quenlo::Timeline {

using namespace Engine;

void TimelineBookmarkComponent::Describe(FieldTable<TimelineBookmarkComponent>& table) {
    table.Method("Play", &TimelineBookmarkComponent::Play);
}

Director& TimelineBookmarkComponent::GetTimeline() {
    if (!timeline)
        timeline = GetOwner().GetComponent<Director>();
    if (!timeline)
        throw NullReferenceException("Timeline shouldn't be null at BookmarkComponent");
    return *timeline;
}

void TimelineBookmarkComponent::WhenCreated() {
    Director& director = GetTimeline();
    director.OnMarker.Add(this, &TimelineBookmarkComponent::OnMarker);
    director.OnStopped.Add(this, &TimelineBookmarkComponent::OnTimelineStop);
}

void TimelineBookmarkComponent::Play(const std::string& bookmarkName) {
    Director& director = GetTimeline();
    const Ref<TimelineBookmark> bookmark = BookmarkExtension::GetBookmark(director, bookmarkName);
    playingMarker = bookmark;
    if (!bookmark)
        throw ArgumentException(fmt::format("\"{}\" has no bookmark \"{}\"", GetOwner().GetPath(), bookmarkName));
    // Set before the director plays, so that a notification sent from inside `Play` is already
    // recognised as the start.
    isBookmarkStarting = true;
    director.SetTime(bookmark->Time);
    director.SetInitialTime(bookmark->Time);
    director.Play();
    OnPlayBookmark.Raise(*bookmark);
}

void TimelineBookmarkComponent::OnMarker(const Marker& marker) {
    const auto* bookmark = dynamic_cast<const TimelineBookmark*>(&marker);
    if (!bookmark)
        return;
    // After a start at 2 s, the first notification of that bookmark is swallowed, one at 1 s is
    // ignored, and one at 5 s ends the section. The start bookmark ends it too if it is delivered
    // a second time, since equal times count.
    if (playingMarker == bookmark && isBookmarkStarting)
        isBookmarkStarting = false;
    else if (!playingMarker || bookmark->Time >= playingMarker->Time)
        Reach(*bookmark);
}

void TimelineBookmarkComponent::Reach(const TimelineBookmark& bookmark) {
    playingMarker = nullptr;
    Director& director = GetTimeline();
    director.Pause();
    // A frame can land past the marker, say at 5.02 s for one at 5 s, so the time is moved back
    // and evaluated before listeners hear of it.
    director.SetTime(bookmark.Time);
    director.Evaluate();
    OnReachBookmark.Raise(bookmark);
}

void TimelineBookmarkComponent::OnTimelineStop(Director&) {
    isBookmarkStarting = false;
    playingMarker = nullptr;
}

} // namespace Quenlo::Timeline
