#include "screens/game_over/GameOverStateWorldView.h"

#include "engine/effects/ParticleSystem.h"
#include "engine/render/Camera.h"
#include "engine/render/assets/Material.h"
#include "engine/render/assets/Mesh.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Time.h"
#include "engine/ui/canvas/Canvas.h"
#include "shell/asset_bundles/AssetLoader.h"
#include "toolkit/timeline/TimelineDirectorExtensions.h"
#include "toolkit/timeline/looks/ShaderPropertyClip.h"
#include "toolkit/timeline/looks/TimelineShaderComponent.h"

namespace Quenlo::Vantrel {

using namespace Engine;
using namespace Timeline::TimelineDirectorExtensions;

namespace {

constexpr std::string_view HeadTrack = "HeadFresnelTrack";

} // namespace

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
    if (Canvas)
        Canvas->SetCamera(camera);
}

void GameOverStateWorldView::SetCurrentEra(int eraLevel, std::span<const int> unlockedEraLevels,
                                           std::span<const int> eraLevelsOrder) {
    selectedPortalConfig = portalConfig->GetConfigForEra(eraLevel, unlockedEraLevels, eraLevelsOrder).Portal;
    const std::shared_ptr<AssetLoader> loader = AssetLoader::Create(selectedPortalConfig.PortalFX);
    loader->Load();
    Instantiate(loader->GetAsset<SceneObject>(selectedPortalConfig.PortalFX), portalPreviewParent);
    loader->Dispose();
}

void GameOverStateWorldView::PlaceCharacter(SceneObject& character) {
    character.SetParent(spawnPoint);
    character.SetLocalPose(Vector3(0), Quaternion(), Vector3(1));
}

void GameOverStateWorldView::SetGoSequenceCharacterBinding(const SceneObject& head, int eraLevel) {
    SetBinding(*goSequenceDirector, HeadTrack, head.GetComponent<Timeline::TimelineShaderComponent>());
    if (eraLevel < 1 || eraLevel > std::ssize(eraFlyingObjectMeshes))
        return;
    flyingObjectRenderer->Look.Mesh = eraFlyingObjectMeshes[eraLevel - 1];
    if (eraLevel <= std::ssize(eraFlyingObjectMaterials))
        flyingObjectRenderer->SetSharedMaterial(eraFlyingObjectMaterials[eraLevel - 1]);
}

void GameOverStateWorldView::SetGoSequenceEraBinding() {
    GetClip<Timeline::ShaderPropertyClip>(*goSequenceDirector, HeadTrack, "ColorLerp")->TrackColor =
        selectedPortalConfig.EraColor;
    goSequenceDirector->RebuildGraph();
}

} // namespace Quenlo::Vantrel
