/*
 * Runs a barrel that comes in two kinds, chosen by one data flag. The usual kind idles closed,
 * opens when the player comes within the activation distance, and on contact splashes and pushes
 * the runner sideways. The other idles open, closes on approach and admits no visitor. The
 * controller decides when something happens, and the view picks the timeline that suits the kind.
 */
#include "runner/placeables/traps/GrapeBarrel.h"

#include "runner/characters/controller/CharacterRunnerController.h"
#include "runner/characters/controller/TrackPushes.h"
#include "runner/game_path/Lanes.h"
#include "toolkit/timeline/TimelineDirectorExtensions.h"

namespace Quenlo::Vantrel::Runner {

using namespace Timeline::TimelineDirectorExtensions;

void GrapeBarrelData::Describe(FieldTable<GrapeBarrelData>& table) {
    table.Field("activationDistance", &GrapeBarrelData::ActivationDistance);
    table.Field("hideWhenPlayerIsClose", &GrapeBarrelData::HideWhenPlayerIsClose);
}

void PlaceableGrapeBarrel::Describe(FieldTable<PlaceableGrapeBarrel>& table) {
    table.Field("closedIdleTimeline", &PlaceableGrapeBarrel::closedIdleTimeline).Required();
    table.Field("openTimeline", &PlaceableGrapeBarrel::openTimeline).Required();
    table.Field("openIdleTimeline", &PlaceableGrapeBarrel::openIdleTimeline).Required();
    table.Field("closeTimeline", &PlaceableGrapeBarrel::closeTimeline).Required();
    table.Field("splashTimeline", &PlaceableGrapeBarrel::splashTimeline).Required();
    table.Method("TriggerSplash", &PlaceableGrapeBarrel::TriggerSplash);
}

void PlaceableGrapeBarrel::OnSpawn() {
    // A barrel that is spawned again may have been left in the middle of a timeline, so all five
    // are reset before the idle one starts.
    for (const auto& timeline : {closedIdleTimeline, openTimeline, openIdleTimeline, closeTimeline, splashTimeline})
        StopAndReset(*timeline);
    PlayIdle();
}

void PlaceableGrapeBarrel::PlayIdle() {
    PlayFromStart(GetIdleTimeline());
}

void PlaceableGrapeBarrel::ActivatePusher() {
    // The idle timeline gives way first, so that the two do not move the barrel at the same time.
    // The pairs are open idle with close, and closed idle with open.
    StopAndReset(GetIdleTimeline());
    PlayFromStart(Data.HideWhenPlayerIsClose ? *closeTimeline : *openTimeline);
}

void PlaceableGrapeBarrel::TriggerSplash() {
    PlayFromStart(*splashTimeline);
}

bool PlaceableGrapeBarrel::Admits(const Engine::BoxCollider& visitor) const {
    // Refusing the visitor here keeps the trigger from firing, so neither the splash nor the push
    // follows.
    return !Data.HideWhenPlayerIsClose && PlaceableTrigger::Admits(visitor);
}

Engine::Director& PlaceableGrapeBarrel::GetIdleTimeline() const {
    return Data.HideWhenPlayerIsClose ? *openIdleTimeline : *closedIdleTimeline;
}

void GrapeBarrelController::OnUpdate(float) {
    if (!vfxActivated && IsPlayerWithin(data->ActivationDistance)) {
        // Without this flag the opening would start afresh on each update while the player is
        // near.
        vfxActivated = true;
        view->ActivatePusher();
    }
}

void GrapeBarrelController::Fire(Engine::SceneObject&) {
    view->TriggerSplash();
    // The barrel's own side is passed on, not the side to land on. A local x of -2 gives the left
    // and 2 the right; exactly 0 counts as right.
    const int side = GetViewObject().GetLocalPosition().x < 0 ? Lanes::Left : Lanes::Right;
    CharacterController->OnPushForcedLaneSwitchCollision({.GrapeBarrelPosition = side});
}

} // namespace Quenlo::Vantrel::Runner
