#pragma once

#include "cook/media/Recording.h"

#include <cstdint>
#include <functional>
#include <vector>

namespace Quenlo::Cook {

/// The pictures of a film, asked for one at a time and in order.
struct PictureSequence {
    /// Both must be even.
    int Width = 0;
    int Height = 0;
    int PicturesPerSecond = 0;
    int Count = 0;
    /// RGBA, top row first.
    std::function<std::vector<uint8_t>(int index)> Draw;
};

/// The bytes of an Ogg Vorbis file. The same input always gives the same bytes.
std::vector<std::byte> EncodeOgg(const Recording& sound);

/// The bytes of an MP4 file, silent when `sound` has no channels. The same input always gives the same bytes.
std::vector<std::byte> EncodeMp4(const PictureSequence& pictures, const Recording& sound);

} // namespace Quenlo::Cook
