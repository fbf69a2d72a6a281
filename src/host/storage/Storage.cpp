#include "host/storage/Storage.h"

#include "core/bytes/Files.h"
#include "core/log/Log.h"
#include "core/text/StringHash.h"
#include "host/storage/Database.h"

#include <fcntl.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

#include <cstring>

namespace Quenlo::Host {
namespace {

namespace fs = std::filesystem;

/// SQLite notices a broken structure, but not a changed letter.
int64_t ChecksumOf(std::string_view store, std::string_view key, std::string_view value) {
    return StringHash(fmt::format("{}\n{}\n{}", store, key, value));
}

void CheckIntegrity(Database& database) {
    database.Run("PRAGMA integrity_check(1)", {}, [](std::span<const std::string_view> columns) {
        if (columns[0] != "ok")
            throw DamagedDatabaseException(std::string(columns[0]));
    });
}

bool HasTables(Database& database) {
    bool hasTables = false;
    database.Run("SELECT name FROM sqlite_schema", {}, [&](std::span<const std::string_view>) { hasTables = true; });
    return hasTables;
}

FileState Inspect(const fs::path& path) {
    struct stat status{};
    if (stat(path.c_str(), &status) != 0)
        return {};
    return {status.st_dev, status.st_ino, status.st_size,
            status.st_mtim.tv_sec * int64_t{1'000'000'000} + status.st_mtim.tv_nsec};
}

/// In bytes. The longer the log, the longer each save takes.
constexpr std::int64_t LongestLog = 4'000'000;

/// What SQLite keeps beside a database.
constexpr const char* LogSuffixes[] = {"-wal", "-journal"};
constexpr const char* OwnSuffix[] = {""};

fs::path FindFreeDamagedName(const fs::path& folder) {
    const auto isTaken = [](const fs::path& name) {
        return fs::exists(name) || std::ranges::any_of(LogSuffixes, [&](const char* suffix) {
                   return fs::exists(fs::path(name) += suffix);
               });
    };
    for (int number = 1;; ++number)
        if (fs::path name = folder / fmt::format("save.damaged-{}.db", number); !isTaken(name))
            return name;
}

} // namespace

FolderLock::FolderLock(const fs::path& folder) {
    std::error_code error;
    fs::create_directories(folder, error);
    descriptor = open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    if (descriptor < 0)
        throw IOException(fmt::format("Your progress cannot be kept in the folder {} ({}). Make it one that you may "
                                      "write to, or choose another with --data-dir.",
                                      folder.string(), error ? error.message() : std::strerror(errno)));
    if (flock(descriptor, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK) {
        close(descriptor);
        throw IOException(
            fmt::format("The game is already running. Close it first, or choose another data folder than {} "
                        "with --data-dir.",
                        folder.string()));
    }
}

FolderLock::~FolderLock() {
    close(descriptor);
}

bool FolderLock::Holds(const fs::path& folder) const {
    struct stat held{};
    const FileState found = Inspect(folder);
    return fstat(descriptor, &held) == 0 && held.st_dev == found.Device && held.st_ino == found.Number;
}

Storage::Storage(const fs::path& folder) : folder(folder), lock(folder) {
    try {
        knownFiles = InspectFiles();
        Open();
    } catch (const std::exception& error) {
        throw IOException(fmt::format("The saved game in {} cannot be read ({}). Check that its files are yours.",
                                      folder.string(), error.what()));
    }
}

Storage::~Storage() {
    OnSaved.Clear();
    Commit();
    Flush();
}

const Storage::Store& Storage::GetStore(std::string_view store) const {
    static const Store empty;
    const auto found = stores.find(store);
    return found != stores.end() ? found->second : empty;
}

std::optional<std::string> Storage::Find(std::string_view store, std::string_view key) const {
    const Store& values = GetStore(store);
    const auto found = values.find(key);
    return found != values.end() ? std::optional(found->second) : std::nullopt;
}

void Storage::Set(std::string_view store, std::string_view key, std::string_view value) {
    const auto [entry, isNew] = stores[std::string(store)].try_emplace(std::string(key));
    if (!isNew && entry->second == value)
        return;
    entry->second = value;
    changed.emplace(store, key);
}

void Storage::Remove(std::string_view store, std::string_view key) {
    if (stores[std::string(store)].erase(std::string(key)) > 0)
        changed.emplace(store, key);
}

void Storage::Clear(std::string_view store) {
    for (const auto& [key, value] : std::exchange(stores[std::string(store)], {}))
        changed.emplace(store, key);
}

void Storage::Commit() {
    if (changed.empty())
        return;
    Write();
    if (!writeFailure && knownFiles.back().Size > LongestLog)
        RenewLog();
}

/// The new log begins with a copy of everything, so it can stand in for a file that somebody replaces on a full disk.
void Storage::RenewLog() {
    Flush();
    try {
        if (database)
            database->Run("VACUUM");
        NoteOwnChange();
    } catch (const IOException& error) {
        Log::Warning("Cannot copy the saved game into its log: {}", error.what());
    }
}

void Storage::Write() {
    try {
        ReclaimFiles();
        WriteChanges();
        NoteOwnChange();
    } catch (const std::exception& error) {
        database.reset();
        isDiskFull = dynamic_cast<const FullDiskException*>(&error) != nullptr;
        if (!std::exchange(writeFailure, error.what()))
            Log::Error("Cannot save the game in {}: {}", folder.string(), error.what());
        return;
    }
    changed.clear();
    writeFailure.reset();
    OnSaved.RaiseGuarded();
}

void Storage::Flush() {
    if (!HoldsFiles())
        Write();
    try {
        if (database)
            database->Flush();
    } catch (const IOException& error) {
        Log::Warning("Cannot flush the saved game: {}", error.what());
    }
    // The wait for the disk gave others time to replace them, and this may have been the last write.
    if (!HoldsFiles())
        Write();
}

void Storage::Open() {
    if (TryLoad())
        return TakeBackup();
    if (!fs::exists(folder / BackupName))
        return;
    // The backup is only ever made of a game, so finding none beside it is damage too.
    wasDamaged = true;
    SetDamagedFilesAside();
    WriteFileAtomically(folder / FileName, ReadFile(folder / BackupName));
    TryLoad();
}

bool Storage::TryLoad() {
    // SQLite would take an empty file for a new one, and write to it.
    if (!fs::exists(folder / FileName) || fs::is_empty(folder / FileName))
        return false;
    const fs::path aside = FindFreeDamagedName(folder);
    try {
        stores = Load();
        return HasTables(*database);
    } catch (const DamagedDatabaseException&) {
        // Whoever puts an older save in the place of one whose game was killed leaves that one's log beside it. Such a
        // save is sound without the log.
        SetAside(LogSuffixes, aside);
    }
    try {
        stores = Load();
        return HasTables(*database);
    } catch (const DamagedDatabaseException& error) {
        Log::Error("The saved game in {} is damaged: {}", folder.string(), error.what());
        wasDamaged = true;
        SetAside(OwnSuffix, aside);
    }
    return false;
}

Storage::Stores Storage::Load() {
    database = std::make_unique<Database>(folder / FileName);
    CheckIntegrity(*database);
    Stores found;
    if (!HasTables(*database))
        return found;
    database->Run("SELECT store, key, value, checksum FROM entries", {}, [&](std::span<const std::string_view> row) {
        const auto [store, key, value, checksum] = std::tie(row[0], row[1], row[2], row[3]);
        if (checksum != std::to_string(ChecksumOf(store, key, value)))
            throw DamagedDatabaseException("an entry does not match its checksum");
        found[std::string(store)].emplace(key, value);
    });
    return found;
}

void Storage::SetDamagedFilesAside() {
    const fs::path aside = FindFreeDamagedName(folder);
    SetAside(LogSuffixes, aside);
    SetAside(OwnSuffix, aside);
}

void Storage::SetAside(std::span<const char* const> suffixes, const fs::path& name) {
    database.reset();
    for (const char* suffix : suffixes) {
        const fs::path file = (folder / FileName) += suffix;
        const bool isLog = *suffix != '\0';
        if (fs::exists(file) && !(isLog && fs::is_empty(file)))
            fs::rename(file, fs::path(name) += suffix);
    }
}

void Storage::TakeBackup() {
    try {
        database->CopyTo(folder / BackupName);
    } catch (const IOException& error) {
        Log::Warning("Cannot back up the saved game: {}", error.what());
    }
}

void Storage::WriteChanges() {
    try {
        if (!database) {
            // A new file needs everything, not only what has changed.
            if (!fs::exists(folder / FileName))
                ListEverythingAsChanged();
            database = std::make_unique<Database>(folder / FileName);
        }
        database->RunTransaction([&] {
            database->Run("CREATE TABLE IF NOT EXISTS entries (store TEXT, key TEXT, value TEXT, checksum INTEGER,"
                          " PRIMARY KEY (store, key))");
            for (const auto& [store, key] : changed)
                if (const std::optional<std::string> value = Find(store, key))
                    // Leaves alone what a newer game may keep beside these.
                    database->Run("INSERT INTO entries (store, key, value, checksum) VALUES (?, ?, ?, ?)"
                                  " ON CONFLICT DO UPDATE SET value = excluded.value, checksum = excluded.checksum",
                                  {store, key, *value, ChecksumOf(store, key, *value)});
                else
                    database->Run("DELETE FROM entries WHERE store = ? AND key = ?", {store, key});
        });
    } catch (const DamagedDatabaseException&) {
        // Memory holds it all, so the next commit can start a new file.
        SetDamagedFilesAside();
        throw;
    }
}

/// A log that somebody has put there meanwhile is not taken for ours.
void Storage::NoteOwnChange() {
    FileState& known = knownFiles.back();
    if (const FileState log = InspectFiles().back(); log.IsSameFile(known))
        known = log;
}

bool Storage::HoldsFiles() const {
    const bool isFileMissing = database && knownFiles.front() == FileState();
    return lock && lock->Holds(folder) && !isFileMissing && knownFiles == InspectFiles();
}

Storage::FileStates Storage::InspectFiles() const {
    return {Inspect(folder / FileName), Inspect((folder / FileName) += "-wal")};
}

/// Without this, SQLite would go on writing to files that nobody can find any more.
void Storage::ReclaimFiles() {
    if (HoldsFiles())
        return;
    database.reset();
    if (!lock || !lock->Holds(folder)) {
        lock.reset();
        lock.emplace(folder);
    }
    // What a first write leaves behind on a full disk. One that somebody has emptied may still have its log.
    if (std::error_code error; fs::file_size(folder / FileName, error) == 0 && InspectFiles().back().Size == 0)
        fs::remove(folder / FileName);
    const FileStates found = InspectFiles();
    // A log without its database, or somebody's copy of another day: neither goes with what is in memory.
    if (!FindsOwnContent())
        SetDamagedFilesAside();
    knownFiles = found;
}

/// Whether the file holds all that we committed, so that only its date or its place on the disk is new. One that cannot
/// be read is not ours.
bool Storage::FindsOwnContent() {
    if (!fs::exists(folder / FileName))
        return false;
    try {
        Stores found = Load();
        for (const auto& [store, key] : changed)
            if (const std::optional<std::string> value = Find(store, key))
                found[store][key] = *value;
            else
                found[store].erase(key);
        Stores expected = stores;
        for (Stores* each : {&found, &expected})
            std::erase_if(*each, [](const auto& entry) { return entry.second.empty(); });
        return found == expected;
    } catch (const IOException&) {
        return false;
    }
}

void Storage::ListEverythingAsChanged() {
    for (const auto& [store, values] : stores)
        for (const auto& [key, value] : values)
            changed.emplace(store, key);
}

} // namespace Quenlo::Host
