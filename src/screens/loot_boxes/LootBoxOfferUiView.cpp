/*
 * Plays an offer's intro and outro timelines from the start, and registers its fields and one
 * method by name.
 */
#include "screens/loot_boxes/LootBoxOfferUiView.h"

#include "toolkit/timeline/TimelineDirectorExtensions.h"
#include "toolkit/widgets/graphics/MeshEffects.h"

namespace Quenlo::Vantrel {

using Timeline::TimelineDirectorExtensions::PlayFromStart;

void LootBoxOfferUiView::Describe(FieldTable<LootBoxOfferUiView>& table) {
    table.Field("background", &LootBoxOfferUiView::Background);
    // Neither timeline is marked as required, which is why both play methods test for null first.
    table.Field("introTimeline", &LootBoxOfferUiView::introTimeline);
    table.Field("outroTimeline", &LootBoxOfferUiView::outroTimeline);
    // Calling this by its registered name raises OnKeyReceivedAnimationCompleted.
    table.Method("PlayKeyReceivedAnimation", &LootBoxOfferUiView::PlayKeyReceivedAnimation);
}

void LootBoxOfferUiView::PlayIntroAnimation() {
    if (introTimeline)
        PlayFromStart(*introTimeline);
}

void LootBoxOfferUiView::PlayOutroAnimation() {
    if (outroTimeline)
        PlayFromStart(*outroTimeline);
}

} // namespace Quenlo::Vantrel
