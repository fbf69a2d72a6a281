/*
 * Switches the bound scene object on while a clip is active and off otherwise, on every mixed
 * frame. The mixer notes the object's own state when it first meets it, and when the graph is
 * dropped it uses that state and the track's rule to decide what to leave behind.
 */
#include "engine/timeline/tracks/ActivationTrack.h"

#include "core/errors/Exceptions.h"
#include "engine/scene/SceneObject.h"
#include "engine/timeline/SceneReference.h"
#include "engine/timeline/TrackMixer.h"

namespace Quenlo::Engine {
namespace {

class ActivationMixer final : public MixerOf<Clip> {
public:
    explicit ActivationMixer(PostPlaybackState afterPlayback) : afterPlayback(afterPlayback) {}

private:
    void Mix(const TimelineFrame&, Object* binding) override {
        SceneObject* bound = SceneObjectOf(binding);
        if (!bound)
            return;
        // The state is read before the first `SetActive` on this object; reading it on later
        // frames would return what the track itself had set.
        if (target != bound) {
            target = bound;
            wasActive = bound->IsActiveSelf();
        }
        bound->SetActive(IsAnyClipActive());
    }

    void WhenDropped() override {
        // There is no target if the track never mixed with a bound object, and then nothing is
        // switched, whatever the rule.
        if (const std::optional<bool> active = GetStateAfterPlayback(afterPlayback, wasActive); active && target)
            target->SetActive(*active);
    }

    PostPlaybackState afterPlayback;
    Ref<SceneObject> target;
    bool wasActive = false;
};

} // namespace

std::optional<bool> GetStateAfterPlayback(PostPlaybackState rule, bool stateBefore) {
    switch (rule) {
    case PostPlaybackState::Active:
        return true;
    case PostPlaybackState::Inactive:
        return false;
    case PostPlaybackState::Revert:
        return stateBefore;
    case PostPlaybackState::LeaveAsIs:
        return std::nullopt;
    }
    // Reached only by a value outside the enumeration, since each named rule returns above.
    throw ArgumentOutOfRangeException("postPlaybackState");
}

void ActivationTrack::Describe(FieldTable<ActivationTrack>& table) {
    table.Field("postPlaybackState", &ActivationTrack::AfterPlayback);
}

std::unique_ptr<TrackMixer> ActivationTrack::CreateMixer() const {
    return std::make_unique<ActivationMixer>(AfterPlayback);
}

} // namespace Quenlo::Engine
