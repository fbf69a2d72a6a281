/*
 * Keeps one size and density for the whole process, and tells listeners when the size changes.
 */
#include "engine/platform/Screen.h"

#include "core/object/ProcessWide.h"

namespace Quenlo::Engine {
namespace {

struct ScreenState {
    glm::ivec2 Size{Screen::DefaultWidth, Screen::DefaultHeight};
    float Dpi = 160;
    Event<> OnResized;
};

ScreenState& State() {
    return ProcessWide<ScreenState>();
}

} // namespace

glm::ivec2 Screen::GetSize() {
    return State().Size;
}

void Screen::SetSize(glm::ivec2 size) {
    // At least 1 each way, so that Camera::GetAspect can divide by the height.
    size = glm::max(size, 1);
    // The new size is stored before the event is raised, so listeners already read it from
    // GetSize.
    if (std::exchange(State().Size, size) != size)
        State().OnResized.RaiseGuarded();
}

float Screen::GetDpi() {
    return State().Dpi;
}

void Screen::SetDpi(float dpi) {
    State().Dpi = dpi;
}

Event<>& Screen::OnResized() {
    return State().OnResized;
}

} // namespace Quenlo::Engine
