/*
 * Encodes sound and pictures with FFmpeg into a file held in memory. A `MediaFile` must be used in
 * order: add all tracks, `Begin`, `Write` the frames of each track and end it with a null frame,
 * then `Finish`. `EncodeOgg` and `EncodeMp4` follow that order, and the functions between them set
 * up encoders and cut the input into frames. Settings throughout aim at the same bytes for the
 * same input, as builders' results are cached.
 */
#include "cook/media/MediaWriter.h"

#include "core/bytes/Bytes.h"
#include "core/errors/Exceptions.h"
#include "film/Ffmpeg.h"

extern "C" {
#include <libavutil/opt.h>
}

#include <fmt/format.h>

#include <algorithm>

namespace Quenlo::Cook {
namespace {

using Engine::Ffmpeg::Check;
using Engine::Ffmpeg::Owned;

// Multiplied by the number of channels, so stereo gets 72000 here and 112000 in an MP4 file.
constexpr int OggBitsPerSecondPerChannel = 36000;
constexpr int Mp4BitsPerSecondPerChannel = 56000;

// The stream belongs to the container, so a track must not be used after its `MediaFile` is gone.
struct Track {
    Owned<AVCodecContext> Codec;
    AVStream* Stream = nullptr;
};

/// A container being written to memory, free of dates, version texts and random serial numbers.
class MediaFile {
public:
    explicit MediaFile(const char* format) {
        Engine::Ffmpeg::SilenceLog();
        AVFormatContext* made = nullptr;
        Check(avformat_alloc_output_context2(&made, nullptr, format, nullptr), format);
        container.reset(made);
        container->flags |= AVFMT_FLAG_BITEXACT;
        // Gives the container a growing buffer in place of a file on disk.
        Check(avio_open_dyn_buf(&container->pb), "Cannot buffer the file");
    }

    Track AddTrack(Owned<AVCodecContext> codec) {
        // Must be set before the encoder opens. The global header puts the codec's setup data
        // beside the stream instead of into its packets, where MP4 expects it.
        codec->flags |= AV_CODEC_FLAG_BITEXACT | AV_CODEC_FLAG_GLOBAL_HEADER;
        // Keeps the result from depending on how many threads the machine offers.
        codec->thread_count = 1;
        Check(avcodec_open2(codec.get(), nullptr, nullptr), "Cannot start encoding");
        AVStream* stream = avformat_new_stream(container.get(), nullptr);
        stream->time_base = codec->time_base;
        // Comes after opening, because only then does the encoder have its setup data to copy.
        Check(avcodec_parameters_from_context(stream->codecpar, codec.get()), "Cannot describe the track");
        return {std::move(codec), stream};
    }

    void Begin() { Check(avformat_write_header(container.get(), nullptr), "Cannot begin the file"); }

    /// A null frame ends the track.
    void Write(const Track& track, const AVFrame* frame) {
        // An encoder may hold frames back and then give several packets at once, so all that are
        // ready are fetched after each frame.
        Check(avcodec_send_frame(track.Codec.get(), frame), "Cannot encode a frame");
        const Owned<AVPacket> packet(av_packet_alloc());
        int result;
        while ((result = avcodec_receive_packet(track.Codec.get(), packet.get())) >= 0) {
            // Without a duration the last picture would fall outside the film.
            if (track.Codec->codec_type == AVMEDIA_TYPE_VIDEO)
                packet->duration = 1;
            // Writing the header may have changed the stream's time unit. If the encoder counts in
            // 1/30 s and the stream in 1/15360 s, time 1 becomes 512.
            av_packet_rescale_ts(packet.get(), track.Codec->time_base, track.Stream->time_base);
            packet->stream_index = track.Stream->index;
            // Takes over the packet's content and leaves it blank, so that the loop can fill it
            // again.
            Check(av_interleaved_write_frame(container.get(), packet.get()), "Cannot write a packet");
        }
        // The first means that the encoder wants another frame, the second that it is empty after
        // the null frame; both are normal ends of the loop.
        if (result != AVERROR(EAGAIN) && result != AVERROR_EOF)
            Check(result, "Cannot encode a frame");
    }

