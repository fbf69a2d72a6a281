/*
 * Puts the offer to continue a crashed run to the player and carries the answer back. Creating the
 * screen first learns whether a video is available, then settles the buttons from that and from
 * the hard currency balance. A completed video or a payment ends in `SaveMe`, which raises
 * `OnSaveMe` and closes the screen; a failed video, a tap on the background or the end of the
 * countdown goes to `GiveUp`. The stages of the offer are reported through the video ad manager,
 * stamped with the run's duration and sequence number.
 */
#include "screens/save_me/SaveMeStateController.h"

#include "analytics/GcEvents.h"
#include "analytics/VideoOfferEvents.h"
#include "model/logic/TutorialController.h"
#include "model/logic/UserContext.h"
#include "runner/world/RunPayout.h"
#include "runner/world/analytics/AnalyticsHelper.h"
#include "screen_base/Context.h"
#include "screens/video_offers/VideoOfferStates.h"
#include "services/orvane/ads/video/VideoAdManager.h"
#include "services/orvane/analytics/IGcTemplate.h"
#include "services/orvane/analytics/IVideoOfferTemplate.h"
#include "services/orvane/persistence/currency/CurrencyAccount.h"
#include "wiring/OrvaneContext.h"

namespace Quenlo::Vantrel {

using Orvane::VideoAdAvailabilityStatus;
using Orvane::VideoAdStatus;

namespace {

constexpr float CountdownSeconds = 4;
constexpr VideoAdPlacementId Placement = VideoAdPlacementId::SaveMe;

} // namespace

template <class Stage, class Record>
void SaveMeStateController::Report(const Record& data) const {
    Stage stage{.RunDuration = args.AnalyticsHelper->GetRunDuration(),
                .SequenceNumber = args.AnalyticsHelper->SequenceNumber,
                .Data = data};
    // The field is filled in only when both ways are on offer, and otherwise keeps its default.
    // `ShowOffer` must therefore set both flags before it reports anything.
    if (isPayOffered && isVideoOffered)
        stage.OptionsAvailable = OptionsAvailableEnum::Both;
    OrvaneContext::Get().VideoAdManager->ReportEvent(stage, Placement);
}

template <class Stage>
void SaveMeStateController::Report() const {
    Report<Stage>(args.AnalyticsHelper->GetContinueRunData());
}

void SaveMeStateController::OnCreate() {
    StateController::OnCreate();
    // Later changes reach `videoStatus` but not the buttons, which is why `WatchVideo` looks at
    // the status again.
    const auto follow = [this](const auto& video) { videoStatus = video.Availability; };
    // Has to come before `ShowOffer`, which reads `videoStatus`; until the delegate reports, that
    // is `Unavailable` and no video would be offered.
    OrvaneContext::Get().VideoAdManager->RegisterAndTriggerVideoAvailabilityDelegate(Placement, {this, follow});
    UiView->OnWatchAdButtonClicked.Add(this, &SaveMeStateController::WatchVideo);
    UiView->OnPayButtonClicked.Add(this, &SaveMeStateController::Pay);
    UiView->OnGameOverButtonClicked.Add(this, &SaveMeStateController::GiveUp);
    ShowOffer();
}

void SaveMeStateController::OnDestroy() {
    StateController::OnDestroy();
    OrvaneContext::Get().VideoAdManager->UnregisterVideoAvailabilityDelegate(Placement);
}

void SaveMeStateController::OnBringToFront() {
    StateController::OnBringToFront();
    // Coming back from another screen winds the countdown up to the full four seconds, whatever
    // was left of it.
    UiView->SetCountdownBaseTime(CountdownSeconds);
    UiView->SetCovered(false);
    UiView->DisplaySaveMeMenu(true);
}

void SaveMeStateController::OnSendToBack() {
    StateController::OnSendToBack();
    UiView->SetCovered(true);
    UiView->DisplaySaveMeMenu(false);
}

void SaveMeStateController::OnTransitionInCompleted() {
    StateController::OnTransitionInCompleted();
    UiView->RegisterButtons();
}

void SaveMeStateController::OnTransitionOutStarted() {
    StateController::OnTransitionOutStarted();
    UiView->UnregisterButtons();
}

void SaveMeStateController::OnBackButtonPressed() {
    if (!GetContext().GetUserContext().GetTutorialController().IsStepDone(TutorialStep::LootBoxOpened))
        GiveUp();
}

void SaveMeStateController::ShowOffer() {
    const UserContext& player = GetContext().GetUserContext();
    const bool knowsHardCurrency = player.GetTutorialController().IsRunnerTutorialFinished();
    isVideoOffered = videoStatus == VideoAdAvailabilityStatus::Available;
    // The counter depends on the tutorial alone, the button on the balance too: with a price of
    // 100 and a balance of 60, a player past the tutorial sees the counter but no pay button.
    isPayOffered = knowsHardCurrency && CanAfford();

    UiView->DisplaySaveMePrice(args.SaveMePrice);
    UiView->SetHardCurrencyCounter(player.GetCurrencyBalance(CurrencyType::HardCurrency));
    UiView->DisplayHardCurrencyCounter(knowsHardCurrency);
    UiView->DisplayPaySaveMeButton(isPayOffered);
    UiView->DisplayWatchAdButton(isVideoOffered);
    // The event goes by the video alone, so an offer of payment only, or of neither, is reported
    // as one without video.
    if (isVideoOffered)
        Report<VideoOffersPopupShowContinueRun>();
    else
        Report<NoVideoOffersPopupShowContinueRun>();
}

bool SaveMeStateController::CanAfford() const {
    return GetContext().GetUserContext().GetCurrencyAccount(CurrencyType::HardCurrency).CanDebit(args.SaveMePrice);
}

void SaveMeStateController::WatchVideo() {
    if (!IsStateTransitionAvailable())
        return;
    Report<VideoOffersPopupClickContinueRun>();
    // The view counts on until it is covered, and running out in the meantime would raise the
    // give-up click.
    UiView->ToggleCountdown(false);
    // The video may have gone since the button was shown. A screen that explains this opens
    // instead, and the offer starts its countdown afresh when it is back in front.
    if (videoStatus == VideoAdAvailabilityStatus::UnavailableDueToNoFill)
        return PushState(std::make_shared<VideoNotAvailableStateController>(GetContext()));
    if (videoStatus == VideoAdAvailabilityStatus::Unavailable)
        return PushState(std::make_shared<NoInternetConnectionStateController>(GetContext()));

    const auto complete = [this](const std::string&, VideoAdPlacementId, VideoAdStatus status) {
        OnVideoCompletion(status);
    };
    PushState(
        std::make_shared<PlayVideoStateController>(GetContext(), PlayVideoStateArgs{{this, complete}, Placement}));
}

void SaveMeStateController::OnVideoCompletion(VideoAdStatus status) {
    // Any outcome but success ends the offer, with the reason in the report; the player does not
    // get to choose again.
    if (status != VideoAdStatus::Success) {
        Report<VideoOffersFailContinueRun>(DescribeFailure(status));
        return GiveUp();
    }
    Report<VideoOffersCompleteContinueRun>();
    SaveMe();
}

void SaveMeStateController::Pay() {
    if (!IsStateTransitionAvailable())
        return;
    // The click is reported before the balance is checked, so a tap that cannot be paid for leaves
    // a click without a completion.
    Report<NoVideoOffersPopupClickContinueRun>();
    if (!CanAfford())
        return;
    const Runner::AnalyticsHelper& run = *args.AnalyticsHelper;
    GetContext().GetUserContext().TakeCurrency(CurrencyType::HardCurrency, args.SaveMePrice,
                                               GcContinueRun{run.GetRunDuration(), run.GetContinueRunData()});
    UiView->SetHardCurrencyCounter(GetContext().GetUserContext().GetCurrencyBalance(CurrencyType::HardCurrency));
    Report<NoVideoOffersCompleteContinueRun>();
    SaveMe();
}

void SaveMeStateController::SaveMe() {
    // From here on a late tap on the background must not reach `GiveUp`, which would pay out and
    // end a run that is being continued.
    UiView->OnGameOverButtonClicked.RemoveAll(this);
    UiView->DisplaySaveMeTimeline();
    // Raised only after the completion has been reported, so the show, click and completion of one
    // offer carry the same number, and the next offer in the run carries one more.
    ++args.AnalyticsHelper->SequenceNumber;
    args.OnSaveMe.Raise();
    // An ad may be about to open.
    PopWhenSettled();
}

void SaveMeStateController::GiveUp() {
    UiView->DisplaySaveMeTimeline();
    if (!IsStateTransitionAvailable())
        return;
    args.Payout->PayOut();
    args.AnalyticsHelper->OnRunEnd(false, args.RunnerCharacterName);
    args.OnQuit.Raise();
}

} // namespace Quenlo::Vantrel
