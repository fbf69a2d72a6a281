#pragma once

#include "core/events/Delegate.h"
#include "services/orvane/ads/video/AdLabelManager.h"
#include "services/orvane/ads/video/VideoAdPlacement.h"

#include <vector>

namespace Quenlo::Pendra {
class IDialogsPlugin;
class IVideoAdPlugin;
} // namespace Quenlo::Pendra

namespace Quenlo::Orvane {

class AppSession;
class AppTiming;
class IVideoOfferTemplate;

/// What the video manager works with.
struct VideoAdSetup {
    Ref<IPreferences> Preferences;
    Ref<Pendra::IVideoAdPlugin> VideoAdPlugin;
    Ref<Pendra::IDialogsPlugin> DialogsPlugin;
    Ref<Orvane::AppSession> AppSession;
    Ref<Orvane::AppTiming> AppTiming;
    Ref<Orvane::BackendConfigurationManager> BackendConfigurationManager;
};

/// All of `VideoAdManager`, with placements as plain numbers.
class VideoAdManagerBase : public Trackable {
protected:
    using AvailabilityCallback = Callback<VideoAdAvailabilityStatus, VideoButtonStyle>;

    explicit VideoAdManagerBase(const VideoAdSetup& setup);

    void AddPlacement(int id, BaseVideoPlacementConfig defaultConfig, const std::string& name);
    /// Throws `KeyNotFoundException` for one that was never added.
    VideoAdPlacement& GetPlacement(int id);
    void TryToResetShowCounters();

    VideoAdAvailabilityStatus GetAvailability(int id) const;
    void Register(int id, const AvailabilityCallback& callback);
    void Unregister(int id);
    void ShowVideoAd(int id);
    bool IsShowing() const { return showingPlacement.has_value(); }
    void ReportOffer(const IVideoOfferTemplate& videoOfferEvent, int id);

private:
    struct VideoAdTypeAvailabilityData {
        int Placement;
        AvailabilityCallback AvailabilityChanged;
        std::optional<VideoAdAvailabilityStatus> LastAvailability;
        bool IsRemoved = false;
    };

    /// Both must be passed: the first frames after a resume may be long, and the outcome may still be on its way.
    struct Deadline {
        double Seconds;
        int64_t Frame;
    };

    virtual void AnnounceCompletion(const std::string& providerId, int id, VideoAdStatus status) = 0;

    bool IsInitialConditionMet() const;
    bool AreRewardConditionsMet(int id) const;
    std::optional<std::string_view> FindFailReason(const VideoAdPlacement& placement) const;

    void OnUpdate();
    void OnResume();
    void OnGridLoaded(const std::shared_ptr<CommonBackendConfiguration>& configuration);
    void UpdateRewardTimeout();
    void UpdateVideoAvailabilityStateChange();
    void AnnounceAvailability(VideoAdTypeAvailabilityData& registration);

    void VideoAdLoaded();
    void VideoAdClosed(const std::string& data);
    void NativeDialogCanceled();
    void TriggerVideoClipCompletion(VideoAdStatus status, const std::string& providerId = {});

    VideoAdSetup services;
    AdLabelManager adLabelManager;
    std::map<int, VideoAdPlacement> placements;
    std::vector<std::shared_ptr<VideoAdTypeAvailabilityData>> registrations;

    /// Videos are offered from this running time since the first start, or from this session, whichever comes first.
    TimeSpan initialSilence;
    int initialSessionSilence = 0;
    /// The local date that the placements' counts belong to.
    DateTime dailyCapDay;

    bool isVideoLoaded = false;
    std::optional<int> showingPlacement;
    std::optional<Deadline> rewardDeadline;
};

} // namespace Quenlo::Orvane
