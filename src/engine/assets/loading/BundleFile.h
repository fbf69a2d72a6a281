#pragma once

#include "core/fields/FieldTable.h"

#include <filesystem>
#include <fstream>
#include <mutex>

namespace Quenlo::Engine {

/// One line of a bundle's table of contents.
struct BundleEntry {
    std::string Path;
    /// The assets that this one links to, so that all of a load can be decoded ahead.
    std::vector<std::string> Links;
    bool IsScene = false;
    bool IsGzipped = false;
    /// Counted from the end of the table.
    uint64_t Offset = 0;
    uint64_t Size = 0;
    uint32_t Checksum = 0;

    static void Describe(FieldTable<BundleEntry>& table);
};

/// A bundle on disk: a header, a table of contents and each asset's encoded document, all under checksums.
/// The file stays open, so it may be replaced by a newer cook while the game runs.
class BundleFile {
public:
    struct Item {
        BundleEntry Entry;
        std::vector<std::byte> Encoded;
    };

    /// The bytes of a bundle of these items. How and where each is stored is worked out here.
    static std::vector<std::byte> Pack(const std::vector<Item>& items);

    /// This and `Read` throw IOException, naming the file.
    explicit BundleFile(std::filesystem::path path);

    const std::filesystem::path& GetPath() const { return path; }
    const std::vector<BundleEntry>& GetEntries() const { return entries; }

    /// Safe on any thread.
    JsonValue Read(const BundleEntry& entry) const;

private:
    std::vector<std::byte> ReadBytes(uint64_t offset, uint64_t size) const;
    std::vector<std::byte> ReadChecked(uint64_t offset, uint64_t size, uint32_t checksum) const;
    [[noreturn]] void Fail(std::string_view problem) const;

    std::filesystem::path path;
    mutable std::mutex streamMutex;
    mutable std::ifstream stream;
    uint64_t fileSize = 0;
    uint64_t documentsOffset = 0;
    std::vector<BundleEntry> entries;
};

} // namespace Quenlo::Engine
