#pragma once

#include "engine/render/assets/Image.h"

namespace Quenlo::Cook {

/// Gives clear pixels the colour of the nearest visible one, so that filtering puts no dark fringe round a shape.
void SpreadColors(Engine::Image& image);

/// Copies a picture into a larger one, with its top left at (x, y), and repeats its edges `padding` pixels outwards.
void PasteWithPadding(Engine::Image& target, const Engine::Image& picture, int x, int y, int padding);

} // namespace Quenlo::Cook
