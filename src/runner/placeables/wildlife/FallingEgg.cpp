/*
 * Shows a warning and then drops an egg as the character comes closer, with a separate distance
 * for each. The controller keeps one flag per step, so neither timeline is started twice, and the
 * view plays them. On leaving, it switches off and sets down whatever the object still carries.
 */
#include "runner/placeables/wildlife/FallingEgg.h"

#include "core/random/Random.h"
#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/placeables/PlaceableUtils.h"
#include "toolkit/simple_timeline/SimpleTimeline.h"

namespace Quenlo::Vantrel::Runner {

void FallingEggData::Describe(FieldTable<FallingEggData>& table) {
    table.Field("warningDistance", &FallingEggData::WarningDistance);
    table.Field("activationDistance", &FallingEggData::ActivationDistance);
}

void PlaceableFallingEgg::Describe(FieldTable<PlaceableFallingEgg>& table) {
    table.Field("egg", &PlaceableFallingEgg::egg).Required();
    table.Field("warningTimeline", &PlaceableFallingEgg::warningTimeline).Required();
    table.Field("fallingTimeline", &PlaceableFallingEgg::fallingTimeline).Required();
}

void PlaceableFallingEgg::OnSpawn() {
    // Clears what an earlier use of this view may have left running or visible.
    warningTimeline->Stop();
    fallingTimeline->Stop();
    egg->SetActive(false);
}

void PlaceableFallingEgg::ActivateWarning() {
    warningTimeline->Play();
}

void PlaceableFallingEgg::ActivateEgg() {
    constexpr float WidestYaw = 80;
    egg->SetActive(true);
    // Turned before the timeline starts, by up to 80 degrees to either side.
    egg->SetLocalEulerAngles({0, Random::Shared().Range(-WidestYaw, WidestYaw), 0});
    fallingTimeline->Play();
}

void FallingEggController::OnUpdate(float) {
    // A flight postpones both steps and does not use them up, as the flags stay unset.
    if (RunnerModel->State == CharacterRunnerStateId::JetPack)
        return;
    // The steps do not wait for each other. With distances of 30 and 12, a character who lands
    // from a flight at 10 starts both in the same update.
    if (!eggActive && IsPlayerWithin(data->ActivationDistance)) {
        eggActive = true;
        view->ActivateEgg();
    }
    if (!warningActive && IsPlayerWithin(data->WarningDistance)) {
        warningActive = true;
        view->ActivateWarning();
    }
}

void FallingEggController::OnExit() {
    if (!view)
        return;
    // Switched off before they are set down, so that nothing active is left behind when the egg
    // goes.
    for (const Ref<Engine::SceneObject>& passenger : PlaceableUtils::FindPassengers(GetViewObject()))
        passenger->SetActive(false);
    PlaceableUtils::SetDownPassengers(GetViewObject());
}

} // namespace Quenlo::Vantrel::Runner
