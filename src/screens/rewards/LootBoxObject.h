#pragma once

#include "engine/scene/Component.h"

namespace Quenlo::Engine {
class Animator;
class Director;
} // namespace Quenlo::Engine

namespace Quenlo::Vantrel {

/// The parts of a box's model that a screen binds to its timelines.
class LootBoxObject final : public Engine::Component {
    QN_TYPE(LootBoxObject, Component);

    Ref<Engine::Animator> RigAnimator;
    Ref<Engine::Animator> BoxRaysAnimator;
    /// The keyhole.
    Ref<Engine::SceneObject> BoxHolePosition;
    /// Where rewards fly out.
    Ref<Engine::SceneObject> LootBoxResourceSpawnLocator;
    Ref<Engine::SceneObject> TrailObject;
    Ref<Engine::Director> BurstFXPlayableDirector;

    static void Describe(FieldTable<LootBoxObject>& table);
};

} // namespace Quenlo::Vantrel
