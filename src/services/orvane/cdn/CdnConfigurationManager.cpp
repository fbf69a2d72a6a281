/*
 * Chooses between override and shipped default for each content-delivery item. The constructor
 * makes one item per enumeration member, hands out the shipped documents, then listens to the
 * backend configuration. Each configuration with an item list overrides the items it names
 * properly and returns the other registered ones to their defaults. The items share one cache, and
 * `registeredItems` refers to items in the map, whose nodes do not move.
 */
#include "services/orvane/cdn/CdnConfigurationManager.h"

#include "core/containers/IsListed.h"
#include "core/text/Strings.h"
#include "services/orvane/backend/BackendConfigEvents.h"
#include "services/orvane/backend/BackendConfigurationManager.h"
#include "services/orvane/backend/CommonBackendConfiguration.h"
#include "services/orvane/cdn/CdnConfigEvents.h"
#include "services/orvane/cdn/CdnConfigurations.h"

#include <fmt/format.h>

namespace Quenlo::Orvane {

CdnConfigurationManagerBase::CdnConfigurationManagerBase(const EnumTable& itemTypes,
                                                         BackendConfigurationManager& backendConfigurationManager,
                                                         const CdnConfigurations& cdnConfigurations,
                                                         TimeSpan fetchTimeout)
    : backendConfigCache(fetchTimeout) {
    for (const EnumTable::Member& type : itemTypes.GetMembers())
        itemsByType.try_emplace(type.Name, type.Name, backendConfigCache);

    for (const CdnConfigurations::Configuration& shipped : cdnConfigurations.Configurations) {
        CdnItem* item = FindItem(shipped.Name);
        if (!item)
            throw ArgumentException(fmt::format("There is no content-delivery item \"{}\"", shipped.Name));
        // Of two shipped items with one name, the later wins.
        item->DefaultDocument = shipped.ConfigurationJson;
    }
    // Comes last, because the call may run `UpdateGridConfig` at once, which needs the items and
    // their defaults.
    backendConfigurationManager.RegisterAndTriggerConfigurationChanged<CommonBackendConfiguration>(
        {this, &CdnConfigurationManagerBase::UpdateGridConfig});
}

void CdnConfigurationManagerBase::Register(std::string_view type, const CdnItem::Listener& listener) {
    const Ref<CdnItem> item = itemsByType.at(type);
    // Throws for an item without a default, before that item is listed as registered.
    item->AddListener(listener);
    if (!IsListed(registeredItems, item))
        registeredItems.push_back(item);
}

CdnItem* CdnConfigurationManagerBase::FindItem(std::string_view type) {
    const auto entry = itemsByType.find(type);
    return entry != itemsByType.end() ? &entry->second : nullptr;
}

void CdnConfigurationManagerBase::UpdateGridConfig(const std::shared_ptr<CommonBackendConfiguration>& configuration) {
    if (!configuration->CdnItemConfigurations)
        return;
    // Starts with all registered items and loses the overridden ones. With maps, shop and news
    // registered, and a list naming maps and a shop without a digest, only maps is erased; shop
    // and news return to default.
    std::vector<Ref<CdnItem>> nonOverridden = registeredItems;
    for (const std::shared_ptr<CdnItemConfiguration>& entry : *configuration->CdnItemConfigurations) {
        if (const Ref<CdnItem> item = entry ? CheckEntry(*entry) : nullptr) {
            std::erase(nonOverridden, item);
            // `CheckEntry` has made sure of both values. An item without listeners keeps the
            // download until one registers.
            item->Override({*entry->Url, *entry->Sha});
        }
    }
    for (const Ref<CdnItem>& item : nonOverridden)
        item->ReturnToDefault();
}

/// The item that a complete entry names. Any other entry is reported, and gives null.
CdnItem* CdnConfigurationManagerBase::CheckEntry(const CdnItemConfiguration& entry) {
    // A missing type is looked up and quoted as empty text, but posted as "null".
    const std::string type = entry.Type.value_or("");
    CdnItem* item = FindItem(type);
    std::string fault;
    if (!item)
        fault = "Type is not registered ";
    else if (IsBlank(entry.Sha.value_or("")))
        fault = "No sha provided for ";
    else if (entry.Url.value_or("").empty())
        fault = "No url provided for ";
    else
        return item;

    PostEvent(CdnConfigError{.ItemType = entry.Type.value_or("null"),
                             .RequestedResourceUrl = entry.Url.value_or("null"),
                             .ReasonForFailure = fault + type});
    WarnOfDocumentFault("cIsCs: " + fault + type);
    return nullptr;
}

} // namespace Quenlo::Orvane
