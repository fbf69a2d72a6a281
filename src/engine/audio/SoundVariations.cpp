#include "engine/audio/SoundVariations.h"

namespace Quenlo::Engine {

SoundVariations::Variation SoundVariations::Draw(const Sound& sound, double now) {
    constexpr double LongestGapInSeries = 0.5;

    History& history = histories[sound.Name];
    const int clipCount = static_cast<int>(sound.Clips.size());
    history.Clip = (history.Clip + 1 + random.Next(clipCount - 1)) % clipCount;
    history.PlaceInSeries = now <= history.SeriesEnd ? history.PlaceInSeries + 1 : 0;
    history.SeriesEnd = now + LongestGapInSeries;

    const float climb = sound.Climb.empty() ? 0 : sound.Climb[std::min(history.PlaceInSeries, sound.Climb.size() - 1)];
    return {sound.Clips[history.Clip], sound.Volume * (1 - random.Range(0, sound.VolumeSpread)),
            sound.Pitch + climb + random.Range(-sound.PitchSpread, sound.PitchSpread)};
}

} // namespace Quenlo::Engine
