/*
 * Streams float samples into a WAV file: the constructor opens it and puts the header in front,
 * and Add appends the samples after that.
 */
#include "playtest/film/SoundFile.h"

#include "core/errors/Exceptions.h"
#include "engine/codec/EncodedMedia.h"

#include <cstdint>
#include <cstring>

namespace Quenlo::Playtest {
namespace {

constexpr uint16_t FloatSamples = 3;
constexpr uint16_t Channels = 2;

/// As it stands at the start of the file.
struct Header {
    // The fields go to disk as they lie in memory, so their order and sizes are the file format.
    // The assertion below catches any padding.
    char Riff[4] = {'R', 'I', 'F', 'F'};
    uint32_t FileSize = 0;
    char Wave[8] = {'W', 'A', 'V', 'E', 'f', 'm', 't', ' '};
    uint32_t FormatSize = 16;
    uint16_t Format = FloatSamples;
    uint16_t ChannelCount = Channels;
    uint32_t Rate = Engine::SampleRate;
    uint32_t BytesPerSecond = Engine::SampleRate * Channels * sizeof(float);
    uint16_t BytesPerFrame = Channels * sizeof(float);
    uint16_t BitsPerSample = 8 * sizeof(float);
    char Data[4] = {'d', 'a', 't', 'a'};
    uint32_t DataSize = 0;
};
static_assert(sizeof(Header) == 44);

} // namespace

SoundFile::SoundFile(const std::filesystem::path& path) : file(std::fopen(path.c_str(), "wb"), std::fclose) {
    if (!file)
        throw IOException("Cannot write " + path.string());
    WriteHeader();
}

void SoundFile::Add(std::span<const float> samples) {
    // Counts single floats, not stereo pairs, and only those that were really written.
    sampleCount += std::fwrite(samples.data(), sizeof(float), samples.size(), file.get());
}

void SoundFile::WriteHeader() {
    Header header;
    header.DataSize = static_cast<uint32_t>(sampleCount * sizeof(float));
    // The RIFF size leaves out its own 8 leading bytes: 96000 samples make 384000 bytes of data
    // and a file size of 384000 + 44 - 8 = 384036.
    header.FileSize = header.DataSize + sizeof header - 8;
    // Writing the header leaves the position right behind it, which is where the first samples
    // belong.
    std::fseek(file.get(), 0, SEEK_SET);
    std::fwrite(&header, sizeof header, 1, file.get());
}

} // namespace Quenlo::Playtest
