#pragma once

#include "model/config/VideoAdPlacementId.h"
#include "screens/dialogs/DialogStates.h"
#include "services/orvane/ads/video/VideoAdStatus.h"

namespace Quenlo::Vantrel {

struct FailedVideoData;

struct PlayVideoStateArgs {
    /// Carries the provider's id.
    Callback<const std::string&, Vantrel::VideoAdPlacementId, Orvane::VideoAdStatus> OnVideoClipCompletion;
    Vantrel::VideoAdPlacementId VideoAdPlacementId;
};

class PlayVideoStateUiView final : public BaseStateUiView, public IOverlayView {
    QN_TYPE(PlayVideoStateUiView, BaseStateUiView);

    bool HasOverlayBackground() const override { return true; }
};

/// Plays a rewarded video with the game muted. It pops before it reports the outcome, so a caller that plays no
/// transition on return is on top by then, and may open another screen.
class PlayVideoStateController final : public StateController<PlayVideoStateUiView> {
public:
    PlayVideoStateController(Context& context, PlayVideoStateArgs args)
        : StateController(context, "PlayVideoState", ScreenType::Transparent), args(std::move(args)) {}

private:
    void OnCreate() override;
    void OnBackButtonPressed() override {}

    void Complete(const std::string& providerId, VideoAdPlacementId placement, Orvane::VideoAdStatus status);

    PlayVideoStateArgs args;
};

class VideoNotAvailableStateController final : public NoticeStateController {
public:
    explicit VideoNotAvailableStateController(Context& context)
        : NoticeStateController(context, "VideoNotAvailableState") {}
};

class NoInternetConnectionStateController final : public NoticeStateController {
public:
    explicit NoInternetConnectionStateController(Context& context)
        : NoticeStateController(context, "NoInternetConnectionState") {}
};

/// What a video button pushes: the video, or the notice that says why there is none.
std::shared_ptr<IStateBase> MakeVideoOfferState(Context& context, Orvane::VideoAdAvailabilityStatus availability,
                                                PlayVideoStateArgs args);

/// What an offer's "fail" event says about a video that earned nothing.
FailedVideoData DescribeFailure(Orvane::VideoAdStatus status);

} // namespace Quenlo::Vantrel
