#pragma once

#include "core/events/Delegate.h"
#include "services/orvane/backend/CommonBackendConfiguration.h"
#include "services/orvane/purchases/StoreRecords.h"

#include <map>

namespace Quenlo::Pendra {
class IStorePlugin;
}

namespace Quenlo::Orvane {

class BackendConfigurationManager;

/// What one source last said about the packs, by store id. An entry without an id is skipped; of two with one id the
/// later counts.
template <class Pack>
class PackCatalog : public Trackable {
public:
    /// Called after the packs were replaced, unless there were none and are none.
    Callback<> OnChange;

    /// Whether the source has been heard from. It never turns false again.
    bool IsReady() const { return isReady; }

    /// Null for a pack that the source does not list. Good until the next change.
    const Pack* GetPack(const std::string& iapPackId) const {
        const auto entry = iapPackMap.find(iapPackId);
        return entry != iapPackMap.end() ? &entry->second : nullptr;
    }

protected:
    void Replace(const RemoteList<Pack>& packs);

    bool isReady = false;

private:
    std::map<std::string, Pack> iapPackMap;
};

/// The store's prices. It is ready after the store's first answer, even an empty or unreadable one.
class StoreIapPackManager : public PackCatalog<StoreIapPack> {
public:
    explicit StoreIapPackManager(Pendra::IStorePlugin& storePlugin);

private:
    void OnStoreDataLoad(const std::string& data);
};

/// What each pack grants, from the backend's configuration. It is ready once a document has listed a pack.
class BackendIapPackManager : public PackCatalog<BackendIapPack> {
public:
    explicit BackendIapPackManager(BackendConfigurationManager& backendConfigurationManager);

private:
    void UpdateGridData(const std::shared_ptr<CommonBackendConfiguration>& configuration);
};

} // namespace Quenlo::Orvane
