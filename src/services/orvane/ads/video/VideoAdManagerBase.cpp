/*
 * Offers rewarded videos, shows them and settles how each one ended. Updates refresh the
 * placements' counters and cooldowns first, then check the timeout, and then call the
 * registrations whose availability differs from what they last heard. A show remembers its
 * placement in `showingPlacement`; a close message, a native cancel and a timeout all meet in
 * `TriggerVideoClipCompletion`, which takes that placement out, so only the first of them counts.
 * Plugin events merely change state here, and registered callbacks hear of it at the next update.
 */
#include "services/orvane/ads/video/VideoAdManagerBase.h"

#include "core/errors/Exceptions.h"
#include "core/json/TryFromJson.h"
#include "engine/scene/Time.h"
#include "services/orvane/ads/AdEvents.h"
#include "services/orvane/analytics/IVideoOfferTemplate.h"
#include "services/orvane/backend/BackendConfigurationManager.h"
#include "services/orvane/backend/CommonBackendConfiguration.h"
#include "services/orvane/lifecycle/LifecycleEventHandler.h"
#include "services/orvane/timers/AppSession.h"
#include "services/pendra/AppPlugin.h"
#include "services/pendra/Publishing.h"
#include "services/pendra/plugins/AdPlugins.h"

#include <algorithm>

namespace Quenlo::Orvane {
namespace {

constexpr std::string_view DailyCapDayKey = "VideoAdManager.DailyCapDayKey";
// The slower of the two limits decides. At 60 frames a second, 150 frames take 2.5 seconds, so the
// 5 seconds rule; at 10 frames a second they take 15 seconds, so the frames do.
constexpr double RewardTimeoutSeconds = 5;
constexpr int RewardTimeoutFrames = 150;

/// What the native side says when a video closes.
struct VideoAdClosedData {
    bool Reward = false;
    std::string AdProvider;

