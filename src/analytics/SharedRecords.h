#pragma once

#include "analytics/AnalyticsEvent.h"

// The records that events of several groups carry.
namespace Quenlo::Vantrel {

enum class RunTypeEnum { NormalRun, Tutorial, SpecialPathUnlock, EraUnlock };
std::span<const std::string_view> WireTexts(RunTypeEnum);

/// The boxes that open the moment they are gained.
enum class BoxTypeEnum { PremiumBox, EpicBox, TimeMachineBox };
std::span<const std::string_view> WireTexts(BoxTypeEnum);

enum class SideEnum { Left, Right };
std::span<const std::string_view> WireTexts(SideEnum);

struct CumulativeInstantBoxesData {
    BoxTypeEnum BoxType{};
    int64_t CumulativeBoxesOpened = 0;

    static void Describe(FieldTable<CumulativeInstantBoxesData>& table);
};

/// The player's box and key counters.
struct GcBountyBoxData {
    int64_t CumulativeRunningBoxesEarned = 0;
    int64_t CumulativeRunningBoxesOpened = 0;
    int64_t TimeMachineLevel = 0;
    int64_t TimeMachineLevelProgress = 0;
    /// In minutes.
    int64_t TimeUntilNewKey = 0;
    int64_t KeysBalance = 0;
    int64_t CumulativeKeysEarned = 0;
    int64_t CumulativeKeysUsed = 0;
    std::vector<CumulativeInstantBoxesData> InstantBoxesInfo;

    static void Describe(FieldTable<GcBountyBoxData>& table);
};

/// Where the time machine stands.
struct ResourceFillData {
    int64_t TimeMachineLevel = 0;
    int64_t TimeMachineLevelProgress = 0;

    static void Describe(FieldTable<ResourceFillData>& table);
};

/// The crash that the player may undo.
struct ContinueRunData {
    RunTypeEnum RunType{};
    int64_t RunSequenceNumber = 0;
    OptionalText EraId;
    OptionalText BlockId;
    OptionalText ObstacleId;
    int64_t SpeedAtCrash = 0;

    static void Describe(FieldTable<ContinueRunData>& table);
};

} // namespace Quenlo::Vantrel
