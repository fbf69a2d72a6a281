/*
 * Makes the time-controlled components of a clip's source object follow that clip's local time.
 * While a clip is active, its followers are collected once, told that control begins, and then
 * shown the time on each frame. A clip that is over shows its time once more, ends control, and
 * may switch its source off. Followers can call back into this track, so the state is updated
 * before they are called.
 */
#include "engine/timeline/tracks/ControlTrack.h"

#include "engine/scene/SceneObject.h"
#include "engine/timeline/Director.h"
#include "engine/timeline/TrackMixer.h"

#include <algorithm>

namespace Quenlo::Engine {
namespace {

using Followers = std::vector<Ref<ITimeControlled>>;

// Searches the children only where the object itself added nothing, and does so separately in each
// branch. The leader is left out so that a director never follows itself; an object holding only
// the leader counts as having none.
void CollectFollowers(const SceneObject& object, const ITimeControlled& leader, Followers& followers) {
    const size_t countBefore = followers.size();
    for (const Ref<ITimeControlled>& candidate : object.GetComponents<ITimeControlled>())
        if (candidate != &leader)
            followers.push_back(candidate);
    if (followers.size() == countBefore)
        for (const std::unique_ptr<SceneObject>& child : object.GetChildren())
            CollectFollowers(*child, leader, followers);
}

class ControlMixer final : public MixerOf<ControlClip> {
    struct Control {
        Followers Led;
        bool IsHeld = false;
    };

    void Mix(const TimelineFrame& frame, Object*) override {
        controls.resize(clips.size());
        // Clips may share a source, so the one that is over lets go before the next takes hold.
        for (size_t index = 0; index < clips.size(); ++index)
            if (const ControlClip& clip = GetClips()[index]; !clip.IsActive())
                Leave(clip, controls[index], frame);
        // A follower's handler may drop the graph in the middle of this loop; the flag then keeps
        // further clips from taking hold.
        for (size_t index = 0; index < clips.size() && !isDropped; ++index)
            if (const ControlClip& clip = GetClips()[index]; clip.IsActive())
                Lead(clip, controls[index], frame);
    }

    void WhenDropped() override {
        isDropped = true;
        for (size_t index = 0; index < controls.size(); ++index) {
            Release(controls[index]);
            Activate(GetClips()[index], false);
        }
    }

    void Lead(const ControlClip& clip, Control& control, const TimelineFrame& frame) {
        const SceneObject* source = clip.SourceObject.GetSceneObject();
        if (source && !control.IsHeld) {
            // The source is switched on before its components are collected and told that control
            // begins.
            Activate(clip, true);
            // Marked as held before `BeginControl` is called, so a nested evaluation does not
            // begin control a second time.
            control = {.IsHeld = true};
            CollectFollowers(*source, GetDirector(), control.Led);
            ForEachFollower(control, [](ITimeControlled& follower) { follower.BeginControl(); });
        }
        Show(clip, control, frame);
    }

    // Runs on every frame for each inactive clip. Showing and releasing do nothing unless the clip
    // was held, but the source is switched off each time, which also keeps it off before the clip
    // begins.
    void Leave(const ControlClip& clip, Control& control, const TimelineFrame& frame) {
        Show(clip, control, frame);
        Release(control);
        // Another active clip may use the same source. With clips at 0 to 2 and 2 to 4 on one
        // object, switching it off for the first would interrupt it for the second.
        const auto isActiveOnSameSource = [&](const ControlClip& other) {
            return other.IsActive() && other.SourceObject.Target == clip.SourceObject.Target;
        };
        if (std::ranges::none_of(GetClips(), isActiveOnSameSource))
            Activate(clip, false);
    }

    static void Show(const ControlClip& clip, const Control& control, const TimelineFrame& frame) {
        ForEachFollower(control, [&](ITimeControlled& follower) {
            // Tested for each follower rather than once, since an earlier follower's handler may
            // have released the control.
            if (control.IsHeld)
                follower.Follow(clip.GetLocalTime(), frame);
        });
    }

    static void Release(Control& control) {
        // Cleared before the calls, so control ends once even if a handler leads back here.
        if (std::exchange(control.IsHeld, false))
            ForEachFollower(control, [](ITimeControlled& follower) { follower.EndControl(); });
    }

    static void Activate(const ControlClip& clip, bool active) {
        if (SceneObject* source = clip.SourceObject.GetSceneObject(); source && clip.ActivatesSource)
            source->SetActive(active);
    }

    /// By index, since a follower's handlers may evaluate this track again.
    template <class Visitor>
    static void ForEachFollower(const Control& control, Visitor visit) {
        for (size_t index = 0; index < control.Led.size(); ++index)
            if (ITimeControlled* follower = control.Led[index].Get())
                visit(*follower);
    }

    std::vector<Control> controls;
    bool isDropped = false;
};

} // namespace

void ControlClip::Describe(FieldTable<ControlClip>& table) {
    table.Field("sourceObject", &ControlClip::SourceObject);
    table.Field("activatesSource", &ControlClip::ActivatesSource);
}

std::unique_ptr<TrackMixer> ControlTrack::CreateMixer() const {
    return std::make_unique<ControlMixer>();
}

} // namespace Quenlo::Engine
