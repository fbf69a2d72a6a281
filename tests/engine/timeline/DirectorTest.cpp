/*
 * Tests the director itself: building its graph, playing, pausing, seeking, ending, sending
 * markers and surviving what handlers do to it. A probe track records what its mixer is given in
 * each frame, and the fixture logs the director's events. Tests compare both, so they can tell
 * what was shown from what was announced. The fixture starts with one probe clip from 0 to 1 and
 * an empty marker track, which makes the timeline one second long. Reading the log empties it, so
 * each expectation covers only what came since.
 */
#include "engine/scene/Instantiate.h"
#include "engine/scene/Time.h"
#include "engine/timeline/SceneReference.h"
#include "engine/timeline/TrackMixer.h"
#include "support/TimelineTest.h"

namespace Quenlo::Engine {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class ProbeClip final : public Clip {
    QN_TYPE(ProbeClip, Clip);

    int Number = 0;
    SceneReference Where;

    static void Describe(FieldTable<ProbeClip>& table) {
        table.Field("number", &ProbeClip::Number);
        table.Field("where", &ProbeClip::Where);
    }
};

/// What the last frame of a probe track was like.
struct Sighting {
    TimelineFrame Frame;
    Object* Binding = nullptr;
    bool IsActive = false;
    double LocalTime = 0;
    int Number = 0;
    Object* Where = nullptr;
};

class ProbeTrack final : public Track {
    QN_TYPE(ProbeTrack, Track);

    // Mutable because the mixer sees its track as const but still has to record into it.
    mutable std::vector<Sighting> Seen;
    std::vector<std::string>* Log = nullptr;
    // Starts as an empty function so that Mix can call it without a check.
    std::function<void()> DuringMix = [] {};

    std::unique_ptr<TrackMixer> CreateMixer() const override { return std::make_unique<Mixer>(*this); }

private:
    struct Mixer final : MixerOf<ProbeClip> {
        explicit Mixer(const ProbeTrack& track) : track(track) {}

        // Reports on the first clip only, so a probe track needs at least one clip. The sighting
        // is stored before DuringMix runs, and is kept even when that throws or stops the
        // director.
        void Mix(const TimelineFrame& frame, Object* binding) override {
            const ProbeClip& clip = GetClips().front();
            track.Seen.push_back(
                {frame, binding, clip.IsActive(), clip.GetLocalTime(), clip.Number, clip.Where.Target.Get()});
            track.DuringMix();
        }

        void WhenDropped() override {
            if (track.Log)
                track.Log->push_back("dropped");
        }

        const ProbeTrack& track;
    };
};

class DirectorTest : public TimelineTest {
protected:
    DirectorTest() {
        director->OnPlayed.Add(this, [this](Director&) { log.push_back("played"); });
        director->OnStopped.Add(this, [this](Director&) { log.push_back("stopped"); });
        director->OnMarker.Add(this, [this](const Marker& marker) { log.push_back(marker.Name); });
    }

    // The log is destroyed before the base class, whose teardown may still drop the graph; a mixer
    // writing then would reach a dead vector.
    ~DirectorTest() override { probe.Log = nullptr; }

    std::vector<std::string> TakeLog() { return std::exchange(log, {}); }
    const Sighting& Last() const { return probe.Seen.back(); }

    // The fixture's own handler was added first, so the marker's name is in the log before the
    // action adds anything.
    void WhenMarker(const std::string& name, std::function<void()> action) {
        director->OnMarker.Add(this, [name, action](const Marker& marker) {
            if (marker.Name == name)
                action();
        });
    }

