#pragma once

#include <glm/glm.hpp>

namespace Quenlo::Engine {

/// Where the screen sits in a window: all of it while the window is shaped like a phone, else centred between bars.
struct Letterbox {
    static constexpr float WidestAspect = 9.f / 16;
    static constexpr float NarrowestAspect = 9.f / 21;
    /// A larger area of the window is filled with a picture of this height.
    static constexpr int TallestPicture = 4096;

    static Letterbox Fit(glm::ivec2 windowSize);

    /// From a fraction of the window, counted from its top left, to a screen point. On a bar it is off the screen.
    glm::vec2 ToScreenPoint(glm::vec2 fraction) const;

    glm::ivec2 WindowSize;
    /// The screen's bottom left, from the window's.
    glm::ivec2 Origin;
    glm::ivec2 Size;
    /// What is drawn and then put there.
    glm::ivec2 PictureSize;
};

} // namespace Quenlo::Engine
