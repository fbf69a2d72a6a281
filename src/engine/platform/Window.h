#pragma once

#include "engine/platform/GraphicsContext.h"
#include "engine/platform/Letterbox.h"

#include <array>
#include <chrono>
#include <optional>

union SDL_Event;

namespace Quenlo::Engine {

class Image;
enum class TouchPhase;

/// The game's window. It feeds Screen, Input and Application, and shows what Rendering drew. It needs a Runtime.
class Window {
public:
    /// Throws a DisplayException when there is no desktop or no OpenGL ES 3. Shrinks to fit a smaller desktop. Without
    /// a size it takes one that suits the display.
    explicit Window(const std::string& title, glm::ivec2 size = {});

    void SetIcon(const Image& icon);

    /// Passes on all that the desktop has to say. Minimising pauses the application.
    void PollEvents();
    /// Shows the finished picture, but not before that time. Returns when it was handed to the display, which may have
    /// made us wait after that.
    std::chrono::steady_clock::time_point Present(std::chrono::steady_clock::time_point showTime = {});

    /// Also true for a window that a Wayland desktop hides for another reason.
    bool IsMinimized() const;

private:
    void FitToDesktop(glm::ivec2 wanted);
    void FollowSize();
    void Handle(const SDL_Event& event);
    void HandleWindowEvent(int kind);
    void NoteWait(std::chrono::steady_clock::duration wait);
    void SetUnwanted(bool value);
    glm::vec2 ToScreenPoint(glm::ivec2 mouse) const;
    void PostMouse(TouchPhase phase, glm::ivec2 position) const;
    void PostFinger(TouchPhase phase, std::int64_t finger, glm::vec2 fraction);

    GraphicsContext context;
    Letterbox letterbox;
    /// No Wayland desktop says that it has hidden a window. It only stops asking for pictures.
    bool isUnwanted = false;
    std::chrono::steady_clock::time_point nextTry;
    /// The desktop's numbers for the fingers that are down. A finger's place here is its id in the game.
    std::array<std::optional<std::int64_t>, 10> fingers;
};

} // namespace Quenlo::Engine
