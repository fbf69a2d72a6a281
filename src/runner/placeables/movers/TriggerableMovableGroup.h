#pragma once

#include "core/math/Curve.h"
#include "runner/placeables/PlaceableWith.h"
#include "runner/placeables/movers/MoverController.h"

namespace Quenlo::Vantrel::Runner {

/// One move of a group, counted from where the last one left it. Its curves run from 0 to 1, and may overshoot.
struct TriggerableMovementData {
    /// In seconds.
    float Duration = 1;
    Vector3 EndPositionOffset{0};
    Curve PositionCurve = Curve::Linear(0, 0, 1, 1);
    /// In degrees.
    Vector3 EndRotationOffset{0};
    Curve RotationCurve = Curve::Linear(0, 0, 1, 1);
    Vector3 EndScale{1};
    Curve ScaleCurve = Curve::Linear(0, 0, 1, 1);

    static void Describe(FieldTable<TriggerableMovementData>& table);
};

class TriggerableMovableGroupData final : public PlaceableData {
    QN_TYPE(TriggerableMovableGroupData, PlaceableData);

    float TriggerDistance = 20;
    bool RotateIfBlockMirrored = false;
    /// Has no effect.
    bool FlipScaleIfBlockMirrored = false;
    bool FlipAnimatingXPositionIfBlockMirrored = true;
    bool FlipStartingXPositionIfBlockMirrored = false;
    std::vector<TriggerableMovementData> MovementData;

    static void Describe(FieldTable<TriggerableMovableGroupData>& table);
};

/// Carries its children through a list of moves.
class PlaceableTriggerableMovableGroup final : public PlaceableWith<TriggerableMovableGroupData> {
    QN_TYPE(PlaceableTriggerableMovableGroup, PlaceableWith);
};

/// Plays the moves once, when the character comes near, and leaves the group where they end.
class TriggerableMovableGroupController final
    : public PlaceableController<PlaceableTriggerableMovableGroup, MoverController> {
public:
    void OnEnter() override;
    void OnUpdate(float deltaTime) override;
    void OnExit() override;

private:
    bool IsWaiting() const override { return !movingStarted || HasFinished(); }
    void Mirror();
    void StartIfNear();
    void BeginMove();
    void Show(const TriggerableMovementData& move);
    void TellChildren(bool isMoving) const;
    bool HasFinished() const { return currentIndex >= data->MovementData.size(); }

    bool movingStarted = false;
    bool mirroredXPosition = false;
    size_t currentIndex = 0;
    /// Into the current move, which began with this local pose.
    float elapsedTime = 0;
    Vector3 startPosition{0};
    Vector3 startRotation{0};
    Vector3 startScale{1};
};

} // namespace Quenlo::Vantrel::Runner
