#pragma once

#include "core/events/Event.h"

#include <memory>

namespace Quenlo::Pendra {
class IBigQueryPlugin;
}

namespace Quenlo::Orvane {

class BackendConfigurationManager;
struct CommonBackendConfiguration;

/// Connects analytics events to the native uploader, keeps their active groups as the backend lists them, and asks for
/// an upload at the start and on every resume. It must exist before the first event is posted.
class BigQueryManager : public Trackable {
public:
    /// Raised for every configuration that is applied.
    Event<> OnActiveGroupsChanged;

    BigQueryManager(Ref<Pendra::IBigQueryPlugin> bigQueryPlugin,
                    BackendConfigurationManager& backendConfigurationManager);

private:
    void ApplyActiveGroups(const std::shared_ptr<CommonBackendConfiguration>& configuration);
    void RequestUpload();

    Ref<Pendra::IBigQueryPlugin> plugin;
};

} // namespace Quenlo::Orvane
