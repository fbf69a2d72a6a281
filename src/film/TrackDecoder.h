#pragma once

#include "engine/codec/EncodedMedia.h"
#include "film/Ffmpeg.h"

namespace Quenlo::Engine {

/// Decodes the sound or the pictures of a media file from start to end. Damaged data throws a FormatException.
class TrackDecoder {
public:
    TrackDecoder(EncodedMedia media, AVMediaType type);

    TrackDecoder(const TrackDecoder&) = delete;
    TrackDecoder& operator=(const TrackDecoder&) = delete;

    const AVStream& GetTrack() const { return *track; }

    /// Valid until the next call. Null after the last frame, and when the file has no such track.
    const AVFrame* DecodeFrame();

private:
    static int ReadBytes(void* self, uint8_t* destination, int capacity);
    static int64_t SeekBytes(void* self, int64_t offset, int origin);

    void OpenContainer();
    void OpenCodec(const AVCodec& decoder);
    void FeedCodec();

    EncodedMedia media;
    int64_t position = 0;
    Ffmpeg::Owned<AVIOContext> bytes;
    Ffmpeg::Owned<AVFormatContext> container;
    Ffmpeg::Owned<AVCodecContext> codec;
    Ffmpeg::Owned<AVPacket> packet{av_packet_alloc()};
    Ffmpeg::Owned<AVFrame> frame{av_frame_alloc()};
    const AVStream* track = nullptr;
};

} // namespace Quenlo::Engine
