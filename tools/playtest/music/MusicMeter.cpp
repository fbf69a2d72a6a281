/*
 * Records the mixed sound as it plays and later judges it as music. Listen reduces the mix to one
 * coarse channel and tracks the sharpest step, while started sounds that have a key are noted with
 * their place in that channel. The counting methods then measure how strong each key is in short
 * windows of the recording, to find notes that clash or passages that return.
 */
#include "playtest/music/MusicMeter.h"

#include "engine/audio/AudioMonitor.h"
#include "engine/codec/EncodedMedia.h"

#include <algorithm>
#include <cmath>
#include <complex>
#include <numbers>
#include <numeric>

namespace Quenlo::Playtest {

using namespace Engine;

namespace {

// The coarse rate must stay above twice the highest key measured: key 100 is about 2637 Hz, so
// above some 5274 samples a second.
constexpr size_t Coarseness = 4;
constexpr size_t CoarseRate = SampleRate / Coarseness;
// A quarter of a second is long enough to part the lowest keys. Keys 57 and 58 are 13 Hz apart,
// and the window's response first falls to zero 8 Hz from a tone; at half the length that would be
// 16 Hz.
constexpr size_t Window = CoarseRate / 4;
constexpr size_t LooksPerSecond = 10;

float GetHertz(int key) {
    constexpr int ConcertPitch = 69;
    return 440 * std::exp2(float(key - ConcertPitch) / 12);
}

/// Fades in and out, so that a key does not spread over its neighbours.
const std::vector<float>& GetWindow() {
    static const std::vector<float> window = [] {
        std::vector<float> weights;
        for (size_t sample = 0; sample < Window; ++sample) {
            const float phase = 2 * std::numbers::pi_v<float> * (float(sample) + 0.5f) / Window;
            // The weights add up to one, so a steady tone of amplitude 0.4 reads as about 0.2
            // whatever the window's length.
            weights.push_back((1 - std::cos(phase)) / Window);
        }
        return weights;
    }();
    return window;
}

/// Whether a louder key lies where its second, third... harmonic would be this one.
bool IsOvertone(const auto& spectrum, int index) {
    // In semitones, the second to sixth harmonics: the third, for one, lies 12 * log2(3) = 19.02
    // above its root. Roots below the lowest key are not seen.
    constexpr std::array Harmonics = {12, 19, 24, 28, 31};
    return std::ranges::any_of(
        Harmonics, [&](int interval) { return index >= interval && spectrum[index - interval] > spectrum[index]; });
}

float Multiply(const auto& one, const auto& other) {
    return std::inner_product(one.begin(), one.end(), other.begin(), 0.0f);
}

} // namespace

MusicMeter::MusicMeter() {
    AudioMonitor::OnMixed().Add(this, &MusicMeter::Listen);
    AudioMonitor::OnSoundStarted().Add(this, [this](const std::string&, int key) {
        // The size of the recording so far is the coarse sample at which the sound begins.
        if (key > 0)
            notes.push_back({music.size(), key});
    });
}

float MusicMeter::TakeSharpestStep() {
    // The last samples are kept, so a step across the moment of this call still counts towards the
    // next one.
    return std::exchange(sharpestStep, 0.0f);
}

JsonValue MusicMeter::CountClashes() const {
    constexpr float Audible = 0.3f;
    int judged = 0, clashing = 0;
    for (const PlayedNote& note : notes) {
        // A note too close to the end for a full window enters neither count.
        if (note.Sample + Window > music.size())
            continue;
        const Spectrum spectrum = Analyse(note.Sample);
        const float loudest = std::ranges::max(spectrum);
        bool clashes = false;
        for (int index = 1; index + 1 < KeyCount; ++index) {
            // A heard note must be louder than both neighbours, which is why the loop leaves out
            // the first and last key.
            const bool isNote = spectrum[index] > Audible * loudest && spectrum[index] > spectrum[index - 1] &&
                                spectrum[index] > spectrum[index + 1] && !IsOvertone(spectrum, index);
            // Folds octaves together, and the 120 keeps the remainder from going negative. For a
            // note of 69, a peak at 70 gives 121 % 12 = 1 and one at 80 gives 131 % 12 = 11, both
            // clashes; 81 gives 0.
            const int distance = (LowestKey + index - note.Key + 120) % 12;
            clashes |= isNote && (distance == 1 || distance == 11);
        }
        ++judged;
        clashing += clashes;
    }
    return JsonValue::Members{{"notes", judged}, {"clash", clashing}};
}

int MusicMeter::CountRepeats(double seconds) const {
    constexpr float Alike = 0.9f;
    constexpr size_t SamePassage = 2 * LooksPerSecond;
    const std::vector<Spectrum> looks = Describe();
    const auto length = static_cast<size_t>(seconds * LooksPerSecond);
    // For each moment, how often what follows it is heard, and how far off it was last found in either direction.
    std::vector<int> counts(looks.size(), 1);
    std::vector<size_t> lastAhead(looks.size()), lastBehind(looks.size());
    const auto find = [&](size_t moment, size_t distance, std::vector<size_t>& last) {
        // Distances only grow, so a hit within two seconds of the last one is the same return,
        // found again. After 160, the distances up to 180 add nothing, but each hit moves the mark
        // along.
        counts[moment] += distance > last[moment] + SamePassage;
        last[moment] = distance;
    };
    // Starting at the passage's own length keeps it from overlapping its repeat.
    for (size_t distance = length; distance + length < looks.size(); ++distance) {
        float likeness = 0;
        for (size_t end = 0; end + distance < looks.size(); ++end) {
            likeness += Multiply(looks[end], looks[end + distance]);
            if (end < length)
                continue;
            // Dropping the oldest product as a new one comes in keeps a running sum over `length`
            // pairs. Looks have at most unit length, so eight seconds, or 80 looks, must add up to
            // more than 72.
            likeness -= Multiply(looks[end - length], looks[end - length + distance]);
            if (likeness > Alike * float(length)) {
                find(end - length, distance, lastAhead);
                // Counted at both ends, so that the middle one of three hearings reaches three
                // too.
                find(end - length + distance, distance, lastBehind);
            }
        }
    }
    return counts.empty() ? 0 : std::ranges::max(counts);
}

void MusicMeter::Listen(std::span<const float> samples) {
    for (size_t index = 0; index + 1 < samples.size(); index += 2) {
        for (size_t channel = 0; channel < last.size(); ++channel) {
            const float sample = samples[index + channel];
            sharpestStep = std::max(sharpestStep, std::abs(sample - std::exchange(last[channel], sample)));
        }
        // The sum and its count live on between calls, so a block may end in the middle of a
        // group. Four frames of two channels make eight values, hence the divisor.
        coarse += last[0] + last[1];
        if (++coarseCount == Coarseness) {
            music.push_back(std::exchange(coarse, 0.0f) / (2 * Coarseness));
            coarseCount = 0;
        }
    }
}

MusicMeter::Spectrum MusicMeter::Analyse(size_t from) const {
    const std::vector<float>& window = GetWindow();
    Spectrum spectrum;
    for (int index = 0; index < KeyCount; ++index) {
        // The turn of one coarse sample at the key's pitch. Multiplying by it again and again
        // follows the tone, and the size of the sum does not depend on where in its cycle the tone
        // began. Callers make sure that a full window follows `from`.
        const std::complex<float> turn =
            std::polar(1.0f, 2 * std::numbers::pi_v<float> * GetHertz(LowestKey + index) / CoarseRate);
        std::complex<float> phase = 1, sum = 0;
        for (size_t sample = 0; sample < Window; ++sample, phase *= turn)
            sum += phase * (music[from + sample] * window[sample]);
        spectrum[index] = std::abs(sum);
    }
    return spectrum;
}

std::vector<MusicMeter::Spectrum> MusicMeter::Describe() const {
    std::vector<Spectrum> looks;
    for (size_t from = 0; from + Window <= music.size(); from += CoarseRate / LooksPerSecond)
        looks.push_back(Analyse(from));
    Spectrum mean{};
    for (Spectrum& look : looks) {
        for (int index = 0; index < KeyCount; ++index) {
            // The logarithm lets quiet keys count beside loud ones: 0.001 becomes 0.69 and 0.1
            // becomes 4.62. The mean needs all looks, so it is subtracted in a second pass.
            look[index] = std::log1p(1000 * look[index]);
            mean[index] += look[index] / float(looks.size());
        }
    }
    for (Spectrum& look : looks) {
        std::ranges::transform(look, mean, look.begin(), std::minus());
        const float length = std::sqrt(Multiply(look, look));
        // The lower bound avoids a division by zero. A look equal to the mean stays all zero and
        // is like no other.
        std::ranges::for_each(look, [&](float& strength) { strength /= std::max(length, 1e-6f); });
    }
    return looks;
}

} // namespace Quenlo::Playtest
