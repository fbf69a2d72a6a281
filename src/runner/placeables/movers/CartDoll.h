#pragma once

#include "core/math/Curve.h"
#include "runner/placeables/movers/AutomaticMovableGroup.h"

namespace Quenlo::Engine {
class Director;
}

namespace Quenlo::Vantrel::Runner {

enum class JumpDirection { Left, Right };

/// A jump of one lane, made when the character is that near to where the two will meet.
struct CartDollMoveActionData {
    bool Execute = false;
    /// As the character sees it, on a block that is not mirrored.
    JumpDirection Direction = JumpDirection::Left;
    float TriggerDistance = 0;

    static void Describe(FieldTable<CartDollMoveActionData>& table);
};

class CartDollData final : public PlaceableData {
    QN_TYPE(CartDollData, PlaceableData);

    std::vector<CartDollMoveActionData> MoveActions;

    static void Describe(FieldTable<CartDollData>& table);
};

/// A doll on a cart, which jumps from lane to lane. It shares its object with the group that moves it, listed first.
class PlaceableCartDoll final : public PlaceableWith<CartDollData> {
    QN_TYPE(PlaceableCartDoll, PlaceableWith);

    Ref<PlaceableAutomaticMovableGroup> MovableGroup;
    float PassByTriggerDistance = 0;
    /// In seconds.
    float LaneSwapDuration = 1;
    Curve SwapLaneXCurve = Curve::Linear(0, 0, 1, 1);

    void ActivateAndReset();
    /// Null when none is left.
    const CartDollMoveActionData* GetCurrentAction() const;
    void NextMoveAction() { ++currentActionId; }
    void PlayJumpTimeline(JumpDirection direction);
    void PlayPassByTimeline();

    static void Describe(FieldTable<PlaceableCartDoll>& table);

private:
    Ref<Engine::Director> movingTimeline;
    Ref<Engine::Director> jumpLeftTimeline;
    Ref<Engine::Director> jumpRightTimeline;
    Ref<Engine::Director> passByTimeline;
    size_t currentActionId = 0;
};

/// Steers the doll sideways while its group drives it on. Without a group it stays idle.
class CartDollController final : public PlaceableController<PlaceableCartDoll> {
public:
    void OnEnter() override;
    void OnUpdate(float deltaTime) override;

private:
    void Check(const CartDollMoveActionData& action, float distance);
    void ContinueJump(float deltaTime);

    Ref<AutomaticMovableGroupController> movableGroupController;
    float localPositionX = 0;
    float previousLocalPositionX = 0;
    float destinationLocalPositionX = 0;
    float swapLaneTime = 0;
    bool swapLanes = false;
    bool active = false;
    bool passedBy = false;
};

} // namespace Quenlo::Vantrel::Runner
