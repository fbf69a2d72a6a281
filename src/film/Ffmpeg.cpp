/*
 * Frees FFmpeg's objects by the way they were made, and turns its negative results into
 * exceptions.
 */
#include "film/Ffmpeg.h"

#include "core/errors/Exceptions.h"

#include <fmt/format.h>

#include <mutex>

namespace Quenlo::Engine::Ffmpeg {

void Release::operator()(AVFormatContext* container) const {
    // An input format is set only on a container opened for reading, which has its own closing
    // call.
    if (container->iformat) {
        avformat_close_input(&container);
        return;
    }
    if (container->pb) {
        uint8_t* unfinished = nullptr;
        // Closing hands over the bytes written so far, which are then ours to free.
        avio_close_dyn_buf(container->pb, &unfinished);
        av_free(unfinished);
    }
    avformat_free_context(container);
}

void Release::operator()(AVIOContext* bytes) const {
    // Freeing the context leaves its buffer behind. The pointer is read from the context because
    // FFmpeg may have replaced the buffer.
    av_freep(&bytes->buffer);
    avio_context_free(&bytes);
}

int Check(int result, std::string_view what) {
    if (result >= 0)
        return result;
    char reason[AV_ERROR_MAX_STRING_SIZE];
    av_strerror(result, reason, sizeof reason);
    throw FormatException(fmt::format("{}: {}", what, reason));
}

void SilenceLog() {
    static std::once_flag once;
    std::call_once(once, av_log_set_level, AV_LOG_QUIET);
}

} // namespace Quenlo::Engine::Ffmpeg
