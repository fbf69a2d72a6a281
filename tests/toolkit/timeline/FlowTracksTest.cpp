/*
 * Runs timelines whose clips raise events, loop, pause, drive another director or switch a
 * component on and off, and checks what happens and how often. Events and markers end up as lines
 * in a Diary component on the fixture's object, so most tests come down to comparing an ordered
 * list. Others read the director's time and state after a run, since these clips change the course
 * of playback itself.
 */
#include "engine/timeline/tracks/AnimationTrack.h"
#include "support/TimelineTest.h"
#include "toolkit/timeline/flow/BooleanUpdateComponent.h"
#include "toolkit/timeline/flow/EnableComponentTrack.h"
#include "toolkit/timeline/flow/EventConfigs.h"
#include "toolkit/timeline/flow/EventsTrack.h"
#include "toolkit/timeline/flow/LoopTrack.h"
#include "toolkit/timeline/flow/PauseTimelineAsset.h"
#include "toolkit/timeline/flow/SequenceTrack.h"

namespace Quenlo::Timeline {
namespace {

using namespace Engine;
using testing::ElementsAre;

class Diary final : public Component {
    QN_TYPE(Diary, Component);

    std::vector<std::string> Lines;

    // Text is stored as it is and other values in their JSON form, so a float parameter of 0.5
    // becomes "0.5" and a boolean "true" or "false".
    void Note(const JsonValue& value) { Lines.push_back(value.IsText() ? value.AsText() : value.ToString()); }

    // Registers Note under its name, which is how the event triggers in these tests refer to it.
    static void Describe(FieldTable<Diary>& table) { table.Method("Note", &Diary::Note); }
};

class FlowTracksTest : public TimelineTest {
protected:
    template <class Config>
    Config& AddEvent(Track& track) {
        // Starting at the track's current end puts the clips in a row, 0.25 seconds each. All
        // parameters are filled in on each clip, so the logged value shows which one a config
        // passes on; "plain" is the fixed argument of the trigger.
        auto& clip = AddClip<EventsTrackClip>(track, track.GetEnd(), 0.25);
        clip.TrackEvent = std::make_shared<Config>();
        clip.TrackEvent->EventTrigger = {{diary, "Note", "plain"}};
        clip.IntParam = 3;
        clip.FloatParam = 0.5f;
        clip.StringParam = "text";
        clip.ObjectParam.Target = object;
        return static_cast<Config&>(*clip.TrackEvent);
    }

    void NoteMarkers() {
        director->OnMarker.Add(this, [this](const Marker& marker) { diary->Lines.push_back(marker.Name); });
    }

