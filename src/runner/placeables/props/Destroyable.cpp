/*
 * Lets an obstacle be destroyed once per spawn: an impact plays the timeline and switches off the
 * collider, and spawning again undoes both.
 */
#include "runner/placeables/props/Destroyable.h"

#include "engine/physics/BoxCollider.h"
#include "toolkit/timeline/TimelineDirectorExtensions.h"

namespace Quenlo::Vantrel::Runner {

void PlaceableDestroyable::Describe(FieldTable<PlaceableDestroyable>& table) {
    table.Field("destroyTimeline", &PlaceableDestroyable::destroyTimeline).Required();
    table.Field("obstacleCollider", &PlaceableDestroyable::obstacleCollider).Required();
}

void PlaceableDestroyable::OnSpawn() {
    Timeline::TimelineDirectorExtensions::StopAndReset(*destroyTimeline);
    obstacleCollider->SetEnabled(true);
    destroyed = false;
}

void PlaceableDestroyable::TriggerImpact() {
    // Later impacts stop here until the next spawn, so the timeline is not played again.
    if (std::exchange(destroyed, true))
        return;
    destroyTimeline->Play();
    obstacleCollider->SetEnabled(false);
}

} // namespace Quenlo::Vantrel::Runner
