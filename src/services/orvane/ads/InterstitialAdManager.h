#pragma once

#include "core/events/Event.h"
#include "services/orvane/ads/ScreenTransition.h"

namespace Quenlo::Pendra {
class IDialogsPlugin;
}

namespace Quenlo::Orvane {

class AdManager;

/// Keeps one full-screen ad prepared, shows it between two screens, and reports the chances that were missed.
class InterstitialAdManager : public Trackable {
public:
    /// The game's rule, asked in every frame in which an ad could be loaded. Without one, it always is.
    Delegate<bool()> CanPrepare;
    /// The ad that was shown has closed, or the native side called it off.
    Event<> OnInterstitialEnded;

    InterstitialAdManager(const Ref<AdManager>& adManager, Pendra::IDialogsPlugin& dialogsPlugin);

    /// False from the moment the prepared ad is shown.
    bool IsAdReady() const;
    /// Absent when an ad is ready.
    std::optional<std::string> CannotShowReason() const;

    /// Does not check that an ad is ready.
    void ShowInterstitial(const ScreenTransition& transition);
    /// The same miss twice in a row is reported once.
    void ReportOpportunityMissReason(const ScreenTransition& transition, const std::string& reason);

private:
    struct Miss {
        ScreenTransition Transition;
        std::string Reason;

        bool operator==(const Miss&) const = default;
    };

    void OnUpdate();
    void OnStatusChanged(bool isReady);
    void OnNativeDialogCanceled();

    Ref<AdManager> adManager;
    bool adPreparing = false;
    bool adReady = false;
    /// Set while the ad is on screen.
    std::optional<ScreenTransition> shownTransition;
    std::optional<Miss> lastMiss;
};

} // namespace Quenlo::Orvane
