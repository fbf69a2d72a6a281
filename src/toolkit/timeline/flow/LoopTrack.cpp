/*
 * Asks each clip in turn whether playback has to jump back, and sends the director to the start of
 * the first that says so. The clips after that one are not asked in that frame.
 */
#include "toolkit/timeline/flow/LoopTrack.h"

#include "engine/timeline/Director.h"
#include "engine/timeline/TrackMixer.h"

namespace Quenlo::Timeline {

using namespace Engine;

namespace {

class LoopTrackMixerBehaviour final : public MixerOf<LoopTrackClip> {
    void Mix(const TimelineFrame& frame, Object*) override {
        for (LoopTrackClip& clip : GetClips())
            if (clip.TakeJump(frame))
                return GetDirector().JumpBack(clip.GetEnd(), clip.Start);
    }

    void WhenDropped() override { GetDirector().SetTime(0); }
};

} // namespace

void LoopTrackClip::Describe(FieldTable<LoopTrackClip>& table) {
    table.Field("repeat", &LoopTrackClip::Repeat);
}

bool LoopTrackClip::TakeJump(const TimelineFrame& frame) {
    // Stays true past the end until a seek finds the clip inactive.
    wasPlaying = IsActive() || (wasPlaying && !frame.IsSeek);
    const bool hasJumpsLeft = Repeat < 0 || counter < Repeat;
    // With an end at 5, a time of 4.98 and a step of 0.03 reach 5.01, so the jump is due now.
    if (!frame.IsPlayback || !wasPlaying || !hasJumpsLeft || frame.Time + frame.DeltaTime < GetEnd())
        return false;
    ++counter;
    return true;
}

std::unique_ptr<TrackMixer> LoopTrack::CreateMixer() const {
    return std::make_unique<LoopTrackMixerBehaviour>();
}

} // namespace Quenlo::Timeline
