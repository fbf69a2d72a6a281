/*
 * Defines the events that explain a change of currency, keys or boxes, mostly by combining a few
 * templates with constants. A constant in Kinds fixes the ids of an event, a template adds the
 * members and their slots, and an alias joins the two under the constant's own name. The caller
 * fills the optional members, and Describe then tells the field table which slot each one takes.
 * The p2 slot has one source per event: either the constant's P2 or the ItemId member.
 */
#pragma once

#include "analytics/SharedRecords.h"

// Why a balance changed. These go to the currency manager, which adds the currency and the amounts and posts them.
namespace Quenlo::Vantrel {

// The argument of WireTexts only selects the overload. The enum and its table are tied by position
// alone, LevelUp being 1 and the text at 1 being "level-up", so a new enumerator needs its text at
// the same place.
enum class BoxInflowItem { Conversion, LevelUp };
std::span<const std::string_view> WireTexts(BoxInflowItem);

enum class BoxOutflowItem { Keys, Video, Instant };
std::span<const std::string_view> WireTexts(BoxOutflowItem);

enum class KeysInflowItem { TimeOut, Roulette, KeysVideo, RunningBox, PremiumBox, EpicBox, TimeMachineBox };
std::span<const std::string_view> WireTexts(KeysInflowItem);

// Not interchangeable with RunTypeEnum: value 2 is Mission here but SpecialPathUnlock there, and
// value 0 is sent as "basic" here but as "normalRun" there.
enum class GoldRunTypeEnum { Basic, Tutorial, Mission };
std::span<const std::string_view> WireTexts(GoldRunTypeEnum);

// Takes the kind by reference, so the identity of the constant and not its content makes the type.
// Two constants with equal ids still give two distinct event types. It has no member for p2, so a
// fixed text for that slot has to come from the constant.
template <const EventKind& OfKind>
struct GcBoxEvent {
    static constexpr EventKind Kind = OfKind;

    std::optional<GcBountyBoxData> BoxData;

    static void Describe(FieldTable<GcBoxEvent>& table) {
        table.Field("BoxData", "data", &GcBoxEvent::BoxData).OmitWhenNull();
    }
};

// Adds an item to the box counters and sends it in p2. The constants used with it leave P2 unset;
// setting it there as well would give the slot two sources.
template <const EventKind& OfKind, class Item>
struct GcBoxItemEvent {
    static constexpr EventKind Kind = OfKind;

    // Optional, so that an item nobody set stays distinct from the enumerator with value 0, such
    // as BoxInflowItem::Conversion.
    std::optional<Item> ItemId;
    std::optional<GcBountyBoxData> BoxData;

    static void Describe(FieldTable<GcBoxItemEvent>& table) {
        table.Field("ItemId", "p2", &GcBoxItemEvent::ItemId);
        table.Field("BoxData", "data", &GcBoxItemEvent::BoxData).OmitWhenNull();
    }
};

// The counterpart of GcBoxEvent for changes around the time machine: it carries the level and
// progress instead of the box and key counters.
template <const EventKind& OfKind>
struct GcResourceEvent {
    static constexpr EventKind Kind = OfKind;

    std::optional<ResourceFillData> FillData;

