/*
 * Drives props that pay gold when they break, either on contact or through a neighbour's chain
 * reaction. Updates watch for the character coming into projectile range in the same lane, which
 * marks this breakable as the target and mutes those beside it. Breakables reach each other only
 * through run events that carry a lane and a distance from the player, and each receiver judges
 * for itself whether it is near enough.
 */
#include "runner/placeables/props/Breakable.h"

#include "model/config/remote/ConfigurationProvider.h"
#include "model/logic/IContext.h"
#include "runner/characters/controller/CharacterRunnerController.h"
#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/world/RunnerStateUiView.h"
#include "runner/world/projectiles/ProjectileSystemController.h"
#include "toolkit/timeline/TimelineDirectorExtensions.h"

namespace Quenlo::Vantrel::Runner {

void PlaceableBreakableData::Describe(FieldTable<PlaceableBreakableData>& table) {
    table.Field("projectileMinDistance", &PlaceableBreakableData::ProjectileMinDistance);
    table.Field("projectileMaxDistance", &PlaceableBreakableData::ProjectileMaxDistance);
}

void PlaceableBreakable::Describe(FieldTable<PlaceableBreakable>& table) {
    table.Field("idleTimeline", &PlaceableBreakable::idleTimeline).Required();
    table.Field("breakTimeline", &PlaceableBreakable::breakTimeline);
}

void PlaceableBreakable::Restart() {
    idleTimeline->Play();
}

void PlaceableBreakable::BreakPlaceable() {
    // Without a break timeline the idle one plays on, but the controller still pays and passes the
    // reaction on.
    if (!breakTimeline)
        return;
    idleTimeline->Stop();
    breakTimeline->Play();
}

void BreakableController::OnEnter() {
    const auto& reward = RunnerModel->Context.GetConfigurationProvider().GameExtConfiguration.BreakableReward;
    // The fraction is cut off, so 12.9 pays 12, and a missing reward pays 0.
    rewardAmount = reward ? static_cast<int>(reward->Value) : 0;
    view->Restart();
    ListenToRun(&BreakableController::OnRunnerEvent);
    Listen(view, &PlaceableBreakable::OnPlayerCollision, &BreakableController::OnPlayerCollision);
}

void BreakableController::OnUpdate(float) {
    if (RunnerModel->PathFollower.Lane != GetPathFollower().Lane)
        return;
    const std::optional<float> distance = GetDistanceFromPlayer();
    // Both limits are excluded, so the default pair of zeros matches no distance.
    if (distance && *distance > data->ProjectileMinDistance && *distance < data->ProjectileMaxDistance)
        OnProjectileDistance();
}

void BreakableController::OnProjectileDistance() {
    const Ref<ProjectileSystemController>& projectiles = CharacterController->ProjectileSystemController;
    // A target is chosen only once, and not while a projectile is loaded. A missing projectile
    // system does not prevent the choice.
    if (shootAt || muted || (projectiles && projectiles->IsProjectileLoaded()))
        return;
    // The flag must be set before the message goes out. Should the message come back to its
    // sender, IsNextTo would find a difference of 0, and only this flag would keep it from muting
    // itself.
    shootAt = true;
    TellNeighbours<RunnerEvent::MuteNearby>();
}

void BreakableController::OnRunnerEvent(RunnerEvent event, const RunnerEventArgument& argument) {
    // Other events give null here and are ignored.
    const auto* sender = argument.Get<RunnerEvent::MuteNearby, RunnerEvent::ChainReaction>();
    if (!sender || !IsNextTo(*sender))
        return;
    // A chain reaction breaks targets and muted breakables too, as those flags hold back only
    // contact.
    if (event == RunnerEvent::ChainReaction)
        BreakBreakable();
    else if (event == RunnerEvent::MuteNearby && !shootAt)
        muted = true;
}

void BreakableController::OnPlayerCollision(Engine::SceneObject&) {
    if (!shootAt && !muted)
        BreakBreakable();
}

void BreakableController::BreakBreakable() {
    // The flag is set before anything else, so a reaction returning from a neighbour ends here
    // instead of paying again or going round forever.
    if (std::exchange(broken, true))
        return;
    view->BreakPlaceable();
    Collect();
    // A muted breakable pays but ends the chain. With others at distances 10, 10.5 and 11, the
    // first reaches the second but not the third, which breaks only if the second is not muted.
    if (!muted)
        TellNeighbours<RunnerEvent::ChainReaction>();
}

void BreakableController::Collect() {
    RunnerModel->AddGoldBars(rewardAmount);
    UiView->OnGoldCollectedNotification(rewardAmount);
    UiView->OnGoldCollected(RunnerModel->GoldBars);
}

template <RunnerEvent Event>
void BreakableController::TellNeighbours() {
    // Without a distance there is nothing to compare, so no message is sent.
    if (const std::optional<float> distance = GetDistanceFromPlayer())
        TriggerRunnerEvent<Event>(BreakableParameters{.PlayerDistance = *distance, .Lane = GetPathFollower().Lane});
}

bool BreakableController::IsNextTo(const BreakableParameters& other) {
    const std::optional<float> distance = GetDistanceFromPlayer();
    // The limit is included: in the same lane, distances of 10 and 10.75 are neighbours.
    return other.Lane == GetPathFollower().Lane && distance &&
           std::abs(*distance - other.PlayerDistance) <= MaxChainReactionDistance;
}

} // namespace Quenlo::Vantrel::Runner
