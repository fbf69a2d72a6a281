#pragma once

#include "engine/render/assets/Image.h"

/// A large picture is cooked as one PNG after another, each of a few rows, from the top down. It then reaches the
/// driver without ever being in memory whole, which takes half the time and none of the room. A small picture, like any
/// from outside, is a single band: an ordinary file.
namespace Quenlo::Engine::PictureBands {

/// Each band is for `Image::Decode`.
struct Bands {
    std::vector<std::span<const std::byte>> Whole;
    /// The same at half the width and height, if it was cooked with that.
    std::vector<std::span<const std::byte>> Half;
};

std::vector<std::byte> Encode(const Image& image);
/// Adds the picture at half its size, for small screens that never show more of it.
std::vector<std::byte> EncodeWithHalf(const Image& image);
Bands Split(std::span<const std::byte> encoded);
/// The whole picture.
Image Decode(std::span<const std::byte> encoded);
/// The next mipmap of a picture, or of a single band.
Image Halve(const Image& image);

} // namespace Quenlo::Engine::PictureBands
