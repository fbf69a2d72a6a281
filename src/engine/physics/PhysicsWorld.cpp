/*
 * Works out once a frame which colliders enter and leave triggers, and tells the listeners. Step
 * gathers arrivals along the moves since the last step, sends exits, then enters, and finally
 * notes the centres from which the next sweeps start. `inside` carries the touching pairs from
 * frame to frame, and `sweepStart` does the same for a collider's centre. Listeners may change the
 * world in between, so pairs are collected first and tested again just before they are told.
 */
#include "engine/physics/PhysicsWorld.h"

#include "core/containers/IsListed.h"
#include "core/object/ProcessWide.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Runtime.h"
#include "engine/scene/Time.h"

#include <fmt/format.h>

namespace Quenlo::Engine {
namespace {

/// Nothing is swept along a teleport.
Vector3 WithoutLeap(const Vector3& motion) {
    // Compares squares: with a limit of 10, (6, 8, 0) gives 100 and is kept, while (6, 8, 1) gives
    // 101 and counts as no motion.
    return glm::dot(motion, motion) <= Physics::LongestSweep * Physics::LongestSweep ? motion : Vector3();
}

} // namespace

PhysicsWorld& PhysicsWorld::Get() {
    return ProcessWide<PhysicsWorld>();
}

PhysicsWorld::PhysicsWorld() {
    // Or the first crowded moment of a run would allocate.
    constexpr size_t UsualPairLimit = 32;
    inside.reserve(UsualPairLimit);
    departures.reserve(UsualPairLimit);
    arrivals.reserve(UsualPairLimit);
    OnPhase(FramePhase::Triggers).Add(this, &PhysicsWorld::Step);
}

void PhysicsWorld::Add(BoxCollider& collider) {
    // Otherwise a collider that is enabled again would sweep from where it was when it was
    // disabled.
    ForgetMove(collider);
    colliders.Add(collider);
}

void PhysicsWorld::Remove(const BoxCollider& collider) {
    colliders.Remove(collider);
    // With its pairs gone, SendExits has nothing to report, which is why deactivation brings no
    // exit.
    std::erase_if(inside, [&](const Pair& pair) { return pair.Trigger == &collider || pair.Visitor == &collider; });
}

void PhysicsWorld::SetFiredLayers(int layer, LayerMask triggerLayers) {
    // Must come before the array access: a layer without a mask bit has no entry in the table.
    if (!MaskOf(layer))
        throw ArgumentOutOfRangeException(fmt::format("There is no layer {}", layer));
    firedLayers[layer] = triggerLayers;
}

void PhysicsWorld::NoteTeleport(const SceneObject& object) {
    for (const Ref<BoxCollider>& collider : object.GetComponentsInChildren<BoxCollider>())
        ForgetMove(*collider);
}

// Shifts the old centres along with the world. From 100 to 105 is a move of 5; after an offset of
// -100 it is still 5, from 0 to 5.
void PhysicsWorld::MoveWithWorld(const Vector3& offset) {
    for (size_t index = 0; index < colliders.GetCount(); ++index)
        if (std::optional<Vector3>& start = colliders[index].sweepStart)
            *start += offset;
}

void PhysicsWorld::Step() {
    // While time stands still the sweep starts are kept too, so a move made in a pause is swept by
    // the next step that runs.
    if (Time::GetDeltaTime() == 0)
        return;
    GatherArrivals();
    SendExits();
    SendEnters();
    // Has to be last, because SendEnters still measures motion from the old starts.
    StartNextSweeps();
}

void PhysicsWorld::GatherArrivals() {
    arrivals.clear();
    for (size_t index = 0; index < colliders.GetCount(); ++index)
        if (GetFiredLayers(colliders[index]))
            GatherArrivalsOf(colliders[index]);
}

void PhysicsWorld::GatherArrivalsOf(BoxCollider& visitor) {
    for (size_t index = 0; index < colliders.GetCount(); ++index) {
        const Pair pair{&colliders[index], &visitor};
        const std::optional<float> moment = FindArrival(pair);
        // Keeps the list sorted by moment; upper_bound puts equal moments in the order in which
        // they were found.
        if (moment && !IsListed(inside, pair))
            arrivals.insert(std::ranges::upper_bound(arrivals, *moment, {}, &Arrival::Moment), {pair, *moment});
    }
}

// Departures are copied out because a listener may change `inside` through Remove. The second test
// skips pairs that an earlier listener has brought together again, and the erase skips those
// already removed.
void PhysicsWorld::SendExits() {
    departures.clear();
    for (const Pair& pair : inside)
        if (!IsTouching(pair))
            departures.push_back(pair);
    for (const Pair& pair : departures)
        if (!IsTouching(pair) && std::erase(inside, pair) > 0)
            Tell(pair, &ITriggerListener::WhenTriggerExited);
}

void PhysicsWorld::SendEnters() {
    for (const Arrival& arrival : arrivals) {
        // An earlier listener may have removed or moved either of them.
        if (FindArrival(arrival.Who)) {
            // Listed before the call, so that a listener which disables either collider has the
            // pair removed again.
            inside.push_back(arrival.Who);
            Tell(arrival.Who, &ITriggerListener::WhenTriggerEntered);
        }
    }
}

void PhysicsWorld::StartNextSweeps() {
    for (size_t index = 0; index < colliders.GetCount(); ++index) {
        BoxCollider& collider = colliders[index];
        const Vector3& center = collider.GetBox().GetCenter();
        // The collider's own move, not relative to any trigger; Physics::FindArrival reads it
        // until the next step.
        collider.lastMove = collider.sweepStart ? WithoutLeap(center - *collider.sweepStart) : Vector3();
        collider.sweepStart = center;
    }
}

void PhysicsWorld::ForgetMove(BoxCollider& collider) {
    collider.sweepStart.reset();
    collider.lastMove = {};
}

LayerMask PhysicsWorld::GetFiredLayers(const BoxCollider& visitor) const {
    const int layer = visitor.GetOwner().Layer;
    return MaskOf(layer) ? firedLayers[layer] : 0;
}

// Both sides must be active and on different objects, so a trigger never notices a collider beside
// it on its own object.
bool PhysicsWorld::CanMeet(const Pair& pair) const {
    const auto& [trigger, visitor] = pair;
    return trigger->IsTrigger && (GetFiredLayers(*visitor) & MaskOf(trigger->GetOwner().Layer)) &&
           &trigger->GetOwner() != &visitor->GetOwner() && trigger->IsActiveAndEnabled() &&
           visitor->IsActiveAndEnabled();
}

bool PhysicsWorld::IsTouching(const Pair& pair) const {
    return CanMeet(pair) && pair.Visitor->GetBox().FindFirstContact(pair.Trigger->GetBox(), Vector3());
}

std::optional<float> PhysicsWorld::FindArrival(const Pair& pair) const {
    if (!CanMeet(pair))
        return std::nullopt;
    return pair.Visitor->GetBox().FindFirstContact(pair.Trigger->GetBox(), GetRelativeMotion(pair));
}

// The visitor's move as seen from the trigger: 4 against 1 in the same direction leaves 3. Moves
// of 8 towards each other make 16, over the limit of 10, so only the present overlap counts, as it
// does when either side has no start.
Vector3 PhysicsWorld::GetRelativeMotion(const Pair& pair) {
    const auto& [trigger, visitor] = pair;
    if (!trigger->sweepStart || !visitor->sweepStart)
        return {};
    const Vector3 motion =
        (visitor->GetBox().GetCenter() - *visitor->sweepStart) - (trigger->GetBox().GetCenter() - *trigger->sweepStart);
    return WithoutLeap(motion);
}

void PhysicsWorld::Tell(const Pair& pair, void (ITriggerListener::*hook)(BoxCollider&)) {
    const SceneObject& object = pair.Trigger->GetOwner();
    // By index: a listener may add or destroy components.
    for (size_t index = 0; index < object.GetAllComponents().size() && object.IsAlive(); ++index)
        if (auto* listener = dynamic_cast<ITriggerListener*>(object.GetAllComponents()[index].get()))
            Guarded([&] { (listener->*hook)(*pair.Visitor); });
}

} // namespace Quenlo::Engine
