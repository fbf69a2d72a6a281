#pragma once

#include "screen_base/StateController.h"
#include "screens/save_me/SaveMeStateArgs.h"
#include "screens/save_me/SaveMeStateUiView.h"
#include "services/orvane/ads/video/VideoAdStatus.h"

namespace Quenlo::Vantrel {

/// After a crash, offers to go on for a video or for hard currency. Which of the two it shows is settled when it is
/// created. The run gets one answer: once it has been continued, nothing here can end it.
class SaveMeStateController final : public StateController<SaveMeStateUiView> {
public:
    SaveMeStateController(Context& context, SaveMeStateArgs args)
        : StateController(context, "SaveMeState", ScreenType::Transparent), args(std::move(args)) {}

private:
    void OnCreate() override;
    void OnDestroy() override;
    void OnBringToFront() override;
    void OnSendToBack() override;
    void OnTransitionInCompleted() override;
    void OnTransitionOutStarted() override;
    void OnBackButtonPressed() override;

    void ShowOffer();
    bool CanAfford() const;
    void WatchVideo();
    void OnVideoCompletion(Orvane::VideoAdStatus status);
    void Pay();
    void SaveMe();
    void GiveUp();

    /// `Stage` is one of the continue-run offer's events.
    template <class Stage>
    void Report() const;
    template <class Stage, class Record>
    void Report(const Record& data) const;

    SaveMeStateArgs args;
    Orvane::VideoAdAvailabilityStatus videoStatus = Orvane::VideoAdAvailabilityStatus::Unavailable;
    bool isPayOffered = false;
    bool isVideoOffered = false;
};

} // namespace Quenlo::Vantrel
