#pragma once

#include <cstddef>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace Quenlo {

/// The `As` functions view the same memory; the `To` functions copy it. None checks or changes the encoding.
inline std::span<const std::byte> AsBytes(std::string_view text) {
    return std::as_bytes(std::span(text));
}

inline std::string_view AsText(std::span<const std::byte> bytes) {
    return {reinterpret_cast<const char*>(bytes.data()), bytes.size()};
}

inline std::vector<std::byte> ToBytes(std::string_view text) {
    const std::span<const std::byte> bytes = AsBytes(text);
    return {bytes.begin(), bytes.end()};
}

inline std::string ToText(std::span<const std::byte> bytes) {
    return std::string(AsText(bytes));
}

} // namespace Quenlo
