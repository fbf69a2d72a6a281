/*
 * Walks one era's track content and throws at the first rule that does not hold, without changing
 * anything. `Inspect` drives the order: the two catalogs, then the pieces and named templates,
 * then the stage for each speed, then the fixed sequences. Stages are checked from two sides, once
 * for the blocks that the flow needs and once for whether each block present can be dressed and
 * its placeables found. Both sides report through `Require`, so the message names a single
 * problem.
 */
#include "model/config/levels/EraTrackCheck.h"

#include "model/config/InvalidConfigException.h"
#include "model/config/catalogs/EraCatalog.h"
#include "model/config/levels/AssetsQualityCatalog.h"
#include "model/config/levels/EnvironmentAssets.h"
#include "model/config/levels/LevelStage.h"
#include "model/config/settings/TrackMeasures.h"

#include <fmt/format.h>

#include <algorithm>

namespace Quenlo::Vantrel {
namespace {

using enum BlockType;
using enum PathShapeType;

/// A block that the flow asks for.
struct Need {
    BlockType Type;
    PathShapeType Shape;
    // Stages slower than this may lack the block.
    int FromSpeed = 0;
};

// A type listed with two shapes needs a block of each, so side crossroads that only open to the
// left are not enough.
constexpr Need MainRoadNeeds[] = {
    {RaceStart, Straight},
    {Basic, Straight},
    {SideCrossroad, CrossroadSideLeft, 14},
    {SideCrossroad, CrossroadSideRight, 14},
    {Side, Straight, 14},
    {Portal, CrossroadOpen, 14},
    {SideOutro, SideOutroLeft, 16},
    {SideOutro, SideOutroRight, 16},
    {SideTransition, Straight, 16},
};

constexpr Need SpecialPathNeeds[] = {
    {SpecialCrossroad, CrossroadClosed},
    {SpecialCrossroad, CrossroadOpen},
    {Special, Straight},
    {SpecialOutro, Straight},
};

class EraInspector {
public:
    explicit EraInspector(const EraCatalogEntry& era) : era(era) {}

    void Inspect() const {
        // This has to come first, because the later steps dereference both pointers without
        // looking.
        Require(era.QualityCatalog && era.EnvironmentPiecesCatalog, "needs a quality catalog and a catalog of pieces");
        InspectTemplates();
        InspectStages();
        // Each of these sequences is optional. A block here is laid as its own type, while in a
        // stage the type of its set decides.
        for (const std::shared_ptr<LevelBlockSequence>& sequence :
             {era.EraSequence, era.SpecialPathSequence, era.TutorialSequence})
            if (sequence)
                for (const std::shared_ptr<LevelBlock>& block : sequence->Sequence)
                    InspectBlock(*block, block->BlockType);
    }

private:
    // The reason continues a sentence that starts with the era's id. Callers pass temporary
    // strings, which live only until the call ends, so the view must not be kept.
    void Require(bool holds, std::string_view reason) const {
        if (!holds)
            throw InvalidConfigException(fmt::format("\"{}\" {}", era.Id, reason));
    }

    /// A catalog that is loaded together with its era has no index yet.
    bool IsListed(AssetId id) const {
        return std::ranges::any_of(era.QualityCatalog->GetElements(),
                                   [&](const AssetsQualityElement& element) { return element.Id.Hash == id.Hash; });
    }

    void InspectTemplates() const {
        // `c_str()` gives all elements of the list one type, as the others are literals.
        for (const char* name : {era.SkyDome.c_str(), "Powerup_Magnet", "Powerup_Shield", "Powerup_JetPack"})
            Require(IsListed(AssetId::FromName(name)), fmt::format("lacks \"{}\" in its quality catalog", name));
        for (const EnvironmentPieceData& piece : era.EnvironmentPiecesCatalog->Pieces)
            Require(IsListed(piece.Id), "has a piece that its quality catalog lacks");
        // The stage checks may never ask for this piece, for example when every basic block forces
        // its own piece or uses another camera.
        Require(HasPieceFor(Basic, Straight, RunnerCameraType::Behind), "has no piece for an empty block");
    }

