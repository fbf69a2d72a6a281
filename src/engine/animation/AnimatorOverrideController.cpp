/*
 * Presents another controller with different clips by forwarding each question to the original,
 * except where a replacement applies. Originals can be override controllers too, so both getters
 * recurse down the chain. Parameters and layers come from the controller at its end.
 */
#include "engine/animation/AnimatorOverrideController.h"

#include <fmt/format.h>

namespace Quenlo::Engine {

void AnimatorOverrideController::Describe(FieldTable<AnimatorOverrideController>& table) {
    table.Field("original", &AnimatorOverrideController::Original).Required();
    table.Field("replacements", &AnimatorOverrideController::Replacements);
    table.Check(&AnimatorOverrideController::Validate);
}

std::shared_ptr<AnimatorOverrideController> AnimatorOverrideController::Copy() const {
    auto copy = std::make_shared<AnimatorOverrideController>();
    CopyValue(copy->AsValue(), AsValue());
    return copy;
}

const AnimatorController& AnimatorOverrideController::GetDefinition() const {
    return Original ? Original->GetDefinition() : *this;
}

// The key is the clip name in the state itself, at whatever depth of the chain. If an inner
// controller swaps "walk" for "limp", an outer one still has to say "walk". The outermost
// replacement wins, and a null one counts as absent.
const std::shared_ptr<AnimationClip>& AnimatorOverrideController::GetClip(const AnimatorState& state) const {
    const std::shared_ptr<AnimationClip>* replacement = state.Clip ? Replacements.Find(state.Clip->Name) : nullptr;
    if (replacement && *replacement)
        return *replacement;
    return Original ? Original->GetClip(state) : state.Clip;
}

void AnimatorOverrideController::Validate() const {
    if (!Parameters.empty() || !Layers.empty())
        throw JsonException("parameters and layers belong in the original");
    for (const auto& [name, clip] : Replacements)
        if (!DefinesClip(name))
            throw JsonException(fmt::format("the original plays no clip named \"{}\"", name));
}

bool AnimatorOverrideController::DefinesClip(std::string_view name) const {
    for (const AnimatorLayer& layer : GetDefinition().Layers)
        for (const AnimatorState& state : layer.States)
            if (state.Clip && state.Clip->Name == name)
                return true;
    return false;
}

} // namespace Quenlo::Engine
