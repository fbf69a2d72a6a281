#pragma once

#include "core/events/Event.h"
#include "core/math/Rect.h"

namespace Quenlo::Engine {

/// The area that the game draws in and is touched on, in pixels from its bottom left. A window's bars are no part of
/// it.
class Screen {
public:
    static constexpr int DefaultWidth = 540;
    static constexpr int DefaultHeight = 960;

    static glm::ivec2 GetSize();
    static int GetWidth() { return GetSize().x; }
    static int GetHeight() { return GetSize().y; }
    /// For the window, and for whatever stands in for one. Raises OnResized at once if the size is new.
    static void SetSize(glm::ivec2 size);

    /// Pixels to the inch.
    static float GetDpi();
    static void SetDpi(float dpi);

    static Event<>& OnResized();
};

} // namespace Quenlo::Engine
