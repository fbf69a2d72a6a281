/*
 * Takes the player from the offer of a spin to the screen that shows what it won. The prize is
 * drawn with the wheel in `OnCreate`, before it is paid for, so the spin shows a result and does
 * not decide it. `phase` then governs what the player may do: a completed video or the
 * `FromWatchAd` argument makes it `Paid`, which admits one spin, and the view's signal that the
 * wheel has stopped credits the prize and starts the timer that ends the screen. `isWheelPaused`
 * lies across those phases while the exit question is open.
 */
#include "screens/roulette/RouletteStateController.h"

#include "analytics/GcEvents.h"
#include "model/config/settings/StateConfigs.h"
#include "model/logic/UserContext.h"
#include "model/logic/characters/CharacterManager.h"
#include "model/logic/characters/SkinManager.h"
#include "model/logic/time_machine/TimeMachine.h"
#include "runner/characters/views/CharacterFactory.h"
#include "runner/characters/views/screens/ScreenCharacterViews.h"
#include "runner/world/ambient/LightingSettingsApplier.h"
#include "screen_base/CameraOperatorComponent.h"
#include "screen_base/Context.h"
#include "screens/ScreenFactories.h"
#include "screens/roulette/RouletteRewardSequenceStateController.h"
#include "screens/video_offers/VideoOfferStates.h"
#include "services/orvane/ads/video/VideoAdManager.h"
#include "services/orvane/analytics/IGcTemplate.h"
#include "services/orvane/analytics/IVideoOfferTemplate.h"
#include "settings/AudioController.h"
#include "wiring/OrvaneContext.h"

