/*
 * Gives the game its configuration: at first the saved document or the bundled one, and later a
 * fresh one as a message. Refresh starts one fetch per launch, and Fetch picks the source. What is
 * fetched passes Accept, which checks it, and then Announce, which saves and sends it. A document
 * given to Replace skips the check and wins over a fetched one.
 */
#include "host/services/ConfigurationService.h"

#include "core/bytes/Bytes.h"
#include "core/bytes/Files.h"
#include "core/json/JsonValue.h"
#include "core/log/Log.h"
#include "engine/application/Application.h"
#include "engine/net/Http.h"

namespace Quenlo::Host {

using namespace Engine;

namespace {

constexpr std::string_view DocumentKey = "configuration";
constexpr std::string_view FailedStartFile = "failed-start";
constexpr std::chrono::seconds DownloadTimeout{30};

/// Without one, the game goes by its built-in values.
std::string ReadBundled() {
    const std::filesystem::path file =
        Application::GetSettings().StreamingAssetsPath / ConfigurationService::BundledFile;
    return std::filesystem::exists(file) ? ReadTextFile(file) : "{}";
}

void WarnOfFailure(std::string_view reason) {
    Log::Warning("Cannot fetch the configuration, so the last one stays: {}", reason);
}

} // namespace

ConfigurationService::ConfigurationService(HostContext& context) : Service(context) {
    // Removing the mark also tells whether it was there, and the error code keeps a failure from
    // throwing. With the saved document gone, loadGridData falls back to the bundled one.
    if (std::error_code error; std::filesystem::remove(context.DataFolder / FailedStartFile, error))
        context.Saved.Remove(HostStore, DocumentKey);
    context.Calls.OfActivity().Answer("loadGridData", [&context](const NativeCall&) {
        const std::optional<std::string> last = context.Saved.Find(HostStore, DocumentKey);
        return last ? *last : ReadBundled();
    });
}

void ConfigurationService::Replace(const std::string& document) {
    replacement = document;
    // Before the game is ready, saving is enough, since loadGridData reads the saved document when
    // asked.
    if (context.Calls.IsReady())
        Announce(document);
    else
        context.Saved.Set(HostStore, DocumentKey, document);
}

/// The mark is a file of its own, because a crash commits nothing.
void ConfigurationService::NoteCrash() const {
    if (!context.Calls.IsReady())
        WriteFileAtomically(context.DataFolder / FailedStartFile, std::string_view());
}

void ConfigurationService::Refresh() {
    // The order matters: without network the exchange is not reached, so the fetch stays due for a
    // later Refresh.
    if (!context.Settings.Network || !std::exchange(isFetchDue, false))
        return;
    try {
        Fetch();
    } catch (const IOException& error) {
        WarnOfFailure(error.what());
    }
}

// A source that is no web address is a file in the data folder; an absolute path takes the
// folder's place.
void ConfigurationService::Fetch() {
    const std::string& source = context.Settings.Configuration;
    if (replacement)
        Announce(*replacement);
    else if (source.empty())
        Accept(ReadBundled());
    else if (IsWebAddress(source))
        Download(source).Detach();
    else
        Accept(ReadTextFile(context.DataFolder / source));
}

Task<> ConfigurationService::Download(std::string url) {
    const Task<HttpResponse> exchange = Http::Send({.Url = std::move(url), .Timeout = DownloadTimeout});
    const HttpResponse response = co_await exchange;
    // The replacement is looked at only after the wait, because it may have come during the
    // download.
    if (response.Error)
        WarnOfFailure(*response.Error);
    else if (!replacement)
        Accept(ToText(response.Body));
}

void ConfigurationService::Accept(const std::string& document) {
    try {
        // The parsed value is dropped. Only the exception counts, and it keeps a broken document
        // from being saved or sent.
        JsonValue::Parse(document).AsObject();
    } catch (const JsonException& error) {
        return WarnOfFailure(error.what());
    }
    Announce(document);
}

void ConfigurationService::Announce(const std::string& document) {
    context.Saved.Set(HostStore, DocumentKey, document);
    context.Calls.Send("_OnFreshGridDataDownload", document);
}

} // namespace Quenlo::Host
