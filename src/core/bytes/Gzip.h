#pragma once

#include "core/bytes/Bytes.h"

namespace Quenlo {

inline constexpr std::size_t DefaultInflatedSizeLimit = 64 * 1024 * 1024;

/// One RFC 1952 member without a name or a date, so equal input gives equal output.
std::vector<std::byte> GzipCompress(std::span<const std::byte> bytes);

/// The same in the shorter wrapper of RFC 1950, as a PNG holds it.
std::vector<std::byte> ZlibCompress(std::span<const std::byte> bytes);

/// Inflates the first member. Throws FormatException when it is damaged or cut off, or would grow beyond
/// `sizeLimit` bytes: a small download cannot fill the memory.
std::vector<std::byte> GzipDecompress(std::span<const std::byte> bytes,
                                      std::size_t sizeLimit = DefaultInflatedSizeLimit);

} // namespace Quenlo
