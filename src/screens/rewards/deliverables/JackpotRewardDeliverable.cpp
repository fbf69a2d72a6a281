/*
 * Hangs a character's view under the spawn transform and leaves showing and receiving to the base,
 * which here reports 0 skipped of 0 available animations.
 */
#include "screens/rewards/deliverables/JackpotRewardDeliverable.h"

#include "engine/scene/SceneObject.h"

namespace Quenlo::Vantrel {

void JackpotRewardDeliverable::Describe(FieldTable<JackpotRewardDeliverable>& table) {
    table.Field("characterSpawnTransform", &JackpotRewardDeliverable::characterSpawnTransform).Required();
}

void JackpotRewardDeliverable::SetChild(Engine::SceneObject& characterView) {
    characterView.SetParent(characterSpawnTransform);
}

} // namespace Quenlo::Vantrel
