#pragma once

#include "engine/timeline/Director.h"

#include <string_view>
#include <vector>

namespace Quenlo::Timeline {

class TimelineBookmarkComponent;

/// Operations on a director's root tracks, which throw when it has no timeline.
namespace AnimatorTimelineDirectorExtensions {

std::vector<Ref<Engine::Track>> GetGroupTracks(const Engine::Director& director, std::string_view groupTrackName);
/// The first, or none.
Ref<Engine::Track> GetGroupTrack(const Engine::Director& director, std::string_view groupTrackName);
/// Shows in the next graph.
void SetGroupTrackMuteStatus(const Engine::Director& director, std::string_view trackName, bool muted);

/// Shows the last frame at once.
void PlayInstant(Engine::Director& director);
/// Shows the frame at a bookmark without playing. Throws when there is no such bookmark.
void EvaluateAtBookmark(TimelineBookmarkComponent& bookmarks, const std::string& bookmarkName);

} // namespace AnimatorTimelineDirectorExtensions
} // namespace Quenlo::Timeline
