/*
 * Gives each power and penalty its own behaviour on top of the shared countdown. They react to the
 * run's events: a new activation of the same power makes the old effect hand over, while a death
 * or a change of body may end it or move it along. The shield also alters collisions before they
 * take effect, the jetpack drives the model's state and prepares its landing, and the speed boost
 * switches camera, speed and speed lines on and off as a pair.
 */
#include "runner/characters/controller/effects/StatusEffects.h"

#include "engine/effects/ParticleSystem.h"
#include "model/config/catalogs/EraCatalog.h"
#include "model/config/levels/EnvironmentAssets.h"
#include "runner/characters/controller/CharacterRunnerController.h"
#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/characters/controller/ObstacleTraitsOf.h"
#include "runner/characters/views/BaseCharacterWorldView.h"
#include "runner/world/RunnerObjectsController.h"
#include "runner/world/RunnerStateUiView.h"
#include "runner/world/camera/RunnerCameraController.h"
#include "runner/world/generator/EnvironmentPiece.h"
#include "runner/world/generator/RunnerWorldGenerator.h"
#include "runner/world/generator/WorldBlock.h"

namespace Quenlo::Vantrel::Runner {
namespace {

constexpr float MagnetSeconds = 10;
constexpr float ShieldSeconds = 10;
constexpr float JetpackSeconds = 11;
constexpr float SpeedBoostSeconds = 1.3f;

/// From reaching the flight height to the landing.
constexpr float FlightDistance = 300;

// Get gives null for an argument that holds no activation, so callers may pass in whatever event
// they have received.
bool IsActivationOf(PowerUpType powerUp, const RunnerEventArgument& argument) {
    const auto* activated = argument.Get<RunnerEvent::PowerUpActivated>();
    return activated && *activated == powerUp;
}

} // namespace

// Dizzy

StatusEffectDizzy::StatusEffectDizzy(float duration) : CharacterStatusEffect(StatusEffectType::Dizzy, duration) {}

void StatusEffectDizzy::OnUpdate(float deltaTime) {
    CharacterStatusEffect::OnUpdate(deltaTime);
    // The shared countdown stands still during death and would keep the dizziness for the
    // continued run, so it is removed outright.
    if (IsCharacterDead())
        Remove();
}

// Magnet

StatusEffectMagnet::StatusEffectMagnet() : CharacterStatusEffect(StatusEffectType::Magnet, MagnetSeconds) {
    disableDuringCrossroads = true;
}

void StatusEffectMagnet::OnRunnerEvent(RunnerEvent event, const RunnerEventArgument& argument) {
    // The magnet follows the character onto a new body, with its time topped up if little is left.
    if (event == RunnerEvent::CharacterViewChanged)
        MoveToNewView();
    else if (IsActivationOf(PowerUpType::Magnet, argument))
        HandOver();
}

// Shield

StatusEffectShield::StatusEffectShield() : CharacterStatusEffect(StatusEffectType::Shield, ShieldSeconds) {
    disableDuringCrossroads = true;
}

void StatusEffectShield::OnEnter() {
    CharacterStatusEffect::OnEnter();
    // The filter receives the collision by reference, which lets it cancel a hit by changing its
    // type.
    Listen(CharacterController, &CharacterRunnerController::CollisionFilters, &StatusEffectShield::CollisionFilter);
}

void StatusEffectShield::OnRunnerEvent(RunnerEvent event, const RunnerEventArgument& argument) {
    if (event == RunnerEvent::PlayerDeath) {
        // Takes back a hand-over that may have been asked for already, so that OnExit does clear
        // the flag and the add-on.
        avoidDisableEffect = false;
        Remove();
    } else if (event == RunnerEvent::CharacterViewChanged) {
        MoveToNewView();
    } else if (IsActivationOf(PowerUpType::JetPack, argument)) {
        // A flight ends the shield for good. Nothing takes over, so this is a plain removal and
        // not a hand-over.
        Remove();
    } else if (IsActivationOf(PowerUpType::Shield, argument)) {
        HandOver();
    }
}

void StatusEffectShield::CollisionFilter(CharacterRunnerCollision& collision) {
    const bool isFrontal = collision.Type == CollisionType::Front;
    const bool isFromSide = collision.Type == CollisionType::Left || collision.Type == CollisionType::Right;
    // Ground contacts and hits from other sides pass through unchanged and do not use up the
    // shield.
    if ((!isFrontal && !isFromSide) || IsCharacterDead())
        return;

    const ObstacleTraits obstacle = ObstacleTraitsOf(collision);
    // A runner who is already sliding under the obstacle does not need the shield, so it is not
    // spent.
    const bool slidesUnder = isFrontal && obstacle.CanSlideUnder && RunnerModel->State == CharacterRunnerStateId::Slide;
    if (obstacle.IgnoreShield || slidesUnder)
        return;

    // The pop comes first and happens for an indestructible obstacle too. There the shield is
    // spent, but the hit keeps its type.
    Pop();
    if (!obstacle.IsIndistructible)
        collision.Type = CollisionType::None;
}

void StatusEffectShield::Pop() {
    // Removal is left to the add-on's callback. Until then the flag stays set, and a side hit
    // still causes no stumble.
    if (const Ref<BaseCharacterWorldView> view = GetView())
        view->OnAddOnEffect(CharacterAddOnsData::Type::Shield, {this, &StatusEffectShield::Remove});
    if (UiView)
        UiView->PlayShieldHitWhiteOutTimeline();
    RunnerObjectsController->RemoveObjectsAroundPlayer(0, false);
}

// Jetpack

StatusEffectJetpack::StatusEffectJetpack() : CharacterStatusEffect(StatusEffectType::Jetpack, JetpackSeconds) {}

void StatusEffectJetpack::OnEnter() {
    CharacterStatusEffect::OnEnter();
    // The character may have died between the pickup and this moment, and a flight must not
    // overwrite the Dead state.
    if (IsCharacterDead())
        Remove();
    else
        RunnerModel->State = CharacterRunnerStateId::JetPack;
}

void StatusEffectJetpack::OnUpdate(float deltaTime) {
    // The countdown runs before the height check, so the time starts in the update after the one
    // that reaches the flight height.
    CharacterStatusEffect::OnUpdate(deltaTime);
    CheckFinalHeightReached();
    if (takeOffBlock)
        ClearLandingZone();
    if (RunnerModel->PathFollower.WorldBlock->PieceData->Shape != PathShapeType::Straight)
        Remove();
}

bool StatusEffectJetpack::CanUpdateTime() const {
    return CharacterStatusEffect::CanUpdateTime() && isOnFinalHeight;
}

void StatusEffectJetpack::CheckFinalHeightReached() {
    CharacterRunnerModel& model = *RunnerModel;
    const auto flightHeight = static_cast<float>(WorldGenerator->CurrentEraCatalog->JetPackPowerUpHeight);
    // Happens once for each flight. Later updates must not move the landing point.
    if (isOnFinalHeight || model.Position.y < flightHeight)
        return;
    isOnFinalHeight = true;
    // The point lies 300 units ahead in the direction the runner faces now, brought down to height
    // 0. This holds on straight track, and OnUpdate ends the flight elsewhere.
    model.JetPackLanding = model.Position + model.Rotation * Axis::Forward * FlightDistance;
    model.JetPackLanding.y = 0;
    // Holding a block is what starts the search for the landing zone in OnUpdate.
    takeOffBlock = model.PathFollower.WorldBlock;
    takeOffOffset = model.PathFollower.Distance;
}

void StatusEffectJetpack::ClearLandingZone() {
    // The offset plus 300 is the landing point measured from the start of the block at hand. From
    // 40 into blocks of length 100 the sum goes 340, 240, 140, 40, so the search stops in the
    // fourth block, 40 from its start. The offset itself turns negative on the way.
    while (takeOffOffset + FlightDistance > takeOffBlock->GetLength()) {
        // The search keeps its place: the blocks that it has passed are taken down before the last one is laid.
        std::shared_ptr<Runner::WorldBlock> next = takeOffBlock->GetChildBlock(0);
        // The track is not laid that far yet. The next update goes on from this block.
        if (!next)
            return;
        takeOffOffset -= takeOffBlock->GetLength();
        takeOffBlock = std::move(next);
    }
    // The block is known, but its obstacles may not exist yet, so this waits for them.
    if (!takeOffBlock->IsEnvironmentReady)
        return;
    for (const auto& obstacle : takeOffBlock->EnvironmentPiece->JetpackColliders)
        obstacle->SetActive(false);
    // Ends the search and lets go of the block.
    takeOffBlock = nullptr;
}

// Speed boost

StatusEffectSpeedBoost::StatusEffectSpeedBoost()
    : CharacterStatusEffect(StatusEffectType::SpeedBoost, SpeedBoostSeconds) {}

void StatusEffectSpeedBoost::OnEnter() {
    CharacterStatusEffect::OnEnter();
    StartBoost();
}

void StatusEffectSpeedBoost::OnExit() {
    CharacterStatusEffect::OnExit();
    // After a hand-over the rush goes on without a break, as the next boost has its own end.
    if (!avoidDisableEffect)
        EndBoost();
}

void StatusEffectSpeedBoost::OnRunnerEvent(RunnerEvent event, const RunnerEventArgument& argument) {
    if (event == RunnerEvent::PlayerDeath) {
        // Stops the rush at the moment of death instead of waiting for the exit.
        EndBoost();
        Remove();
    } else if (event == RunnerEvent::CharacterViewChanged) {
        // Unlike the magnet and the shield, the boost does not follow the character onto a new
        // body.
        Remove();
    } else if (IsActivationOf(PowerUpType::SpeedBoost, argument)) {
        HandOver();
    }
}

void StatusEffectSpeedBoost::StartBoost() {
    // Camera and UI may be absent and are then skipped, but the character's controller must exist.
    if (CameraController)
        CameraController->BeginShot(RunnerCameraType::SpeedBoost);
    CharacterController->OnSpeedBoost(true);
    if (UiView)
        UiView->SpeedLinesParticles->Play();
}

void StatusEffectSpeedBoost::EndBoost() {
    if (CameraController) {
        CameraController->EndShot(RunnerCameraType::SpeedBoost);
        // The model's camera type is read again once the shot is over, because a crash chooses its
        // animation by it.
        RunnerModel->CameraType = CameraController->GetCurrentShot();
    }
    CharacterController->OnSpeedBoost(false);
    if (UiView)
        UiView->SpeedLinesParticles->Stop();
}

} // namespace Quenlo::Vantrel::Runner
