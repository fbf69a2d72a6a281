/*
 * Presents won resources as icons that leave the box and then fly into a row of vials, one vial
 * per resource index. InitializeResourceVials has to come first: it computes the gains from which
 * the vials, the preview tracks and the layout of icons are set up. Showing runs the base's
 * appearance, a resource timeline and the icons' staggered flights together. Receiving ends by a
 * timer that covers flight and filling, and not by the stop of the receive timeline as in the
 * base.
 */
#include "screens/rewards/deliverables/ResourceRewardDeliverable.h"

#include "engine/scene/SceneObject.h"
#include "screens/time_machine/TimeMachineVialComponent.h"
#include "shell/localization/BaseLocalizer.h"
#include "shell/timers/Timer.h"
#include "toolkit/timeline/TimelineDirectorExtensions.h"

#include <fmt/format.h>

#include <algorithm>
#include <numeric>

namespace Quenlo::Vantrel {

using namespace Engine;
using namespace Timeline::TimelineDirectorExtensions;

namespace {

/// Seconds to watch the liquid rise when no vial has a celebration to wait for.
constexpr float MinimumFillWait = 1.5f;

} // namespace

void ResourceRewardDeliverable::Describe(FieldTable<ResourceRewardDeliverable>& table) {
    table.Field("showResourcesTimeline", &ResourceRewardDeliverable::showResourcesTimeline).Required();
    table.Field("resourceLayout", &ResourceRewardDeliverable::resourceLayout).Required();
    table.Field("vialComponents", &ResourceRewardDeliverable::vialComponents).Required();
    table.Field("resourceSpawnDelay", &ResourceRewardDeliverable::resourceSpawnDelay);
    table.Method("ShowVialsPreviewFill", &ResourceRewardDeliverable::ShowVialsPreviewFill);
}

void ResourceRewardDeliverable::InitializeResourceVials(const ResourceList& generated, const ResourceList& current,
                                                        const ResourceList& required) {
    // The gains of all resources must be complete before CentreEnabledVials counts the required
    // ones and the layout takes its copy. The preview tracks are numbered from 1, so index 0
    // belongs to "ShowLiquidPreview1".
    for (int index = 0; index < ResourceList::Count; ++index) {
        gains[index] = {generated[index], current[index], required[index]};
        PrepareVial(*vialComponents.at(index), gains[index]);
        SetTrackMuteStatus(*showResourcesTimeline, fmt::format("ShowLiquidPreview{}", index + 1),
                           generated[index] <= 0);
    }
    countedTitle->LocalizeCount(std::accumulate(generated.begin(), generated.end(), int64_t{0}));
    CentreEnabledVials();
    resourceLayout->SetResources(gains);
    MuteHideVialsTrack(true);
    animationsAvailable = UsualAnimationCount;
}

// A vial that is not required is left before any share is computed, as its requirement of 0 would
// be the divisor. With 30 held, 20 won and 100 required, the vial starts at 0.3 and its preview is
// set to 0.5, hidden until ShowVialsPreviewFill.
void ResourceRewardDeliverable::PrepareVial(TimeMachineVialComponent& vial, const ResourceGain& gain) {
    if (!gain.IsRequired())
        return vial.Deactivate(true);
    vial.Activate();
    vial.SetCurrentFillAmount(gain.GetShareBefore());
    if (gain.GeneratedAmount > 0) {
        vial.SetFillPreviewAmount(gain.GetShareAfter());
        vial.HidePreviewFill();
    }
}

// Closes the gaps of hidden vials and keeps the row centred by starting half a spacing further in
// for each hidden one. With the first vial at -200, a spacing of 100 and two hidden, the row
// starts at -200 + 100 * 2 / 2 = -100. Both measures are read from vials 0 and 1 before any is
// moved, so this counts on an evenly spaced row still in its original position.
void ResourceRewardDeliverable::CentreEnabledVials() {
    const float first = vialComponents[0]->GetOwner().GetLocalPosition().x;
    const float spacing = vialComponents[1]->GetOwner().GetLocalPosition().x - first;
    const auto hiddenCount = ResourceList::Count - std::ranges::count_if(gains, &ResourceGain::IsRequired);
    float x = first + spacing * static_cast<float>(hiddenCount) / 2;
    for (int index = 0; index < ResourceList::Count; ++index) {
        if (!gains[index].IsRequired())
            continue;
        SceneObject& vial = vialComponents[index]->GetOwner();
        vial.SetLocalPosition({x, vial.GetLocalPosition().y, vial.GetLocalPosition().z});
        x += spacing;
    }
}

void ResourceRewardDeliverable::PlayShowTimeline(const Callback<>& shown) {
    RewardDeliverable::PlayShowTimeline(shown);
    PlayFromStart(*showResourcesTimeline, true);
    resourceLayout->PlayLootBoxOpeningResources(ResourceSpawnLocator, resourceSpawnDelay, 1);
}

void ResourceRewardDeliverable::ShowVialsPreviewFill() {
    for (int index = 0; index < ResourceList::Count; ++index)
        if (gains[index].IsRequired() && gains[index].GeneratedAmount > 0)
            vialComponents[index]->ShowPreviewFill();
}

// Unlike in the base, a tap during the appearance only completes it, and receiving takes another
// tap. Once receiving has begun, the tap is handed to the listeners of OnSkipReceive.
bool ResourceRewardDeliverable::ForceStateChange() {
    if (state == DeliverableState::Intro) {
        CountSkip();
        SkipShowTimelineToEnd();
        SkipToEnd(*showResourcesTimeline);
        resourceLayout->FastForwardFlyingResources();
    } else if (state == DeliverableState::Shown) {
        CountSkip();
        PlayReceiveTimeline();
    } else {
        // Read before raising, so the answer still holds if a handler removes itself during the
        // call.
        const bool isHeard = OnSkipReceive.HasHandlers();
        OnSkipReceive.Raise();
        return isHeard;
    }
    return true;
}

void ResourceRewardDeliverable::PlayReceiveTimeline() {
    state = DeliverableState::Outro;
    PlayFromStart(*receiveTimeline);
    const std::shared_ptr<Timer> fill = Timer::Create(PlayResourcesToVials(1), GetOwner());
    fill->AddListener({this, [this](Timer&) { OnReceivedCompleted(); }});
    fill->Start();
}

float ResourceRewardDeliverable::PlayResourcesToVials(float speed) {
    const float flight = resourceLayout->PlayResourcesToVials(vialComponents, speed);
    float celebration = 0;
    for (const Ref<TimeMachineVialComponent>& vial : vialComponents)
        celebration = std::max(celebration, vial->GetFillToEndTimelineDuration(speed));
    // With a flight of 1 second and a longest vial time of 0.2, the wait is 1.2 seconds if some
    // vial gets full, and is raised to 1.5 if none does.
    const float minimum = std::ranges::any_of(gains, &ResourceGain::FillsVial) ? 0 : MinimumFillWait;
    return std::max(minimum, flight + celebration);
}

// FillsVial is true only for required resources, so hidden vials are never asked to glow. The time
// returned is that of the last full vial.
float ResourceRewardDeliverable::PlayEndGlowTimelines() {
    float seconds = 0;
    for (int index = 0; index < ResourceList::Count; ++index)
        if (gains[index].FillsVial())
            seconds = vialComponents[index]->PlayEndGlowTimeline();
    return seconds;
}

// InitializeResourceVials mutes this track, so a call with false has to come after it.
void ResourceRewardDeliverable::MuteHideVialsTrack(bool mute) {
    SetTrackMuteStatus(*receiveTimeline, "Vials", mute);
    receiveTimeline->RebuildGraph();
}

} // namespace Quenlo::Vantrel
