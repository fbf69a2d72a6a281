#pragma once

#include "engine/animation/AnimationClip.h"
#include "engine/animation/StateBehaviour.h"

namespace Quenlo::Engine {

enum class Comparison { IsSet, IsClear, Equal, NotEqual, Greater, Less };

struct AnimatorCondition {
    std::string Parameter;
    Comparison Test = Comparison::IsSet;
    float Value = 0;

    static void Describe(FieldTable<AnimatorCondition>& table);
};

/// A way into a state. It is taken when all its conditions hold, even in the middle of another cross-fade, and uses up
/// the triggers among them.
struct AnimatorTransition {
    std::string To;
    std::vector<AnimatorCondition> Conditions;
    /// In laps of the clip being left: the transition waits until then. Up to 1, a looping clip offers it once a lap.
    std::optional<float> ExitTime;
    /// Seconds of cross-fade.
    float Duration = 0;
    /// Where the next clip starts, in laps.
    float Offset = 0;

    static void Describe(FieldTable<AnimatorTransition>& table);
};

struct AnimatorState {
    std::string Name;
    /// A state without a clip shows the layers beneath, and its lap is a second. If one of its transitions is open when
    /// it is entered, it is passed through at once, which makes it a fork.
    std::shared_ptr<AnimationClip> Clip;
    float Speed = 1;
    /// A float parameter that multiplies the speed.
    std::string SpeedParameter;
    /// The first that is open wins.
    std::vector<AnimatorTransition> Transitions;
    std::vector<std::shared_ptr<StateBehaviour>> Behaviours;

    static void Describe(FieldTable<AnimatorState>& table);
};

/// One state machine of a controller.
struct AnimatorLayer {
    std::string Name = "Base";
    float Weight = 1;
    Blending Blend = Blending::Override;
    /// When not empty, the layer moves only the objects of these names and what is below them.
    std::vector<std::string> Mask;
    /// The first is the entry state.
    std::vector<AnimatorState> States;
    /// Tried before the current state's own. Only one that uses a trigger restarts the current state.
    std::vector<AnimatorTransition> AnyStateTransitions;

    std::optional<size_t> FindState(AnimatorId name) const;

    static void Describe(FieldTable<AnimatorLayer>& table);
};

} // namespace Quenlo::Engine
