#pragma once

#include "engine/animation/StateBehaviour.h"

#include <string>
#include <vector>

// These vary idles and reactions by writing parameters that a controller's transitions branch on.
namespace Quenlo::Vantrel {

/// On entering, draws a number from 0 up to but excluding `Range`.
class RandomAnimationStateBehaviour final : public Engine::StateBehaviour {
    QN_TYPE(RandomAnimationStateBehaviour, StateBehaviour);

    int Range = 0;
    std::string IndexName;

    void WhenEntered(Engine::Animator& animator, const Engine::AnimatorStateInfo& state) override;

    static void Describe(FieldTable<RandomAnimationStateBehaviour>& table);
};

/// On entering, draws an index by weight. Code can force the next one by setting the force parameter to 0 or more.
class RandomWeightedAnimationStateBehaviour final : public Engine::StateBehaviour {
    QN_TYPE(RandomWeightedAnimationStateBehaviour, StateBehaviour);

    std::vector<int> Weights;
    std::string ParameterName;
    std::string ForceParameterName;

    void WhenEntered(Engine::Animator& animator, const Engine::AnimatorStateInfo& state) override;

    static void Describe(FieldTable<RandomWeightedAnimationStateBehaviour>& table);
};

/// Fires a trigger each time a random number of seconds has been spent in the state, over any number of visits.
class TimerAnimationStateBehaviour final : public Engine::StateBehaviour {
    QN_TYPE(TimerAnimationStateBehaviour, StateBehaviour);

    std::string TimerTrigger;
    float TimerMinValue = 0;
    float TimerMaxValue = 0;

    void WhenCreated() override { timer = DrawCountTo(); }
    void WhenUpdated(Engine::Animator& animator, const Engine::AnimatorStateInfo& state) override;

    static void Describe(FieldTable<TimerAnimationStateBehaviour>& table);

private:
    float DrawCountTo() const;

    float timer = 0;
};

} // namespace Quenlo::Vantrel
