/*
 * Sets up the shared event settings and asks the plugin to upload. Each configuration that arrives
 * replaces the active groups, which decide whether on-demand events built from then on are kept.
 */
#include "services/orvane/analytics/BigQueryManager.h"

#include "core/text/Strings.h"
#include "services/orvane/analytics/BigQueryEventBuilder.h"
#include "services/orvane/backend/BackendConfigurationManager.h"
#include "services/orvane/backend/CommonBackendConfiguration.h"
#include "services/orvane/lifecycle/LifecycleEventHandler.h"
#include "services/pendra/plugins/BackendPlugins.h"

namespace Quenlo::Orvane {

BigQueryManager::BigQueryManager(Ref<Pendra::IBigQueryPlugin> bigQueryPlugin,
                                 BackendConfigurationManager& backendConfigurationManager)
    : plugin(std::move(bigQueryPlugin)) {
    // Set before anything is registered, so that an event posted from a callback finds the plugin.
    // The member is used because the parameter has been moved from.
    BigQueryEventBuilder::GetSettings().BigQueryPlugin = plugin;
    backendConfigurationManager.RegisterAndTriggerConfigurationChanged<CommonBackendConfiguration>(
        {this, &BigQueryManager::ApplyActiveGroups});
    RequestUpload();
    LifecycleEventHandler::RegisterOnResume({this, &BigQueryManager::RequestUpload});
}

void BigQueryManager::ApplyActiveGroups(const std::shared_ptr<CommonBackendConfiguration>& configuration) {
    auto& activeGroups = BigQueryEventBuilder::GetSettings().ActiveGroupIds;
    // The list is replaced, not merged: a configuration without one leaves no group active, and
    // on-demand events are dropped. Blank names are skipped and duplicates collapse in the set.
    activeGroups.clear();
    if (configuration->ActiveBqEventGroups)
        for (const std::string& group : *configuration->ActiveBqEventGroups)
            if (!IsBlank(group))
                activeGroups.insert(group);
    OnActiveGroupsChanged.Raise();
}

void BigQueryManager::RequestUpload() {
    plugin->SendEventsToBackend(/*forceNotEnough=*/false, /*forceNoGrid=*/true);
}

} // namespace Quenlo::Orvane
