/*
 * Runs the ad policy against a recorded native side: Deliver plays messages from it, and Count
 * tells which calls reached it. The policy combines the conditions, the current screen and the
 * pacing pop-up to steer the banner and the interstitials. The banner is decided when the screen
 * changes, whereas loading an interstitial is reconsidered as time passes.
 */
#include "services/orvane/ads/AdManager.h"
#include "services/orvane/ads/BannerAdManager.h"
#include "services/orvane/ads/InterstitialAdManager.h"
#include "services/orvane/analytics/BigQueryEventBuilder.h"
#include "services/orvane/pop_ups/PopUp.h"
#include "shell/screen_stack/ScreenMachine.h"
#include "support/PlainScreen.h"
#include "support/ServicesTest.h"
#include "wiring/VtAdManager.h"

namespace Quenlo::Vantrel {
namespace {

using namespace Orvane;
using testing::ElementsAre;

// The defaults are the one combination that lets banners show, so a test can flip a single member
// to forbid them. Consent and Skin allow them while false.
struct Conditions : IAdConditions {
    bool HasBanners() const override { return Banners; }
    bool HasInterstitials() const override { return Interstitials; }
    bool IsPreferenceCollectionReady() const override { return Consent; }
    bool IsTimeMachineUpgraded() const override { return Upgraded; }
    bool IsTutorialSkinWaitingToBeEquipped() const override { return Skin; }

    bool Banners = true;
    bool Interstitials = true;
    bool Consent = false;
    bool Upgraded = true;
    bool Skin = false;
};

class AdPolicyTest : public ServicesTest {
protected:
    AdPolicyTest() {
        pacing.Init(*session, *preferences);
        BigQueryEventBuilder::GetSettings().ActiveGroupIds = {"ads"};
        // Empties the events raised so far, so that a test sees only its own.
        TakeEvents();
    }

    bool HasBannerOn(const std::string& screen) {
        machine.PresentState(std::make_shared<PlainScreen>(screen));
        return banner.GetBannerEnabled();
    }

    bool HasBannerAfterPushing(const std::string& screen) {
        machine.GetCurrentState()->PushState(std::make_shared<PlainScreen>(screen));
        return banner.GetBannerEnabled();
    }

    void PrepareInterstitial() {
        // Waits until the pacing is asked anew, which happens after a second, so that a load has
        // been requested before the answer arrives.
        Seconds(1.1f);
        Deliver("_OnInterstitialAdLoaded");
    }

