/*
 * Finds a bookmark by exact name, taking the output tracks in order and passing over other kinds
 * of track and marker. A director without a timeline makes `GetTimeline` throw, so an empty result
 * means only that no bookmark matched.
 */
#include "toolkit/timeline/TimelineBookmark.h"

#include "toolkit/timeline/TimelineDirectorExtensions.h"

namespace Quenlo::Timeline {

using namespace Engine;

Ref<TimelineBookmark> BookmarkExtension::GetBookmark(const Director& director, std::string_view markerName) {
    for (const Track* track : TimelineDirectorExtensions::GetTimeline(director).GetOutputTracks()) {
        if (!dynamic_cast<const MarkerTrack*>(track))
            continue;
        for (const std::unique_ptr<Marker>& marker : track->Markers)
            if (auto* bookmark = dynamic_cast<TimelineBookmark*>(marker.get());
                bookmark && bookmark->Name == markerName)
                return bookmark;
    }
    return nullptr;
}

} // namespace Quenlo::Timeline
