/*
 * Binds the parts of a loot box model, its animators, anchor objects and burst timeline, to their
 * names in the scene data; each is marked as required, since screens attach their own timelines to
 * these parts.
 */
#include "screens/rewards/LootBoxObject.h"

#include "engine/animation/Animator.h"
#include "engine/scene/SceneObject.h"
#include "engine/timeline/Director.h"

namespace Quenlo::Vantrel {

void LootBoxObject::Describe(FieldTable<LootBoxObject>& table) {
    table.Field("rigAnimator", &LootBoxObject::RigAnimator).Required();
    table.Field("boxRaysAnimator", &LootBoxObject::BoxRaysAnimator).Required();
    table.Field("boxHolePosition", &LootBoxObject::BoxHolePosition).Required();
    table.Field("lootBoxResourceSpawnLocator", &LootBoxObject::LootBoxResourceSpawnLocator).Required();
    table.Field("trailObject", &LootBoxObject::TrailObject).Required();
    table.Field("burstFXPlayableDirector", &LootBoxObject::BurstFXPlayableDirector).Required();
}

} // namespace Quenlo::Vantrel
