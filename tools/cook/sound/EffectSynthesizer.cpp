/*
 * Synthesizes a mono sound effect from its description. After validation, each layer is rendered
 * by itself, from oscillator through drive and filters to envelope, and mixed in at its start
 * time. The mix then loses its offset, gains echo and reverb, is folded into a loop or trimmed,
 * and is brought to a set loudness. The sweep helpers rely on validation having refused empty
 * sweeps and zero frequencies.
 */
#include "cook/sound/EffectSynthesizer.h"

#include "cook/sound/Filter.h"
#include "cook/sound/Mastering.h"
#include "cook/sound/Oscillator.h"
#include "cook/sound/Room.h"
#include "core/errors/Exceptions.h"

#include <fmt/format.h>

#include <algorithm>
#include <numbers>

namespace Quenlo::Cook {
namespace {

constexpr double LoudnessWindowSeconds = 0.1;
constexpr float LongestSeconds = 60;
constexpr float HighestHertz = 20000;

// An empty sweep is refused because FindSegment subtracts 1 from its unsigned size and reads its
// first point.
void RequireWithin(std::string_view field, const Sweep& values, float lowest, float highest) {
    if (values.empty())
        throw ArgumentException(fmt::format("{} needs a value", field));
    for (const float value : values) {
        // Written as a negation so that NaN, which fails both comparisons, is refused as well.
        if (!(value >= lowest && value <= highest))
            throw ArgumentException(fmt::format("{} is {}, outside {} to {}", field, value, lowest, highest));
    }
}

void Validate(const EffectLayer& layer) {
    RequireWithin("At", {layer.At}, 0, LongestSeconds);
    RequireWithin("Length", {layer.Length}, 0.001f, LongestSeconds);
    // The lower limit keeps frequencies above zero, as HertzAt divides by them; the same goes for
    // Cutoff.
    RequireWithin("Pitch", layer.Pitch, 1, HighestHertz);
    RequireWithin("Volume", layer.Volume, 0, 100);
    if (layer.Fm)
        RequireWithin("Fm.Depth", layer.Fm->Depth, 0, 100);
    if (layer.Vibrato)
        RequireWithin("Vibrato.Rate", layer.Vibrato->Rate, 0, HighestHertz);
    if (layer.Tremolo)
        RequireWithin("Tremolo.Rate", layer.Tremolo->Rate, 0, HighestHertz);
    for (const FilterDescription& filter : layer.Filters) {
        RequireWithin("Cutoff", filter.Cutoff, 1, HighestHertz);
        RequireWithin("Resonance", {filter.Resonance}, 0.1f, 100);
    }
}

void Validate(const EffectDescription& effect) {
    for (const EffectLayer& layer : effect.Layers)
        Validate(layer);
    if (effect.Echo) {
        RequireWithin("Echo.Delay", {effect.Echo->Delay}, 0.001f, 2);
        RequireWithin("Echo.Feedback", {effect.Echo->Feedback}, 0.01f, 0.9f);
    }
    if (effect.Reverb)
        RequireWithin("Reverb.Time", {effect.Reverb->Time}, 0.05f, 10);
    if (effect.LoopLength)
        RequireWithin("LoopLength", {*effect.LoopLength}, 0.01f, LongestSeconds);
}

// The two points of a sweep around a moment, and how far between them it lies, from 0 to 1.
struct SweepSegment {
    double From;
    double To;
    double Progress;
};

// Progress runs from 0 to 1 over the layer. For {100, 200, 400} at 0.75 the position is 1.5, so
// the segment runs from 200 to 400 at 0.5.
SweepSegment FindSegment(const Sweep& sweep, double progress) {
    const double position = progress * double(sweep.size() - 1);
    const auto index = static_cast<size_t>(position);
    // The clamp serves a sweep of one point, where both ends are that point and the value stays
    // constant.
    return {sweep[index], sweep[std::min(index + 1, sweep.size() - 1)], position - double(index)};
}

double ValueAt(const Sweep& sweep, double progress) {
    const SweepSegment segment = FindSegment(sweep, progress);
    return std::lerp(segment.From, segment.To, segment.Progress);
}

/// Frequencies glide evenly in octaves, as the ear hears them.
double HertzAt(const Sweep& sweep, double progress) {
    const SweepSegment segment = FindSegment(sweep, progress);
    // Halfway from 200 to 800 this gives 400, one octave from each end, where a straight line
    // would give 500.
    return segment.From * std::pow(segment.To / segment.From, segment.Progress);
}

/// Ramps are quarter sines, so a release laid over an equal attack keeps noise at an even loudness.
double Ramp(double seconds, double rampSeconds) {
    // A ramp of zero seconds never meets the condition, so it gives 1 and nothing is divided by
    // zero.
    return seconds < rampSeconds ? std::sin(seconds / rampSeconds * std::numbers::pi / 2) : 1;
}

// Each oscillator in use is advanced once per sample, at that moment's frequency, which is how
// sweeps and vibrato bend the sound without breaking it into pieces.
Samples Oscillate(const EffectLayer& layer, uint32_t seed) {
    constexpr double SemitonesPerOctave = 12;
    Oscillator carrier(layer.Wave, seed);
    Oscillator modulator(Waveform::Sine, seed);
    Oscillator vibrato(Waveform::Sine, seed);

    Samples samples(ToSampleCount(layer.Length));
    for (size_t index = 0; index < samples.size(); ++index) {
        const double progress = double(index) / double(samples.size());
        double hertz = HertzAt(layer.Pitch, progress);
        if (layer.Vibrato) {
            const double semitones = layer.Vibrato->Depth * vibrato.Next(ValueAt(layer.Vibrato->Rate, progress));
            // Semitones become a frequency ratio: 12 doubles the pitch, and 1 raises it by about 6
            // percent.
            hertz *= std::exp2(semitones / SemitonesPerOctave);
        }
        // The modulator follows the pitch after vibrato, so its ratio to the carrier holds while
        // the note shakes.
        const double radians =
            layer.Fm ? ValueAt(layer.Fm->Depth, progress) * modulator.Next(hertz * layer.Fm->Ratio) : 0;
        // The carrier takes its phase shift in cycles, so pi radians become 0.5.
        samples[index] = carrier.Next(hertz, radians / (2 * std::numbers::pi));
    }
    return samples;
}

// The curve of tanh flattens peaks and keeps them within -1 to 1: with a drive of 3, a sample of
// 0.5 becomes tanh(2), about 0.96.
void ApplyDrive(Samples& samples, float drive) {
    for (float& sample : samples)
        sample = std::tanh(sample * (1 + drive));
}

// One filter runs through all the samples because each output depends on earlier ones; its cutoff
// glides over the length of the buffer.
void ApplyFilter(Samples& samples, const FilterDescription& description) {
    Filter filter(description.Kind, description.Resonance);
    for (size_t index = 0; index < samples.size(); ++index) {
        const double progress = double(index) / double(samples.size());
        samples[index] = filter.Next(samples[index], HertzAt(description.Cutoff, progress));
    }
}

void ApplyEnvelope(Samples& samples, const EffectLayer& layer) {
    Oscillator tremolo(Waveform::Sine, 0);
    for (size_t index = 0; index < samples.size(); ++index) {
        const double progress = double(index) / double(samples.size());
        const double seconds = progress * layer.Length;
        double level = ValueAt(layer.Volume, progress) * std::exp2(-layer.Decay * progress);
        // The release is an attack seen from the end, measured by the time left. In a layer
        // shorter than both ramps together they overlap and multiply.
        level *= Ramp(seconds, layer.Attack) * Ramp(layer.Length - seconds, layer.Release);
        // The sine's range of -1 to 1 is mapped so that the level only dips: a depth of 0.5 moves
        // it between 0.5 and 1.
        if (layer.Tremolo)
            level *= 1 - layer.Tremolo->Depth * (1 - tremolo.Next(ValueAt(layer.Tremolo->Rate, progress))) / 2;
        samples[index] *= float(level);
    }
}

// Drive comes before the filters so that they can shape the overtones it adds. The envelope comes
// last, so a fading layer keeps its full overdrive and filter ringing fades with it.
Samples RenderLayer(const EffectLayer& layer, uint32_t seed) {
    Samples samples = Oscillate(layer, seed);
    if (layer.Drive > 0)
        ApplyDrive(samples, layer.Drive);
    for (const FilterDescription& filter : layer.Filters)
        ApplyFilter(samples, filter);
    ApplyEnvelope(samples, layer);
    return samples;
}

/// Takes out what no speaker can play; plucks and slow rumbles would otherwise sit off centre and click.
void RemoveOffset(Samples& samples) {
    constexpr double SettlingSeconds = 0.05;
    constexpr float LowestHertz = 25;
    // The extra silence gives the filter time to settle after the last sample, where a cut would
    // click.
    samples.resize(samples.size() + ToSampleCount(SettlingSeconds));
    ApplyFilter(samples, {.Kind = FilterKind::HighPass, .Cutoff = {LowestHertz}});
}

} // namespace

Recording SynthesizeEffect(const EffectDescription& effect) {
    Validate(effect);
    Recording sound(1);
    Samples& mix = sound.front();
    // Each seed gets its own run of numbers: with three layers, seed 0 uses 1 to 3 and seed 1 uses
    // 4 to 6, so no two layers share one.
    auto seed = static_cast<uint32_t>(effect.Seed * effect.Layers.size());
    for (const EffectLayer& layer : effect.Layers)
        MixInto(mix, RenderLayer(layer, ++seed), ToSampleCount(layer.At));

    // Done before echo and reverb so that they do not repeat the offset.
    RemoveOffset(mix);
    if (effect.Echo)
        AddEcho(mix, *effect.Echo);
    if (effect.Reverb)
        AddReverb(mix, *effect.Reverb);

    // Comes after the echo and reverb so that their tails wrap round to the loop's start too.
    if (effect.LoopLength)
        FoldIntoLoop(sound, ToSampleCount(*effect.LoopLength));
    else
        TrimTail(sound);
    // Set last, because folding and the room both change the level.
    SetLoudness(sound, EffectLoudness, LoudnessWindowSeconds);
    return sound;
}

} // namespace Quenlo::Cook
