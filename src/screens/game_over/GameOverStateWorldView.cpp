/*
 * Prepares the scene for the rest between runs: it sets the character on the spawn point, opens a
 * portal for the chosen era, and fits the go sequence's timeline to that era and the character's
 * head. SetCurrentEra picks a portal config and keeps it for the later tint, so it must run before
 * SetGoSequenceEraBinding. Update only passes the frame time on to listeners.
 */
#include "screens/game_over/GameOverStateWorldView.h"

#include "engine/effects/ParticleSystem.h"
#include "engine/render/Camera.h"
#include "engine/render/assets/Material.h"
#include "engine/render/assets/Mesh.h"
#include "engine/scene/Time.h"
#include "engine/timeline/Director.h"
#include "engine/ui/canvas/Canvas.h"
#include "screens/hub/GoSequence.h"

namespace Quenlo::Vantrel {

using namespace Engine;

void GameOverStateWorldView::Describe(FieldTable<GameOverStateWorldView>& table) {
    using View = GameOverStateWorldView;
    table.Field("spawnPoint", &View::spawnPoint).Required();
    table.Field("goSequenceDirector", &View::goSequenceDirector).Required();
    table.Field("portalPreviewParent", &View::portalPreviewParent).Required();
    table.Field("eraFlyingObjectMeshes", &View::eraFlyingObjectMeshes);
    table.Field("eraFlyingObjectMaterials", &View::eraFlyingObjectMaterials);
    table.Field("flyingObjectRenderer", &View::flyingObjectRenderer).Required();
    table.Field("portalConfig", &View::portalConfig).Required();
}

void GameOverStateWorldView::Update() {
    OnUpdate.Raise(Time::GetDeltaTime());
}

void GameOverStateWorldView::SetCamera(const Ref<Camera>& camera) {
    // Without a canvas the camera is dropped, not kept for later.
    if (Canvas)
        Canvas->SetCamera(camera);
}

void GameOverStateWorldView::SetCurrentEra(int eraLevel, std::span<const int> unlockedEraLevels,
                                           std::span<const int> eraLevelsOrder) {
    // Kept as a member because SetGoSequenceEraBinding tints the head from it, which makes head
    // and portal show the same era.
    selectedPortalConfig = portalConfig->GetConfigForEra(eraLevel, unlockedEraLevels, eraLevelsOrder).Portal;
    GoSequence::AddPortalEffect(selectedPortalConfig, portalPreviewParent);
}

void GameOverStateWorldView::PlaceCharacter(SceneObject& character) {
    // The parent comes first because the pose is local: no offset, no turn and scale 1 then put
    // the character exactly on the spawn point.
    character.SetParent(spawnPoint);
    character.SetLocalPose(Vector3(0), Quaternion(), Vector3(1));
}

void GameOverStateWorldView::SetGoSequenceCharacterBinding(const SceneObject& head, int eraLevel) {
    GoSequence::BindHead(*goSequenceDirector, head);
    GoSequence::ChooseFlyingObjects(*flyingObjectRenderer, eraFlyingObjectMeshes, eraFlyingObjectMaterials, eraLevel);
}

void GameOverStateWorldView::SetGoSequenceEraBinding() {
    GoSequence::TintHead(*goSequenceDirector, selectedPortalConfig);
}

} // namespace Quenlo::Vantrel
