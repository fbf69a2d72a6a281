#pragma once

#include "core/errors/Exceptions.h"

#include <filesystem>
#include <functional>
#include <memory>
#include <span>
#include <variant>

struct sqlite3;
struct sqlite3_stmt;

namespace Quenlo::Host {

/// The file is there, but is not what was written.
struct DamagedDatabaseException : IOException {
    using IOException::IOException;
};

struct FullDiskException : IOException {
    using IOException::IOException;
};

/// One SQLite connection, in write-ahead mode. Failures are an `IOException` with SQLite's reason.
class Database {
public:
    using Parameter = std::variant<std::string_view, int64_t>;
    /// The texts are good until the reader returns.
    using RowReader = std::function<void(std::span<const std::string_view> columns)>;

    /// Creates the file if there is none.
    explicit Database(const std::filesystem::path& file);

    void Run(const char* statement, std::initializer_list<Parameter> parameters = {}, const RowReader& readRow = {});
    /// All that `work` runs is stored, or nothing is.
    void RunTransaction(const std::function<void()>& work);

    /// Moves the log into the file and waits for the disk, so that even a power cut loses nothing. Closing does not
    /// do this, so a damaged file is left as it was found.
    void Flush();
    /// Writes a complete copy, in one step.
    void CopyTo(const std::filesystem::path& file);

private:
    void Check(int result) const;
    void Bind(sqlite3_stmt* statement, int index, const Parameter& parameter) const;

    std::unique_ptr<sqlite3, int (*)(sqlite3*)> connection;
};

} // namespace Quenlo::Host
