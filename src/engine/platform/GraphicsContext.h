#pragma once

#include "core/errors/Exceptions.h"

#include <glm/glm.hpp>

#include <functional>
#include <memory>
#include <optional>
#include <string>

struct SDL_Window;

namespace Quenlo::Engine {

/// The machine cannot show or draw the game. The message tells the player what is needed.
struct DisplayException : Exception {
    using Exception::Exception;
};

/// The process's one OpenGL ES 3 context: a window's, or else an offscreen one that is made when something is
/// first drawn. Code that draws cannot tell the two apart.
class GraphicsContext {
public:
    /// A context in a new window on the desktop. It takes the place of the offscreen one.
    GraphicsContext(const std::string& title, glm::ivec2 size);
    ~GraphicsContext();

    /// Makes sure that there is a context to draw with.
    static void Require();

    /// What to do when the X server goes away, from which there is no return: it must end the process.
    static void CallWhenLost(std::function<void()> handler);

    /// Tells contexts apart, so that what was made in one is never used or freed in another. 0 while there is none.
    static int GetCurrentId();

    SDL_Window* GetWindow() const { return window.get(); }

private:
    struct VideoSystem {
        explicit VideoSystem(bool offscreen);
        VideoSystem(const VideoSystem&) = delete;
        ~VideoSystem();
    };

    GraphicsContext(const std::string& title, glm::ivec2 size, bool offscreen);

    /// Leaves no context behind when it fails.
    void Open(const std::string& title, glm::ivec2 size);

    std::optional<VideoSystem> video;
    std::unique_ptr<SDL_Window, void (*)(SDL_Window*)> window;
    std::unique_ptr<void, void (*)(void*)> context;
};

} // namespace Quenlo::Engine
