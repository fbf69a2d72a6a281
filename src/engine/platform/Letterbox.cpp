/*
 * Fits the screen into the window within the allowed shapes, and maps points of the window into
 * the picture drawn there.
 */
#include "engine/platform/Letterbox.h"

#include <algorithm>

namespace Quenlo::Engine {

Letterbox Letterbox::Fit(glm::ivec2 windowSize) {
    const glm::vec2 window = windowSize;
    // A 1920x1080 window allows at most 608x4480, so the screen becomes 608x1080 with bars 656
    // wide at both sides.
    const glm::ivec2 largest = glm::round(glm::vec2(window.y * WidestAspect, window.x / NarrowestAspect));
    const glm::ivec2 size = glm::min(windowSize, largest);
    const float scale = std::min(1.f, float(TallestPicture) / float(std::max(size.y, 1)));
    return {.WindowSize = windowSize,
            .Origin = (windowSize - size) / 2,
            .Size = size,
            .PictureSize = glm::round(glm::vec2(size) * scale)};
}

glm::vec2 Letterbox::ToScreenPoint(glm::vec2 fraction) const {
    // Turns y over, since fractions count from the top but Origin from the bottom.
    const glm::vec2 point = glm::vec2(fraction.x, 1 - fraction.y) * glm::vec2(WindowSize) - glm::vec2(Origin);
    return point * glm::vec2(PictureSize) / glm::vec2(Size);
}

} // namespace Quenlo::Engine
