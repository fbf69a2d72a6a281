/*
 * Delivers a film's sound as interleaved 16-bit samples in one fixed rate and channel count.
 * `Read` empties what the last frame left over before `DecodeMore` converts another, so requests
 * need not match the frames' sizes.
 */
#include "film/FilmSound.h"

#include <algorithm>

namespace Quenlo::Engine {

using Ffmpeg::Check;

size_t FilmSound::Read(std::span<int16_t> samples) {
    size_t written = 0;
    // With 1000 samples unread and 1500 wanted, the first round copies 1000, and the second
    // decodes and copies 500. A short result means that the track has ended.
    while (written < samples.size() && (!unread.empty() || DecodeMore())) {
        const size_t count = std::min(samples.size() - written, unread.size());
        std::copy_n(unread.begin(), count, samples.begin() + written);
        unread = unread.subspan(count);
        written += count;
    }
    return written;
}

bool FilmSound::DecodeMore() {
    const AVFrame* frame = track.DecodeFrame();
    if (!frame)
        return false;
    if (!converter)
        OpenConverter(*frame);

    // This is an upper limit that includes samples the resampler holds back. The real count
    // follows from the conversion and may be zero, in which case `Read` asks again.
    const int capacity = swr_get_out_samples(converter.get(), frame->nb_samples);
    decoded.resize(capacity * Channels);
    auto* destination = reinterpret_cast<uint8_t*>(decoded.data());
    const int count = Check(swr_convert(converter.get(), &destination, capacity,
                                        const_cast<const uint8_t**>(frame->extended_data), frame->nb_samples),
                            "Cannot convert the sound");
    unread = std::span(decoded).first(count * Channels);
    return true;
}

void FilmSound::OpenConverter(const AVFrame& frame) {
    AVChannelLayout from, to;
    av_channel_layout_default(&from, frame.ch_layout.nb_channels);
    av_channel_layout_default(&to, Channels);
    SwrContext* made = nullptr;
    swr_alloc_set_opts2(&made, &to, AV_SAMPLE_FMT_S16, SampleRate, &from, AVSampleFormat(frame.format),
                        frame.sample_rate, 0, nullptr);
    // Owned before the check, so that a failure to start does not leak it.
    converter.reset(made);
    Check(made ? swr_init(made) : AVERROR(EINVAL), "Cannot convert the sound");
}

} // namespace Quenlo::Engine
