/*
 * Describes a controller's content and checks the names by which its parts refer to each other.
 * Validate goes through each layer's transitions and states, and the first name that leads nowhere
 * ends it with a JsonException, whereas a running animator would ignore an unknown name.
 */
#include "engine/animation/AnimatorController.h"

#include "core/containers/IsListed.h"

#include <fmt/format.h>

#include <algorithm>

namespace Quenlo::Engine {

void AnimatorParameter::Describe(FieldTable<AnimatorParameter>& table) {
    table.Field("name", &AnimatorParameter::Name).Required();
    table.Field("type", &AnimatorParameter::Type);
    table.Field("default", &AnimatorParameter::Default);
}

void AnimatorController::Describe(FieldTable<AnimatorController>& table) {
    table.Field("parameters", &AnimatorController::Parameters);
    table.Field("layers", &AnimatorController::Layers);
    table.Check(&AnimatorController::Validate);
}

void AnimatorController::Validate() const {
    for (const AnimatorLayer& layer : Layers) {
        for (const AnimatorTransition& transition : layer.AnyStateTransitions)
            ValidateTransition(layer, transition);
        for (const AnimatorState& state : layer.States) {
            // The count includes the state itself, so 1 is normal. Two layers may each have a
            // state of the same name.
            if (std::ranges::count(layer.States, state.Name, &AnimatorState::Name) > 1)
                throw JsonException(fmt::format("layer \"{}\" has two states \"{}\"", layer.Name, state.Name));
            // An empty name means that no parameter steers the speed.
            if (!state.SpeedParameter.empty())
                RequireParameter(state.SpeedParameter);
            for (const AnimatorTransition& transition : state.Transitions)
                ValidateTransition(layer, transition);
        }
    }
}

void AnimatorController::ValidateTransition(const AnimatorLayer& layer, const AnimatorTransition& transition) const {
    // The target is looked up in the transition's own layer, so a transition cannot lead into
    // another one.
    if (!layer.FindState(transition.To))
        throw JsonException(fmt::format("layer \"{}\" has no state \"{}\"", layer.Name, transition.To));
    for (const AnimatorCondition& condition : transition.Conditions)
        RequireParameter(condition.Parameter);
}

void AnimatorController::RequireParameter(const std::string& name) const {
    // Parameters belong to the controller, so all layers draw on the same list.
    if (!IsListed(Parameters, name, &AnimatorParameter::Name))
        throw JsonException(fmt::format("there is no parameter \"{}\"", name));
}

} // namespace Quenlo::Engine
