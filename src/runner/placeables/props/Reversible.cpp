/*
 * Adapts lopsided props to mirrored blocks, by a flip of the whole object or by a turn of one
 * part. Spawning gives the listed effects the sign of the owner's x scale. On entry the controller
 * hands the block's mirrored flag to the view, which sets the part's yaw afresh.
 */
#include "runner/placeables/props/Reversible.h"

#include "core/math/Scalars.h"
#include "runner/world/generator/WorldBlock.h"

namespace Quenlo::Vantrel::Runner {

void ReversibleData::Describe(FieldTable<ReversibleData>& table) {
    table.Field("rotationDegrees", &ReversibleData::RotationDegrees);
}

void PlaceableReversible::Describe(FieldTable<PlaceableReversible>& table) {
    table.Field("rotateInsteadOfFlip", &PlaceableReversible::RotateInsteadOfFlip);
    table.Field("objectToRotate", &PlaceableReversible::ObjectToRotate);
    table.Field("effectsList", &PlaceableReversible::EffectsList);
}

void PlaceableReversible::OnSpawn() {
    const float side = GetOwner().GetLocalScale().x < 0 ? -1 : 1;
    for (const Ref<Engine::SceneObject>& effect : EffectsList) {
        Vector3 scale = effect->GetLocalScale();
        // Under a flipped owner the two minus signs cancel: -1 on the owner and -0.5 here make
        // 0.5. Setting the sign, not multiplying by it, gives the same result on a repeated spawn.
        scale.x = std::copysign(scale.x, side);
        effect->SetLocalScale(scale);
    }
}

void PlaceableReversible::RotatePivot(bool isMirrored) {
    constexpr float HalfTurn = 180;
    constexpr float Tolerance = 0.1f;
    if (!RotateInsteadOfFlip || !ObjectToRotate)
        return;
    Vector3 angles = ObjectToRotate->GetLocalEulerAngles();
    angles.y = Data.RotationDegrees;
    // A recorded yaw of 180 becomes 0, and one of 0 or 90 becomes 180.
    if (isMirrored)
        angles.y = std::abs(DeltaAngle(angles.y, HalfTurn)) < Tolerance ? 0 : HalfTurn;
    ObjectToRotate->SetLocalEulerAngles(angles);
}

void ReversibleController::OnEnter() {
    view->RotatePivot(WorldBlock && WorldBlock->FlowState.Mirrored);
}

} // namespace Quenlo::Vantrel::Runner
