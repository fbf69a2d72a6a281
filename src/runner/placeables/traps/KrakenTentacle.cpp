/*
 * Brings a tentacle up in stages as the player approaches. The controller's stage moves only
 * forward, and with each move it has the view play the matching timeline. Within the view, the end
 * of the rise starts the idle timeline through the director's stop event, so that subscription has
 * to be added and removed with care.
 */
#include "runner/placeables/traps/KrakenTentacle.h"

#include "toolkit/timeline/TimelineDirectorExtensions.h"

namespace Quenlo::Vantrel::Runner {

using namespace Timeline::TimelineDirectorExtensions;

void KrakenTentacleData::Describe(FieldTable<KrakenTentacleData>& table) {
    table.Field("warningDistance", &KrakenTentacleData::WarningDistance);
    table.Field("activationDistance", &KrakenTentacleData::ActivationDistance);
}

void PlaceableKrakenTentacle::Describe(FieldTable<PlaceableKrakenTentacle>& table) {
    table.Field("krakenTentacle", &PlaceableKrakenTentacle::krakenTentacle).Required();
    table.Field("warningEffect", &PlaceableKrakenTentacle::warningEffect).Required();
    table.Field("warningTimeline", &PlaceableKrakenTentacle::warningTimeline).Required();
    table.Field("emergeTimeline", &PlaceableKrakenTentacle::emergeTimeline).Required();
    table.Field("idleTimeline", &PlaceableKrakenTentacle::idleTimeline).Required();
}

void PlaceableKrakenTentacle::OnSpawn() {
    // Has to precede the stops below: stopping a rise that is still under way would otherwise call
    // `OnEmergeComplete`, which could start the idle timeline on a fresh spawn.
    emergeTimeline->OnStopped.RemoveAll(this);
    for (const auto& timeline : {warningTimeline, emergeTimeline, idleTimeline})
        timeline->Stop();
    krakenTentacle->SetActive(false);
    warningEffect->SetActive(false);
}

void PlaceableKrakenTentacle::ActivateWarning() {
    PlayFromStart(*warningTimeline);
}

void PlaceableKrakenTentacle::ActivateKrakenTentacle() {
    // Undoes the hiding done in `OnSpawn`, before the rise begins to play.
    krakenTentacle->SetActive(true);
    PlayFromStart(*emergeTimeline);
    // Subscribed after the start, so that a stop raised while the timeline is being restarted is
    // not taken for the end of the rise.
    emergeTimeline->OnStopped.Add(this, &PlaceableKrakenTentacle::OnEmergeComplete);
}

void PlaceableKrakenTentacle::OnEmergeComplete(Engine::Director&) {
    // The subscription serves one rise; left in place, it would be doubled by the next.
    emergeTimeline->OnStopped.RemoveAll(this);
    // Going back to the pool halfway up stops the rise too.
    if (GetOwner().IsActiveInHierarchy())
        PlayFromStart(*idleTimeline);
}

void KrakenTentacleController::OnUpdate(float) {
    // The rise is tested before the warning. With distances of 40 and 20, a player at 30 gets the
    // warning and at 20 the rise; one first seen at 15 goes straight to `Risen`, which rules the
    // warning out for good.
    if (stage != Stage::Risen && IsPlayerWithin(data->ActivationDistance)) {
        stage = Stage::Risen;
        view->ActivateKrakenTentacle();
    } else if (stage == Stage::Hidden && IsPlayerWithin(data->WarningDistance)) {
        stage = Stage::Warning;
        view->ActivateWarning();
    }
}

} // namespace Quenlo::Vantrel::Runner
