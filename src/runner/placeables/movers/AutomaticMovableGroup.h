#pragma once

#include "runner/placeables/PlaceableWith.h"
#include "runner/placeables/movers/MoverController.h"

namespace Quenlo::Vantrel::Runner {

class AutomaticMovableGroupData final : public PlaceableData {
    QN_TYPE(AutomaticMovableGroupData, PlaceableData);

    /// Towards the character, in units a second; a negative one runs the character's way.
    float MoveSpeed = 0;

    static void Describe(FieldTable<AutomaticMovableGroupData>& table);
};

/// Traffic: carries its children, or the other placeables on its own object, at a steady speed.
class PlaceableAutomaticMovableGroup final : public PlaceableWith<AutomaticMovableGroupData> {
    QN_TYPE(PlaceableAutomaticMovableGroup, PlaceableWith);
};

/// Hides the group until the character nears, then starts it from so far off that both reach its place together.
/// It leaves once it is well behind.
class AutomaticMovableGroupController final
    : public PlaceableController<PlaceableAutomaticMovableGroup, MoverController> {
public:
    /// It is on show and under way.
    bool Active = false;
    /// Cleared by a rider that steers sideways itself.
    bool ControlsLane = true;

    void OnEnter() override;
    void OnUpdate(float deltaTime) override;
    void OnExit() override;

private:
    void Activate(float distance);
    void Move(float deltaTime);
    void PlaceAt(const PathPoint& point);
    void Shift(float forwards);

    float activationDistance = 0;
    /// It follows the road; otherwise it keeps to its own forward axis, and keeps pace with the character's speed.
    bool isFromCrossroad = false;
    float playerStartSpeed = 0;
};

} // namespace Quenlo::Vantrel::Runner
