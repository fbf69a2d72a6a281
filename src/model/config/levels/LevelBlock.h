#pragma once

#include "engine/assets/Asset.h"
#include "model/config/levels/LevelVocabulary.h"
#include "model/config/levels/PlaceableProxy.h"

namespace Quenlo::Vantrel {

class EraCatalogEntry;
class LevelBlock;

struct SuccessorNodeData {
    std::string Guid;
    std::shared_ptr<Vantrel::LevelBlock> LevelBlock;

    static void Describe(FieldTable<SuccessorNodeData>& table);
};

struct SuccessorNodeLinkData {
    /// The `Guid` of the node that the link starts from.
    std::string BaseNodeGuild;
    std::string TargetNodeGuid;

    static void Describe(FieldTable<SuccessorNodeLinkData>& table);
};

/// The graph of the blocks that must follow one block. Without successor nodes, any block may.
struct SuccessorsSequenceData {
    SuccessorNodeData RootNodeData;
    std::vector<SuccessorNodeData> SuccessorNodesData;
    std::vector<SuccessorNodeLinkData> NodeLinks;

    static void Describe(FieldTable<SuccessorsSequenceData>& table);

private:
    void CheckLinks() const;
};

/// One stretch of track: the shape of its road, its camera and what stands on it.
class LevelBlock final : public Engine::Asset {
    QN_TYPE(LevelBlock, Engine::Asset);

    std::shared_ptr<EraCatalogEntry> Era;
    /// A run that starts with this block starts at this speed.
    int BlockSpeed = 0;
    Vantrel::BlockType BlockType = Vantrel::BlockType::RaceStart;
    PathShapeType RoadShape = PathShapeType::Straight;
    /// Dress the block with the environment piece `PieceId`, instead of choosing one.
    bool ForcePiece = false;
    AssetId PieceId;
    RunnerCameraType CameraType = RunnerCameraType::Behind;
    /// Placeables follow the curve of the path.
    bool AdaptToPath = false;
    /// How the world bends while the runner is on the block, and how fast that is blended in.
    Vector2 Curvature{-0.1f, -0.05f};
    float CurvatureSpeed = 20;
    bool BlockMirroring = false;
    std::vector<PlaceableProxy> Placeables;
    SuccessorsSequenceData SuccessorSequenceData;

    /// Set when a run picks the block, so that a set is used up before it repeats. It lasts from run to run.
    bool Used = false;

    static void Describe(FieldTable<LevelBlock>& table);
};

/// Blocks that are played in a fixed order.
class LevelBlockSequence final : public Engine::Asset {
    QN_TYPE(LevelBlockSequence, Engine::Asset);

    std::vector<std::shared_ptr<LevelBlock>> Sequence;
    std::string EraId;

    static void Describe(FieldTable<LevelBlockSequence>& table);
};

} // namespace Quenlo::Vantrel
