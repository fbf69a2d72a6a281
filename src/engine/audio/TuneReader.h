#pragma once

#include "engine/audio/Tune.h"
#include "engine/codec/SoundReader.h"

namespace Quenlo::Engine {

/// Decodes a tune piece by piece. Damaged data throws a FormatException.
class TuneReader {
public:
    /// `tune` must outlive the reader. It begins with that place in the order.
    TuneReader(const Tune& tune, bool loop, size_t firstSection = 0, float intensity = 0);

    /// Fills `samples`, left and right in turn, and says how many it wrote: fewer only at the end.
    size_t Read(std::span<int16_t> samples);

    /// Decides about the layers from the next section on.
    void SetIntensity(float value) { intensity = value; }

    /// What is in tune with the music that is read next; 0 when that is not known.
    int GetHarmony() const;

    /// The place in the order of the section that comes next.
    size_t GetNextSection() const { return next; }

private:
    void BeginSection();

    const Tune& tune;
    bool loops;
    size_t next;
    const Tune::Section* section = nullptr;
    /// Within the section, in samples of one channel.
    int position = 0;
    float intensity;
    /// The section's layers, and those of earlier sections for as long as they ring.
    std::vector<std::unique_ptr<SoundReader>> playing;
    std::vector<int16_t> decoded;
};

} // namespace Quenlo::Engine
