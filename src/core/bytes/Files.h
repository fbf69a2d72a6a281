#pragma once

#include "core/bytes/Bytes.h"

#include <filesystem>

namespace Quenlo {

/// The whole file. Throws IOException, naming the path and the reason.
std::vector<std::byte> ReadFile(const std::filesystem::path& path);
std::string ReadTextFile(const std::filesystem::path& path);

enum class Durability {
    /// Waits for the disk, so the file survives a power cut: for the player's data.
    Flushed,
    /// Much faster, and survives only a crash of the program: for files that can be made again.
    Cached
};

/// Replaces the file in one step, creating its folder when needed: a reader, or the next launch after a crash, finds
/// all of the old content or all of the new. Throws IOException and leaves the old content when it cannot.
void WriteFileAtomically(const std::filesystem::path& path, std::span<const std::byte> bytes,
                         Durability durability = Durability::Flushed);
void WriteFileAtomically(const std::filesystem::path& path, std::string_view text,
                         Durability durability = Durability::Flushed);

/// The folder that holds the running program, wherever it was started from.
std::filesystem::path ProgramFolder();

} // namespace Quenlo
