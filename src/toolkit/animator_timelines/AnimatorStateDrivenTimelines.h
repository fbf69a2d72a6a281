#pragma once

#include "engine/timeline/Director.h"
#include "toolkit/animator_timelines/AnimatorStateDriver.h"

namespace Quenlo::Timeline {

struct AnimatorTimelineEntry : AnimatorStateEntry {
    Ref<Engine::Director> PlayableDirector;

    static void Describe(FieldTable<AnimatorTimelineEntry>& table);
};

/// Plays a director beside each listed state. Every play builds a new graph, which runs at speed 1 until the
/// animator's speed next changes.
class AnimatorStateDrivenTimelines final : public AnimatorStateDriver {
    QN_TYPE(AnimatorStateDrivenTimelines, AnimatorStateDriver);

    /// A root track of this name only shows the author the state's clip: it is muted before the timeline plays.
    static constexpr std::string_view AnimatorTimelineReferenceTrackName = "AnimationReferenceTrack";

    std::vector<AnimatorTimelineEntry> AnimatorTimelines;

    /// Binds the output tracks of that name in every entry's director.
    void SetTrackBinding(std::string_view trackName, const Ref<Object>& target) const;
    /// By the name of the director's object; empty when no entry has such a director.
    Ref<Engine::Director> GetTimeline(std::string_view timelineName) const;

    static void Describe(FieldTable<AnimatorStateDrivenTimelines>& table);

private:
    size_t GetEntryCount() const override { return AnimatorTimelines.size(); }
    const AnimatorStateEntry& GetEntry(size_t index) const override { return AnimatorTimelines[index]; }
    void PlayEntry(size_t index) override;
    void StopEntry(size_t index) override;
    void SetEntrySpeed(size_t index, float speed) override;
};

class AnimatorStateDrivenTimelinesProxy final : public AnimatorStateDriverProxy {
    QN_TYPE(AnimatorStateDrivenTimelinesProxy, AnimatorStateDriverProxy);
};

class TimelineAnimationStateBehaviour final : public ReportingStateBehaviour {
    QN_TYPE(TimelineAnimationStateBehaviour, ReportingStateBehaviour);

private:
    AnimatorStateDriverProxy& GetProxy(const Engine::SceneObject& animatorObject) const override;
};

} // namespace Quenlo::Timeline
