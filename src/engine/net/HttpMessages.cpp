/*
 * Finds a response header by walking the list; of repeated names, the first one's value is
 * returned, as a copy.
 */
#include "engine/net/HttpMessages.h"

#include "core/text/Strings.h"

namespace Quenlo::Engine {

std::optional<std::string> HttpResponse::FindHeader(std::string_view name) const {
    for (const HttpHeader& header : Headers) {
        if (EqualsIgnoreCase(header.Name, name))
            return header.Value;
    }
    return std::nullopt;
}

} // namespace Quenlo::Engine
