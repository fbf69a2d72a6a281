#pragma once

#include "core/events/Delegate.h"
#include "engine/audio/SoundNames.h"
#include "engine/physics/ITriggerListener.h"
#include "engine/scene/SceneObject.h"
#include "model/config/CollisionTypes.h"

namespace Quenlo::Vantrel {

/// An obstacle that may be standing or on the move.
class IMovingPlaceable {
public:
    virtual bool IsMoving() const = 0;

protected:
    ~IMovingPlaceable() = default;
};

/// Tells the running character how to crash into the collider on its object.
class CollisionReactionsComponent final : public Engine::Component {
    QN_TYPE(CollisionReactionsComponent, Component);

    /// When set, it decides a listed crash from the front: a big one while it moves.
    Ref<IMovingPlaceable> PlaceableMovingTimeline;
    /// The first of a type counts; a type that is not listed is a plain crash.
    std::vector<CharacterRunnerCollisionReaction> CollisionReactions{
        {CollisionType::Behind, CollisionAction::Crash},         {CollisionType::Front, CollisionAction::Crash},
        {CollisionType::Left, CollisionAction::Crash},           {CollisionType::Right, CollisionAction::Crash},
        {CollisionType::FrontMoving, CollisionAction::BigCrash},
    };

    CollisionAction GetCollisionAction(CollisionType type) const;

    static void Describe(FieldTable<CollisionReactionsComponent>& table);
};

/// Passes on who enters and leaves the trigger on its object, together with that object.
class CollisionEventsComponent final : public Engine::Component, public Engine::ITriggerListener {
    QN_TYPE(CollisionEventsComponent, Component);

    using Action = Callback<Ref<Engine::BoxCollider>, Ref<Engine::SceneObject>>;

    Action OnTriggerEnterAction;
    Action OnTriggerExitAction;

    void WhenTriggerEntered(Engine::BoxCollider& other) override;
    void WhenTriggerExited(Engine::BoxCollider& other) override;
};

/// Marks a collider of the hub as the way to a feature.
class EntryPointCollider final : public Engine::Component {
    QN_TYPE(EntryPointCollider, Component);

    enum class EntryPointType { TimeMachine, Runner, Roulette, CharacterSelection };

    EntryPointType Type = EntryPointType::TimeMachine;
    int EntryPointId = 0;
    Engine::SoundEvent OnPressedAudio;

    void PlayAudio() const { OnPressedAudio.Post(GetOwner()); }

    static void Describe(FieldTable<EntryPointCollider>& table);
};

} // namespace Quenlo::Vantrel
