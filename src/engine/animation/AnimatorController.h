#pragma once

#include "engine/animation/AnimatorLayer.h"

namespace Quenlo::Engine {

enum class AnimatorParameterType { Trigger, Bool, Int, Float };

struct AnimatorParameter {
    std::string Name;
    AnimatorParameterType Type = AnimatorParameterType::Trigger;
    /// 1 for true.
    float Default = 0;

    static void Describe(FieldTable<AnimatorParameter>& table);
};

/// The states of an animator and the parameters that steer it between them. Many animators may share one.
class AnimatorController : public Asset {
    QN_TYPE(AnimatorController, Asset);

    std::vector<AnimatorParameter> Parameters;
    /// Each is blended over those before it.
    std::vector<AnimatorLayer> Layers;

    /// The controller whose parameters and layers count.
    virtual const AnimatorController& GetDefinition() const { return *this; }
    /// The clip that the state plays under this controller.
    virtual const std::shared_ptr<AnimationClip>& GetClip(const AnimatorState& state) const { return state.Clip; }

    static void Describe(FieldTable<AnimatorController>& table);

private:
    void Validate() const;
    void ValidateTransition(const AnimatorLayer& layer, const AnimatorTransition& transition) const;
    void RequireParameter(const std::string& name) const;
};

} // namespace Quenlo::Engine
