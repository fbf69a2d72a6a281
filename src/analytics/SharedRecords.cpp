/*
 * Lays out the enums and records that events of several groups nest in their data slot. An event
 * names such a record in its own Describe, and the record's keys are then taken from here. A
 * changed key or text thus reaches every event that carries the record.
 */
#include "analytics/SharedRecords.h"

namespace Quenlo::Vantrel {

// Written in camel case, where the box texts below use hyphens, so a text cannot be derived from
// the enumerator by one rule.
std::span<const std::string_view> WireTexts(RunTypeEnum) {
    static constexpr std::string_view Texts[] = {"normalRun", "tutorial", "specialPathUnlock", "eraUnlock"};
    return Texts;
}

// Used both as the item of a gc event and as boxType inside the counters, so one box has the same
// text in both places.
std::span<const std::string_view> WireTexts(BoxTypeEnum) {
    static constexpr std::string_view Texts[] = {"premium-box", "epic-box", "time-machine-box"};
    return Texts;
}

std::span<const std::string_view> WireTexts(SideEnum) {
    static constexpr std::string_view Texts[] = {"left", "right"};
    return Texts;
}

void CumulativeInstantBoxesData::Describe(FieldTable<CumulativeInstantBoxesData>& table) {
    table.Field("BoxType", "boxType", &CumulativeInstantBoxesData::BoxType);
    table.Field("CumulativeBoxesOpened", "cumulativeBoxesOpened", &CumulativeInstantBoxesData::CumulativeBoxesOpened);
}

void GcBountyBoxData::Describe(FieldTable<GcBountyBoxData>& table) {
    table.Field("CumulativeRunningBoxesEarned", "cumulativeRunningBoxesEarned",
                &GcBountyBoxData::CumulativeRunningBoxesEarned);
    table.Field("CumulativeRunningBoxesOpened", "cumulativeRunningBoxesOpened",
                &GcBountyBoxData::CumulativeRunningBoxesOpened);
    table.Field("TimeMachineLevel", "timeMachineLevel", &GcBountyBoxData::TimeMachineLevel);
    table.Field("TimeMachineLevelProgress", "timeMachineLevelProgress", &GcBountyBoxData::TimeMachineLevelProgress);
    // The key does not show the unit, which is minutes and not the milliseconds of the other
    // durations.
    table.Field("TimeUntilNewKey", "timeUntilNewKey", &GcBountyBoxData::TimeUntilNewKey);
    table.Field("KeysBalance", "keysBalance", &GcBountyBoxData::KeysBalance);
    table.Field("CumulativeKeysEarned", "cumulativeKeysEarned", &GcBountyBoxData::CumulativeKeysEarned);
    table.Field("CumulativeKeysUsed", "cumulativeKeysUsed", &GcBountyBoxData::CumulativeKeysUsed);
    // Keeps the instant boxes as a list with one type and count in each entry, while the running
    // boxes have their own two keys above.
    table.Field("InstantBoxesInfo", "instantBoxesInfo", &GcBountyBoxData::InstantBoxesInfo);
}

void ResourceFillData::Describe(FieldTable<ResourceFillData>& table) {
    // The same two keys appear in GcBountyBoxData, so level and progress read alike whichever
    // record an event carries.
    table.Field("TimeMachineLevel", "timeMachineLevel", &ResourceFillData::TimeMachineLevel);
    table.Field("TimeMachineLevelProgress", "timeMachineLevelProgress", &ResourceFillData::TimeMachineLevelProgress);
}

void ContinueRunData::Describe(FieldTable<ContinueRunData>& table) {
    table.Field("RunType", "runType", &ContinueRunData::RunType);
    table.Field("RunSequenceNumber", "runSequenceNumber", &ContinueRunData::RunSequenceNumber);
    // Part of the record because GcContinueRun has no p1 for it. RunStart and RunFinish send the
    // era as a slot instead.
    table.Field("EraId", "eraId", &ContinueRunData::EraId);
    table.Field("BlockId", "blockId", &ContinueRunData::BlockId);
    table.Field("ObstacleId", "obstacleId", &ContinueRunData::ObstacleId);
    table.Field("SpeedAtCrash", "speedAtCrash", &ContinueRunData::SpeedAtCrash);
}

} // namespace Quenlo::Vantrel
