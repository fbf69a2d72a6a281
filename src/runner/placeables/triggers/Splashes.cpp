/*
 * Puts splashes under a runner in shallow water and returns them when they have played. The
 * trigger view relays collider events for runners, and its controller answers by subscribing to
 * the character's splash steps or dropping that subscription. A step makes SpawnSplash take an
 * effect from the pool, place it on the current block and register it. From then on
 * WaterSplashController watches the effect until its timeline stops.
 */
#include "runner/placeables/triggers/Splashes.h"

#include "runner/characters/controller/CharacterRunnerController.h"
#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/placeables/triggers/PlaceableTrigger.h"
#include "runner/world/generator/RunnerPlaceablesPool.h"
#include "runner/world/generator/RunnerWorldGenerator.h"
#include "runner/world/generator/WorldBlock.h"
#include "toolkit/effects/ColliderComponents.h"
#include "toolkit/timeline/TimelineDirectorExtensions.h"

namespace Quenlo::Vantrel::Runner {

void PlaceableSplashTrigger::Describe(FieldTable<PlaceableSplashTrigger>& table) {
    table.Field("collisionEventsComponent", &PlaceableSplashTrigger::collisionEventsComponent).Required();
}

void PlaceableSplashTrigger::OnSpawn() {
    // The inner lambda holds the event by reference. That works because both events are members of
    // this view and not locals of OnSpawn.
    const auto relayTo = [this](const Event<>& event) {
        return CollisionEventsComponent::Action(this, [&event](const auto& visitor, const auto&) {
            if (IsRunner(*visitor))
                event.Raise();
        });
    };
    // Assigned and not added, so spawning the same view again does not relay a crossing twice.
    collisionEventsComponent->OnTriggerEnterAction = relayTo(OnTriggerEnterAction);
    collisionEventsComponent->OnTriggerExitAction = relayTo(OnTriggerExitAction);
}

void SplashTriggerController::OnEnter() {
    Listen(view, &PlaceableSplashTrigger::OnTriggerEnterAction, &SplashTriggerController::StartSplashing);
    Listen(view, &PlaceableSplashTrigger::OnTriggerExitAction, &SplashTriggerController::StopSplashing);
}

void SplashTriggerController::StartSplashing() {
    // A runner that was deactivated in the water comes back without having left.
    StopSplashing();
    // The subscription is known by this object and method, so StopSplashing has to pass the same
    // pair.
    CharacterController->CharacterRunnerView->SubscribeToOnSplashStep(
        {this, &SplashTriggerController::SpawnSplashStepEffect});
}

void SplashTriggerController::StopSplashing() {
    // OnExit comes here too, when the character's controller or view may already be gone.
    // StartSplashing makes no such check.
    if (CharacterController && CharacterController->CharacterRunnerView)
        CharacterController->CharacterRunnerView->UnsubscribeToOnSplashStep(
            {this, &SplashTriggerController::SpawnSplashStepEffect});
}

void SplashTriggerController::SpawnSplashStepEffect() {
    SpawnSplash(*this, "sp_Ancient_Splash");
}

void SpawnSplash(RunnerObject& run, std::string_view templateName) {
    // Block and position are read when the pool delivers the splash, not when it is requested.
    const auto place = [&run](const Ref<Engine::SceneObject>& splash) {
        const std::shared_ptr<WorldBlock>& block = run.RunnerModel->PathFollower.WorldBlock;
        splash->SetParent(block->BlockRoot);
        splash->SetPosition(run.RunnerModel->Position);
        splash->SetRotation(Quaternion(1, 0, 0, 0));
        splash->SetActive(true);
        const auto splashView = splash->GetComponent<PlaceableWaterSplash>();
        // The timeline has to start before AddPlaceable. WaterSplashController gives back a splash
        // whose timeline is stopped, so one registered too early could vanish unseen.
        splashView->Spawn();
        run.RunnerObjectsController->AddPlaceable(splashView, block);
    };
    run.WorldGenerator->PlaceablesPool->Spawn(templateName, CommandPriority::Instant, {&run, place});
}

void PlaceableWaterSplash::Describe(FieldTable<PlaceableWaterSplash>& table) {
    table.Field("playTimeline", &PlaceableWaterSplash::playTimeline).Required();
}

void PlaceableWaterSplash::Spawn() {
    Timeline::TimelineDirectorExtensions::PlayFromStart(*playTimeline);
}

void PlaceableWaterSplash::Destroy() {
    Timeline::TimelineDirectorExtensions::StopAndReset(*playTimeline);
}

bool PlaceableWaterSplash::IsPlaying() const {
    // Any state other than Stopped counts as playing, so a splash that is merely held up is not
    // given back.
    return playTimeline->GetState() != Engine::PlayState::Stopped;
}

void WaterSplashController::OnUpdate(float) {
    if (view->IsPlaying())
        return;
    // Reset before Despawn, so that the pool gets the splash back with its timeline at the start.
    view->Destroy();
    Despawn();
}

} // namespace Quenlo::Vantrel::Runner
