#pragma once

#include "engine/render/assets/Image.h"

#include <string>

namespace Quenlo::Cook {

struct Tile {
    Engine::Image Picture;
    std::string Label;
};

/// The tiles in rows, each above its label. A row also ends when it is as wide as a screen can show.
Engine::Image MakeContactSheet(std::span<const Tile> tiles, size_t tilesPerRow);

/// Half as wide and high, each pixel the mean of four.
Engine::Image Halve(const Engine::Image& picture);

} // namespace Quenlo::Cook
