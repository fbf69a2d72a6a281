/*
 * Moves the vials, the screen and the machine's animator to match the view data. UpdateView
 * applies a record and returns to its current level, and SetLevel browses from there, so it needs
 * that record. Timelines call back through signals to change the reward, the background or the
 * fills at the right moment of a show. Upgrade and OfferFill just start such a show, and an event
 * reports when its timeline has stopped.
 */
#include "screens/time_machine/TimeMachineStateWorldView.h"

#include "engine/animation/Animator.h"
#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"
#include "screens/time_machine/TimeMachineScreenComponent.h"
#include "screens/time_machine/TimeMachineVialComponent.h"
#include "toolkit/timeline/TimelineDirectorExtensions.h"

#include <algorithm>

namespace Quenlo::Vantrel {

using namespace Engine;
using namespace Timeline::TimelineDirectorExtensions;
using VialState = TimeMachineVialComponent::State;

namespace {

// Evaluates at the end time before stopping, so that what the timeline was moving is left in its
// final state and not halfway.
void JumpToEnd(Director& timeline) {
    timeline.SetTime(timeline.GetDuration());
    timeline.Evaluate();
    timeline.Stop();
}

// Accepts two layouts: a "Vials" group whose children go by index, or separate root tracks
// numbered from 1. Vial 2 is thus the group's third child or the track "Vial3". Gives null for
// other tracks and for a group that is too short.
Track* FindTrackOfVial(Track& root, int vial) {
    if (root.Name == "Vials")
        return vial < std::ssize(root.Children) ? root.Children[vial].get() : nullptr;
    return root.Name == fmt::format("Vial{}", vial + 1) ? &root : nullptr;
}

} // namespace

void TimeMachineStateWorldView::Describe(FieldTable<TimeMachineStateWorldView>& table) {
    using View = TimeMachineStateWorldView;
    table.Field("upgradeSequenceAudio", &View::upgradeSequenceAudio);
    table.Field("vialComponents", &View::vialComponents).Required();
    table.Field("screenComponent", &View::screenComponent).Required();
    table.Field("resourceIconsTransforms", &View::resourceIconsTransforms).Required();
    table.Field("machineAnimator", &View::machineAnimator).Required();
    table.Field("vialsTimelines", &View::vialsTimelines);
    table.Field("upgradeTimeline", &View::upgradeTimeline).Required();
    table.Field("offerFillTimeline", &View::offerFillTimeline).Required();
    table.Field("levelChangeTimeline", &View::levelChangeTimeline).Required();
    table.Field("screenActiveToDisabledTimeline", &View::screenActiveToDisabledTimeline).Required();
    table.Field("screenActiveToUpgradableTimeline", &View::screenActiveToUpgradableTimeline).Required();
    table.Field("screenDisabledToActiveTimeline", &View::screenDisabledToActiveTimeline).Required();
    table.Field("screenDisabledToUpgradableTimeline", &View::screenDisabledToUpgradableTimeline).Required();
    table.Field("screenUpgradableToDisabledTimeline", &View::screenUpgradableToDisabledTimeline).Required();
    table.Method("OnPlayOfferFillVialAnimationSignal", &View::OnPlayOfferFillVialAnimationSignal);
    // The signal's name and the method's differ here and for UpdateOffer. Both methods are also
    // called directly, and since a signal may come before any data, they check for it.
    table.Method("OnScreenChangeRewardSignal", &View::UpdateLevelReward);
    table.Method("OnFillToCurrentSignal", &View::OnFillToCurrentSignal);
    table.Method("OnFromUpgradePostFillSignal", &View::UpdateOffer);
    table.Method("OnScreenChangeBackgroundSignal", &View::OnScreenChangeBackgroundSignal);
}

void TimeMachineStateWorldView::WhenCreated() {
    BaseStateWorldView::WhenCreated();
    worldCamera = Camera::GetMain();
    upgradeTimeline->OnStopped.Add(this, [this](Director&) { OnUpgradeCompleted.Raise(); });
    offerFillTimeline->OnStopped.Add(this, [this](Director&) { OnOfferFillCompleted.Raise(); });
}

void TimeMachineStateWorldView::UpdateView(TimeMachineViewDataPointer data) {
    // Compared before the record and the level are replaced, and before UpdateResources resets
    // areVialsCleared. A new offer at the same level then refreshes the vials and the reward
    // without restarting the screen's timelines or the animator. Coming back from a browsed level
    // counts as a change.
    const bool looksTheSame = viewData && !areVialsCleared && displayedLevel == data->CurrentLevel &&
                              viewData->CanUpgrade == data->CanUpgrade;
    viewData = std::move(data);
    displayedLevel = viewData->CurrentLevel;
    SetupTimelines();
    UpdateResources();
    UpdateLevelReward();
    if (looksTheSame)
        return;
    UpdateScreen();
    machineAnimator->SetTrigger(AnimatorId(viewData->CanUpgrade ? "UpgradeIdle" : "Idle"));
    if (viewData->CanUpgrade)
        screenActiveToUpgradableTimeline->Play();
}

// Mutes the tracks of vials whose resource the level doesn't require, and unmutes the others,
// which a previous level may have muted. The graph is rebuilt after the flags are set so that it
// takes them in.
void TimeMachineStateWorldView::SetupTimelines() const {
    for (const Ref<Director>& timeline : vialsTimelines) {
        for (const auto& root : GetTimeline(*timeline).Tracks)
            for (int vial = 0; vial < ResourceList::Count; ++vial)
                if (Track* track = FindTrackOfVial(*root, vial))
                    track->IsMuted = !viewData->IsResourceEnabled(vial);
        timeline->RebuildGraph();
    }
}

void TimeMachineStateWorldView::UpdateScreen() const {
    PlayFromStart(viewData->CanUpgrade ? *screenDisabledToUpgradableTimeline : *screenActiveToDisabledTimeline);
}

// After ClearResources the vials are activated but left empty, and no preview plays:
// OnFillToCurrentSignal and the post-fill signal do that later. The flag is used up here, so the
// next update fills them at once.
void TimeMachineStateWorldView::UpdateResources() {
    const bool areFilledLater = std::exchange(areVialsCleared, false);
    for (int resource = 0; resource < ResourceList::Count; ++resource) {
        TimeMachineVialComponent& vial = *vialComponents.at(resource);
        vial.Reset();
        if (viewData->IsResourceEnabled(resource)) {
            vial.Activate();
            if (!areFilledLater)
                vial.SetCurrentFillAmount(GetShare(resource));
        } else {
            vial.ChangeState(VialState::Deactivated, true);
        }
    }
    if (!areFilledLater)
        UpdateOffer();
}

// The required amount must not be 0, which the loops ensure with IsResourceEnabled. The casts come
// before the division, as whole numbers would give 0 for any unfinished vial. The result isn't
// capped: 90 plus 20 of 100 gives 1.1.
float TimeMachineStateWorldView::GetShare(int resource, int64_t extra) const {
    return static_cast<float>(viewData->CurrentResources[resource] + extra) /
           static_cast<float>(viewData->RequiredResources[resource]);
}

// Previews the vial as it would be with the offer: with 30 of 100 and an offer of 20, up to 0.5.
void TimeMachineStateWorldView::UpdateOffer() {
    if (!viewData || !viewData->Offer.Show)
        return;
    const auto& offer = viewData->Offer;
    vialComponents.at(offer.ResourceIndex)->PlayFillPreview(GetShare(offer.ResourceIndex, offer.Amount));
}

// The configs and the first record may come in either order. UpdateLevelReward shows nothing
// useful until it has both, and each arrival calls it.
void TimeMachineStateWorldView::UpdateRewards(RewardViews configs) {
    rewardViews = std::move(configs);
    UpdateLevelReward();
}

void TimeMachineStateWorldView::UpdateLevelReward() {
    if (!viewData)
        return;
    // Past the end of the list the last reward repeats: with 3 rewards, level 7 uses index 2. An
    // empty list gives -1, which the search rejects before indexing, so the screen's texture is
    // cleared.
    const auto level = std::min<std::ptrdiff_t>(displayedLevel, std::ssize(viewData->Rewards) - 1);
    const auto view = std::ranges::find_if(
        rewardViews, [&](const auto& config) { return level >= 0 && config->Depicts(viewData->Rewards[level]); });
    if (view == rewardViews.end())
        screenComponent->SetTexture(nullptr);
    else if ((*view)->VideoPath.empty())
        screenComponent->SetTexture((*view)->RewardTexture);
    else
        screenComponent->SetVideoSource((*view)->VideoPath);
}

void TimeMachineStateWorldView::SetLevel(int level) {
    if (level == displayedLevel)
        return;
    // A transition that was cut short may not have reached its reward signal, so the reward is set
    // here, while displayedLevel is still the level being left. The new level's reward is not set
    // in this method but by OnScreenChangeRewardSignal.
    if (FinishScreenTimelines())
        UpdateLevelReward();

    displayedLevel = level;
    if (level == viewData->CurrentLevel) {
        ChangeVialsActivation(true);
        UpdateScreen();
    } else if (level > viewData->CurrentLevel) {
        ChangeVialsActivation(false);
        PlayFromStart(*screenActiveToDisabledTimeline);
    } else {
        JumpToEnd(*screenActiveToDisabledTimeline);
    }
    PlayFromStart(*levelChangeTimeline);
}

// Each timeline is asked whether it plays before the jump stops it. All five are jumped, playing
// or not, so that none goes on moving the screen under the next one.
bool TimeMachineStateWorldView::FinishScreenTimelines() const {
    bool wasAnyPlaying = false;
    for (const Ref<Director>& timeline :
         {screenActiveToDisabledTimeline, screenActiveToUpgradableTimeline, screenDisabledToActiveTimeline,
          screenDisabledToUpgradableTimeline, screenUpgradableToDisabledTimeline}) {
        wasAnyPlaying |= timeline->IsPlaying();
        JumpToEnd(*timeline);
    }
    return wasAnyPlaying;
}

// Vials of resources that aren't required are skipped, and so stay deactivated while the others
// switch.
void TimeMachineStateWorldView::ChangeVialsActivation(bool active) const {
    for (int resource = 0; resource < ResourceList::Count; ++resource)
        if (viewData->IsResourceEnabled(resource))
            vialComponents.at(resource)->ChangeState(active ? VialState::Activated : VialState::Deactivated, false);
}

// Empties the vials and leaves a mark for the next UpdateView, which then doesn't fill them and
// treats the look as changed.
void TimeMachineStateWorldView::ClearResources() {
    for (const Ref<TimeMachineVialComponent>& vial : vialComponents) {
        vial->Reset();
        vial->ChangeState(VialState::Deactivated, true);
        vial->SetCurrentFillAmount(0);
    }
    areVialsCleared = true;
}

// Stops the vials' own fills first, so that none goes on during the upgrade.
void TimeMachineStateWorldView::Upgrade() {
    for (const Ref<TimeMachineVialComponent>& vial : vialComponents)
        vial->StopFillTimeline();
    PlayWithSpeed(*upgradeTimeline, UpgradeSpeed);
    upgradeSequenceAudio.Post(GetOwner());
    machineAnimator->SetTrigger("Upgrade");
}

void TimeMachineStateWorldView::FastForwardUpgradeTimeline() {
    if (upgradeTimeline->IsPlaying())
        upgradeTimeline->SetSpeed(HurriedUpgradeSpeed);
}

void TimeMachineStateWorldView::OfferFill() {
    PlayFromStart(*offerFillTimeline);
}

// The vial fills at this signal and not when OfferFill is called. The record must still be the one
// from before the purchase: with the amount already in CurrentResources, adding the same offer
// would count it twice.
void TimeMachineStateWorldView::OnPlayOfferFillVialAnimationSignal() {
    if (!viewData || !viewData->Offer.Show)
        return;
    const auto& offer = viewData->Offer;
    vialComponents.at(offer.ResourceIndex)->PlayFill(GetShare(offer.ResourceIndex, offer.Amount));
}

void TimeMachineStateWorldView::OnFillToCurrentSignal() {
    for (int resource = 0; viewData && resource < ResourceList::Count; ++resource)
        if (viewData->IsResourceEnabled(resource))
            vialComponents.at(resource)->PlayFill(GetShare(resource));
}

// The level is checked when the signal comes, so after quick browsing the latest level decides.
// Other levels keep their disabled screen.
void TimeMachineStateWorldView::OnScreenChangeBackgroundSignal() {
    if (viewData && displayedLevel == viewData->CurrentLevel)
        PlayFromStart(viewData->CanUpgrade ? *screenActiveToUpgradableTimeline : *screenDisabledToActiveTimeline);
}

// Gives a screen point, which the UI view turns into its own space. The index has to be a real
// resource, so the UI view asks only when there is an offer.
Vector3 TimeMachineStateWorldView::GetResourceIconPosition(int index) const {
    return worldCamera->WorldToScreenPoint(resourceIconsTransforms.at(index)->GetPosition());
}

} // namespace Quenlo::Vantrel
