#pragma once

#include "screen_base/StateController.h"
#include "screens/IdleBreaks.h"
#include "screens/roulette/RouletteViews.h"
#include "services/orvane/ads/video/VideoAdStatus.h"

namespace Quenlo::Vantrel {

namespace Runner {
class CharacterJackpotWorldView;
}

class RewardDeliverable;
class UserContext;

struct RouletteRewardSequenceStateArgs {
    Vantrel::RouletteRewardConfig RouletteRewardConfig;
    bool IsJackpot = false;
    int SequenceNumber = 1;
};

/// Whether it is one of the six that the time machine runs on.
constexpr bool IsResource(CurrencyType currency) {
    return currency >= CurrencyType::TimeMachineResource1 && currency <= CurrencyType::TimeMachineResource6;
}

/// Presents what the roulette has already credited, after a celebration if it is the jackpot. It leads to the time
/// machine when the prize completes a level, else to another wheel while there are videos, else to the hub.
class RouletteRewardSequenceStateController final
    : public StateController<RouletteRewardSequenceStateUiView, RouletteRewardSequenceStateWorldView> {
public:
    RouletteRewardSequenceStateController(Context& context, RouletteRewardSequenceStateArgs args)
        : StateController(context, "RouletteRewardSequenceState"), args(args), isJackpot(args.IsJackpot) {}

private:
    void OnCreate() override;
    void OnDestroy() override;
    void OnTransitionInCompleted() override;
    void OnTransitionOutStarted() override;
    void OnBackButtonPressed() override { Tap(); }

    UserContext& GetPlayer() const;
    void ShowRewardDelivery();
    void Deliver(const Ref<Engine::SceneObject>& deliverableTemplate);
    void SetAmounts();
    void PlaceCharacter();
    void ReleaseCharacter();
    void BreakIdle(float deltaTime);
    void ShowHand();
    void Tap();
    void OnReceived();
    void Leave();
    bool IsTimeMachineNext() const;

    const RouletteRewardSequenceStateArgs args;
    /// Until the jackpot's own part has been tapped through.
    bool isJackpot;
    Ref<RewardDeliverable> deliverable;
    Ref<Runner::CharacterJackpotWorldView> character;
    IdleBreaks idleBreaks;
    Orvane::VideoAdAvailabilityStatus videoStatus = Orvane::VideoAdAvailabilityStatus::Unavailable;
};

} // namespace Quenlo::Vantrel
