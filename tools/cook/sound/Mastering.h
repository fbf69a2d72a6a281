#pragma once

#include "cook/media/Recording.h"

namespace Quenlo::Cook {

/// No sample is left above this, which leaves room for what lossy encoding adds.
constexpr float PeakLimit = 0.85f;

/// Scales the sound so that its loudest stretch of `windowSeconds` has the RMS `loudness`, or as near to that as
/// PeakLimit allows. Authors can then balance sounds by number, without hearing them.
void SetLoudness(Recording& sound, float loudness, double windowSeconds);

/// The factor that does the same for music, with the bass counting for as little as it does to the ear and on small
/// speakers.
float FindMusicGain(const Recording& sound, float loudness, double windowSeconds);

void Scale(Recording& sound, float factor);

/// Scales the sound down if a sample passes PeakLimit.
void LimitPeak(Recording& sound);

/// Cuts the sound to `length` samples and adds what was cut off onto the start, so that it repeats without a seam.
void FoldIntoLoop(Recording& sound, size_t length);

/// Cuts or pads the sound to `length` samples, the last `fadeLength` of which fade to zero.
void EndAt(Recording& sound, size_t length, size_t fadeLength);

/// Drops the end that is too quiet to hear and brings what is left to rest at zero.
void TrimTail(Recording& sound);

/// Adds `part` at sample `start`, lengthening `mix` as needed.
void MixInto(Samples& mix, const Samples& part, size_t start, float volume = 1);

} // namespace Quenlo::Cook
