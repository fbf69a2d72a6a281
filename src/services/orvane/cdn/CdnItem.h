#pragma once

#include "services/orvane/cdn/ConfigurationCache.h"

#include <deque>
#include <typeindex>

namespace Quenlo::Orvane {

/// One type of content-delivery item: its listeners, and the way from what the backend names to what they get.
/// Downloads run one after another. None is retried until a later document names it again.
class CdnItem : public Trackable {
public:
    using Record = std::shared_ptr<void>;

    struct Download {
        std::string Url;
        std::string Sha256;
    };

    struct Listener {
        std::type_index RecordType;
        ConfigurationCache::Parser Parser;
        /// False rejects the record.
        Delegate<bool(const Record&)> Apply;
        Callback<const Record&> ApplyDefault;
    };

    /// The document that ships with the game.
    std::optional<std::string> DefaultDocument;

    CdnItem(std::string_view name, const Ref<ConfigurationCache>& cache) : name(name), cache(cache) {}

    /// Gives the listener the best record at hand. Throws without a default, or when record types differ.
    void AddListener(const Listener& listener);

    /// Takes the item from the cache or downloads it. Until somebody listens it is only noted.
    void Override(const Download& download);
    void ReturnToDefault() { OnItemLoaded({}); }

private:
    bool UpdateItemsCache(const Download& download);
    std::optional<CdnConfiguration> FindInCache(const std::string& url);
    Task<> ProcessQueuedDownloads();
    void OnItemLoaded(const CdnConfiguration& item);
    void Deliver(const Listener& listener, const CdnConfiguration& item, const std::string& reportedSha256);
    void ReportError(const std::string& url, const std::string& reason) const;

    std::string name;
    Ref<ConfigurationCache> cache;
    /// Listeners may add to it, so entries must not move.
    std::deque<Listener> listeners;
    Record defaultRecord;
    /// What the listeners were last offered; it has no record while they are at the default.
    CdnConfiguration current;
    std::optional<Download> downloadWaitingOnRegister;
    /// The first is the one in progress.
    std::deque<Download> pendingUpdates;
};

} // namespace Quenlo::Orvane
