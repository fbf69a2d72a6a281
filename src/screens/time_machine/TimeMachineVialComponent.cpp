/*
 * Drives one vial through two material floats and a set of timelines. Amounts come in as shares of
 * the requirement and are cut to tenths by `GetFill` on their way to a material or the fill clip,
 * while the fields keep the finer values. A fill runs from `PlayFill` or `PlayFillLootBoxReward`
 * through `UpdateFillTimeline`, which aims the clip, to `TryStartFillTimeline`, and the stop
 * handler set in `WhenCreated` then writes `fillTarget` to the liquid. Whether the vial is active
 * is tracked apart from this, in `ChangeState`.
 */
#include "screens/time_machine/TimeMachineVialComponent.h"

#include "engine/render/MeshRenderer.h"
#include "engine/render/assets/Material.h"
#include "engine/scene/SceneObject.h"
#include "toolkit/timeline/TimelineDirectorExtensions.h"
#include "toolkit/timeline/looks/ShaderPropertyClip.h"

#include <algorithm>
#include <cmath>

namespace Quenlo::Vantrel {

using namespace Engine;
using namespace Timeline::TimelineDirectorExtensions;

namespace {

// The id is built on the first call, not at program start, and then shared by all vials.
const PropertyId& FillAmountProperty() {
    static const PropertyId Id = "_FillAmount";
    return Id;
}

/// How much the liquid is stirred up.
const PropertyId& GoingInProperty() {
    static const PropertyId Id = "_GoingIN";
    return Id;
}

} // namespace

void TimeMachineVialComponent::Describe(FieldTable<TimeMachineVialComponent>& table) {
    using Vial = TimeMachineVialComponent;
    table.Field("activateTimeline", &Vial::activateTimeline).Required();
    table.Field("deactivateTimeline", &Vial::deactivateTimeline).Required();
    table.Field("fillTimeline", &Vial::fillTimeline).Required();
    table.Field("filledToEndTimeline", &Vial::filledToEndTimeline).Required();
    table.Field("fillIdleTimeline", &Vial::fillIdleTimeline).Required();
    table.Field("endGlowTimeline", &Vial::endGlowTimeline).Required();
    table.Field("liquidFillCurrentMesh", &Vial::liquidFillCurrentMesh).Required();
    table.Field("liquidFillPreviewMesh", &Vial::liquidFillPreviewMesh).Required();
    table.Field("checkmarkObject", &Vial::checkmarkObject).Required();
    table.Field("resourceFlyInLocator", &Vial::ResourceFlyInLocator).Required();
    table.Method("ShowPreviewFill", &Vial::ShowPreviewFill);
    table.Method("HidePreviewFill", &Vial::HidePreviewFill);
    table.Method("ShowCheckmark", &Vial::ShowCheckmark);
    table.Method("PlayActivate", &Vial::PlayActivate);
    table.Method("PlayDeactivate", &Vial::PlayDeactivate);
    table.Method("TryStartFillTimeline", &Vial::TryStartFillTimeline);
    table.Method("StopFillTimeline", &Vial::StopFillTimeline);
}

// Cuts down instead of rounding: 0.99 shows as 0.9, not as full. An amount of 0.04 gives
// trunc(0.4) = 0, which is lifted to 1 and so shows as 0.1. Nothing caps the result, so 1.25 gives
// 1.2.
float TimeMachineVialComponent::GetFill(float amount) {
    constexpr float Steps = 10;
    return amount <= 0 ? 0 : std::max(std::trunc(amount * Steps), 1.0f) / Steps;
}

void TimeMachineVialComponent::WhenCreated() {
    activateTimeline->OnPlayed.Add(this, [this](Director&) { currentState = State::Activated; });
    deactivateTimeline->OnPlayed.Add(this, [this](Director&) { currentState = State::Deactivated; });
    // Reads `fillTarget` when the fill stops, not when it starts. `UpdateFillTimeline` therefore
    // stops the old fill before it stores a new target.
    fillTimeline->OnStopped.Add(this, [this](Director&) { ShowLiquid(fillTarget); });
}

// The stored amounts and `currentState` are kept, so a later change to the state the vial already
// has still does nothing.
void TimeMachineVialComponent::Reset() {
    liquidFillCurrentMesh->GetOwnMaterial()->SetFloat(GoingInProperty(), 0);
    HidePreviewFill();
    ShowCheckmark(false);
}

void TimeMachineVialComponent::Activate() {
    GetOwner().SetActive(true);
    ChangeState(State::Activated, true);
}

void TimeMachineVialComponent::Deactivate(bool hide) {
    // Done outside `ChangeState`, which returns early for a vial that is already deactivated and
    // would leave it visible.
    if (hide)
        GetOwner().SetActive(false);
    ChangeState(State::Deactivated, true);
}

Director& TimeMachineVialComponent::GetStateTimeline(State state) const {
    return state == State::Activated ? *activateTimeline : *deactivateTimeline;
}

void TimeMachineVialComponent::ChangeState(State newState, bool instant) {
    // An empty `currentState` equals neither state, so the first call goes through.
    if (newState == currentState)
        return;
    double startTime = 0;
    if (currentState) {
        Director& previous = GetStateTimeline(*currentState);
        // With an activation of 2 seconds stopped at 0.5, the deactivation starts at 1.5 and has
        // only 0.5 left to undo. A timeline that is no longer playing leaves the start at 0.
        if (previous.IsPlaying())
            startTime = previous.GetDuration() - previous.GetTime();
        previous.Stop();
    }

    currentState = newState;
    Director& next = GetStateTimeline(newState);
    // An instant change evaluates the timeline once at its very end, which gives the final pose
    // without playing it.
    next.SetInitialTime(instant ? next.GetDuration() : startTime);
    if (instant)
        next.Evaluate();
    else
        next.Play();
}

void TimeMachineVialComponent::FastForwardActiveTimeline() {
    if (!currentState)
        return;
    Director& timeline = GetStateTimeline(*currentState);
    timeline.SetTime(timeline.GetDuration());
    timeline.Evaluate();
}

void TimeMachineVialComponent::ShowLiquid(float amount) {
    Material& liquid = *liquidFillCurrentMesh->GetOwnMaterial();
    liquid.SetFloat(GoingInProperty(), 0);
    liquid.SetFloat(FillAmountProperty(), GetFill(amount));
}

void TimeMachineVialComponent::SetCurrentFillAmount(float amount) {
    // Stopping writes the old `fillTarget` to the liquid, so it has to come before `ShowLiquid`,
    // whose value must be the last one written.
    StopFillTimeline();
    currentAmount = amount;
    fillTarget = amount;
    ShowLiquid(amount);
    ShowCheckmark(amount >= 1);
}

void TimeMachineVialComponent::SetFillPreviewAmount(float amount) {
    previewAmount = amount;
    liquidFillPreviewMesh->GetOwnMaterial()->SetFloat(FillAmountProperty(), GetFill(amount));
}

void TimeMachineVialComponent::PlayFillPreview(float amount) {
    SetFillPreviewAmount(amount);
    ShowPreviewFill();
}

void TimeMachineVialComponent::ShowPreviewFill() {
    liquidFillPreviewMesh->GetOwner().SetActive(true);
    fillIdleTimeline->Play();
}

void TimeMachineVialComponent::HidePreviewFill() {
    liquidFillPreviewMesh->GetOwner().SetActive(false);
    fillIdleTimeline->Stop();
}

void TimeMachineVialComponent::ShowCheckmark(bool show) {
    checkmarkObject->SetActive(show);
}

void TimeMachineVialComponent::PlayFill(float amount) {
    const bool rises = UpdateFillTimeline(amount);
    ShowCheckmark(amount >= 1);
    // Unlike `PlayFillLootBoxReward`, this celebrates even if the vial was full already.
    if (amount >= 1)
        filledToEndTimeline->Play();
    if (rises) {
        TryStartFillTimeline();
        // The new amount counts as held while the liquid is still rising. After a fill from 0.3 to
        // 0.7, a call with 0.5 is no rise, even halfway through.
        currentAmount = fillTarget;
    }
}

void TimeMachineVialComponent::PlayFillLootBoxReward(float amount) {
    if (amount >= 1 && currentAmount < 1)
        filledToEndTimeline->Play();
    if (UpdateFillTimeline(amount))
        TryStartFillTimeline();
}

bool TimeMachineVialComponent::UpdateFillTimeline(float amount) {
    const float capped = std::min(amount, 1.0f);
    // Capping comes first, so a full vial is not filled again: 1.3 becomes 1, which is no more
    // than the 1 it holds.
    if (capped <= currentAmount)
        return false;
    StopFillTimeline();
    fillTarget = capped;

    // All vials share the clip, so the graph must take its copy now.
    auto& clip = *GetClip<Timeline::ShaderPropertyClip>(*fillTimeline, "LiquidFillCurrentTrack", "ShaderPropertyClip");
    // A rise within one tenth still plays: from 0.42 to 0.47 both ends become 0.4, and the level
    // stays where it is.
    clip.FromTrackFloat = GetFill(currentAmount);
    clip.TrackFloat = GetFill(capped);
    fillTimeline->RebuildGraph();
    return true;
}

void TimeMachineVialComponent::TryStartFillTimeline() {
    PlayFromStart(*fillTimeline);
}

void TimeMachineVialComponent::StopFillTimeline() {
    // Stopped midway, it would leave the vial squashed.
    if (fillTimeline->IsPlaying()) {
        fillTimeline->SetTime(fillTimeline->GetDuration());
        fillTimeline->Evaluate();
    }
    fillTimeline->Stop();
}

float TimeMachineVialComponent::GetFillToEndTimelineDuration(float timelineSpeed) const {
    // Ask before `PlayFill`: once that has filled the vial, `currentAmount` is 1 and the answer is
    // 0.
    if (previewAmount < 1 || currentAmount >= 1)
        return 0;
    return static_cast<float>(filledToEndTimeline->GetDuration()) * timelineSpeed;
}

float TimeMachineVialComponent::PlayEndGlowTimeline() {
    endGlowTimeline->Play();
    return static_cast<float>(endGlowTimeline->GetDuration());
}

} // namespace Quenlo::Vantrel
