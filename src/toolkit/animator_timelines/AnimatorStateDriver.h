#pragma once

#include "engine/animation/Animator.h"
#include "engine/animation/StateBehaviour.h"

#include <unordered_map>

namespace Quenlo::Timeline {

/// What goes with one animator state, by its full path such as "Base.Run".
struct AnimatorStateEntry {
    std::string State;

    bool IsFor(int32_t stateHash) const { return Engine::AnimatorId(State).Hash == stateHash; }

    static void Describe(FieldTable<AnimatorStateEntry>& table);
};

/// Plays something beside each of an animator's states, at the animator's speed. Enters and exits are counted, so a
/// state that is entered again before it has been left plays on. Of two entries for one state the first counts.
class AnimatorStateDriver : public Engine::Component {
    QN_TYPE(AnimatorStateDriver, Component);

    Ref<Engine::Animator> TargetAnimator;

    void OnAnimationStateEnter(int32_t stateHash);
    void OnAnimationStateExit(int32_t stateHash);
    void SyncTimelinesToAnimatorSpeed();
    /// Freezes the animator too.
    void StopPlayingTimelines();

    static void Describe(FieldTable<AnimatorStateDriver>& table);

private:
    void Update() override { SyncTimelinesToAnimatorSpeed(); }

    std::optional<size_t> FindEntry(int32_t stateHash) const;

    virtual size_t GetEntryCount() const = 0;
    virtual const AnimatorStateEntry& GetEntry(size_t index) const = 0;
    virtual void PlayEntry(size_t index) = 0;
    virtual void StopEntry(size_t index) = 0;
    virtual void SetEntrySpeed(size_t index, float speed) = 0;

    /// Enters that no exit has matched yet, by state.
    std::unordered_map<int32_t, int> activeTimelineInstances;
    float timelinePlaySpeed = 0;
};

/// Sits on the animator's object and passes its states on to a driver, which may be anywhere. A pooled rig keeps its
/// proxy while drivers come and go.
class AnimatorStateDriverProxy : public Engine::Component {
    QN_TYPE(AnimatorStateDriverProxy, Component);

    void SetAnimatorStateDrivenTimelines(const Ref<AnimatorStateDriver>& driver) { target = driver; }

    static void Describe(FieldTable<AnimatorStateDriverProxy>& table);

private:
    friend class ReportingStateBehaviour;

    Ref<AnimatorStateDriver> target;
};

/// Tells a proxy on the animator's object when its state is entered and left.
class ReportingStateBehaviour : public Engine::StateBehaviour {
    QN_TYPE(ReportingStateBehaviour, StateBehaviour);

    void WhenEntered(Engine::Animator& animator, const Engine::AnimatorStateInfo& state) override;
    void WhenExited(Engine::Animator& animator, const Engine::AnimatorStateInfo& state) override;

private:
    /// Throws when the object has none.
    virtual AnimatorStateDriverProxy& GetProxy(const Engine::SceneObject& animatorObject) const = 0;
};

} // namespace Quenlo::Timeline
