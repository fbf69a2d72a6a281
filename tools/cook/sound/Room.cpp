#include "cook/sound/Room.h"

#include <array>

namespace Quenlo::Cook {
namespace {

/// 60 dB down.
constexpr double Inaudible = 0.001;

/// Delays in samples. They are primes, so that the reflections never line up into a pitch.
constexpr std::array<size_t, 8> WallDelays{997, 1103, 1213, 1327, 1439, 1543, 1657, 1777};
constexpr std::array<size_t, 4> ScatterDelays{521, 397, 283, 173};

/// Adds the sound bouncing between two walls, losing some treble each time.
void AddReflections(const Samples& dry, size_t delay, float seconds, Samples& wet) {
    constexpr float Dullness = 0.25f;
    const auto feedback = float(std::pow(Inaudible, double(delay) / SampleRate / seconds));
    Samples line(delay);
    float dulled = 0;
    for (size_t index = 0; index < dry.size(); ++index) {
        float& slot = line[index % delay];
        wet[index] += slot / WallDelays.size();
        dulled = std::lerp(slot, dulled, Dullness);
        slot = dry[index] + dulled * feedback;
    }
}

/// An all-pass: smears each reflection in time without colouring it.
void Scatter(Samples& samples, size_t delay) {
    constexpr float Amount = 0.6f;
    Samples line(delay);
    for (size_t index = 0; index < samples.size(); ++index) {
        float& slot = line[index % delay];
        const float entering = samples[index] + Amount * slot;
        samples[index] = slot - Amount * entering;
        slot = entering;
    }
}

} // namespace

void AddEcho(Samples& samples, const EchoDescription& echo) {
    const size_t delay = ToSampleCount(echo.Delay);
    const auto repeats = static_cast<size_t>(std::ceil(std::log(Inaudible) / std::log(echo.Feedback)));
    samples.resize(samples.size() + repeats * delay);
    for (size_t index = delay; index < samples.size(); ++index)
        samples[index] += echo.Feedback * samples[index - delay];
}

void AddReverb(Samples& samples, const ReverbDescription& reverb) {
    samples.resize(samples.size() + ToSampleCount(reverb.Time));
    Samples wet(samples.size());
    for (const size_t delay : WallDelays)
        AddReflections(samples, delay, reverb.Time, wet);
    for (const size_t delay : ScatterDelays)
        Scatter(wet, delay);
    for (size_t index = 0; index < samples.size(); ++index)
        samples[index] += reverb.Mix * wet[index];
}

} // namespace Quenlo::Cook
