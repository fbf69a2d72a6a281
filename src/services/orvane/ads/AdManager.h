#pragma once

#include "services/pendra/plugins/AdPlugins.h"

namespace Quenlo::Orvane {

/// Whether the native side allows banners and interstitials at all.
class AdManager : public Trackable {
public:
    const Ref<Pendra::IAdPlugin> AdPlugin;

    explicit AdManager(Ref<Pendra::IAdPlugin> adPlugin) : AdPlugin(std::move(adPlugin)) {}

    bool GetAdsEnabled() const { return AdPlugin->GetAdsEnabled(); }
};

} // namespace Quenlo::Orvane
