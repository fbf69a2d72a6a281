/*
 * Brings recordings to a set loudness, joins them and tidies their ends. Loudness is the RMS of
 * the loudest window, from which FindGain gets one factor for all channels, so the balance between
 * them stays. SetLoudness applies that factor and then pulls the peaks down, while FindMusicGain
 * only returns one. Measuring needs at least one channel, and all of them equally long.
 */
#include "cook/sound/Mastering.h"

#include "cook/sound/Filter.h"
#include "core/errors/Exceptions.h"

#include <algorithm>

namespace Quenlo::Cook {
namespace {

float FindPeak(const Recording& sound) {
    float peak = 0;
    for (const Samples& channel : sound) {
        for (const float sample : channel)
            peak = std::max(peak, std::abs(sample));
    }
    return peak;
}

double FindLoudestRms(const Recording& sound, size_t window) {
    double energy = 0;
    double highest = 0;
    for (size_t index = 0; index < sound.front().size(); ++index) {
        for (const Samples& channel : sound) {
            const double leaving = index >= window ? channel[index - window] : 0;
            // The window slides along by adding the energy of the sample that enters and taking
            // off that of the one that leaves. A sound shorter than the window counts as if
            // silence filled the rest.
            energy += double(channel[index]) * channel[index] - leaving * leaving;
        }
        highest = std::max(highest, energy);
    }
    return std::sqrt(highest / double(window * sound.size()));
}

float FindGain(const Recording& sound, float loudness, double windowSeconds) {
    const double rms = FindLoudestRms(sound, ToSampleCount(windowSeconds));
    // Written so that NaN, which a window of no samples gives, is refused too.
    if (!(rms > 0))
        throw ArgumentException("the sound is silent");
    return float(loudness / rms);
}

} // namespace

void SetLoudness(Recording& sound, float loudness, double windowSeconds) {
    Scale(sound, FindGain(sound, loudness, windowSeconds));
    LimitPeak(sound);
}

float FindMusicGain(const Recording& sound, float loudness, double windowSeconds) {
    // Against the standard curve for quiet listening, this is within 3 dB from 80 Hz up.
    constexpr double BassHertz = 350;
    constexpr float Flat = 0.7f;
    Recording heard = sound;
    for (Samples& channel : heard) {
        Filter filter(FilterKind::HighPass, Flat);
        for (float& sample : channel)
            sample = filter.Next(sample, BassHertz);
    }
    // Loudness is judged with less bass, but the peak must come from the full sound, since that is
    // what gets scaled.
    return std::min(FindGain(heard, loudness, windowSeconds), PeakLimit / FindPeak(sound));
}

void Scale(Recording& sound, float factor) {
    for (Samples& channel : sound) {
        for (float& sample : channel)
            sample *= factor;
    }
}

void LimitPeak(Recording& sound) {
    if (const float peak = FindPeak(sound); peak > PeakLimit)
        Scale(sound, PeakLimit / peak);
}

void FoldIntoLoop(Recording& sound, size_t length) {
    for (Samples& channel : sound) {
        // A tail longer than the loop wraps round more than once: with a length of 4, sample 9
        // lands on 1.
        for (size_t index = length; index < channel.size(); ++index)
            channel[index % length] += channel[index];
        channel.resize(length);
    }
}

void EndAt(Recording& sound, size_t length, size_t fadeLength) {
    for (Samples& channel : sound) {
        channel.resize(length);
        // With a fade of 4 the last samples are multiplied by 0.75, 0.5, 0.25 and 0.
        for (size_t back = 0; back < std::min(fadeLength, length); ++back)
            channel[length - 1 - back] *= float(back) / float(fadeLength);
    }
}

void TrimTail(Recording& sound) {
    constexpr float QuietFraction = 0.003f;
    constexpr size_t FadeLength = 128;

    const float quiet = FindPeak(sound) * QuietFraction;
    size_t length = 0;
    for (const Samples& channel : sound) {
        const auto last = std::find_if(channel.rbegin(), channel.rend(), [&](float s) { return std::abs(s) > quiet; });
        // The channel that stays loud longest decides; a silent sound is left with no samples.
        length = std::max<size_t>(length, channel.rend() - last);
    }
    EndAt(sound, length, FadeLength);
}

void MixInto(Samples& mix, const Samples& part, size_t start, float volume) {
    mix.resize(std::max(mix.size(), start + part.size()));
    for (size_t index = 0; index < part.size(); ++index)
        mix[start + index] += volume * part[index];
}

} // namespace Quenlo::Cook
