/*
 * Compresses and inflates whole byte runs in memory through zlib. Each public function sets up a
 * z_stream, directly or through Deflate, and hands it to Pump, whose one loop serves both
 * directions. The window bits alone choose between the gzip and the zlib wrapper.
 */
#include "core/bytes/Gzip.h"

#include "core/errors/Exceptions.h"

#define ZLIB_CONST
#include <fmt/format.h>
#include <zlib.h>

#include <array>
#include <limits>
#include <memory>

namespace Quenlo {
namespace {

/// Adding 16 asks zlib for the gzip wrapper.
constexpr int GzipWindowBits = MAX_WBITS + 16;
constexpr int MemoryLevel = 8;
constexpr std::size_t ChunkSize = 32 * 1024;

using StreamCloser = std::unique_ptr<z_stream, int (*)(z_stream*)>;

/// Feeds all the input through `deflate` or `inflate`.
std::vector<std::byte> Pump(z_stream& stream, int (*step)(z_stream*, int), std::span<const std::byte> input,
                            std::size_t sizeLimit) {
    // zlib counts its input in a uInt; a larger size would be cut by the cast below and the rest
    // silently left out.
    if (input.size() > std::numeric_limits<uInt>::max())
        throw ArgumentOutOfRangeException("Too many bytes for gzip");
    stream.next_in = reinterpret_cast<const Bytef*>(input.data());
    stream.avail_in = static_cast<uInt>(input.size());

    std::vector<std::byte> output;
    std::array<std::byte, ChunkSize> chunk;
    while (true) {
        stream.next_out = reinterpret_cast<Bytef*>(chunk.data());
        stream.avail_out = ChunkSize;
        const int status = step(&stream, Z_FINISH);
        // Tested before the append, so `output` never passes the limit; at most one chunk of
        // excess is ever produced.
        if (stream.total_out > sizeLimit)
            throw FormatException(fmt::format("The gzip data grows beyond {} bytes", sizeLimit));
        // avail_out is the unused room: when a step makes 100 bytes it is 32668, and the first 100
        // bytes of the chunk are taken.
        output.insert(output.end(), chunk.begin(), chunk.end() - stream.avail_out);
        if (status == Z_STREAM_END)
            return output;
        // A full chunk only means that another round is needed, even with Z_BUF_ERROR. Room left
        // without Z_STREAM_END means that the input ran out or is damaged.
        const bool needsMoreRoom = (status == Z_OK || status == Z_BUF_ERROR) && stream.avail_out == 0;
        if (!needsMoreRoom)
            throw FormatException(fmt::format("Bad gzip data: {}", stream.msg ? stream.msg : "cut off"));
    }
}

std::vector<std::byte> Deflate(std::span<const std::byte> bytes, int windowBits) {
    z_stream stream{};
    if (deflateInit2(&stream, Z_DEFAULT_COMPRESSION, Z_DEFLATED, windowBits, MemoryLevel, Z_DEFAULT_STRATEGY) != Z_OK)
        throw std::bad_alloc();
    // Made only after a successful init, and also ends the stream when Pump throws.
    const StreamCloser closer(&stream, deflateEnd);
    return Pump(stream, deflate, bytes, std::numeric_limits<std::size_t>::max());
}

} // namespace

std::vector<std::byte> GzipCompress(std::span<const std::byte> bytes) {
    return Deflate(bytes, GzipWindowBits);
}

std::vector<std::byte> ZlibCompress(std::span<const std::byte> bytes) {
    return Deflate(bytes, MAX_WBITS);
}

std::vector<std::byte> GzipDecompress(std::span<const std::byte> bytes, std::size_t sizeLimit) {
    z_stream stream{};
    if (inflateInit2(&stream, GzipWindowBits) != Z_OK)
        throw std::bad_alloc();
    const StreamCloser closer(&stream, inflateEnd);
    return Pump(stream, inflate, bytes, sizeLimit);
}

} // namespace Quenlo
