/*
 * Finds and mutes root tracks by name, and shows single frames of a director without playing it.
 * The track functions all rest on one search, so they share its failure when there is no timeline
 * asset. The frame functions set the time first and then evaluate.
 */
#include "toolkit/animator_timelines/AnimatorTimelineDirectorExtensions.h"

#include "toolkit/timeline/TimelineBookmarkComponent.h"

namespace Quenlo::Timeline::AnimatorTimelineDirectorExtensions {

using namespace Engine;

std::vector<Ref<Track>> GetGroupTracks(const Director& director, std::string_view groupTrackName) {
    if (!director.Timeline)
        throw ArgumentException("Playable director doesn't contain a timeline asset");
    std::vector<Ref<Track>> tracks;
    for (const std::unique_ptr<Track>& track : director.Timeline->Tracks)
        if (track->Name == groupTrackName)
            tracks.emplace_back(*track);
    return tracks;
}

Ref<Track> GetGroupTrack(const Director& director, std::string_view groupTrackName) {
    const std::vector<Ref<Track>> tracks = GetGroupTracks(director, groupTrackName);
    return tracks.empty() ? nullptr : tracks.front();
}

void SetGroupTrackMuteStatus(const Director& director, std::string_view trackName, bool muted) {
    // Several root tracks may bear the name, and all of them are set; finding none is no error.
    for (const Ref<Track>& track : GetGroupTracks(director, trackName))
        track->IsMuted = muted;
}

void PlayInstant(Director& director) {
    director.SetTime(director.GetDuration());
    director.Evaluate();
}

void EvaluateAtBookmark(TimelineBookmarkComponent& bookmarks, const std::string& bookmarkName) {
    Director& director = bookmarks.GetTimeline();
    const Ref<TimelineBookmark> bookmark = BookmarkExtension::GetBookmark(director, bookmarkName);
    // Checked before the time is set, so a wrong name doesn't move the director.
    if (!bookmark)
        throw ArgumentException("timeline bookmark component doesn't have any bookmarks with name: " + bookmarkName);
    director.SetTime(bookmark->Time);
    director.Evaluate();
}

} // namespace Quenlo::Timeline::AnimatorTimelineDirectorExtensions
