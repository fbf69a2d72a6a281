#pragma once

#include "core/bytes/Digests.h"
#include "core/bytes/Hex.h"

#include <map>

namespace Quenlo::Cook {

inline std::string FingerprintOf(std::span<const std::byte> bytes) {
    return ToHex(Sha1(bytes));
}

inline std::string FingerprintOf(std::string_view text) {
    return FingerprintOf(AsBytes(text));
}

/// What a result was made from, by name, as each was at the time.
using Fingerprints = std::map<std::string, std::string>;

} // namespace Quenlo::Cook
