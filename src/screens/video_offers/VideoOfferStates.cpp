/*
 * Decides what a press on a video button opens, and runs the video itself. The playing state mutes
 * the game, subscribes to the completion event and starts the clip. On completion it restores the
 * sound, waits until it is on top, pops itself and then hands the outcome to the caller.
 */
#include "screens/video_offers/VideoOfferStates.h"

#include "analytics/VideoOfferEvents.h"
#include "services/orvane/ads/video/VideoAdManager.h"
#include "services/pendra/AppPlugin.h"
#include "settings/AudioController.h"
#include "wiring/OrvaneContext.h"

namespace Quenlo::Vantrel {

void PlayVideoStateController::OnCreate() {
    StateController::OnCreate();
    AudioController::EnableGlobalAudioOnDialog(false);
    auto& videos = *OrvaneContext::Get().VideoAdManager;
    // Subscribed before the clip starts, so that a completion raised during the call is not
    // missed.
    videos.OnVideoClipCompletion.Add(this, &PlayVideoStateController::Complete);
    videos.ShowVideoClip(args.VideoAdPlacementId);
}

void PlayVideoStateController::Complete(const std::string& providerId, VideoAdPlacementId placement,
                                        Orvane::VideoAdStatus status) {
    AudioController::EnableGlobalAudioOnDialog(true);
    // The provider's id is captured by value, because the reference may be gone by the time the
    // state has settled.
    WhenSettledOnTop([this, providerId, placement, status] {
        PopState();
        args.OnVideoClipCompletion(providerId, placement, status);
    });
}

std::shared_ptr<IStateBase> MakeVideoOfferState(Context& context, Orvane::VideoAdAvailabilityStatus availability,
                                                PlayVideoStateArgs args) {
    if (availability == Orvane::VideoAdAvailabilityStatus::Available)
        return std::make_shared<PlayVideoStateController>(context, std::move(args));
    // Asked only when there is no video to play, to choose between the two notices.
    if (Pendra::AppPlugin::IsNetworkAvailable())
        return std::make_shared<VideoNotAvailableStateController>(context);
    return std::make_shared<NoInternetConnectionStateController>(context);
}

FailedVideoData DescribeFailure(Orvane::VideoAdStatus status) {
    switch (status) {
    case Orvane::VideoAdStatus::NoReward:
        return {FailReasonEnum::NoReward};
    case Orvane::VideoAdStatus::TimeOut:
        return {FailReasonEnum::EngineTimeout};
    // A status without a case of its own is reported as a native cancel, including one added to
    // the enum later.
    default:
        return {FailReasonEnum::NativeCancel};
    }
}

} // namespace Quenlo::Vantrel
