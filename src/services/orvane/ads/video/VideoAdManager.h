#pragma once

#include "core/events/Event.h"
#include "services/orvane/ads/video/VideoAdManagerBase.h"

#include <span>
#include <utility>

namespace Quenlo::Orvane {

/// One entry of a game's list of placements.
template <class T>
struct VideoAdPlacementPosition {
    T Id;
    BaseVideoPlacementConfig DefaultConfig;
    /// In analytics and in the backend's list of ad labels.
    std::string Name;
};

/// What a video button needs to know.
template <class T>
struct VideoAdTypeDescriptor {
    T Type;
    VideoAdAvailabilityStatus Availability;
    Orvane::VideoButtonStyle VideoButtonStyle;
};

/// Rewarded videos for the placements that the enumeration `T` names: says where one can be offered, shows it and
/// tells how it ended. Every show ends exactly once; one that never reports back times out after the app has resumed.
template <class T>
class VideoAdManager final : public VideoAdManagerBase {
public:
    /// Carries the provider's id. Listeners hold for one show, so add yours before each `ShowVideoClip`.
    Event<const std::string&, T, VideoAdStatus> OnVideoClipCompletion;

    VideoAdManager(const VideoAdSetup& setup, std::span<const VideoAdPlacementPosition<T>> positions)
        : VideoAdManagerBase(setup) {
        for (const VideoAdPlacementPosition<T>& position : positions)
            AddPlacement(ToNumber(position.Id), position.DefaultConfig, position.Name);
        TryToResetShowCounters();
    }

    VideoAdAvailabilityStatus GetAvailabilityStatus(T type) const { return GetAvailability(ToNumber(type)); }

    /// Calls back before it returns, and then whenever the availability changes.
    void RegisterAndTriggerVideoAvailabilityDelegate(T type, Callback<const VideoAdTypeDescriptor<T>&> onChanged) {
        Register(ToNumber(type), [type, onChanged](VideoAdAvailabilityStatus availability, VideoButtonStyle style) {
            onChanged({type, availability, style});
        });
    }

    /// Registers for a moment. Unlike `GetAvailabilityStatus`, that reports a video that cannot be offered as missed.
    VideoAdAvailabilityStatus ProbeAvailability(T type) {
        const auto seen = std::make_shared<VideoAdAvailabilityStatus>(VideoAdAvailabilityStatus::Unavailable);
        Register(ToNumber(type),
                 [seen](VideoAdAvailabilityStatus availability, VideoButtonStyle) { *seen = availability; });
        Unregister(ToNumber(type));
        return *seen;
    }

    /// Removes the placement's oldest registration, whoever made it.
    void UnregisterVideoAvailabilityDelegate(T type) { Unregister(ToNumber(type)); }

    /// Does not check that the placement is available.
    void ShowVideoClip(T type) { ShowVideoAd(ToNumber(type)); }

    /// Without a config, the default applies again.
    void SetVideoAdPlacementConfig(T id, const std::optional<BaseVideoPlacementConfig>& config) {
        GetPlacement(ToNumber(id)).SetVideoPlacementConfig(config);
    }

    /// Posts the event with the placement's name.
    void ReportEvent(const IVideoOfferTemplate& videoOfferEvent, T type) {
        ReportOffer(videoOfferEvent, ToNumber(type));
    }

private:
    static int ToNumber(T type) { return static_cast<int>(type); }

    void AnnounceCompletion(const std::string& providerId, int id, VideoAdStatus status) override {
        std::exchange(OnVideoClipCompletion, {}).Raise(providerId, static_cast<T>(id), status);
        // Listeners that were added meanwhile stay only for a show that has begun meanwhile.
        if (!IsShowing())
            OnVideoClipCompletion.Clear();
    }
};

} // namespace Quenlo::Orvane
