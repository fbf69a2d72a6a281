#pragma once

#include "engine/timeline/Director.h"

namespace Quenlo::Timeline {

/// A named point that splits a timeline into sections; see `TimelineBookmarkComponent`. It is retroactive.
class TimelineBookmark final : public Engine::Marker {
    QN_TYPE(TimelineBookmark, Engine::Marker);

    TimelineBookmark() { IsRetroactive = true; }
};

namespace BookmarkExtension {

/// The first bookmark of that name on the timeline's marker tracks; empty when there is none.
Ref<TimelineBookmark> GetBookmark(const Engine::Director& director, std::string_view markerName);

} // namespace BookmarkExtension
} // namespace Quenlo::Timeline
