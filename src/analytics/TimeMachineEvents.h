/*
 * Declares the time machine events: its resource meters, its upgrade, the unlocks and the visit of
 * its screen. Two templates cover the events that come in pairs, each taking its ids from a
 * constant in Kinds and its name from an alias. The meter events also take their record type as a
 * parameter, which decides the key of the list inside data.
 */
#pragma once

#include "analytics/SharedRecords.h"

// The time machine's meters, upgrades and unlocks, and a visit of its screen.
namespace Quenlo::Vantrel {

enum class ResourceIdEnum { Resource1, Resource2, Resource3, Resource4, Resource5, Resource6 };
std::span<const std::string_view> WireTexts(ResourceIdEnum);

struct ResourceMeterData {
    ResourceIdEnum ResourceId{};
    /// Held, but no more than the level requires.
    int64_t ResourceAmount = 0;

    static void Describe(FieldTable<ResourceMeterData>& table);
};

// Wraps the meters in a record because the data slot takes an object. It is a type of its own so
// that its list can have a different key from the one for the new level.
struct TimeMachineResourcesCurrentLevelData {
    std::vector<ResourceMeterData> ResourceMeterCurrentInfo;

    static void Describe(FieldTable<TimeMachineResourcesCurrentLevelData>& table);
};

struct TimeMachineResourcesNewLevelData {
    std::vector<ResourceMeterData> ResourceMeterNewInfo;

    static void Describe(FieldTable<TimeMachineResourcesNewLevelData>& table);
};

// Takes the kind by reference, so the two constants below give separate types although their ids
// are equal. Level and progress are sent the same way for both; only Record differs.
template <const EventKind& OfKind, class Record>
struct TimeMachineResources {
    static constexpr EventKind Kind = OfKind;

    // The default 0 is below the first level the player sees, so it stands for no level and has to
    // be set.
    int64_t CurrentLevel = 0;
    int64_t CurrentLevelProgress = 0;
    std::optional<Record> Data;

    static void Describe(FieldTable<TimeMachineResources>& table) {
        table.Field("CurrentLevel", "p3", &TimeMachineResources::CurrentLevel);
        table.Field("CurrentLevelProgress", "p4", &TimeMachineResources::CurrentLevelProgress);
        table.Field("Data", "data", &TimeMachineResources::Data);
    }
};

// Serves eras and special paths alike: the event id says what sort of content it is,
// ContentUnlocked names it, and p3 has the level.
template <const EventKind& OfKind>
struct UnlockEvent {
    static constexpr EventKind Kind = OfKind;

    OptionalText ContentUnlocked;
    int64_t UnlockLevel = 0;

    static void Describe(FieldTable<UnlockEvent>& table) {
        table.Field("ContentUnlocked", "p2", &UnlockEvent::ContentUnlocked);
        table.Field("UnlockLevel", "p3", &UnlockEvent::UnlockLevel);
    }
};

namespace Kinds {
inline constexpr EventKind TimeMachineResourcesCurrentLevel{"time-machine", "resources", EventDelivery::Always};
// A copy of the ids above and still needed, since one constant cannot stand for two event types.
// Keep both in step when an id changes.
inline constexpr EventKind TimeMachineResourcesNewLevel{"time-machine", "resources", EventDelivery::Always};
inline constexpr EventKind UnlockEra{"unlock", "era", EventDelivery::Always};
inline constexpr EventKind UnlockSpecialPath{"unlock", "special-path", EventDelivery::Always};
} // namespace Kinds

using TimeMachineResourcesCurrentLevel =
    TimeMachineResources<Kinds::TimeMachineResourcesCurrentLevel, TimeMachineResourcesCurrentLevelData>;
using TimeMachineResourcesNewLevel =
    TimeMachineResources<Kinds::TimeMachineResourcesNewLevel, TimeMachineResourcesNewLevelData>;
using UnlockEra = UnlockEvent<Kinds::UnlockEra>;
using UnlockSpecialPath = UnlockEvent<Kinds::UnlockSpecialPath>;

struct TimeMachineUpgrade {
    static constexpr EventKind Kind{"time-machine", "upgrade", EventDelivery::Always};

    // The level reached and not the one left: an upgrade from 3 to 4 sends 4.
    int64_t NewLevel = 0;

    static void Describe(FieldTable<TimeMachineUpgrade>& table);
};

struct ArrowTapsData {
    // Starts as Left, so an entry for the right arrow must set it.
    SideEnum ArrowDirection{};
    int64_t TapsNumber = 0;

    static void Describe(FieldTable<ArrowTapsData>& table);
};

struct SwipesData {
    SideEnum SwipeDirection{};
    int64_t SwipesNumber = 0;

    static void Describe(FieldTable<SwipesData>& table);
};

struct TimeMachineScreenMetricsData {
    int64_t UniqueLevelsVisited = 0;
    std::vector<ArrowTapsData> ArrowTapsInfo;
    /// The levels that were tapped, in order.
    std::vector<int64_t> LevelsInfo;
    std::vector<SwipesData> SwipesInfo;

    static void Describe(FieldTable<TimeMachineScreenMetricsData>& table);
};

struct TimeMachineScreenExit {
    // Takes EventKind's default delivery, unlike the upgrade, which asks for
    // EventDelivery::Always.
    static constexpr EventKind Kind{"time-machine", "screen-exit"};

    int64_t EntryLevel = 0;
    int64_t ExitLevel = 0;
    std::optional<TimeMachineScreenMetricsData> Data;

    static void Describe(FieldTable<TimeMachineScreenExit>& table);
};

} // namespace Quenlo::Vantrel