    std::vector<std::byte> Finish() {
        Check(av_write_trailer(container.get()), "Cannot finish the file");
        uint8_t* bytes = nullptr;
        const int size = avio_get_dyn_buf(container->pb, &bytes);
        // The buffer still belongs to the container, so its bytes are copied out.
        return ToBytes({reinterpret_cast<const char*>(bytes), size_t(size)});
    }

private:
    Owned<AVFormatContext> container;
};

Owned<AVCodecContext> MakeEncoder(const char* name) {
    const AVCodec* encoder = avcodec_find_encoder_by_name(name);
    if (!encoder)
        throw NotSupportedException(fmt::format("This FFmpeg has no {} encoder", name));
    return Owned<AVCodecContext>(avcodec_alloc_context3(encoder));
}

Owned<AVCodecContext> MakeSoundEncoder(const char* name, int bitsPerSecondPerChannel, const Recording& sound) {
    const int channels = static_cast<int>(sound.size());
    Owned<AVCodecContext> codec = MakeEncoder(name);
    // Floating-point samples with a separate plane for each channel, which lets `WriteSound` copy
    // channels as they are.
    codec->sample_fmt = AV_SAMPLE_FMT_FLTP;
    codec->sample_rate = SampleRate;
    // Times count samples, which is why `WriteSound` can use a frame's first sample as its time.
    codec->time_base = {1, SampleRate};
    codec->bit_rate = bitsPerSecondPerChannel * channels;
    av_channel_layout_default(&codec->ch_layout, channels);
    return codec;
}

Owned<AVCodecContext> MakePictureEncoder(const PictureSequence& pictures) {
    Owned<AVCodecContext> codec = MakeEncoder("libx264");
    codec->width = pictures.Width;
    codec->height = pictures.Height;
    codec->pix_fmt = AV_PIX_FMT_YUV420P;
    codec->time_base = {1, pictures.PicturesPerSecond};
    codec->framerate = {pictures.PicturesPerSecond, 1};
    av_opt_set(codec->priv_data, "preset", "veryfast", 0);
    av_opt_set(codec->priv_data, "tune", "animation", 0);
    // A constant quality, so the size of the file follows from the pictures and no bit rate is
    // set.
    av_opt_set(codec->priv_data, "crf", "19", 0);
    // Otherwise the bytes depend on the processor and, with AVX-512, on what happened to be in memory.
    av_opt_set(codec->priv_data, "x264-params", "cpu-independent=1", 0);
    return codec;
}

// Needs at least one channel, and all channels as long as the first. The frame size is known
// because `AddTrack` has opened the encoder.
void WriteSound(MediaFile& file, const Track& track, const Recording& sound) {
    const size_t length = sound.front().size();
    const size_t frameLength = track.Codec->frame_size;
    for (size_t start = 0; start < length; start += frameLength) {
        const Owned<AVFrame> frame(av_frame_alloc());
        frame->format = track.Codec->sample_fmt;
        frame->ch_layout = track.Codec->ch_layout;
        // The last frame takes what is left: 2500 samples in frames of 1024 give 1024, 1024 and
        // 452.
        frame->nb_samples = static_cast<int>(std::min(frameLength, length - start));
        frame->pts = static_cast<int64_t>(start);
        // Allocates by the format, layout and length set above, so it must follow them.
        Check(av_frame_get_buffer(frame.get(), 0), "Cannot hold a frame");
        for (size_t channel = 0; channel < sound.size(); ++channel)
            std::copy_n(&sound[channel][start], frame->nb_samples, reinterpret_cast<float*>(frame->data[channel]));
        file.Write(track, frame.get());
    }
    file.Write(track, nullptr);
}

void WritePictures(MediaFile& file, const Track& track, const PictureSequence& pictures) {
    constexpr int BytesPerPixel = 4;
    // Converts from RGBA to the encoder's colour format at the same size; one converter serves all
    // pictures. The exact modes keep its rounding the same everywhere.
    const Owned<SwsContext> converter(sws_getContext(
        pictures.Width, pictures.Height, AV_PIX_FMT_RGBA, pictures.Width, pictures.Height, track.Codec->pix_fmt,
        SWS_BILINEAR | SWS_BITEXACT | SWS_ACCURATE_RND, nullptr, nullptr, nullptr));
    for (int index = 0; index < pictures.Count; ++index) {
        const Owned<AVFrame> frame(av_frame_alloc());
        frame->format = track.Codec->pix_fmt;
        frame->width = pictures.Width;
        frame->height = pictures.Height;
        // Counts in pictures, the encoder's time unit: at 30 a second, picture 45 appears at 1.5
        // s.
        frame->pts = index;
        Check(av_frame_get_buffer(frame.get(), 0), "Cannot hold a frame");

        // Asked for once per picture in rising order, which callers that draw ahead rely on.
        const std::vector<uint8_t> pixels = pictures.Draw(index);
        // RGBA keeps all its channels in one plane, so the other entries stay null.
        const uint8_t* planes[AV_NUM_DATA_POINTERS] = {pixels.data()};
        const int strides[AV_NUM_DATA_POINTERS] = {pictures.Width * BytesPerPixel};
        sws_scale(converter.get(), planes, strides, 0, pictures.Height, frame->data, frame->linesize);
        file.Write(track, frame.get());
    }
    file.Write(track, nullptr);
}

} // namespace

std::vector<std::byte> EncodeOgg(const Recording& sound) {
    MediaFile file("ogg");
    const Track track = file.AddTrack(MakeSoundEncoder("libvorbis", OggBitsPerSecondPerChannel, sound));
    file.Begin();
    WriteSound(file, track, sound);
    return file.Finish();
}

std::vector<std::byte> EncodeMp4(const PictureSequence& pictures, const Recording& sound) {
    MediaFile file("mp4");
    const Track pictureTrack = file.AddTrack(MakePictureEncoder(pictures));
    // Without sound the track stays empty and is never written to. Both tracks are added before
    // `Begin`, since the header describes them.
    const Track soundTrack =
        sound.empty() ? Track() : file.AddTrack(MakeSoundEncoder("aac", Mp4BitsPerSecondPerChannel, sound));
    file.Begin();
    if (!sound.empty())
        WriteSound(file, soundTrack, sound);
    WritePictures(file, pictureTrack, pictures);
    return file.Finish();
}

} // namespace Quenlo::Cook
