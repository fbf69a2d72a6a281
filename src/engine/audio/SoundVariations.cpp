/*
 * Picks the clip, volume and pitch for each playing of a sound, from random draws and from a
 * history kept under the sound's name. Playings that follow each other closely form a series,
 * whose place steps through the sound's climb. For a sound with a key, the climbed pitch is then
 * moved to a key that fits the harmony, and that key is remembered for the next draw.
 */
#include "engine/audio/SoundVariations.h"

#include <cmath>

namespace Quenlo::Engine {
namespace {

constexpr int KeysPerOctave = 12;

// Past its end, the climb swings back and forth over its upper half. With five entries, the places
// from 4 on read entries 4, 3, 2, 3, 4 and so on.
float GetClimb(const std::vector<float>& climb, size_t place) {
    if (climb.empty())
        return 0;
    const size_t top = climb.size() - 1;
    const size_t swing = climb.size() / 2;
    if (place <= top || swing == 0)
        return climb[std::min(place, top)];
    const size_t into = (place - top) % (2 * swing);
    return climb[top - std::min(into, 2 * swing - into)];
}

/// The nearest key that goes with the harmony. A series never stands still, so it is not the last one again.
int FindKeyInTune(int wanted, int last, int harmony) {
    for (int distance = 0; distance <= KeysPerOctave; ++distance) {
        for (const int key : {wanted + distance, wanted - distance}) {
            // The upper key is tried first at each distance. With bits 0, 4 and 7 set, a wanted 61
            // gives 60, or 64 if 60 was the last.
            if (key != last && (harmony >> key % KeysPerOctave & 1) != 0)
                return key;
        }
    }
    return wanted;
}

} // namespace

SoundVariations::Variation SoundVariations::Draw(const Sound& sound, double now, int harmony) {
    constexpr double LongestGapInSeries = 0.5;

    History& history = histories[sound.Name];
    const int clipCount = static_cast<int>(sound.Clips.size());
    // The step starts at 1, so a draw of 0 moves on to the next clip instead of repeating the last
    // one.
    history.Clip = (history.Clip + 1 + random.Next(clipCount - 1)) % clipCount;
    // Playings at 0, 0.4 and 0.8 seconds take places 0, 1 and 2; one at 1.4 starts again at 0,
    // since the series ended at 1.3.
    history.PlaceInSeries = now <= history.SeriesEnd ? history.PlaceInSeries + 1 : 0;
    history.SeriesEnd = now + LongestGapInSeries;

    float climb = GetClimb(sound.Climb, history.PlaceInSeries);
    if (sound.Key > 0) {
        const int wanted = sound.Key + static_cast<int>(std::lround(climb));
        history.Key = harmony != 0 ? FindKeyInTune(wanted, history.Key, harmony) : wanted;
        // The climb becomes the distance to the key that was chosen, so that pitch and reported
        // key agree.
        climb = static_cast<float>(history.Key - sound.Key);
    }
    // The clip is returned by reference, so the sound must outlive the result.
    return {sound.Clips[history.Clip], sound.Volume * (1 - random.Range(0, sound.VolumeSpread)),
            sound.Pitch + climb + random.Range(-sound.PitchSpread, sound.PitchSpread), history.Key};
}

} // namespace Quenlo::Engine
