#pragma once

#include "core/math/Color.h"
#include "engine/assets/Asset.h"
#include "engine/assets/AssetReference.h"
#include "model/config/levels/AssetId.h"
#include "model/config/levels/LevelVocabulary.h"

namespace Quenlo::Vantrel {

class LightingSettingsAsset;

/// A piece of scenery, and the blocks that it can dress.
struct EnvironmentPieceData {
    AssetId Id;
    /// Shared by the pieces that show the same place in another light.
    std::string Place;
    PathShapeType Shape = PathShapeType::Straight;
    std::vector<BlockType> BlockFlags;
    std::vector<RunnerCameraType> CameraTypeFlags;
    /// Leads from one kind of scenery into another.
    bool IsTransition = false;
    std::string Category;
    std::string TransitionCategory;
    /// A piece with 0 is never picked.
    int Probability = 0;
    std::shared_ptr<LightingSettingsAsset> AmbientType;

    bool Suits(BlockType type) const;
    bool Suits(RunnerCameraType type) const;

    static void Describe(FieldTable<EnvironmentPieceData>& table);
};

class EnvironmentPiecesCatalog final : public Engine::Asset {
    QN_TYPE(EnvironmentPiecesCatalog, Engine::Asset);

    std::vector<EnvironmentPieceData> Pieces;

    static void Describe(FieldTable<EnvironmentPiecesCatalog>& table);
};

enum class SequenceType { Main, Side, Special };

struct EnvironmentSequence {
    Vantrel::SequenceType SequenceType = Vantrel::SequenceType::Main;
    std::vector<Engine::AssetReference> Sequence;
    int Current = 0;

    static void Describe(FieldTable<EnvironmentSequence>& table);
};

/// Scenery in a fixed order for each kind of path.
class EnvironmentSequences final : public Engine::Asset {
    QN_TYPE(EnvironmentSequences, Engine::Asset);

    std::vector<EnvironmentSequence> Sequences;

    /// Null for a block that lies on no such path, such as a crossroad.
    const EnvironmentSequence* GetSequenceForBlockType(BlockType type) const;

    static void Describe(FieldTable<EnvironmentSequences>& table);
};

enum class PieceType { Left, Center, Right, Full };

/// The variants of one part of a holed road, which are used in turn.
struct RoadSegmentData {
    Vantrel::PieceType PieceType = Vantrel::PieceType::Left;
    std::vector<Engine::AssetReference> PiecePrefab;
    /// The variant to use next. It lasts from run to run.
    int CurrentPiece = 0;

    static void Describe(FieldTable<RoadSegmentData>& table);
};

class RoadPiecesData final : public Engine::Asset {
    QN_TYPE(RoadPiecesData, Engine::Asset);

    std::vector<RoadSegmentData> Segments;

    static void Describe(FieldTable<RoadPiecesData>& table);
};

/// A state of the pirates' storm. Colours are reached in so many seconds, the rest at so much a second.
class StormSetting final : public Engine::Asset {
    QN_TYPE(StormSetting, Engine::Asset);

    bool RainActive = false;
    Color FarColor;
    float FarColorDeltaTime = 0;
    Color NearColor;
    float NearColorDeltaTime = 0;
    float WavesFadeDistance = 0;
    float WavesFadeDistanceDeltaSpeed = 0;
    float WavesFadeWidth = 0;
    float WavesFadeWidthDeltaSpeed = 0;
    float Intensity = 0;
    float IntensityDeltaSpeed = 0;

    static void Describe(FieldTable<StormSetting>& table);
};

} // namespace Quenlo::Vantrel
