#pragma once

#include "model/config/levels/LevelVocabulary.h"
#include "runner/world/SpeedDifficulty.h"

#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace Quenlo::Vantrel {
class LevelBlock;
struct SuccessorsSequenceData;
} // namespace Quenlo::Vantrel

namespace Quenlo::Vantrel::Runner {

/// One block of the track, with all that is needed to go on from it. Every world block keeps its own, which is what
/// lets each branch of a crossroad continue by itself.
struct WorldFlowState {
    /// The kind of block, which decides what may follow.
    BlockType CurrentSet = BlockType::RaceStart;
    /// Blocks so far on this side path or special path.
    int BlocksSpawned = 0;
    /// Null for an empty stretch of road.
    std::shared_ptr<LevelBlock> Block;
    PathShapeType RoadShape = PathShapeType::Straight;

    /// The next block comes from `SuccessorsSequence`.
    bool FollowingSequence = false;
    std::shared_ptr<const SuccessorsSequenceData> SuccessorsSequence;
    /// The node placed last; absent before the first.
    std::optional<std::string> SequenceBlock;

    /// The path of the previous block that this one continues; 0 is the main one.
    int PathIndex = 0;
    SpeedDifficulty Speed;
    /// Blocks so far at this speed. In a fixed sequence, the index of the next entry.
    int BlockCount = 0;
    bool Mirrored = false;
    /// A side path has just merged back, which makes the next stretch one block shorter.
    bool SidePathTaken = false;

    /// Positions in the flow's shuffled orders.
    int CrossRoadSequenceIndex = 0;
    int SidePathSequenceIndex = 0;
};

/// What follows a block: one state for each path that goes on behind it.
using WorldFlowStates = std::vector<WorldFlowState>;

} // namespace Quenlo::Vantrel::Runner
