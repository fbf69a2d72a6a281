/*
 * Moves line points with child objects, flies an object to a target by timeline, and passes the
 * frame time to a callback. The line component keeps a list of position objects and, when
 * following is on, copies their local positions into the renderer late in the frame. The flight
 * shows its object, plays from the start, and on the timeline's stop hides the object and reports
 * completion.
 */
#include "toolkit/effects/EffectHelpers.h"

#include "engine/effects/Ribbons.h"
#include "engine/scene/Time.h"
#include "toolkit/timeline/TimelineDirectorExtensions.h"

#include <fmt/format.h>

namespace Quenlo::Vantrel {

using namespace Engine;

void LineRendererExtensionComponent::Describe(FieldTable<LineRendererExtensionComponent>& table) {
    table.Field("positions", &LineRendererExtensionComponent::positions);
    table.Field("lineRendererFollowsTransforms", &LineRendererExtensionComponent::lineRendererFollowsTransforms);
}

void LineRendererExtensionComponent::CopyPositionsFromLineRenderer() {
    ClearPositions();
    for (const Vector3& point : lineRenderer->Points)
        AddPosition(point);
}

void LineRendererExtensionComponent::ClearPositions() {
    positions.clear();
    // Works on a copy, since destroying a child at once changes the list being walked. Every child
    // goes, not just those made by `AddPosition`.
    for (const Ref<SceneObject>& child : GetOwner().CopyChildren())
        DestroyImmediate(child);
}

void LineRendererExtensionComponent::AddPosition(const Vector3& localPosition) {
    positions.push_back(SceneObject::Create(fmt::format("Position {}", positions.size()), GetOwner()));
    positions.back()->SetLocalPosition(localPosition);
}

void LineRendererExtensionComponent::WhenCreated() {
    lineRenderer = GetOwner().GetComponent<LineRenderer>();
}

// After animators and timelines, or the line would be a frame behind what holds it.
void LineRendererExtensionComponent::LateUpdate() {
    if (!lineRendererFollowsTransforms)
        return;
    std::vector<Vector3>& points = lineRenderer->Points;
    // The line only grows: with 5 points and 3 positions, the last 2 points stay where they are.
    points.resize(std::max(points.size(), positions.size()));
    for (size_t index = 0; index < positions.size(); ++index)
        points[index] = positions[index]->GetLocalPosition();
}

void CollectAnimationComponent::Describe(FieldTable<CollectAnimationComponent>& table) {
    table.Field("timeline", &CollectAnimationComponent::Timeline).Required();
    table.Field("targetPosition", &CollectAnimationComponent::TargetPosition).Required();
    table.Field("targetPositionOffset", &CollectAnimationComponent::TargetPositionOffset);
}

void CollectAnimationComponent::Play(const std::optional<Vector3>& start, const Vector3& target) {
    // A flight that is cut short must not hide the object and complete in the middle of this call.
    Timeline->OnStopped.Remove(this, &CollectAnimationComponent::HandleStopped);
    Timeline->Stop();

    // Must be set before the object is shown, which may create this component and would otherwise
    // hide it again.
    wasPlayed = true;
    if (start)
        GetOwner().SetPosition(*start);
    GetOwner().SetActive(true);
    TargetPosition->SetPosition(target);
    // Added after the world position is set, so the offset counts in the parent's local space.
    TargetPosition->SetLocalPosition(TargetPosition->GetLocalPosition() + TargetPositionOffset);
    Quenlo::Timeline::TimelineDirectorExtensions::PlayFromStart(*Timeline);
    Timeline->OnStopped.Add(this, &CollectAnimationComponent::HandleStopped);
}

void CollectAnimationComponent::WhenCreated() {
    // An object that was inactive from the outset is only created when `Play` shows it.
    if (!wasPlayed)
        GetOwner().SetActive(false);
}

void CollectAnimationComponent::HandleStopped(Director&) {
    // Hidden before listeners hear of it, so one that calls `Play` again leaves the object
    // visible.
    GetOwner().SetActive(false);
    OnCompleted.Raise();
}

void UpdaterComponent::Update() {
    OnUpdate(Time::GetDeltaTime());
}

} // namespace Quenlo::Vantrel
