/*
 * Lays out how the run events and their nested records are sent. An event's Describe uses the
 * short slots, such as res, p1, p5 and data, while a record's Describe uses readable keys inside
 * the data slot. Describing an event therefore leads on to its record, and for the summary further
 * down to the records in its lists. The Describe functions hold no state and only register member
 * pointers, so a member that is not listed here is not sent.
 */
#include "analytics/RunEvents.h"

namespace Quenlo::Vantrel {

// The array is static because the returned span only points at it; a local array would be gone
// once the function returned.
std::span<const std::string_view> WireTexts(FinishTypeEnum) {
    static constexpr std::string_view Texts[] = {"crash", "quit"};
    return Texts;
}

// The keys runType and runSequenceNumber recur in the finish, summary and continue records. Change
// them together, or the reports of one run no longer share a common key.
void RunStartData::Describe(FieldTable<RunStartData>& table) {
    table.Field("RunType", "runType", &RunStartData::RunType);
    table.Field("RunSequenceNumber", "runSequenceNumber", &RunStartData::RunSequenceNumber);
    table.Field("CharacterId", "characterId", &RunStartData::CharacterId);
}

void RunStart::Describe(FieldTable<RunStart>& table) {
    // The era goes in a slot of the event and not in RunStartData. When it is absent, p1 is left
    // out, whereas an absent CharacterId in the record becomes null.
    table.Field("EraId", "p1", &RunStart::EraId);
    table.Field("SourceScreen", "p5", &RunStart::SourceScreen);
    table.Field("Data", "data", &RunStart::Data);
}

void RunFinishData::Describe(FieldTable<RunFinishData>& table) {
    table.Field("RunType", "runType", &RunFinishData::RunType);
    table.Field("RunSequenceNumber", "runSequenceNumber", &RunFinishData::RunSequenceNumber);
    table.Field("CharacterId", "characterId", &RunFinishData::CharacterId);
    table.Field("BlockId", "blockId", &RunFinishData::BlockId);
    // Stays in the record as null when there is no obstacle, so the key is there for a run that
    // was quit as well as for a crash.
    table.Field("ObstacleId", "obstacleId", &RunFinishData::ObstacleId);
    table.Field("FinalSpeed", "finalSpeed", &RunFinishData::FinalSpeed);
}

void RunFinish::Describe(FieldTable<RunFinish>& table) {
    table.Field("RunDuration", "res", &RunFinish::RunDuration);
    table.Field("EraId", "p1", &RunFinish::EraId);
    // Uses the same slot as SourceScreen in RunStart, so p5 can only be read together with the
    // event id. A run that was quit sends "quit" here.
    table.Field("FinishType", "p5", &RunFinish::FinishType);
    table.Field("Data", "data", &RunFinish::Data);
}

void EraDurationData::Describe(FieldTable<EraDurationData>& table) {
    // The key eraId also names the era in the special path and time jump records, so entries of
    // the three lists can be matched by it.
    table.Field("EraId", "eraId", &EraDurationData::EraId);
    table.Field("Duration", "duration", &EraDurationData::Duration);
}

void SpeedDurationData::Describe(FieldTable<SpeedDurationData>& table) {
    // Sent as text under the same key that SpecialPathsInfoData uses for a number: level 12 is
    // "12" here and 12 there. Whoever joins the two lists has to convert one side.
    table.Field("SpeedLevel", "speedLevel", &SpeedDurationData::SpeedLevel);
    table.Field("Duration", "duration", &SpeedDurationData::Duration);
}

void ItemsInfoData::Describe(FieldTable<ItemsInfoData>& table) {
    table.Field("ItemId", "itemId", &ItemsInfoData::ItemId);
    table.Field("AmountSpawned", "amountSpawned", &ItemsInfoData::AmountSpawned);
    table.Field("AmountCollected", "amountCollected", &ItemsInfoData::AmountCollected);
}

void SidePathsInfoData::Describe(FieldTable<SidePathsInfoData>& table) {
    // Goes out as "left" or "right" through the SideEnum table, not as free text.
    table.Field("SidePathType", "sidePathType", &SidePathsInfoData::SidePathType);
    table.Field("SidePathsSpawned", "sidePathsSpawned", &SidePathsInfoData::SidePathsSpawned);
    table.Field("SidePathsTaken", "sidePathsTaken", &SidePathsInfoData::SidePathsTaken);
}

void SpecialPathsInfoData::Describe(FieldTable<SpecialPathsInfoData>& table) {
    // An entry here has both an era and a speed level beside its counts, where a time jump entry
    // has an era alone.
    table.Field("EraId", "eraId", &SpecialPathsInfoData::EraId);
    table.Field("SpeedLevel", "speedLevel", &SpecialPathsInfoData::SpeedLevel);
    table.Field("SpecialPathsSpawned", "specialPathsSpawned", &SpecialPathsInfoData::SpecialPathsSpawned);
    table.Field("SpecialPathsTaken", "specialPathsTaken", &SpecialPathsInfoData::SpecialPathsTaken);
    table.Field("SpecialPathsLocked", "specialPathsLocked", &SpecialPathsInfoData::SpecialPathsLocked);
}

void TimeJumpsInfoData::Describe(FieldTable<TimeJumpsInfoData>& table) {
    table.Field("EraId", "eraId", &TimeJumpsInfoData::EraId);
    table.Field("TimeJumpsSpawned", "timeJumpsSpawned", &TimeJumpsInfoData::TimeJumpsSpawned);
    table.Field("TimeJumpsTaken", "timeJumpsTaken", &TimeJumpsInfoData::TimeJumpsTaken);
}

void BlocksInfoData::Describe(FieldTable<BlocksInfoData>& table) {
    table.Field("BlockId", "blockId", &BlocksInfoData::BlockId);
    table.Field("AmountSpawned", "amountSpawned", &BlocksInfoData::AmountSpawned);
}

void RunSummaryData::Describe(FieldTable<RunSummaryData>& table) {
    table.Field("RunType", "runType", &RunSummaryData::RunType);
    table.Field("RunSequenceNumber", "runSequenceNumber", &RunSummaryData::RunSequenceNumber);
    // The members from here on are vectors of records, and the elements are laid out by their own
    // Describe. Two eras, for example, make eraInfo a list of two entries, each with an eraId and
    // a duration.
    table.Field("EraInfo", "eraInfo", &RunSummaryData::EraInfo);
    table.Field("SpeedInfo", "speedInfo", &RunSummaryData::SpeedInfo);
    table.Field("ItemsInfo", "itemsInfo", &RunSummaryData::ItemsInfo);
    table.Field("SidePathsInfo", "sidePathsInfo", &RunSummaryData::SidePathsInfo);
    table.Field("SpecialPathsInfo", "specialPathsInfo", &RunSummaryData::SpecialPathsInfo);
    table.Field("TimeJumpsInfo", "timeJumpsInfo", &RunSummaryData::TimeJumpsInfo);
    table.Field("BlocksInfo", "blocksInfo", &RunSummaryData::BlocksInfo);
}

void RunInfoRunSummary::Describe(FieldTable<RunInfoRunSummary>& table) {
    // The length of the run is in the event's res slot, as it is for RunFinish, and is not
    // repeated in the summary record.
    table.Field("RunDuration", "res", &RunInfoRunSummary::RunDuration);
    table.Field("Data", "data", &RunInfoRunSummary::Data);
}

} // namespace Quenlo::Vantrel
