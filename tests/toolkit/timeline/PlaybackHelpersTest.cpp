/*
 * Checks the director helpers and the playback component against one animated object. The
 * fixture's Slide track moves that object from x = 1 to x = 9 within a second, so x shows both the
 * timeline's position and which animation was applied. The tests change tracks, bindings or stop
 * behaviour through the helpers, let time run, and then read x, the director's state or the error
 * message.
 */
#include "engine/timeline/tracks/ActivationTrack.h"
#include "engine/timeline/tracks/AnimationTrack.h"
#include "engine/timeline/tracks/ControlTrack.h"
#include "support/TimelineTest.h"
#include "toolkit/timeline/TimelineDirectorExtensions.h"
#include "toolkit/timeline/TimelineEntry.h"
#include "toolkit/timeline/TimelinePlaybackComponent.h"

namespace Quenlo::Timeline {
namespace {

using namespace Engine;
using namespace TimelineDirectorExtensions;
using testing::ThrowsMessage;

class PlaybackHelpersTest : public TimelineTest {
protected:
    // The members are initialized before this body runs, so slide already refers to a track.
    // Halfway through the clip x is 5.
    PlaybackHelpersTest() { AddClip<AnimationTrackClip>(slide, 0, 1).Animation = MakeSlide(1, 9); }

    float GetX() const { return object->GetLocalPosition().x; }

