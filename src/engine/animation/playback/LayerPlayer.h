#pragma once

#include "engine/animation/playback/BehaviourCalls.h"
#include "engine/animation/playback/ParameterValues.h"

namespace Quenlo::Engine {

class PoseBlender;

/// Runs one layer of a controller. Its visits to states form a stack: each fades in over all those beneath it, which
/// end when it has. So a cross-fade can be interrupted at any moment without a jump in the pose.
///
/// Any behaviour or event that it calls may empty the stack through `ExitStates`.
class LayerPlayer {
public:
    float Weight;

    LayerPlayer(const AnimatorController& controller, int index, ParameterValues& parameters, BehaviourCalls& calls);

    void Advance(const SceneObject& root, float seconds);
    void RequestCut(AnimatorId state, float normalizedTime);
    /// Leaves the exit hooks to be run by the caller.
    void ExitStates();

    AnimatorStateInfo GetCurrentState() const;
    bool IsInTransition() const { return visits.size() > 1; }
    void BlendInto(PoseBlender& blender) const;

private:
    static constexpr size_t MaxVisits = 4;
    static constexpr int MaxForks = 8;

    struct Visit {
        size_t State = 0;
        /// In laps of the clip, now and before the last step.
        double Time = 0;
        double PreviousTime = 0;
        float FadeDuration = 0;
        float Age = 0;
        bool HasStepped = false;

        float GetFade() const { return Age < FadeDuration ? Age / FadeDuration : 1; }
    };

    struct StateInstance {
        int32_t FullPathHash = 0;
        std::vector<std::unique_ptr<StateBehaviour>> Behaviours;
    };

    enum class Timing { Immediate, AtExitTime };

    void Enter(const Visit& visit);
    void ExitOldest(size_t count);
    void ExitCoveredVisits();
    void Notify(const Visit& visit, BehaviourCalls::Hook hook);

    void FollowTransitions(Timing timing);
    const AnimatorTransition* FindOpenTransition(Timing timing) const;
    bool IsOpen(const AnimatorTransition& transition, Timing timing) const;
    bool HasReached(float exitTime) const;
    void Take(const AnimatorTransition& transition);
    bool IsAtFork() const;

    void Step(const SceneObject& root, Visit& visit, float seconds);
    const std::shared_ptr<AnimationClip>& GetClip(const Visit& visit) const;
    AnimatorStateInfo GetInfo(const Visit& visit) const;

    const AnimatorController& controller;
    const AnimatorLayer& layer;
    int index;
    ParameterValues& parameters;
    BehaviourCalls& calls;

    std::vector<StateInstance> states;
    /// Oldest first; the last is the current one.
    std::vector<Visit> visits;
    std::optional<Visit> requestedCut;
};

} // namespace Quenlo::Engine
