/*
 * These functions bind the names used in animator content to the members of a layer and of the
 * states, transitions and conditions nested inside it. Required marks what the rest cannot do
 * without: a parameter to test, a destination, a state name and the list of states. `FindState`
 * then turns a state name, such as a transition's `to`, into an index into `States`, which is how
 * a player refers to a state.
 */
#include "engine/animation/AnimatorLayer.h"

namespace Quenlo::Engine {

void AnimatorCondition::Describe(FieldTable<AnimatorCondition>& table) {
    table.Field("parameter", &AnimatorCondition::Parameter).Required();
    table.Field("test", &AnimatorCondition::Test);
    table.Field("value", &AnimatorCondition::Value);
}

void AnimatorTransition::Describe(FieldTable<AnimatorTransition>& table) {
    table.Field("to", &AnimatorTransition::To).Required();
    table.Field("conditions", &AnimatorTransition::Conditions);
    table.Field("exitTime", &AnimatorTransition::ExitTime);
    table.Field("duration", &AnimatorTransition::Duration);
    table.Field("offset", &AnimatorTransition::Offset);
}

void AnimatorState::Describe(FieldTable<AnimatorState>& table) {
    table.Field("name", &AnimatorState::Name).Required();
    table.Field("clip", &AnimatorState::Clip);
    table.Field("speed", &AnimatorState::Speed);
    table.Field("speedParameter", &AnimatorState::SpeedParameter);
    table.Field("transitions", &AnimatorState::Transitions);
    table.Field("behaviours", &AnimatorState::Behaviours);
}

void AnimatorLayer::Describe(FieldTable<AnimatorLayer>& table) {
    table.Field("name", &AnimatorLayer::Name);
    table.Field("weight", &AnimatorLayer::Weight);
    table.Field("blend", &AnimatorLayer::Blend);
    table.Field("mask", &AnimatorLayer::Mask);
    table.Field("states", &AnimatorLayer::States).Required();
    table.Field("anyState", &AnimatorLayer::AnyStateTransitions);
}

// A plain search from the front, so of two states with one name the earlier is found. Callers must
// handle the empty result.
std::optional<size_t> AnimatorLayer::FindState(AnimatorId name) const {
    for (size_t index = 0; index < States.size(); ++index)
        if (name == States[index].Name)
            return index;
    return std::nullopt;
}

} // namespace Quenlo::Engine
