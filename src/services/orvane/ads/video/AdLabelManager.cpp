/*
 * Maps each video placement to the button style that the backend configuration gives it. The map
 * is rebuilt when a configuration carries a label list, and lookups read it.
 */
#include "services/orvane/ads/video/AdLabelManager.h"

#include "services/orvane/backend/BackendConfigurationManager.h"
#include "services/orvane/backend/CommonBackendConfiguration.h"

namespace Quenlo::Orvane {
namespace {

// An absent type equals none of these strings, so it gets the default style, as an unknown one
// does.
VideoButtonStyle StyleOf(const std::optional<std::string>& labelType) {
    if (labelType == "caru")
        return VideoButtonStyle::Caru;
    if (labelType == "ad" || labelType == "on")
        return VideoButtonStyle::AdLabel;
    if (labelType == "caru_ad")
        return VideoButtonStyle::CaruAdLabel;
    return VideoButtonStyle::Default;
}

} // namespace

AdLabelManager::AdLabelManager(BackendConfigurationManager& backendConfigurationManager) {
    backendConfigurationManager.RegisterAndTriggerConfigurationChanged<CommonBackendConfiguration>(
        {this, &AdLabelManager::UpdateGridConfig});
}

VideoButtonStyle AdLabelManager::GetVideoButtonStyle(const std::string& placementKey) const {
    const auto label = adLabelMap.find(placementKey);
    // Uses find, so asking for an unknown placement adds no entry.
    return label == adLabelMap.end() ? VideoButtonStyle::Default : label->second;
}

void AdLabelManager::UpdateGridConfig(const std::shared_ptr<CommonBackendConfiguration>& configuration) {
    // Without a list the earlier labels stay in force, whereas an empty list clears them.
    if (!configuration->Ext || !configuration->Ext->AdLabelPlacementConfiguration)
        return;
    adLabelMap.clear();
    // Entries without an id are skipped, and of two with the same id the later wins.
    for (const auto& label : *configuration->Ext->AdLabelPlacementConfiguration)
        if (label && label->Id)
            adLabelMap[*label->Id] = StyleOf(label->Type);
}

} // namespace Quenlo::Orvane
