#pragma once

#include "runner/placeables/PlaceableWith.h"
#include "runner/placeables/pickups/CollectibleController.h"

namespace Quenlo::Engine {
class BoxCollider;
}

namespace Quenlo::Vantrel::Runner {

class SpeedPadData final : public PlaceableData {
    QN_TYPE(SpeedPadData, PlaceableData);

    /// Whether the pad gives a boost, or only tells the run that it was crossed.
    bool TriggerEffect = true;

    static void Describe(FieldTable<SpeedPadData>& table);
};

class PlaceableSpeedPad final : public PlaceableWith<SpeedPadData, PlaceableCollectible> {
    QN_TYPE(PlaceableSpeedPad, PlaceableWith);

    /// Only its bounds are used.
    Ref<Engine::BoxCollider> AreaCollider;

    static void Describe(FieldTable<PlaceableSpeedPad>& table);
};

/// Raises `SpeedPad` once for the character and once for Gorvo. The character's boost starts afresh in every frame on
/// the pad, which stays on the track.
class SpeedPadController final : public PlaceableController<PlaceableSpeedPad> {
public:
    void OnUpdate(float deltaTime) override;

private:
    bool CheckAreaCollision(const Vector3& position) const;
    void CollectForCharacter();

    bool collectedByCharacter = false;
    bool collectedByGorvo = false;
};

} // namespace Quenlo::Vantrel::Runner
