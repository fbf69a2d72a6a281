/*
 * Steps through a film's pictures by time and converts the current one to RGBA on request. It
 * decodes one picture ahead, since only the next picture's timestamp tells how long the current
 * one lasts.
 */
#include "film/FilmPictures.h"

#include "core/errors/Exceptions.h"

namespace Quenlo::Engine {
namespace {

constexpr int BytesPerPixel = 4;
/// The converter works in whole vectors and may write a little past the last row.
constexpr int SpareBytes = 256;

} // namespace

FilmPictures::FilmPictures(EncodedMedia film) : track(std::move(film), AVMEDIA_TYPE_VIDEO), next(track.DecodeFrame()) {
    if (!next)
        throw FormatException("The film has no pictures");
    width = next->width;
    height = next->height;
    TakeNext();
}

bool FilmPictures::AdvanceTo(double seconds) {
    bool hasMoved = false;
    // Passes over all pictures that are due: with pictures at 0, 0.04 and 0.08 seconds and the
    // first one current, 0.09 takes two and leaves the third.
    while (next && ToSeconds(next->best_effort_timestamp) <= seconds) {
        TakeNext();
        hasMoved = true;
    }
    return hasMoved;
}

std::span<const uint8_t> FilmPictures::GetPixels() {
    // The call reuses or frees the old converter, so ownership is released to it first. The target
    // is the first picture's size, to which a picture of another size is scaled.
    converter.reset(sws_getCachedContext(converter.release(), current->width, current->height,
                                         AVPixelFormat(current->format), width, height, AV_PIX_FMT_RGBA, SWS_BILINEAR,
                                         nullptr, nullptr, nullptr));
    if (!converter)
        throw FormatException("The film's pictures have an unknown format");

    const int strides[AV_NUM_DATA_POINTERS] = {width * BytesPerPixel};
    const size_t size = size_t(strides[0]) * height;
    pixels.resize(size + SpareBytes);
    uint8_t* planes[AV_NUM_DATA_POINTERS] = {pixels.data()};
    sws_scale(converter.get(), current->data, current->linesize, 0, current->height, planes, strides);
    return std::span(pixels).first(size);
}

void FilmPictures::TakeNext() {
    av_frame_unref(current.get());
    // The decoder reuses its frame, so a reference must be taken before the next one is decoded.
    Ffmpeg::Check(av_frame_ref(current.get(), next), "Cannot keep a picture");
    ++picturesTaken;
    next = track.DecodeFrame();
    // A container that does not state its count has 0 here, which never counts as cut short.
    if (!next && picturesTaken < track.GetTrack().nb_frames)
        throw FormatException("The film is cut short");
}

} // namespace Quenlo::Engine
