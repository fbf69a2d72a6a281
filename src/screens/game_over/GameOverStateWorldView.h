#pragma once

#include "screen_base/BaseStateViews.h"
#include "screens/hub/PortalConfig.h"

namespace Quenlo::Engine {
class Camera;
class Director;
class Material;
class Mesh;
class ParticleSystem;
} // namespace Quenlo::Engine

namespace Quenlo::Vantrel {

/// Where the runner rests between two runs, before a portal that is open on the era of the next.
class GameOverStateWorldView final : public BaseStateWorldView {
    QN_TYPE(GameOverStateWorldView, BaseStateWorldView);

    /// With the frame's scaled seconds.
    Event<float> OnUpdate;

    void SetCamera(const Ref<Engine::Camera>& camera);
    void SetCurrentEra(int eraLevel, std::span<const int> unlockedEraLevels, std::span<const int> eraLevelsOrder);
    /// Puts it on the spawn point, which the go sequence carries into the portal.
    void PlaceCharacter(Engine::SceneObject& character);

    /// An era without flying objects of its own leaves those that the scene came with.
    void SetGoSequenceCharacterBinding(const Engine::SceneObject& head, int eraLevel);
    /// The character's head takes on the era's colour as it dives.
    void SetGoSequenceEraBinding();

    static void Describe(FieldTable<GameOverStateWorldView>& table);

private:
    void Update() override;

    Ref<Engine::SceneObject> spawnPoint;
    Ref<Engine::Director> goSequenceDirector;
    Ref<Engine::SceneObject> portalPreviewParent;
    /// By era level, from 1.
    std::vector<std::shared_ptr<Engine::Mesh>> eraFlyingObjectMeshes;
    std::vector<std::shared_ptr<Engine::Material>> eraFlyingObjectMaterials;
    Ref<Engine::ParticleSystem> flyingObjectRenderer;
    std::shared_ptr<PortalConfig> portalConfig;

    PortalConfig::PortalConfigData selectedPortalConfig;
};

} // namespace Quenlo::Vantrel
