/*
 * Decodes a tune by adding together the recordings that sound at the same time. Read works in
 * stretches that end at section borders, where BeginSection opens the next section's layers beside
 * those still ringing. A reader stays in the list until its recording runs out, so sections
 * overlap without further bookkeeping.
 */
#include "engine/audio/TuneReader.h"

#include <algorithm>

namespace Quenlo::Engine {
namespace {

// The sum is formed as an int, so it can be clamped before it would wrap: 30000 and 10000 give
// 32767.
int16_t Add(int16_t first, int16_t second) {
    return static_cast<int16_t>(std::clamp(first + second, int(INT16_MIN), int(INT16_MAX)));
}

} // namespace

TuneReader::TuneReader(const Tune& tune, bool loop, size_t firstSection, float intensity)
    : tune(tune), loops(loop), next(firstSection % tune.Order.size()), intensity(intensity) {
    BeginSection();
}

size_t TuneReader::Read(std::span<int16_t> samples) {
    constexpr size_t Channels = SoundReader::Channels;
    std::ranges::fill(samples, int16_t(0));
    size_t written = 0;
    while (written < samples.size()) {
        // BeginSection has already moved next past the section that is playing, so next at the end
        // of the order means that the last one is under way.
        const bool isLast = !loops && next == tune.Order.size();
        if (position == tune.SectionLength && !isLast)
            BeginSection();

        std::span<int16_t> stretch = samples.subspan(written);
        // With a section length of 1000 and position 900, a request for 1024 values is split into
        // 200 from this section and 824 that start the next.
        if (!isLast)
            stretch = stretch.first(std::min(stretch.size(), (tune.SectionLength - position) * Channels));
        decoded.resize(stretch.size());
        size_t longest = 0;
        std::erase_if(playing, [&](const std::unique_ptr<SoundReader>& reader) {
            const size_t count = reader->Read(decoded);
            std::transform(decoded.begin(), decoded.begin() + ptrdiff_t(count), stretch.begin(), stretch.begin(), Add);
            longest = std::max(longest, count);
            // A reader that falls short has reached its end and is dropped.
            return count < stretch.size();
        });
        // The last section has no border to stop at; the longest recording decides how much was
        // written.
        if (isLast)
            return written + longest;
        written += stretch.size();
        position += static_cast<int>(stretch.size() / Channels);
    }
    return written;
}

int TuneReader::GetHarmony() const {
    const std::vector<int>& harmony = section->Harmony;
    // With 1000 samples and four steps, position 600 falls in step 2. After a read that stops
    // right at the border, position equals the section length, and the remainder keeps the index
    // within the list.
    return harmony.empty() ? 0 : harmony[position % tune.SectionLength * harmony.size() / tune.SectionLength];
}

void TuneReader::BeginSection() {
    next %= tune.Order.size();
    section = &tune.Sections[tune.Order[next]];
    ++next;
    position = 0;
    // The intensity is looked at only here, so a layer that is left out stays out for the whole
    // section.
    for (size_t layer = 0; layer < section->Recordings.size(); ++layer) {
        if (section->Recordings[layer] >= 0 && tune.Layers[layer] <= intensity)
            playing.push_back(SoundReader::Open(tune.Recordings[section->Recordings[layer]]));
    }
}

} // namespace Quenlo::Engine
