/*
 * Turns the configuration text into typed records and hands them to listeners. The constructor
 * only keeps the text that the plugin holds; it is read when a type is registered. A fresh text
 * goes through `ParseAndApply`, which waits for the previous one, reads on a worker, then reports,
 * stores and raises the results. The worker gets copies, so it does not touch `jsonData` or
 * `registrations`.
 */
#include "services/orvane/backend/BackendConfigurationManager.h"

#include "core/tasks/Workers.h"
#include "core/text/Strings.h"
#include "services/orvane/backend/BackendConfigEvents.h"
#include "services/pendra/plugins/BackendPlugins.h"

#include <algorithm>

namespace Quenlo::Orvane {
namespace {

constexpr const char* DocumentName = "grid";

template <class Action>
void ReportingApplyErrors(Action apply) {
    try {
        apply();
    } catch (...) {
        PostEvent(BackendConfigApplyError{{DocumentName, DescribeException(std::current_exception())}});
        throw;
    }
}

} // namespace

BackendConfigurationManager::BackendConfigurationManager(Pendra::IGridPlugin& gridPlugin) {
    gridPlugin.OnFreshDataDownload.Add(this, &BackendConfigurationManager::FreshDataDownload);
    // Blank text counts as no document, so `IsReady` stays false until a fresh one is applied.
    if (std::string held = gridPlugin.LoadGridData(); !IsBlank(held))
        jsonData = std::move(held);
}

void BackendConfigurationManager::FreshDataDownload(const std::string& document) {
    // Handing over the former task and storing the new one makes a chain: a third document waits
    // for the second, which waits for the first.
    lastTask = ParseAndApply(document, lastTask);
    lastTask.Detach();
}

BackendConfigurationManager::ParseResult BackendConfigurationManager::Parse(const std::string& document, Reader read) {
    try {
        return {.Parsed = read(JsonValue::Parse(document))};
    } catch (const Exception&) {
        return {.Error = DescribeException(std::current_exception())};
    }
}

BackendConfigurationManager::Record BackendConfigurationManager::TakeRecord(const ParseResult& result) {
    if (result.Error) {
        PostEvent(BackendConfigParseError{DocumentName, *result.Error});
        WarnOfDocumentFault(*result.Error);
    }
    return result.Parsed;
}

bool BackendConfigurationManager::Register(const ValueType& type, Reader read,
                                           const Callback<const Record&>& listener) {
    const auto known = std::ranges::find(registrations, &type, &Registration::Type);
    Registration& registration = known != registrations.end() ? *known : registrations.emplace_back(&type, read);
    // Added before the first call, so a listener that throws there stays registered.
    registration.Listeners.Add(listener);
    if (!registration.Current && jsonData)
        registration.Current = TakeRecord(Parse(*jsonData, read));
    if (!registration.Current)
        return false;
    ReportingApplyErrors([&] { listener(registration.Current); });
    return true;
}

Task<> BackendConfigurationManager::ParseAndApply(std::string document, Task<> previous) {
    std::vector<Reader> readers;
    for (const Registration& registration : registrations)
        readers.push_back(registration.Read);
    try {
        co_await previous;
    } catch (...) {
        // That document's own task has reported it; this one still deserves its turn.
    }

    const Task<std::vector<ParseResult>> parse = Workers::Run([document, readers] {
        std::vector<ParseResult> results;
        for (const Reader read : readers)
            results.push_back(Parse(document, read));
        return results;
    });
    const std::vector<ParseResult> results = co_await parse;
    std::vector<Record> records;
    std::ranges::transform(results, std::back_inserter(records), TakeRecord);

    // Set before the listeners run, so that a type one of them registers for the first time is
    // read from this document.
    jsonData = std::move(document);
    // Bounded by the records, as listeners may register further types meanwhile. Those are
    // appended, so each index still matches its reader.
    for (size_t index = 0; index < records.size(); ++index) {
        // Null after a failed read, which drops the record of the former document.
        registrations[index].Current = records[index];
        if (records[index])
            ReportingApplyErrors([&] { registrations[index].Listeners.Raise(records[index]); });
    }
    OnNewConfigurationDownload.Raise();
}

} // namespace Quenlo::Orvane
