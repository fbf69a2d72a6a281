#pragma once

#include "shell/screen_stack/Observers.h"

#include <memory>
#include <string>

namespace Quenlo {
class ScreenMachine;
}

namespace Quenlo::Orvane {
class BannerAdManager;
class InterstitialAdManager;
class PopUp;
} // namespace Quenlo::Orvane

namespace Quenlo::Vantrel {

/// What the ad policy needs to know about the store and the player. It asks anew for every decision.
class IAdConditions {
public:
    virtual ~IAdConditions() = default;

    /// Of the current store's configuration.
    virtual bool HasBanners() const = 0;
    virtual bool HasInterstitials() const = 0;
    /// A consent dialog is waiting to be shown.
    virtual bool IsPreferenceCollectionReady() const = 0;
    /// The tutorial step `TimeMachineUpgraded` is done.
    virtual bool IsTimeMachineUpgraded() const = 0;
    /// The tutorial skin is presentable, and `TutorialSkinEquipped` is the next tutorial step.
    virtual bool IsTutorialSkinWaitingToBeEquipped() const = 0;
};

/// The game's ad policy: shows or hides the banner at every change of the top screen, and only then, and tells the
/// interstitial manager when it may prepare an ad.
class VtAdManager : public Trackable, public IStateStackDelegate {
public:
    bool ForceHideBanners = false;

    /// `interstitialPopUpConfig` is the pacing of "InterstitialState", which a pop-up manager has initialised.
    VtAdManager(std::unique_ptr<IAdConditions> conditions, ScreenMachine& screenMachine,
                const Ref<Orvane::BannerAdManager>& bannerAdManager,
                Orvane::InterstitialAdManager& interstitialAdManager,
                const Ref<Orvane::PopUp>& interstitialPopUpConfig);

    static std::vector<std::string> GetDefaultStatesWithBannersAllowed();

    void OnCurrentStateDidChange(const StateStack& stack, IStateBase& newState) override;

private:
    bool ShouldShowBanner(const std::string& screenName) const;
    bool CanPrepareInterstitial();

    std::unique_ptr<IAdConditions> conditions;
    Ref<Orvane::BannerAdManager> bannerAdManager;
    Ref<Orvane::PopUp> interstitialPopUpConfig;
    bool lastPrepareInterstitialValue = false;
    /// Real seconds since start-up.
    double lastPrepareInterstitialTime = 0;
};

} // namespace Quenlo::Vantrel
