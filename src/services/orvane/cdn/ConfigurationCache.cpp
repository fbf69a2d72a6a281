/*
 * Downloads documents, checks their SHA-256, parses them and keeps the result in memory and in one
 * JSON file per type. A look-up needs the file to exist, then prefers the item in memory, and only
 * then reads the file. Two digests are at work: the one in an item covers the document as it
 * arrived, while the one in the preferences covers the whole cache file around it. A download does
 * its parsing, hashing and writing on workers, and touches the shared map and the preferences only
 * between those steps.
 */
#include "services/orvane/cdn/ConfigurationCache.h"

#include "core/bytes/Digests.h"
#include "core/bytes/Files.h"
#include "core/bytes/Hex.h"
#include "core/json/Json.h"
#include "core/tasks/Workers.h"
#include "core/text/Strings.h"
#include "core/text/Utf8.h"
#include "engine/application/Application.h"
#include "services/orvane/backend/BackendConfigEvents.h"
#include "services/orvane/cdn/CdnConfigEvents.h"
#include "services/orvane/http/ThreadedHttpRequest.h"
#include "services/pendra/AppPlugin.h"

#include <fmt/format.h>

#include <chrono>

namespace Quenlo::Orvane {
namespace {

/// A cache file.
struct CdnConfigurationSaveObject {
    std::string Url;
    // Digest of the document before its UTF-8 was repaired for saving, so it need not be the
    // digest of `Data`.
    std::string Check;
    // A file without it gives no item, even if the file's own digest matches.
    std::optional<std::string> Data;

