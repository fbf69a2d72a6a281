/*
 * Reads the sound track of a film, keeping the converted samples that a caller has not yet taken.
 */
#pragma once

#include "engine/codec/SoundReader.h"
#include "film/TrackDecoder.h"

#include <vector>

namespace Quenlo::Engine {

class FilmSound : public SoundReader {
public:
    explicit FilmSound(EncodedMedia film) : track(std::move(film), AVMEDIA_TYPE_AUDIO) {}

    size_t Read(std::span<int16_t> samples) override;

private:
    bool DecodeMore();
    void OpenConverter(const AVFrame& frame);

    TrackDecoder track;
    Ffmpeg::Owned<SwrContext> converter;
    std::vector<int16_t> decoded;
    // Looks into `decoded`, so it must be used up before that is filled again.
    std::span<const int16_t> unread;
};

} // namespace Quenlo::Engine
