/*
 * Maps the local time of a clip onto the whole length of the bound director and makes that
 * director follow it. Remember must read the clock before Drive sets it to manual, since Restore
 * gives that value back.
 */
#include "toolkit/timeline/flow/SequenceTrack.h"

#include "engine/timeline/Director.h"
#include "toolkit/timeline/MixerBehaviourBase.h"

namespace Quenlo::Timeline {

using namespace Engine;

namespace {

class SequenceMixerBehaviour final : public MixerBehaviourBase<SequenceClip, Director> {
    void Remember(Director& nested) override {
        defaultUpdateMethod = nested.Clock;
        timelineDuration = nested.GetDuration();
    }

    void Apply(Director& nested, const TimelineFrame& frame) override {
        if (GetDirector().GetState() == PlayState::Paused || !nested.Timeline)
            return;
        for (const SequenceClip& clip : GetClips())
            if (clip.IsActive())
                Drive(nested, clip, frame);
    }

    void Drive(Director& nested, const SequenceClip& clip, TimelineFrame frame) const {
        nested.Clock = TimelineClock::Manual;
        // This also resumes a director that WhenPaused has paused.
        if (!nested.IsPlaying()) {
            nested.RebuildGraph();
            nested.Play();
        }
        // For a nested length of 10 and a clip of 5, local time 2 gives 10 * (2 / 5) = 4, and a
        // step of 0.1 becomes 0.2. Played backwards, the position is 10 - 4 = 6, while the step
        // keeps its sign.
        const double elapsed = timelineDuration * (clip.GetLocalTime() / clip.Duration);
        frame.DeltaTime = timelineDuration * (frame.DeltaTime / clip.Duration);
        // The frame was taken by value, so the next clip still gets the outer one.
        frame.IsPlayback = frame.IsPlayback && !clip.PlayBackwards;
        nested.Follow(clip.PlayBackwards ? timelineDuration - elapsed : elapsed, frame);
    }

    void WhenPaused() override {
        if (Director* nested = GetRemembered())
            nested->Pause();
    }

    void Restore(Director& nested) override {
        nested.Clock = defaultUpdateMethod;
        nested.Stop();
    }

    TimelineClock defaultUpdateMethod = TimelineClock::Scaled;
    double timelineDuration = 0;
};

} // namespace

void SequenceClip::Describe(FieldTable<SequenceClip>& table) {
    table.Field("playBackwards", &SequenceClip::PlayBackwards);
}

std::unique_ptr<TrackMixer> SequenceTrack::CreateMixer() const {
    return std::make_unique<SequenceMixerBehaviour>();
}

} // namespace Quenlo::Timeline
