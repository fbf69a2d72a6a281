#pragma once

#include "toolkit/animator_timelines/AnimatorStateDriver.h"
#include "toolkit/simple_timeline/SimpleTimeline.h"

namespace Quenlo::Vantrel {

struct AnimatorSimpleTimelineEntry : Timeline::AnimatorStateEntry {
    Ref<SimpleTimeline> Player;

    static void Describe(FieldTable<AnimatorSimpleTimelineEntry>& table);
};

/// Plays a simple timeline beside each listed state, from its start at every enter.
class AnimatorStateDrivenSimpleTimelines final : public Timeline::AnimatorStateDriver {
    QN_TYPE(AnimatorStateDrivenSimpleTimelines, AnimatorStateDriver);

    std::vector<AnimatorSimpleTimelineEntry> AnimatorSimpleTimelineEntries;

    /// Every entry's sounds are posted on this object from now on.
    void SetSoundObject(const Ref<Engine::SceneObject>& soundObject) const;
    /// The timeline on the direct child of that name, whether or not an entry uses it.
    Ref<SimpleTimeline> GetSimpleTimeline(std::string_view objectName) const;

    static void Describe(FieldTable<AnimatorStateDrivenSimpleTimelines>& table);

private:
    size_t GetEntryCount() const override { return AnimatorSimpleTimelineEntries.size(); }
    const AnimatorSimpleTimelineEntry& GetEntry(size_t index) const override {
        return AnimatorSimpleTimelineEntries[index];
    }
    void PlayEntry(size_t index) override { GetEntry(index).Player->Play(); }
    void StopEntry(size_t index) override { GetEntry(index).Player->Stop(); }
    void SetEntrySpeed(size_t index, float speed) override { GetEntry(index).Player->Speed = speed; }
};

class AnimatorStateDrivenSimpleTimelinesProxy final : public Timeline::AnimatorStateDriverProxy {
    QN_TYPE(AnimatorStateDrivenSimpleTimelinesProxy, AnimatorStateDriverProxy);
};

class SimpleTimelineAnimationStateBehaviour final : public Timeline::ReportingStateBehaviour {
    QN_TYPE(SimpleTimelineAnimationStateBehaviour, ReportingStateBehaviour);

private:
    Timeline::AnimatorStateDriverProxy& GetProxy(const Engine::SceneObject& animatorObject) const override;
};

} // namespace Quenlo::Vantrel
