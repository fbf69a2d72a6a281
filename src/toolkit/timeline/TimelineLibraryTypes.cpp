#include "toolkit/timeline/TimelineLibraryTypes.h"

#include "toolkit/timeline/TimelineBookmarkComponent.h"
#include "toolkit/timeline/TimelinePlaybackComponent.h"

namespace Quenlo::Timeline {

void RegisterTimelineLibraryTypes() {
    RegisterTypes<TimelinePlaybackComponent, TimelineBookmark, TimelineBookmarkComponent>();
}

} // namespace Quenlo::Timeline
