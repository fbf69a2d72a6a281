/*
 * Writes random choices into animator parameters when a state is entered or updated. Two
 * behaviours set an integer on entering, one from a range and one by weight, with a forced value
 * taking precedence over the weights; the third counts down during updates and sets a trigger. All
 * draws come from the shared random source.
 */
#include "toolkit/animator_timelines/RandomStateBehaviours.h"

#include "core/random/Random.h"
#include "engine/animation/Animator.h"
#include "engine/scene/Time.h"

#include <numeric>

namespace Quenlo::Vantrel {

using namespace Engine;

void RandomAnimationStateBehaviour::Describe(FieldTable<RandomAnimationStateBehaviour>& table) {
    table.Field("range", &RandomAnimationStateBehaviour::Range);
    table.Field("indexName", &RandomAnimationStateBehaviour::IndexName).Required();
}

void RandomAnimationStateBehaviour::WhenEntered(Animator& animator, const AnimatorStateInfo&) {
    animator.SetInteger(IndexName, Random::Shared().Next(Range));
}

void RandomWeightedAnimationStateBehaviour::Describe(FieldTable<RandomWeightedAnimationStateBehaviour>& table) {
    table.Field("weights", &RandomWeightedAnimationStateBehaviour::Weights);
    table.Field("parameterName", &RandomWeightedAnimationStateBehaviour::ParameterName).Required();
    table.Field("forceParameterName", &RandomWeightedAnimationStateBehaviour::ForceParameterName);
}

void RandomWeightedAnimationStateBehaviour::WhenEntered(Animator& animator, const AnimatorStateInfo&) {
    constexpr int NotForced = -1;
    if (const int forced = ForceParameterName.empty() ? NotForced : animator.GetInteger(ForceParameterName);
        forced >= 0) {
        animator.SetInteger(ParameterName, forced);
        // Taken back at once, so a forced index holds for one entry only.
        animator.SetInteger(ForceParameterName, NotForced);
        return;
    }
    // The index whose running sum first reaches the draw wins. With weights 1 and 3, a draw of 2.5
    // passes over the sum 1 and stops at 4, giving index 1. An empty list writes nothing.
    const float draw = Random::Shared().Range(0, std::accumulate(Weights.begin(), Weights.end(), 0.f));
    int reached = 0;
    for (int index = 0; index < std::ssize(Weights); ++index) {
        reached += Weights[index];
        if (static_cast<float>(reached) >= draw)
            return animator.SetInteger(ParameterName, index);
    }
}

void TimerAnimationStateBehaviour::Describe(FieldTable<TimerAnimationStateBehaviour>& table) {
    table.Field("timerTrigger", &TimerAnimationStateBehaviour::TimerTrigger).Required();
    table.Field("timerMinValue", &TimerAnimationStateBehaviour::TimerMinValue);
    table.Field("timerMaxValue", &TimerAnimationStateBehaviour::TimerMaxValue);
}

void TimerAnimationStateBehaviour::WhenUpdated(Animator& animator, const AnimatorStateInfo&) {
    timer -= Time::GetDeltaTime();
    if (timer > 0)
        return;
    // The overshoot is dropped: a timer at -0.02 starts afresh from the full draw, and one update
    // sets the trigger at most once.
    timer = DrawCountTo();
    animator.SetTrigger(TimerTrigger);
}

float TimerAnimationStateBehaviour::DrawCountTo() const {
    return Random::Shared().Range(TimerMinValue, TimerMaxValue);
}

} // namespace Quenlo::Vantrel
