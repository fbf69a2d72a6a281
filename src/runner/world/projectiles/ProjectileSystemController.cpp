/*
 * Carries a projectile from the pool to a joint, from there to its target, and back to the pool.
 * The system keeps a reference only to the one in hand, in `loadedProjectile`, while a
 * `ProjectileController` made at loading follows each instance to its end. The calls run from
 * `SpawnProjectile` through the pool's callback to `ShootProjectile`, after which the view moves
 * itself and raises `DestinationReached` for its controller to act on. A change of the character's
 * view uses that same flag to return a projectile that was not shot.
 */
#include "runner/world/projectiles/ProjectileSystemController.h"

#include "engine/scene/SceneObject.h"
#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/world/RunnerObjectsController.h"
#include "runner/world/RunnerStateUiView.h"
#include "runner/world/generator/RunnerPlaceablesPool.h"
#include "runner/world/generator/RunnerWorldGenerator.h"
#include "runner/world/projectiles/ProjectileView.h"

namespace Quenlo::Vantrel::Runner {

using Engine::SceneObject;

namespace {

constexpr float RequiredProximity = 0.01f;
constexpr int GoldBarsOnImpact = 10;

/// Flies one projectile, and at the end reports the hit and gives it back.
class ProjectileController final : public RunnerObject {
public:
    explicit ProjectileController(Ref<ProjectileView> view) : projectileView(std::move(view)) {}

    void OnEnter() override {
        Listen(RunnerObjectsController, &Runner::RunnerObjectsController::OnRunnerEvent,
               &ProjectileController::OnRunnerEvent);
    }

    void OnUpdate(float deltaTime) override {
        // The reference turns empty when the view is destroyed, and then there is nothing to fly
        // or to give back.
        if (!projectileView)
            return Remove();
        projectileView->OnUpdate(deltaTime);
        // In hand the view is idle and leaves the flag false, so the controller waits here from
        // loading until the end of the flight.
        if (!projectileView->DestinationReached)
            return;
        // The callback runs before the despawn, while the view still belongs to this flight. Once
        // pooled it can be loaded again, and `Reset` clears the callback.
        projectileView->OnDestinationReachedAction();
        WorldGenerator->PlaceablesPool->Despawn(projectileView);
        Remove();
    }

private:
    void OnRunnerEvent(RunnerEvent, const RunnerEventArgument& argument) {
        if (const auto* offset = argument.Get<RunnerEvent::WorldRecenter>(); offset && projectileView)
            projectileView->Recenter(*offset);
    }

    Ref<ProjectileView> projectileView;
};

} // namespace

void ProjectileSystemController::OnEnter() {
    Listen(RunnerObjectsController, &Runner::RunnerObjectsController::OnRunnerEvent,
           &ProjectileSystemController::OnRunnerEvent);
}

void ProjectileSystemController::SpawnProjectile(AssetId projectileId, const Ref<SceneObject>& parentJoint) {
    if (IsProjectileLoaded())
        return;
    const auto load = [this, parentJoint](const Ref<SceneObject>& projectile) {
        OnProjectileInstancingComplete(*projectile, parentJoint);
    };
    WorldGenerator->PlaceablesPool->Spawn(projectileId, CommandPriority::Instant, {this, load});
}

void ProjectileSystemController::OnProjectileInstancingComplete(SceneObject& projectile,
                                                                const Ref<SceneObject>& joint) {
    // The parent comes first because the pose after it is local: no offset, no turn and a scale of
    // 1 put the projectile exactly on the joint.
    projectile.SetParent(joint);
    projectile.SetLocalPose(Vector3(0), Quaternion(1, 0, 0, 0), Vector3(1));
    loadedProjectile = projectile.GetComponent<ProjectileView>();
    // A pooled view still has the state of its last flight. A `DestinationReached` left at true
    // would make the new controller despawn it on its first update.
    loadedProjectile->Reset();
    projectile.SetActive(true);
    RunnerObjectsController->Add(std::make_shared<ProjectileController>(loadedProjectile));
}

void ProjectileSystemController::ShootProjectile(const Ref<SceneObject>& target, const Callback<>& onTargetHit) {
    // Emptying the hand at once lets the next projectile load while this one flies, since the
    // controller has its own reference.
    const Ref<ProjectileView> projectile = std::exchange(loadedProjectile, nullptr);
    if (!projectile)
        return;
    SceneObject& object = projectile->GetOwner();
    // Off the joint, the projectile no longer follows the rig, and it starts its flight from where
    // the hand holds it now.
    object.SetParent(nullptr, Engine::Keep::WorldPose);
    object.SetLocalScale(Vector3(1));
    projectile->OnDestinationReachedAction = onTargetHit;
    projectile->Shoot(object.GetPosition(), target, RunnerModel->RealSpeed, RequiredProximity);
}

bool ProjectileSystemController::IsProjectileLoaded() const {
    return static_cast<bool>(loadedProjectile);
}

/// The rig that holds the projectile is pooled, and its next wearer would be seen with it.
void ProjectileSystemController::OnRunnerEvent(RunnerEvent event, const RunnerEventArgument&) {
    if (event != RunnerEvent::CharacterViewChanged || !loadedProjectile)
        return;
    const Ref<ProjectileView> unused = std::exchange(loadedProjectile, nullptr);
    unused->GetOwner().SetActive(false);
    unused->GetOwner().SetParent(nullptr);
    // The view is still idle and its `OnUpdate` changes nothing, so the controller finds this flag
    // on its next update and despawns the projectile.
    unused->DestinationReached = true;
}

void PayForHitOnGorvo(const RunReferences& run) {
    // The model is paid first, because the counter below is given its total, while the
    // notification gets just this hit's 10.
    run.RunnerModel->AddGoldBars(GoldBarsOnImpact);
    run.UiView->OnGoldCollectedNotification(GoldBarsOnImpact);
    run.UiView->OnGoldCollected(run.RunnerModel->GoldBars);
}

} // namespace Quenlo::Vantrel::Runner
