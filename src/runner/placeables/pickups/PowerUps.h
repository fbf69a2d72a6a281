#pragma once

#include "model/config/levels/LevelVocabulary.h"
#include "runner/placeables/PlaceableWith.h"
#include "runner/placeables/pickups/CollectibleController.h"

namespace Quenlo::Engine {
class Animator;
}

namespace Quenlo::Vantrel::Runner {

struct WorldFlowState;

class PowerUpPlaceableData final : public PlaceableData {
    QN_TYPE(PowerUpPlaceableData, PlaceableData);

    Vantrel::PowerUpType PowerUpType = Vantrel::PowerUpType::Magnet;
    bool IsMagnetizable = false;

    static void Describe(FieldTable<PowerUpPlaceableData>& table);
};

/// A placement chooses only the type.
class PlaceablePowerUp final : public PlaceableWith<PowerUpPlaceableData, PlaceableCollectible> {
    QN_TYPE(PlaceablePowerUp, PlaceableWith);

    Ref<Engine::Animator> Animator;

    static void Describe(FieldTable<PlaceablePowerUp>& table);

private:
    void Apply(const Record& record) override { Data.PowerUpType = record.PowerUpType; }
};

/// Starts a power when it is taken. A jetpack that lies too near the end of its stretch is withdrawn.
class PowerPickUpController final : public PlaceableController<PlaceablePowerUp, CollectibleController> {
public:
    void OnEnter() override;
    void OnUpdate(float deltaTime) override;

private:
    float GetCollisionDistance() const override;
    void Collect() override;
};

class PowerUpGeneratorData final : public PlaceableData {
    QN_TYPE(PowerUpGeneratorData, PlaceableData);

    std::vector<PowerUpType> PowerUps{PowerUpType::Magnet, PowerUpType::Shield, PowerUpType::JetPack};

    static void Describe(FieldTable<PowerUpGeneratorData>& table);
};

class PlaceablePowerUpGenerator final : public PlaceableWith<PowerUpGeneratorData, PlaceableCollectible> {
    QN_TYPE(PlaceablePowerUpGenerator, PlaceableWith);
};

/// Draws one of its power-ups, puts that pickup in its own place, and leaves.
class PowerUpGeneratorController final : public PlaceableController<PlaceablePowerUpGenerator> {
public:
    /// Whether enough straight track follows the block for a flight.
    static bool CanSpawnJetpack(const WorldFlowState& state);
    /// Hides the scenery that a character would climb through. The position is in the block's space.
    static void ClearTakeOfObstacles(const Runner::WorldBlock& block, const Vector3& takeOffPosition);

    void OnEnter() override;

private:
    PowerUpType DrawPowerUp() const;
    void OnPowerUpSpawned(const Ref<Engine::SceneObject>& pickup);
};

} // namespace Quenlo::Vantrel::Runner
