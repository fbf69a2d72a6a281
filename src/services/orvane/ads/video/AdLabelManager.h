#pragma once

#include "core/object/Trackable.h"
#include "services/orvane/ads/video/VideoAdStatus.h"

#include <map>
#include <string>

namespace Quenlo::Orvane {

class BackendConfigurationManager;
struct CommonBackendConfiguration;

/// The style of each placement's video button, as the last document that listed any has it.
class AdLabelManager : public Trackable {
public:
    explicit AdLabelManager(BackendConfigurationManager& backendConfigurationManager);

    VideoButtonStyle GetVideoButtonStyle(const std::string& placementKey) const;

private:
    void UpdateGridConfig(const std::shared_ptr<CommonBackendConfiguration>& configuration);

    std::map<std::string, VideoButtonStyle> adLabelMap;
};

} // namespace Quenlo::Orvane
