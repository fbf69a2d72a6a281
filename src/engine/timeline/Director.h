#pragma once

#include "core/events/Event.h"
#include "engine/scene/Component.h"
#include "engine/timeline/ITimeControlled.h"
#include "engine/timeline/TimelineAsset.h"

#include <map>
#include <optional>

namespace Quenlo::Engine {

class TimelineGraph;

enum class PlayState { Stopped, Playing, Paused };
enum class TimelineClock { Scaled, Unscaled, Manual };
enum class TimelineEnd { Stop, Hold, Loop };

/// Plays a timeline on the scene objects bound to its tracks. It plays a graph, which is a snapshot of the timeline's
/// mutes, clips and scene references; bindings are read live. Times are in seconds.
///
/// Each update evaluates the frame, delivers the markers passed, and only then acts on the end. Any handler may pause,
/// rewind, restart or destroy the director. Deactivation stops it; destruction does too, but raises nothing.
class Director final : public Component, public ITimeControlled {
    QN_TYPE(Director, Component);

    /// A graph that exists goes on playing the timeline it was built from.
    std::shared_ptr<TimelineAsset> Timeline;
    TimelineClock Clock = TimelineClock::Scaled;
    TimelineEnd AtEnd = TimelineEnd::Stop;
    bool PlaysOnActivation = false;

    /// When it starts or resumes.
    Event<Director&> OnPlayed;
    /// Once per start, after the graph is gone and the time rewound.
    Event<Director&> OnStopped;
    Event<Marker> OnMarker;

    // Playback

    /// Starts a stopped director at its initial time and resumes a paused one; never rewinds one that has started.
    void Play();
    /// Keeps the graph and the time. Does nothing unless it is playing.
    void Pause();
    /// Does nothing unless it is paused.
    void Resume();
    /// Drops the graph and rewinds to the initial time. Poses and activations last, unless their track restores them.
    void Stop();
    /// Shows the current time now, in any state, building a graph if need be. Sends no markers.
    void Evaluate();
    /// One update, for a playing director on the manual clock.
    void Advance(double seconds);

    PlayState GetState() const { return state; }
    bool IsPlaying() const { return state == PlayState::Playing; }

    // Time

    double GetTime() const { return time.value_or(initialTime); }
    /// A seek: ordinary markers on the way are skipped, retroactive ones come in the next update.
    void SetTime(double seconds);
    double GetInitialTime() const { return initialTime; }
    /// A stopped director moves there too.
    void SetInitialTime(double seconds);
    /// Of the timeline as it is muted now; 0 without one.
    double GetDuration() const;
    /// For a mixer during playback: once the markers before `from` are delivered, the director seeks to `to`.
    void JumpBack(double from, double to);

    // Graph

    bool HasGraph() const { return graph != nullptr; }
    /// Keeps the time and the state, resets the speed and raises nothing.
    void RebuildGraph();
    /// The speed belongs to the graph: without one it reads as 1 and cannot be set.
    double GetSpeed() const;
    void SetSpeed(double speed);

    // What the timeline acts on

    Ref<Object> GetBinding(const Track& track) const;
    void SetBinding(const Track& track, const Ref<Object>& target);
    /// What the clips' `SceneReference`s with that key point at.
    Ref<Object> GetReference(std::string_view key) const;
    void SetReference(const std::string& key, const Ref<Object>& target);
    /// The same for assets, such as the material that a clip swaps in.
    std::shared_ptr<Asset> GetAsset(std::string_view key) const;
    void SetAsset(const std::string& key, std::shared_ptr<Asset> asset);

    void BeginControl() override;
    void Follow(double seconds, const TimelineFrame& leader) override;
    void EndControl() override;

    static void Describe(FieldTable<Director>& table);

protected:
    void WhenEnabled() override;
    void WhenDisabled() override;
    void WhenDestroyed() override;

private:
    friend class DirectorSystem;

    template <class Link>
    using Table = std::map<std::string, Link, std::less<>>;

    struct Jump {
        double From = 0;
        double To = 0;
    };

    std::shared_ptr<TimelineGraph> BuildGraph();
    void SetState(PlayState newState);
    void Halt();
    void Show(double deltaTime, bool isPlayback);
    /// False when a track or a handler has taken over the playhead.
    bool PlayTo(double seconds);
    void Validate() const;

    Table<Ref<Object>> bindings;
    Table<Ref<Object>> references;
    Table<std::shared_ptr<Asset>> assets;
    double initialTime = 0;

    std::shared_ptr<TimelineGraph> graph;
    PlayState state = PlayState::Stopped;
    /// Absent while it is rewound.
    std::optional<double> time;
    std::optional<Jump> jump;
    bool hasUnshownSeek = false;
    /// Counts seeks, rebuilds and changes of state, so that an update notices what its callbacks did.
    uint32_t interruptions = 0;
    TimelineClock clockBeforeControl = TimelineClock::Scaled;
};

} // namespace Quenlo::Engine
