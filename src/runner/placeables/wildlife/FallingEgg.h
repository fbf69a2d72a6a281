#pragma once

#include "runner/placeables/PlaceableController.h"
#include "runner/placeables/PlaceableWith.h"

namespace Quenlo::Vantrel {
class SimpleTimeline;
}

namespace Quenlo::Vantrel::Runner {

class FallingEggData final : public PlaceableData {
    QN_TYPE(FallingEggData, PlaceableData);

    float WarningDistance = 0;
    float ActivationDistance = 0;

    static void Describe(FieldTable<FallingEggData>& table);
};

/// An egg that drops onto the track, after a warning.
class PlaceableFallingEgg final : public PlaceableWith<FallingEggData> {
    QN_TYPE(PlaceableFallingEgg, PlaceableWith);

    void OnSpawn() override;
    void ActivateWarning();
    /// It falls turned a little differently each time.
    void ActivateEgg();

    static void Describe(FieldTable<PlaceableFallingEgg>& table);

private:
    Ref<Engine::SceneObject> egg;
    Ref<SimpleTimeline> warningTimeline;
    Ref<SimpleTimeline> fallingTimeline;
};

/// Starts the warning and the fall, once each, but neither under a jetpack.
class FallingEggController final : public PlaceableController<PlaceableFallingEgg> {
public:
    void OnUpdate(float deltaTime) override;
    void OnExit() override;

private:
    bool warningActive = false;
    bool eggActive = false;
};

} // namespace Quenlo::Vantrel::Runner