    static void Describe(FieldTable<VideoAdClosedData>& table) {
        table.Field("Reward", "reward", &VideoAdClosedData::Reward);
        table.Field("AdProvider", "adProvider", &VideoAdClosedData::AdProvider);
    }
};

bool DoesStoreAllowVideos() {
    using enum Pendra::StoreGroup;
    const Pendra::StoreGroup group = Pendra::Publishing::GetGroup();
    return group != Bemobi && group != Gameloft && group != AppleArcade;
}

} // namespace

// No placement exists yet, so the saved day is only read here. The derived constructor adds the
// placements and then calls `TryToResetShowCounters`.
VideoAdManagerBase::VideoAdManagerBase(const VideoAdSetup& setup)
    : services(setup), adLabelManager(*setup.BackendConfigurationManager),
      dailyCapDay(setup.Preferences->GetDateTime(DailyCapDayKey)) {
    services.BackendConfigurationManager->RegisterAndTriggerConfigurationChanged<CommonBackendConfiguration>(
        {this, &VideoAdManagerBase::OnGridLoaded});
    services.VideoAdPlugin->OnRewardedAdLoaded.Add(this, &VideoAdManagerBase::VideoAdLoaded);
    services.VideoAdPlugin->OnRewardedAdClosed.Add(this, &VideoAdManagerBase::VideoAdClosed);
    services.DialogsPlugin->OnNativeDialogCanceled.Add(this, &VideoAdManagerBase::NativeDialogCanceled);
    LifecycleEventHandler::RegisterOnUpdate({this, &VideoAdManagerBase::OnUpdate});
    LifecycleEventHandler::RegisterOnResume({this, &VideoAdManagerBase::OnResume});
    services.VideoAdPlugin->LoadRewardedAd();
}

// Adding an id again replaces its placement, and the new one reads the saved counters. The erase
// is needed because `try_emplace` leaves an existing entry alone, and the const members rule out
// assignment.
void VideoAdManagerBase::AddPlacement(int id, BaseVideoPlacementConfig defaultConfig, const std::string& name) {
    placements.erase(id);
    placements.try_emplace(id, services.Preferences, id, defaultConfig, name);
}

VideoAdPlacement& VideoAdManagerBase::GetPlacement(int id) {
    const auto placement = placements.find(id);
    if (placement == placements.end())
        throw KeyNotFoundException("There is no video placement " + std::to_string(id));
    return placement->second;
}

// Call it once the placements are added: a new day is recorded at the first call, so a placement
// added later would keep the old day's count. Any different date resets the counts, even an
// earlier one after the clock was set back.
void VideoAdManagerBase::TryToResetShowCounters() {
    const DateTime today = AppTiming::Now().Date();
    if (today == dailyCapDay)
        return;
    dailyCapDay = today;
    services.Preferences->Set(DailyCapDayKey, today);
    for (auto& [id, placement] : placements)
        placement.ResetShowCounter();
}

// An unknown id gives `Unavailable` here, where `GetPlacement` would throw. The fill is looked at
// last, so a missing video is named only when all else is in order.
VideoAdAvailabilityStatus VideoAdManagerBase::GetAvailability(int id) const {
    using enum VideoAdAvailabilityStatus;
    if (!IsInitialConditionMet() || !DoesStoreAllowVideos() || !AreRewardConditionsMet(id) ||
        !Pendra::AppPlugin::IsNetworkAvailable())
        return Unavailable;
    return isVideoLoaded ? Available : UnavailableDueToNoFill;
}

void VideoAdManagerBase::Register(int id, const AvailabilityCallback& callback) {
    // `GetPlacement` throws for an unknown id before anything is stored.
    registrations.push_back(std::make_shared<VideoAdTypeAvailabilityData>(
        VideoAdTypeAvailabilityData{.Placement = GetPlacement(id).Id, .AvailabilityChanged = callback}));
    // The new entry has no last availability, which differs from every status, so this update
    // calls it before `Register` returns. Other changes that are due are announced too, and an
    // overdue show is ended.
    OnUpdate();
}

// New entries go to the back, so the first match is the oldest. The flag matters when a callback
// unregisters: the snapshot being walked may still hold the entry, and must then skip it.
void VideoAdManagerBase::Unregister(int id) {
    const auto oldest = std::ranges::find(registrations, id, &VideoAdTypeAvailabilityData::Placement);
    if (oldest == registrations.end())
        return;
    (*oldest)->IsRemoved = true;
    registrations.erase(oldest);
}

void VideoAdManagerBase::ShowVideoAd(int id) {
    showingPlacement = GetPlacement(id).Id;
    // The loaded video is used up, so placements report no fill at best until the next one has
    // loaded.
    isVideoLoaded = false;
    // A deadline left from a resume before this show would otherwise time it out early.
    rewardDeadline.reset();
    services.VideoAdPlugin->ShowRewardedAd();
}

void VideoAdManagerBase::ReportOffer(const IVideoOfferTemplate& videoOfferEvent, int id) {
    videoOfferEvent.Post(GetPlacement(id).PlacementName);
}

// With a silence of 600 seconds and a session silence of 3, session 1 gets offers from second 600
// on, and session 3 from its start.
bool VideoAdManagerBase::IsInitialConditionMet() const {
    return services.AppSession->GetSessionId() >= initialSessionSilence ||
           services.AppTiming->GetFirstStartRunningDuration() >= initialSilence;
}

bool VideoAdManagerBase::AreRewardConditionsMet(int id) const {
    const auto placement = placements.find(id);
    return placement != placements.end() && placement->second.CanShow();
}

// The first reason that applies is the one reported. The cap check must lead: with a cap of 0 and
// nothing shown, 0 >= 0 would pass for a reached daily cap. An empty result does not promise a
// video, as the initial silence and the store are not looked at.
std::optional<std::string_view> VideoAdManagerBase::FindFailReason(const VideoAdPlacement& placement) const {
    if (!placement.IsCapped())
        return "placement-disabled";
    if (placement.HasReachedDailyCap())
        return "daily-cap-reached";
    if (placement.IsOnCooldown())
        return "on-cooldown";
    if (!Pendra::AppPlugin::IsNetworkAvailable())
        return "no-internet";
    if (!isVideoLoaded)
        return "no-fill";
    return std::nullopt;
}

// The order matters: counters and cooldowns are brought up to date before availability is
// compared, so callbacks never hear a state based on yesterday's count.
void VideoAdManagerBase::OnUpdate() {
    TryToResetShowCounters();
    for (auto& [id, placement] : placements)
        placement.ShortenCooldown();
    UpdateRewardTimeout();
    UpdateVideoAvailabilityStateChange();
}

// Each resume starts the wait afresh. After a resume at second 100 and frame 3000, the show times
// out once the time is past 105 and the frame is past 3150. If nothing is showing, the expiry just
// clears the deadline.
void VideoAdManagerBase::OnResume() {
    rewardDeadline = {Engine::Time::GetRealtimeSinceStartup() + RewardTimeoutSeconds,
                      Engine::Time::GetFrameCount() + RewardTimeoutFrames};
    services.VideoAdPlugin->LoadRewardedAd();
}

// A configuration without video settings still prompts a load, but keeps the silences that were
// set before.
void VideoAdManagerBase::OnGridLoaded(const std::shared_ptr<CommonBackendConfiguration>& configuration) {
    services.VideoAdPlugin->LoadRewardedAd();
    if (!configuration->Ext || !configuration->Ext->RewardVideoConfig)
        return;
    const RewardVideoConfig& config = *configuration->Ext->RewardVideoConfig;
    initialSilence = TimeSpan::FromSeconds(config.InitialSilence);
    initialSessionSilence = config.InitialSessionSilence;
}

void VideoAdManagerBase::UpdateRewardTimeout() {
    if (rewardDeadline && rewardDeadline->Seconds < Engine::Time::GetRealtimeSinceStartup() &&
        rewardDeadline->Frame < Engine::Time::GetFrameCount())
        TriggerVideoClipCompletion(VideoAdStatus::TimeOut);
}

void VideoAdManagerBase::UpdateVideoAvailabilityStateChange() {
    const auto hasChanged = [this](const std::shared_ptr<VideoAdTypeAvailabilityData>& registration) {
        return !registration->IsRemoved && registration->LastAvailability != GetAvailability(registration->Placement);
    };
    // Most updates change nothing, and this check spares them the copy of the list.
    if (std::ranges::none_of(registrations, hasChanged))
        return;
    // Callbacks may register and unregister.
    const auto snapshot = registrations;
    // The copied pointers keep entries alive that a callback unregisters. Each is checked again at
    // its turn, since an earlier callback may have removed it or, by registering, set off a nested
    // update that has already announced it.
    for (const auto& registration : snapshot)
        if (hasChanged(registration))
            AnnounceAvailability(*registration);
}

void VideoAdManagerBase::AnnounceAvailability(VideoAdTypeAvailabilityData& registration) {
    const VideoAdPlacement& placement = GetPlacement(registration.Placement);
    const VideoAdAvailabilityStatus availability = GetAvailability(placement.Id);
    // Posted once per registration and change, not per frame, so two registrations for one
    // placement give two events.
    if (const std::optional<std::string_view> reason = FindFailReason(placement))
        PostEvent(AdsVideoOpportunityFail{placement.PlacementName, std::string(*reason)});
    // Must be stored before the callback runs. If the callback registers another, the nested
    // update would otherwise find this entry still changed and call it again without end.
    registration.LastAvailability = availability;
    registration.AvailabilityChanged(availability, adLabelManager.GetVideoButtonStyle(placement.PlacementName));
}

void VideoAdManagerBase::VideoAdLoaded() {
    isVideoLoaded = true;
}

void VideoAdManagerBase::VideoAdClosed(const std::string& data) {
    // An unreadable message still ends the show, without a reward.
    const VideoAdClosedData closed = TryFromJson<VideoAdClosedData>(data).value_or(VideoAdClosedData());
    TriggerVideoClipCompletion(closed.Reward ? VideoAdStatus::Success : VideoAdStatus::NoReward, closed.AdProvider);
}

void VideoAdManagerBase::NativeDialogCanceled() {
    TriggerVideoClipCompletion(VideoAdStatus::NativeCancel);
}

/// Does nothing while no video is showing, so a message that comes too late earns nothing.
void VideoAdManagerBase::TriggerVideoClipCompletion(VideoAdStatus status, const std::string& providerId) {
    rewardDeadline.reset();
    // Taken out before listeners run, so that one of them can start the next show without having
    // its placement wiped afterwards.
    const std::optional<int> id = std::exchange(showingPlacement, std::nullopt);
    if (!id)
        return;
    // Only a rewarded video counts towards the cap and starts the cooldown. This comes before the
    // announcement, so listeners that ask for availability see the new count.
    if (status == VideoAdStatus::Success)
        GetPlacement(*id).SetVideoShown();
    AnnounceCompletion(providerId, *id, status);
}

} // namespace Quenlo::Orvane
