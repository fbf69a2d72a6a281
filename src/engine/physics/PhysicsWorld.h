#pragma once

#include "engine/physics/BoxCollider.h"
#include "engine/physics/ITriggerListener.h"
#include "engine/scene/ActiveList.h"
#include "engine/scene/SceneObject.h"

namespace Quenlo::Engine {

/// Knows the active colliders and which of them are inside which triggers, and takes the frame's trigger step.
/// It serves the colliders and `Physics`; game code never needs it.
class PhysicsWorld : public Trackable {
public:
    static PhysicsWorld& Get();

    PhysicsWorld();

    void Add(BoxCollider& collider);
    void Remove(const BoxCollider& collider);
    const ActiveList<BoxCollider>& GetColliders() const { return colliders; }

    void SetFiredLayers(int layer, LayerMask triggerLayers);
    void NoteTeleport(const SceneObject& object);
    void MoveWithWorld(const Vector3& offset);

private:
    /// A pair is forgotten as soon as either side stops being active, and memory lasts until the end of the frame.
    struct Pair {
        BoxCollider* Trigger = nullptr;
        BoxCollider* Visitor = nullptr;

        bool operator==(const Pair&) const = default;
    };

    struct Arrival {
        Pair Who;
        float Moment = 0;
    };

    void Step();
    void SendExits();
    void GatherArrivals();
    void GatherArrivalsOf(BoxCollider& visitor);
    void SendEnters();
    void StartNextSweeps();
    static void ForgetMove(BoxCollider& collider);

    LayerMask GetFiredLayers(const BoxCollider& visitor) const;
    bool CanMeet(const Pair& pair) const;
    bool IsTouching(const Pair& pair) const;
    /// When in the last frame's move, in 0..1, a pair that was apart came together.
    std::optional<float> FindArrival(const Pair& pair) const;
    static Vector3 GetRelativeMotion(const Pair& pair);
    static void Tell(const Pair& pair, void (ITriggerListener::*hook)(BoxCollider&));

    ActiveList<BoxCollider> colliders;
    std::array<LayerMask, LayerCount> firedLayers{};
    std::vector<Pair> inside;
    std::vector<Pair> departures;
    /// Earliest first.
    std::vector<Arrival> arrivals;
};

} // namespace Quenlo::Engine
