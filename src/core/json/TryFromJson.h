#pragma once

#include "core/json/Json.h"

#include <optional>

namespace Quenlo {

/// As `FromJson`, but absent when the text is unreadable or is the document "null".
template <class T>
std::optional<T> TryFromJson(std::string_view text) {
    try {
        return FromJson<std::optional<T>>(text);
    } catch (const JsonException&) {
        return std::nullopt;
    }
}

} // namespace Quenlo
