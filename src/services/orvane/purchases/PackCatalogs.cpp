/*
 * Fills the two catalogues, one from the store's JSON answer and one from the backend's
 * configuration. Both hand their whole list to Replace, which swaps the contents and then calls
 * OnChange, so a listener already sees the new packs.
 */
#include "services/orvane/purchases/PackCatalogs.h"

#include "core/json/TryFromJson.h"
#include "services/orvane/backend/BackendConfigurationManager.h"
#include "services/pendra/plugins/StorePlugin.h"

namespace Quenlo::Orvane {

template <class Pack>
void PackCatalog<Pack>::Replace(const RemoteList<Pack>& packs) {
    std::map<std::string, Pack> listed;
    if (packs)
        for (const std::shared_ptr<Pack>& pack : *packs)
            if (pack && pack->Id)
                listed[*pack->Id] = *pack;
    // Nothing before and nothing now is no change, and readiness is left alone. A list that
    // becomes empty does pass, so listeners learn that its packs are gone.
    if (listed.empty() && iapPackMap.empty())
        return;
    iapPackMap = std::move(listed);
    isReady = true;
    OnChange();
}

StoreIapPackManager::StoreIapPackManager(Pendra::IStorePlugin& storePlugin) {
    storePlugin.OnStoreDataLoad.Add(this, &StoreIapPackManager::OnStoreDataLoad);
}

void StoreIapPackManager::OnStoreDataLoad(const std::string& data) {
    // Set here because Replace returns before doing so when an empty answer meets an empty
    // catalogue.
    isReady = true;
    // Unreadable data empties the catalogue: nothing is sold at a price that may be out of date.
    Replace(TryFromJson<std::vector<std::shared_ptr<StoreIapPack>>>(data));
}

BackendIapPackManager::BackendIapPackManager(BackendConfigurationManager& backendConfigurationManager) {
    // This can call UpdateGridData during construction, before an owner has been able to set
    // OnChange.
    backendConfigurationManager.RegisterAndTriggerConfigurationChanged<CommonBackendConfiguration>(
        {this, &BackendIapPackManager::UpdateGridData});
}

void BackendIapPackManager::UpdateGridData(const std::shared_ptr<CommonBackendConfiguration>& configuration) {
    Replace(configuration->Ext ? configuration->Ext->IapPacks : std::nullopt);
}

} // namespace Quenlo::Orvane
