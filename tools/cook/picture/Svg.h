#pragma once

#include "engine/render/assets/Image.h"

#include <string_view>

namespace Quenlo::Cook {

/// The most that every GLES 3 device can hold in one direction is 2048; all that we run on take twice that.
inline constexpr int LargestPictureSide = 4096;

/// Draws an SVG document at its own size, by its width and height or its view box, times `scale`.
/// Throws FormatException with the reason.
Engine::Image DrawSvg(std::string_view text, float scale = 1);

} // namespace Quenlo::Cook
