/*
 * Opens a plant once when the character comes within its distance, then keeps it open. The
 * controller steps from Closed through Opening to Open, and at each step the view stops one
 * timeline and plays the next.
 */
#include "runner/placeables/wildlife/FeralPlant.h"

#include "toolkit/simple_timeline/SimpleTimeline.h"

namespace Quenlo::Vantrel::Runner {

void FeralPlantData::Describe(FieldTable<FeralPlantData>& table) {
    table.Field("distance", &FeralPlantData::Distance);
}

void PlaceableFeralPlant::Describe(FieldTable<PlaceableFeralPlant>& table) {
    table.Field("closedIdle", &PlaceableFeralPlant::closedIdle).Required();
    table.Field("openAction", &PlaceableFeralPlant::openAction).Required();
    table.Field("openIdle", &PlaceableFeralPlant::openIdle).Required();
}

void PlaceableFeralPlant::OnSpawn() {
    // Both later timelines are stopped first, in case the view was used before and left open.
    openAction->Stop();
    openIdle->Stop();
    closedIdle->Play();
}

void PlaceableFeralPlant::ActivateAnimation() {
    closedIdle->Stop();
    openAction->Play();
}

bool PlaceableFeralPlant::IsPlaying() const {
    return openAction->IsPlaying();
}

void PlaceableFeralPlant::PlayEndAnimation() {
    openAction->Stop();
    openIdle->Play();
}

void FeralPlantController::OnUpdate(float) {
    if (stage == Stage::Closed && IsPlayerWithin(data->Distance)) {
        stage = Stage::Opening;
        view->ActivateAnimation();
    } else if (stage == Stage::Opening && !view->IsPlaying()) {
        stage = Stage::Open;
        view->PlayEndAnimation();
    }
}

} // namespace Quenlo::Vantrel::Runner
