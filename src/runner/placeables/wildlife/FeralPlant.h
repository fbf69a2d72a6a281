#pragma once

#include "runner/placeables/PlaceableController.h"
#include "runner/placeables/PlaceableWith.h"

namespace Quenlo::Vantrel {
class SimpleTimeline;
}

namespace Quenlo::Vantrel::Runner {

class FeralPlantData final : public PlaceableData {
    QN_TYPE(FeralPlantData, PlaceableData);

    float Distance = 0;

    static void Describe(FieldTable<FeralPlantData>& table);
};

/// A plant with jaws: it dozes, snaps open, and stays open.
class PlaceableFeralPlant final : public PlaceableWith<FeralPlantData> {
    QN_TYPE(PlaceableFeralPlant, PlaceableWith);

    void OnSpawn() override;
    void ActivateAnimation();
    /// Whether it is still snapping open.
    bool IsPlaying() const;
    void PlayEndAnimation();

    static void Describe(FieldTable<PlaceableFeralPlant>& table);

private:
    Ref<SimpleTimeline> closedIdle;
    Ref<SimpleTimeline> openAction;
    Ref<SimpleTimeline> openIdle;
};

/// Wakes the plant when the character comes near.
class FeralPlantController final : public PlaceableController<PlaceableFeralPlant> {
public:
    void OnUpdate(float deltaTime) override;

private:
    enum class Stage { Closed, Opening, Open };

    Stage stage = Stage::Closed;
};

} // namespace Quenlo::Vantrel::Runner
