#pragma once

#include "core/math/Color.h"

#include <cstdint>
#include <filesystem>
#include <span>
#include <vector>

namespace Quenlo::Engine {

/// A picture in memory: RGBA with straight alpha, top row first.
class Image {
public:
    Image() = default;
    /// All clear.
    Image(int width, int height);

    /// Reads PNG or JPEG, and throws a FormatException for anything else.
    static Image Decode(std::span<const std::byte> bytes);

    std::vector<std::byte> EncodePng() const;
    void SavePng(const std::filesystem::path& path) const;

    /// Counted from the top left.
    PackedColor GetPixel(int x, int y) const;
    void SetPixel(int x, int y, PackedColor color);

    int Width = 0;
    int Height = 0;
    /// Four to a pixel.
    std::vector<std::uint8_t> Bytes;

private:
    std::size_t OffsetOf(int x, int y) const;
};

} // namespace Quenlo::Engine
