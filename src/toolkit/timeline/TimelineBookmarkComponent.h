#pragma once

#include "toolkit/timeline/TimelineBookmark.h"

namespace Quenlo::Timeline {

/// Plays the director on the same object section by section: from a named bookmark to the next one, exactly on which
/// it pauses. A director that was started in any other way pauses at its first bookmark.
class TimelineBookmarkComponent final : public Engine::Component {
    QN_TYPE(TimelineBookmarkComponent, Engine::Component);

    /// After the director has paused there and shown that frame.
    Event<TimelineBookmark> OnReachBookmark;
    Event<TimelineBookmark> OnPlayBookmark;

    /// Throws when the object has no director.
    Engine::Director& GetTimeline();
    /// Throws when there is no such bookmark, and leaves the director as it is.
    void Play(const std::string& bookmarkName);

    static void Describe(FieldTable<TimelineBookmarkComponent>& table);

protected:
    void WhenCreated() override;

private:
    void OnMarker(const Engine::Marker& marker);
    void OnTimelineStop(Engine::Director& director);
    void Reach(const TimelineBookmark& bookmark);

    Ref<Engine::Director> timeline;
    /// The bookmark that playback was started from, until it reaches another or stops.
    Ref<TimelineBookmark> playingMarker;
    /// The director has yet to deliver `playingMarker` itself.
    bool isBookmarkStarting = false;
};

} // namespace Quenlo::Timeline
