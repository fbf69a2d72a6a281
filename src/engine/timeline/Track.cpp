/*
 * Works out when a track ends and checks its clips and its binding, for which it asks a mixer made
 * for the question and discarded afterwards.
 */
#include "engine/timeline/Track.h"

#include "core/errors/Exceptions.h"
#include "engine/timeline/TrackMixer.h"

#include <algorithm>

namespace Quenlo::Engine {

void Track::Describe(FieldTable<Track>& table) {
    table.Field("name", &Track::Name);
    table.Field("bindingKey", &Track::BindingKey);
    table.Field("muted", &Track::IsMuted);
    table.Field("clips", &Track::Clips);
    table.Field("markers", &Track::Markers);
    table.Field("tracks", &Track::Children);
    table.Check(&Track::Validate);
}

double Track::GetEnd() const {
    double end = 0;
    // Muting covers the whole branch, children included, just as the graph leaves the branch out.
    if (IsMuted)
        return end;
    // Extrapolation does not count: a looping clip that starts at 2 and lasts 3 still ends at 5.
    for (const std::unique_ptr<Clip>& clip : Clips)
        end = std::max(end, clip->GetEnd());
    for (const std::unique_ptr<Marker>& marker : Markers)
        end = std::max(end, marker->Time);
    for (const std::unique_ptr<Track>& child : Children)
        end = std::max(end, child->GetEnd());
    return end;
}

void Track::VisitTree(const std::function<void(Track&)>& visit) {
    visit(*this);
    for (const std::unique_ptr<Track>& child : Children)
        child->VisitTree(visit);
}

// Covers this track's own mixer and markers; its children are not asked.
void Track::CheckBinding(Object& binding) const {
    if (const std::unique_ptr<TrackMixer> mixer = CreateMixer())
        mixer->CheckBinding(*this, binding);
    for (const std::unique_ptr<Marker>& marker : Markers)
        marker->CheckBinding(binding);
}

std::unique_ptr<TrackMixer> Track::CreateMixer() const {
    // Null means that there is nothing to mix: `Validate` then refuses clips, while the graph
    // still queues the track's markers.
    return nullptr;
}

std::unique_ptr<TrackMixer> Track::CreateChildMixer(const Track& child) const {
    // Here a child gets the mixer that it would have as a track of its own.
    return child.CreateMixer();
}

void Track::Validate() const {
    if (const std::unique_ptr<TrackMixer> mixer = CreateMixer())
        mixer->CheckClips(*this);
    else if (!Clips.empty())
        throw ArgumentException("a " + GetType().Name + " cannot hold clips");
}

} // namespace Quenlo::Engine
