#pragma once

#include "model/config/RunnerCameraType.h"
#include "model/config/levels/PlaceableProxy.h"
#include "model/config/settings/SwipeDirection.h"
#include "runner/world/RunnerEvent.h"

namespace Quenlo::Vantrel::Runner {

class CameraTriggerData final : public PlaceableData {
    QN_TYPE(CameraTriggerData, PlaceableData);

    RunnerCameraType CameraType = RunnerCameraType::Behind;

    static void Describe(FieldTable<CameraTriggerData>& table);
};

/// The argument of `TutorialMove`.
class TutorialTriggerData final : public PlaceableData {
    QN_TYPE(TutorialTriggerData, PlaceableData);

    Vantrel::SwipeDirection SwipeDirection = Vantrel::SwipeDirection::Up;
    bool Optional = false;
    bool EndTutorial = false;

    static void Describe(FieldTable<TutorialTriggerData>& table);
};

/// The argument of `PortalTriggered`.
class EraTriggerData final : public PlaceableData {
    QN_TYPE(EraTriggerData, PlaceableData);

    /// `PortalPlacement` is never crossed: it only marks where the portal stands.
    enum class EraTriggerType { EnterPortalLane, EnterPortal, ExitPortalPiece, PortalPlacement };

    EraTriggerType TriggerType = EraTriggerType::EnterPortal;

    static void Describe(FieldTable<EraTriggerData>& table);
};

class EventTriggerData final : public PlaceableData {
    QN_TYPE(EventTriggerData, PlaceableData);

    Runner::RunnerEvent RunnerEvent = Runner::RunnerEvent::SpecialPathExit;

    static void Describe(FieldTable<EventTriggerData>& table);
};

enum class MovementAction { SwitchLeft, SwitchRight, Duck, Jump };

class PlaceableMovementTriggerData final : public PlaceableData {
    QN_TYPE(PlaceableMovementTriggerData, PlaceableData);

    Runner::MovementAction MovementAction = Runner::MovementAction::SwitchLeft;
    float JumpHeight = 1.5f;

    static void Describe(FieldTable<PlaceableMovementTriggerData>& table);
};

/// Gorvo's motorbike, as the movement triggers on its way know it.
class IMovementActionListener {
public:
    /// The action is as the level has it; on a mirrored block left and right are still to be exchanged.
    virtual void OnMovementActionTriggered(MovementAction action, bool isMirrored, float jumpHeight) = 0;

protected:
    ~IMovementActionListener() = default;
};

} // namespace Quenlo::Vantrel::Runner
