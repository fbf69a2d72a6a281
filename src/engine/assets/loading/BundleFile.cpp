/*
 * Lays encoded documents end to end behind a header and a gzipped table, and reads single
 * documents back from such a file. `Pack` is the writing half. The constructor is the reading
 * half: it takes the header, then the table whose size and checksum the header gives, and keeps
 * the decoded entries for `Read`. Reads end in `ReadBytes`, which checks the range and guards the
 * shared stream. Checksums cover the bytes as stored, so `ReadChecked` can compare them before
 * anything is decompressed.
 */
#include "engine/assets/loading/BundleFile.h"

#include "core/bytes/Digests.h"
#include "core/bytes/Gzip.h"
#include "core/json/Json.h"
#include "engine/assets/loading/PackedList.h"

#include <fmt/format.h>

#include <algorithm>
#include <bit>
#include <cstring>

namespace Quenlo::Engine {
namespace {

static_assert(std::endian::native == std::endian::little, "Bundles hold numbers as they lie in memory");

/// Its last character is the version of the format.
constexpr std::array<char, 8> BundleSignature{'K', 'Q', 'B', 'U', 'N', 'D', 'L', '4'};

// Copied to and from the file as it lies in memory, so the order and the types of these fields are
// part of the format: 8 + 4 + 4 = 16 bytes without padding.
struct Header {
    std::array<char, 8> Signature = BundleSignature;
    /// The table is gzipped.
    uint32_t TableSize = 0;
    uint32_t TableChecksum = 0;
};

void Append(std::vector<std::byte>& to, std::span<const std::byte> bytes) {
    to.insert(to.end(), bytes.begin(), bytes.end());
}

/// A large document is judged by a piece from its middle: most of a bundle is pictures, sounds and models that are
/// packed already.
bool IsWorthGzipping(std::span<const std::byte> document) {
    // Less than 256 bytes is refused before any trial compression. Of 100,000 bytes, the 8192 from
    // offset 45,904 are tried, and they must shrink to 6144 or fewer.
    constexpr size_t Smallest = 256, LargestPiece = 8192;
    const size_t size = std::min(document.size(), LargestPiece);
    const auto piece = document.subspan((document.size() - size) / 2, size);
    return size >= Smallest && GzipCompress(piece).size() <= size * 3 / 4;
}

} // namespace

void BundleEntry::Describe(FieldTable<BundleEntry>& table) {
    table.Field("path", &BundleEntry::Path);
    table.Field("links", &BundleEntry::Links);
    table.Field("scene", &BundleEntry::IsScene);
    table.Field("gzipped", &BundleEntry::IsGzipped);
    table.Field("offset", &BundleEntry::Offset);
    table.Field("size", &BundleEntry::Size);
    table.Field("checksum", &BundleEntry::Checksum);
}

std::vector<std::byte> BundleFile::Pack(const std::vector<Item>& items) {
    std::vector<BundleEntry> entries;
    std::vector<std::byte> documents;
    for (const Item& item : items) {
        BundleEntry& entry = entries.emplace_back(item.Entry);
        entry.IsGzipped = IsWorthGzipping(item.Encoded);
        const std::vector<std::byte> stored = entry.IsGzipped ? GzipCompress(item.Encoded) : item.Encoded;
        // Taken before the document is appended, so the first offset is 0. Counting from the end
        // of the table keeps the offsets independent of the table's own length, which is not known
        // yet.
        entry.Offset = documents.size();
        entry.Size = stored.size();
        entry.Checksum = Crc32(stored);
        Append(documents, stored);
    }
    // The table can be encoded only after the loop, which fills in where each document lies.
    const std::vector<std::byte> table = GzipCompress(WriteValue(ValueOf(entries), DocumentForm::Content).Encode());
    const Header header{.TableSize = static_cast<uint32_t>(table.size()), .TableChecksum = Crc32(table)};

    std::vector<std::byte> bytes(sizeof header);
    std::memcpy(bytes.data(), &header, sizeof header);
    Append(bytes, table);
    Append(bytes, documents);
    return bytes;
}

BundleFile::BundleFile(std::filesystem::path filePath)
    : path(std::move(filePath)), stream(path, std::ios::binary | std::ios::ate) {
    if (!stream)
        Fail("is missing or cannot be read");
    // The stream was opened at its end, so its position is the size. `ReadBytes` compares with it,
    // so it must be set before the first read.
    fileSize = stream.tellg();
    Header header;
    std::memcpy(static_cast<void*>(&header), ReadBytes(0, sizeof header).data(), sizeof header);
    // Checked before the table's size is used, as that number means something only in this format.
    if (header.Signature != BundleSignature)
        Fail("is no bundle of this version of the game");
    const std::vector<std::byte> table = ReadChecked(sizeof header, header.TableSize, header.TableChecksum);
    entries = FromContent<std::vector<BundleEntry>>(JsonValue::Decode(GzipDecompress(table)));
    documentsOffset = sizeof header + header.TableSize;
    // `Pack` stores documents in the order of the entries, so the last one ends furthest. With a
    // table of 200 bytes and a last entry of 100 at offset 900, the file needs 16 + 200 + 900 +
    // 100 = 1216 bytes.
    if (!entries.empty() && documentsOffset + entries.back().Offset + entries.back().Size > fileSize)
        Fail("is cut off");
}

JsonValue BundleFile::Read(const BundleEntry& entry) const {
    const std::vector<std::byte> stored = ReadChecked(documentsOffset + entry.Offset, entry.Size, entry.Checksum);
    return entry.IsGzipped ? DecodeDocument(GzipDecompress(stored)) : DecodeDocument(stored);
}

std::vector<std::byte> BundleFile::ReadBytes(uint64_t offset, uint64_t size) const {
    // Subtracting instead of adding keeps a huge offset or size from wrapping round. In a file of
    // 100 bytes, 20 from offset 90 fail because only 10 remain. The test also precedes the
    // allocation.
    if (offset > fileSize || size > fileSize - offset)
        Fail("is cut off");
    std::vector<std::byte> bytes(size);
    // Seeking and reading must happen under one lock, or another thread could move the position
    // between them.
    const std::lock_guard lock(streamMutex);
    // A failed read leaves its error flags on the stream, and without clearing them later reads
    // would fail too.
    stream.clear();
    stream.seekg(static_cast<std::streamoff>(offset));
    if (!stream.read(reinterpret_cast<char*>(bytes.data()), static_cast<std::streamsize>(size)))
        Fail("cannot be read");
    return bytes;
}

std::vector<std::byte> BundleFile::ReadChecked(uint64_t offset, uint64_t size, uint32_t checksum) const {
    std::vector<std::byte> bytes = ReadBytes(offset, size);
    if (Crc32(bytes) != checksum)
        Fail("is damaged");
    return bytes;
}

void BundleFile::Fail(std::string_view problem) const {
    throw IOException(fmt::format("The bundle {} {}", path.string(), problem));
}

} // namespace Quenlo::Engine
