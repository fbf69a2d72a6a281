#pragma once

#include "runner/placeables/PlaceableController.h"
#include "runner/placeables/PlaceableWith.h"

namespace Quenlo::Engine {
class Director;
}

namespace Quenlo::Vantrel::Runner {

class KrakenTentacleData final : public PlaceableData {
    QN_TYPE(KrakenTentacleData, PlaceableData);

    float WarningDistance = 0;
    float ActivationDistance = 0;

    static void Describe(FieldTable<KrakenTentacleData>& table);
};

/// A tentacle that rises after a warning, and stays up.
class PlaceableKrakenTentacle final : public PlaceableWith<KrakenTentacleData> {
    QN_TYPE(PlaceableKrakenTentacle, PlaceableWith);

    void OnSpawn() override;
    void ActivateWarning();
    void ActivateKrakenTentacle();

    static void Describe(FieldTable<PlaceableKrakenTentacle>& table);

private:
    void OnEmergeComplete(Engine::Director&);

    Ref<Engine::SceneObject> krakenTentacle;
    Ref<Engine::SceneObject> warningEffect;
    Ref<Engine::Director> warningTimeline;
    Ref<Engine::Director> emergeTimeline;
    Ref<Engine::Director> idleTimeline;
};

/// Starts the warning and the rise, once each. A warning that is not due before the rise never plays.
class KrakenTentacleController final : public PlaceableController<PlaceableKrakenTentacle> {
public:
    void OnUpdate(float deltaTime) override;

private:
    enum class Stage { Hidden, Warning, Risen };

    Stage stage = Stage::Hidden;
};

} // namespace Quenlo::Vantrel::Runner
