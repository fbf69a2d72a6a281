/*
 * Runs the flight of the offer's own key counter to the header's. AimKeyAt has to come first,
 * since it sets the header and the target that PlayKeyToHeaderAnimation relies on.
 * LandKeyOnArrival then waits for the timeline to stop, puts the counter back and raises the key
 * event. The stored parent doubles as the sign that a flight is on.
 */
#include "screens/loot_boxes/KeyedLootBoxOfferUiView.h"

#include "engine/scene/SceneObject.h"
#include "toolkit/timeline/TimelineDirectorExtensions.h"
#include "toolkit/timeline/motion/PositionClips.h"
#include "toolkit/widgets/HudCurrency.h"
#include "toolkit/widgets/buttons/ButtonComponent.h"

namespace Quenlo::Vantrel {

using namespace Engine;
using namespace Timeline::TimelineDirectorExtensions;

void KeyedLootBoxOfferUiView::Describe(FieldTable<KeyedLootBoxOfferUiView>& table) {
    using View = KeyedLootBoxOfferUiView;
    table.Field("openButton", &View::openButton).Required();
    table.Field("keysCurrency", &View::keysCurrency).Required();
    table.Field("openButtonShowTimeline", &View::openButtonShowTimeline).Required();
    table.Field("keyToHeaderTimeline", &View::keyToHeaderTimeline).Required();
}

void KeyedLootBoxOfferUiView::ListenForKey(const Callback<>& onKeyReceived) {
    if (!onKeyReceived)
        return;
    // Removing first keeps a single registration when the same callback is passed again.
    OnKeyReceivedAnimationCompleted.Remove(onKeyReceived);
    OnKeyReceivedAnimationCompleted.Add(onKeyReceived);
}

void KeyedLootBoxOfferUiView::AimKeyAt(const Ref<SceneObject>& headerCounter) {
    header = headerCounter->GetComponent<HudCurrency>();
    SetBinding(*keyToHeaderTimeline, "HeaderKey", headerCounter);
    GetClip<Timeline::PositionTweenClip>(*keyToHeaderTimeline, "TweenPosition", "PositionTweenClip")->To = {
        .Target = header->GetCurrencyTextTransform()};
    keyToHeaderTimeline->RebuildGraph();
}

void KeyedLootBoxOfferUiView::PlayKeyToHeaderAnimation() {
    // The header shows the key from the start of the flight, the offer's own counter only on
    // landing.
    header->SetCurrency(1);

    // Out of the list's content and its viewport, which would clip it.
    SceneObject& key = keysCurrency->GetOwner();
    flyingKeyHome = key.GetParent();
    key.SetParent(GetOwner().GetParent()->GetParent()->GetParent(), Keep::WorldPose);
    key.SetAsLastSibling();
    PlayFromStart(*keyToHeaderTimeline);
    PlayFromStart(*openButtonShowTimeline);
}

void KeyedLootBoxOfferUiView::LandKeyOnArrival() {
    if (keyToHeaderTimeline->IsPlaying())
        return;
    // Emptying flyingKeyHome ends the flight; otherwise IsKeyFlying would stay true.
    keysCurrency->GetOwner().SetParent(std::exchange(flyingKeyHome, nullptr), Keep::WorldPose);
    keysCurrency->SetCurrency(1);
    // Stopped before the event is raised, so a new time set by a listener is not overwritten.
    countdown.SetFreeKeyTime(DateTime::MinValue());
    PlayKeyReceivedAnimation();
}

} // namespace Quenlo::Vantrel
