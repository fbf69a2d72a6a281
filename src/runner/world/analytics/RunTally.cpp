/*
 * Collects the counts and times of a run and turns them into the summary that is reported. The
 * counting methods keep plain gold out, and Summarize copies each map into a list of its own, with
 * seconds turned into milliseconds.
 */
#include "runner/world/analytics/RunTally.h"

namespace Quenlo::Vantrel::Runner {
namespace {

constexpr float MillisecondsPerSecond = 1000;

// "GoldBar" is plain and "GoldBar(1)" is not, since it contains "Bar(1)". A name with "GoldJump"
// is plain in any case.
bool IsPlainGold(const std::string& name) {
    const auto contains = [&](std::string_view part) { return name.find(part) != std::string::npos; };
    return (contains("GoldBar") && !contains("Bar(1)")) || contains("GoldJump");
}

} // namespace

int64_t FloatDurationToMs(float seconds) {
    // 1.2345 seconds become 1234.
    return static_cast<int64_t>(seconds * MillisecondsPerSecond);
}

void RunTally::CountSpawnedItem(const std::string& name) {
    if (!IsPlainGold(name))
        ++ItemCounts[name].Spawned;
}

void RunTally::CountCollectedItem(const std::string& name) {
    // An unknown item ends up with one spawned and one used, so used does not exceed spawned by
    // it.
    if (!ItemCounts.Contains(name))
        CountSpawnedItem(name);
    // Plain gold gets no entry from the call above, so nothing is found here and it stays
    // uncounted.
    if (PlaceableInfo* item = ItemCounts.Find(name))
        ++item->Used;
}

RunSummaryData RunTally::Summarize(RunTypeEnum runType, int64_t runSequenceNumber) const {
    RunSummaryData summary;
    summary.RunType = runType;
    summary.RunSequenceNumber = runSequenceNumber;
    for (const auto& [era, seconds] : EraDurations)
        summary.EraInfo.push_back({era, FloatDurationToMs(seconds)});
    for (const auto& [speed, seconds] : SpeedDurations)
        summary.SpeedInfo.push_back({std::to_string(speed), FloatDurationToMs(seconds)});
    for (const auto& [name, items] : ItemCounts)
        summary.ItemsInfo.push_back({name, items.Spawned, items.Used});
    for (const auto& [side, paths] : SidePathInfos)
        summary.SidePathsInfo.push_back({side, paths.Spawned, paths.Used});
    for (const auto& [block, paths] : SpecialPathInfos)
        summary.SpecialPathsInfo.push_back(
            {block.Era, block.Speed, paths.PossibleToTake, paths.Taken, paths.SeenButLocked});
    for (const auto& [era, portals] : TimeJumps)
        summary.TimeJumpsInfo.push_back({era, portals.Spawned, portals.Used});
    for (const auto& [name, count] : BlockCounts)
        summary.BlocksInfo.push_back({name, count});
    return summary;
}

} // namespace Quenlo::Vantrel::Runner
