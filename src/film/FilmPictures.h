/*
 * Holds the current picture and the one after it, so that `AdvanceTo` can compare times without
 * losing a picture.
 */
#pragma once

#include "engine/codec/PictureReader.h"
#include "film/TrackDecoder.h"

#include <vector>

namespace Quenlo::Engine {

class FilmPictures : public PictureReader {
public:
    explicit FilmPictures(EncodedMedia film);

    int GetWidth() const override { return width; }
    int GetHeight() const override { return height; }
    double GetSeconds() const override { return ToSeconds(track.GetTrack().duration); }
    bool AdvanceTo(double seconds) override;
    std::span<const uint8_t> GetPixels() override;

private:
    void TakeNext();
    // With a time base of 1/12800, timestamp 512 is 0.04 seconds.
    double ToSeconds(int64_t timestamp) const { return double(timestamp) * av_q2d(track.GetTrack().time_base); }

    TrackDecoder track;
    // The decoder's own frame, null after the last picture. It must stay declared after `track`,
    // from which it is initialised.
    const AVFrame* next;
    Ffmpeg::Owned<AVFrame> current{av_frame_alloc()};
    int64_t picturesTaken = 0;
    int width = 0;
    int height = 0;
    Ffmpeg::Owned<SwsContext> converter;
    std::vector<uint8_t> pixels;
};

} // namespace Quenlo::Engine