    AnimationTrack& slide = AddTrack<AnimationTrack>(object, "Slide");
};

TEST_F(PlaybackHelpersTest, PlaysFromTheStartWithASpeedAndResets) {
    director->SetInitialTime(0.5);
    PlayFromStart(*director);
    Run(0.25);
    PlayWithSpeed(*director, 2);
    Run(0.25);
    // Play began at 0 despite the initial time of 0.5: 0.25 at normal speed plus 0.25 at double
    // speed gives 0.75.
    EXPECT_EQ(director->GetTime(), 0.75);

    StopAndReset(*director);
    EXPECT_EQ(director->GetState(), PlayState::Stopped);
    EXPECT_FLOAT_EQ(GetX(), 1);
    PlayWithSpeed(*director, 2);
    Run(0.25);
    // Play starts from 0 again and reaches 0.5, where x is 5. From the initial time it would have
    // reached the clip's end.
    EXPECT_FLOAT_EQ(GetX(), 5);
}

TEST_F(PlaybackHelpersTest, MutingReachesChildTracksButBindingDoesNot) {
    // Two tracks share the name Twin, one below another track and one in a group. Muting finds
    // both, while binding by name reaches the grouped one only, even though its binding key
    // differs from its name.
    auto& child = Append<AnimationTrack>(slide.Children, "Twin");
    auto& grandchild = Append<AnimationTrack>(child.Children, "Other");
    auto& grouped = Append<ActivationTrack>(AddTrack<GroupTrack>(nullptr, "Group").Children, "Twin");
    grouped.BindingKey = "Twin 2";

    MuteTrack(*director, "Twin");
    // An unknown name is passed over without an exception.
    MuteTrack(*director, "Nobody");
    SetBinding(*director, "Twin", object);
    EXPECT_TRUE(child.IsMuted && grouped.IsMuted);
    EXPECT_FALSE(slide.IsMuted || grandchild.IsMuted);
    EXPECT_EQ(director->GetBinding(grouped), object);
    EXPECT_FALSE(director->GetBinding(child));
    EXPECT_EQ(GetTrack<AnimationTrack>(*director, "Twin"), &child);
}

TEST_F(PlaybackHelpersTest, LookUpsSayWhatIsMissing) {
    // A clip of another type counts as not found, whereas a track of another type throws.
    EXPECT_FALSE(GetClip<ControlClip>(*director, "Slide", "Clip"));
    EXPECT_THROW(GetTrack<ControlTrack>(*director, "Slide"), InvalidCastException);
    // Names are matched with their case, so "slide" does not find "Slide".
    EXPECT_THAT([&] { GetTrack(*director, "slide"); },
                ThrowsMessage<ArgumentNullException>("Could not find the track slide on DirectorTimeline"));
    EXPECT_THAT(
        [&] { GetClip(*director, "Slide", "Hop"); },
        ThrowsMessage<ArgumentNullException>("Could not find clip [Hop] on [Slide] at [DirectorTimeline] timeline."));
    director->Timeline = nullptr;
    EXPECT_THROW(GetTrack(*director, "Slide"), InvalidCastException);
}

TEST_F(PlaybackHelpersTest, AnimationsAndControlSourcesAreSwappedForOneDirectorOnly) {
    AddClip<ControlClip>(AddTrack<ControlTrack>(nullptr, "Control"), 0, 1);
    const Ref<Director> nested = MakeDirector("Nested");
    SetControlTrackSourceObject(*director, "Control", "Clip", nested->GetOwner());
    SetAnimationBinding(*director, "Slide", "Clip", MakeSlide(-1, -1));
    director->Play();
    Run(Tick);
    EXPECT_FLOAT_EQ(GetX(), -1);
    EXPECT_TRUE(nested->IsPlaying());

    director->Stop();
    ShowAt(0);
    // After the stop the clip shows its own animation again, x = 1, so the swapped one was not
    // written into the clip.
    EXPECT_FLOAT_EQ(GetX(), 1);
}

TEST_F(PlaybackHelpersTest, AnEntryLeavesItsTracksOutOfOnePlay) {
    director->Timeline->MinimumDuration = 0.5;
    director->Evaluate();
    const TimelineEntry entry{director, {"", "Slide"}};
    // The slide's clip lasts a second, so a length of 0.5 shows that the track was left out and
    // the minimum duration applied. The track's own mute flag is already clear when the call
    // returns.
    EXPECT_EQ(entry.PlayTimelineEntry(), 0.5f);
    EXPECT_FALSE(slide.IsMuted);
    Run(0.5);
    EXPECT_FALSE(director->IsPlaying());
    EXPECT_FLOAT_EQ(GetX(), 1);
}

TEST_F(PlaybackHelpersTest, ThePlaybackComponentChoosesTheFrameThatStays) {
    using enum PlaybackStopBehaviour;
    const auto playback = director->GetOwner().AddComponent<TimelinePlaybackComponent>();
    struct Case {
        PlaybackStopBehaviour OnStop, OnDisable;
        float X;
        double InitialTime;
    };
    for (const Case& expected :
         {Case{None, None, 5, 0.25}, Case{ForceFirstFrame, None, 1, 0.25}, Case{ForceLastFrame, None, 9, 0.25},
          Case{None, ForceLastFrame, 9, 0.25}, Case{None, ForceFirstFrame, 1, 0}}) {
        playback->BehaviourOnStop = expected.OnStop;
        playback->BehaviourOnDisable = expected.OnDisable;
        director->GetOwner().SetActive(true);
        director->SetInitialTime(0.25);
        director->Play();
        Run(0.25);
        // Deactivating the owner both stops and disables the playback, so either behaviour can
        // decide the frame. Play ran from 0.25 to 0.5, hence x = 5 when neither steps in, 1 for
        // the first frame and 9 for the last. Forcing the first frame on disable also puts the
        // initial time back to 0.
        director->GetOwner().SetActive(false);
        EXPECT_FLOAT_EQ(GetX(), expected.X);
        EXPECT_EQ(director->GetInitialTime(), expected.InitialTime);
    }

    playback->BehaviourOnStop = PlaybackStopBehaviour::Destroy;
    director->GetOwner().SetActive(true);
    director->Play();
    Run(1);
    // The timeline ran to its end, and the reference reads as empty once the director is
    // destroyed.
    EXPECT_FALSE(director);

    // This object has no director, and the complaint is collected as an exception instead of being
    // thrown at the caller.
    object->AddComponent<TimelinePlaybackComponent>();
    EXPECT_THAT(TakeExceptions(), testing::ElementsAre(testing::HasSubstr("needs a timeline component.")));
}

} // namespace
} // namespace Quenlo::Timeline
