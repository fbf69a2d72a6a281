/*
 * Plays a transition with chosen tracks left out, by muting them in the timeline just long enough
 * for a graph to be built from it. Muting, rebuilding and unmuting must stay in that order.
 * Validation uses the same name search as muting, so a name that passes is one that will be found.
 */
#include "toolkit/timeline/TimelineEntry.h"

#include "core/errors/Exceptions.h"
#include "toolkit/timeline/TimelineDirectorExtensions.h"

namespace Quenlo::Timeline {

using namespace Engine;

void TimelineEntry::Describe(FieldTable<TimelineEntry>& table) {
    table.Field("transition", &TimelineEntry::Transition);
    table.Field("muteTracks", &TimelineEntry::MuteTracks);
    table.Check(&TimelineEntry::Validate);
}

float TimelineEntry::PlayTimelineEntry() const {
    SetMuted(true);
    const double duration = Transition->GetDuration();
    TimelineDirectorExtensions::PlayFromStart(*Transition, true);
    // The running graph was built with the mutes, so lifting them now does not bring the tracks
    // into this play.
    SetMuted(false);
    return static_cast<float>(duration);
}

void TimelineEntry::Stop() const {
    Transition->Stop();
}

std::vector<Track*> TimelineEntry::FindTracks(const std::string& name) const {
    std::vector<Track*> found;
    // Without a transition or a timeline nothing is found, so `Validate` then rejects the first
    // name that is not empty.
    if (name.empty() || !Transition || !Transition->Timeline)
        return found;
    // Starts at the root tracks instead of the output tracks, so that groups can be matched too.
    for (const std::unique_ptr<Track>& root : Transition->Timeline->Tracks)
        root->VisitTree([&](Track& track) {
            if (track.Name == name)
                found.push_back(&track);
        });
    return found;
}

void TimelineEntry::SetMuted(bool muted) const {
    for (const std::string& name : MuteTracks)
        for (Track* track : FindTracks(name))
            track->IsMuted = muted;
}

void TimelineEntry::Validate() const {
    for (const std::string& name : MuteTracks)
        if (!name.empty() && FindTracks(name).empty())
            throw ArgumentException("the transition has no track \"" + name + "\" to mute");
}

} // namespace Quenlo::Timeline
