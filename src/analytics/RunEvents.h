/*
 * Declares the events for the start, the finish and the summary of a run, with the records nested
 * in them. Each event has a Kind with its ids, a few members for its slots and an optional record
 * for the data slot. Start, finish and summary repeat the run type and sequence number in their
 * records, which ties them to one run. A record is defined before the type that holds it, because
 * an optional needs the complete type.
 */
#pragma once

#include "analytics/SharedRecords.h"

// What a run reports when it begins and when it ends.
namespace Quenlo::Vantrel {

// Has no table of texts beside it, unlike FinishTypeEnum. Its plain values run from Main at 0 to
// TimeMachine at 3, so reordering it changes the number behind each name.
enum class SourceScreenEnum { Main, GameOver, LootboxShop, TimeMachine };

enum class FinishTypeEnum { Crash, Quit };
std::span<const std::string_view> WireTexts(FinishTypeEnum);

struct RunStartData {
    // The braces give the enumerator with value 0, so a record nobody filled claims to be a normal
    // run.
    RunTypeEnum RunType{};
    int64_t RunSequenceNumber = 0;
    OptionalText CharacterId;

    static void Describe(FieldTable<RunStartData>& table);
};

struct RunStart {
    static constexpr EventKind Kind{"run", "start", EventDelivery::Always};

    OptionalText EraId;
    SourceScreenEnum SourceScreen{};
    std::optional<RunStartData> Data;

    static void Describe(FieldTable<RunStart>& table);
};

struct RunFinishData {
    RunTypeEnum RunType{};
    int64_t RunSequenceNumber = 0;
    OptionalText CharacterId;
    OptionalText BlockId;
    /// Absent when nothing was hit.
    OptionalText ObstacleId;
    int64_t FinalSpeed = 0;

    static void Describe(FieldTable<RunFinishData>& table);
};

struct RunFinish {
    static constexpr EventKind Kind{"run", "finish", EventDelivery::Always};

    int64_t RunDuration = 0;
    OptionalText EraId;
    // Starts as Crash, the enumerator with value 0. A run that was quit must set it explicitly.
    FinishTypeEnum FinishType{};
    std::optional<RunFinishData> Data;

    static void Describe(FieldTable<RunFinish>& table);
};

struct EraDurationData {
    OptionalText EraId;
    int64_t Duration = 0;

    static void Describe(FieldTable<EraDurationData>& table);
};

struct SpeedDurationData {
    /// A text here, such as "12", but a number for special paths.
    OptionalText SpeedLevel;
    int64_t Duration = 0;

    static void Describe(FieldTable<SpeedDurationData>& table);
};

struct ItemsInfoData {
    OptionalText ItemId;
    int64_t AmountSpawned = 0;
    int64_t AmountCollected = 0;

    static void Describe(FieldTable<ItemsInfoData>& table);
};

struct SidePathsInfoData {
    // Defaults to Left, so the side has to be set on an entry for right-hand paths before it is
    // added to the list.
    SideEnum SidePathType{};
    int64_t SidePathsSpawned = 0;
    int64_t SidePathsTaken = 0;

    static void Describe(FieldTable<SidePathsInfoData>& table);
};

struct SpecialPathsInfoData {
    OptionalText EraId;
    int64_t SpeedLevel = 0;
    int64_t SpecialPathsSpawned = 0;
    int64_t SpecialPathsTaken = 0;
    int64_t SpecialPathsLocked = 0;

    static void Describe(FieldTable<SpecialPathsInfoData>& table);
};

struct TimeJumpsInfoData {
    OptionalText EraId;
    int64_t TimeJumpsSpawned = 0;
    int64_t TimeJumpsTaken = 0;

    static void Describe(FieldTable<TimeJumpsInfoData>& table);
};

struct BlocksInfoData {
    OptionalText BlockId;
    int64_t AmountSpawned = 0;

    static void Describe(FieldTable<BlocksInfoData>& table);
};

/// Each list is in the order in which the run first met its entries.
struct RunSummaryData {
    RunTypeEnum RunType{};
    int64_t RunSequenceNumber = 0;
    std::vector<EraDurationData> EraInfo;
    std::vector<SpeedDurationData> SpeedInfo;
    std::vector<ItemsInfoData> ItemsInfo;
    std::vector<SidePathsInfoData> SidePathsInfo;
    std::vector<SpecialPathsInfoData> SpecialPathsInfo;
    std::vector<TimeJumpsInfoData> TimeJumpsInfo;
    std::vector<BlocksInfoData> BlocksInfo;

    static void Describe(FieldTable<RunSummaryData>& table);
};

struct RunInfoRunSummary {
    // Names no delivery and so takes the default of EventKind, while RunStart and RunFinish ask
    // for EventDelivery::Always.
    static constexpr EventKind Kind{"run-info", "run-summary"};

    int64_t RunDuration = 0;
    std::optional<RunSummaryData> Data;

    static void Describe(FieldTable<RunInfoRunSummary>& table);
};

} // namespace Quenlo::Vantrel
