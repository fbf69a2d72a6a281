/*
 * Takes a column trap from standing to falling to broken, with no way back within one controller.
 * The controller watches the distance and then the fall timeline, and at each change of stage
 * tells the view which objects to show and which timelines to play. OnSpawn restores the standing
 * look, so that a view spawned again starts with its column whole.
 */
#include "runner/placeables/traps/PusherRaccoon.h"

#include "toolkit/simple_timeline/SimpleTimeline.h"

namespace Quenlo::Vantrel::Runner {

void PusherRaccoonData::Describe(FieldTable<PusherRaccoonData>& table) {
    table.Field("activationDistance", &PusherRaccoonData::ActivationDistance);
    table.Field("destroyBlocks", &PusherRaccoonData::DestroyBlocks);
}

void PlaceablePusherRaccoon::Describe(FieldTable<PlaceablePusherRaccoon>& table) {
    table.Field("activationOffset", &PlaceablePusherRaccoon::ActivationOffset);
    table.Field("columnFragments", &PlaceablePusherRaccoon::columnFragments);
    table.Field("fragmentWhole", &PlaceablePusherRaccoon::fragmentWhole);
    table.Field("breakSimpleTimelines", &PlaceablePusherRaccoon::breakSimpleTimelines);
    table.Field("column", &PlaceablePusherRaccoon::column).Required();
    table.Field("fallSimpleTimeline", &PlaceablePusherRaccoon::fallSimpleTimeline).Required();
    table.Field("idleSimpleTimeline", &PlaceablePusherRaccoon::idleSimpleTimeline).Required();
}

void PlaceablePusherRaccoon::OnSpawn() {
    // The lists run in parallel and columnFragments sets the count, so a shorter companion list
    // makes at() throw.
    for (size_t index = 0; index < columnFragments.size(); ++index) {
        breakSimpleTimelines.at(index)->Stop();
        columnFragments[index]->SetActive(false);
        fragmentWhole.at(index)->SetActive(false);
    }
    column->SetActive(true);
    fallSimpleTimeline->Stop();
    idleSimpleTimeline->Play();
}

void PlaceablePusherRaccoon::PushColumn() {
    idleSimpleTimeline->Stop();
    fallSimpleTimeline->Play();
}

bool PlaceablePusherRaccoon::IsFalling() const {
    return fallSimpleTimeline->IsPlaying();
}

void PlaceablePusherRaccoon::DisplayFragments() {
    for (size_t index = 0; index < columnFragments.size(); ++index) {
        // There are three flags, so a fourth fragment would throw here. With true, false, false,
        // the first fragment plays its break timeline and the other two keep their whole part
        // standing.
        const bool shatters = Data.DestroyBlocks.at(index);
        columnFragments[index]->SetActive(true);
        fragmentWhole.at(index)->SetActive(!shatters);
        if (shatters)
            breakSimpleTimelines.at(index)->Play();
    }
    column->SetActive(false);
}

void PusherRaccoonController::OnUpdate(float) {
    // A push and the first look at its fall never share an update, because of the else below. The
    // column breaks once the fall timeline stops playing.
    if (stage == Stage::Standing && IsPlayerWithin(data->ActivationDistance + view->ActivationOffset)) {
        stage = Stage::Falling;
        view->PushColumn();
    } else if (stage == Stage::Falling && !view->IsFalling()) {
        stage = Stage::Broken;
        view->DisplayFragments();
    }
}

} // namespace Quenlo::Vantrel::Runner
