/*
 * Describes an era's scenery, its road pieces and its storms, and matches scenery to the track.
 * Block types fall into three kinds, main, side and special, and a block's kind picks the sequence
 * of scenery for it. A piece also lists the block and camera types that it suits.
 */
#include "model/config/levels/EnvironmentAssets.h"

#include "core/containers/IsListed.h"
#include "model/config/settings/LightingSettingsAsset.h"

namespace Quenlo::Vantrel {
namespace {

// Sorts a block type into the kind of sequence that serves it. A type outside the three groups
// gives no value, which lets GetSequenceForBlockType answer null for it.
std::optional<SequenceType> FindSequenceType(BlockType type) {
    using enum BlockType;
    if (type == Basic || type == RaceStart)
        return SequenceType::Main;
    // The range takes in all values from Side1 to Side5, so Side3 counts as a side block. It
    // relies on their order in the enum: a type inserted between them would become a side block
    // too. Side is compared by itself and may stand anywhere.
    if (type == Side || (type >= Side1 && type <= Side5))
        return SequenceType::Side;
    if (type == SpecialIntro || type == Special)
        return SequenceType::Special;
    return std::nullopt;
}

} // namespace

bool EnvironmentPieceData::Suits(BlockType type) const {
    // Both overloads leave the answer to IsListed, so an empty list means the same for blocks as
    // for cameras.
    return IsListed(BlockFlags, type);
}

bool EnvironmentPieceData::Suits(RunnerCameraType type) const {
    return IsListed(CameraTypeFlags, type);
}

void EnvironmentPieceData::Describe(FieldTable<EnvironmentPieceData>& table) {
    table.Field("id", &EnvironmentPieceData::Id);
    table.Field("place", &EnvironmentPieceData::Place);
    table.Field("shape", &EnvironmentPieceData::Shape);
    table.Field("blockFlags", &EnvironmentPieceData::BlockFlags);
    table.Field("cameraTypeFlags", &EnvironmentPieceData::CameraTypeFlags);
    table.Field("isTransition", &EnvironmentPieceData::IsTransition);
    table.Field("category", &EnvironmentPieceData::Category);
    table.Field("transitionCategory", &EnvironmentPieceData::TransitionCategory);
    table.Field("probability", &EnvironmentPieceData::Probability);
    table.Field("ambientType", &EnvironmentPieceData::AmbientType);
}

void EnvironmentPiecesCatalog::Describe(FieldTable<EnvironmentPiecesCatalog>& table) {
    table.Field("pieces", &EnvironmentPiecesCatalog::Pieces).Required();
}

void EnvironmentSequence::Describe(FieldTable<EnvironmentSequence>& table) {
    table.Field("sequenceType", &EnvironmentSequence::SequenceType);
    table.Field("sequence", &EnvironmentSequence::Sequence);
    table.Field("current", &EnvironmentSequence::Current);
}

const EnvironmentSequence* EnvironmentSequences::GetSequenceForBlockType(BlockType type) const {
    for (const EnvironmentSequence& sequence : Sequences)
        if (sequence.SequenceType == FindSequenceType(type))
            return &sequence;
    return nullptr;
}

void EnvironmentSequences::Describe(FieldTable<EnvironmentSequences>& table) {
    table.Field("sequences", &EnvironmentSequences::Sequences);
}

void RoadSegmentData::Describe(FieldTable<RoadSegmentData>& table) {
    table.Field("pieceType", &RoadSegmentData::PieceType);
    table.Field("piecePrefab", &RoadSegmentData::PiecePrefab).Required();
    // Marked RunTime, unlike the prefab above: the piece belongs to the running game, not to the
    // content.
    table.Field("CurrentPiece", &RoadSegmentData::CurrentPiece).RunTime();
}

void RoadPiecesData::Describe(FieldTable<RoadPiecesData>& table) {
    table.Field("segments", &RoadPiecesData::Segments).Required();
}

void StormSetting::Describe(FieldTable<StormSetting>& table) {
    // Apart from this switch, the settings come in pairs, a value and its rate: the two colors go
    // with a DeltaTime, the distance, the width and the intensity with a DeltaSpeed.
    table.Field("rainActive", &StormSetting::RainActive);
    table.Field("farColor", &StormSetting::FarColor);
    table.Field("farColorDeltaTime", &StormSetting::FarColorDeltaTime);
    table.Field("nearColor", &StormSetting::NearColor);
    table.Field("nearColorDeltaTime", &StormSetting::NearColorDeltaTime);
    table.Field("wavesFadeDistance", &StormSetting::WavesFadeDistance);
    table.Field("wavesFadeDistanceDeltaSpeed", &StormSetting::WavesFadeDistanceDeltaSpeed);
    table.Field("wavesFadeWidth", &StormSetting::WavesFadeWidth);
    table.Field("wavesFadeWidthDeltaSpeed", &StormSetting::WavesFadeWidthDeltaSpeed);
    table.Field("intensity", &StormSetting::Intensity);
    table.Field("intensityDeltaSpeed", &StormSetting::IntensityDeltaSpeed);
}

} // namespace Quenlo::Vantrel
