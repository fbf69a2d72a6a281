#pragma once

#include "engine/timeline/Clip.h"
#include "engine/timeline/Marker.h"

#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace Quenlo::Engine {

class TrackMixer;

/// One row of a timeline: clips and markers that act on whatever a director binds the track to.
/// A new kind of track is a subclass whose `CreateMixer` gives the behaviour.
class Track : public Object {
    QN_TYPE(Track, Object);

    using List = std::vector<std::unique_ptr<Track>>;

    std::string Name;
    /// What directors file the track's binding under, when that is not its name.
    std::string BindingKey;
    /// Read when a graph is built. It is part of the asset, so every director of the timeline sees it.
    bool IsMuted = false;
    std::vector<std::unique_ptr<Clip>> Clips;
    std::vector<std::unique_ptr<Marker>> Markers;
    /// They play after this track and, unless it is a group, share its binding.
    List Children;

    std::string_view GetName() const override { return Name; }
    const std::string& GetBindingKey() const { return BindingKey.empty() ? Name : BindingKey; }
    /// When its last clip or marker is over, counting the child tracks; 0 while it is muted.
    double GetEnd() const;
    /// Visits this track, then everything below it, depth first.
    void VisitTree(const std::function<void(Track&)>& visit);

    /// Throws when its clips or markers could do nothing with what content has bound it to.
    void CheckBinding(Object& binding) const;

    /// Null for a track without clips of its own. Creating a mixer must have no side effect.
    virtual std::unique_ptr<TrackMixer> CreateMixer() const;
    /// Lets a track play its children as layers of its own.
    virtual std::unique_ptr<TrackMixer> CreateChildMixer(const Track& child) const;

    static void Describe(FieldTable<Track>& table);

private:
    void Validate() const;
};

/// Holds tracks so that they can be muted together.
class GroupTrack final : public Track {
    QN_TYPE(GroupTrack, Track);
};

/// Holds only markers.
class MarkerTrack : public Track {
    QN_TYPE(MarkerTrack, Track);
};

} // namespace Quenlo::Engine
