#pragma once

#include "core/events/Event.h"

#include <optional>
#include <string>
#include <vector>

namespace Quenlo::Orvane {

class AdManager;
class BackendConfigurationManager;
struct CommonBackendConfiguration;

/// The native banner: whether it shows, how much room it takes and which screens may have it. The game decides when.
class BannerAdManager : public Trackable {
public:
    /// Carries the house ad's id.
    Event<const std::string&> OnOfflineBannerAdClicked;
    /// Each carries what the getter of that size now gives.
    Event<int> OnAdHeightChanged;
    Event<int> OnAdWidthChanged;

    /// The default screens hold while the backend's document lists none, not even an empty list.
    BannerAdManager(const Ref<AdManager>& adManager, BackendConfigurationManager& backendConfigurationManager,
                    std::vector<std::string> defaultStatesWithBannersAllowed);

    bool GetBannerEnabled() const;
    /// It cannot be switched on while ads are disabled.
    void SetBannerEnabled(bool enabled);

    /// Zero while there is no banner.
    int GetBannerHeightInPx() const { return GetEffectiveSize(height); }
    int GetBannerWidthInPx() const { return GetEffectiveSize(width); }

    bool IsBannerAllowedInState(std::string_view screenName) const;

private:
    /// In pixels.
    struct Size {
        int Reported = 0;
        std::optional<int> Announced;
    };

    int GetEffectiveSize(const Size& size) const;
    void SetReportedSize(Size& size, int pixels, const Event<int>& onChanged);
    void AnnounceIfChanged(Size& size, const Event<int>& onChanged);
    void UpdateBackendData(const std::shared_ptr<CommonBackendConfiguration>& configuration);

    Ref<AdManager> adManager;
    std::vector<std::string> defaultStatesWithBannersAllowed;
    std::vector<std::string> statesWithBannersAllowed;
    bool bannerEnabled = false;
    Size height;
    Size width;
};

} // namespace Quenlo::Orvane
