#pragma once

#include "model/config/levels/AssetId.h"
#include "runner/world/RunnerEvent.h"
#include "runner/world/RunnerObject.h"

namespace Quenlo::Engine {
class SceneObject;
}

namespace Quenlo::Vantrel::Runner {

class ProjectileView;

/// Loads and fires what a rider throws. At most one projectile is in hand, and any number may be flying. One that is
/// still in hand when the character changes its body goes back to the pool.
class ProjectileSystemController final : public RunnerObject {
public:
    void OnEnter() override;

    /// Does nothing while one is loaded.
    void SpawnProjectile(AssetId projectileId, const Ref<Engine::SceneObject>& parentJoint);
    /// Does nothing unless one is loaded.
    void ShootProjectile(const Ref<Engine::SceneObject>& target, const Callback<>& onTargetHit);
    bool IsProjectileLoaded() const;

private:
    void OnProjectileInstancingComplete(Engine::SceneObject& projectile, const Ref<Engine::SceneObject>& joint);
    void OnRunnerEvent(RunnerEvent event, const RunnerEventArgument& argument);

    Ref<ProjectileView> loadedProjectile;
};

/// Gives the character the gold for a hit on Gorvo, and shows it.
void PayForHitOnGorvo(const RunReferences& run);

} // namespace Quenlo::Vantrel::Runner
