/*
 * Shows the two parts of a tutorial hint: a hand placed on the canvas, and an overlay that lifts
 * one object above itself. For the hand, Show stores the request, turns its pixel positions into
 * anchor positions and plays the click or swipe timeline, and Update places the anchors again when
 * the canvas changes its size. The overlay remembers where the lifted object came from, so that
 * Reparent can undo the lift.
 */
#include "screen_base/hints/TutorialViews.h"

#include "core/math/Rotations.h"
#include "engine/ui/canvas/Canvas.h"
#include "engine/ui/graphics/Graphic.h"
#include "toolkit/timeline/TimelineDirectorExtensions.h"

namespace Quenlo::Vantrel {

using namespace Engine;
using namespace Timeline::TimelineDirectorExtensions;

namespace {

void PlaceAnchor(SceneObject& anchor, const TutorialHandPoint& point, Vector2 offset) {
    // The parent turns pixels into its own units, and the offset is added after that, so it scales
    // with the canvas. Under a parent at the origin with scale 2, pixel 200 becomes 100, and an
    // offset of 10 makes it 110, which is 20 pixels further on the screen.
    const Vector2 onCanvas = anchor.GetParent()->InverseTransformPoint(Vector3(point.GetPosition(), 0));
    anchor.SetLocalPosition(Vector3(onCanvas + offset, 0));
    anchor.SetLocalRotation(point.GetRotation());
}

} // namespace

Vector2 TutorialHandPoint::GetPosition() const {
    // The holder's own canvas does the conversion, even an inactive one, so the holder must sit
    // under a canvas.
    if (TransformHolder)
        return TransformHolder->GetComponentInParent<Canvas>(Include::Inactive)
            ->WorldToScreenPoint(TransformHolder->GetPosition());
    return FindPosition ? FindPosition() : Vector2();
}

Quaternion TutorialHandPoint::GetRotation() const {
    return Rotation.value_or(TransformHolder ? TransformHolder->GetRotation() : Quaternion());
}

void TutorialHandUiView::Describe(FieldTable<TutorialHandUiView>& table) {
    using View = TutorialHandUiView;
    table.Field("clickHintTimeline", &View::clickHintTimeline).Required();
    table.Field("swipeHintTimeline", &View::swipeHintTimeline).Required();
    table.Field("startTransform", &View::startTransform).Required();
    table.Field("endTransform", &View::endTransform).Required();
    table.Field("imageHand", &View::imageHand).Required();
}

// The turn about z raises the hand from the bottom to the top, and the half turn about y swaps
// right and left. The top left takes both, and the bottom right, as drawn, neither.
Quaternion TutorialHandUiView::PointFromToRotation(PointFrom pointFrom) {
    constexpr float FromAbove = 75;
    constexpr float Mirrored = 180;
    switch (pointFrom) {
    case PointFrom::TopRight:
        return FromEuler({0, 0, FromAbove});
    case PointFrom::TopLeft:
        return FromEuler({0, Mirrored, FromAbove});
    case PointFrom::BottomLeft:
        return FromEuler({0, Mirrored, 0});
    case PointFrom::BottomRight:
        return {};
    }
    throw ArgumentOutOfRangeException("pointFrom");
}

void TutorialHandUiView::SetVisible(bool visible) {
    // Deactivation stops the timelines, which gives the tapped object its size back.
    GetOwner().SetActive(visible);
    // Runs on hiding too, so the hand is opaque again whatever alpha it was left with.
    imageHand->SetAlpha(1);
}

void TutorialHandUiView::PlaceAnchors() {
    PlaceAnchor(*startTransform, hint.Start, hint.Offset);
    PlaceAnchor(*endTransform, hint.End, hint.Offset);
    canvasSize = GetCanvasSize();
}

Vector2 TutorialHandUiView::GetCanvasSize() const {
    return GetOwner().GetComponent<RectTransform>()->GetSize();
}

void TutorialHandUiView::Update() {
    // The stored hint still has the points and the offset, so both anchors can be worked out
    // afresh for the new size.
    if (GetCanvasSize() != canvasSize)
        PlaceAnchors();
}

void TutorialHandUiView::Show(const TutorialHandViewData& data) {
    hint = data;
    SetVisible(true);
    PlaceAnchors();
    // Renewed for every hint, also for a swipe or a point without a holder, so the click timeline
    // does not keep the target of an earlier one.
    SetBinding(*clickHintTimeline, "ScaleButton", hint.End.TransformHolder);
    Director& director =
        hint.AnimationType == TutorialHandAnimationType::Click ? *clickHintTimeline : *swipeHintTimeline;
    PlayFromStart(director, true);
    // Applies the first frame now, so the hand is not seen in the pose it was left in.
    director.Evaluate();
}

void TutorialBackgroundOverlayUiView::Describe(FieldTable<TutorialBackgroundOverlayUiView>& table) {
    using View = TutorialBackgroundOverlayUiView;
    table.Field("transitionOverlayTimeline", &View::transitionOverlayTimeline).Required();
    table.Field("reversedTransitionOverlayTimeline", &View::reversedTransitionOverlayTimeline).Required();
}

void TutorialBackgroundOverlayUiView::SetVisible(bool visible) {
    GetOwner().SetActive(visible);
}

void TutorialBackgroundOverlayUiView::PlayTransition() {
    // Stopped first, so that the two timelines do not drive the overlay at the same time.
    reversedTransitionOverlayTimeline->Stop();
    PlayFromStart(*transitionOverlayTimeline);
    transitionOverlayTimeline->Evaluate();
}

// Does nothing while the overlay is hidden. It neither hides the overlay at the end nor returns
// the lifted object, which is left to HideOverlay.
void TutorialBackgroundOverlayUiView::PlayReversedTransition() {
    if (!GetOwner().IsActiveSelf())
        return;
    transitionOverlayTimeline->Stop();
    PlayFromStart(*reversedTransitionOverlayTimeline);
}

void TutorialBackgroundOverlayUiView::AddOverlayBelowObject(SceneObject& object) {
    // Lifted twice over, an object would take the overlay for its home, and be hidden with it for good.
    Reparent();
    // The home is noted before SetParent, which changes the parent, the index and the local
    // position.
    objectToReparent = object;
    previousParent = object.GetParent();
    previousLocalPosition = object.GetLocalPosition();
    previousSiblingIndex = object.GetSiblingIndex();
    object.SetParent(GetOwner(), Keep::WorldPose);
}

void TutorialBackgroundOverlayUiView::Reparent() {
    // Emptied at once, so a second call finds nothing to return.
    const Ref<SceneObject> lifted = std::exchange(objectToReparent, nullptr);
    if (!lifted || !previousParent)
        return;
    // The parent comes first, since the index and the local position count relative to it. The
    // stored position then replaces the one that resulted from keeping the world pose.
    lifted->SetParent(previousParent, Keep::WorldPose);
    lifted->SetSiblingIndex(previousSiblingIndex);
    lifted->SetLocalPosition(previousLocalPosition);
}

} // namespace Quenlo::Vantrel
