#include "engine/platform/ErrorBox.h"

#include <SDL.h>
#include <fmt/format.h>

#include <csignal>
#include <cstdio>

namespace Quenlo::Engine {
namespace {

constexpr size_t LongestLine = 80;

/// The dialog shows each line in full, however far that leads off the screen.
std::string BreakLines(std::string text) {
    for (size_t lineStart = 0; lineStart + LongestLine < text.size();) {
        size_t end = text.find('\n', lineStart);
        if (end > lineStart + LongestLine)
            end = text.rfind(' ', lineStart + LongestLine);
        if (end == text.npos || end <= lineStart)
            end = text.find(' ', lineStart);
        if (end == text.npos)
            break;
        text[end] = '\n';
        lineStart = end + 1;
    }
    return text;
}

} // namespace

void ShowError(const std::string& title, const std::string& text) {
    // `fmt::print` would throw once the terminal is closed.
    std::fputs(fmt::format("{}: {}\n", title, text).c_str(), stderr);
    // There is nothing left to save, and nobody reads the events that SDL makes of these.
    for (const int signal : {SIGINT, SIGTERM, SIGHUP})
        std::signal(signal, SIG_DFL);
    // A window that no longer draws could cover the dialog.
    if (SDL_Window* window = SDL_GL_GetCurrentWindow())
        SDL_HideWindow(window);
    SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_ERROR, title.c_str(), BreakLines(text).c_str(), nullptr);
}

} // namespace Quenlo::Engine
