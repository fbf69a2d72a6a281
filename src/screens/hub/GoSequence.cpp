/*
 * Fits a go sequence to an era by changing the given objects in place: a portal effect is added to
 * the scene, the head track is bound and coloured, and the flying particles change their look. No
 * state is kept between calls.
 */
#include "screens/hub/GoSequence.h"

#include "engine/effects/ParticleSystem.h"
#include "engine/render/assets/Material.h"
#include "engine/render/assets/Mesh.h"
#include "engine/scene/Instantiate.h"
#include "engine/timeline/Director.h"
#include "shell/asset_bundles/AssetLoader.h"
#include "toolkit/timeline/TimelineDirectorExtensions.h"
#include "toolkit/timeline/looks/ShaderPropertyClip.h"
#include "toolkit/timeline/looks/TimelineShaderComponent.h"

namespace Quenlo::Vantrel::GoSequence {

using namespace Engine;
using namespace Timeline::TimelineDirectorExtensions;

namespace {

constexpr std::string_view HeadTrack = "HeadFresnelTrack";

} // namespace

void AddPortalEffect(const PortalConfig::PortalConfigData& era, const Ref<SceneObject>& parent) {
    // This loader serves a single asset and is disposed once the copy has been made.
    const std::shared_ptr<AssetLoader> loader = AssetLoader::Create(era.PortalFX);
    loader->Load();
    Instantiate(loader->GetAsset<SceneObject>(era.PortalFX), parent);
    loader->Dispose();
}

void BindHead(Director& sequence, const SceneObject& head) {
    SetBinding(sequence, HeadTrack, head.GetComponent<Timeline::TimelineShaderComponent>());
}

void TintHead(Director& sequence, const PortalConfig::PortalConfigData& era) {
    GetClip<Timeline::ShaderPropertyClip>(sequence, HeadTrack, "ColorLerp")->TrackColor = era.EraColor;
    // The rebuild follows the colour change so that the new graph is made from the updated clip.
    sequence.RebuildGraph();
}

void ChooseFlyingObjects(ParticleSystem& particles, std::span<const std::shared_ptr<Mesh>> meshes,
                         std::span<const std::shared_ptr<Material>> materials, int eraLevel) {
    if (eraLevel < 1 || eraLevel > std::ssize(meshes))
        return;
    particles.Look.Mesh = meshes[eraLevel - 1];
    // With three meshes and two materials, level 3 changes the mesh but keeps the current
    // material.
    if (eraLevel <= std::ssize(materials))
        particles.SetSharedMaterial(materials[eraLevel - 1]);
}

} // namespace Quenlo::Vantrel::GoSequence
