/*
 * Switches a scene object's assets to their low quality set: it hides and shows objects, binds
 * timeline tracks to other objects and mutes or unmutes tracks. PrepareForQuality runs these steps
 * in a fixed order, and a flag keeps it from running them twice. No method here puts anything
 * back. Tracks are found by name, and one that a timeline lacks is passed over.
 */
#include "toolkit/effects/QualityAssetSelector.h"

#include "toolkit/timeline/TimelineDirectorExtensions.h"

namespace Quenlo::Vantrel {

using namespace Engine;
namespace Directors = Timeline::TimelineDirectorExtensions;

namespace {

void SetAllActive(const std::vector<Ref<SceneObject>>& objects, bool active) {
    for (const Ref<SceneObject>& object : objects)
        if (object)
            object->SetActive(active);
}

// Looks for an exact match of the name among the output tracks. Rebind and SetMutes ask this
// first, so that they touch only tracks that exist.
bool HasOutputTrack(const Director& director, std::string_view name) {
    return std::ranges::any_of(Directors::GetTimeline(director).GetOutputTracks(),
                               [&](const Track* track) { return track->Name == name; });
}

// Does both steps or neither: when the track is missing, the original stays visible. Original and
// Director must be set, while an empty LowVersion is passed on and leaves the track bound to
// nothing.
void Rebind(const QualityAssetSelector::TimelineElement& element) {
    if (!HasOutputTrack(*element.Director, element.TrackName))
        return;
    Directors::SetBinding(*element.Director, element.TrackName, element.LowVersion);
    element.Original->SetActive(false);
}

// Enable is turned round into a mute flag. As it is false by default, a track that is listed
// without it gets muted.
void SetMutes(const QualityAssetSelector::TimelineTrackGroup& group) {
    for (const QualityAssetSelector::TimelineTrack& track : group.Tracks)
        if (HasOutputTrack(*group.Director, track.TrackName))
            Directors::SetTrackMuteStatus(*group.Director, track.TrackName, !track.Enable);
}

} // namespace

void QualityAssetSelector::PrepareForQuality(QualityType quality) {
    // Another quality returns before ready is set, so a later call with Low still takes effect.
    if (quality != QualityType::Low || ready)
        return;
    // Hiding comes before showing, so an object in both lists ends up active.
    SetAllActive(DisableList, false);
    SetAllActive(EnableList, true);
    // Runs after EnableList, so an Original that is also in that list ends up hidden if its track
    // exists.
    std::ranges::for_each(TimelineElementsList, Rebind);
    std::ranges::for_each(TimelineTrackGroups, SetMutes);
    ready = true;
}

void QualityAssetSelector::Describe(FieldTable<QualityAssetSelector>& table) {
    table.Field("disableList", &QualityAssetSelector::DisableList);
    table.Field("enableList", &QualityAssetSelector::EnableList);
    table.Field("timelineElementsList", &QualityAssetSelector::TimelineElementsList);
    // The name in the table is singular, unlike the member's. Changing it to match would change
    // the key of the field.
    table.Field("timelineTrackGroup", &QualityAssetSelector::TimelineTrackGroups);
}

void QualityAssetSelector::TimelineElement::Describe(FieldTable<TimelineElement>& table) {
    table.Field("original", &TimelineElement::Original).Required();
    // Not required, because Rebind accepts an empty one.
    table.Field("lowVersion", &TimelineElement::LowVersion);
    table.Field("trackName", &TimelineElement::TrackName).Required();
    table.Field("director", &TimelineElement::Director).Required();
}

void QualityAssetSelector::TimelineTrack::Describe(FieldTable<TimelineTrack>& table) {
    table.Field("trackName", &TimelineTrack::TrackName).Required();
    table.Field("enable", &TimelineTrack::Enable);
}

void QualityAssetSelector::TimelineTrackGroup::Describe(FieldTable<TimelineTrackGroup>& table) {
    table.Field("director", &TimelineTrackGroup::Director).Required();
    table.Field("tracks", &TimelineTrackGroup::Tracks);
}

} // namespace Quenlo::Vantrel