namespace Quenlo::Vantrel {

using Orvane::VideoAdStatus;

std::shared_ptr<IStateBase> MakeRouletteState(Context& context, RouletteStateArgs args) {
    return std::make_shared<RouletteStateController>(context, args);
}

// Read afresh for each report, so the events before and after a video each carry the progress of
// their own moment.
RandomRewardData DescribeRouletteProgress(const UserContext& player) {
    const TimeMachine& timeMachine = player.GetTimeMachine();
    return {timeMachine.GetCurrentLevelNumber(), timeMachine.GetAnalyticsProgress()};
}

void ReportRouletteOffer(const Orvane::IVideoOfferTemplate& stage) {
    OrvaneContext::Get().VideoAdManager->ReportEvent(stage, VideoAdPlacementId::Roulette);
}

// `FromWatchAd` starts the screen at `Paid`: it opens ready to spin, with no offer reported and no
// close button.
RouletteStateController::RouletteStateController(Context& context, RouletteStateArgs args)
    : StateController(context, "RouletteState"), args(args), phase(args.FromWatchAd ? Phase::Paid : Phase::Unpaid) {}

UserContext& RouletteStateController::GetPlayer() const {
    return GetContext().GetUserContext();
}

void RouletteStateController::OnCreate() {
    StateController::OnCreate();
    Runner::LightingSettingsApplier::ApplyToRenderSettings(GetStateAsset<LitStateConfig>()->LightingSettingsAsset,
                                                           WorldView->DirectionalLight);
    // The background camera joins the stack before `PlaceCharacter` puts the UI camera back on top
    // of it.
    WorldView->SetCamera(GetContext().CameraOperatorComponent);
    PlaceCharacter();
    // Fills `wheel` before the buttons are connected, since the end of a spin dereferences its
    // `RewardForUser`.
    GenerateNewRewards();
    UiView->OnClickClose.Add(this, &RouletteStateController::OnBackButtonPressed);
    UiView->OnClickWatchAd.Add(this, &RouletteStateController::OnClickWatchAd);
    UiView->OnClickSpin.Add(this, &RouletteStateController::SpinWheel);
    UiView->OnWheelSpinEnd.Add(this, &RouletteStateController::OnWheelSpinEnded);
}

void RouletteStateController::OnDestroy() {
    WorldView->UnsetCamera();
    // The timer exists only once the wheel has stopped. Its listener captures `this`, so it must
    // not outlast the screen.
    if (celebrationTimer)
        celebrationTimer->Destroy();
    if (character)
        GetContext().CharacterFactory->ReleaseView(character);
    GetContext().CameraOperatorComponent->ResetToDefault();
    StateController::OnDestroy();
}

void RouletteStateController::PlaceCharacter() {
    const std::string id = GetPlayer().GetCharacterManager().GetSelectedCharacterId();
    character = GetContext().CharacterFactory->GetCharacterView<Runner::CharacterRouletteWorldView>(
        CharacterViewType::Roulette, id, GetPlayer().GetSkinManager().GetEquippedSkinId(id));
    character->GetOwner().SetParent(WorldView->CharacterSpawnPoint);
    // The world view moves the whole character from now on, so that its pivot stays on the spawn
    // point it has just been parented to.
    WorldView->SetCharacterPosition(character->GetOwner(), character->GetCharacterPivot());
    GetContext().CameraOperatorComponent->SetUiCameraOnTopOfRenderingStack();
}

void RouletteStateController::GenerateNewRewards() {
    wheel = GetPlayer().GetRoulette().GenerateNewRewards();
    // A wheel that is already paid for offers no video, so it must not count as an offer shown.
    if (phase == Phase::Unpaid)
        ReportRouletteOffer(VideoOffersObjectShowRandomReward{Id, DescribeRouletteProgress(GetPlayer())});
    UiView->SetData(wheel);
    UiView->EnableButtonsDependingOnOrigin(phase == Phase::Paid);
}

void RouletteStateController::OnBringToFront() {
    StateController::OnBringToFront();
    // The flag is set only by `Pause`, so coming back from the video offer resumes nothing.
    if (isWheelPaused)
        Resume();
}

void RouletteStateController::OnTransitionInCompleted() {
    StateController::OnTransitionInCompleted();
    // Beneath an advert that opened meanwhile the wheel comes in too, and once more when that has gone.
    if (TakesInput())
        OrvaneContext::Get().VideoAdManager->RegisterAndTriggerVideoAvailabilityDelegate(
            VideoAdPlacementId::Roulette, {this, [this](const auto& video) { videoStatus = video.Availability; }});
}

void RouletteStateController::OnTransitionOutStarted() {
    StateController::OnTransitionOutStarted();
    OrvaneContext::Get().VideoAdManager->UnregisterVideoAvailabilityDelegate(VideoAdPlacementId::Roulette);
}

// Before payment there is nothing to lose, and at `Over` the prize is already credited, so both
// leave for the hub at once. In between, the player is asked first. The wheel pauses only if that
// question can be pushed, because it is the return to the front that resumes it.
void RouletteStateController::OnBackButtonPressed() {
    if (phase == Phase::Unpaid || phase == Phase::Over) {
        PresentState(MakeHubState(GetContext()));
    } else if (IsStateTransitionAvailable()) {
        Pause();
        PushState(std::make_shared<ExitGameStateController>(GetContext()));
    }
}

void RouletteStateController::Pause() {
    // Also makes `SpinWheel` ignore input until `Resume`.
    isWheelPaused = true;
    AudioController(GetPlayer(), UiView->GetOwner()).PauseGlobal(true);
    character->PauseAnimation();
    // Null until the wheel has stopped; a pause before that has only the animations and the sound
    // to hold.
    if (celebrationTimer)
        celebrationTimer->Pause();
    UiView->PauseWheel();
}

void RouletteStateController::Resume() {
    isWheelPaused = false;
    AudioController(GetPlayer(), UiView->GetOwner()).PauseGlobal(false);
    character->ResumeAnimation();
    // `Start` serves both to begin the timer and to let it go on after a pause.
    if (celebrationTimer)
        celebrationTimer->Start();
    UiView->ResumeWheel();
}

void RouletteStateController::OnClickWatchAd() {
    ReportRouletteOffer(VideoOffersObjectClickRandomReward{DescribeRouletteProgress(GetPlayer())});
    const auto complete = [this](const std::string&, VideoAdPlacementId, VideoAdStatus status) {
        OnVideoClipCompletion(status);
    };
    PushState(MakeVideoOfferState(GetContext(), videoStatus, {{this, complete}, VideoAdPlacementId::Roulette}));
}

// A failed video is reported and leaves the phase at `Unpaid`, so the player may try again for the
// same wheel and the same prize.
void RouletteStateController::OnVideoClipCompletion(VideoAdStatus status) {
    if (status != VideoAdStatus::Success)
        return ReportRouletteOffer(VideoOffersFailRandomReward{DescribeFailure(status)});
    ReportRouletteOffer(VideoOffersCompleteRandomReward{DescribeRouletteProgress(GetPlayer())});
    phase = Phase::Paid;
    character->Idle();
    UiView->EnableButtonsDependingOnOrigin(true);
}

void RouletteStateController::SpinWheel(bool clockwise) {
    // Swipes reach this in every phase, unlike the spin button, which is shown only when paid. A
    // second swipe finds `Spinning` and is dropped, which keeps it to one spin for each payment.
    if (phase != Phase::Paid || isWheelPaused)
        return;
    phase = Phase::Spinning;
    character->Roll();
    UiView->SpinWheel(clockwise);
}

void RouletteStateController::OnWheelSpinEnded() {
    phase = Phase::Celebrating;
    character->Celebrate();
    // Credited before the celebration rather than after it, so that quitting while the character
    // celebrates does not cost the player the prize.
    CreditReward();
    celebrationTimer = Timer::Create(UiView->CelebrationDuration);
    celebrationTimer->AddListener({this, [this](Timer&) { OnCelebrationEnded(); }});
    celebrationTimer->Start();
}

void RouletteStateController::CreditReward() const {
    UserContext& player = GetPlayer();
    const RouletteRewardConfig& reward = *wheel.RewardForUser;
    // Keys go in with their own analytics record, which includes the bounty box data; other
    // currencies share the plain roulette one.
    if (reward.CurrencyType == CurrencyType::Keys)
        player.GotCurrency(reward.CurrencyType, reward.Amount,
                           GcKeysInflow{KeysInflowItem::Roulette, player.GetGcBountyBoxData()});
    else
        player.GotCurrency(reward.CurrencyType, reward.Amount, GcRoulette{});
    // A prize of the time machine's resources counts as an event of its current level as well as
    // raising the balance.
    if (IsResource(reward.CurrencyType))
        player.GetTimeMachine().AddCurrentLevelEvent();
}

void RouletteStateController::OnCelebrationEnded() {
    phase = Phase::Over;
    // The prize is copied into the arguments, so the next screen does not depend on this wheel.
    // `SequenceNumber` is passed on unchanged.
    const RouletteRewardSequenceStateArgs won{*wheel.RewardForUser, wheel.RewardForUser == wheel.JackpotReward,
                                              args.SequenceNumber};
    PresentState(std::make_shared<RouletteRewardSequenceStateController>(GetContext(), won));
}

} // namespace Quenlo::Vantrel
