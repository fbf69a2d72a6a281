#pragma once

#include "model/config/levels/Placeable.h"
#include "model/config/settings/TrackMeasures.h"

namespace Quenlo::Vantrel {
class LightingSettingsAsset;
}

namespace Quenlo::Vantrel::Runner {

/// On the root of a piece of scenery, beside its `PathCreator`. Placeables under an object named "Dynamic" are part
/// of the piece. Which blocks it can dress is said by its `EnvironmentPieceData`, in the era's catalog of pieces.
class EnvironmentPiece final : public Spawnable {
    QN_TYPE(EnvironmentPiece, Spawnable);

    /// Where the next era's portal goes; only a portal piece has it.
    Ref<Engine::SceneObject> Portal;
    /// The road, which the era-unlock run moves.
    Ref<Engine::SceneObject> RoadMeshTransform;
    /// Of the track that it covers.
    float Length = TrackMeasures::BlockLength;
    /// The mood while the character is on it. Without one, the mood stays as it is.
    std::shared_ptr<LightingSettingsAsset> AmbientType;
    /// On whenever the piece is laid; a jetpack switches off those in the way of its take-off and landing.
    std::vector<Ref<Engine::SceneObject>> JetpackColliders;

    /// A portal piece raises `PortalSpawned`, with `Portal`.
    void OnSpawn() override;

    static void Describe(FieldTable<EnvironmentPiece>& table);
};

} // namespace Quenlo::Vantrel::Runner
