#include "cook/sound/Oscillator.h"

#include <algorithm>
#include <numbers>

namespace Quenlo::Cook {
namespace {

double Fraction(double value) {
    return value - std::floor(value);
}

/// The jump is rounded off over one sample on each side, which keeps high notes from aliasing.
double Saw(double phase, double step) {
    const double ramp = 2 * phase - 1;
    if (phase < step)
        return ramp + std::pow(1 - phase / step, 2);
    if (phase > 1 - step)
        return ramp - std::pow(1 - (1 - phase) / step, 2);
    return ramp;
}

} // namespace

float Oscillator::Next(double hertz, double phaseShift) {
    const double step = hertz / SampleRate;
    const double at = Fraction(phase + phaseShift);
    const bool isNewCycle = phase + step >= 1;
    phase = Fraction(phase + step);

    switch (wave) {
    case Waveform::Sine:
        return float(std::sin(2 * std::numbers::pi * at));
    case Waveform::Triangle:
        return float(1 - 4 * std::abs(Fraction(at + 0.25) - 0.5));
    case Waveform::Square:
        return float(Saw(at, step) - Saw(Fraction(at + 0.5), step));
    case Waveform::Saw:
        return float(Saw(at, step));
    case Waveform::Noise:
        return noise.Range(-1, 1);
    case Waveform::Rumble:
        return NextRumble(isNewCycle);
    case Waveform::Pluck:
        return NextPluck(1 / step);
    }
    return 0;
}

float Oscillator::NextRumble(bool isNewCycle) {
    if (isNewCycle) {
        rumbleFrom = rumbleTo;
        rumbleTo = noise.Range(-1, 1);
    }
    return std::lerp(rumbleFrom, rumbleTo, float(phase * phase * (3 - 2 * phase)));
}

/// A burst of noise circling in a delay of one period, a little duller on each round.
float Oscillator::NextPluck(double period) {
    // Averaging two neighbours delays by half a sample of its own.
    const double from = double(string.size()) - std::max(period - 0.5, 2.0);
    if (from < 1)
        return string.emplace_back(noise.Range(-1, 1));

    const auto index = static_cast<size_t>(from);
    const auto fraction = float(Fraction(from));
    const float newer = std::lerp(string[index], string[index + 1], fraction);
    const float older = std::lerp(string[index - 1], string[index], fraction);
    return string.emplace_back((newer + older) / 2);
}

} // namespace Quenlo::Cook
