/*
 * Sets the slots and keys for the time machine's upgrade, its resource meters and the visit of its
 * screen. Levels go in the numeric slots p3 and p4, and lists go in records under data. The
 * templates for resources and unlocks describe themselves in the header.
 */
#include "analytics/TimeMachineEvents.h"

namespace Quenlo::Vantrel {

// The number in a text is one more than the enumerator's value: Resource1 is 0 and gives
// "resource-1". Convert with that offset when starting from an index.
std::span<const std::string_view> WireTexts(ResourceIdEnum) {
    static constexpr std::string_view Texts[] = {"resource-1", "resource-2", "resource-3",
                                                 "resource-4", "resource-5", "resource-6"};
    return Texts;
}

void ResourceMeterData::Describe(FieldTable<ResourceMeterData>& table) {
    table.Field("ResourceId", "resourceId", &ResourceMeterData::ResourceId);
    table.Field("ResourceAmount", "resourceAmount", &ResourceMeterData::ResourceAmount);
}

void TimeMachineResourcesCurrentLevelData::Describe(FieldTable<TimeMachineResourcesCurrentLevelData>& table) {
    // Differs from the new level's record only in its key. As both events have the same ids, this
    // key is what tells them apart once they are sent.
    table.Field("ResourceMeterCurrentInfo", "resourceMeterCurrentInfo",
                &TimeMachineResourcesCurrentLevelData::ResourceMeterCurrentInfo);
}

void TimeMachineResourcesNewLevelData::Describe(FieldTable<TimeMachineResourcesNewLevelData>& table) {
    table.Field("ResourceMeterNewInfo", "resourceMeterNewInfo",
                &TimeMachineResourcesNewLevelData::ResourceMeterNewInfo);
}

void TimeMachineUpgrade::Describe(FieldTable<TimeMachineUpgrade>& table) {
    table.Field("NewLevel", "p3", &TimeMachineUpgrade::NewLevel);
}

void ArrowTapsData::Describe(FieldTable<ArrowTapsData>& table) {
    // Taps and swipes both use SideEnum but have their own direction and count keys, so the two
    // lists cannot share one record type.
    table.Field("ArrowDirection", "arrowDirection", &ArrowTapsData::ArrowDirection);
    table.Field("TapsNumber", "tapsNumber", &ArrowTapsData::TapsNumber);
}

void SwipesData::Describe(FieldTable<SwipesData>& table) {
    table.Field("SwipeDirection", "swipeDirection", &SwipesData::SwipeDirection);
    table.Field("SwipesNumber", "swipesNumber", &SwipesData::SwipesNumber);
}

void TimeMachineScreenMetricsData::Describe(FieldTable<TimeMachineScreenMetricsData>& table) {
    table.Field("UniqueLevelsVisited", "uniqueLevelsVisited", &TimeMachineScreenMetricsData::UniqueLevelsVisited);
    table.Field("ArrowTapsInfo", "arrowTapsInfo", &TimeMachineScreenMetricsData::ArrowTapsInfo);
    // A list of plain numbers and not of records, so its entries have no keys.
    table.Field("LevelsInfo", "levelsInfo", &TimeMachineScreenMetricsData::LevelsInfo);
    table.Field("SwipesInfo", "swipesInfo", &TimeMachineScreenMetricsData::SwipesInfo);
}

void TimeMachineScreenExit::Describe(FieldTable<TimeMachineScreenExit>& table) {
    table.Field("EntryLevel", "p3", &TimeMachineScreenExit::EntryLevel);
    table.Field("ExitLevel", "p4", &TimeMachineScreenExit::ExitLevel);
    table.Field("Data", "data", &TimeMachineScreenExit::Data);
}

} // namespace Quenlo::Vantrel
