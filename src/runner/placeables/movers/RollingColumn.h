#pragma once

#include "core/math/Curve.h"
#include "runner/placeables/PlaceableWith.h"
#include "runner/placeables/movers/MoverController.h"

namespace Quenlo::Engine {
class Director;
}

namespace Quenlo::Vantrel::Runner {

class RollingColumnData final : public PlaceableData {
    QN_TYPE(RollingColumnData, PlaceableData);

    /// It cannot fall before it shows, 20 units ahead.
    float StartTriggerDistance = 0;
    /// Away from the character, in units a second.
    float Speed = 0;
    bool FallFromOppositeSide = false;

    static void Describe(FieldTable<RollingColumnData>& table);
};

/// A column that topples onto the track and rolls along it. Once shown, its forward axis faces the character.
class PlaceableRollingColumn final : public PlaceableWith<RollingColumnData> {
    QN_TYPE(PlaceableRollingColumn, PlaceableWith);

    /// In a straight line.
    float PassByTriggerDistance = 0;

    /// Stands it upright.
    void Initialize();
    /// Lets it fall.
    void Activate();
    /// It has landed, and rolls.
    bool IsMoving() const { return moving; }
    /// Counts the time that it has rolled.
    void SetAnimationSpeed(float deltaTime);
    float GetSpeed(float timeFactor) const;
    void PlayPassByTimeline();

    // For the timeline of the fall.
    void OnRollingColumnLanded();
    void OnRollingColumnStartRotating();

    static void Describe(FieldTable<PlaceableRollingColumn>& table);

private:
    /// The share of its speed, by the seconds that it has rolled.
    Curve speedCurve = Curve::Constant(1);
    Ref<Engine::Director> fallingTimeline;
    Ref<Engine::Director> movingTimeline;
    Ref<Engine::Director> landingTimeline;
    Ref<Engine::Director> passByTimeline;
    bool moving = false;
    float movingTime = 0;
};

/// Shows the column shortly before the character, fells it, and rolls it down its lane until it is behind.
class RollingColumnController final : public PlaceableController<PlaceableRollingColumn, MoverController> {
public:
    void OnEnter() override;
    void OnUpdate(float deltaTime) override;
    void OnExit() override;

private:
    enum class Stage { Hidden, Standing, Felled };

    void Approach(float distance);
    void Roll(float deltaTime);
    void PlaceAt(const PathPoint& point);
    void JoinBlockBeneath();

    Stage stage = Stage::Hidden;
    bool passedBy = false;
};

} // namespace Quenlo::Vantrel::Runner
