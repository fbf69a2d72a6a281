/*
 * Plays a run by posting swipes from a plan of moves that it keeps checking. Each call to Fly
 * moves the autopilot's clock on, drops moves that are over, has the plan reviewed when that is
 * due, and then posts at most one swipe. The plan is kept in seconds on that clock, while the
 * planner counts ticks from the present, so moves are converted on the way in and out. While game
 * time stands still, Fly answers the tutorial's lesson instead. The run's events tell which swipe
 * a lesson wants, and when the world's origin has moved.
 */
#include "playtest/autopilot/Autopilot.h"

#include "engine/platform/Input.h"
#include "engine/platform/Screen.h"
#include "engine/scene/Time.h"
#include "model/config/settings/RunnerSettings.h"
#include "model/config/settings/StateConfigs.h"
#include "runner/characters/controller/CharacterRunnerController.h"
#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/game_path/Lanes.h"
#include "runner/placeables/triggers/TriggerData.h"
#include "runner/world/RunnerObjectsController.h"
#include "screens/run/RunnerStateController.h"

namespace Quenlo::Playtest {

using namespace Engine;
using namespace Vantrel;
using namespace Vantrel::Runner;

namespace {

using StateId = CharacterRunnerStateId;

// In seconds.
constexpr float ReviewInterval = 0.1f;
// Even a plan that still rehearses well is made anew after this long.
constexpr float PlanLifetime = 0.5f;
constexpr float ShortestTimeBetweenMoves = 0.2f;
constexpr float ShortestLessonPause = 0.25f;
/// Well beyond the forecast, so that a mover has been watched for a while when it comes to matter.
constexpr float SightSeconds = 4;

/// A runner who is carried lower than this, and sinking, is about to land.
constexpr float LandingHeight = 2;

/// Not the scripts' finger, so that they may tap meanwhile.
constexpr int Finger = 1;
/// As a share of the screen's width.
constexpr float SwipeLength = 0.3f;

// Also serves as the list of directions for GetFreedom, FindSwipeFor and the slips.
constexpr std::pair<SwipeDirection, Vector2> Swipes[] = {{SwipeDirection::Up, {0, 1}},
                                                         {SwipeDirection::Down, {0, -1}},
                                                         {SwipeDirection::Left, {-1, 0}},
                                                         {SwipeDirection::Right, {1, 0}}};

/// The finger lands in the next frame, and the game takes the swipe in the one after.
void PostSwipe(SwipeDirection direction) {
    const Vector2 start = Vector2(Screen::GetSize()) / 2.f;
    for (const auto& [swipe, way] : Swipes) {
        if (swipe != direction)
            continue;
        // The width sets the length for upward and downward swipes too: 300 pixels each way on a
        // screen 1000 wide.
        const Vector2 end = start + way * SwipeLength * static_cast<float>(Screen::GetWidth());
        Input::PostTouch(Finger, TouchPhase::Began, start);
        Input::PostTouch(Finger, TouchPhase::Ended, end);
    }
}

// Rounds to the nearest tick. A time in the past gives a negative number.
int ToTicks(double seconds) {
    return static_cast<int>(std::lround(seconds / Forecast::TickSeconds));
}

bool TakesSwipes(const CharacterRunnerModel& runner) {
    return runner.PathFollower.WorldBlock && runner.State != StateId::None && runner.State != StateId::Idle &&
           runner.State != StateId::Dead && runner.State != StateId::NoInput;
}

} // namespace

Autopilot::Autopilot(const RunnerStateController& screen)
    : run(screen.GetRunnerObjectsController()), swipeFilter(screen.GetStateConfig().RunnerCameraInputFilterSettings) {
    const RunnerStartType type = screen.GetRunnerStateArgs().StartType;
    isInTutorial = type == RunnerStartType::Tutorial;
    isUnlockRun = type == RunnerStartType::EraUnlock || type == RunnerStartType::SpecialPathUnlock;
    run->OnRunnerEvent.Add(this, &Autopilot::OnRunnerEvent);
}

void Autopilot::Fly(const AutopilotOptions& options, float frameSeconds) {
    const float deltaTime = Time::GetDeltaTime();
    // Frozen time would leave the clock where it is, and the climb below would divide by zero.
    if (deltaTime == 0)
        return AnswerLesson(options, frameSeconds);

    const CharacterRunnerModel& runner = *run->RunnerModel;
    now += deltaTime;
    climb = (runner.Position.y - std::exchange(lastHeight, runner.Position.y)) / deltaTime;
    // Follows the clock until a slide begins, and so stops at the last frame before it.
    if (runner.State != StateId::Slide)
        slideStartTime = now;
    // Comes before the early return, so that the diary also hears of frames in which no swipe is
    // taken.
    diary.Tick(runner, TakesSwipes(runner), deltaTime);
    if (!TakesSwipes(runner)) {
        plan.clear();
        // The next plan then counts as a first one, which GetFreedom spares the reaction time.
        hasPlanned = false;
        return;
    }
    // A swiped move stays until the frame that takes it has come. Until then the runner does not
    // show it yet, and a rehearsal without it would go wrong.
    std::erase_if(plan, [&](const PlannedMove& move) { return move.IsSwiped && move.Time < now - deltaTime / 2; });
    // Half a frame of slack picks the frame nearest to the due time, instead of the first one
    // after it.
    if (now + deltaTime / 2 >= nextReviewTime)
        ReviewPlan(options, deltaTime);
    SwipeIfDue(options, deltaTime);
}

void Autopilot::OnRunnerEvent(RunnerEvent, const RunnerEventArgument& argument) {
    if (const auto* offset = argument.Get<RunnerEvent::WorldRecenter>()) {
        senses.Recenter(*offset);
    } else if (const auto* lesson = argument.Get<RunnerEvent::TutorialMove>()) {
        // Once the tutorial has ended, no later event brings it back.
        isInTutorial = isInTutorial && !lesson->EndTutorial;
        lessonSwipe = lesson->EndTutorial ? SwipeDirection::None : lesson->SwipeDirection;
    }
}

void Autopilot::AnswerLesson(const AutopilotOptions& options, float frameSeconds) {
    secondsFrozen += frameSeconds;
    if (lessonSwipe == SwipeDirection::None || secondsFrozen < std::max(options.Reaction, ShortestLessonPause))
        return;
    // If the game is still frozen after the same wait, the swipe is posted again.
    secondsFrozen = 0;
    plan.clear();
    PostSwipe(lessonSwipe);
}

void Autopilot::ReviewPlan(const AutopilotOptions& options, float frameSeconds) {
    nextReviewTime = now + ReviewInterval;
    const CharacterRunnerModel& runner = *run->RunnerModel;
    // The faster of the two speeds sets how far the route reaches: 40 units at a speed of 10.
    const float speed = std::max(runner.RealSpeed, static_cast<float>(runner.PathFollower.Speed));
    const Ways ways = isUnlockRun ? Ways{.SpecialPaths = true, .Portals = true} : options.Ways;
    const Route route(runner.PathFollower, ways, speed * SightSeconds);
    const std::vector<Sighting> sightings = senses.Look(*run, route, now, options.WantsPowerUps);
    // The distance covered since the last review lets the diary tell what has been passed in
    // between.
    diary.NotePassed(sightings, runner.RealSpeed * static_cast<float>(now - std::exchange(lastReviewTime, now)));
    Forecast forecast(route, sightings, runner, run->CharacterController->GetCharacterProperties());
    if (options.EntryLane)
        forecast.PreferEntryLane(*options.EntryLane);

    const Figure figure = ImagineRunner(route);
    const Figure outcome = Rehearse(forecast, figure, GetPlanInTicks());
    // The plan stands while it is young, does not crash and risks no more than was accepted when
    // it was made.
    if (hasPlanned && now < nextPlanTime && !outcome.HasCrashed && outcome.Risk <= acceptedRisk)
        return;

    Freedom freedom = GetFreedom(options, frameSeconds);
    // Moves that are due sooner than the player could react stay, as do those already swiped. The
    // rest make room for new ones.
    std::erase_if(
        plan, [&](const PlannedMove& move) { return !move.IsSwiped && ToTicks(move.Time - now) >= freedom.FirstTick; });
    // New moves keep their distance from the last one that stays, or else from the last swipe. If
    // that is due at tick 5 and the gap is 12 ticks, planning starts at tick 17.
    if (const std::optional<double> last = plan.empty() ? lastMoveTime : plan.back().Time)
        freedom.FirstTick = std::max(freedom.FirstTick, ToTicks(*last - now) + freedom.TicksBetweenMoves);
    for (const Move& move : PlanMoves(forecast, figure, GetPlanInTicks(), freedom))
        plan.push_back({.Time = now + move.Tick * Forecast::TickSeconds,
                        .Direction = move.Direction,
                        .Lateness = DrawLateness(options)});

    // Rehearsed with the kept and the new moves together, just as later reviews will do it, so
    // that the risks compare.
    acceptedRisk = Rehearse(forecast, figure, GetPlanInTicks()).Risk;
    nextPlanTime = now + PlanLifetime;
    hasPlanned = true;
}

Figure Autopilot::ImagineRunner(const Route& route) const {
    const CharacterRunnerModel& runner = *run->RunnerModel;
    const PathFollower& follower = runner.PathFollower;
    const float slideDuration = run->CharacterController->GetCharacterProperties().SlideDuration;

    Figure figure;
    // In the middle of a switch the runner counts as being in the lane it is heading for, while X
    // says where it really is.
    figure.Lane = follower.SwitchingLanes ? follower.TargetLane : follower.Lane;
    figure.X = follower.SwitchingLanes ? follower.LateralOffset : static_cast<float>(figure.Lane) * Lanes::Width;
    figure.Y = std::max(runner.Position.y - route.GetStation(0).Point.Position.y, 0.f);
    figure.Rise = runner.JumpImpulse;
    figure.IsOnGround = runner.OnGround && runner.State != StateId::FreeFall;
    if (runner.State == StateId::Slide)
        figure.SlideSecondsLeft = slideDuration - static_cast<float>(now - slideStartTime);
    // Without gravity the jump impulse does not tell how the runner moves, so the measured climb
    // stands in. It counts as carried unless it is sinking, no higher than LandingHeight, and
    // under physics.
    if (runner.Gravity == 0) {
        figure.Rise = climb;
        figure.IsCarried = climb >= 0 || figure.Y > LandingHeight || !runner.UsePhysics;
    }
    return figure;
}

Freedom Autopilot::GetFreedom(const AutopilotOptions& options, float frameSeconds) const {
    // The first plan was made while the player waited for the start.
    const float delay = std::max(hasPlanned ? options.Reaction : 0, frameSeconds);
    // With no reaction time, 60 frames per second leave the gap at 0.2 seconds, but at 10 frames
    // per second three frames make it 0.3.
    Freedom freedom{.FirstTick = std::max(ToTicks(delay), 1),
                    .TicksBetweenMoves =
                        ToTicks(std::max({options.Reaction, ShortestTimeBetweenMoves, 3 * frameSeconds})),
                    .IsReluctant = isInTutorial || options.IsLazy};
    // A move is on offer only if some swipe brings it about under the present camera. In the
    // tutorial that swipe must be the lesson's, so between lessons nothing is on offer.
    for (const auto& [move, way] : Swipes)
        if (FindSwipeFor(move) != SwipeDirection::None && (!isInTutorial || FindSwipeFor(move) == lessonSwipe))
            freedom.Directions.push_back(move);
    return freedom;
}

std::vector<Move> Autopilot::GetPlanInTicks() const {
    std::vector<Move> moves;
    // Moves whose time is past, because they come late or have just been swiped, count as
    // happening now.
    for (const PlannedMove& move : plan)
        moves.push_back({std::max(ToTicks(move.Time - now), 0), move.Direction});
    return moves;
}

// An exponential draw whose mean is Lateness: a draw of 0.5 gives about 0.69 times that, one of
// 0.99 about 4.6 times.
double Autopilot::DrawLateness(const AutopilotOptions& options) {
    // Mostly a little, and now and then a lot.
    return -std::log(1 - luck.NextDouble()) * options.Lateness;
}

void Autopilot::SwipeIfDue(const AutopilotOptions& options, float frameSeconds) {
    // Only the first open move is looked at, so one that comes late holds back those behind it.
    const auto move = std::ranges::find(plan, false, &PlannedMove::IsSwiped);
    // A swipe posted now is taken a frame later. With frames of 0.02 seconds at time 1, it is
    // taken at 1.02, and a move due by 1.03 goes out now.
    const double takenAt = now + frameSeconds;
    if (move == plan.end() || move->Time + move->Lateness > takenAt + frameSeconds / 2)
        return;
    // A slip is a swipe that the game does not take, or takes for another.
    const SwipeDirection slip = luck.Next(2) == 0 ? SwipeDirection::None : Swipes[luck.Next(std::size(Swipes))].first;
    const bool slips = luck.NextFloat() < options.Slips;
    PostSwipe(slips ? slip : FindSwipeFor(move->Direction));
    diary.NoteSwipe();
    move->IsSwiped = true;
    // The real time replaces the planned one, so that the spacing and the rehearsals count from
    // what happened. A slip is marked as swiped too and is not tried again.
    lastMoveTime = move->Time = takenAt;
    // Fly moves the start on only while the runner is not sliding, so a swipe down during a slide
    // has to set it here.
    if (move->Direction == SwipeDirection::Down)
        slideStartTime = takenAt;
}

// Turns the camera's filter around by trying each swipe. The answer holds for the present view,
// which is why the plan stores moves and looks up the swipe when it is due.
SwipeDirection Autopilot::FindSwipeFor(SwipeDirection move) const {
    for (const auto& [swipe, way] : Swipes)
        if (swipeFilter->FilterInputForRunnerCamera(swipe, run->RunnerModel->SwipeView) == move)
            return swipe;
    return SwipeDirection::None;
}

} // namespace Quenlo::Playtest
