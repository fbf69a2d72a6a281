#pragma once

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
#include <libswresample/swresample.h>
#include <libswscale/swscale.h>
}

#include <memory>
#include <string_view>

/// Ownership and error handling for FFmpeg's objects. Only the readers and the writer of media include this.
namespace Quenlo::Engine::Ffmpeg {

struct Release {
    void operator()(AVCodecContext* codec) const { avcodec_free_context(&codec); }
    void operator()(AVFrame* frame) const { av_frame_free(&frame); }
    void operator()(AVPacket* packet) const { av_packet_free(&packet); }
    void operator()(SwrContext* resampler) const { swr_free(&resampler); }
    void operator()(SwsContext* scaler) const { sws_freeContext(scaler); }
    void operator()(AVFormatContext* container) const;
    void operator()(AVIOContext* bytes) const;
};

template <class T>
using Owned = std::unique_ptr<T, Release>;

/// Passes a result on, or throws a FormatException of the form "what: reason" for a negative one.
int Check(int result, std::string_view what);

/// Failures are reported by exceptions, so the libraries have nothing to add on the console.
void SilenceLog();

} // namespace Quenlo::Engine::Ffmpeg
