#pragma once

#include "analytics/TimeMachineEvents.h"
#include "core/object/Trackable.h"

#include <set>

namespace Quenlo::Vantrel {

/// Counts how the player browses during one visit of the time machine. Levels count from 1.
class TimeMachineVisit : public Trackable {
public:
    explicit TimeMachineVisit(int entryLevel) : entryLevel(entryLevel), visitedLevels{entryLevel} {}

    void OnLevelChanged(int level) { visitedLevels.insert(level); }
    void OnLevelTapped(int level) { tappedLevels.push_back(level); }
    void OnArrowTapped(bool next) { ++arrowsInfo[next].TapsNumber; }
    void OnSwipe(bool next) { ++swipesInfo[next].SwipesNumber; }

    /// With the totals so far.
    TimeMachineScreenExit DescribeExit(int exitLevel) const {
        return {entryLevel, exitLevel,
                TimeMachineScreenMetricsData{std::ssize(visitedLevels), arrowsInfo, tappedLevels, swipesInfo}};
    }

private:
    int entryLevel;
    std::set<int> visitedLevels;
    std::vector<int64_t> tappedLevels;
    std::vector<ArrowTapsData> arrowsInfo{{SideEnum::Left}, {SideEnum::Right}};
    std::vector<SwipesData> swipesInfo{{SideEnum::Left}, {SideEnum::Right}};
};

} // namespace Quenlo::Vantrel
