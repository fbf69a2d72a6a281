#include "engine/platform/GraphicsContext.h"

#include "core/tasks/MainThread.h"

#include <SDL.h>
#include <dlfcn.h>
#include <fmt/format.h>
#include <link.h>
#include <unistd.h>

namespace Quenlo::Engine {
namespace {

int currentId = 0;
int lastId = 0;
std::unique_ptr<GraphicsContext> offscreenContext;
std::function<void()> whenLost;

/// With no desktop, SDL settles for a driver that shows nothing. That is right only when somebody asked for it.
bool FellBackToBlindDriver() {
    const std::string_view driver = SDL_GetCurrentVideoDriver();
    return (driver == "offscreen" || driver == "dummy") && SDL_getenv("SDL_VIDEODRIVER") == nullptr;
}

/// Drivers do not free their globals when they are unloaded, which a leak checker could not tell from leaks of ours.
void KeepDriverLoaded() {
    std::vector<std::string> libraries;
    const auto note = [](dl_phdr_info* library, size_t, void* names) {
        static_cast<std::vector<std::string>*>(names)->emplace_back(library->dlpi_name);
        return 0;
    };
    dl_iterate_phdr(note, &libraries);
    for (const std::string& library : libraries)
        dlopen(library.c_str(), RTLD_LAZY | RTLD_NOLOAD | RTLD_NODELETE);
}

/// Ends the process, as Xlib would after this. Only the main thread, which is then between two frames, may save first;
/// any other leaves the discovery to it.
int HandleLostDisplay(void*) {
    while (!MainThread::IsCurrent())
        pause();
    if (const auto handler = std::exchange(whenLost, nullptr))
        handler();
    std::_Exit(EXIT_FAILURE);
}

/// Xlib's own handlers end the process, and GLX causes an error where there is no driver.
void HandleErrorsOfX() {
    using ErrorHandler = int (*)(void* display, void* error);
    using LossHandler = int (*)(void* display);
    void* x11 = dlopen("libX11.so.6", RTLD_LAZY | RTLD_NOLOAD);
    if (!x11)
        return;
    reinterpret_cast<ErrorHandler (*)(ErrorHandler)>(dlsym(x11, "XSetErrorHandler"))([](void*, void*) { return 0; });
    reinterpret_cast<LossHandler (*)(LossHandler)>(dlsym(x11, "XSetIOErrorHandler"))(&HandleLostDisplay);
}

[[noreturn]] void FailWithoutGles() {
    throw DisplayException(fmt::format("OpenGL ES 3.0 is needed and could not be started ({}). Install a graphics "
                                       "driver; on Debian, the packages libegl-mesa0, libgles2 and libgl1-mesa-dri.",
                                       SDL_GetError()));
}

} // namespace

GraphicsContext::VideoSystem::VideoSystem(bool offscreen) {
    offscreenContext.reset();
    if (currentId != 0)
        throw InvalidOperationException("Only one window can be open at a time");

    SDL_ResetHint(SDL_HINT_VIDEODRIVER);
    if (offscreen)
        SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "offscreen", SDL_HINT_OVERRIDE);
    // In a window an interrupt becomes an orderly quit. Offscreen nobody would read that event.
    SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, offscreen ? "1" : "0");

    const bool started = SDL_Init(SDL_INIT_VIDEO) == 0;
    if (!started && offscreen)
        FailWithoutGles();
    if (!started || (!offscreen && FellBackToBlindDriver())) {
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
        throw DisplayException("No display was found. The game needs an X11 or Wayland desktop: "
                               "check that DISPLAY or WAYLAND_DISPLAY is set.");
    }
    HandleErrorsOfX();
}

GraphicsContext::VideoSystem::~VideoSystem() {
    // Not all of SDL, for a thread may still be seeking speakers.
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

GraphicsContext::GraphicsContext(const std::string& title, glm::ivec2 size) : GraphicsContext(title, size, false) {}

GraphicsContext::GraphicsContext(const std::string& title, glm::ivec2 size, bool offscreen)
    : window(nullptr, &SDL_DestroyWindow), context(nullptr, &SDL_GL_DeleteContext) {
    // Without a graphics card, GLX hands a picture to the desktop in shared memory; EGL sends it through a socket.
    for (const char* usesEgl : {"0", "1"}) {
        SDL_SetHint(SDL_HINT_VIDEO_X11_FORCE_EGL, usesEgl);
        window.reset();
        video.reset();
        video.emplace(offscreen);
        Open(title, size);
        if (context)
            break;
    }
    if (!context)
        FailWithoutGles();
    KeepDriverLoaded();
    currentId = ++lastId;
}

void GraphicsContext::Open(const std::string& title, glm::ivec2 size) {
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    for (const SDL_GLattr channel : {SDL_GL_RED_SIZE, SDL_GL_GREEN_SIZE, SDL_GL_BLUE_SIZE})
        SDL_GL_SetAttribute(channel, 8);
    // Frames are drawn into a buffer of our own; the window only ever receives the finished picture.
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);

    const Uint32 flags = SDL_WINDOW_OPENGL | SDL_WINDOW_HIDDEN | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI;
    window.reset(
        SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, size.x, size.y, flags));
    if (window)
        context.reset(SDL_GL_CreateContext(window.get()));
}

GraphicsContext::~GraphicsContext() {
    currentId = 0;
}

void GraphicsContext::Require() {
    if (currentId != 0)
        return;
    offscreenContext.reset(new GraphicsContext("", {1, 1}, true));
    // Registered after the driver's own exit handlers, so that it runs before them.
    std::atexit([] { offscreenContext.reset(); });
}

void GraphicsContext::CallWhenLost(std::function<void()> handler) {
    whenLost = std::move(handler);
}

int GraphicsContext::GetCurrentId() {
    return currentId;
}

} // namespace Quenlo::Engine
