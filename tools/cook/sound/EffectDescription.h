#pragma once

#include "core/fields/Reflected.h"

#include <optional>
#include <vector>

namespace Quenlo::Cook {

/// A value that passes through these points, spread evenly over a layer's length. One point is a constant.
using Sweep = std::vector<float>;

enum class Waveform {
    Sine,
    Triangle,
    Square,
    Saw,
    /// Hiss. It ignores the pitch.
    Noise,
    /// Noise that wanders at the pitch: rumble when low, gravel higher up.
    Rumble,
    /// A plucked string.
    Pluck
};

enum class FilterKind {
    LowPass,
    HighPass,
    BandPass,
    /// Lifts one band and leaves the rest; two or three on a saw make a vowel.
    Formant
};

struct FilterDescription {
    FilterKind Kind = FilterKind::LowPass;
    /// Hertz.
    Sweep Cutoff;
    /// 0.7 is flat; 5 and more whistles.
    float Resonance = 0.7f;

    static void Describe(FieldTable<FilterDescription>& table);
};

/// A sine that shakes something else.
struct Wobble {
    /// Hertz.
    Sweep Rate;
    /// Semitones for a vibrato, 0 to 1 for a tremolo.
    float Depth = 0;

    static void Describe(FieldTable<Wobble>& table);
};

/// Frequency modulation: whole ratios sound like reeds and brass, odd ones like bells and metal.
struct Modulation {
    float Ratio = 1;
    /// Radians; the higher, the brighter.
    Sweep Depth;

    static void Describe(FieldTable<Modulation>& table);
};

/// One oscillator with its envelope and filters. Times are seconds.
struct EffectLayer {
    Waveform Wave = Waveform::Sine;
    float At = 0;
    float Length = 0.2f;
    /// Hertz.
    Sweep Pitch{440};
    Sweep Volume{1};
    float Attack = 0.002f;
    /// How often the level halves over the length: 0 holds it, 8 is a struck sound.
    float Decay = 0;
    float Release = 0.01f;
    /// Overdrive; 0 is clean.
    float Drive = 0;
    std::optional<Modulation> Fm;
    std::optional<Wobble> Vibrato;
    std::optional<Wobble> Tremolo;
    std::vector<FilterDescription> Filters;

    static void Describe(FieldTable<EffectLayer>& table);
};

struct EchoDescription {
    float Delay = 0.12f;
    /// The level of each repeat against the one before.
    float Feedback = 0.3f;

    static void Describe(FieldTable<EchoDescription>& table);
};

struct ReverbDescription {
    /// Seconds until the tail is 60 dB down.
    float Time = 0.8f;
    float Mix = 0.2f;

    static void Describe(FieldTable<ReverbDescription>& table);
};

/// A sound effect: layers added together, then put in a room.
struct EffectDescription {
    std::vector<EffectLayer> Layers;
    std::optional<EchoDescription> Echo;
    std::optional<ReverbDescription> Reverb;
    /// Makes a seamless loop of this many seconds: whatever sounds later is folded back onto the start.
    std::optional<float> LoopLength;
    /// Another seed gives other noise.
    int Seed = 0;

    static void Describe(FieldTable<EffectDescription>& table);
};

} // namespace Quenlo::Cook
