/*
 * Keeps a process-wide copy of each text set, and reads it back when SDL's video is not running or
 * the clipboard holds no text.
 */
#include "engine/platform/Clipboard.h"

#include <SDL.h>

#include <memory>

namespace Quenlo::Engine {
namespace {

std::string privateText;

bool HasDesktop() {
    return SDL_WasInit(SDL_INIT_VIDEO) != 0;
}

} // namespace

std::string Clipboard::GetText() {
    if (!HasDesktop() || !SDL_HasClipboardText())
        return privateText;
    // SDL allocates this text, so `SDL_free` must release it.
    const std::unique_ptr<char, decltype(&SDL_free)> text(SDL_GetClipboardText(), &SDL_free);
    return text.get();
}

void Clipboard::SetText(const std::string& text) {
    privateText = text;
    if (HasDesktop())
        SDL_SetClipboardText(text.c_str());
}

} // namespace Quenlo::Engine
