#pragma once

#include "model/config/levels/LevelBlock.h"

namespace Quenlo::Vantrel {

struct LevelBlockEntry {
    std::shared_ptr<Vantrel::LevelBlock> LevelBlock;
    int Weight = 0;

    static void Describe(FieldTable<LevelBlockEntry>& table);
};

/// The candidates for one type of block.
struct LevelBlockSet {
    std::string Name;
    BlockType Type = BlockType::RaceStart;
    std::vector<LevelBlockEntry> BlockEntries;

    static void Describe(FieldTable<LevelBlockSet>& table);
};

/// The blocks that an era may use at one speed.
class LevelStage final : public Engine::Asset {
    QN_TYPE(LevelStage, Engine::Asset);

    int StageSpeed = 0;
    int BlockCount = 0;
    std::vector<LevelBlockSet> BlockSets;

    /// Starts with an empty set for each of the usual types; content that gives sets replaces them all.
    LevelStage();

    static void Describe(FieldTable<LevelStage>& table);
};

} // namespace Quenlo::Vantrel
