/*
 * Ties the fields of blocks, their successor graphs and block sequences to the keys that content
 * uses for them. The keys are separate strings, so renaming a member does not rename its key. Most
 * fields may keep the defaults from their declarations, while the ends of a link and the list of a
 * sequence are required. The successor graph also registers `CheckLinks`, which compares its links
 * with its nodes.
 */
#include "model/config/levels/LevelBlock.h"

#include "model/config/catalogs/EraCatalog.h"

namespace Quenlo::Vantrel {

void SuccessorNodeData::Describe(FieldTable<SuccessorNodeData>& table) {
    table.Field("guid", &SuccessorNodeData::Guid);
    table.Field("levelBlock", &SuccessorNodeData::LevelBlock);
}

void SuccessorNodeLinkData::Describe(FieldTable<SuccessorNodeLinkData>& table) {
    table.Field("baseNodeGuild", &SuccessorNodeLinkData::BaseNodeGuild).Required();
    table.Field("targetNodeGuid", &SuccessorNodeLinkData::TargetNodeGuid).Required();
}

void SuccessorsSequenceData::CheckLinks() const {
    // A count of exactly one rejects an unknown guid and also one that two successors share, as a
    // link to it would be ambiguous.
    const auto isSuccessor = [this](const std::string& guid) {
        return std::ranges::count(SuccessorNodesData, guid, &SuccessorNodeData::Guid) == 1;
    };
    // A link may start at the root but has to end at a successor. With root R and successors A and
    // B, the links R to A and A to B pass, while A to R fails. A graph without links passes.
    for (const SuccessorNodeLinkData& link : NodeLinks)
        RequireOfConfig((link.BaseNodeGuild == RootNodeData.Guid || isSuccessor(link.BaseNodeGuild)) &&
                            isSuccessor(link.TargetNodeGuid),
                        "the link from \"" + link.BaseNodeGuild + "\" to \"" + link.TargetNodeGuid + "\" dangles");
}

void SuccessorsSequenceData::Describe(FieldTable<SuccessorsSequenceData>& table) {
    table.Field("rootNodeData", &SuccessorsSequenceData::RootNodeData);
    table.Field("successorNodesData", &SuccessorsSequenceData::SuccessorNodesData);
    table.Field("nodeLinks", &SuccessorsSequenceData::NodeLinks);
    table.Check(&SuccessorsSequenceData::CheckLinks);
}

void LevelBlock::Describe(FieldTable<LevelBlock>& table) {
    table.Field("era", &LevelBlock::Era);
    table.Field("blockSpeed", &LevelBlock::BlockSpeed);
    table.Field("blockType", &LevelBlock::BlockType);
    table.Field("roadShape", &LevelBlock::RoadShape);
    table.Field("forcePiece", &LevelBlock::ForcePiece);
    table.Field("pieceId", &LevelBlock::PieceId);
    table.Field("cameraType", &LevelBlock::CameraType);
    table.Field("adaptToPath", &LevelBlock::AdaptToPath);
    table.Field("curvature", &LevelBlock::Curvature);
    table.Field("curvatureSpeed", &LevelBlock::CurvatureSpeed);
    table.Field("blockMirroring", &LevelBlock::BlockMirroring);
    table.Field("placeables", &LevelBlock::Placeables);
    table.Field("successorSequenceData", &LevelBlock::SuccessorSequenceData);
    // A run sets this one, whereas the fields above describe the block itself.
    table.Field("Used", &LevelBlock::Used).RunTime();
}

void LevelBlockSequence::Describe(FieldTable<LevelBlockSequence>& table) {
    table.Field("sequence", &LevelBlockSequence::Sequence).Required();
    table.Field("eraId", &LevelBlockSequence::EraId);
}

} // namespace Quenlo::Vantrel
