/*
 * Drives a timeline graph through time. An update enters at `Advance`, which splits the elapsed
 * time at the timeline's end; `PlayTo` then moves the playhead, shows the frame, delivers the
 * markers due and applies a requested jump. `Play`, `Halt` and `RebuildGraph` manage the graph,
 * which exists whenever the state is not `Stopped`. Mixers and handlers may call back into the
 * director, so calls that reach them hold their own shared pointer to the graph, and
 * `interruptions` tells an update that the playhead has been taken over.
 */
#include "engine/timeline/Director.h"

#include "core/containers/IsListed.h"
#include "core/errors/Exceptions.h"
#include "core/object/ProcessWide.h"
#include "engine/timeline/DirectorSystem.h"
#include "engine/timeline/TimelineGraph.h"

#include <algorithm>
#include <cmath>

namespace Quenlo::Engine {
namespace {

template <class Table>
typename Table::mapped_type LookUp(const Table& table, std::string_view key) {
    const auto entry = table.find(key);
    return entry == table.end() ? nullptr : entry->second;
}

} // namespace

void Director::Describe(FieldTable<Director>& table) {
    table.Field("timeline", &Director::Timeline).Required();
    table.Field("clock", &Director::Clock);
    table.Field("atEnd", &Director::AtEnd);
    table.Field("playsOnActivation", &Director::PlaysOnActivation);
    table.Field("initialTime", &Director::initialTime);
    table.Field("bindings", &Director::bindings);
    table.Field("references", &Director::references);
    table.Field("assets", &Director::assets);
    table.Field("state", &Director::state).RunTime();
    table.Field("time", &Director::time).RunTime();
    table.Method("Play", &Director::Play);
    table.Method("Pause", &Director::Pause);
    table.Method("Resume", &Director::Resume);
    table.Method("Stop", &Director::Stop);
    table.Check(&Director::Validate);
}

void Director::Play() {
    if (state == PlayState::Playing)
        return;
    // Comes before `SetState`: if building throws, the state is still what it was, and no playing
    // director lacks a graph.
    if (!graph)
        graph = BuildGraph();
    const bool isStarting = state == PlayState::Stopped;
    SetState(PlayState::Playing);
    if (isStarting) {
        time = initialTime;
        hasUnshownSeek = true;
        graph->Markers.StartAt(initialTime);
        std::shared_ptr(graph)->Start();
    }
    OnPlayed.RaiseGuarded(*this);
}

void Director::Pause() {
    if (state != PlayState::Playing)
        return;
    SetState(PlayState::Paused);
    std::shared_ptr(graph)->Pause();
}

void Director::Resume() {
    if (state == PlayState::Paused)
        Play();
}

void Director::Stop() {
    const bool hadStarted = state != PlayState::Stopped;
    Halt();
    if (hadStarted)
        OnStopped.RaiseGuarded(*this);
}

void Director::Halt() {
    SetState(PlayState::Stopped);
    time.reset();
    // The member is emptied before the hooks run, so a hook that stops the director again finds no
    // graph and the mixers are not told twice.
    if (const std::shared_ptr<TimelineGraph> dropped = std::move(graph)) {
        dropped->Stop();
        dropped->Drop();
    }
}

void Director::SetState(PlayState newState) {
    state = newState;
    ++interruptions;
    ActiveList<Director>& playing = ProcessWide<DirectorSystem>().Playing;
    // A director that plays while disabled stays off the list; `WhenEnabled` sets the same state
    // again to enter it.
    if (IsPlaying() && IsActiveAndEnabled())
        playing.Add(*this);
    else
        playing.Remove(*this);
}

void Director::Evaluate() {
    if (!graph)
        graph = BuildGraph();
    Show(0, false);
}

void Director::Show(double deltaTime, bool isPlayback) {
    // The clamp is needed because `SetTime` accepts times beyond the end. The seek flag is used up
    // by this one frame.
    std::shared_ptr(graph)->Evaluate({.Time = std::min(GetTime(), graph->Duration),
                                      .DeltaTime = deltaTime,
                                      .IsSeek = std::exchange(hasUnshownSeek, false),
                                      .IsPlayback = isPlayback});
}

void Director::Advance(double seconds) {
    if (!IsPlaying())
        return;
    const double duration = graph->Duration;
    double target = std::max(std::min(GetTime(), duration) + seconds * graph->Speed, 0.0);
    // With a duration of 4, looping from 3 by 6 gives a target of 9: it plays to 4, from 0 to 4
    // again, and then to 1. When `PlayTo` returns false, the rest of the time is dropped.
    while (PlayTo(std::min(target, duration)) && target >= duration) {
        if (AtEnd == TimelineEnd::Stop)
            return Stop();
        // Without a length, subtracting the duration would never bring the target down and the
        // loop would not end.
        if (AtEnd == TimelineEnd::Hold || duration <= 0)
            return;
        target -= duration;
        SetTime(0);
    }
}

bool Director::PlayTo(double seconds) {
    const std::shared_ptr<TimelineGraph> playing = graph;
    const uint32_t interruptionsBefore = interruptions;
    const auto isUndisturbed = [&] { return interruptions == interruptionsBefore; };
    const double deltaTime = std::max(seconds - GetTime(), 0.0);

    // Set directly, since `SetTime` would count as an interruption and mark the frame as a seek.
    time = seconds;
    jump.reset();
    Show(deltaTime, true);

    // The nearest double below a `From` above 0, so that a marker exactly at `From` is not
    // delivered.
    const double markersDue = jump ? std::nextafter(jump->From, 0.0) : seconds;
    for (bool isMoreOwed = true; isMoreOwed && isUndisturbed();)
        isMoreOwed = playing->Markers.DeliverNext(markersDue, *this);
    if (jump && isUndisturbed())
        SetTime(jump->To);
    return isUndisturbed();
}

void Director::SetTime(double seconds) {
    seconds = std::max(seconds, 0.0);
    // An absent time equals no number, so a rewound director accepts a seek even to its initial
    // time.
    if (time == seconds)
        return;
    time = seconds;
    hasUnshownSeek = true;
    ++interruptions;
    if (graph)
        graph->Markers.SeekTo(std::min(seconds, graph->Duration));
}

void Director::SetInitialTime(double seconds) {
    initialTime = std::max(seconds, 0.0);
    if (state == PlayState::Stopped)
        SetTime(initialTime);
}

double Director::GetDuration() const {
    return Timeline ? Timeline->GetDuration() : 0;
}

void Director::JumpBack(double from, double to) {
    jump = {from, to};
}

std::shared_ptr<TimelineGraph> Director::BuildGraph() {
    return std::make_shared<TimelineGraph>(Timeline ? Timeline : std::make_shared<TimelineAsset>(), *this);
}

void Director::RebuildGraph() {
    const std::shared_ptr<TimelineGraph> built = BuildGraph();
    const std::shared_ptr<TimelineGraph> dropped = std::exchange(graph, built);
    ++interruptions;
    hasUnshownSeek = true;
    if (state != PlayState::Stopped) {
        built->Markers.Continue(dropped->Markers, GetTime());
        // The old mixers stop before the new ones start, so that undoing their changes cannot
        // overwrite what the new ones set up.
        dropped->Stop();
        built->Start();
    }
    if (dropped)
        dropped->Drop();
}

double Director::GetSpeed() const {
    return graph ? graph->Speed : 1;
}

void Director::SetSpeed(double speed) {
    if (graph)
        graph->Speed = speed;
}

Ref<Object> Director::GetBinding(const Track& track) const {
    return LookUp(bindings, track.GetBindingKey());
}

void Director::SetBinding(const Track& track, const Ref<Object>& target) {
    if (std::exchange(bindings[track.GetBindingKey()], target) != target && graph)
        std::shared_ptr(graph)->Rebind(track);
}

Ref<Object> Director::GetReference(std::string_view key) const {
    return LookUp(references, key);
}

void Director::SetReference(const std::string& key, const Ref<Object>& target) {
    references[key] = target;
}

std::shared_ptr<Asset> Director::GetAsset(std::string_view key) const {
    return LookUp(assets, key);
}

void Director::SetAsset(const std::string& key, std::shared_ptr<Asset> asset) {
    assets[key] = std::move(asset);
}

void Director::BeginControl() {
    clockBeforeControl = std::exchange(Clock, TimelineClock::Manual);
    Play();
    // `Play` starts at the initial time and does not rewind a director that has already started,
    // but control begins at 0.
    SetTime(0);
}

void Director::Follow(double seconds, const TimelineFrame& leader) {
    const double duration = graph ? graph->Duration : GetDuration();
    // Exactly at the duration it does not wrap, so the last frame is shown. With a duration of 4,
    // 10 becomes 2.
    const bool isWrapping = AtEnd == TimelineEnd::Loop && duration > 0 && seconds > duration;
    seconds = isWrapping ? std::fmod(seconds, duration) : std::min(seconds, duration);
    if (!leader.IsPlayback || !IsPlaying()) {
        SetTime(seconds);
        return Evaluate();
    }
    // After a seek or a wrap it starts one leader step back, so that `PlayTo` derives the leader's
    // delta and delivers the markers within that step. Near the beginning `SetTime` cuts the step
    // off at 0.
    if (leader.IsSeek || seconds < GetTime())
        SetTime(seconds - leader.DeltaTime);
    PlayTo(seconds);
}

void Director::EndControl() {
    // Restored first, so that an `OnStopped` handler that starts the director again gets its own
    // clock.
    Clock = clockBeforeControl;
    Stop();
}

void Director::WhenEnabled() {
    SetState(state);
    if (PlaysOnActivation)
        Play();
}

void Director::WhenDisabled() {
    if (IsBeingDestroyed())
        Halt();
    else
        Stop();
}

void Director::WhenDestroyed() {
    Halt();
}

void Director::Validate() const {
    const std::vector<Track*> outputs = Timeline ? Timeline->GetOutputTracks() : std::vector<Track*>();
    // A key that no output track has is refused even when its target is null.
    for (const auto& [key, target] : bindings)
        if (!IsListed(outputs, key, &Track::GetBindingKey))
            throw ArgumentException("the timeline has no track \"" + key + "\" to bind");
    for (const Track* track : outputs)
        if (const Ref<Object> target = GetBinding(*track))
            track->CheckBinding(*target);
}

} // namespace Quenlo::Engine
