/*
 * Decodes one track of a media file that lies in memory. FFmpeg fetches the bytes through
 * `ReadBytes` and `SeekBytes`, which share `position`. The constructor opens the container and the
 * first track of the wanted type. `DecodeFrame` then takes frames from the codec and calls
 * `FeedCodec` whenever it runs dry.
 */
#include "film/TrackDecoder.h"

#include <algorithm>

namespace Quenlo::Engine {

using Ffmpeg::Check;

TrackDecoder::TrackDecoder(EncodedMedia media, AVMediaType type) : media(std::move(media)) {
    Ffmpeg::SilenceLog();
    OpenContainer();
    const AVCodec* decoder = nullptr;
    for (unsigned index = 0; index < container->nb_streams && !track; ++index) {
        if (container->streams[index]->codecpar->codec_type == type) {
            track = container->streams[index];
            decoder = avcodec_find_decoder(track->codecpar->codec_id);
            // Only the first track of the type is tried; a missing decoder is an error even if a
            // later track could be read.
            Check(decoder ? 0 : AVERROR_DECODER_NOT_FOUND, "Cannot decode the track");
            OpenCodec(*decoder);
        }
    }
}

const AVFrame* TrackDecoder::DecodeFrame() {
    while (track) {
        // Asked before feeding, because one packet may give several frames or none.
        const int result = avcodec_receive_frame(codec.get(), frame.get());
        if (result == AVERROR_EOF)
            break;
        if (result != AVERROR(EAGAIN)) {
            Check(result, "Cannot decode a frame");
            return frame.get();
        }
        FeedCodec();
    }
    return nullptr;
}

int TrackDecoder::ReadBytes(void* self, uint8_t* destination, int capacity) {
    auto& decoder = *static_cast<TrackDecoder*>(self);
    // Zero or less when the position is at or beyond the end, which `SeekBytes` allows.
    const int64_t count = std::min<int64_t>(capacity, std::ssize(*decoder.media) - decoder.position);
    if (count <= 0)
        return AVERROR_EOF;
    std::copy_n(decoder.media->data() + decoder.position, count, reinterpret_cast<std::byte*>(destination));
    decoder.position += count;
    return static_cast<int>(count);
}

int64_t TrackDecoder::SeekBytes(void* self, int64_t offset, int origin) {
    auto& decoder = *static_cast<TrackDecoder*>(self);
    // FFmpeg asks for the total size this way; the position must not move.
    if (origin == AVSEEK_SIZE)
        return std::ssize(*decoder.media);
    if (origin != SEEK_SET || offset < 0)
        return AVERROR(EINVAL);
    return decoder.position = offset;
}

void TrackDecoder::OpenContainer() {
    constexpr int BufferSize = 16 * 1024;
    auto* buffer = static_cast<uint8_t*>(av_malloc(BufferSize));
    // The context keeps `this` for its callbacks, so the decoder must stay at its address, hence
    // no copying.
    bytes.reset(avio_alloc_context(buffer, BufferSize, 0, this, &ReadBytes, nullptr, &SeekBytes));

    AVFormatContext* opened = avformat_alloc_context();
    opened->pb = bytes.get();
    // Duplicated because the container frees its options itself.
    opened->format_whitelist = av_strdup("ogg,mp4");
    Check(avformat_open_input(&opened, nullptr, nullptr, nullptr), "Not a sound or a film");
    // Taken over only now, since a failed opening has already freed the container.
    container.reset(opened);
}

void TrackDecoder::OpenCodec(const AVCodec& decoder) {
    codec.reset(avcodec_alloc_context3(&decoder));
    Check(avcodec_parameters_to_context(codec.get(), track->codecpar), "Cannot read the track's format");
    codec->pkt_timebase = track->time_base;
    // Makes the decoders report damage as an error instead of covering it up.
    codec->err_recognition = AV_EF_EXPLODE;
    Check(avcodec_open2(codec.get(), &decoder, nullptr), "Cannot start decoding");
}

void TrackDecoder::FeedCodec() {
    do {
        av_packet_unref(packet.get());
        const int result = av_read_frame(container.get(), packet.get());
        if (result == AVERROR_EOF) {
            // An empty packet makes the codec give out the frames it still holds, after which it
            // reports the end.
            Check(avcodec_send_packet(codec.get(), nullptr), "Cannot finish decoding");
            return;
        }
        Check(result, "Cannot read a packet");
    } while (packet->stream_index != track->index);
    // The codec has just asked for input, so it has room for this packet.
    Check(avcodec_send_packet(codec.get(), packet.get()), "Cannot decode a packet");
}

} // namespace Quenlo::Engine
