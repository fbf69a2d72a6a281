/*
 * Holds the parts of the type adapters that need no template: their errors and the conversion of
 * map keys.
 */
#include "core/fields/ValueTypeOf.h"

#include "core/errors/Demangle.h"

#include <fmt/format.h>

#include <charconv>

namespace Quenlo::Adapters {

void ThrowWrongCount(size_t wanted, size_t found) {
    throw JsonException(fmt::format("expected {} values, found {}", wanted, found));
}

void ThrowNeedsTypeName(const std::type_info& declared) {
    throw JsonException(fmt::format("\"$type\" must say which kind of {} this is", ShortTypeName(declared)));
}

JsonValue KeyToJson(const std::string& key, bool mayBeNumber) {
    int64_t number = 0;
    const char* end = key.data() + key.size();
    // The whole key must parse as a 64-bit integer: "12" becomes a number, while "12a" and an
    // empty key stay text.
    if (mayBeNumber && std::from_chars(key.data(), end, number) == std::from_chars_result{end, std::errc()})
        return number;
    return key;
}

std::string KeyFromJson(const JsonValue& key) {
    return key.IsText() ? key.AsText() : key.ToString();
}

} // namespace Quenlo::Adapters
