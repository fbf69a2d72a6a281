/*
 * Answers questions about track length and crossroads from two sources: a constant table indexed
 * by speed step, and process-wide rules that change while the program runs. The latter hold the
 * special path phases of one era and the flag for the next era, so the last caller to set them
 * decides for every flow. UseSpecialPathsOf has to run before SpecialPathBlocksPerSpeed can find a
 * speed.
 */
#include "runner/world/flows/TrackRules.h"

#include "core/object/ProcessWide.h"
#include "model/config/catalogs/EraCatalog.h"
#include "runner/world/flows/WorldFlowState.h"

#include <fmt/format.h>

#include <map>

namespace Quenlo::Vantrel::Runner::TrackRules {
namespace {

struct StepRules {
    int BasicBlocks = 0;
    int SidePathBlocks = 2;
    bool OffersSpecialPath = false;
    bool RequiresCrossroad = false;
};

// One row per entry of `SpeedDifficulty::Speeds`, in the same order. A speed added there without a
// row here still compiles, but gets 0 basic blocks.
constexpr std::array<StepRules, SpeedDifficulty::Speeds.size()> RulesPerStep = {{
    {.BasicBlocks = 3},
    {.BasicBlocks = 4, .OffersSpecialPath = true, .RequiresCrossroad = true},
    {.BasicBlocks = 4},
    {.BasicBlocks = 5, .OffersSpecialPath = true, .RequiresCrossroad = true},
    {.BasicBlocks = 5},
    {.BasicBlocks = 6},
    {.BasicBlocks = 6, .OffersSpecialPath = true},
}};

struct SharedRules {
    std::map<int, SpecialPathPhases> PhasesPerSpeed;
    bool IsNextEraLoaded = false;
};

} // namespace

int BlockCountPerSpeed(SpeedDifficulty speed) {
    return RulesPerStep[speed.GetStep()].BasicBlocks;
}

int SidePathBlocksPerSpeed(SpeedDifficulty speed) {
    return RulesPerStep[speed.GetStep()].SidePathBlocks;
}

int GetStretchLength(const WorldFlowState& state) {
    const int length =
        IsSidePath(state.CurrentSet) ? SidePathBlocksPerSpeed(state.Speed) : BlockCountPerSpeed(state.Speed);
    // At step 0 a basic stretch has 3 blocks, or 2 straight after a side path.
    return state.SidePathTaken ? length - 1 : length;
}

SpecialPathPhases SpecialPathBlocksPerSpeed(SpeedDifficulty speed) {
    const auto& phases = ProcessWide<SharedRules>().PhasesPerSpeed;
    // Keyed by the speed's value, unlike the table above, which goes by its step.
    const auto found = phases.find(speed.GetValue());
    if (found == phases.end())
        throw KeyNotFoundException(fmt::format("The era has no special path phases for speed {}", speed.GetValue()));
    return found->second;
}

void UseSpecialPathsOf(const EraCatalogEntry& era) {
    // Filled apart from the shared rules, so that a speed listed twice throws while the previous
    // era's phases are still in place.
    std::map<int, SpecialPathPhases> phases;
    for (const auto& listed : era.SpecialPathsPhasesPerSpeed)
        if (!phases.emplace(listed.Speed, SpecialPathPhases{listed.Phase1, listed.Phase2}).second)
            throw ArgumentException(
                fmt::format("{} lists the special path phases of speed {} twice", era.Id, listed.Speed));
    ProcessWide<SharedRules>().PhasesPerSpeed = std::move(phases);
}

bool IsSpecialPathAvailable(SpeedDifficulty speed) {
    return RulesPerStep[speed.GetStep()].OffersSpecialPath;
}

bool IsCrossroadRequired(SpeedDifficulty speed) {
    return RulesPerStep[speed.GetStep()].RequiresCrossroad;
}

bool IsNextEraLoaded() {
    return ProcessWide<SharedRules>().IsNextEraLoaded;
}

void SetNextEraLoaded(bool isLoaded) {
    ProcessWide<SharedRules>().IsNextEraLoaded = isLoaded;
}

} // namespace Quenlo::Vantrel::Runner::TrackRules
