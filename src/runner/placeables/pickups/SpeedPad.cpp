/*
 * Tests in each update whether the shared centres of the character and Gorvo lie within a pad's
 * bounds. Both crossings raise an event, but only the character's can add a boost. There is no
 * sweep as for other pickups, so a centre must be inside during an update to count.
 */
#include "runner/placeables/pickups/SpeedPad.h"

#include "engine/physics/BoxCollider.h"
#include "model/config/levels/LevelVocabulary.h"
#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/characters/controller/effects/StatusEffects.h"
#include "runner/placeables/pickups/CollectibleHelperController.h"

namespace Quenlo::Vantrel::Runner {

void SpeedPadData::Describe(FieldTable<SpeedPadData>& table) {
    table.Field("TriggerEffect", &SpeedPadData::TriggerEffect);
}

void PlaceableSpeedPad::Describe(FieldTable<PlaceableSpeedPad>& table) {
    table.Field("areaCollider", &PlaceableSpeedPad::AreaCollider).Required();
}

void SpeedPadController::OnUpdate(float) {
    const auto& shared = CollectibleHelperController::GetShared();
    if (RunnerModel->State != CharacterRunnerStateId::Dead && CheckAreaCollision(shared.PlayerCenter))
        CollectForCharacter();
    // The exchange comes last, so the flag is set only when Gorvo is active and on the pad. His
    // centre may be left over from earlier, hence the first check.
    if (CollectibleHelperController::IsGorvoActive() && CheckAreaCollision(shared.GorvoCenter) &&
        !std::exchange(collectedByGorvo, true))
        TriggerRunnerEvent<RunnerEvent::SpeedPad>(false);
}

bool SpeedPadController::CheckAreaCollision(const Vector3& position) const {
    return view->AreaCollider->GetBounds().Contains(position);
}

void SpeedPadController::CollectForCharacter() {
    // The argument tells listeners who crossed: true for the character, false for Gorvo.
    if (!std::exchange(collectedByCharacter, true))
        TriggerRunnerEvent<RunnerEvent::SpeedPad>(true);
    // This stands outside the once-only check, so staying on the pad keeps renewing the boost.
    if (data->TriggerEffect) {
        TriggerRunnerEvent<RunnerEvent::PowerUpActivated>(PowerUpType::SpeedBoost);
        RunnerObjectsController->Add(std::make_shared<StatusEffectSpeedBoost>());
    }
}

} // namespace Quenlo::Vantrel::Runner
