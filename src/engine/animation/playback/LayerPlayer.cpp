/*
 * Plays one layer as a stack of visits to states, the newest on top. `Advance` enters the
 * requested or entry state, follows transitions, moves each visit's time on, drops the visits that
 * a finished fade covers, and then follows transitions with an exit time. `BlendInto` later turns
 * the fades into clip weights. Hooks are queued through `Notify` and run at chosen points, where
 * they may empty the stack, so the code checks for that afterwards.
 */
#include "engine/animation/playback/LayerPlayer.h"

#include "engine/animation/playback/PoseBlender.h"

#include <array>
#include <cmath>

namespace Quenlo::Engine {
namespace {

// The fields are copied before `WhenCreated`, so the hook sees the values from the content.
std::unique_ptr<StateBehaviour> CopyOf(const StateBehaviour& original) {
    std::unique_ptr<StateBehaviour> copy = original.GetType().Create<StateBehaviour>();
    CopyValue(copy->AsValue(), original.AsValue());
    copy->WhenCreated();
    return copy;
}

} // namespace

LayerPlayer::LayerPlayer(const AnimatorController& controller, int index, ParameterValues& parameters,
                         BehaviourCalls& calls)
    : controller(controller), layer(controller.GetDefinition().Layers[index]), index(index), parameters(parameters),
      calls(calls) {
    Weight = layer.Weight;
    // `Enter` adds a visit before it drops the oldest, so for a moment there is one more than
    // `MaxVisits`.
    visits.reserve(MaxVisits + 1);
    // `states` runs parallel to `layer.States`: one index serves both. The hash of state "Run" in
    // layer "Base" is that of "Base.Run".
    for (const AnimatorState& state : layer.States) {
        StateInstance& instance = states.emplace_back();
        instance.FullPathHash = StringHash(layer.Name + "." + state.Name);
        for (const std::shared_ptr<StateBehaviour>& behaviour : state.Behaviours)
            instance.Behaviours.push_back(CopyOf(*behaviour));
    }
}

void LayerPlayer::Advance(const SceneObject& root, float seconds) {
    if (states.empty())
        return;
    // A default visit is to state 0, the entry state. Neither it nor a cut has a fade, so it
    // covers everything beneath at once.
    if (requestedCut || visits.empty())
        Enter(std::exchange(requestedCut, std::nullopt).value_or(Visit()));
    // Before time moves on, so that what the game asked for in this frame already shows in it.
    FollowTransitions(Timing::Immediate);
    // The size is read anew each time, as an event sent by `Step` may empty the stack.
    for (size_t visit = 0; visit < visits.size(); ++visit)
        Step(root, visits[visit], seconds);
    ExitCoveredVisits();
    calls.Run();
    // Has to follow the steps, because it compares the times before and after them.
    FollowTransitions(Timing::AtExitTime);
    // A state can be on the stack twice after a restart. Only its newest visit reports an update,
    // so its behaviours get one a frame.
    for (auto visit = visits.begin(); visit != visits.end(); ++visit)
        if (std::ranges::find(visit + 1, visits.end(), visit->State, &Visit::State) == visits.end())
            Notify(*visit, &StateBehaviour::WhenUpdated);
    calls.Run();
}

void LayerPlayer::RequestCut(AnimatorId state, float normalizedTime) {
    if (const std::optional<size_t> found = layer.FindState(state))
        requestedCut = Visit{.State = *found, .Time = normalizedTime};
}

void LayerPlayer::ExitStates() {
    requestedCut.reset();
    ExitOldest(visits.size());
}

void LayerPlayer::Enter(const Visit& visit) {
    visits.push_back(visit);
    Notify(visit, &StateBehaviour::WhenEntered);
    // Comes after the enter is queued, which is what makes a restarted state enter again before it
    // exits.
    ExitCoveredVisits();
    if (visits.size() > MaxVisits)
        ExitOldest(1);
    calls.Run();
}

void LayerPlayer::ExitOldest(size_t count) {
    for (size_t visit = 0; visit < count; ++visit)
        Notify(visits[visit], &StateBehaviour::WhenExited);
    visits.erase(visits.begin(), visits.begin() + static_cast<ptrdiff_t>(count));
    // The bottom visit has nothing to fade from. Without this its unfinished fade would leave part
    // of the layer's weight to nobody.
    if (!visits.empty())
        visits.front().FadeDuration = 0;
}

void LayerPlayer::ExitCoveredVisits() {
    // Searches from the top for a finished fade. With fades of 1, 0.4, 1 and 0.2, the third visit
    // hides the first two, which exit.
    for (size_t visit = visits.size(); visit-- > 1;)
        if (visits[visit].GetFade() >= 1)
            return ExitOldest(visit);
}

void LayerPlayer::Notify(const Visit& visit, BehaviourCalls::Hook hook) {
    if (const auto& behaviours = states[visit.State].Behaviours; !behaviours.empty())
        calls.Add(behaviours, hook, GetInfo(visit));
}

void LayerPlayer::FollowTransitions(Timing timing) {
    // Forks that lead to one another could go round forever, so the chain is cut off. After the
    // first transition, only those without an exit time can open, as the new state has not moved
    // yet.
    for (int forks = 0; forks <= MaxForks && !visits.empty(); ++forks) {
        const AnimatorTransition* transition = FindOpenTransition(forks == 0 ? timing : Timing::Immediate);
        if (!transition)
            return;
        Take(*transition);
        if (!IsAtFork())
            return;
    }
}

const AnimatorTransition* LayerPlayer::FindOpenTransition(Timing timing) const {
    const AnimatorState& current = layer.States[visits.back().State];
    // Without a trigger to use up, a transition to the current state would restart it in every
    // frame that its conditions hold.
    for (const AnimatorTransition& transition : layer.AnyStateTransitions)
        if (IsOpen(transition, timing) && (transition.To != current.Name || parameters.HasTrigger(transition)))
            return &transition;
    for (const AnimatorTransition& transition : current.Transitions)
        if (IsOpen(transition, timing))
            return &transition;
    return nullptr;
}

bool LayerPlayer::IsOpen(const AnimatorTransition& transition, Timing timing) const {
    const bool isDue =
        timing == Timing::Immediate ? !transition.ExitTime : transition.ExitTime && HasReached(*transition.ExitTime);
    return isDue && parameters.Allow(transition, index);
}

bool LayerPlayer::HasReached(float exitTime) const {
    const Visit& current = visits.back();
    const std::shared_ptr<AnimationClip>& clip = GetClip(current);
    // Counts crossings of the exit time. At 0.9, a step from 1.85 to 1.95 raises the floor from 0
    // to 1 and so opens it; the next step to 2.05 leaves it at 1.
    if (clip && clip->IsLooping && exitTime <= 1)
        return std::floor(current.Time - exitTime) > std::floor(current.PreviousTime - exitTime);
    return current.Time >= exitTime;
}

void LayerPlayer::Take(const AnimatorTransition& transition) {
    const std::optional<size_t> state = layer.FindState(transition.To);
    if (!state)
        return;
    // Before `Enter`, whose hooks may set the same trigger again; that new setting must survive.
    parameters.UseTriggers(transition, index);
    Visit next{.State = *state, .Time = transition.Offset, .FadeDuration = transition.Duration};
    if (IsAtFork()) {
        // A fork has no pose to fade from: the next state takes its place, and its fade.
        next.FadeDuration = visits.size() == 1 ? 0 : std::max(next.FadeDuration, visits.back().FadeDuration);
        Notify(visits.back(), &StateBehaviour::WhenExited);
        visits.pop_back();
    }
    Enter(next);
}

bool LayerPlayer::IsAtFork() const {
    return !visits.empty() && !visits.back().HasStepped && !GetClip(visits.back());
}

void LayerPlayer::Step(const SceneObject& root, Visit& visit, float seconds) {
    const AnimatorState& state = layer.States[visit.State];
    const float speed = state.Speed * (state.SpeedParameter.empty() ? 1 : parameters.Get(state.SpeedParameter));
    // Holds its own reference, because an event may exchange the controller's clips while this one
    // is still sending.
    const std::shared_ptr<AnimationClip> clip = GetClip(visit);
    const double lap = clip ? clip->Duration : 1;
    visit.PreviousTime = visit.Time;
    // At speed 2, 0.1 seconds of a clip of 0.5 seconds is 0.4 laps. `Age` ignores speed, so fades
    // keep to real seconds even when a clip stands still or runs backwards.
    visit.Time += seconds * speed / lap;
    visit.Age += std::abs(seconds);

    // The first step also takes in the moment that it starts at.
    const double start = visit.PreviousTime * lap;
    const double after = std::exchange(visit.HasStepped, true) ? start : std::nextafter(start, -HUGE_VAL);
    if (clip && Weight > 0)
        clip->SendEvents(root, after, visit.Time * lap);
}

const std::shared_ptr<AnimationClip>& LayerPlayer::GetClip(const Visit& visit) const {
    return controller.GetClip(layer.States[visit.State]);
}

AnimatorStateInfo LayerPlayer::GetInfo(const Visit& visit) const {
    return {layer.States[visit.State].Name, states[visit.State].FullPathHash, index, static_cast<float>(visit.Time)};
}

AnimatorStateInfo LayerPlayer::GetCurrentState() const {
    return visits.empty() ? AnimatorStateInfo() : GetInfo(visits.back());
}

void LayerPlayer::BlendInto(PoseBlender& blender) const {
    std::array<ClipSample, MaxVisits> samples;
    // What the visits above leave over. Fades of 1, 0.5 and 0.25 from the bottom up give weights
    // of 0.375, 0.375 and 0.25. A visit without a clip takes its share too but adds no sample,
    // which lets the layers beneath show.
    float uncovered = 1;
    for (size_t position = visits.size(); position-- > 0;) {
        const Visit& visit = visits[position];
        const float weight = uncovered * visit.GetFade();
        uncovered -= weight;
        if (const std::shared_ptr<AnimationClip>& clip = GetClip(visit))
            samples[position] = {clip, visit.Time * clip->Duration, weight};
    }
    blender.Blend(samples, {layer.Blend, Weight, layer.Mask});
}

} // namespace Quenlo::Engine
