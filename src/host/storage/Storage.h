#pragma once

#include "core/events/Event.h"

#include <array>
#include <cstdint>
#include <filesystem>
#include <map>
#include <memory>
#include <optional>
#include <set>
#include <span>
#include <string>

namespace Quenlo::Host {

class Database;

/// Tells a file from another of the same name, and from itself after somebody has written to it. Empty without a file.
struct FileState {
    std::uint64_t Device = 0;
    std::uint64_t Number = 0;
    std::int64_t Size = 0;
    std::int64_t ChangeTime = 0;

    bool operator==(const FileState&) const = default;
    bool IsSameFile(const FileState& other) const { return Device == other.Device && Number == other.Number; }
};

/// Keeps a folder to one process, until that ends in any way.
class FolderLock {
public:
    /// Creates the folder if need be. Throws an `IOException` that a player can read when it is taken.
    explicit FolderLock(const std::filesystem::path& folder);
    FolderLock(const FolderLock&) = delete;
    FolderLock& operator=(const FolderLock&) = delete;
    ~FolderLock();

    /// False once somebody has deleted or replaced the folder.
    bool Holds(const std::filesystem::path& folder) const;

private:
    int descriptor = -1;
};

/// Everything that is saved: texts by key, in named stores. Reads and changes go to memory, and `Commit` writes the
/// changes in one transaction, so whatever ends the process, the next launch finds whole commits. Files that somebody
/// deletes or replaces meanwhile are written anew.
class Storage {
public:
    using Store = std::map<std::string, std::string, std::less<>>;

    static constexpr std::string_view FileName = "save.db";
    static constexpr std::string_view BackupName = "save.backup.db";

    /// A damaged database is moved aside, and the copy from the last good launch takes its place. One that cannot be
    /// read for another reason throws `IOException`, as does a folder that another process is using.
    explicit Storage(const std::filesystem::path& folder);
    /// Commits and flushes.
    ~Storage();

    const Store& GetStore(std::string_view store) const;
    std::optional<std::string> Find(std::string_view store, std::string_view key) const;
    void Set(std::string_view store, std::string_view key, std::string_view value);
    void Remove(std::string_view store, std::string_view key);
    void Clear(std::string_view store);

    /// Never throws: what could not be written is tried again by the next commit.
    void Commit();
    /// Waits until what is committed would survive a power cut too. Missing files are noticed here at the latest.
    void Flush();

    bool HasUnsavedChanges() const { return !changed.empty(); }
    /// Why the last commit failed, in words that are not meant for players.
    const std::optional<std::string>& GetWriteFailure() const { return writeFailure; }
    /// Whether that was for want of room.
    bool IsDiskFull() const { return isDiskFull; }
    /// Whether this launch found damage.
    bool WasDamaged() const { return wasDamaged; }

    /// Raised after each commit that wrote something.
    Event<> OnSaved;

private:
    using Stores = std::map<std::string, Store, std::less<>>;
    /// Of the database and its log.
    using FileStates = std::array<FileState, 2>;

    void Open();
    bool TryLoad();
    Stores Load();
    void SetDamagedFilesAside();
    void SetAside(std::span<const char* const> suffixes, const std::filesystem::path& name);
    void TakeBackup();
    bool HoldsFiles() const;
    FileStates InspectFiles() const;
    bool FindsOwnContent();
    void ReclaimFiles();
    void ListEverythingAsChanged();
    void RenewLog();
    void Write();
    void WriteChanges();
    void NoteOwnChange();

    std::filesystem::path folder;
    /// Absent while another process has the folder.
    std::optional<FolderLock> lock;
    /// Absent until there is a file, and after a failed write: a connection never notices that permissions changed.
    std::unique_ptr<Database> database;
    /// As they were when they were known to hold what we committed. Only a commit's own change of the log is added, so
    /// whatever else happens to them, the next write reads them first.
    FileStates knownFiles;
    Stores stores;
    /// Stores and keys.
    std::set<std::pair<std::string, std::string>> changed;
    std::optional<std::string> writeFailure;
    bool isDiskFull = false;
    bool wasDamaged = false;
};

} // namespace Quenlo::Host