    AdManager ads{GetPlugins().AdPlugin};
    BannerAdManager banner{ads, *configuration, VtAdManager::GetDefaultStatesWithBannersAllowed()};
    InterstitialAdManager interstitials{ads, *GetPlugins().DialogsPlugin};
    PopUp pacing{{.Id = "interstitial"}};
    ScreenMachine machine;
    // The policy owns this object, and the reference lets tests change it afterwards. It has to be
    // declared before the policy, which also takes the machine, the ads and the pacing above.
    Conditions& conditions = *new Conditions();
    VtAdManager policy{std::unique_ptr<Conditions>(&conditions), machine, banner, interstitials, pacing};
};

TEST_F(AdPolicyTest, TheBannerFollowsTheTopScreenOrTheOneBelowADialog) {
    EXPECT_FALSE(HasBannerOn("ExitGameState"));
    EXPECT_TRUE(HasBannerOn("MainState"));
    EXPECT_TRUE(HasBannerAfterPushing("ExitGameState"));
    EXPECT_FALSE(HasBannerAfterPushing("ShopState"));
    // The dialog now lies over the shop, which allows no banner either.
    EXPECT_FALSE(HasBannerAfterPushing("NoInternetConnectionState"));
    // Five screens led to one showing and one hiding. Decisions that change nothing do not reach
    // the native side.
    EXPECT_EQ(native->Count("setBannerAdVisible"), 2);

    for (bool* condition :
         {&conditions.Banners, &conditions.Consent, &conditions.Upgraded, &conditions.Skin, &policy.ForceHideBanners}) {
        *condition = !*condition;
        EXPECT_FALSE(HasBannerOn("MainState"));
        *condition = !*condition;
        EXPECT_TRUE(HasBannerOn("MainState"));
    }

    // An empty list allows no screen and a star allows all of them. Without a list the default
    // screens apply again.
    Download(R"({"ad":{"aC":{"b":{"sOSs":[]}}}})");
    EXPECT_TRUE(banner.GetBannerEnabled()) << "it is decided only when the screen changes";
    EXPECT_FALSE(HasBannerOn("MainState"));
    Download(R"({"ad":{"aC":{"b":{"sOSs":["*"]}}}})");
    EXPECT_TRUE(HasBannerOn("ShopState"));
    Download(R"({"ad":{"aC":{}}})");
    EXPECT_FALSE(HasBannerOn("ShopState"));
    EXPECT_TRUE(HasBannerOn("MainState"));
}

TEST_F(AdPolicyTest, ScreensHearOnlyOfTheRoomThatTheBannerReallyTakes) {
    std::vector<int> heights;
    banner.OnAdHeightChanged.Add([&](int pixels) { heights.push_back(pixels); });
    Deliver("_SetBannerAdHeight", "90");
    Deliver("_SetBannerAdWidth", "320");
    banner.SetBannerEnabled(true);
    EXPECT_EQ(banner.GetBannerWidthInPx(), 320);
    Deliver("_SetBannerAdHeight", "90");
    Deliver("_SetBannerAdHeight", "50");
    banner.SetBannerEnabled(false);
    Deliver("_SetBannerAdHeight", "60");
    // The second 90 in a row is not passed on, and neither is the 60 that arrives while the banner
    // is hidden.
    EXPECT_THAT(heights, ElementsAre(0, 90, 50, 0));
}

TEST_F(AdPolicyTest, WithAdsDisabledNothingIsLoadedOrShown) {
    Deliver("_OnAdsEnabled", "false");
    PrepareInterstitial();
    banner.SetBannerEnabled(true);
    EXPECT_FALSE(banner.IsBannerAllowedInState("MainState"));
    EXPECT_EQ(interstitials.CannotShowReason(), "not-ready");
    EXPECT_EQ(native->Count("loadInterstitialAd") + native->Count("setBannerAdVisible"), 0);
}

TEST_F(AdPolicyTest, AnInterstitialIsLoadedOnceWhenStoreAndPacingAllowIt) {
    Seconds(0.9f);
    // First the store and then the open pop-up refuses, so there is no moment in this stretch at
    // which both agree.
    conditions.Interstitials = false;
    Seconds(1);
    pacing.OnPopUpShow();
    conditions.Interstitials = true;
    Frames();
    pacing.OnPopUpClose();
    Seconds(0.9f);
    EXPECT_EQ(native->Count("loadInterstitialAd"), 0) << "the pacing's answer holds for a second";
    // Three seconds leave time for several decisions, but a load already under way is not
    // requested again.
    Seconds(3);
    EXPECT_EQ(native->Count("loadInterstitialAd"), 1);
}

TEST_F(AdPolicyTest, AShownInterstitialIsUsedUpAndEndsOnceByCloseOrCancel) {
    int ended = 0;
    interstitials.OnInterstitialEnded.Add([&] { ++ended; });
    for (const char* end : {"_OnInterstitialAdClosed", "_NativeDialogCancelled"}) {
        PrepareInterstitial();
        // A cancelled dialog before anything is shown must not use up the loaded ad.
        Deliver("_NativeDialogCancelled");
        EXPECT_EQ(interstitials.CannotShowReason(), std::nullopt);
        // Forgets the calls made while preparing, so the counts below belong to this showing.
        native->TakeCalls();

        interstitials.ShowInterstitial({"Run", "Main"});
        Frames();
        EXPECT_EQ(interstitials.CannotShowReason(), "not-ready");
        EXPECT_EQ(native->Count("showInterstitialAd"), 1);
        // The next ad is requested only once this one has ended, by closing or by cancelling.
        EXPECT_EQ(native->Count("loadInterstitialAd"), 0);
        Deliver(end);
        // Resets the counter for the second round while checking it.
        EXPECT_EQ(std::exchange(ended, 0), 1);
        EXPECT_EQ(native->Count("loadInterstitialAd"), 1);
    }
    // The closed ad reports a transition and the cancelled one a missed opportunity, one event per
    // round.
    EXPECT_THAT(TakeEvents(),
                ElementsAre(R"(ads/interstitial-transition {"p1":"Run","p2":"Main"})",
                            R"(ads/interstitial-opportunity-fail {"p1":"Run_Main","p2":"canceled-by-native"})"));

    for (const char* reason : {"canceled-by-native", "not-ready", "not-ready", "in-tutorial", "not-ready"})
        interstitials.ReportOpportunityMissReason({"Run", "Main"}, reason);
    // Repeating a reason directly adds no event, but not-ready counts again after in-tutorial.
    EXPECT_EQ(TakeEvents().size(), 4u);
}

} // namespace
} // namespace Quenlo::Vantrel
