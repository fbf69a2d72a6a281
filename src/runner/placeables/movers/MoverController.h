#pragma once

#include "runner/game_path/PathFollower.h"
#include "runner/placeables/PlaceableController.h"

namespace Quenlo::Vantrel::Runner {

class PlaceableMovingTimeline;
struct PathPoint;

/// The base of the controllers that move their view. From a crash until the run continues, the view stands still and so
/// does what plays on it.
class MoverController : public PlaceableControllerBase {
public:
    /// The character is dead.
    bool Stopped = false;

    void OnEnter() override;

protected:
    /// It is not on its way. What it carries then keeps its idle motion through a crash.
    virtual bool IsWaiting() const { return false; }

    /// At the character's path speed.
    float GetSecondsToRun(float distance) const;
    /// Takes `pathFollower` that much further. Where the track ends first, it goes back to where the view was placed.
    PathPoint TryAdvance(float distance);
    /// Where `pathFollower`'s lane crosses the point.
    Vector3 GetPositionInLane(const PathPoint& point) const;

    // These two look only a few times a second between them; in between they give nothing, and false.

    /// Along the track to `pathFollower`.
    std::optional<float> TestDistance();
    bool TestBehind(float distance);

    /// Asked for afresh each time, because a passenger may be cleared away and serve elsewhere.
    std::vector<Ref<PlaceableMovingTimeline>> FindMovingChildren() const;

    PathFollower pathFollower;

private:
    void OnRunnerEvent(RunnerEvent event, const RunnerEventArgument& argument);
    void SetStopped(bool isStopped);
    bool IsTestDue(float secondsToNext);

    double checkDistanceTime = 0;
};

} // namespace Quenlo::Vantrel::Runner
