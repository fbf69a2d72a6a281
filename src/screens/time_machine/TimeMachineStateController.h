#pragma once

#include "model/logic/screen_models/TimeMachineStateModel.h"
#include "screen_base/StateController.h"
#include "screens/time_machine/TimeMachineStateArgs.h"
#include "screens/time_machine/TimeMachineStateUiView.h"
#include "screens/time_machine/TimeMachineStateWorldView.h"
#include "screens/time_machine/TimeMachineVisit.h"
#include "screens/tutorial/TimeMachineTutorialController.h"

namespace Quenlo::Vantrel {

enum class OptionsAvailableEnum;

/// Where the player spends resources on the time machine's next level, or fills up a missing one for hard currency or
/// a video. An upgrade is paid for only when its show has ended, and then the screen gives way to the level's reward.
class TimeMachineStateController final : public StateController<TimeMachineStateUiView, TimeMachineStateWorldView> {
public:
    TimeMachineStateController(Context& context, TimeMachineStateArgs args);

private:
    using OfferInfo = TimeMachineStateModel::OfferInfo;

    void OnCreate() override;
    void OnDestroy() override;
    void OnBringToFront() override;
    void OnTransitionInCompleted() override;
    void OnTransitionOutStarted() override;
    void OnBackButtonPressed() override;
    bool RedrawOffers() override;
    void OnBannerAdClick(const std::string& data) override;

    UserContext& GetPlayer() const;
    bool IsTutorialDone() const;
    Task<> LoadRewardViewConfigs();
    void SetListening(bool listening);
    /// Draws a new offer, and shows its price with it.
    void UpdateViews();
    TimeMachineViewDataPointer GetViewData();

    void OnTap();
    void OnUpgradeButtonClicked();
    void OnUpgradeCompleted();

    void OnOfferStatusChanged();
    void OnOfferShow(bool hardCurrencyOffer, bool videoOffer);
    void OnOfferBuyButtonClicked();
    void OnOfferVideoAdButtonClicked();
    void OnVideoClipCompletion(Orvane::VideoAdStatus status);
    void OfferFill();
    void OnOfferFillCompleted();
    OptionsAvailableEnum GetOptionsBesideVideo() const;

    void OnCloseButtonClicked();
    void ReportTimeMachineExit() const;

    const TimeMachineStateArgs args;
    TimeMachineStateModel model;
    TimeMachineVisit visit;
    /// Only for a player who comes here before the first upgrade.
    std::optional<TimeMachineTutorialController> tutorialController;

    /// Each view reports the end of its own half of an upgrade or a fill.
    int upgradeCallbacksLeft = -1;
    int offerFillCallbacksLeft = -1;
    bool fromRewardCollect = false;
    /// The upgrade whose show is playing.
    std::optional<LevelUpgrade> upgrade;
    bool isFilling = false;

    OfferInfo currentOfferInfo;
    /// The offer whose video is under way.
    std::optional<OfferInfo> processingOfferInfo;
    bool isHardCurrencyOfferShown = false;
    bool isVideoOfferShown = false;
};

} // namespace Quenlo::Vantrel
