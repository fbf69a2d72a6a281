/*
 * Sounds are posted by name from banks built in memory, and the tests then run frames and measure
 * the level or the samples that come out of the mixer. Tones of known pitch and length make the
 * expected levels and times easy to work out. Banks, states, switches and emitters decide what
 * plays, and the monitor lets a test watch sounds start and samples being mixed. Later tests go
 * below the Audio functions to the mixer, the speakers, the tune reader and the variations.
 */
#include "engine/audio/Audio.h"

#include "cook/media/MediaWriter.h"
#include "core/json/Json.h"
#include "engine/application/Application.h"
#include "engine/audio/AudioMonitor.h"
#include "engine/audio/Mixer.h"
#include "engine/audio/SoundBank.h"
#include "engine/audio/SoundComponents.h"
#include "engine/audio/SoundVariations.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "support/EngineTest.h"
#include "support/SoundMeasures.h"

#include <SDL.h>

#include <atomic>
#include <thread>

namespace Quenlo::Engine {
namespace {

using enum SoundActionKind;

/// The level of the tone in a stream, and in an effect, whose one channel is shared between the speakers.
constexpr float StreamLevel = 0.354f;
constexpr float EffectLevel = 0.21f;
constexpr float Tolerance = 0.012f;

SoundClip MakeEffect(double seconds, bool loop = false) {
    return {.Effect = SoundClip::Pack(MakeTone(400, seconds)), .Loop = loop};
}

// Both channels carry the same tone, so a test may measure just one of them.
EncodedMedia Record(float hertz, double seconds) {
    const Cook::Samples tone = MakeTone(hertz, seconds);
    return std::make_shared<std::vector<std::byte>>(Cook::EncodeOgg({tone, tone}));
}

// The section is exactly as long as its recording, and 0.3 s holds 120 whole waves at 400 Hz and
// 210 at 700 Hz. The loop therefore joins without a jump.
SoundClip MakeMusic(float hertz) {
    constexpr double Seconds = 0.3;
    const auto length = static_cast<int>(Cook::ToSampleCount(Seconds));
    return {.Tune = Tune{.Recordings = {Record(hertz, Seconds)}, .SectionLength = length}, .Loop = true};
}

std::shared_ptr<SoundBank> MakeEffectsBank() {
    const auto bank = std::make_shared<SoundBank>();
    // Beep and Tick end by themselves, while Hum and Fire loop until something stops them. Step
    // and Fire have a range and so depend on the listener. Garbled passes the data of a packed
    // effect off as the recording of a tune.
    bank->Sounds = {{"Beep", {MakeEffect(1)}, "Ui"},
                    {"Tick", {MakeEffect(0.05)}, "Ui"},
                    {.Name = "Step", .Clips = {MakeEffect(0.05)}, .Bus = "Sfx", .Range = 20},
                    {"Hum", {MakeEffect(0.1, true)}, "Sfx"},
                    {.Name = "Fire", .Clips = {MakeEffect(0.1, true)}, .Bus = "Sfx", .Range = 20},
                    {"Garbled", {{.Tune = Tune{.Recordings = {MakeEffect(0.1).Effect}}}}, "Ui"}};
    // An action without a kind plays its sound. Cheer has one action for each hero, and the switch
    // of the emitter picks between them.
    bank->Events = {{"StopHum", {{Stop, "Hum"}}},
                    {"LateBeep", {{.Sound = "Beep", .Delay = 1}}},
                    {"Cheer", {{.Sound = "Beep", .When = {"Hero/Fox"}}, {.Sound = "Hum", .When = {"Hero/Hare"}}}},
                    {"StopGame", {{.Kind = StopBus, .Bus = "Game"}}},
                    {"PauseGame", {{.Kind = PauseBus, .Bus = "Game"}}},
                    {"ResumeGame", {{.Kind = ResumeBus, .Bus = "Game"}}},
                    {"PauseMusic", {{.Kind = PauseBus, .Bus = "Music"}}},
                    {"ResumeMusic", {{.Kind = ResumeBus, .Bus = "Music"}}}};
    // Sfx and Music lie below Game, so muting, pausing or stopping Game reaches both. Ui stands
    // apart and is the control in those tests.
    bank->Buses = {{"Ui"}, {"Game", "", 1, {"Mute/On"}}, {"Sfx", "Game"}, {"Music", "Game"}};
    bank->DefaultSwitches = {{"Hero/Fox"}};
    return bank;
}

std::shared_ptr<SoundBank> MakeMusicBank() {
    const auto bank = std::make_shared<SoundBank>();
    bank->Sounds = {{"Loud", {MakeMusic(400)}, "Music"}, {"Soft", {MakeMusic(700)}, "Music", 0.5f}};
    // Each row gives a state, the sound it calls for and the seconds of its fade. Hub and Shop
    // share a sound, and None has no sound and no fade.
    bank->Music = {
        {{"Music/Hub"}, "Loud", 1}, {{"Music/Shop"}, "Loud", 1}, {{"Music/Run"}, "Soft", 1}, {{"Music/None"}, "", 0}};
    return bank;
}

class AudioTest : public EngineTest {
protected:
    AudioTest() {
        Application::GetSettings().StreamingAssetsPath = dataFolder;
        Audio::AddBank("Effects", MakeEffectsBank());
    }

