/*
 * Runs the power-up pickups and the generators that turn into them. A generator draws a type on
 * entering, asks the pool for the matching object, and in the callback puts it in its own place
 * and removes itself. A pickup, once taken, raises an event and adds the status effect for its
 * type. Both check a jetpack against the track that is left, and clear its take-off path in the
 * same step.
 */
#include "runner/placeables/pickups/PowerUps.h"

#include "engine/animation/Animator.h"
#include "engine/scene/Time.h"
#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/characters/controller/effects/StatusEffects.h"
#include "runner/world/RunnerRandom.h"
#include "runner/world/flows/TrackRules.h"
#include "runner/world/generator/EnvironmentPiece.h"
#include "runner/world/generator/RunnerPlaceablesPool.h"
#include "runner/world/generator/RunnerWorldGenerator.h"
#include "runner/world/generator/WorldBlock.h"

#include <fmt/format.h>

namespace Quenlo::Vantrel::Runner {
namespace {

constexpr float PickUpRadius = 1.25f;
constexpr int BlocksOfAFlight = 3;
constexpr float TakeOffLength = 30;
constexpr int Percent = 100;
constexpr int ShieldInsteadPercent = 50;

/// False where no flight may start.
bool PrepareTakeOff(const WorldBlock* block, const Engine::SceneObject& pickup) {
    if (!block || !PowerUpGeneratorController::CanSpawnJetpack(block->FlowState))
        return false;
    // Asking has a side effect: a positive answer has already hidden the obstacles. The local
    // position is passed because the obstacles are compared by their local z.
    PowerUpGeneratorController::ClearTakeOfObstacles(*block, pickup.GetLocalPosition());
    return true;
}

std::shared_ptr<RunnerObject> CreateStatusEffect(PowerUpType type) {
    switch (type) {
    case PowerUpType::Magnet:
        return std::make_shared<StatusEffectMagnet>();
    case PowerUpType::Shield:
        return std::make_shared<StatusEffectShield>();
    case PowerUpType::JetPack:
        return std::make_shared<StatusEffectJetpack>();
    default:
        // Types without an effect here, such as SpeedBoost, give null. Collect then raises the
        // event but adds nothing.
        return nullptr;
    }
}

} // namespace

void PowerUpPlaceableData::Describe(FieldTable<PowerUpPlaceableData>& table) {
    table.Field("powerUpType", &PowerUpPlaceableData::PowerUpType);
    table.Field("isMagnetizable", &PowerUpPlaceableData::IsMagnetizable);
}

void PlaceablePowerUp::Describe(FieldTable<PlaceablePowerUp>& table) {
    table.Field("animator", &PlaceablePowerUp::Animator).Required();
}

void PowerPickUpController::OnEnter() {
    CollectibleController::OnEnter();
    IsMagnetizable = data->IsMagnetizable;
    // Only a jetpack is checked, so other types keep their place even without a block.
    if (data->PowerUpType == PowerUpType::JetPack && !PrepareTakeOff(WorldBlock.get(), GetViewObject()))
        Remove();
}

void PowerPickUpController::OnUpdate(float deltaTime) {
    // A jetpack withdrawn in OnEnter must not be collected if an update still reaches it.
    if (NeedsToRemove)
        return;
    // The dead take none, but what the magnet has caught by the time of a crash still arrives.
    if (RunnerModel->State != CharacterRunnerStateId::Dead || IsMagnetized())
        CollectibleController::OnUpdate(deltaTime);
    view->Animator->Speed = Engine::Time::GetTimeScale();
}

float PowerPickUpController::GetCollisionDistance() const {
    // The wider radius also widens what the base class derives from it: a magnetized pickup
    // arrives within about 1.53 units, and the sweep starts at steps above about 1.77.
    return PickUpRadius;
}

void PowerPickUpController::Collect() {
    // The base hides the pickup and marks it collected before the event goes out and the effect is
    // added.
    CollectibleController::Collect();
    TriggerRunnerEvent<RunnerEvent::PowerUpActivated>(data->PowerUpType);
    if (auto effect = CreateStatusEffect(data->PowerUpType))
        RunnerObjectsController->Add(std::move(effect));
}

void PowerUpGeneratorData::Describe(FieldTable<PowerUpGeneratorData>& table) {
    table.Field("powerUps", &PowerUpGeneratorData::PowerUps).Required();
}

bool PowerUpGeneratorController::CanSpawnJetpack(const WorldFlowState& state) {
    const bool isSidePath = IsSidePath(state.CurrentSet);
    if (!isSidePath && state.CurrentSet != BlockType::Basic)
        return false;
    const int blocksSoFar = isSidePath ? state.BlocksSpawned : state.BlockCount;
    // In a stretch of 10 blocks, a count of up to 7 passes and 8 fails. Side paths use their own
    // count of spawned blocks. A stretch shorter than 3 gives a negative limit, which no count
    // from zero up can meet.
    return blocksSoFar <= TrackRules::GetStretchLength(state) - BlocksOfAFlight;
}

void PowerUpGeneratorController::ClearTakeOfObstacles(const Runner::WorldBlock& block, const Vector3& takeOffPosition) {
    if (!block.EnvironmentPiece)
        return;
    for (const Ref<Engine::SceneObject>& obstacle : block.EnvironmentPiece->JetpackColliders) {
        const float z = obstacle->GetLocalPosition().z;
        // The near end is included and the far end is not: a take-off at z = 10 hides obstacles
        // from 10 up to, but not including, 40.
        if (z >= takeOffPosition.z && z < takeOffPosition.z + TakeOffLength)
            obstacle->SetActive(false);
    }
}

void PowerUpGeneratorController::OnEnter() {
    // The object's name is built from the enum's name, so renaming a type changes what is
    // requested from the pool. The generator stays until the callback, which needs its place and
    // block.
    WorldGenerator->PlaceablesPool->Spawn(fmt::format("Powerup_{}", EnumName(DrawPowerUp())), CommandPriority::Normal,
                                          {this, &PowerUpGeneratorController::OnPowerUpSpawned});
}

PowerUpType PowerUpGeneratorController::DrawPowerUp() const {
    // The list must not be empty, since `at` throws for an index outside it.
    const PowerUpType type = data->PowerUps.at(RunnerRandom::Next(static_cast<int>(data->PowerUps.size())));
    if (type != PowerUpType::JetPack || PrepareTakeOff(WorldBlock.get(), GetViewObject()))
        return type;
    // A refused jetpack is replaced even if the list holds neither substitute: a draw of 49 gives
    // a shield, and 50 a magnet.
    return RunnerRandom::Next(Percent) < ShieldInsteadPercent ? PowerUpType::Shield : PowerUpType::Magnet;
}

void PowerUpGeneratorController::OnPowerUpSpawned(const Ref<Engine::SceneObject>& pickup) {
    const Engine::SceneObject& place = GetViewObject();
    if (!place.IsActiveSelf()) {
        // The generator was cleared away while the request waited.
        WorldGenerator->PlaceablesPool->Despawn(pickup->GetComponent<Spawnable>());
        return;
    }
    // The pickup is placed and activated before it is announced, so the world generator receives
    // it in its final state, together with the generator's own block.
    pickup->SetParent(place.GetParent());
    pickup->SetPosition(place.GetPosition());
    pickup->SetRotation(place.GetRotation());
    pickup->SetActive(true);
    WorldGenerator->OnPlaceableCreated(pickup->GetComponent<Placeable>(), WorldBlock);
    Remove();
}

} // namespace Quenlo::Vantrel::Runner
