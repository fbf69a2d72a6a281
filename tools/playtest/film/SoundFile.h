#pragma once

#include <cstdio>
#include <filesystem>
#include <memory>
#include <span>

namespace Quenlo::Playtest {

/// A stereo WAV of floats, which keeps what is louder than full scale.
class SoundFile {
public:
    explicit SoundFile(const std::filesystem::path& path);
    SoundFile(const SoundFile&) = delete;
    SoundFile& operator=(const SoundFile&) = delete;
    ~SoundFile() { WriteHeader(); }

    void Add(std::span<const float> samples);

private:
    void WriteHeader();

    std::unique_ptr<std::FILE, int (*)(std::FILE*)> file;
    size_t sampleCount = 0;
};

} // namespace Quenlo::Playtest
