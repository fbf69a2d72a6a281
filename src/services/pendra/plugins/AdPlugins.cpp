/*
 * Binds the native ad messages to the events and the stored flag of the three ad plugins.
 */
#include "services/pendra/plugins/AdPlugins.h"

#include "services/pendra/Messages.h"

namespace Quenlo::Pendra {

using namespace Messages;

void AdPlugin::Describe(FieldTable<AdPlugin>& table) {
    // This fills the same field that `GetAdsEnabled` reads through `AskOnce`, so once the message
    // has come, no native question is needed.
    Store(table, "_OnAdsEnabled", &AdPlugin::adsEnabled);
    Relay(table, "_SetBannerAdHeight", &AdPlugin::OnBannerAdHeightChanged);
    Relay(table, "_SetBannerAdWidth", &AdPlugin::OnBannerAdWidthChanged);
    Relay(table, "_OnOfflineBannerAdClicked", &AdPlugin::OnOfflineBannerAdClicked);
    // Two messages feed one event: loaded raises true and closed raises false, whatever their
    // text.
    Relay(table, "_OnInterstitialAdLoaded", &AdPlugin::OnInterstitialAdStatusChanged, true);
    Relay(table, "_OnInterstitialAdClosed", &AdPlugin::OnInterstitialAdStatusChanged, false);
}

void VideoAdPlugin::Describe(FieldTable<VideoAdPlugin>& table) {
    Relay(table, "_OnRewardedAdLoaded", &VideoAdPlugin::OnRewardedAdLoaded);
    Relay(table, "_OnRewardedAdClosed", &VideoAdPlugin::OnRewardedAdClosed);
}

void DialogsPlugin::Describe(FieldTable<DialogsPlugin>& table) {
    Relay(table, "_NativeDialogCancelled", &DialogsPlugin::OnNativeDialogCanceled);
}

} // namespace Quenlo::Pendra
