/*
 * Raises made-up tones and sound starts on the audio monitor's events and checks what a MusicMeter
 * concludes from them.
 */
#include "playtest/music/MusicMeter.h"

#include "engine/audio/AudioMonitor.h"
#include "support/SoundMeasures.h"

#include <gtest/gtest.h>

namespace Quenlo::Playtest {
namespace {

using Engine::AudioMonitor::OnMixed;
using Engine::AudioMonitor::OnSoundStarted;

void Play(float hertz, double seconds) {
    std::vector<float> mix;
    for (const float sample : MakeTone(hertz, seconds))
        mix.insert(mix.end(), 2, sample);
    OnMixed().Raise(mix);
}

TEST(MusicMeter, CountsTheNotesThatAreASemitoneFromWhatIsHeard) {
    // The tone heard is A. B flat is one semitone above it and G sharp one below its octave, so
    // two clash. Key 0 does not count as a note.
    constexpr int A = 69, BFlat = 70, E = 76, GSharp = 80;
    MusicMeter meter;
    for (const int key : {A, BFlat, E, GSharp, 0}) {
        OnSoundStarted().Raise("Coin", key);
        Play(440, 0.5);
    }
    EXPECT_EQ(meter.CountClashes()["notes"].AsInteger(), 4);
    EXPECT_EQ(meter.CountClashes()["clash"].AsInteger(), 2);
}

TEST(MusicMeter, CountsHowOftenAPassageIsHeard) {
    MusicMeter meter;
    for (const float hertz : {440, 660, 990, 550, 330, 440, 660, 880, 440, 660, 740})
        Play(hertz, 2);
    // A passage of 3.5 seconds spans 440 and 660, heard three times. One of 5.5 reaches the third
    // tone, which differs each time.
    EXPECT_EQ(meter.CountRepeats(3.5), 3);
    EXPECT_EQ(meter.CountRepeats(5.5), 1);
}

TEST(MusicMeter, FindsAPop) {
    MusicMeter meter;
    Play(440, 1);
    const float own = meter.TakeSharpestStep();
    // This makes 110.22 cycles, so the tone breaks off in mid-swing.
    Play(440, 0.2505);
    Play(440, 1);
    EXPECT_GT(meter.TakeSharpestStep(), 5 * own);
}

} // namespace
} // namespace Quenlo::Playtest
