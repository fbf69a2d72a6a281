/*
 * Describes a stage and its weighted sets of blocks to the field tables, and gives a new stage its
 * initial sets.
 */
#include "model/config/levels/LevelStage.h"

namespace Quenlo::Vantrel {

void LevelBlockEntry::Describe(FieldTable<LevelBlockEntry>& table) {
    table.Field("levelBlock", &LevelBlockEntry::LevelBlock).Required();
    table.Field("weight", &LevelBlockEntry::Weight);
}

void LevelBlockSet::Describe(FieldTable<LevelBlockSet>& table) {
    table.Field("name", &LevelBlockSet::Name);
    table.Field("type", &LevelBlockSet::Type);
    table.Field("blockEntries", &LevelBlockSet::BlockEntries);
}

LevelStage::LevelStage() {
    using enum BlockType;
    // Types left out here, such as `SideTransition`, have no set until content supplies one, so
    // code that looks up a set must be ready to find none.
    for (const BlockType type : {RaceStart, Basic, SpecialCrossroad, SpecialIntro, Special, SpecialOutro, SideCrossroad,
                                 SideIntro, Side, SideOutro, Portal})
        BlockSets.push_back({.Name = std::string(EnumName(type)), .Type = type});
}

void LevelStage::Describe(FieldTable<LevelStage>& table) {
    table.Field("stageSpeed", &LevelStage::StageSpeed);
    table.Field("blockCount", &LevelStage::BlockCount);
    table.Field("blockSets", &LevelStage::BlockSets);
}

} // namespace Quenlo::Vantrel
