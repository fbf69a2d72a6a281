#include "engine/platform/Letterbox.h"

namespace Quenlo::Engine {

Letterbox Letterbox::Fit(glm::ivec2 windowSize) {
    const glm::vec2 window = windowSize;
    const glm::ivec2 largest = glm::round(glm::vec2(window.y * WidestAspect, window.x / NarrowestAspect));
    const glm::ivec2 size = glm::min(windowSize, largest);
    return {.WindowSize = windowSize, .Origin = (windowSize - size) / 2, .Size = size};
}

glm::vec2 Letterbox::ToScreenPoint(glm::vec2 fraction) const {
    return glm::vec2(fraction.x, 1 - fraction.y) * glm::vec2(WindowSize) - glm::vec2(Origin);
}

} // namespace Quenlo::Engine