    void InspectStages() const {
        for (const int speed : TrackMeasures::Speeds) {
            const LevelStage& stage = GetStage(speed);
            for (const Need& need : MainRoadNeeds)
                InspectNeed(stage, need);
            // Entries of weight 0 are inspected too, although they cannot meet a need.
            for (const LevelBlockSet& set : stage.BlockSets)
                for (const LevelBlockEntry& entry : set.BlockEntries)
                    InspectBlock(*entry.LevelBlock, set.Type);
        }
        for (const int speed : TrackMeasures::SpecialPathSpeeds) {
            for (const Need& need : SpecialPathNeeds)
                InspectNeed(GetStage(speed), need);
            // Both a missing and a repeated speed fail.
            Require(std::ranges::count(era.SpecialPathsPhasesPerSpeed, speed,
                                       &EraCatalogEntry::SpecialPathPhasePerSpeed::Speed) == 1,
                    fmt::format("must list the phases of its special path once for speed {}", speed));
        }
    }

    const LevelStage& GetStage(int speed) const {
        // The elements are pointers, which the projection reads through; hence also the double
        // dereference below. If two stages share a speed, the first one counts.
        const auto found = std::ranges::find(era.LevelStages, speed, &LevelStage::StageSpeed);
        Require(found != era.LevelStages.end(), fmt::format("has no stage for speed {}", speed));
        return **found;
    }

    void InspectNeed(const LevelStage& stage, const Need& need) const {
        const auto set = std::ranges::find(stage.BlockSets, need.Type, &LevelBlockSet::Type);
        const auto fits = [&](const LevelBlockEntry& entry) {
            return entry.Weight > 0 && entry.LevelBlock->RoadShape == need.Shape;
        };
        // The test against `end()` guards `set->`, since a stage may have no set of the type at
        // all.
        const bool isMet = set != stage.BlockSets.end() && std::ranges::any_of(set->BlockEntries, fits);
        // A side outro is needed from 16: a stage of speed 14 without one passes because 14 < 16,
        // but a stage of speed 16 throws.
        Require(isMet || stage.StageSpeed < need.FromSpeed,
                fmt::format("has no {} block of the shape {} at speed {}", EnumName(need.Type), EnumName(need.Shape),
                            stage.StageSpeed));
    }

    /// Successors are laid as the type of the block that they follow.
    void InspectBlock(const LevelBlock& block, BlockType laidAs) const {
        // Only the direct successor nodes are checked, not the successors of their blocks. A node
        // without a block is skipped.
        InspectDressing(block, laidAs);
        for (const SuccessorNodeData& node : block.SuccessorSequenceData.SuccessorNodesData)
            if (node.LevelBlock)
                InspectDressing(*node.LevelBlock, laidAs);
    }

    void InspectDressing(const LevelBlock& block, BlockType laidAs) const {
        // A forced piece has to match only in id and shape; block type, camera, transition flag
        // and probability play no part.
        const bool hasPiece = block.ForcePiece ? HasPiece(block.PieceId, block.RoadShape)
                                               : HasPieceFor(laidAs, block.RoadShape, block.CameraType);
        Require(hasPiece, fmt::format("has no piece for the block \"{}\"", block.Name));
        Require(AreAllListed(block.Placeables),
                fmt::format("lacks something that \"{}\" places in its quality catalog", block.Name));
    }

    bool HasPiece(AssetId id, PathShapeType shape) const {
        return std::ranges::any_of(era.EnvironmentPiecesCatalog->Pieces, [&](const EnvironmentPieceData& piece) {
            return piece.Id == id && piece.Shape == shape;
        });
    }

    bool HasPieceFor(BlockType type, PathShapeType shape, RunnerCameraType camera) const {
        return std::ranges::any_of(era.EnvironmentPiecesCatalog->Pieces, [&](const EnvironmentPieceData& piece) {
            // Transitions and pieces with probability 0 do not count, so a block that only they
            // would suit is reported.
            return piece.Shape == shape && piece.Suits(type) && piece.Suits(camera) && !piece.IsTransition &&
                   piece.Probability != 0;
        });
    }

    bool AreAllListed(const std::vector<PlaceableProxy>& placements) const {
        // A group needs its own id listed as well as those of its members, at any depth. The
        // recursion ends at an empty list, for which `all_of` is true.
        return std::ranges::all_of(placements, [this](const PlaceableProxy& placement) {
            return IsListed(placement.Id) && AreAllListed(placement.Children);
        });
    }

    // Not owned, so the era must outlive the inspector.
    const EraCatalogEntry& era;
};

} // namespace

void CheckEraTrack(const EraCatalogEntry& era) {
    EraInspector(era).Inspect();
}

} // namespace Quenlo::Vantrel
