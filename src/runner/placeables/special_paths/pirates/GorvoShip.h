#pragma once

#include "runner/placeables/PlaceableController.h"

namespace Quenlo::Engine {
class Animator;
class Director;
} // namespace Quenlo::Engine

namespace Quenlo::Vantrel::Runner {

class CharacterRunnerWorldView;

/// Makes a figure of Gorvo that stands on the object. The caller releases it.
Ref<CharacterRunnerWorldView> PutGorvoOnDeck(const RunReferences& run, const Ref<Engine::SceneObject>& deck);

/// Gorvo's ship as the boarding's cut scene shows it. It needs no controller.
class PlaceableGorvoShipIntro final : public Placeable {
    QN_TYPE(PlaceableGorvoShipIntro, Placeable);

    Ref<Engine::Animator> GorvoShipIntroAnimator;
    Ref<Engine::SceneObject> GorvoAnchor;

    static void Describe(FieldTable<PlaceableGorvoShipIntro>& table);
};

/// The ship from which Gorvo bombards the sea route.
class PlaceableGorvoShip final : public Placeable {
    QN_TYPE(PlaceableGorvoShip, Placeable);

    Ref<Engine::SceneObject> ShipRightCannon;
    /// What the character's cannon balls fly at.
    std::vector<Ref<Engine::SceneObject>> HitTargets;
    Ref<Engine::SceneObject> GorvoHook;

    void OnSpawn() override { StopAll(); }

    void Sail();
    void Shoot();
    /// A hit that is showing is not started again.
    void OnImpact();
    /// Goes back to sailing when a hit or a shot has played.
    void UpdateAnimations();
    /// An empty animator takes him out again.
    void AddGorvoToTimelines(const Ref<Engine::Animator>& gorvo) const;

    static void Describe(FieldTable<PlaceableGorvoShip>& table);

private:
    enum class AnimState { None, Sail, Impact };

    void StopAll();

    Ref<Engine::Director> gorvoShootTimeline;
    Ref<Engine::Director> gorvoSailTimeline;
    Ref<Engine::Director> gorvoImpactTimeline;
    Ref<Engine::Director> shipSailTimeline;
    Ref<Engine::Director> shipImpactTimeline;
    AnimState animState = AnimState::None;
    bool isShooting = false;
};

/// Keeps the ship hidden until the second phase, then ahead of the character and to its left, and turns it away at the
/// outro. It moves from block to block with the character.
class GorvoShipController final : public PlaceableController<PlaceableGorvoShip> {
public:
    /// Plays the shot, and gives the place that the ball leaves from.
    Vector3 OnProjectileInRange();
    /// Any of the places to aim at.
    Ref<Engine::SceneObject> GetTarget() const;
    void OnImpact() { view->OnImpact(); }

    /// Empty when the run has no ship.
    static Ref<GorvoShipController> Find(const Runner::RunnerObjectsController& run);

private:
    enum class ShipState { Hidden, WaitBeforeEnter, Enter, Sail, Exit };

    void OnEnter() override;
    void OnUpdate(float deltaTime) override;
    void OnExit() override;

    void OnRunnerEvent(RunnerEvent event, const RunnerEventArgument& argument);
    void OnReachingPhase2();
    void Appear();
    void SlideIn(float deltaTime);
    void KeepPace(float deltaTime) const;
    void TurnAway(float deltaTime);
    void FollowBlock();

    Ref<CharacterRunnerWorldView> gorvoView;
    ShipState shipState = ShipState::Hidden;
    /// How much of the entry or the exit is done, from 0 to 1.
    float timer = 0;
};

} // namespace Quenlo::Vantrel::Runner
