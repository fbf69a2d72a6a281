/*
 * Declares the controller that joins the wheel's view to the player's account. View events, the
 * video's result and the celebration timer each call one private method, which checks or advances
 * `phase`, so the phase is the state that the methods share.
 */
#pragma once

#include "screen_base/StateController.h"
#include "screens/roulette/RouletteOffer.h"
#include "screens/roulette/RouletteViews.h"
#include "services/orvane/ads/video/VideoAdStatus.h"
#include "shell/timers/Timer.h"

namespace Quenlo::Vantrel {

namespace Runner {
class CharacterRouletteWorldView;
}

/// One spin of the prize wheel, for one video. The prize is drawn at creation and credited once, as the wheel stops.
class RouletteStateController final : public StateController<RouletteStateUiView, RouletteStateWorldView> {
public:
    RouletteStateController(Context& context, RouletteStateArgs args);

private:
    /// It only ever moves forwards.
    enum class Phase { Unpaid, Paid, Spinning, Celebrating, Over };

    void OnCreate() override;
    void OnDestroy() override;
    void OnBringToFront() override;
    void OnTransitionInCompleted() override;
    void OnTransitionOutStarted() override;
    void OnBackButtonPressed() override;

    UserContext& GetPlayer() const;
    void PlaceCharacter();
    void GenerateNewRewards();
    void OnClickWatchAd();
    void OnVideoClipCompletion(Orvane::VideoAdStatus status);
    void SpinWheel(bool clockwise);
    void OnWheelSpinEnded();
    void CreditReward() const;
    void OnCelebrationEnded();
    void Pause();
    void Resume();

    const RouletteStateArgs args;
    Phase phase;
    // Drawn in `OnCreate` and kept through failed videos; the spin and the credit both read it.
    RouletteSetupData wheel;
    // Kept up to date by the video manager between the two transitions, and handed to the video
    // offer.
    Orvane::VideoAdAvailabilityStatus videoStatus = Orvane::VideoAdAvailabilityStatus::Unavailable;
    Ref<Runner::CharacterRouletteWorldView> character;
    // Null until the wheel stops.
    std::shared_ptr<Timer> celebrationTimer;
    // Separate from `phase`, so a resumed screen carries on where it was.
    bool isWheelPaused = false;
};

} // namespace Quenlo::Vantrel
