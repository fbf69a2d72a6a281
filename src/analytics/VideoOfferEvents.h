/*
 * Builds the analytics events for showing, clicking, completing and failing an offer to continue a
 * run, get an instant key, get a random reward or fill up a resource. An event type is a template
 * instance that joins an EventKind with the record that goes under its data key. The slots p1 and
 * p5 are either fixed in the kind or written from a field of the template, and the pairings at the
 * end keep the two from meeting in one slot. The kind's group id also decides the default of
 * OptionsAvailable.
 */
#pragma once

#include "analytics/SharedRecords.h"

// The stages of the four offers. These go to the video manager, which adds the placement's name and posts them.
namespace Quenlo::Vantrel {

/// The ways of paying that are shown.
enum class OptionsAvailableEnum { Video, HardCurrency, Both };
std::span<const std::string_view> WireTexts(OptionsAvailableEnum);

// The order is that of the text table. NoReward is 0 and therefore what a FailedVideoData says
// until its reason is set.
enum class FailReasonEnum { NoReward, NativeCancel, EngineTimeout };
std::span<const std::string_view> WireTexts(FailReasonEnum);

struct FailedVideoData {
    FailReasonEnum FailReason{};

    static void Describe(FieldTable<FailedVideoData>& table);
};

struct InstantKeyData {
    int64_t CumulativeKeysEarned = 0;
    int64_t CumulativeKeysUsed = 0;
    int64_t CumulativeRunningBoxesOpened = 0;
    int64_t TimeMachineLevel = 0;
    int64_t TimeMachineLevelProgress = 0;
    /// In minutes.
    int64_t TimeUntilNewKey = 0;

    static void Describe(FieldTable<InstantKeyData>& table);
};

using RandomRewardData = ResourceFillData;

/// What an event says unless it is told that both ways were shown.
constexpr OptionsAvailableEnum OnlyOptionOf(const EventKind& kind) {
    // The whole id is compared, so "no-video-offers" gives HardCurrency, as would any other id
    // that is not exactly "video-offers". Both is not a result of this function, so the sender has
    // to set it.
    return kind.GroupId == "video-offers" ? OptionsAvailableEnum::Video : OptionsAvailableEnum::HardCurrency;
}

// For offers made during a run. The kinds paired with it fix P5 as "SaveMe" and leave P1 unset,
// because p1 is written from OptionsAvailable.
template <const EventKind& OfKind, class Record>
struct ContinueRunOffer {
    static constexpr EventKind Kind = OfKind;

    int64_t RunDuration = 0;
    // Kind is a constant, so the default is settled for each type: VideoOffersPopupShowContinueRun
    // starts as Video, NoVideoOffersPopupShowContinueRun as HardCurrency.
    OptionsAvailableEnum OptionsAvailable = OnlyOptionOf(Kind);
    /// Which offer of the run this is, from 1.
    int64_t SequenceNumber = 0;
    // Empty until the sender fills it. The record is FailedVideoData for the fail event and
    // ContinueRunData for the other stages.
    std::optional<Record> Data;

    static void Describe(FieldTable<ContinueRunOffer>& table) {
        table.Field("RunDuration", "res", &ContinueRunOffer::RunDuration);
        table.Field("OptionsAvailable", "p1", &ContinueRunOffer::OptionsAvailable);
        table.Field("SequenceNumber", "p3", &ContinueRunOffer::SequenceNumber);
        table.Field("Data", "data", &ContinueRunOffer::Data);
    }
};

// For offers whose p5 depends on the screen. The kinds paired with it fix P1 as "video" and leave
// P5 unset, because p5 is written from Source.
template <const EventKind& OfKind, class Record>
struct ScreenOffer {
    static constexpr EventKind Kind = OfKind;

    /// The id of the screen that makes the offer.
    OptionalText Source;
    std::optional<Record> Data;

    static void Describe(FieldTable<ScreenOffer>& table) {
        table.Field("Source", "p5", &ScreenOffer::Source);
        table.Field("Data", "data", &ScreenOffer::Data);
    }
};

// For the click, complete and fail stages of the random reward. Their kinds fix both P1 and P5, so
// the record is all that is left to fill in.
template <const EventKind& OfKind, class Record>
struct RouletteOffer {
    static constexpr EventKind Kind = OfKind;

    std::optional<Record> Data;

    static void Describe(FieldTable<RouletteOffer>& table) { table.Field("Data", "data", &RouletteOffer::Data); }
};

// The reverse of ScreenOffer: p1 is written from OptionsAvailable, and p5 comes from the kind,
// which is "TimeMachine" in the pairings below.
template <const EventKind& OfKind, class Record>
struct ResourceFillOffer {
    static constexpr EventKind Kind = OfKind;

