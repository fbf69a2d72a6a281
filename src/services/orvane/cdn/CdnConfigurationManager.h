#pragma once

#include "core/json/Json.h"
#include "services/orvane/cdn/CdnItem.h"

namespace Quenlo::Orvane {

class BackendConfigurationManager;
class CdnConfigurations;
struct CdnItemConfiguration;
struct CommonBackendConfiguration;

/// How a consumer receives one item. Records are shared by all its listeners, and may be kept.
template <class TConfig>
struct ItemConfigListener {
    /// Applies a downloaded or cached item. False rejects it, and the default follows.
    Delegate<bool(const std::shared_ptr<TConfig>&)> UpdateItemConfig;
    Callback<const std::shared_ptr<TConfig>&> UpdateItemConfigToDefault;
};

/// Serves configuration that is too large for the backend's document, which only names an address and a digest for it.
/// Listeners get the cached copy if it came from that address, else a checked download, else the shipped default.
/// This is everything that does not depend on the game's items; make a `CdnConfigurationManager<T>`.
class CdnConfigurationManagerBase : public Trackable {
protected:
    CdnConfigurationManagerBase(const EnumTable& itemTypes, BackendConfigurationManager& backendConfigurationManager,
                                const CdnConfigurations& cdnConfigurations, TimeSpan fetchTimeout);

    void Register(std::string_view type, const CdnItem::Listener& listener);

private:
    CdnItem* FindItem(std::string_view type);
    void UpdateGridConfig(const std::shared_ptr<CommonBackendConfiguration>& configuration);
    CdnItem* CheckEntry(const CdnItemConfiguration& entry);

    ConfigurationCache backendConfigCache;
    std::map<std::string_view, CdnItem> itemsByType;
    /// Those that have listeners, in the order of their first.
    std::vector<Ref<CdnItem>> registeredItems;
};

/// The content-delivery manager of a game whose items are the members of the enumeration `T`.
template <class T>
class CdnConfigurationManager final : public CdnConfigurationManagerBase {
public:
    /// Throws `ArgumentException` for a default item whose name is no member of `T`.
    CdnConfigurationManager(BackendConfigurationManager& backendConfigurationManager,
                            const CdnConfigurations& cdnConfigurations,
                            TimeSpan fetchTimeout = ConfigurationCache::DefaultFetchTimeout)
        : CdnConfigurationManagerBase(EnumTableOf<T>(), backendConfigurationManager, cdnConfigurations, fetchTimeout) {}

    /// Calls the listener at once, and again whenever the item changes. Throws when the item has no readable default.
    template <class TConfig>
    void RegisterAndTriggerItemConfigListener(const ItemConfigListener<TConfig>& listener, T type) {
        using Record = CdnItem::Record;
        const auto parse = [](std::string_view text) -> Record { return FromJson<std::shared_ptr<TConfig>>(text); };
        const auto apply = [listener](const Record& record) {
            return listener.UpdateItemConfig(std::static_pointer_cast<TConfig>(record));
        };
        const auto applyDefault = [listener](const Record& record) {
            listener.UpdateItemConfigToDefault(std::static_pointer_cast<TConfig>(record));
        };
        Register(EnumName(type), {typeid(TConfig), parse, apply, applyDefault});
    }
};

} // namespace Quenlo::Orvane
