/*
 * Runs one interstitial at a time through a cycle driven by the frame update: load, become ready,
 * show, end. The plugin's status change drives it on, and a cancelled native dialog is fed into
 * the same path. The transition kept while an ad is shown tells the end of an ad from a failed
 * load.
 */
#include "services/orvane/ads/InterstitialAdManager.h"

#include "services/orvane/ads/AdEvents.h"
#include "services/orvane/ads/AdManager.h"
#include "services/orvane/lifecycle/LifecycleEventHandler.h"

namespace Quenlo::Orvane {

InterstitialAdManager::InterstitialAdManager(const Ref<AdManager>& adManager, Pendra::IDialogsPlugin& dialogsPlugin)
    : adManager(adManager) {
    adManager->AdPlugin->OnInterstitialAdStatusChanged.Add(this, &InterstitialAdManager::OnStatusChanged);
    dialogsPlugin.OnNativeDialogCanceled.Add(this, &InterstitialAdManager::OnNativeDialogCanceled);
    LifecycleEventHandler::RegisterOnUpdate({this, &InterstitialAdManager::OnUpdate});
}

bool InterstitialAdManager::IsAdReady() const {
    return adManager->GetAdsEnabled() && adReady && !shownTransition;
}

std::optional<std::string> InterstitialAdManager::CannotShowReason() const {
    if (IsAdReady())
        return std::nullopt;
    return "not-ready";
}

void InterstitialAdManager::ShowInterstitial(const ScreenTransition& transition) {
    PostEvent(AdsInterstitialTransition{transition.From, transition.To});
    // Set before the plugin is called, so that a status change raised during the call already
    // finds an ad being shown.
    shownTransition = transition;
    adManager->AdPlugin->ShowInterstitialAd();
}

void InterstitialAdManager::ReportOpportunityMissReason(const ScreenTransition& transition, const std::string& reason) {
    const Miss miss{transition, reason};
    // Only the latest miss is remembered: A, A, B, A posts three events.
    if (std::exchange(lastMiss, miss) != miss)
        PostEvent(
            AdsInterstitialOpportunityFail{transition.From.value_or("") + "_" + transition.To.value_or(""), reason});
}

void InterstitialAdManager::OnUpdate() {
    // A load that ends as not ready clears adPreparing, so a later update tries again.
    if (!adManager->GetAdsEnabled() || adPreparing || adReady || (CanPrepare && !CanPrepare()))
        return;
    adPreparing = true;
    adManager->AdPlugin->LoadInterstitialAd();
}

void InterstitialAdManager::OnStatusChanged(bool isReady) {
    adReady = isReady;
    adPreparing = false;
    // Emptied before the event is raised, so handlers no longer see an ad being shown.
    if (!isReady && std::exchange(shownTransition, std::nullopt))
        OnInterstitialEnded.Raise();
}

void InterstitialAdManager::OnNativeDialogCanceled() {
    if (!shownTransition)
        return;
    ReportOpportunityMissReason(*shownTransition, "canceled-by-native");
    // Forgotten at once, so that the next cancel is posted even if it is for the same transition.
    lastMiss.reset();
    OnStatusChanged(/*isReady=*/false);
}

} // namespace Quenlo::Orvane
