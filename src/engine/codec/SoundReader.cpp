#include "engine/codec/SoundReader.h"

#include "engine/codec/TrackDecoder.h"

#include <algorithm>
#include <vector>

namespace Quenlo::Engine {

using Ffmpeg::Check;

struct SoundReader::Decoding {
    explicit Decoding(EncodedMedia media) : Track(std::move(media), AVMEDIA_TYPE_AUDIO) {}

    bool DecodeMore() {
        const AVFrame* frame = Track.DecodeFrame();
        if (!frame)
            return false;
        if (!Converter)
            OpenConverter(*frame);

        const int capacity = swr_get_out_samples(Converter.get(), frame->nb_samples);
        Decoded.resize(capacity * Channels);
        auto* destination = reinterpret_cast<uint8_t*>(Decoded.data());
        const int count = Check(swr_convert(Converter.get(), &destination, capacity,
                                            const_cast<const uint8_t**>(frame->extended_data), frame->nb_samples),
                                "Cannot convert the sound");
        Unread = std::span(Decoded).first(count * Channels);
        return true;
    }

    void OpenConverter(const AVFrame& frame) {
        AVChannelLayout from, to;
        av_channel_layout_default(&from, frame.ch_layout.nb_channels);
        av_channel_layout_default(&to, Channels);
        SwrContext* made = nullptr;
        swr_alloc_set_opts2(&made, &to, AV_SAMPLE_FMT_S16, SampleRate, &from, AVSampleFormat(frame.format),
                            frame.sample_rate, 0, nullptr);
        Converter.reset(made);
        Check(made ? swr_init(made) : AVERROR(EINVAL), "Cannot convert the sound");
    }

    TrackDecoder Track;
    Ffmpeg::Owned<SwrContext> Converter;
    std::vector<int16_t> Decoded;
    std::span<const int16_t> Unread;
};

SoundReader::SoundReader(EncodedMedia media) : decoding(std::make_unique<Decoding>(std::move(media))) {}

SoundReader::~SoundReader() = default;

size_t SoundReader::Read(std::span<int16_t> samples) {
    size_t written = 0;
    while (written < samples.size() && (!decoding->Unread.empty() || decoding->DecodeMore())) {
        const size_t count = std::min(samples.size() - written, decoding->Unread.size());
        std::copy_n(decoding->Unread.begin(), count, samples.begin() + written);
        decoding->Unread = decoding->Unread.subspan(count);
        written += count;
    }
    return written;
}

} // namespace Quenlo::Engine
