/*
 * Works out how hard a collision is, and passes trigger contacts on to callbacks together with the
 * component's owner. The entry point marker only declares its fields here.
 */
#include "toolkit/effects/ColliderComponents.h"

#include "engine/physics/BoxCollider.h"

namespace Quenlo::Vantrel {

using namespace Engine;

void CollisionReactionsComponent::Describe(FieldTable<CollisionReactionsComponent>& table) {
    table.Field("placeableMovingTimeline", &CollisionReactionsComponent::PlaceableMovingTimeline);
    table.Field("collisionReactions", &CollisionReactionsComponent::CollisionReactions);
}

CollisionAction CollisionReactionsComponent::GetCollisionAction(CollisionType type) const {
    const auto reaction = std::ranges::find(CollisionReactions, type, &CharacterRunnerCollisionReaction::Type);
    if (reaction == CollisionReactions.end())
        return CollisionAction::Crash;
    // Reached only for listed types, whose own action it overrides. In the default list
    // `FrontMoving` is a big crash, yet with a placeable that stands still the answer is a plain
    // crash. Hits from the side or behind keep the listed action.
    if (PlaceableMovingTimeline && (type == CollisionType::Front || type == CollisionType::FrontMoving))
        return PlaceableMovingTimeline->IsMoving() ? CollisionAction::BigCrash : CollisionAction::Crash;
    return reaction->Action;
}

void CollisionEventsComponent::WhenTriggerEntered(BoxCollider& other) {
    OnTriggerEnterAction(other, GetOwner());
}

void CollisionEventsComponent::WhenTriggerExited(BoxCollider& other) {
    OnTriggerExitAction(other, GetOwner());
}

void EntryPointCollider::Describe(FieldTable<EntryPointCollider>& table) {
    table.Field("entryPointType", &EntryPointCollider::Type);
    table.Field("entryPointId", &EntryPointCollider::EntryPointId);
    table.Field("onPressedAudio", &EntryPointCollider::OnPressedAudio);
}

} // namespace Quenlo::Vantrel
