#pragma once

#include "analytics/RunEvents.h"
#include "core/containers/OrderedMap.h"

namespace Quenlo::Vantrel::Runner {

/// Truncated towards zero.
int64_t FloatDurationToMs(float seconds);

/// What a run has met so far, each in the order in which it first met it.
struct RunTally {
    /// How many there were, and how many of them the player took.
    struct PlaceableInfo {
        int64_t Spawned = 0;
        int64_t Used = 0;
    };

    struct SpecialPathInfo {
        int64_t PossibleToTake = 0;
        int64_t Taken = 0;
        int64_t SeenButLocked = 0;
    };

    struct BlockDescriptor {
        int64_t Id = 0;
        int64_t Speed = 0;
        std::string Era;

        bool operator==(const BlockDescriptor&) const = default;
    };

    /// In seconds.
    OrderedMap<std::string, float> EraDurations;
    OrderedMap<int, float> SpeedDurations;
    OrderedMap<std::string, PlaceableInfo> ItemCounts;
    /// By the era that the portal leads to.
    OrderedMap<std::string, PlaceableInfo> TimeJumps;
    OrderedMap<BlockDescriptor, SpecialPathInfo> SpecialPathInfos;
    OrderedMap<SideEnum, PlaceableInfo> SidePathInfos;
    OrderedMap<std::string, int> BlockCounts;

    /// Plain gold is too plentiful to count, and is left out by its name.
    void CountSpawnedItem(const std::string& name);
    /// One that was never seen to spawn counts as spawned too.
    void CountCollectedItem(const std::string& name);

    RunSummaryData Summarize(RunTypeEnum runType, int64_t runSequenceNumber) const;
};

} // namespace Quenlo::Vantrel::Runner
