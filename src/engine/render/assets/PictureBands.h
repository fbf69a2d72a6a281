#pragma once

#include "engine/render/assets/Image.h"

/// A large picture is cooked as one PNG after another, each of a few rows, from the top down. It then reaches the
/// driver without ever being in memory whole, which takes half the time and none of the room. A small picture, like any
/// from outside, is a single band: an ordinary file.
namespace Quenlo::Engine::PictureBands {

std::vector<std::byte> Encode(const Image& image);
/// Each is for `Image::Decode`.
std::vector<std::span<const std::byte>> Split(std::span<const std::byte> encoded);
/// The whole picture.
Image Decode(std::span<const std::byte> encoded);

} // namespace Quenlo::Engine::PictureBands
