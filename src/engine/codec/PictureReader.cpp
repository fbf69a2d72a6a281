#include "engine/codec/PictureReader.h"

#include "core/errors/Exceptions.h"
#include "engine/codec/TrackDecoder.h"

#include <vector>

namespace Quenlo::Engine {
namespace {

constexpr int BytesPerPixel = 4;
/// The converter works in whole vectors and may write a little past the last row.
constexpr int SpareBytes = 256;

} // namespace

struct PictureReader::Decoding {
    explicit Decoding(EncodedMedia media) : Track(std::move(media), AVMEDIA_TYPE_VIDEO), Next(Track.DecodeFrame()) {
        if (!Next)
            throw FormatException("The film has no pictures");
        Width = Next->width;
        Height = Next->height;
        TakeNext();
    }

    void TakeNext() {
        av_frame_unref(Current.get());
        Ffmpeg::Check(av_frame_ref(Current.get(), Next), "Cannot keep a picture");
        ++PicturesTaken;
        Next = Track.DecodeFrame();
        if (!Next && PicturesTaken < Track.GetTrack().nb_frames)
            throw FormatException("The film is cut short");
    }

    double ToSeconds(int64_t timestamp) const { return double(timestamp) * av_q2d(Track.GetTrack().time_base); }

    TrackDecoder Track;
    const AVFrame* Next;
    Ffmpeg::Owned<AVFrame> Current{av_frame_alloc()};
    int64_t PicturesTaken = 0;
    int Width = 0;
    int Height = 0;
    Ffmpeg::Owned<SwsContext> Converter;
    std::vector<uint8_t> Pixels;
};

PictureReader::PictureReader(EncodedMedia media) : decoding(std::make_unique<Decoding>(std::move(media))) {}

PictureReader::~PictureReader() = default;

int PictureReader::GetWidth() const {
    return decoding->Width;
}

int PictureReader::GetHeight() const {
    return decoding->Height;
}

double PictureReader::GetSeconds() const {
    return decoding->ToSeconds(decoding->Track.GetTrack().duration);
}

bool PictureReader::AdvanceTo(double seconds) {
    bool hasMoved = false;
    while (decoding->Next && decoding->ToSeconds(decoding->Next->best_effort_timestamp) <= seconds) {
        decoding->TakeNext();
        hasMoved = true;
    }
    return hasMoved;
}

std::span<const uint8_t> PictureReader::GetPixels() {
    const AVFrame& picture = *decoding->Current;
    decoding->Converter.reset(sws_getCachedContext(decoding->Converter.release(), picture.width, picture.height,
                                                   AVPixelFormat(picture.format), GetWidth(), GetHeight(),
                                                   AV_PIX_FMT_RGBA, SWS_BILINEAR, nullptr, nullptr, nullptr));
    if (!decoding->Converter)
        throw FormatException("The film's pictures have an unknown format");

    const int strides[AV_NUM_DATA_POINTERS] = {GetWidth() * BytesPerPixel};
    const size_t size = size_t(strides[0]) * GetHeight();
    decoding->Pixels.resize(size + SpareBytes);
    uint8_t* planes[AV_NUM_DATA_POINTERS] = {decoding->Pixels.data()};
    sws_scale(decoding->Converter.get(), picture.data, picture.linesize, 0, picture.height, planes, strides);
    return std::span(decoding->Pixels).first(size);
}

} // namespace Quenlo::Engine
