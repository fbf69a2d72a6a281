#pragma once

#include "runner/placeables/special_paths/PickableController.h"

namespace Quenlo::Vantrel::Runner {

class RunnerGorvoVehicleController;

/// A bone that the rider snatches up and throws at Gorvo.
class PlaceableBonePickable final : public PlaceableTrigger {
    QN_TYPE(PlaceableBonePickable, PlaceableTrigger);

    /// Above 0, the bone is held for that many seconds and then leaves without the throw: a cut scene acts it.
    float BoneInHandTimeOverride = 0;

    static void Describe(FieldTable<PlaceableBonePickable>& table);
};

class BonePickableController final : public PlaceableController<PlaceableBonePickable, PickableController> {
    void OnPickedUp() override;
    void OnUpdate(float deltaTime) override;
    Callback<> GetHitCallback() const;

    Ref<RunnerGorvoVehicleController> chase;
    float overrideTimer = 0;
};

} // namespace Quenlo::Vantrel::Runner
