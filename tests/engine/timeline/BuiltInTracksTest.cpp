/*
 * Tests the ready-made timeline tracks on real objects: activation, signals, nested directors,
 * animation and sound. Each test puts clips or markers on a track, moves the director and looks at
 * the bound object. ShowAt shows one moment without playing, while Play with Run lets time pass,
 * and several tests depend on the difference. Times are picked so that the expected values can be
 * worked out by hand.
 */
#include "engine/animation/Animator.h"
#include "engine/audio/Audio.h"
#include "engine/audio/SoundBank.h"
#include "engine/timeline/tracks/ActivationTrack.h"
#include "engine/timeline/tracks/AnimationTrack.h"
#include "engine/timeline/tracks/AudioEventTrack.h"
#include "engine/timeline/tracks/ControlTrack.h"
#include "engine/timeline/tracks/SignalTrack.h"
#include "support/SoundMeasures.h"
#include "support/TimelineTest.h"

namespace Quenlo::Engine {
namespace {

using testing::ElementsAre;

// Registers Say by name, so signals and animation events can find it, and keeps what it was told
// in order.
class Listener final : public Component {
    QN_TYPE(Listener, Component);

    std::vector<std::string> Heard;

    void Say(const std::string& word) { Heard.push_back(word); }

    static void Describe(FieldTable<Listener>& table) { table.Method("Say", &Listener::Say); }
};

using BuiltInTracksTest = TimelineTest;

TEST_F(BuiltInTracksTest, ActivationFollowsItsClipsAndLeavesTheChosenState) {
    auto& track = AddTrack<ActivationTrack>(object);
    AddClip(track, 0, 1);
    AddClip(track, 2, 1);
    // The clips cover 0 to 1 and 2 to 3. At time 1 the first has already ended, but time 3 is the
    // end of the timeline, whose last frame still counts as inside.
    const std::tuple<PostPlaybackState, double, bool, bool> cases[] = {{PostPlaybackState::Active, 1, false, true},
                                                                       {PostPlaybackState::Inactive, 0, true, false},
                                                                       {PostPlaybackState::Revert, 2, true, false},
                                                                       {PostPlaybackState::LeaveAsIs, 3, true, true}};
    for (const auto& [rule, time, during, after] : cases) {
        // Each case starts inactive, so Revert has to bring back false.
        object->SetActive(false);
        track.AfterPlayback = rule;
        ShowAt(time);
        EXPECT_EQ(object->IsActiveSelf(), during) << time;
        director->Stop();
        EXPECT_EQ(object->IsActiveSelf(), after) << time;
    }
}

TEST_F(BuiltInTracksTest, SignalsCallTheBoundComponentAndAreCheckedAgainstIt) {
    const Ref<Listener> listener = object->AddComponent<Listener>();
    auto& track = AddTrack<SignalTrack>(listener);
    auto& say = AddMarker<Signal>(track, 0.25);
    say.Method = "Say";
    say.Argument = "hello";
    // An unbound track has nothing to call and no component to be checked against, so it must pass
    // quietly.
    AddMarker<Signal>(AddTrack<SignalTrack>(nullptr, "Unbound"), 0).Method = "Say";

    director->GetType().RunChecks(director.Get());
    director->Play();
    Run(1);
    EXPECT_THAT(listener->Heard, ElementsAre("hello"));

    // The listener has no method of this name, so the same check that passed before must now
    // refuse it.
    say.Method = "Shout";
    EXPECT_THROW(director->GetType().RunChecks(director.Get()), InvalidOperationException);
}

TEST_F(BuiltInTracksTest, AControlClipLeadsANestedDirectorAndHandsItBack) {
    const Ref<Director> nested = MakeDirector("Nested");
    // The nested director sits below the object that the clip switches on and off.
    nested->GetOwner().SetParent(object);
    auto& markers = Append<MarkerTrack>(nested->Timeline->Tracks, "Markers");
    AddMarker(markers, 0, "start");
    AddMarker(markers, 1, "end");
    std::vector<std::string> log;
    nested->OnMarker.Add(this, [&](const Marker& marker) { log.push_back(marker.Name); });
    nested->OnStopped.Add(this, [&](Director&) { log.push_back("stopped"); });

    auto& clip = AddClip<ControlClip>(AddTrack<ControlTrack>(), 0.1, 1);
    clip.SourceObject.Key = "source";
    clip.ActivatesSource = true;
    director->SetReference("source", object);
    // The clip ends at 1.1 but the timeline runs to 3, so what follows is due to the clip's end
    // and not to the director stopping.
    director->Timeline->MinimumDuration = 3;
    director->Play();
    director->SetSpeed(2);
    // Time 0 lies before the clip, so the source is switched off.
    director->Evaluate();
    EXPECT_FALSE(object->IsActiveSelf());

    Run(0.25);
    director->Pause();
    Run(0.25);
    // 0.25 seconds at speed 2 give 0.5, less the clip's start of 0.1. The nested director must
    // stand still while the outer one is paused.
    EXPECT_DOUBLE_EQ(nested->GetTime(), 0.4);

    director->Resume();
    Run(0.5);
    EXPECT_THAT(log, ElementsAre("start", "end", "stopped"));
    // Once the clip is over, the nested director runs on its own clock again.
    EXPECT_EQ(nested->Clock, TimelineClock::Scaled);
    EXPECT_FALSE(object->IsActiveSelf());
}

TEST_F(BuiltInTracksTest, AnAnimationTrackOverridesTheAnimatorWhilePlayingOrPaused) {
    const auto controller = std::make_shared<AnimatorController>();
    // The idle state holds x at -1, so any other value must come from the timeline.
    controller->Layers.push_back({.States = {{.Name = "Idle", .Clip = MakeSlide(-1, -1)}}});
    const Ref<Animator> animator = object->AddComponent<Animator>();
    animator->SetController(controller);
    auto& track = AddTrack<AnimationTrack>(animator);
    AddClip<AnimationTrackClip>(track, 0, 1).Animation = MakeSlide(0, 8);

    director->Play();
    Run(0.25);
    director->Pause();
    Run(0.25);
    // A quarter of the slide from 0 to 8 is 2, and it holds through the pause although the
    // animator keeps running.
    EXPECT_FLOAT_EQ(object->GetLocalPosition().x, 2);

    director->Stop();
    // A stopped director may still pose the object for one look, but the next tick gives it back
    // to the animator.
    ShowAt(0.5);
    EXPECT_FLOAT_EQ(object->GetLocalPosition().x, 4);
    Run(Tick);
    EXPECT_FLOAT_EQ(object->GetLocalPosition().x, -1);

    director->Play();
    Run(0.25);
    director->SetBinding(track, nullptr);
    // Advancing by zero makes the animator write its pose without letting time pass.
    animator->Advance(0);
    EXPECT_FLOAT_EQ(object->GetLocalPosition().x, -1) << "an unbound track acts no more";
}

TEST_F(BuiltInTracksTest, AnimationClipsBlendSendTheirEventsAndLeaveAPlainObjectPosed) {
    const Ref<Listener> listener = object->AddComponent<Listener>();
    auto& track = AddTrack<AnimationTrack>(object);
    auto& first = AddClip<AnimationTrackClip>(track, 0, 1);
    first.Animation = MakeSlide(2, 2);
    first.Animation->Events = {{0, "", "Say", "start"}, {0.5f, "", "Say", "middle"}};
    first.BlendOut = 0.5f;
    auto& second = AddClip<AnimationTrackClip>(track, 0.5, 1);
    second.Animation = MakeSlide(0, 16);
    second.Offset = 0.25;
    second.Speed = 0.5;
    second.BlendIn = 0.5f;

    ShowAt(0.75);
    // At 0.75 the second clip has run 0.25 at half speed from offset 0.25, which is 0.375 of 16,
    // or 6. Both blends are halfway, so the two values are averaged.
    EXPECT_FLOAT_EQ(object->GetLocalPosition().x, (2 + 6) / 2);
    director->Play();
    Run(2);
    EXPECT_FALSE(director->IsPlaying());
    // At the end the second clip has reached 0.25 + 1 x 0.5 = 0.75 of 16. No animator resets the
    // object, so it stays at 12.
    EXPECT_FLOAT_EQ(object->GetLocalPosition().x, 12);
    // Each event comes once, so showing a frame earlier sent none.
    EXPECT_THAT(listener->Heard, ElementsAre("start", "middle"));
}

TEST_F(BuiltInTracksTest, SoundsStartOnlyInPlaybackAndAClipsSoundEndsWithTheTimeline) {
    // The tone lasts 0.1 seconds, so it has to loop to be still playing when the checks come.
    const SoundClip loop{.Effect = SoundClip::Pack(MakeTone(400, 0.1)), .Loop = true};
    const auto bank = std::make_shared<SoundBank>();
    bank->Sounds = {{"Beep", {loop}}, {"Hum", {loop}}};
    Audio::AddBank("Test", bank);
    auto& track = AddTrack<AudioEventTrack>(object);
    AddMarker<AudioEventMarker>(track, 0.25).Sound = {{"Beep"}};
    AddClip<AudioEventClip>(track, 0, 1).Sound = {{"Hum"}};

    // Time 0.5 is past the marker and inside the clip, yet showing it must start neither sound.
    ShowAt(0.5);
    EXPECT_FALSE(Audio::IsPlaying("Beep") || Audio::IsPlaying("Hum"));
    director->Play();
    Run(0.5);
    EXPECT_TRUE(Audio::IsPlaying("Hum", object));
    director->Stop();
    // The marker's sound belongs to no clip and plays on after the stop, while the clip's sound
    // has to end.
    Run(0.5);
    EXPECT_TRUE(Audio::IsPlaying("Beep", object));
    EXPECT_FALSE(Audio::IsPlaying("Hum"));
}

} // namespace
} // namespace Quenlo::Engine
