/*
 * Generates a sine and measures sounds by level and by frequency, so that a test can compare
 * numbers instead of waveforms.
 */
#include "support/SoundMeasures.h"

#include "engine/codec/EncodedMedia.h"

#include <complex>
#include <numbers>
#include <numeric>

namespace Quenlo {
namespace {

double ToRadians(float hertz, size_t sample) {
    return 2 * std::numbers::pi * hertz * double(sample) / Engine::SampleRate;
}

} // namespace

Cook::Samples MakeTone(float hertz, double seconds, float amplitude) {
    Cook::Samples samples(Cook::ToSampleCount(seconds));
    for (size_t index = 0; index < samples.size(); ++index)
        samples[index] = amplitude * float(std::sin(ToRadians(hertz, index)));
    return samples;
}

// Both ends are clamped to the sound: of a one-second sound, 0.5 to 2 gives the last half second.
// The span points into the samples, which must outlive it.
std::span<const float> Between(const Cook::Samples& samples, double from, double to) {
    const size_t end = std::min(Cook::ToSampleCount(to), samples.size());
    return std::span(samples).first(end).subspan(std::min(Cook::ToSampleCount(from), end));
}

float MeasureRms(std::span<const float> samples) {
    const double energy = std::inner_product(samples.begin(), samples.end(), samples.begin(), 0.0);
    return float(std::sqrt(energy / double(samples.size())));
}

float MeasureTone(std::span<const float> samples, float hertz) {
    std::complex<double> sum;
    for (size_t index = 0; index < samples.size(); ++index)
        sum += double(samples[index]) * std::polar(1.0, ToRadians(hertz, index));
    return float(2 * std::abs(sum) / double(samples.size()));
}

} // namespace Quenlo
