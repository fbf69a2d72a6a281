#pragma once

#include "engine/render/assets/Image.h"

#include <optional>
#include <string>

namespace Quenlo::Cook {

/// A sprite, a texture or every sprite of an atlas, pixel for pixel. Nothing for any other asset.
std::optional<Engine::Image> DrawPictureSheet(const std::string& path);

} // namespace Quenlo::Cook
