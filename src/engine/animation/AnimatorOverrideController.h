#pragma once

#include "core/containers/OrderedMap.h"
#include "engine/animation/AnimatorController.h"

namespace Quenlo::Engine {

/// Another controller with some of its clips exchanged. It has no parameters or layers of its own.
class AnimatorOverrideController final : public AnimatorController {
    QN_TYPE(AnimatorOverrideController, AnimatorController);

    std::shared_ptr<AnimatorController> Original;
    /// By the name of the clip that each stands in for. Animators notice a change in their next update.
    OrderedMap<std::string, std::shared_ptr<AnimationClip>> Replacements;

    /// One whose replacements can be changed without affecting anybody else.
    std::shared_ptr<AnimatorOverrideController> Copy() const;

    const AnimatorController& GetDefinition() const override;
    const std::shared_ptr<AnimationClip>& GetClip(const AnimatorState& state) const override;

    static void Describe(FieldTable<AnimatorOverrideController>& table);

private:
    void Validate() const;
    bool DefinesClip(std::string_view name) const;
};

} // namespace Quenlo::Engine
