#pragma once

#include "runner/placeables/PlaceableWith.h"
#include "runner/placeables/triggers/PlaceableTrigger.h"
#include "runner/placeables/triggers/TriggerData.h"

// The invisible gates that only pass a message on.
namespace Quenlo::Vantrel::Runner {

class PlaceableCameraTrigger final : public PlaceableWith<CameraTriggerData, PlaceableTrigger> {
    QN_TYPE(PlaceableCameraTrigger, PlaceableWith);
};

/// Changes the shot.
class CameraTriggerController final : public PlaceableController<PlaceableCameraTrigger, OneShotTriggerController> {
    void Fire(Engine::SceneObject& runner) override;
};

/// Notices only the character on foot.
class PlaceableTutorialTrigger final : public PlaceableWith<TutorialTriggerData, PlaceableTrigger> {
    QN_TYPE(PlaceableTutorialTrigger, PlaceableWith);

private:
    bool Admits(const Engine::BoxCollider& visitor) const override;
};

/// Raises `TutorialMove`.
class TutorialTriggerController final : public PlaceableController<PlaceableTutorialTrigger, OneShotTriggerController> {
    void Fire(Engine::SceneObject& runner) override;
};

class PlaceableEraSwitchTrigger final : public PlaceableWith<EraTriggerData, PlaceableTrigger> {
    QN_TYPE(PlaceableEraSwitchTrigger, PlaceableWith);
};

/// Raises `PortalTriggered`; or, if it marks the portal's place, `PortalSpawned` as soon as it is placed.
class EraSwitchTriggerController final
    : public PlaceableController<PlaceableEraSwitchTrigger, OneShotTriggerController> {
public:
    void OnEnter() override;

private:
    void Fire(Engine::SceneObject& runner) override;
};

/// Notices any character's view.
class PlaceableEventTrigger final : public PlaceableWith<EventTriggerData, PlaceableTrigger> {
    QN_TYPE(PlaceableEventTrigger, PlaceableWith);

private:
    bool Admits(const Engine::BoxCollider& visitor) const override;
};

/// Raises the event of its record, with whether it was the character that came, or Gorvo.
class EventTriggerController final : public PlaceableController<PlaceableEventTrigger, OneShotTriggerController> {
    void Fire(Engine::SceneObject& runner) override;
};

/// Notices only an `IMovementActionListener`.
class PlaceableMovementTrigger final : public PlaceableWith<PlaceableMovementTriggerData, PlaceableTrigger> {
    QN_TYPE(PlaceableMovementTrigger, PlaceableWith);

private:
    bool Admits(const Engine::BoxCollider& visitor) const override;
};

/// Tells Gorvo's motorbike how to get past what comes next.
class MovementTriggerController final : public PlaceableController<PlaceableMovementTrigger, OneShotTriggerController> {
    void Fire(Engine::SceneObject& runner) override;
};

class PlaceableSavePointTrigger final : public PlaceableTrigger {
    QN_TYPE(PlaceableSavePointTrigger, PlaceableTrigger);
};

/// Raises `SavePoint` at every crossing.
class SavePointTriggerController final : public PlaceableController<PlaceableSavePointTrigger> {
public:
    void OnEnter() override;

private:
    void OnTrigger(Engine::SceneObject& runner);
};

} // namespace Quenlo::Vantrel::Runner