    Ref<Diary> diary = object->AddComponent<Diary>();
};

TEST_F(FlowTracksTest, EachEventClipRaisesItsKindOncePerActivation) {
    auto& track = AddTrack<EventsTrack>();
    AddEvent<EventConfig>(track);
    AddEvent<EventFloatConfig>(track);
    AddEvent<EventIntConfig>(track);
    Ref<Object> passed;
    AddEvent<EventObjectConfig>(track).OnTriggered.Add([&](const Ref<Object>& given) { passed = given; });
    AddEvent<EventStringConfig>(track);
    // A clip without an event overlaps the others and must do nothing.
    AddClip<EventsTrackClip>(track, 0, 1);

    director->Play();
    // Two ticks stay inside the first clip, which may fire once in that time. Stopping and playing
    // again is a new activation and gives the second "plain".
    Run(2 * Tick);
    director->Stop();
    director->Play();
    Run(2);
    EXPECT_THAT(diary->Lines, ElementsAre("plain", "plain", "0.5", "3", "Object", "text"));
    EXPECT_EQ(passed, object);
}

TEST_F(FlowTracksTest, EachLoopClipRepeatsItsSectionWithAllItsMarkersAtAnyFrameRate) {
    auto& track = AddTrack<LoopTrack>();
    AddClip<LoopTrackClip>(track, 0.5, 1).Repeat = 2;
    AddClip<LoopTrackClip>(track, 2, 1).Repeat = 1;
    AddMarker(track, 1.49, "a");
    AddMarker(track, 1.51, "between");
    AddMarker(track, 2, "b");
    NoteMarkers();
    // The first loop covers 0.5 to 1.5 and plays three times, so "a" comes three times; "b" lies
    // on the start of the second loop and comes twice. With its repeats the timeline lasts 3 + 2 +
    // 1 = 6 seconds, and 1000 frames of 0.016 seconds already cover 16.
    for (const double frameTime : {0.016, 0.1, 0.45}) {
        director->Play();
        for (int frame = 0; frame < 1000; ++frame)
            director->Advance(frameTime);
        EXPECT_THAT(std::exchange(diary->Lines, {}), ElementsAre("a", "a", "a", "between", "b", "b")) << frameTime;
    }
}

TEST_F(FlowTracksTest, AnEndlessLoopSurvivesALongFrameButNotASeek) {
    AddClip<LoopTrackClip>(AddTrack<LoopTrack>(), 0.25, 0.5).Repeat = -1;
    // The loop ends at 0.75, so this leaves some timeline behind it for the seek to land in.
    director->Timeline->MinimumDuration = 1;
    director->Play();
    Run(3);
    // A frame far longer than the loop puts the time exactly on the clip's start instead of past
    // its end. The seek to 0.8 is beyond the loop, so playback then runs out at 1.
    director->Advance(10);
    EXPECT_EQ(director->GetTime(), 0.25);
    director->SetTime(0.8);
    Run(0.25);
    EXPECT_FALSE(director->IsPlaying());
}

TEST_F(FlowTracksTest, ASequenceScrubsPausesAndHandsBackItsDirector) {
    const Ref<Director> nested = MakeDirector("Nested");
    nested->Clock = TimelineClock::Unscaled;
    auto& slide = Append<AnimationTrack>(nested->Timeline->Tracks, "Slide");
    AddClip<AnimationTrackClip>(slide, 0, 1).Animation = MakeSlide(0, 8);
    nested->SetBinding(slide, object);
    auto& track = AddTrack<SequenceTrack>(nested);
    // The nested second is stretched over the two seconds of this clip: at 0.5 it is a quarter
    // through, and x is 8 / 4 = 2. The backwards clip is a quarter through at 2.25, which leaves x
    // at three quarters of 8, or 6.
    AddClip<SequenceClip>(track, 0, 2);
    AddClip<SequenceClip>(track, 2, 1).PlayBackwards = true;

    director->Play();
    Run(0.5);
    EXPECT_FLOAT_EQ(object->GetLocalPosition().x, 2);
    director->Pause();
    EXPECT_EQ(nested->GetState(), PlayState::Paused);

    director->Play();
    Run(1.75);
    EXPECT_FLOAT_EQ(object->GetLocalPosition().x, 6);
    Run(1);
    EXPECT_FLOAT_EQ(object->GetLocalPosition().x, 0);
    EXPECT_EQ(nested->GetState(), PlayState::Stopped);
    EXPECT_EQ(nested->Clock, TimelineClock::Unscaled);
}

TEST_F(FlowTracksTest, ASequenceDeliversEachMarkerOnceForwardsAndNoneBackwards) {
    const Ref<Director> nested = MakeDirector("Nested");
    auto& markers = Append<MarkerTrack>(nested->Timeline->Tracks, "Markers");
    AddMarker(markers, 0, "first");
    AddMarker(markers, 2, "last");
    nested->OnMarker.Add(this, [this](const Marker& marker) { diary->Lines.push_back(marker.Name); });
    auto& track = AddTrack<SequenceTrack>(nested);
    // The nested timeline is held at its end from 0.5 to 1, which must not deliver "last" again.
    AddClip<SequenceClip>(track, 0, 0.5).After = Extrapolation::Hold;
    AddClip<SequenceClip>(track, 1, 4).PlayBackwards = true;

    director->Play();
    Run(5);
    EXPECT_THAT(diary->Lines, ElementsAre("first", "last"));
}

TEST_F(FlowTracksTest, AComponentIsEnabledWhileAnyClipIsActiveAndThenLeftAsFound) {
    auto& track = AddTrack<EnableComponentTrack>(diary);
    ShowAt(0.5);
    EXPECT_TRUE(diary->IsEnabled()) << "there are no clips";
    director->Stop();
    AddClip<EnableComponentTrackClip>(track, 0, 1);
    AddClip<EnableComponentTrackClip>(track, 2, 1);
    ShowAt(0.5);
    EXPECT_TRUE(diary->IsEnabled());
    ShowAt(1.5);
    EXPECT_FALSE(diary->IsEnabled());
    director->Stop();
    EXPECT_TRUE(diary->IsEnabled());

    const auto relay = object->AddComponent<BooleanUpdateComponent>();
    // No argument is given here, so Note receives the new boolean: "false" in the gap between the
    // clips and "true" when stopping restores the state.
    relay->OnChange = {{diary, "Note"}};
    director->SetBinding(track, relay);
    ShowAt(1.5);
    director->Stop();
    EXPECT_THAT(diary->Lines, ElementsAre("false", "true"));

    // A scene object is not a component. The failure is collected during evaluation and read with
    // TakeExceptions; it does not come out of ShowAt.
    director->SetBinding(track, object);
    ShowAt(0);
    EXPECT_THAT(TakeExceptions(), ElementsAre(testing::HasSubstr("InvalidCastException")));
}

TEST_F(FlowTracksTest, APauseClipHoldsPlaybackOncePerPass) {
    AddClip<PauseTimelineAsset>(AddTrack<ActionTrack>(), 0.5, 0.5);
    director->AtEnd = TimelineEnd::Loop;
    // The second Play resumes inside the clip without pausing at once, runs to the end, loops and
    // is held at 0.5 again.
    for (int pass = 0; pass < 2; ++pass) {
        director->Play();
        Run(2);
        EXPECT_EQ(director->GetState(), PlayState::Paused);
        EXPECT_EQ(director->GetTime(), 0.5);
    }

    // Seeking back does not make the clip pause a second time in the same pass, so playback is
    // still running at 0.75.
    director->SetTime(0);
    director->Play();
    Run(0.75);
    EXPECT_TRUE(director->IsPlaying());
}

} // namespace
} // namespace Quenlo::Timeline
