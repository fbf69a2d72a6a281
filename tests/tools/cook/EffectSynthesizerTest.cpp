/*
 * Renders short synthetic sounds and measures their pitch, loudness and decay instead of comparing
 * them with stored samples. Most tests describe a single layer and leave the rest at its defaults;
 * those on echo, reverb and loops describe the whole effect. Measurements are taken over stretches
 * in seconds, chosen to keep fades and overlaps out or to catch them.
 */
#include "cook/sound/EffectSynthesizer.h"

#include "cook/sound/Mastering.h"
#include "core/errors/Exceptions.h"
#include "support/SoundMeasures.h"

#include <gmock/gmock.h>

namespace Quenlo::Cook {
namespace {

using testing::HasSubstr;
using testing::ThrowsMessage;

Samples Render(const EffectLayer& layer) {
    return SynthesizeEffect({.Layers = {layer}}).front();
}

TEST(EffectSynthesizer, EveryPitchedWaveIsInTuneAndNeverClips) {
    for (const Waveform wave : {Waveform::Sine, Waveform::Triangle, Waveform::Square, Waveform::Saw, Waveform::Pluck}) {
        SCOPED_TRACE(int(wave));
        const Samples samples = Render({.Wave = wave, .Length = 0.3f, .Pitch = {880}});
        // The neighbours are about a fifth of a semitone away. Over 0.3 seconds, 10 Hz makes three
        // whole beats, so a steady tone of 880 Hz nearly cancels out when measured there.
        EXPECT_GT(MeasureTone(samples, 880), 5 * MeasureTone(samples, 870));
        EXPECT_GT(MeasureTone(samples, 880), 5 * MeasureTone(samples, 890));
        EXPECT_THAT(samples, testing::Each(testing::FloatNear(0, PeakLimit + 1e-6f)));
        // Ending on exact silence avoids a click.
        EXPECT_EQ(samples.back(), 0);
    }
}

// The two volumes differ by a factor of 3000, yet both have to come out at the same level.
TEST(EffectSynthesizer, LoudnessDoesNotDependOnHowTheLayersAreScaled) {
    for (const float volume : {0.01f, 30.0f})
        EXPECT_NEAR(MeasureRms(Between(Render({.Volume = {volume}}), 0.05, 0.15)), EffectLoudness, 0.005);
}

TEST(EffectSynthesizer, PitchGlidesEvenlyInOctaves) {
    const Samples samples = Render({.Length = 1, .Pitch = {500, 2000}});
    // From 500 to 2000 is two octaves, so halfway the pitch is 1000. An even glide in hertz would
    // be at 1250.
    EXPECT_GT(MeasureTone(Between(samples, 0.49, 0.51), 1000), 0.3);
}

TEST(EffectSynthesizer, FiltersKeepTheirOwnBand) {
    const auto highOverLow = [](FilterKind kind, float cutoff) {
        const Samples samples = Render({.Wave = Waveform::Saw, .Pitch = {200}, .Filters = {{kind, {cutoff}, 2}}});
        // The 20th harmonic of a saw has a twentieth of the strength of the first, so the factor
        // of 20 makes the unfiltered ratio about 1. Being a ratio, it does not depend on the
        // overall level.
        return MeasureTone(samples, 4000) / MeasureTone(samples, 200) * 20;
    };
    EXPECT_LT(highOverLow(FilterKind::LowPass, 500), 0.05);
    EXPECT_GT(highOverLow(FilterKind::HighPass, 2000), 20);
    EXPECT_GT(highOverLow(FilterKind::BandPass, 4000), 20);
    // A formant lifts its band but leaves the rest audible, hence a moderate ratio where the band
    // pass gives a large one.
    EXPECT_NEAR(highOverLow(FilterKind::Formant, 4000), 6, 0.5);
}

TEST(EffectSynthesizer, EchoRepeatsAndReverbDiesAway) {
    const EffectLayer blip{.Wave = Waveform::Noise, .Length = 0.05f};
    const Samples echoed = SynthesizeEffect({.Layers = {blip}, .Echo = EchoDescription{0.2f, 0.5f}}).front();
    // The blip is over after 0.05 seconds, so the stretch from 0.2 holds the echo alone, at half
    // the level.
    EXPECT_NEAR(MeasureRms(Between(echoed, 0.2, 0.25)) / MeasureRms(Between(echoed, 0, 0.05)), 0.5, 0.01);

    const Samples inHall = SynthesizeEffect({.Layers = {blip}, .Reverb = ReverbDescription{1, 1}}).front();
    EXPECT_GT(MeasureRms(Between(inHall, 0.1, 0.2)), 0.01);
    EXPECT_GT(MeasureRms(Between(inHall, 0.1, 0.2)), 4 * MeasureRms(Between(inHall, 0.4, 0.5)));
}

// The 0.3 seconds beyond the loop have to sound over its start, where the fade-out meets the
// fade-in. Unrelated noises add in power, so two straight fades would sink to about 0.71 of the
// level halfway; the stretch from 0.1 to 0.2 covers that point.
TEST(EffectSynthesizer, ALoopOfNoiseIsAsLoudAtItsSeamAsInItsMiddle) {
    const EffectLayer wind{.Wave = Waveform::Noise, .Length = 1.3f, .Attack = 0.3f, .Release = 0.3f};
    const Samples loop = SynthesizeEffect({.Layers = {wind}, .LoopLength = 1}).front();
    ASSERT_EQ(loop.size(), SampleRate);
    for (const double from : {0.0, 0.1, 0.2, 0.9})
        EXPECT_NEAR(MeasureRms(Between(loop, from, from + 0.1)), MeasureRms(Between(loop, 0.5, 0.6)), 0.02);
}

TEST(EffectSynthesizer, RefusesWhatCannotSound) {
    // A glide that is even in octaves can never arrive at 0.
    EXPECT_THAT([] { Render({.Pitch = {440, 0}}); }, ThrowsMessage<ArgumentException>(HasSubstr("Pitch is 0")));
    EXPECT_THAT([] { Render({.Filters = {{}}}); }, ThrowsMessage<ArgumentException>(HasSubstr("Cutoff")));
    EXPECT_THAT([] { SynthesizeEffect({}); }, ThrowsMessage<ArgumentException>(HasSubstr("silent")));
}

} // namespace
} // namespace Quenlo::Cook
