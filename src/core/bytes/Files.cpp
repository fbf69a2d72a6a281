/*
 * Reads whole files and replaces files in one step, over POSIX calls wrapped in a small owning
 * class. A write goes to a draft beside the target, which is then renamed over it, so a reader
 * finds either the old content or the new.
 */
#include "core/bytes/Files.h"

#include "core/errors/Exceptions.h"

#include <fcntl.h>
#include <fmt/format.h>
#include <sys/stat.h>
#include <unistd.h>

#include <array>
#include <cerrno>

namespace Quenlo {
namespace {

constexpr mode_t NewFileMode = 0666;
constexpr std::size_t ChunkSize = 64 * 1024;

// To be called straight after the failed call. The reason is taken first, before formatting can
// change errno.
[[noreturn]] void ThrowLastError(std::string_view action, const std::filesystem::path& path) {
    const std::string reason = std::generic_category().message(errno);
    throw IOException(fmt::format("Cannot {} {}: {}", action, path.string(), reason));
}

/// An open file or folder. Every failure is an IOException.
class OpenFile {
public:
    // When opening fails the constructor throws, so the destructor never closes an invalid
    // descriptor.
    OpenFile(const std::filesystem::path& path, int flags)
        : path(path), descriptor(open(path.c_str(), flags | O_CLOEXEC, NewFileMode)) {
        if (descriptor < 0)
            ThrowLastError("open", path);
    }

    // A copy would close the same descriptor twice.
    OpenFile(const OpenFile&) = delete;
    OpenFile& operator=(const OpenFile&) = delete;
    ~OpenFile() { close(descriptor); }

    std::vector<std::byte> ReadToEnd() {
        std::vector<std::byte> bytes;
        // The size is only a hint that saves reallocations; the loop reads until the end whatever
        // it says.
        if (struct stat status; fstat(descriptor, &status) == 0 && S_ISREG(status.st_mode))
            bytes.reserve(status.st_size);
        std::array<std::byte, ChunkSize> chunk;
        // Zero means the end of the file. A failure is -1 and so enters the body, where an
        // interrupted read is simply tried again.
        while (const ssize_t count = read(descriptor, chunk.data(), chunk.size())) {
            if (count > 0)
                bytes.insert(bytes.end(), chunk.begin(), chunk.begin() + count);
            else if (errno != EINTR)
                ThrowLastError("read", path);
        }
        return bytes;
    }

    void Write(std::span<const std::byte> bytes) {
        while (!bytes.empty()) {
            const ssize_t count = write(descriptor, bytes.data(), bytes.size());
            // A write may take only part: of 100 bytes with 60 written, the last 40 go round
            // again.
            if (count >= 0)
                bytes = bytes.subspan(count);
            else if (errno != EINTR)
                ThrowLastError("write", path);
        }
    }

    void Flush() {
        // Some file systems cannot flush a folder, and say so with EINVAL.
        if (fsync(descriptor) != 0 && errno != EINVAL)
            ThrowLastError("flush", path);
    }

private:
    std::filesystem::path path;
    int descriptor;
};

} // namespace

std::vector<std::byte> ReadFile(const std::filesystem::path& path) {
    return OpenFile(path, O_RDONLY).ReadToEnd();
}

std::string ReadTextFile(const std::filesystem::path& path) {
    return ToText(ReadFile(path));
}

void WriteFileAtomically(const std::filesystem::path& path, std::span<const std::byte> bytes, Durability durability) {
    const std::filesystem::path folder = path.has_parent_path() ? path.parent_path() : ".";
    // A folder that cannot be made shows as a file that cannot be opened.
    std::error_code ignored;
    std::filesystem::create_directories(folder, ignored);

    // The thread's id keeps two writers of one file out of each other's draft.
    const std::filesystem::path draftPath = fmt::format("{}.{}.tmp", path.string(), gettid());
    try {
        OpenFile draft(draftPath, O_WRONLY | O_CREAT | O_TRUNC);
        draft.Write(bytes);
        // Before the rename, so that the final name does not come to stand for content that is not
        // on disk yet.
        if (durability == Durability::Flushed)
            draft.Flush();
        if (rename(draftPath.c_str(), path.c_str()) != 0)
            ThrowLastError("replace", path);
    } catch (const IOException&) {
        std::filesystem::remove(draftPath, ignored);
        throw;
    }
    // Makes the rename itself durable. If this throws, the new content is already in place.
    if (durability == Durability::Flushed)
        OpenFile(folder, O_RDONLY | O_DIRECTORY).Flush();
}

void WriteFileAtomically(const std::filesystem::path& path, std::string_view text, Durability durability) {
    WriteFileAtomically(path, AsBytes(text), durability);
}

// Relies on Linux's /proc. A failure here is a std::filesystem::filesystem_error, not an
// IOException.
std::filesystem::path ProgramFolder() {
    return std::filesystem::read_symlink("/proc/self/exe").parent_path();
}

} // namespace Quenlo
