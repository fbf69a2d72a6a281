/*
 * Computes SHA-1 and SHA-256 through OpenSSL, with one shared helper that differs only in the
 * algorithm, and CRC-32 through zlib.
 */
#include "core/bytes/Digests.h"

#include "core/errors/Exceptions.h"

#include <openssl/evp.h>
#include <zlib.h>

namespace Quenlo {
namespace {

std::vector<std::byte> Digest(std::span<const std::byte> bytes, const EVP_MD* algorithm) {
    // The buffer takes its size from the algorithm, 20 bytes for SHA-1, which is why no length is
    // asked back.
    std::vector<std::byte> digest(EVP_MD_get_size(algorithm));
    auto* const output = reinterpret_cast<unsigned char*>(digest.data());
    if (EVP_Digest(bytes.data(), bytes.size(), output, nullptr, algorithm, nullptr) != 1)
        throw NotSupportedException(std::string("This device cannot compute ") + EVP_MD_get0_name(algorithm));
    return digest;
}

} // namespace

std::vector<std::byte> Sha1(std::span<const std::byte> bytes) {
    return Digest(bytes, EVP_sha1());
}

std::vector<std::byte> Sha256(std::span<const std::byte> bytes) {
    return Digest(bytes, EVP_sha256());
}

uint32_t Crc32(std::span<const std::byte> bytes) {
    // Zero is zlib's starting value, and also the result for empty input.
    return static_cast<uint32_t>(crc32_z(0, reinterpret_cast<const Bytef*>(bytes.data()), bytes.size()));
}

} // namespace Quenlo
