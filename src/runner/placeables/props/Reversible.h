#pragma once

#include "runner/placeables/PlaceableController.h"
#include "runner/placeables/PlaceableWith.h"

namespace Quenlo::Vantrel::Runner {

class ReversibleData final : public PlaceableData {
    QN_TYPE(ReversibleData, PlaceableData);

    /// The yaw of the part that turns.
    float RotationDegrees = 0;

    static void Describe(FieldTable<ReversibleData>& table);
};

/// Something lopsided. On a mirrored block it becomes its own mirror image, or has a part turned round instead.
class PlaceableReversible final : public PlaceableWith<ReversibleData> {
    QN_TYPE(PlaceableReversible, PlaceableWith);

    bool RotateInsteadOfFlip = false;
    Ref<Engine::SceneObject> ObjectToRotate;
    /// These keep their own handedness in a mirror image.
    std::vector<Ref<Engine::SceneObject>> EffectsList;

    bool FlipsWhenMirrored() const override { return !RotateInsteadOfFlip; }
    void OnSpawn() override;
    /// Counts from the record's yaw, however the last use left the part.
    void RotatePivot(bool isMirrored);

    static void Describe(FieldTable<PlaceableReversible>& table);
};

class ReversibleController final : public PlaceableController<PlaceableReversible> {
public:
    void OnEnter() override;
};

} // namespace Quenlo::Vantrel::Runner
