#pragma once

#include "engine/animation/AnimationClip.h"
#include "engine/scene/SceneObject.h"
#include "engine/timeline/Director.h"
#include "support/EngineTest.h"

namespace Quenlo {

/// A director with an empty timeline, and an object for its tracks to act on.
class TimelineTest : public EngineTest {
protected:
    /// A frame time whose sums are exact.
    static constexpr float Tick = 1.f / 16;

    static Ref<Engine::Director> MakeDirector(const std::string& name);
    /// One second of steady motion along x.
    static std::shared_ptr<Engine::AnimationClip> MakeSlide(float from, float to);

    template <class Kind>
    static Kind& Append(auto& list, const std::string& name) {
        auto& added = static_cast<Kind&>(*list.emplace_back(std::make_unique<Kind>()));
        added.Name = name;
        return added;
    }

    template <class Kind>
    Kind& AddTrack(const Ref<Object>& binding = nullptr, const std::string& name = "Track") {
        Kind& track = Append<Kind>(director->Timeline->Tracks, name);
        director->SetBinding(track, binding);
        return track;
    }

    template <class Kind = Engine::Clip>
    static Kind& AddClip(Engine::Track& track, double start, double duration, const std::string& name = "Clip") {
        Kind& clip = Append<Kind>(track.Clips, name);
        clip.Start = start;
        clip.Duration = duration;
        return clip;
    }

    template <class Kind = Engine::Marker>
    static Kind& AddMarker(Engine::Track& track, double time, const std::string& name = "") {
        Kind& marker = Append<Kind>(track.Markers, name);
        marker.Time = time;
        return marker;
    }

    /// Runs frames of one `Tick`.
    void Run(double seconds);
    void ShowAt(double time);

    Ref<Engine::Director> director = MakeDirector("Director");
    Ref<Engine::SceneObject> object = Engine::SceneObject::Create("Object");
};

} // namespace Quenlo
