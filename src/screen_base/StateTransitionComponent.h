#pragma once

#include "engine/scene/Component.h"
#include "toolkit/timeline/TimelineEntry.h"

#include <string>
#include <vector>

namespace Quenlo {
class IStateBase;
}

namespace Quenlo::Vantrel {

/// Lets a view on the same object leave out a transition's animation, given the other screen.
class ISkippableTransition {
public:
    virtual bool ShouldSkipTransitionOut(const IStateBase& toState) const = 0;
    virtual bool ShouldSkipTransitionIn(const IStateBase& fromState) const = 0;

protected:
    ~ISkippableTransition() = default;
};

struct TransitionEntry {
    /// The class of the other screen, such as "MainStateController".
    std::string StateName;
    Timeline::TimelineEntry Entry;

    static void Describe(FieldTable<TransitionEntry>& table);
};

/// The timelines with which a screen's view comes and goes: a default, and others by the screen on the other side.
class StateTransitionComponent final : public Engine::Component {
    QN_TYPE(StateTransitionComponent, Component);

    /// An interceptable timeline plays, but the transition does not wait for it.
    bool IsTransitionInInterceptable = false;
    bool IsTransitionOutInterceptable = false;
    bool UseUnscaledDeltaTime = false;

    /// Each returns the seconds of the timeline that it started: 0 without one, and without another screen.
    float PlayTransitionOut(const IStateBase* toState);
    float PlayTransitionIn(const IStateBase* fromState);
    /// Jumps to the last frame of the timeline that was started last.
    void StopTransition();

    static void Describe(FieldTable<StateTransitionComponent>& table);

private:
    void WhenCreated() override;

    Timeline::TimelineEntry defaultIn;
    Timeline::TimelineEntry defaultOut;
    std::vector<TransitionEntry> transitionsIn;
    std::vector<TransitionEntry> transitionsOut;
    Ref<ISkippableTransition> skippableState;
    const Timeline::TimelineEntry* activeTimeline = nullptr;
};

} // namespace Quenlo::Vantrel
