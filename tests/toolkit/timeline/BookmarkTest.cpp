/*
 * Plays a timeline from one named bookmark to the next and checks the order of the events that
 * result. The fixture puts four bookmarks on one track and logs starts, arrivals and stops in a
 * shared list. The tests mix calls to the bookmark component with calls to its director and
 * compare that list.
 */
#include "support/TimelineTest.h"
#include "toolkit/timeline/TimelineBookmarkComponent.h"

namespace Quenlo::Timeline {
namespace {

using namespace Engine;
using testing::ElementsAre;

class BookmarkTest : public TimelineTest {
protected:
    BookmarkTest() {
        AddMarker<TimelineBookmark>(track, 0, "A");
        AddMarker<TimelineBookmark>(track, 0.3, "B");
        AddMarker<TimelineBookmark>(track, 0.7, "C");
        AddMarker<TimelineBookmark>(track, 1, "End");
        bookmarks->OnPlayBookmark.Add(this, [this](const Marker& from) { log.push_back("from " + from.Name); });
        bookmarks->OnReachBookmark.Add(this, [this](const Marker& at) { log.push_back("at " + at.Name); });
        director->OnStopped.Add(this, [this](Director&) { log.push_back("stopped"); });
    }

    MarkerTrack& track = AddTrack<MarkerTrack>();
    Ref<TimelineBookmarkComponent> bookmarks = director->GetOwner().AddComponent<TimelineBookmarkComponent>();
    std::vector<std::string> log;
};

TEST_F(BookmarkTest, PlaysOneSectionAndPausesExactlyOnTheNextBookmark) {
    bookmarks->Play("B");
    Run(2);
    EXPECT_EQ(director->GetState(), PlayState::Paused);
    EXPECT_EQ(director->GetTime(), 0.7);

    // A plain Play resumes from C without logging a start or reporting C again. From End no
    // bookmark lies ahead, so the timeline runs out and stops.
    director->Play();
    Run(2);
    bookmarks->Play("End");
    Run(2);
    EXPECT_THAT(log, ElementsAre("from B", "at C", "at End", "from End", "stopped"));
}

TEST_F(BookmarkTest, SectionsCanBeReplayedSkippedAndChainedFromAHandler) {
    // The constructor's logging handler was added first, so "at C" is logged before this one
    // causes "from C".
    bookmarks->OnReachBookmark.Add(this, [this](const Marker& at) {
        if (at.Name == "C")
            bookmarks->Play("C");
    });
    for (const char* name : {"A", "A", "B"}) {
        bookmarks->Play(name);
        Run(2);
    }
    bookmarks->Play("A");
    Run(Tick);
    // Jumping ahead before B is reached leaves B out, and the bookmark that playback starts from
    // is not reported as reached.
    bookmarks->Play("C");
    Run(2);
    EXPECT_THAT(log, ElementsAre("from A", "at B", "from A", "at B", "from B", "at C", "from C", "at End", "from A",
                                 "from C", "at End"));
}

TEST_F(BookmarkTest, AfterAStopAnyBookmarkPauses) {
    bookmarks->Play("B");
    // Stopping forgets the section begun at B, so the next run pauses on A at time 0.
    director->Stop();
    director->Play();
    Run(Tick);
    EXPECT_THAT(log, ElementsAre("from B", "stopped", "at A"));
}

TEST_F(BookmarkTest, TheFirstOfANameIsFoundAndAnUnknownNameChangesNothing) {
    // This B is earlier in time but on a later track, and the one at 0.3 is still found first.
    AddMarker<TimelineBookmark>(AddTrack<MarkerTrack>(), 0.1, "B");
    AddMarker(track, 0.5, "Plain");
    EXPECT_EQ(BookmarkExtension::GetBookmark(*director, "B")->Time, 0.3);
    EXPECT_THROW(bookmarks->Play("Plain"), ArgumentException);
    EXPECT_FALSE(director->IsPlaying());
    EXPECT_TRUE(log.empty());
}

} // namespace
} // namespace Quenlo::Timeline
