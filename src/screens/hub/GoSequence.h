#pragma once

#include "screens/hub/PortalConfig.h"

#include <span>

namespace Quenlo::Engine {
class Director;
class Material;
class Mesh;
class ParticleSystem;
class SceneObject;
} // namespace Quenlo::Engine

/// Dresses the dive into the portal, which the hub and game over both play, for the era that it leads to.
namespace Quenlo::Vantrel::GoSequence {

void AddPortalEffect(const PortalConfig::PortalConfigData& era, const Ref<Engine::SceneObject>& parent);

void BindHead(Engine::Director& sequence, const Engine::SceneObject& head);
/// The bound head takes on the era's colour as it dives.
void TintHead(Engine::Director& sequence, const PortalConfig::PortalConfigData& era);

/// The lists go by era level, from 1. An era that they lack leaves what the scene came with.
void ChooseFlyingObjects(Engine::ParticleSystem& particles, std::span<const std::shared_ptr<Engine::Mesh>> meshes,
                         std::span<const std::shared_ptr<Engine::Material>> materials, int eraLevel);

} // namespace Quenlo::Vantrel::GoSequence
