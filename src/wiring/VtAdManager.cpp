/*
 * Decides when banners and interstitials may appear. The constructor hooks the manager into both
 * the interstitial manager and the screen stack, so all later work starts from their callbacks. A
 * change of the top screen sets the banner on or off, while a question from the interstitial
 * manager is answered from a result cached for a second.
 */
#include "wiring/VtAdManager.h"

#include "core/containers/IsListed.h"
#include "engine/scene/Time.h"
#include "services/orvane/ads/BannerAdManager.h"
#include "services/orvane/ads/InterstitialAdManager.h"
#include "services/orvane/pop_ups/PopUp.h"
#include "shell/screen_stack/ScreenMachine.h"

namespace Quenlo::Vantrel {
namespace {

constexpr double SecondsBetweenPacingChecks = 1;

/// Dialogs that leave the banner as the screen below them has it.
constexpr std::string_view StatesWithParentStateSetting[] = {"LootBoxProbabilitiesState", "ExitGameState",
                                                             "NoInternetConnectionState", "VideoNotAvailableState",
                                                             "NotEnoughHardCurrencyState"};

std::string GetDecidingScreenName(const StateStack& stack, const IStateBase& top) {
    const std::shared_ptr<IStateBase> below = stack.GetStateBelowCurrentOne();
    // Only one level is looked down. "ExitGameState" over "MainState" is judged as "MainState",
    // but with nothing below it, it is judged by its own name.
    const bool followsParent = IsListed(StatesWithParentStateSetting, top.Id);
    return followsParent && below ? below->Id : top.Id;
}

} // namespace

VtAdManager::VtAdManager(std::unique_ptr<IAdConditions> conditions, ScreenMachine& screenMachine,
                         const Ref<Orvane::BannerAdManager>& bannerAdManager,
                         Orvane::InterstitialAdManager& interstitialAdManager,
                         const Ref<Orvane::PopUp>& interstitialPopUpConfig)
    : conditions(std::move(conditions)), bannerAdManager(bannerAdManager),
      interstitialPopUpConfig(interstitialPopUpConfig) {
    interstitialAdManager.CanPrepare = {this, &VtAdManager::CanPrepareInterstitial};
    screenMachine.GetStackDelegates().push_back(this);
}

std::vector<std::string> VtAdManager::GetDefaultStatesWithBannersAllowed() {
    return {"GameOverState", "LootBoxesState", "MainState", "TimeMachineState", "CharacterSelectionState"};
}

void VtAdManager::OnCurrentStateDidChange(const StateStack& stack, IStateBase& newState) {
    bannerAdManager->SetBannerEnabled(ShouldShowBanner(GetDecidingScreenName(stack, newState)));
}

bool VtAdManager::ShouldShowBanner(const std::string& screenName) const {
    // Each of these is enough to hide the banner, whatever the tutorial's progress.
    if (ForceHideBanners || !conditions->HasBanners() || !bannerAdManager->IsBannerAllowedInState(screenName))
        return false;
    // Two separate stretches count as tutorial: up to the time machine's upgrade, and later while
    // the skin waits to be put on.
    const bool isTutorialRunning =
        !conditions->IsTimeMachineUpgraded() || conditions->IsTutorialSkinWaitingToBeEquipped();
    return !isTutorialRunning && !conditions->IsPreferenceCollectionReady();
}

bool VtAdManager::CanPrepareInterstitial() {
    if (!conditions->HasInterstitials())
        return false;
    const double now = Engine::Time::GetRealtimeSinceStartup();
    // The pop-up is asked at most once a second, and calls in between repeat its last answer. With
    // the initial values of 0 and false, the answer is false during the first second after
    // start-up.
    if (now >= lastPrepareInterstitialTime + SecondsBetweenPacingChecks) {
        lastPrepareInterstitialTime = now;
        lastPrepareInterstitialValue = interstitialPopUpConfig->CanPrepare();
    }
    return lastPrepareInterstitialValue;
}

} // namespace Quenlo::Vantrel
