#include "host/storage/Database.h"

#include "core/bytes/Files.h"
#include "core/text/Strings.h"

#include <fmt/format.h>
#include <sqlite3.h>
#include <unistd.h>

namespace Quenlo::Host {
namespace {

namespace fs = std::filesystem;

/// In the usual way, what may only be read would not open at all: it can neither be locked nor be given a log.
const char* ChooseFileAccess(const fs::path& file) {
    const bool isWritable =
        access(file.c_str(), W_OK) == 0 && access(fs::absolute(file).parent_path().c_str(), W_OK) == 0;
    if (isWritable || !fs::exists(file))
        return "";
    return fs::exists(fs::path(file) += "-wal") ? "?vfs=unix-none" : "?immutable=1";
}

std::string MakeAddress(const fs::path& file) {
    std::string path = fs::absolute(file);
    for (const auto& [sign, code] : {std::pair("%", "%25"), {"?", "%3f"}, {"#", "%23"}})
        path = Replace(path, sign, code);
    return fmt::format("file://{}{}", path, ChooseFileAccess(file));
}

void ReadColumns(sqlite3_stmt* statement, std::vector<std::string_view>& columns) {
    columns.clear();
    for (int index = 0; index < sqlite3_column_count(statement); ++index) {
        const auto* text = reinterpret_cast<const char*>(sqlite3_column_text(statement, index));
        columns.emplace_back(text, sqlite3_column_bytes(statement, index));
    }
}

} // namespace

Database::Database(const std::filesystem::path& file) : connection(nullptr, sqlite3_close) {
    sqlite3* opened = nullptr;
    const int result = sqlite3_open_v2(MakeAddress(file).c_str(), &opened,
                                       SQLITE_OPEN_READWRITE | SQLITE_OPEN_CREATE | SQLITE_OPEN_URI, nullptr);
    connection.reset(opened);
    Check(result);
    sqlite3_db_config(opened, SQLITE_DBCONFIG_NO_CKPT_ON_CLOSE, 1, nullptr);
    // The log's index then lives in memory, not in one more file, so a full disk can still be read.
    Run("PRAGMA locking_mode = EXCLUSIVE");
    Run("PRAGMA journal_mode = WAL");
    // A commit survives a kill at once, without making the frame wait for the disk.
    Run("PRAGMA synchronous = NORMAL");
    // Only `Flush` moves the log. If SQLite did so by itself, it would look as if somebody else had changed the file.
    Run("PRAGMA wal_autocheckpoint = 0");
}

void Database::Run(const char* statement, std::initializer_list<Parameter> parameters, const RowReader& readRow) {
    sqlite3_stmt* prepared = nullptr;
    Check(sqlite3_prepare_v2(connection.get(), statement, -1, &prepared, nullptr));
    const std::unique_ptr<sqlite3_stmt, int (*)(sqlite3_stmt*)> owner(prepared, sqlite3_finalize);
    for (int index = 0; const Parameter& parameter : parameters)
        Bind(prepared, ++index, parameter);

    std::vector<std::string_view> columns;
    int result = SQLITE_OK;
    while ((result = sqlite3_step(prepared)) == SQLITE_ROW) {
        ReadColumns(prepared, columns);
        if (readRow)
            readRow(columns);
    }
    Check(result);
}

void Database::RunTransaction(const std::function<void()>& work) {
    Run("BEGIN IMMEDIATE");
    try {
        work();
        Run("COMMIT");
    } catch (...) {
        // Some failures have rolled back already, which makes this one fail harmlessly.
        sqlite3_exec(connection.get(), "ROLLBACK", nullptr, nullptr, nullptr);
        throw;
    }
}

void Database::Flush() {
    Run("PRAGMA wal_checkpoint(TRUNCATE)");
}

void Database::CopyTo(const std::filesystem::path& file) {
    sqlite3_int64 size = 0;
    const std::unique_ptr<void, void (*)(void*)> image(sqlite3_serialize(connection.get(), "main", &size, 0),
                                                       sqlite3_free);
    if (!image)
        throw IOException("the database could not be read");
    WriteFileAtomically(file, std::span(static_cast<const std::byte*>(image.get()), static_cast<size_t>(size)));
}

void Database::Check(int result) const {
    if (result == SQLITE_OK || result == SQLITE_DONE)
        return;
    const std::string reason = sqlite3_errmsg(connection.get());
    // Our statements are fixed, so a plain error means that the file's tables are not ours.
    if (result == SQLITE_CORRUPT || result == SQLITE_NOTADB || result == SQLITE_ERROR)
        throw DamagedDatabaseException(reason);
    if (result == SQLITE_FULL)
        throw FullDiskException(reason);
    throw IOException(reason);
}

void Database::Bind(sqlite3_stmt* statement, int index, const Parameter& parameter) const {
    if (const auto* text = std::get_if<std::string_view>(&parameter))
        Check(sqlite3_bind_text64(statement, index, text->empty() ? "" : text->data(), text->size(), SQLITE_STATIC,
                                  SQLITE_UTF8));
    else
        Check(sqlite3_bind_int64(statement, index, std::get<int64_t>(parameter)));
}

} // namespace Quenlo::Host
