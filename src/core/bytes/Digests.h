#pragma once

#include "core/bytes/Bytes.h"

#include <cstdint>

namespace Quenlo {

/// The raw digests, of 20 and 32 bytes. As text: `ToHex(Sha1(AsBytes(text)))`.
std::vector<std::byte> Sha1(std::span<const std::byte> bytes);
std::vector<std::byte> Sha256(std::span<const std::byte> bytes);

/// Finds accidental damage, far faster than a digest.
uint32_t Crc32(std::span<const std::byte> bytes);

} // namespace Quenlo
