#pragma once

#include "core/tasks/Task.h"
#include "services/orvane/preferences/Preferences.h"

#include <filesystem>

namespace Quenlo::Orvane {

/// An item as it is held in memory.
struct CdnConfiguration {
    std::string Url;
    /// The SHA-256 of the document, in hexadecimal.
    std::string Check;
    /// The listeners' record; null when the document could not be read as one.
    std::shared_ptr<void> JsonObject;
};

/// Downloads content-delivery items and keeps the last of each type in a file, guarded by a stored digest.
/// Main thread only. Workers get copies and a file is replaced in one step, so nothing here needs a lock.
/// `type` becomes part of a path: it must be the name of an enumeration member, never a text from outside.
class ConfigurationCache : public Trackable {
public:
    /// Makes a record of a document, or throws. Runs on any thread.
    using Parser = std::shared_ptr<void> (*)(std::string_view document);

    struct Lookup {
        bool FileExists = false;
        /// False when the file cannot be read, or has changed since it was written.
        bool ShaMatch = false;
        std::optional<CdnConfiguration> Item;
    };

    static constexpr const char* StoreName = "com.quenlo.orvane.configurationCache";
    static constexpr TimeSpan DefaultFetchTimeout = TimeSpan::FromSeconds(120);

    explicit ConfigurationCache(TimeSpan fetchTimeout);

    /// A file is read once; from then on its item comes from memory.
    Lookup TryToGetCachedItems(const std::string& type, Parser parser);

    /// Reports a failure and passes it on. A document that has the right digest is cached even if it does not parse.
    Task<CdnConfiguration> DownloadAndCacheItems(Parser parser, std::string sha256, std::string url, std::string type);

private:
    Lookup Load(const std::string& type, Parser parser);
    Task<> Save(std::string type, CdnConfiguration item, std::string document);
    std::filesystem::path GetFilePath(const std::string& type) const;

    TimeSpan fetchTimeout;
    std::filesystem::path persistentFilePath;
    /// The digest of each file's own bytes, by its path.
    Preferences preferences{StoreName};
    std::map<std::string, CdnConfiguration> cachedItems;
};

} // namespace Quenlo::Orvane