    static void Describe(FieldTable<GcResourceEvent>& table) {
        // Described without OmitWhenNull, unlike BoxData in the templates above, so an absent
        // record is not marked to be left out here.
        table.Field("FillData", "data", &GcResourceEvent::FillData);
    }
};

namespace Kinds {
// These constants can be template arguments because they have static storage, and inline makes
// them one object in the whole program, so an alias names the same type in every source file. The
// nested namespace lets a constant and its alias share a name. Inflow and outflow have equal ids
// and differ in the texts of their ItemId.
inline constexpr EventKind GcBountyBoxBoxInflow{"gc", "bounty-box", EventDelivery::Always};
inline constexpr EventKind GcBountyBoxBoxOutflow{"gc", "bounty-box", EventDelivery::Always};
// The designated form sets P2 by name and leaves the members that are not named at their defaults.
// The alias must use a template without ItemId, since p2 is taken here.
inline constexpr EventKind GcConversionEarnResourcesFromHc{
    .GroupId = "gc", .EventId = "conversion", .Delivery = EventDelivery::Always, .P2 = "resource-fill"};
inline constexpr EventKind GcConversionGoldFromDuplicates{
    .GroupId = "gc", .EventId = "conversion", .Delivery = EventDelivery::Always, .P2 = "duplicates"};
inline constexpr EventKind GcConversionSpendGoldBars{
    .GroupId = "gc", .EventId = "conversion", .Delivery = EventDelivery::Always, .P2 = "running-box"};
inline constexpr EventKind GcConversionSpendHardCurrencyBoxes{"gc", "conversion", EventDelivery::Always};
inline constexpr EventKind GcConversionSpendHcIntoResources{
    .GroupId = "gc", .EventId = "conversion", .Delivery = EventDelivery::Always, .P2 = "resource-fill"};
inline constexpr EventKind GcConversionStickersIntoGold{
    .GroupId = "gc", .EventId = "conversion", .Delivery = EventDelivery::Always, .P2 = "duplicates"};
inline constexpr EventKind GcKeysInflow{"gc", "keys", EventDelivery::Always};
inline constexpr EventKind GcKeysOutflow{
    .GroupId = "gc", .EventId = "keys", .Delivery = EventDelivery::Always, .P2 = "running-box"};
inline constexpr EventKind GcOpenBoxInstantBox{"gc", "open-box", EventDelivery::Always};
inline constexpr EventKind GcOpenBoxRunningBox{
    .GroupId = "gc", .EventId = "open-box", .Delivery = EventDelivery::Always, .P2 = "running-box"};
inline constexpr EventKind GcResourcesOffer{
    .GroupId = "gc", .EventId = "resources-offer", .Delivery = EventDelivery::Always, .P2 = "resource-fill"};
// No P2 is fixed here and GcResourceEvent adds none, so this event goes out with nothing in p2.
inline constexpr EventKind GcUpgradeSpendResources{"gc", "upgrade", EventDelivery::Always};
} // namespace Kinds

using GcBountyBoxBoxInflow = GcBoxItemEvent<Kinds::GcBountyBoxBoxInflow, BoxInflowItem>;
using GcBountyBoxBoxOutflow = GcBoxItemEvent<Kinds::GcBountyBoxBoxOutflow, BoxOutflowItem>;
using GcConversionEarnResourcesFromHc = GcResourceEvent<Kinds::GcConversionEarnResourcesFromHc>;
using GcConversionGoldFromDuplicates = GcBoxEvent<Kinds::GcConversionGoldFromDuplicates>;
using GcConversionSpendGoldBars = GcBoxEvent<Kinds::GcConversionSpendGoldBars>;
using GcConversionSpendHardCurrencyBoxes = GcBoxItemEvent<Kinds::GcConversionSpendHardCurrencyBoxes, BoxTypeEnum>;
using GcConversionSpendHcIntoResources = GcResourceEvent<Kinds::GcConversionSpendHcIntoResources>;
using GcConversionStickersIntoGold = GcBoxEvent<Kinds::GcConversionStickersIntoGold>;
using GcKeysInflow = GcBoxItemEvent<Kinds::GcKeysInflow, KeysInflowItem>;
using GcKeysOutflow = GcBoxEvent<Kinds::GcKeysOutflow>;
using GcOpenBoxInstantBox = GcBoxItemEvent<Kinds::GcOpenBoxInstantBox, BoxTypeEnum>;
using GcOpenBoxRunningBox = GcBoxEvent<Kinds::GcOpenBoxRunningBox>;
using GcResourcesOffer = GcResourceEvent<Kinds::GcResourcesOffer>;
using GcUpgradeSpendResources = GcResourceEvent<Kinds::GcUpgradeSpendResources>;

// Has no slot for the era, which travels inside the crash record instead.
struct GcContinueRun {
    static constexpr EventKind Kind{"gc", "continue-run", EventDelivery::Always};

    int64_t RunDuration = 0;
    std::optional<ContinueRunData> Crash;

    static void Describe(FieldTable<GcContinueRun>& table);
};

// Carries no data of its own. The empty Describe keeps the same shape as the other events, with a
// Kind and a Describe.
struct GcRoulette {
    static constexpr EventKind Kind{"gc", "roulette", EventDelivery::Always};

    static void Describe(FieldTable<GcRoulette>&) {}
};

// Must be defined before GcRunGoldBars, whose optional holds the record in place and so needs its
// full size.
struct GcEarnRunGoldBarsData {
    GoldRunTypeEnum RunType{};
    int64_t RunSequenceNumber = 0;

    static void Describe(FieldTable<GcEarnRunGoldBarsData>& table);
};

struct GcRunGoldBars {
    static constexpr EventKind Kind{"gc", "run", EventDelivery::Always};

    int64_t RunDuration = 0;
    std::optional<GcEarnRunGoldBarsData> Run;

    static void Describe(FieldTable<GcRunGoldBars>& table);
};

} // namespace Quenlo::Vantrel
