#pragma once

#include "services/pendra/Plugin.h"

namespace Quenlo::Pendra {

/// The ads switch, the banner and interstitials.
class IAdPlugin {
public:
    /// Whether an interstitial is ready: true once one is loaded, false once it has closed.
    Event<bool> OnInterstitialAdStatusChanged;
    /// Carries the house ad's id.
    Event<const std::string&> OnOfflineBannerAdClicked;
    /// In pixels.
    Event<int> OnBannerAdHeightChanged;
    Event<int> OnBannerAdWidthChanged;

    virtual ~IAdPlugin() = default;

    /// Asked once; after that the native side announces changes.
    virtual bool GetAdsEnabled() = 0;
    virtual void SetBannerAdVisible(bool visible) = 0;
    virtual void LoadInterstitialAd() = 0;
    virtual void ShowInterstitialAd() = 0;
};

/// Rewarded videos.
class IVideoAdPlugin {
public:
    Event<> OnRewardedAdLoaded;
    /// Carries the outcome as JSON.
    Event<const std::string&> OnRewardedAdClosed;

    virtual ~IVideoAdPlugin() = default;

    virtual void LoadRewardedAd() = 0;
    virtual void ShowRewardedAd() = 0;
};

/// Tells when the native side calls off a full-screen ad that it was asked to show.
class IDialogsPlugin {
public:
    Event<> OnNativeDialogCanceled;

    virtual ~IDialogsPlugin() = default;
};

class AdPlugin final : public Plugin, public IAdPlugin {
    QN_TYPE(AdPlugin, Plugin);

    static constexpr std::string_view ActivityGetter = "getAdManager";

    AdPlugin() : Plugin(ActivityGetter) {}

    bool GetAdsEnabled() override { return AskOnce(adsEnabled, "isAdsEnabled"); }
    void SetBannerAdVisible(bool visible) override { Call("setBannerAdVisible", {visible}); }
    void SetBannerAdPosition(int position) { Call("setBannerAdPosition", {position}); }
    void LoadInterstitialAd() override { Call("loadInterstitialAd"); }
    void ShowInterstitialAd() override { Call("showInterstitialAd"); }

    static void Describe(FieldTable<AdPlugin>& table);

private:
    std::optional<bool> adsEnabled;
};

class VideoAdPlugin final : public Plugin, public IVideoAdPlugin {
    QN_TYPE(VideoAdPlugin, Plugin);

    VideoAdPlugin() : Plugin(AdPlugin::ActivityGetter) {}

    void LoadRewardedAd() override { Call("loadRewardedAd"); }
    void ShowRewardedAd() override { Call("showRewardedAd"); }

    static void Describe(FieldTable<VideoAdPlugin>& table);
};

class DialogsPlugin final : public Plugin, public IDialogsPlugin {
    QN_TYPE(DialogsPlugin, Plugin);

    static void Describe(FieldTable<DialogsPlugin>& table);
};

} // namespace Quenlo::Pendra
