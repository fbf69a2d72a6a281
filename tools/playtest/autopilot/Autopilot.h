#pragma once

#include "core/object/Ref.h"
#include "core/random/Random.h"
#include "playtest/autopilot/Diary.h"
#include "playtest/autopilot/Planner.h"
#include "playtest/autopilot/Senses.h"
#include "runner/world/RunnerEvent.h"

#include <memory>

namespace Quenlo::Vantrel {
class RunnerCameraInputFilterSettings;
class RunnerStateController;
} // namespace Quenlo::Vantrel

namespace Quenlo::Playtest {

struct AutopilotOptions {
    Playtest::Ways Ways;
    bool WantsPowerUps = true;
    /// In seconds: how long it takes to answer what it sees, and the least time between two swipes.
    float Reaction = 0;
    /// The lane in which to enter each block, where that is safe.
    std::optional<int> EntryLane;
    /// Swipes for nothing but its life, and as late as is safe.
    bool IsLazy = false;
    /// What makes it human: how late its swipes come on average, in seconds, and the share of them that go wrong.
    float Lateness = 0;
    float Slips = 0;
    /// Runs on through whatever it hits.
    bool IsUnhurt = false;
};

/// Plays one run as a player does: it looks at the track and swipes, and touches nothing else. Ten times a second it
/// rehearses its plan against what it sees, and makes a new one if that goes badly or the plan has grown old.
class Autopilot : public Trackable {
public:
    /// It can answer the tutorial only if it is made when the run begins, whether or not it flies from the start.
    explicit Autopilot(const Vantrel::RunnerStateController& screen);

    /// Call after each frame in which the run takes input. `frameSeconds` is real time.
    void Fly(const AutopilotOptions& options, float frameSeconds);

    const Playtest::Diary& GetDiary() const { return diary; }

private:
    struct PlannedMove {
        /// On the autopilot's clock.
        double Time = 0;
        Vantrel::SwipeDirection Direction = Vantrel::SwipeDirection::None;
        /// How late it will come, which the plan does not know.
        double Lateness = 0;
        bool IsSwiped = false;
    };

    void OnRunnerEvent(Vantrel::Runner::RunnerEvent event, const Vantrel::Runner::RunnerEventArgument& argument);
    void AnswerLesson(const AutopilotOptions& options, float frameSeconds);

    void ReviewPlan(const AutopilotOptions& options, float frameSeconds);
    Figure ImagineRunner(const Route& route) const;
    Freedom GetFreedom(const AutopilotOptions& options, float frameSeconds) const;
    std::vector<Move> GetPlanInTicks() const;

    double DrawLateness(const AutopilotOptions& options);
    void SwipeIfDue(const AutopilotOptions& options, float frameSeconds);
    /// The swipe that makes the runner do this under the present camera; `None` if there is none.
    Vantrel::SwipeDirection FindSwipeFor(Vantrel::SwipeDirection move) const;

    Ref<Vantrel::Runner::RunnerObjectsController> run;
    std::shared_ptr<Vantrel::RunnerCameraInputFilterSettings> swipeFilter;
    Senses senses;
    Playtest::Diary diary;
    /// The run's own draws stay as they are, however well it is played.
    Random luck{Random::NextIdBits()};

    /// The run's own seconds, in which slow motion is not slow.
    double now = 0;
    double lastReviewTime = 0;
    double nextReviewTime = 0;
    double nextPlanTime = 0;
    std::optional<double> lastMoveTime;
    double slideStartTime = 0;
    /// How fast the runner is being carried upwards.
    float climb = 0;
    float lastHeight = 0;
    std::vector<PlannedMove> plan;
    /// What the plan was known to risk when it was made.
    float acceptedRisk = 0;
    bool hasPlanned = false;

    /// An unlock run exists to take its portal or its special path.
    bool isUnlockRun = false;
    /// During the tutorial only the swipe that it asks for gets through.
    bool isInTutorial = false;
    Vantrel::SwipeDirection lessonSwipe = Vantrel::SwipeDirection::None;
    float secondsFrozen = 0;
};

} // namespace Quenlo::Playtest