    std::vector<std::string> log;
    // These members are built in this order: the tracks go into the base's timeline, and the clip
    // needs its probe track.
    std::shared_ptr<TimelineAsset> timeline = director->Timeline;
    ProbeTrack& probe = AddTrack<ProbeTrack>(object, "Probe");
    ProbeClip& clip = AddClip<ProbeClip>(probe, 0, 1);
    MarkerTrack& markers = AddTrack<MarkerTrack>(nullptr, "Markers");
};

TEST_F(DirectorTest, OutputsAreFlattenedThroughGroupsAndAMutedGroupDropsAllItHolds) {
    auto& group = AddTrack<GroupTrack>(nullptr, "Group");
    auto& inner = Append<ProbeTrack>(Append<GroupTrack>(group.Children, "Inner group").Children, "Inner");
    auto& child = Append<ProbeTrack>(inner.Children, "Child");
    AddClip<ProbeClip>(inner, 0, 2);
    AddClip<ProbeClip>(child, 1, 2);
    director->SetBinding(inner, object);

    // The child's clip runs from 1 to 3 and sets the length. Asking for it must not build a graph.
    EXPECT_EQ(director->GetDuration(), 3);
    EXPECT_FALSE(director->HasGraph());
    director->Evaluate();
    // The child has no binding of its own and takes over that of the track it lies in.
    EXPECT_EQ(child.Seen.at(0).Binding, object.Get());

    group.IsMuted = true;
    // The list still names "inner" under a muted group; it is the length and the graph that leave
    // it out. The child is missing because it has no output of its own.
    EXPECT_THAT(timeline->GetOutputTracks(), ElementsAre(&probe, &markers, &inner));
    EXPECT_EQ(director->GetDuration(), 1);
    director->RebuildGraph();
    director->Evaluate();
    EXPECT_EQ(inner.Seen.size(), 1);
    EXPECT_EQ(child.Seen.size(), 1);
}

TEST_F(DirectorTest, AGraphSnapshotsMutesClipsAndReferencesButReadsBindingsLive) {
    const Ref<SceneObject> other = SceneObject::Create("Other");
    clip.Number = 1;
    // The second value is the fallback, used when the director holds no reference under the key.
    clip.Where = {"place", other};
    director->SetReference("place", object);
    director->Play();

    // These changes come after the graph is built. Only the binding may show in the next frame;
    // the rest has to wait for a rebuild.
    clip.Number = 2;
    probe.IsMuted = true;
    director->SetReference("place", nullptr);
    director->SetBinding(probe, other);
    Run(Tick);
    EXPECT_EQ(Last().Number, 1);
    EXPECT_EQ(Last().Where, object.Get());
    EXPECT_EQ(Last().Binding, other.Get());

    probe.IsMuted = false;
    director->RebuildGraph();
    director->Evaluate();
    EXPECT_EQ(Last().Number, 2);
    // The reference was cleared, so the rebuilt graph falls back to the clip's own target.
    EXPECT_EQ(Last().Where, other.Get());

    // A destroyed binding must read as null, not as a stale pointer.
    DestroyImmediate(other);
    director->Evaluate();
    EXPECT_EQ(Last().Binding, nullptr);
}

TEST_F(DirectorTest, PlayStartsAtTheInitialTimeResumesAndNeverRewinds) {
    director->SetInitialTime(0.25);
    // Leaves the director at 1 without playing, so that Play has a time to replace.
    ShowAt(1);
    director->Play();
    EXPECT_TRUE(director->IsPlaying());
    EXPECT_EQ(director->GetTime(), 0.25);
    EXPECT_THAT(TakeLog(), ElementsAre("played"));

    Run(0.25);
    // Play on a director that is already playing changes nothing: neither the time nor the log.
    director->Play();
    director->Pause();
    Run(0.25);
    EXPECT_TRUE(director->HasGraph());
    EXPECT_EQ(director->GetTime(), 0.5);

    director->Play();
    Run(0.25);
    EXPECT_EQ(director->GetTime(), 0.75);
    // The single entry comes from resuming after the pause.
    EXPECT_THAT(TakeLog(), ElementsAre("played"));
}

TEST_F(DirectorTest, RebuildingKeepsTimeStateAndThePassButResetsTheSpeed) {
    AddMarker(markers, 0.25, "passed").IsRetroactive = true;
    AddMarker(markers, 0.75, "ahead");
    director->Play();
    director->SetSpeed(2);
    // At speed 2 a quarter of a second leads to 0.5, past the first marker.
    Run(0.25);
    TakeLog();

    director->RebuildGraph();
    EXPECT_TRUE(director->IsPlaying());
    Run(0.25);
    // The speed is back to 1, so the time is 0.5 + 0.25.
    EXPECT_EQ(director->GetTime(), 0.75);
    // Although "passed" is retroactive, it was sent in this pass and must not come again.
    EXPECT_THAT(TakeLog(), ElementsAre("ahead"));
}

TEST_F(DirectorTest, EvaluatingWorksStoppedAndInactiveAndSendsNoMarkers) {
    AddMarker(markers, 0.25, "marker").IsRetroactive = true;
    director->GetOwner().SetActive(false);
    director->SetInitialTime(0.5);
    director->Evaluate();
    EXPECT_EQ(Last().LocalTime, 0.5);
    EXPECT_FALSE(Last().Frame.IsPlayback);

    director->GetOwner().SetActive(true);
    // The director was shown but never played, so neither this run nor the stop has anything to
    // announce.
    Run(1);
    director->Stop();
    EXPECT_THAT(log, IsEmpty());
}

TEST_F(DirectorTest, StoppingTearsDownAndRewindsBeforeItIsRaisedOnce) {
    probe.Log = &log;
    // A handler has to find the director already reset, so that it can start it again.
    director->OnStopped.Add(this, [](Director& stopped) {
        EXPECT_FALSE(stopped.HasGraph());
        EXPECT_EQ(stopped.GetTime(), 0);
    });
    director->Play();
    Run(0.5);
    director->Stop();
    // The second stop finds nothing to end and stays silent.
    director->Stop();
    EXPECT_THAT(TakeLog(), ElementsAre("played", "dropped", "stopped"));

    director->Play();
    director->Pause();
    // Deactivating the owner counts as a stop even while paused.
    director->GetOwner().SetActive(false);
    EXPECT_THAT(TakeLog(), ElementsAre("played", "dropped", "stopped"));

    director->PlaysOnActivation = true;
    director->GetOwner().SetActive(true);
    DestroyImmediate(Ref<SceneObject>(director->GetOwner()));
    // Destruction drops the graph but raises no stopped event.
    EXPECT_THAT(TakeLog(), ElementsAre("played", "dropped"));
}

TEST_F(DirectorTest, EveryEndShowsTheExactLastFrameFirst) {
    for (const TimelineEnd end : {TimelineEnd::Stop, TimelineEnd::Hold, TimelineEnd::Loop}) {
        director->Stop();
        director->AtEnd = end;
        director->Play();
        // Half a tick before the end, the next step would overshoot to 1 + Tick / 2, so the exact
        // end is shown only if the director clamps to it.
        director->SetTime(1 - Tick / 2);
        probe.Seen.clear();
        Run(2 * Tick);

        EXPECT_EQ(probe.Seen.front().LocalTime, 1);
        EXPECT_TRUE(probe.Seen.front().IsActive);
        EXPECT_EQ(director->IsPlaying(), end != TimelineEnd::Stop);
        // Indexed by the enum's value, so the entries must keep its order. The loop ends at 1 -
        // Tick / 2 + 2 x Tick - 1 = 1.5 x Tick.
        const double expected[] = {0, 1, 1.5 * Tick};
        EXPECT_EQ(director->GetTime(), expected[static_cast<int>(end)]);
    }
}

TEST_F(DirectorTest, JumpingToTheEndStopsInTheNextUpdateEvenAtTimeScaleZero) {
    // Even with no time passing, the update has to notice that the end is reached. The jump itself
    // must not stop the director.
    Time::SetTimeScale(0);
    director->Play();
    ShowAt(director->GetDuration());
    EXPECT_THAT(TakeLog(), ElementsAre("played"));
    Run(Tick);
    EXPECT_THAT(TakeLog(), ElementsAre("stopped"));
}

TEST_F(DirectorTest, ClocksAreScaledUnscaledOrManual) {
    Time::SetTimeScale(0.5f);
    // Half a second at scale 0.5 gives 0.25 scaled and 0.5 unscaled. The manual case must stay
    // last, because the Advance after the loop needs a director still at 0.
    const std::pair<TimelineClock, double> cases[] = {
        {TimelineClock::Scaled, 0.25}, {TimelineClock::Unscaled, 0.5}, {TimelineClock::Manual, 0}};
    for (const auto& [clock, expected] : cases) {
        director->Stop();
        director->Clock = clock;
        director->Play();
        Run(0.5);
        EXPECT_EQ(director->GetTime(), expected);
    }
    director->Advance(0.75);
    EXPECT_EQ(Last().LocalTime, 0.75);
}

TEST_F(DirectorTest, ClipsHoldOrLoopUpToTheNextClip) {
    clip.Start = 1;
    clip.HoldsBefore = true;
    clip.After = Extrapolation::Loop;
    AddClip<ProbeClip>(probe, 4, 1);
    // At 0.5 the clip holds its first moment. At 3.25 it is 2.25 past its start, which loops to
    // 0.25. At 4 the next clip takes over and the first rests at its end.
    const std::tuple<double, bool, double> cases[] = {{0.5, true, 0}, {3.25, true, 0.25}, {4, false, 1}};
    for (const auto& [time, isActive, localTime] : cases) {
        ShowAt(time);
        EXPECT_EQ(Last().IsActive, isActive) << time;
        EXPECT_EQ(Last().LocalTime, localTime) << time;
    }
}

TEST_F(DirectorTest, MarkersComeInTimeOrderOncePerPassAfterEvaluationAndBeforeStopped) {
    // Added out of order and on two tracks, so the sequence must come from their times.
    AddMarker(markers, 1, "end");
    AddMarker(markers, 0, "start");
    AddMarker(probe, 0.5, "middle");
    // The frame has to be shown before its markers are sent.
    WhenMarker("middle", [&] { EXPECT_GE(Last().Frame.Time, 0.5); });
    director->Play();
    director->Advance(10);
    EXPECT_THAT(TakeLog(), ElementsAre("played", "start", "middle", "end", "stopped"));

    director->AtEnd = TimelineEnd::Loop;
    director->Play();
    // Two full passes and a quarter of a third, which reaches only "start" again.
    director->Advance(2.25);
    EXPECT_THAT(TakeLog(), ElementsAre("played", "start", "middle", "end", "start", "middle", "end", "start"));

    // The end rule changes in the middle of the third pass. Holding at the end sends its markers
    // but no stopped event.
    director->AtEnd = TimelineEnd::Hold;
    Run(2);
    EXPECT_THAT(TakeLog(), ElementsAre("middle", "end"));
}

TEST_F(DirectorTest, ASeekOrALateStartDeliversOnlyRetroactiveMarkersAndResumingNoneAgain) {
    AddMarker(markers, 0.1, "ordinary");
    AddMarker(markers, 0.2, "retroactive").IsRetroactive = true;
    AddMarker(markers, 0.6, "later ordinary");
    AddMarker(markers, 0.7, "later retroactive").IsRetroactive = true;
    // Starting at 0.5 skips both earlier markers; the retroactive one is made up for in the first
    // update.
    director->SetInitialTime(0.5);
    director->Play();
    Run(Tick);
    EXPECT_THAT(TakeLog(), ElementsAre("played", "retroactive"));

    // The seek passes 0.6 and 0.7 but sends nothing by itself; the next tick delivers the
    // retroactive one.
    ShowAt(0.75);
    EXPECT_THAT(log, IsEmpty());
    Run(Tick);
    director->Pause();
    director->Resume();
    Run(Tick);
    EXPECT_THAT(TakeLog(), ElementsAre("later retroactive", "played"));
}

TEST_F(DirectorTest, AHandlerMayPauseRewindRestartOrDestroyItsDirector) {
    AddMarker(markers, 0, "start");
    AddMarker(markers, 0.5, "act");
    AddMarker(markers, 0.5, "after");
    std::function<void()> action;
    // Runs the stored action once and leaves an empty one behind, as a rewinding action would
    // otherwise repeat at each "act".
    WhenMarker("act", [&] { std::exchange(action, [] {})(); });
    const auto playWith = [&](std::function<void()> first) {
        action = std::move(first);
        director->Play();
        TakeLog();
        director->Advance(10);
        // The action may have destroyed the director. If it still lives, Resume carries on after a
        // pause.
        if (director) {
            director->Resume();
            director->Advance(10);
        }
        return TakeLog();
    };

    EXPECT_THAT(playWith([&] {
                    director->Pause();
                    // Setting the current time again keeps the pass, so "after", at the same
                    // moment as "act", is still due once.
                    director->SetTime(0.5);
                }),
                ElementsAre("start", "act", "played", "after", "stopped"));
    // Going back to 0 begins a new pass, and the old one sends no more markers.
    EXPECT_THAT(playWith([&] { director->SetTime(0); }),
                ElementsAre("start", "act", "start", "act", "after", "stopped"));
    EXPECT_THAT(playWith([&] {
                    director->Stop();
                    director->Play();
                }),
                ElementsAre("start", "act", "stopped", "played", "start", "act", "after", "stopped"));
    // This case has to be last, as it leaves no director for another.
    EXPECT_THAT(playWith([&] { DestroyImmediate(Ref<SceneObject>(director->GetOwner())); }),
                ElementsAre("start", "act"));
}

TEST_F(DirectorTest, ATrackThatThrowsSparesTheOthersAndOneThatStopsEndsTheFrame) {
    auto& second = AddTrack<ProbeTrack>();
    AddClip<ProbeClip>(second, 0, 1);
    probe.DuringMix = [] { throw InvalidOperationException("broken"); };
    director->Play();
    Run(Tick);
    EXPECT_EQ(TakeExceptions().size(), 1);
    // The second track is mixed after the one that threw, so it must still get its frame.
    EXPECT_EQ(second.Seen.size(), 1);

    // The director is gone from playback halfway through the frame, so the second track must not
    // be mixed again.
    probe.DuringMix = [&] { director->Stop(); };
    Run(Tick);
    EXPECT_EQ(second.Seen.size(), 1);
    EXPECT_THAT(log, ElementsAre("played", "stopped"));
}

TEST_F(DirectorTest, ADirectorStartedAfterItsTurnShowsItsFirstFrameAtOnce) {
    const Ref<Director> younger = MakeDirector("Younger");
    // The older director has already had its turn when the younger one, with nothing on its
    // timeline, stops and starts it.
    younger->OnStopped.Add(this, [&](Director&) { director->Play(); });
    younger->Play();
    Run(Tick);
    ASSERT_EQ(probe.Seen.size(), 1);
    EXPECT_EQ(Last().Frame.Time, 0);
}

TEST_F(DirectorTest, ACopySharesTheTimelineAndIsBoundToItsOwnObjects) {
    // Only objects inside the copied tree are replaced by their copies, so the bound object is
    // moved below the director first.
    object->SetParent(director->GetOwner());
    const Ref<Director> copy = Instantiate(director);
    EXPECT_EQ(copy->Timeline, timeline);
    EXPECT_EQ(copy->GetBinding(probe), copy->GetOwner().Find("Object"));
}

TEST_F(DirectorTest, AClipOfTheWrongKindIsRefused) {
    // Adds a plain clip where the mixer expects probe clips. Both the check and Play must refuse
    // it, and Play must leave the director stopped.
    AddClip(probe, 1, 1);
    EXPECT_THROW(probe.GetType().RunChecks(&probe), InvalidCastException);
    EXPECT_THROW(director->Play(), InvalidCastException);
    EXPECT_FALSE(director->IsPlaying());
}

} // namespace
} // namespace Quenlo::Engine
