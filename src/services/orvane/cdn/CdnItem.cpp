/*
 * Brings one content-delivery item to its listeners. `Override` either parks a download until the
 * first listener registers or passes it to `UpdateItemsCache`, which serves the cached copy or
 * queues a download. Both ways lead to `OnItemLoaded` and `Deliver`, where a missing or refused
 * record gives way to the default. Nothing is read before a listener exists, since the first one's
 * parser reads cache and downloads alike.
 */
#include "services/orvane/cdn/CdnItem.h"

#include "core/containers/IsListed.h"
#include "services/orvane/backend/BackendConfigEvents.h"
#include "services/orvane/cdn/CdnConfigEvents.h"

#include <fmt/format.h>

namespace Quenlo::Orvane {

void CdnItem::AddListener(const Listener& listener) {
    if (!DefaultDocument)
        throw KeyNotFoundException(fmt::format("The item {} has no default configuration", name));
    if (!listeners.empty() && listeners.front().RecordType != listener.RecordType)
        throw InvalidCastException(fmt::format("The item {} is already read as another type", name));
    if (!defaultRecord)
        defaultRecord = listener.Parser(*DefaultDocument);
    // Comes before the delivery, because the cache lookup needs the first listener's parser.
    listeners.push_back(listener);

    // Emptied as it is read, so the next listener does not ask for it again. When the cache serves
    // it, `OnItemLoaded` has already called this listener; otherwise the default fills the time
    // until the download ends.
    if (const std::optional<Download> waiting = std::exchange(downloadWaitingOnRegister, std::nullopt)) {
        if (!UpdateItemsCache(*waiting))
            listener.ApplyDefault(defaultRecord);
    } else {
        Deliver(listener, current, current.Check);
    }
}

void CdnItem::Override(const Download& download) {
    if (listeners.empty())
        downloadWaitingOnRegister = download;
    else
        UpdateItemsCache(download);
}

/// True when the cache has served the item.
bool CdnItem::UpdateItemsCache(const Download& download) {
    if (IsListed(pendingUpdates, download.Url, &Download::Url))
        return false;
    if (const std::optional<CdnConfiguration> cached = FindInCache(download.Url)) {
        OnItemLoaded(*cached);
        return true;
    }
    pendingUpdates.push_back(download);
    // The entry in progress stays at the front until it is done with, so a size of 1 means that no
    // loop is running. A second address makes it 2 and is left to the running loop.
    if (pendingUpdates.size() == 1)
        ProcessQueuedDownloads().Detach();
    return false;
}

/// The address alone decides: the backend gives every new version of an item a new one.
std::optional<CdnConfiguration> CdnItem::FindInCache(const std::string& url) {
    const ConfigurationCache::Lookup lookup = cache->TryToGetCachedItems(name, listeners.front().Parser);
    if (lookup.FileExists && !lookup.Item)
        ReportError(url, "Corrupted file - parsing failed / download will retry");
    if (lookup.FileExists && !lookup.ShaMatch)
        ReportError(url, "Corrupted file - sha256 mismatch");
    if (!lookup.Item || lookup.Item->Url != url)
        return std::nullopt;
    if (!lookup.Item->JsonObject) {
        ReportError(url, "Corrupted file - parsed, but incorrect / download will retry");
        return std::nullopt;
    }
    return lookup.Item;
}

Task<> CdnItem::ProcessQueuedDownloads() {
    for (; !pendingUpdates.empty(); pendingUpdates.pop_front()) {
        const Download download = pendingUpdates.front();
        const Task<CdnConfiguration> fetch =
            cache->DownloadAndCacheItems(listeners.front().Parser, download.Sha256, download.Url, name);
        // Stays empty when the download fails, so `OnItemLoaded` then sends the listeners the
        // default.
        CdnConfiguration item;
        try {
            item = co_await fetch;
        } catch (const OperationCanceledException&) {
            // Still drops the entry and goes on to the next; the listeners keep what they have.
            continue;
        } catch (const std::exception& error) {
            ReportError(download.Url, fmt::format("Failed downloading ({})", error.what()));
        }
        OnItemLoaded(item);
    }
}

void CdnItem::OnItemLoaded(const CdnConfiguration& item) {
    // Set before the loop, as a listener that registers during it is served from `current`.
    current = item;
    // One that registers meanwhile is served by its registration.
    const size_t count = listeners.size();
    for (size_t index = 0; index < count; ++index)
        Deliver(listeners[index], item, "");
}

void CdnItem::Deliver(const Listener& listener, const CdnConfiguration& item, const std::string& reportedSha256) {
    // An item without a record leads to the default with no report here: either nothing has been
    // loaded yet, or the failed download was already reported.
    if (item.JsonObject) {
        if (listener.Apply(item.JsonObject))
            return PostEvent(
                CdnConfigSuccess{.ItemType = name, .RequestedResourceUrl = item.Url, .Sha256sum = reportedSha256});
        ReportError(item.Url, "Failed updating item config");
        // Logged once for this address, though the event above is posted at each refusal.
        WarnOfListFault(name, item.Url, "it breaks its limits");
    }
    listener.ApplyDefault(defaultRecord);
}

void CdnItem::ReportError(const std::string& url, const std::string& reason) const {
    PostEvent(CdnConfigError{.ItemType = name, .RequestedResourceUrl = url, .ReasonForFailure = reason});
}

} // namespace Quenlo::Orvane
