/*
 * Puts hanging obstacles over their lane and reports the first touch by a runner. The data turns
 * its two lane flags into a sideways position for a pivot, while the view takes contacts from a
 * separate collision component and raises its own event. `OnSpawn` has to run before a contact can
 * be reported, and derived views must call it from theirs.
 */
#include "runner/placeables/traps/HangingPlaceable.h"

#include "engine/physics/BoxCollider.h"
#include "runner/game_path/Lanes.h"
#include "runner/placeables/triggers/PlaceableTrigger.h"
#include "toolkit/effects/ColliderComponents.h"

namespace Quenlo::Vantrel::Runner {

void HangingData::Describe(FieldTable<HangingData>& table) {
    table.Field("isLeftLane", &HangingData::IsLeftLane);
    table.Field("isRightLane", &HangingData::IsRightLane);
}

int HangingData::GetLane() const {
    return IsLeftLane ? Lanes::Left : IsRightLane ? Lanes::Right : 0;
}

void HangingData::PlaceOnLane(Engine::SceneObject& pivot) const {
    const Vector3 position = pivot.GetLocalPosition();
    // Sets x outright instead of adding to it, so a repeated call on a respawn does not shift the
    // pivot further. Lane 0 gives x = 0; y and z are kept.
    pivot.SetLocalPosition({static_cast<float>(GetLane()) * Lanes::Width, position.y, position.z});
}

void HangingPlaceable::Describe(FieldTable<HangingPlaceable>& table) {
    table.Field("collisionEventsComponent", &HangingPlaceable::collisionEventsComponent).Required();
}

void HangingPlaceable::OnSpawn() {
    playerCollided = false;
    collisionEventsComponent->OnTriggerEnterAction = {this, &HangingPlaceable::OnPlayerTriggerEnter};
}

void HangingPlaceable::OnPlayerTriggerEnter(const Ref<Engine::BoxCollider>& visitor,
                                            const Ref<Engine::SceneObject>& trigger) {
    // The runner test comes first, so that another visitor does not use up the single report. The
    // exchange yields the old value: false at the first touch, true afterwards.
    if (IsRunner(*visitor) && !std::exchange(playerCollided, true))
        OnPlayerCollision.Raise(*trigger, visitor->GetOwner());
}

} // namespace Quenlo::Vantrel::Runner