    /// The level of the second that starts after five frames.
    float Listen() {
        Frames(65);
        return Audio::GetLevel();
    }

    Ref<SceneObject> left = SceneObject::Create("Left");
    Ref<SceneObject> right = SceneObject::Create("Right");
};

TEST_F(AudioTest, AnEventIsHeardOnceWhateverTheTimeScale) {
    Time::SetTimeScale(0);
    Audio::Post("Beep");
    // A beep lasts 1 s, which is 60 frames, so the level measured here covers the whole of it. The
    // next measurement must find nothing left.
    Frames(60);
    EXPECT_NEAR(Audio::GetLevel(), EffectLevel, Tolerance);
    EXPECT_EQ(Listen(), 0);
    EXPECT_FALSE(Audio::IsPlaying("Beep"));

    Audio::Post("LateBeep");
    // The delay of 1 s ends at about frame 60, so after 58 frames nothing is heard. Listen then
    // measures frames 63 to 123, which hold nearly all of the beep.
    Frames(58);
    EXPECT_EQ(Audio::GetLevel(), 0);
    EXPECT_NEAR(Listen(), EffectLevel, Tolerance);
}

TEST_F(AudioTest, UnknownNamesAndDamagedSoundsAreHarmless) {
    // Missing is in no bank, whereas Garbled is a sound that exists but cannot be decoded. As a
    // state, neither name has a group in front of a slash.
    for (const char* name : {"Missing", "Garbled"}) {
        Audio::LoadBank(name);
        Audio::Post(name, left);
        Audio::SetState(name);
        Audio::UnloadBank(name);
    }
    EXPECT_EQ(Listen(), 0);
}

TEST_F(AudioTest, StopAndPauseActOnOneEmitterOrOnAll) {
    Audio::Post("Hum", left);
    Audio::Post("Hum", right);
    Audio::Post("StopHum", left);
    // One effect alone gives this level, so the hum on the left has stopped and the one on the
    // right has not.
    EXPECT_NEAR(Listen(), EffectLevel, Tolerance);
    Audio::Pause("Hum", right);
    EXPECT_EQ(Listen(), 0);
    // Without an emitter, Resume reaches the paused hum on the right. The left one was stopped
    // before, so stopping it again changes nothing.
    Audio::Resume("Hum");
    Audio::Stop("Hum", left);
    EXPECT_NEAR(Listen(), EffectLevel, Tolerance);
    Audio::Post("StopHum");
    EXPECT_EQ(Listen(), 0);
}

TEST_F(AudioTest, ADestroyedEmitterTakesItsLoopsAlongButNothingElse) {
    Audio::Post("Hum", left);
    Audio::Post("Beep", left);
    Audio::Post("Hum", right);
    DestroyImmediate(left);
    Frames(10);
    EXPECT_FALSE(Audio::IsPlaying("Hum", left));
    // The beep was posted on the destroyed emitter but does not loop, so it may play to its end.
    // It is asked for without an emitter, as its own is gone.
    EXPECT_TRUE(Audio::IsPlaying("Beep"));
    EXPECT_TRUE(Audio::IsPlaying("Hum", right));
}

TEST_F(AudioTest, BusesMuteAndStopWhatLiesBelowThem) {
    Audio::Post("Hum");
    Audio::SetState("Mute/On");
    EXPECT_EQ(Listen(), 0);
    Audio::SetState("Mute/Off");
    // The hum was only muted and kept running, so it is heard again without a new post.
    EXPECT_NEAR(Listen(), EffectLevel, Tolerance);

    Audio::Post("Beep");
    Audio::Post("StopGame");
    EXPECT_FALSE(Audio::IsPlaying("Hum"));
    EXPECT_TRUE(Audio::IsPlaying("Beep"));
}

TEST_F(AudioTest, SwitchesChooseTheVariantPerEmitter) {
    Audio::SetSwitch("Hero/Fox", right);
    // A second switch of the same group replaces the first, so right ends up with the hare. Size
    // is a group of its own and leaves Hero alone. Nothing is set on left, which falls back on the
    // bank's default, the fox.
    Audio::SetSwitch("Hero/Hare", right);
    Audio::SetSwitch("Size/Big", right);
    Audio::Post("Cheer", left);
    Audio::Post("Cheer", right);
    EXPECT_TRUE(Audio::IsPlaying("Cheer", left));
    // The fox's beep is over after 1 s, while the hare's hum loops on. The level that remains is
    // that of the hum alone.
    Seconds(1.1f);
    EXPECT_FALSE(Audio::IsPlaying("Cheer", left));
    EXPECT_NEAR(Listen(), EffectLevel, Tolerance);
}

TEST_F(AudioTest, ASoundWithARangeFadesWithItsDistanceFromTheYoungestListener) {
    left->SetPosition({0, 0, 30});
    right->SetPosition({0, 0, 20});
    SceneObject::Create("Far")->AddComponent<SoundListener>();
    const Ref<SoundListener> near = right->AddComponent<SoundListener>();
    Audio::Post("Fire", left);
    // The listener on right was added last and is 10 away from the sound. Half of the range of 20
    // leaves half of the level.
    EXPECT_NEAR(Listen(), EffectLevel / 2, Tolerance);
    near->SetEnabled(false);
    // With the nearer listener disabled the older one takes over, and for it the fire is out of
    // range.
    EXPECT_EQ(Listen(), 0);
}

TEST_F(AudioTest, WhatIsAskedForTwiceAtOnceIsHeardOnce) {
    int started = 0;
    AudioMonitor::OnSoundStarted().Add(this, [&](const std::string&, int) { ++started; });
    // Three posts in one frame, from two emitters, start a single beep, and a post one frame later
    // still counts as the same one. Two frames after that a post starts a new beep.
    for (const Ref<SceneObject>& emitter : {left, right, left})
        Audio::Post("Beep", emitter);
    Frames(1);
    Audio::Post("Beep");
    EXPECT_EQ(started, 1);
    Frames(2);
    Audio::Post("Beep");
    EXPECT_EQ(started, 2);
    Audio::Stop("Beep");
    Audio::Post("Beep");
    EXPECT_EQ(started, 3) << "stopped, and begun anew";
    Audio::Stop("Beep");
    // Runs the stopped beeps out of the measured second, so that the silence checked below belongs
    // to the last post alone.
    Listen();

    Audio::Post("Beep");
    Audio::Stop("Beep", nullptr, 1);
    EXPECT_EQ(Listen(), 0) << "stopped before it was heard";
}

TEST_F(AudioTest, OnlyWhatIsAboutAsLoudCountsAsHeardAlready) {
    int started = 0;
    AudioMonitor::OnSoundStarted().Add(this, [&](const std::string&, int) { ++started; });
    SceneObject::Create("Ear")->AddComponent<SoundListener>();
    left->SetPosition({0, 0, 15});
    right->SetPosition({0, 0, 2});
    // The far step comes first and is faint at 15 of its range of 20, so the near one at 2 still
    // starts. The third is faint again and is covered by the loud one that has just begun.
    Audio::Post("Step", left);
    Audio::Post("Step", right);
    EXPECT_EQ(started, 2) << "one far off drowns none near by";
    Audio::Post("Step", left);
    EXPECT_EQ(started, 2);
}

TEST_F(AudioTest, OneVoiceTooManyEndsTheOldest) {
    Audio::Post("Hum", left);
    // The hum on the left is the first voice. The last round of the loop adds voice MaxVoices + 1,
    // and only then must the left one give way. Each post of a loop takes a voice, although they
    // all fall in one frame.
    for (int count = 0; count < Sound().MaxVoices; ++count) {
        EXPECT_TRUE(Audio::IsPlaying("Hum", left));
        Audio::Post("Hum", right);
    }
    EXPECT_FALSE(Audio::IsPlaying("Hum", left));
}

TEST_F(AudioTest, MusicFollowsTheStateAndItsBank) {
    // The state is set before any bank knows it, and the music begins once the bank arrives.
    Audio::SetState("Music/Hub");
    Audio::AddBank("Tunes", MakeMusicBank());
    EXPECT_NEAR(Listen(), StreamLevel, Tolerance) << "loops without gaps";
    Audio::SetState("Music/Shop");
    EXPECT_NEAR(Listen(), StreamLevel, Tolerance) << "the same tune just goes on";

    Audio::SetState("Music/Run");
    // The measured second covers the change from Loud at full volume to Soft at half, so its level
    // lies between 1 and 0.5 of the stream level. A second later only Soft is left.
    EXPECT_NEAR(Listen(), StreamLevel * 0.76, Tolerance) << "cross-fades";
    EXPECT_NEAR(Listen(), StreamLevel / 2, Tolerance);
    Audio::SetState("Music/None");
    EXPECT_EQ(Listen(), 0);

    Audio::SetState("Music/Hub");
    Frames(5);
    // The state still asks for the tune, but its bank is gone. What plays may fade out within the
    // next second and must then be silent.
    Audio::UnloadBank("Tunes");
    EXPECT_GT(Listen(), 0.1) << "fades out";
    EXPECT_EQ(Listen(), 0);
}

TEST_F(AudioTest, MusicThatIsSwitchedOffStaysOffThroughOtherStatesAndPauses) {
    Audio::AddBank("Tunes", MakeMusicBank());
    // The pause comes before any music plays and has to last through two changes of state.
    // Resuming Game must not lift the pause that Music has of its own.
    Audio::Post("PauseMusic");
    Audio::SetState("Music/Hub");
    Audio::SetState("Music/Run");
    Audio::Post("PauseGame");
    Audio::Post("ResumeGame");
    EXPECT_EQ(Listen(), 0);

    Audio::Post("ResumeMusic");
    Seconds(1);
    EXPECT_NEAR(Listen(), StreamLevel / 2, Tolerance);
}

TEST_F(AudioTest, APausedApplicationIsSilentAndGoesOnWhereItWas) {
    Audio::Post("Beep");
    Frames(1);
    Application::RequestPause(true);
    EXPECT_EQ(Listen(), 0);
    Application::RequestPause(false);
    // The frame before the pause and these 59 make up the 60 frames of the beep. Its full level
    // shows that the pause used up none of it.
    Frames(59);
    EXPECT_NEAR(Audio::GetLevel(), EffectLevel, Tolerance);
}

/// The silent device asks for as many samples at a time as real ones do, and for odd numbers.
class DeviceTest : public AudioTest, public testing::WithParamInterface<size_t> {
protected:
    DeviceTest() { AudioMonitor::SetRequestLength(GetParam()); }
};

INSTANTIATE_TEST_SUITE_P(Requests, DeviceTest, testing::Values(333, 712, 1024, 2048));

TEST_P(DeviceTest, NothingThatIsHeldOrTakenUpIsCutInMidWave) {
    Audio::AddBank("Tunes", MakeMusicBank());
    float last = 0, sharpest = 0;
    // The samples of the two channels alternate, so a step of 2 follows the left one. The last
    // sample is kept from one request to the next, which makes a jump at the border between them
    // count too.
    AudioMonitor::OnMixed().Add(this, [&](std::span<const float> samples) {
        for (size_t index = 0; index < samples.size(); index += 2)
            sharpest = std::max(sharpest, std::abs(samples[index] - std::exchange(last, samples[index])));
    });
    // Runs the action and 20 frames, then returns the steepest step between neighbouring samples
    // and starts again from zero for the next action.
    const auto act = [&](const auto& action) {
        action();
        Frames(20);
        return std::exchange(sharpest, 0.0f);
    };
    Audio::SetState("Music/Run");
    Frames(20);
    // The steepest step of the music when nothing interferes, from its start on. A pause, a resume
    // or a stop may exceed it by 1 %, whereas a wave cut off midway would go far beyond.
    const float own = act([] {});
    for (const char* event : {"PauseGame", "ResumeGame", "PauseMusic", "ResumeMusic"})
        EXPECT_LE(act([&] { Audio::Post(event); }), own * 1.01f) << event;
    for (const bool isPaused : {true, false})
        EXPECT_LE(act([&] { Application::RequestPause(isPaused); }), own * 1.01f) << "the application";
    EXPECT_LE(act([] { Audio::SetState("Music/None"); }), own * 1.01f) << "at once";

    // Discards the peak that the music has left, so that the next reading is about the hum.
    AudioMonitor::TakePeak();
    Audio::Post("Hum");
    Frames(2);
    EXPECT_LT(AudioMonitor::TakePeak(), 0.3f) << "a loop that begins in mid-wave";
}

TEST_P(DeviceTest, SoundsKeepTheBeatOfTheFramesThatPostThem) {
    size_t samplesHeard = 0, silence = 0;
    std::vector<double> starts;
    AudioMonitor::OnMixed().Add(this, [&](std::span<const float> samples) {
        for (size_t index = 0; index < samples.size(); index += 2, ++samplesHeard) {
            // A start is the first sound after more than 1000 silent samples. The zeros inside a
            // wave are too few to count, since each sample that is not zero sets the silence back
            // to 0.
            if (samples[index] != 0 && std::exchange(silence, 0) > 1000)
                starts.push_back(double(samplesHeard) / SampleRate);
            silence += samples[index] == 0;
        }
    });
    std::vector<double> posts;
    // Gives the first tick the silence it needs to be counted as a start.
    Seconds(1);
    for (const int frames : {9, 10, 9, 11, 10, 9, 9, 10}) {
        Audio::Post("Tick");
        posts.push_back(Time::GetUnscaledTime());
        Frames(frames);
    }
    ASSERT_EQ(starts.size(), posts.size());
    // A request of 2048 samples lasts longer than the 5 ms allowed here, at the usual sample
    // rates. The starts must therefore be placed within a request and cannot wait for the next
    // one.
    for (size_t index = 1; index < posts.size(); ++index)
        EXPECT_NEAR(starts[index] - starts[index - 1], posts[index] - posts[index - 1], 0.005) << index;
}

TEST_F(AudioTest, ATuneThatComesBackGoesOnWhereItWas) {
    const auto length = static_cast<int>(Cook::ToSampleCount(1));
    const Tune tune{.Recordings = {Record(400, 1), Record(900, 1)},
                    .SectionLength = length,
                    .Sections = {{{0}}, {{1}}},
                    .Order = {0, 1}};
    const auto bank = std::make_shared<SoundBank>();
    bank->Sounds = {{"Long", {{.Tune = tune, .Loop = true}}, "Music"}};
    bank->Music = {{{"Music/Hub"}, "Long", 0}, {{"Music/None"}, "", 0}};
    Audio::AddBank("Tunes", bank);

    Cook::Samples heard;
    AudioMonitor::OnMixed().Add(this, [&](std::span<const float> samples) {
        for (size_t index = 0; index < samples.size(); index += 2)
            heard.push_back(samples[index]);
    });
    Audio::SetState("Music/Hub");
    // Stops 0.8 s into the first section. When the tune returns, 0.2 s of the 400 Hz section is
    // left and the 900 Hz one follows, which the two measurements below rely on.
    Seconds(0.8f);
    Audio::SetState("Music/None");
    Seconds(1);
    heard.clear();
    Audio::SetState("Music/Hub");
    Seconds(1);
    EXPECT_GT(MeasureTone(Between(heard, 0.05, 0.15), 400), 0.3) << "the rest of the first section";
    EXPECT_GT(MeasureTone(Between(heard, 0.3, 0.9), 900), 0.3);

    Audio::UnloadBank("Tunes");
    Seconds(1);
    Audio::AddBank("Tunes", bank);
    heard.clear();
    Seconds(0.5f);
    // A tune begun from the front would give 400 Hz here.
    EXPECT_GT(MeasureTone(Between(heard, 0.1, 0.4), 900), 0.3) << "loaded again, it begins with the next section";
}

TEST_F(AudioTest, SoundsGoOnWhenSpeakersComeAndGo) {
    // SDL knows no driver of this name, so no device opens. Its dummy driver opens one that makes
    // no sound.
    SDL_SetHint(SDL_HINT_AUDIODRIVER, "missing");
    EXPECT_FALSE(Speakers().AreThere());
    SDL_SetHint(SDL_HINT_AUDIODRIVER, "dummy");
    auto speakers = std::make_shared<Speakers>();
    ASSERT_TRUE(speakers->AreThere());

    Mixer mixer;
    mixer.AddBank("Effects", MakeEffectsBank());
    mixer.Post("Hum", nullptr);
    // Without speakers, Advance takes the samples that a device would have taken, and the level is
    // measured from these. With speakers the samples go to them and the level stays 0.
    const auto playOn = [&] {
        for (int frame = 0; frame < 10; ++frame) {
            mixer.Update(1 / 60.f);
            mixer.Output.Advance(1 / 60.f);
        }
        return mixer.Output.GetLevel();
    };
    mixer.Output.SetSpeakers(std::move(speakers));
    EXPECT_EQ(playOn(), 0) << "the speakers have it";
    mixer.Output.SetSpeakers(nullptr);
    EXPECT_GT(playOn(), 0.05);
}

TEST_F(AudioTest, SpeakersCloseOnlyOnceAFadeHasEnded) {
    SDL_SetHint(SDL_HINT_AUDIODRIVER, "dummy");
    constexpr int Loudest = 3;
    std::atomic<int> loudness = Loudest;
    {
        Speakers speakers;
        // The speakers ask for samples on a thread of their own, hence the atomic. The loudness
        // falls with each request from 3 to 0, so the samples go from 1 through 2/3 and 1/3 to
        // silence.
        speakers.Play([&](std::span<float> samples) {
            std::ranges::fill(samples, float(loudness) / Loudest);
            loudness = std::max(0, loudness - 1);
        });
        // Waits for the first request, so that the speakers are destroyed in the middle of the
        // fade. Their destructor has to let the remaining requests through before the count is
        // checked.
        while (loudness == Loudest)
            std::this_thread::yield();
    }
    EXPECT_EQ(loudness, 0);
}

TEST_F(AudioTest, ADeviceThatIsSlowToStartDelaysNoSound) {
    AudioMonitor::SetRequestLength(2 * SampleRate);
    double silence = 0;
    AudioMonitor::OnMixed().Add(this, [&](std::span<const float> samples) {
        const auto start = std::ranges::find_if(samples, [](float sample) { return sample != 0; });
        // The seconds of silence at the front of the latest mix. The index is halved for the two
        // channels: a first sound at index SampleRate is 0.5 s in.
        silence = double(start - samples.begin()) / 2 / SampleRate;
    });
    // The beep is posted after 1.9 s. It must be heard within 0.2 s of the start of the mix and
    // not behind all the time that has passed.
    Seconds(1.9f);
    Audio::Post("Beep");
    Seconds(0.2f);
    EXPECT_GT(silence, 0);
    EXPECT_LT(silence, 0.2);
}

TEST(TuneReader, StringsSectionsTogetherAndBringsInLayersAtTheirStart) {
    constexpr double Section = 0.5, Ringing = 0.1;
    // Each section lists a recording for each layer and then its harmonies. The order 0, 1, 1
    // takes 1.5 s and then begins again. The first recording is 0.1 s longer than its section, and
    // the second layer needs an intensity of 0.5.
    const Tune tune{.Recordings = {Record(400, Section + Ringing), Record(700, Section), Record(1500, Section)},
                    .SectionLength = static_cast<int>(Cook::ToSampleCount(Section)),
                    .Sections = {{{0, 2}, {1, 2}}, {{1, 2}, {4}}},
                    .Order = {0, 1, 1},
                    .Layers = {0, 0.5f}};
    TuneReader reader(tune, true, 3);
    EXPECT_EQ(reader.GetHarmony(), 1);
    Cook::Samples heard;
    std::vector<int16_t> samples(2 * Cook::ToSampleCount(Section / 5));
    for (int step = 0; step < 20; ++step) {
        // A step is 0.1 s, so the intensity rises at 0.7 s, within the second section. The 1500 Hz
        // layer may come in only at 1.0 s, when the third begins.
        reader.SetIntensity(step < 7 ? 0 : 1);
        ASSERT_EQ(reader.Read(samples), samples.size());
        for (size_t index = 0; index < samples.size(); index += 2)
            heard.push_back(float(samples[index]) / INT16_MAX);
        // The two harmonies of the first section take 0.25 s each, so 0.1 s and 0.2 s give 1, and
        // 0.3 s and 0.4 s give 2. Step 4 stops exactly at the section's end and gives 1 again, and
        // the 4 of the next section appears with step 5.
        EXPECT_EQ(reader.GetHarmony(), step >= 5 && step < 15 ? 4 : step % 5 < 2 || step % 5 == 4 ? 1 : 2) << step;
    }
    const auto hears = [&](double from, double to, float hertz) {
        return MeasureTone(Between(heard, from, to), hertz) > 0.3f;
    };
    EXPECT_TRUE(hears(0.05, 0.45, 400) && hears(0.65, 1.45, 700) && hears(1.55, 1.95, 400)) << "the order";
    EXPECT_TRUE(hears(0.51, 0.58, 400)) << "a section rings on into the next";
    EXPECT_FALSE(hears(0.7, 0.95, 1500)) << "a layer waits for a section to begin";
    EXPECT_TRUE(hears(1.05, 1.45, 1500));
}

using CookedSoundTest = EngineTest;

TEST_F(CookedSoundTest, WithoutASoundDeviceSoundsStillStartAndEnd) {
    SDL_SetHint(SDL_HINT_AUDIODRIVER, "missing");
    Audio::UseSpeakers();
    Audio::Post("Ui_Press");
    EXPECT_TRUE(Audio::IsPlaying("Ui_Press"));
    Seconds(1);
    EXPECT_FALSE(Audio::IsPlaying("Ui_Press"));
    EXPECT_TRUE(RunUntil([] { return !Speakers::AreBusy(); }));
}

TEST_F(CookedSoundTest, TheGlobalControlsReachTheHubMusicAndTheUi) {
    // Posts the event and measures the 60 frames after it. An empty name plays nothing, which
    // leaves just the music to be heard.
    const auto isHeard = [&](const char* event) {
        Frames(3);
        Audio::Post(event);
        Frames(60);
        return Audio::GetLevel() > 0.005f;
    };
    Audio::LoadBank("Hub");
    Audio::SetState("Music/Hub");
    EXPECT_TRUE(isHeard(""));

    Audio::Post("Pause_Global");
    EXPECT_FALSE(isHeard(""));
    EXPECT_TRUE(isHeard("Ui_Press"));
    Audio::SetState("Mute_Unmute_SFX/Mute_SFX");
    EXPECT_FALSE(isHeard("Ui_Press"));
    // The event makes no sound of its own here: what is heard is the hub music, back after the
    // pause while the effects are still muted.
    EXPECT_TRUE(isHeard("Resume_Global"));
    Audio::SetState("Global_State/Global_Mute");
    EXPECT_FALSE(isHeard(""));
}

TEST_F(CookedSoundTest, ABankIsReadInTheBackgroundUnlessItIsUnloadedMeanwhile) {
    for (const char* bank : {"Hub", "Portals"})
        Audio::LoadBankSoon(bank);
    Audio::UnloadBank("Portals");
    EXPECT_FALSE(Audio::IsBankLoaded("Hub"));
    EXPECT_TRUE(RunUntil([] { return Audio::IsBankLoaded("Hub"); }));
    // Leaves time for a late read to finish, so that a bank unloaded meanwhile would be noticed if
    // it still turned up.
    Seconds(0.5f);
    EXPECT_FALSE(Audio::IsBankLoaded("Portals"));
}

TEST(SoundVariations, NeverRepeatAClipAndClimbOnlyWithinASeries) {
    const Sound sound{.Clips = {{}, {}, {}}, .VolumeSpread = 0.2f, .PitchSpread = 0.4f, .Climb = {0, 5, 7}};
    SoundVariations variations;
    const SoundClip* last = nullptr;
    // Each pair is a time and the semitones expected then. The climb goes 0, 5, 7 and turns back
    // to 5, as the gap of 0.4 s still belongs to the series. The gap of 1.4 s before 2 ends it,
    // and the climb begins at 0 again.
    const std::pair<double, float> timesAndClimbs[] = {{0, 0}, {0.1, 5}, {0.2, 7}, {0.6, 5}, {2, 0}, {2.1, 5}};
    for (const auto& [time, climb] : timesAndClimbs) {
        const SoundVariations::Variation drawn = variations.Draw(sound, time, 0);
        // The clips are all empty and differ only in their address within the sound, so the
        // addresses are compared.
        EXPECT_NE(std::exchange(last, &drawn.Clip), &drawn.Clip);
        EXPECT_NEAR(drawn.Semitones, climb, 0.4);
        EXPECT_NEAR(drawn.Volume, 0.9, 0.1);
    }
}

TEST(SoundVariations, KeepInTuneAndGoOnMoving) {
    constexpr int C = 60;
    // One bit for each semitone above C: 0 is C, 4 is E and 7 is G. Key 64 leaves 4 when divided
    // by 12 and fits, while 62 leaves 2 and does not.
    constexpr int CMajorChord = 1 << 0 | 1 << 4 | 1 << 7;
    const Sound sound{.Clips = {{}}, .Climb = {0, 2, 4, 5, 7, 9}, .Key = C};
    SoundVariations variations;
    int last = 0;
    // Thirty draws, 0.1 s apart, go far past the six steps of the climb, so the series must keep
    // moving after its end without repeating a key.
    for (int place = 0; place < 30; ++place) {
        const SoundVariations::Variation drawn = variations.Draw(sound, place * 0.1, CMajorChord);
        EXPECT_TRUE(CMajorChord >> drawn.Key % 12 & 1) << place;
        EXPECT_EQ(drawn.Semitones, drawn.Key - C);
        EXPECT_NE(std::exchange(last, drawn.Key), drawn.Key) << place;
    }
}

TEST(SoundNames, AreCheckedAgainstTheirOwnVocabulary) {
    // The null entry is accepted as no event at all, so the error must be about the misspelt name.
    const auto events = FromJson<std::vector<SoundEvent>>(R"(["Beep", null, "Bepe"])");
    const auto exists = [](std::string_view kind, std::string_view name) {
        return kind == SoundEvent::Vocabulary && name == "Beep";
    };
    EXPECT_THAT([&] { ValidateValue(ValueOf(events), exists); },
                testing::ThrowsMessage<JsonException>(testing::HasSubstr("no sound event \"Bepe\"")));
}

} // namespace
} // namespace Quenlo::Engine
