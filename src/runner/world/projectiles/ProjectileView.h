#pragma once

#include "core/events/Delegate.h"
#include "core/math/Curve.h"
#include "core/math/Vectors.h"
#include "model/config/levels/Placeable.h"

namespace Quenlo::Vantrel::Runner {

/// Something that is thrown at Gorvo. It never misses: it flies along the line to wherever its target is now, and its
/// curves, which run over the flight from 0 to 1, add the arc and the spin.
class ProjectileView final : public Spawnable {
    QN_TYPE(ProjectileView, Spawnable);

    bool DestinationReached = false;
    Callback<> OnDestinationReachedAction;

    /// Back to how it lies in the hand.
    void Reset();
    /// A target that is destroyed on the way is replaced by the place where it was last seen.
    void Shoot(const Vector3& from, const Ref<Engine::SceneObject>& to, float runningSpeed,
               float requiredTargetProximity);
    /// Does nothing before the shot.
    void OnUpdate(float deltaTime);
    /// The world has been moved by minus the offset.
    void Recenter(const Vector3& offset);

    static void Describe(FieldTable<ProjectileView>& table);

private:
    void WhenCreated() override { Reset(); }
    void ShowFlight();

    /// In seconds, at the fastest and at the slowest speed of a run.
    float minFlightDuration = 1;
    float maxFlightDuration = 1;
    Curve scale = Curve::Constant(1);
    /// Along the world's axes.
    Curve positionOffsetX, positionOffsetY, positionOffsetZ;
    /// In degrees.
    Curve rotationOffsetX, rotationOffsetY, rotationOffsetZ;
    /// Shown only in flight.
    Ref<Engine::SceneObject> vfxContainer;

    bool idling = true;
    /// The share of the flight that is done.
    float time = 0;
    float duration = 1;
    float requiredProximity = 0;
    Vector3 start{0};
    Vector3 startAngles{0};
    Ref<Engine::SceneObject> finish;
    Vector3 finishPosition{0};
};

} // namespace Quenlo::Vantrel::Runner
