/*
 * Percent-encodes text byte by byte, so a space becomes %20 and a character of two UTF-8 bytes
 * becomes two escapes.
 */
#include "engine/net/UrlEscape.h"

#include <fmt/format.h>

namespace Quenlo::Engine {

std::string EscapeForUrl(std::string_view text) {
    constexpr std::string_view Unreserved = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789-._~";
    std::string escaped;
    for (const char character : text) {
        // The cast keeps a byte such as 0xC3 from being formatted as a negative number.
        if (Unreserved.find(character) != std::string_view::npos)
            escaped += character;
        else
            escaped += fmt::format("%{:02X}", static_cast<unsigned char>(character));
    }
    return escaped;
}

} // namespace Quenlo::Engine
