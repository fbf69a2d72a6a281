#include "engine/platform/Window.h"

#include "engine/application/Application.h"
#include "engine/platform/Input.h"
#include "engine/platform/Screen.h"
#include "engine/render/Rendering.h"

#include <SDL.h>

#include <csignal>
#include <thread>

namespace Quenlo::Engine {
namespace {

constexpr int MouseFinger = 0;
constexpr glm::ivec2 UsualSize(Screen::DefaultWidth, Screen::DefaultHeight);
constexpr int SmallestWidth = 180;
constexpr int SmallestHeight = 320;
/// Leaves room for a title bar.
constexpr float MostOfTheDesktop = 0.94f;
/// What a window takes of the height of a large display, until it is as large as the pictures are drawn for.
constexpr float ShareOfTheDesktop = 0.8f;
constexpr float MostEnlarged = 2;

/// By place on the keyboard, so that W, A, S and D stay together on every layout.
constexpr std::pair<SDL_Scancode, Key> KeyPlaces[] = {
    {SDL_SCANCODE_ESCAPE, Key::Escape}, {SDL_SCANCODE_AC_BACK, Key::Escape},
    {SDL_SCANCODE_UP, Key::Up},         {SDL_SCANCODE_DOWN, Key::Down},
    {SDL_SCANCODE_LEFT, Key::Left},     {SDL_SCANCODE_RIGHT, Key::Right},
    {SDL_SCANCODE_W, Key::W},           {SDL_SCANCODE_A, Key::A},
    {SDL_SCANCODE_S, Key::S},           {SDL_SCANCODE_D, Key::D},
    {SDL_SCANCODE_E, Key::E},           {SDL_SCANCODE_R, Key::R},
};

void PostKey(const SDL_KeyboardEvent& event) {
    for (const auto& [place, key] : KeyPlaces)
        if (place == event.keysym.scancode)
            Input::PostKey(key, event.state == SDL_PRESSED);
}

/// Somebody who closes the terminal that the game was started from has closed the game. SDL sees only to SIGTERM.
void QuitWithTheTerminal() {
    if (std::signal(SIGHUP, [](int) { std::raise(SIGTERM); }) == SIG_IGN)
        std::signal(SIGHUP, SIG_IGN);
    // Writing to a terminal or a desktop that has gone fails, and must not end the process. Programs that we start do
    // not inherit a handler.
    std::signal(SIGPIPE, [](int) {});
}

/// How long SDL waits for a Wayland desktop that no longer asks for pictures, or a little less.
std::chrono::duration<float> GetWaitForNothing(SDL_Window* window) {
    constexpr float RefreshesWaited = 9;
    SDL_DisplayMode mode{};
    SDL_GetCurrentDisplayMode(SDL_GetWindowDisplayIndex(window), &mode);
    return std::chrono::duration<float>(mode.refresh_rate > 0 ? RefreshesWaited / mode.refresh_rate : 0.9f);
}

bool IsOn(std::string_view desktop) {
    return SDL_GetCurrentVideoDriver() == desktop;
}

void FollowSleepSetting() {
    if (Application::GetSettings().IsSleepAllowed)
        SDL_EnableScreenSaver();
    else
        SDL_DisableScreenSaver();
}

} // namespace

Window::Window(const std::string& title, glm::ivec2 size) : context(title, size.x > 0 ? size : UsualSize) {
    // The mouse and the fingers are each read for themselves, and must not also come as each other.
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
    SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
    SDL_StopTextInput();
    QuitWithTheTerminal();
    SDL_GL_SetSwapInterval(1);

    FitToDesktop(size);
    SDL_SetWindowMinimumSize(context.GetWindow(), SmallestWidth, SmallestHeight);
    SDL_ShowWindow(context.GetWindow());
    FollowSize();

    float dpi = 0;
    if (SDL_GetDisplayDPI(SDL_GetWindowDisplayIndex(context.GetWindow()), &dpi, nullptr, nullptr) == 0 && dpi > 0)
        Screen::SetDpi(dpi);
}

void Window::SetIcon(const Image& icon) {
    constexpr int BitsPerPixel = 32;
    SDL_Surface* surface =
        SDL_CreateRGBSurfaceWithFormatFrom(const_cast<std::uint8_t*>(icon.Bytes.data()), icon.Width, icon.Height,
                                           BitsPerPixel, icon.Width * 4, SDL_PIXELFORMAT_RGBA32);
    SDL_SetWindowIcon(context.GetWindow(), surface);
    SDL_FreeSurface(surface);
}

void Window::PollEvents() {
    for (SDL_Event event; SDL_PollEvent(&event) != 0;)
        Handle(event);
    FollowSleepSetting();
    if (isUnwanted && std::chrono::steady_clock::now() >= nextTry)
        Present();
}

std::chrono::steady_clock::time_point Window::Present(std::chrono::steady_clock::time_point showTime) {
    Rendering::CopyToWindow({letterbox.Origin, letterbox.Size});
    std::this_thread::sleep_until(showTime);
    // Notices an X server that has gone. Drawing through EGL, Mesa would never come back from showing it a picture. On
    // Wayland it is the other way round: SDL never comes back from showing one once it has noticed.
    if (IsOn("x11"))
        SDL_PumpEvents();
    const std::chrono::steady_clock::time_point handedOver = std::chrono::steady_clock::now();
    SDL_GL_SwapWindow(context.GetWindow());
    NoteWait(std::chrono::steady_clock::now() - handedOver);
    return handedOver;
}

void Window::NoteWait(std::chrono::steady_clock::duration wait) {
    constexpr std::chrono::seconds BetweenTries(1);
    if (!IsOn("wayland"))
        return;
    // With the keyboard it is in sight, and only slow.
    const bool hasKeyboard = (SDL_GetWindowFlags(context.GetWindow()) & SDL_WINDOW_INPUT_FOCUS) != 0;
    SetUnwanted(!hasKeyboard && wait >= GetWaitForNothing(context.GetWindow()));
    nextTry = std::chrono::steady_clock::now() + BetweenTries;
}

void Window::SetUnwanted(bool value) {
    if (std::exchange(isUnwanted, value) != value)
        Application::RequestPause(value);
}

bool Window::IsMinimized() const {
    return isUnwanted || (SDL_GetWindowFlags(context.GetWindow()) & SDL_WINDOW_MINIMIZED) != 0;
}

void Window::FitToDesktop(glm::ivec2 wanted) {
    SDL_Window* window = context.GetWindow();
    SDL_Rect desktop;
    if (SDL_GetDisplayUsableBounds(SDL_GetWindowDisplayIndex(window), &desktop) != 0)
        return;

    glm::vec2 size = wanted;
    if (wanted.x <= 0)
        size = glm::vec2(UsualSize) * std::clamp(ShareOfTheDesktop * desktop.h / UsualSize.y, 1.f, MostEnlarged);
    const glm::vec2 room = glm::vec2(desktop.w, desktop.h) * MostOfTheDesktop / size;
    size *= std::min({room.x, room.y, 1.f});
    if (glm::ivec2(size) != wanted) {
        SDL_SetWindowSize(window, static_cast<int>(size.x), static_cast<int>(size.y));
        SDL_SetWindowPosition(window, SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED);
    }
}

void Window::FollowSize() {
    glm::ivec2 pixels;
    SDL_GL_GetDrawableSize(context.GetWindow(), &pixels.x, &pixels.y);
    letterbox = Letterbox::Fit(pixels);
    Screen::SetSize(letterbox.PictureSize);
}

void Window::Handle(const SDL_Event& event) {
    switch (event.type) {
    case SDL_QUIT:
        return Application::RequestQuit();
    case SDL_APP_LOWMEMORY:
        return Application::OnLowMemory().RaiseGuarded();
    case SDL_WINDOWEVENT:
        return HandleWindowEvent(event.window.event);
    case SDL_KEYDOWN:
    case SDL_KEYUP:
        return PostKey(event.key);
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP:
        if (event.button.button == SDL_BUTTON_LEFT)
            PostMouse(event.button.state == SDL_PRESSED ? TouchPhase::Began : TouchPhase::Ended,
                      {event.button.x, event.button.y});
        return;
    case SDL_MOUSEMOTION:
        if ((event.motion.state & SDL_BUTTON_LMASK) != 0)
            PostMouse(TouchPhase::Moved, {event.motion.x, event.motion.y});
        return;
    case SDL_MOUSEWHEEL:
        return Input::PostWheel(ToScreenPoint({event.wheel.mouseX, event.wheel.mouseY}), event.wheel.preciseY);
    case SDL_FINGERDOWN:
        return PostFinger(TouchPhase::Began, event.tfinger.fingerId, {event.tfinger.x, event.tfinger.y});
    case SDL_FINGERMOTION:
        return PostFinger(TouchPhase::Moved, event.tfinger.fingerId, {event.tfinger.x, event.tfinger.y});
    case SDL_FINGERUP:
        return PostFinger(TouchPhase::Ended, event.tfinger.fingerId, {event.tfinger.x, event.tfinger.y});
    }
}

void Window::HandleWindowEvent(int kind) {
    switch (kind) {
    case SDL_WINDOWEVENT_SIZE_CHANGED:
        return FollowSize();
    case SDL_WINDOWEVENT_FOCUS_GAINED:
        SetUnwanted(false);
        return Application::RequestFocus(true);
    case SDL_WINDOWEVENT_FOCUS_LOST:
        fingers = {};
        Input::PostCancel();
        return Application::RequestFocus(false);
    case SDL_WINDOWEVENT_MINIMIZED:
        return Application::RequestPause(true);
    case SDL_WINDOWEVENT_RESTORED:
    case SDL_WINDOWEVENT_MAXIMIZED:
        return Application::RequestPause(false);
    }
}

glm::vec2 Window::ToScreenPoint(glm::ivec2 mouse) const {
    glm::ivec2 size;
    SDL_GetWindowSize(context.GetWindow(), &size.x, &size.y);
    return letterbox.ToScreenPoint((glm::vec2(mouse) + 0.5f) / glm::vec2(size));
}

void Window::PostMouse(TouchPhase phase, glm::ivec2 position) const {
    Input::PostTouch(MouseFinger, phase, ToScreenPoint(position));
}

void Window::PostFinger(TouchPhase phase, std::int64_t finger, glm::vec2 fraction) {
    const auto place = std::ranges::find(fingers, phase == TouchPhase::Began ? std::nullopt : std::optional(finger));
    if (place == fingers.end())
        return;
    *place = phase == TouchPhase::Ended ? std::nullopt : std::optional(finger);
    Input::PostTouch(static_cast<int>(place - fingers.begin()), phase, letterbox.ToScreenPoint(fraction));
}

} // namespace Quenlo::Engine