    static void Describe(FieldTable<CdnConfigurationSaveObject>& table) {
        table.Field("Url", "u", &CdnConfigurationSaveObject::Url);
        table.Field("Check", "h", &CdnConfigurationSaveObject::Check);
        table.Field("Data", "d", &CdnConfigurationSaveObject::Data);
    }
};

/// The outcome of a parse, which a worker cannot report itself.
struct Parsed {
    std::shared_ptr<void> Record;
    // Set only when the parser threw; the record is null then.
    std::optional<std::string> Error;
};

struct Examined {
    Parsed Content;
    std::string Sha256;
};

std::string ComputeSha256(std::string_view text) {
    return ToHex(Sha256(AsBytes(text)));
}

// An empty `expected` accepts any text. Case does not count, so "AB12" matches "ab12".
bool ValidateHash(std::string_view expected, std::string_view computed) {
    return expected.empty() || EqualsIgnoreCase(expected, computed);
}

// Turns the parser's exception into text, so that the worker still returns the digest computed
// next to it.
Parsed Parse(ConfigurationCache::Parser parser, std::string_view document) {
    try {
        return {.Record = parser(document)};
    } catch (const Exception&) {
        return {.Error = DescribeException(std::current_exception())};
    }
}

// Reports a failed parse but returns the null record all the same, so a caller goes on with the
// item.
std::shared_ptr<void> TakeRecord(const Parsed& parsed, const std::string& type, const std::string& url) {
    if (parsed.Error) {
        PostEvent(BackendConfigParseError{"cdn-item", *parsed.Error});
        WarnOfListFault(type, url, *parsed.Error);
    }
    return parsed.Record;
}

// The worker gets its own copy of the document, so it does not depend on the caller's.
Task<Examined> Examine(ConfigurationCache::Parser parser, const std::string& document) {
    return Workers::Run([parser, document] { return Examined{Parse(parser, document), ComputeSha256(document)}; });
}

/// Gives the digest of the file.
Task<std::string> WriteCacheFile(std::filesystem::path path, CdnConfigurationSaveObject content) {
    return Workers::Run([path = std::move(path), content = std::move(content)] {
        const std::string text = ToJson(content);
        WriteFileAtomically(path, text, Durability::Cached);
        return ComputeSha256(text);
    });
}

int64_t MillisecondsSince(std::chrono::steady_clock::time_point start) {
    return std::chrono::duration_cast<std::chrono::milliseconds>(std::chrono::steady_clock::now() - start).count();
}

} // namespace

ConfigurationCache::ConfigurationCache(TimeSpan fetchTimeout)
    : fetchTimeout(fetchTimeout), persistentFilePath(Engine::Application::GetSettings().PersistentDataPath) {}

std::filesystem::path ConfigurationCache::GetFilePath(const std::string& type) const {
    return persistentFilePath / (type + ".json");
}

ConfigurationCache::Lookup ConfigurationCache::TryToGetCachedItems(const std::string& type, Parser parser) {
    // Asked before memory: once the file is gone, the item held in memory is not given out either.
    // The error code makes a failed check count as a missing file instead of throwing.
    if (std::error_code ignored; !std::filesystem::is_regular_file(GetFilePath(type), ignored))
        return {};
    if (const auto known = cachedItems.find(type); known != cachedItems.end())
        return {.FileExists = true, .ShaMatch = true, .Item = known->second};
    return Load(type, parser);
}

ConfigurationCache::Lookup ConfigurationCache::Load(const std::string& type, Parser parser) {
    const std::filesystem::path path = GetFilePath(type);
    Lookup lookup{.FileExists = true};
    try {
        const std::string text = ReadTextFile(path);
        // Compared before parsing, so a changed file never reaches the parser.
        lookup.ShaMatch = ValidateHash(preferences.GetString(path.string()), ComputeSha256(text));
        if (!lookup.ShaMatch)
            return lookup;
        // An item with a null record is kept too, so a document that does not parse is parsed and
        // reported once, not at each look-up.
        if (const auto saved = FromJson<CdnConfigurationSaveObject>(text); saved.Data)
            lookup.Item =
                cachedItems[type] = {saved.Url, saved.Check, TakeRecord(Parse(parser, *saved.Data), type, saved.Url)};
    } catch (const Exception&) {
        // The caller reports a file that gave no item, and downloads it again.
    }
    return lookup;
}

Task<CdnConfiguration> ConfigurationCache::DownloadAndCacheItems(Parser parser, std::string sha256, std::string url,
                                                                 std::string type) {
    // Kept up to date, so that it names whichever step fails.
    CdnConfigError failure{.ItemType = type, .RequestedResourceUrl = url};
    try {
        failure.ReasonForFailure = "Error downloading add-ons!";
        const auto start = std::chrono::steady_clock::now();
        ThreadedHttpRequest request(url, Pendra::AppPlugin::GetUserAgentName(), fetchTimeout);
        const Task<std::vector<std::byte>> fetch = request.StartCheckResponse();
        const std::vector<std::byte> body = co_await fetch;
        failure.TimeToDownload = MillisecondsSince(start);

        failure.ReasonForFailure = "Error downloading and caching";
        const std::string document = ToText(body);
        const Task<Examined> examination = Examine(parser, document);
        const Examined examined = co_await examination;
        const CdnConfiguration item{url, examined.Sha256, TakeRecord(examined.Content, type, url)};
        // Thrown before `Save`, so after a mismatch the former item and its file stay in place.
        if (!ValidateHash(sha256, item.Check)) {
            failure.ReasonForFailure =
                fmt::format("Sha mismatch computed_sha256 {} != grid_sha256 {}", item.Check, sha256);
            throw FormatException("Invalid hash");
        }

        failure.ReasonForFailure = "Error saving items to disk";
        const Task<> save = Save(type, item, document);
        co_await save;
        co_return item;
    } catch (const OperationCanceledException&) {
        // A cancellation is no failure: it passes on without an event or a warning.
        throw;
    } catch (...) {
        PostEvent(failure);
        WarnOfListFault(type, url, failure.ReasonForFailure);
        throw;
    }
}

Task<> ConfigurationCache::Save(std::string type, CdnConfiguration item, std::string document) {
    // From here on no look-up reads the file, which is ahead of its digest for a moment.
    cachedItems[type] = item;
    // The JSON file needs valid text, but `Check` still describes the bytes that arrived.
    const Task<std::string> write = WriteCacheFile(GetFilePath(type), {item.Url, item.Check, RepairUtf8(document)});
    const std::string digest = co_await write;
    // Stored only once the file is in place. If the process ends in between, the older digest no
    // longer fits the new file, and the next run's look-up reports a mismatch.
    preferences.Set(GetFilePath(type).string(), digest);
    preferences.Save();
}

} // namespace Quenlo::Orvane