    OptionsAvailableEnum OptionsAvailable = OnlyOptionOf(Kind);
    std::optional<Record> Data;

    static void Describe(FieldTable<ResourceFillOffer>& table) {
        table.Field("OptionsAvailable", "p1", &ResourceFillOffer::OptionsAvailable);
        table.Field("Data", "data", &ResourceFillOffer::Data);
    }
};

// The hard currency counterpart of ResourceFillOffer, with the price added under p4. The record
// type is fixed because the "no-video-offers" group has no fail kind that would need a different
// one.
template <const EventKind& OfKind>
struct PaidResourceFillOffer {
    static constexpr EventKind Kind = OfKind;

    // Starts as HardCurrency in the pairings below, whose group id is "no-video-offers".
    OptionsAvailableEnum OptionsAvailable = OnlyOptionOf(Kind);
    /// In hard currency.
    int64_t OfferPrice = 0;
    std::optional<ResourceFillData> Data;

    static void Describe(FieldTable<PaidResourceFillOffer>& table) {
        table.Field("OptionsAvailable", "p1", &PaidResourceFillOffer::OptionsAvailable);
        table.Field("OfferPrice", "p4", &PaidResourceFillOffer::OfferPrice);
        table.Field("Data", "data", &PaidResourceFillOffer::Data);
    }
};

namespace Kinds {
// The templates take a kind by reference, so each one has to be a named object. They have a
// namespace of their own so that the event types below can bear the same names.
inline constexpr EventKind VideoOffersPopupShowContinueRun{
    .GroupId = "video-offers", .EventId = "popup-show", .P5 = "SaveMe"};
inline constexpr EventKind VideoOffersPopupClickContinueRun{
    .GroupId = "video-offers", .EventId = "popup-click", .P5 = "SaveMe"};
// The complete kinds set Delivery to Always, while show, click and fail keep the default of
// EventKind.
inline constexpr EventKind VideoOffersCompleteContinueRun{
    .GroupId = "video-offers", .EventId = "complete", .Delivery = EventDelivery::Always, .P5 = "SaveMe"};
inline constexpr EventKind VideoOffersFailContinueRun{.GroupId = "video-offers", .EventId = "fail", .P5 = "SaveMe"};
// P5 stays unset in the instant key kinds because ScreenOffer writes p5 from Source. A value here
// would give that slot two origins.
inline constexpr EventKind VideoOffersObjectShowInstantKey{
    .GroupId = "video-offers", .EventId = "object-show", .P1 = "video"};
inline constexpr EventKind VideoOffersObjectClickInstantKey{
    .GroupId = "video-offers", .EventId = "object-click", .P1 = "video"};
inline constexpr EventKind VideoOffersCompleteInstantKey{
    .GroupId = "video-offers", .EventId = "complete", .Delivery = EventDelivery::Always, .P1 = "video"};
inline constexpr EventKind VideoOffersFailInstantKey{.GroupId = "video-offers", .EventId = "fail", .P1 = "video"};
// Holds the same values as VideoOffersObjectShowInstantKey, but as a separate object it makes a
// separate event type. What sets the two events apart is the record under data. P5 is unset
// because this stage uses ScreenOffer.
inline constexpr EventKind VideoOffersObjectShowRandomReward{
    .GroupId = "video-offers", .EventId = "object-show", .P1 = "video"};
// Unlike the show stage, this one and the two after it fix P5, which is why they are paired with
// RouletteOffer and not with ScreenOffer.
inline constexpr EventKind VideoOffersObjectClickRandomReward{
    .GroupId = "video-offers", .EventId = "object-click", .P1 = "video", .P5 = "Main"};
inline constexpr EventKind VideoOffersCompleteRandomReward{
    .GroupId = "video-offers", .EventId = "complete", .Delivery = EventDelivery::Always, .P1 = "video", .P5 = "Main"};
inline constexpr EventKind VideoOffersFailRandomReward{
    .GroupId = "video-offers", .EventId = "fail", .P1 = "video", .P5 = "Main"};
// P1 is unset because ResourceFillOffer writes p1 from OptionsAvailable, which a sender can change
// to Both.
inline constexpr EventKind VideoOffersObjectShowResourceFill{
    .GroupId = "video-offers", .EventId = "object-show", .P5 = "TimeMachine"};
inline constexpr EventKind VideoOffersObjectClickResourceFill{
    .GroupId = "video-offers", .EventId = "object-click", .P5 = "TimeMachine"};
inline constexpr EventKind VideoOffersCompleteResourceFill{
    .GroupId = "video-offers", .EventId = "complete", .Delivery = EventDelivery::Always, .P5 = "TimeMachine"};
inline constexpr EventKind VideoOffersFailResourceFill{
    .GroupId = "video-offers", .EventId = "fail", .P5 = "TimeMachine"};
// The group id is what makes OnlyOptionOf choose HardCurrency for this kind and the ones after it.
// P5 matches that of the video group's kinds for the same offer.
inline constexpr EventKind NoVideoOffersPopupShowContinueRun{
    .GroupId = "no-video-offers", .EventId = "popup-show", .P5 = "SaveMe"};
inline constexpr EventKind NoVideoOffersPopupClickContinueRun{
    .GroupId = "no-video-offers", .EventId = "popup-click", .P5 = "SaveMe"};
inline constexpr EventKind NoVideoOffersCompleteContinueRun{
    .GroupId = "no-video-offers", .EventId = "complete", .Delivery = EventDelivery::Always, .P5 = "SaveMe"};
// The resource fill kinds of this group go with PaidResourceFillOffer, so their events also carry
// a price.
inline constexpr EventKind NoVideoOffersObjectShowResourceFill{
    .GroupId = "no-video-offers", .EventId = "object-show", .P5 = "TimeMachine"};
inline constexpr EventKind NoVideoOffersObjectClickResourceFill{
    .GroupId = "no-video-offers", .EventId = "object-click", .P5 = "TimeMachine"};
inline constexpr EventKind NoVideoOffersCompleteResourceFill{
    .GroupId = "no-video-offers", .EventId = "complete", .Delivery = EventDelivery::Always, .P5 = "TimeMachine"};
} // namespace Kinds

using VideoOffersPopupShowContinueRun = ContinueRunOffer<Kinds::VideoOffersPopupShowContinueRun, ContinueRunData>;
using VideoOffersPopupClickContinueRun = ContinueRunOffer<Kinds::VideoOffersPopupClickContinueRun, ContinueRunData>;
using VideoOffersCompleteContinueRun = ContinueRunOffer<Kinds::VideoOffersCompleteContinueRun, ContinueRunData>;
using VideoOffersFailContinueRun = ContinueRunOffer<Kinds::VideoOffersFailContinueRun, FailedVideoData>;
using VideoOffersObjectShowInstantKey = ScreenOffer<Kinds::VideoOffersObjectShowInstantKey, InstantKeyData>;
using VideoOffersObjectClickInstantKey = ScreenOffer<Kinds::VideoOffersObjectClickInstantKey, InstantKeyData>;
using VideoOffersCompleteInstantKey = ScreenOffer<Kinds::VideoOffersCompleteInstantKey, InstantKeyData>;
using VideoOffersFailInstantKey = ScreenOffer<Kinds::VideoOffersFailInstantKey, FailedVideoData>;
using VideoOffersObjectShowRandomReward = ScreenOffer<Kinds::VideoOffersObjectShowRandomReward, RandomRewardData>;
using VideoOffersObjectClickRandomReward = RouletteOffer<Kinds::VideoOffersObjectClickRandomReward, RandomRewardData>;
using VideoOffersCompleteRandomReward = RouletteOffer<Kinds::VideoOffersCompleteRandomReward, RandomRewardData>;
using VideoOffersFailRandomReward = RouletteOffer<Kinds::VideoOffersFailRandomReward, FailedVideoData>;
using VideoOffersObjectShowResourceFill = ResourceFillOffer<Kinds::VideoOffersObjectShowResourceFill, ResourceFillData>;
using VideoOffersObjectClickResourceFill =
    ResourceFillOffer<Kinds::VideoOffersObjectClickResourceFill, ResourceFillData>;
using VideoOffersCompleteResourceFill = ResourceFillOffer<Kinds::VideoOffersCompleteResourceFill, ResourceFillData>;
using VideoOffersFailResourceFill = ResourceFillOffer<Kinds::VideoOffersFailResourceFill, FailedVideoData>;
using NoVideoOffersPopupShowContinueRun = ContinueRunOffer<Kinds::NoVideoOffersPopupShowContinueRun, ContinueRunData>;
using NoVideoOffersPopupClickContinueRun = ContinueRunOffer<Kinds::NoVideoOffersPopupClickContinueRun, ContinueRunData>;
using NoVideoOffersCompleteContinueRun = ContinueRunOffer<Kinds::NoVideoOffersCompleteContinueRun, ContinueRunData>;
using NoVideoOffersObjectShowResourceFill = PaidResourceFillOffer<Kinds::NoVideoOffersObjectShowResourceFill>;
using NoVideoOffersObjectClickResourceFill = PaidResourceFillOffer<Kinds::NoVideoOffersObjectClickResourceFill>;
using NoVideoOffersCompleteResourceFill = PaidResourceFillOffer<Kinds::NoVideoOffersCompleteResourceFill>;

} // namespace Quenlo::Vantrel
