/*
 * Delivers a clip's timed events and rejects clips whose times do not fit together. SendEvents
 * walks the laps between two moments, and each event due looks for its receiver from its target
 * upwards. The checks in Validate give SendEvents a duration that it can divide by.
 */
#include "engine/animation/AnimationClip.h"

#include "core/errors/Guarded.h"
#include "engine/animation/playback/AnimatedField.h"

#include <fmt/format.h>

namespace Quenlo::Engine {
namespace {

bool CallComponents(const SceneObject& object, const AnimationEvent& event) {
    bool wasReceived = false;
    // By index: a receiver may add or destroy components.
    for (size_t index = 0; index < object.GetAllComponents().size(); ++index) {
        const Component& component = *object.GetAllComponents()[index];
        // Each component of the object that lists the method gets the call, not just the first.
        if (const MethodInfo* method = component.GetType().FindMethod(event.Method)) {
            method->Invoke(component.AsValue().Address, event.Argument);
            wasReceived = true;
        }
    }
    return wasReceived;
}

} // namespace

void AnimationEvent::Describe(FieldTable<AnimationEvent>& table) {
    table.Field("time", &AnimationEvent::Time);
    table.Field("target", &AnimationEvent::Target);
    table.Field("method", &AnimationEvent::Method).Required();
    table.Field("argument", &AnimationEvent::Argument);
}

void AnimationEvent::Send(const SceneObject& root) const {
    // Climbs until one object has taken the call. A target that is not found ends in the same
    // exception as a method that nobody has.
    for (Ref<SceneObject> object = FindAnimationTarget(root, Target); object; object = object->GetParent())
        if (CallComponents(*object, *this))
            return;
    throw InvalidOperationException(
        fmt::format("The animation event \"{}\" of \"{}\" has no receiver", Method, root.GetPath()));
}

void AnimationClip::Describe(FieldTable<AnimationClip>& table) {
    table.Field("duration", &AnimationClip::Duration);
    table.Field("loop", &AnimationClip::IsLooping);
    table.Field("channels", &AnimationClip::Channels);
    table.Field("events", &AnimationClip::Events);
    table.Check(&AnimationClip::Validate);
}

void AnimationClip::SendEvents(const SceneObject& root, double after, double upTo) const {
    if (Events.empty())
        return;
    const auto lapOf = [&](double time) { return IsLooping && time > 0 ? static_cast<int64_t>(time / Duration) : 0; };
    // With a duration of 2 and an event at 0.5, the span from 1.5 to 4.6 covers laps 0 to 2: 0.5
    // is too early, while 2.5 and 4.5 are sent. A clip that does not loop has only lap 0.
    for (int64_t lap = lapOf(after); lap <= lapOf(upTo); ++lap) {
        for (const AnimationEvent& event : Events) {
            const double time = static_cast<double>(lap) * Duration + event.Time;
            // Leaving out `after` but including `upTo` lets adjoining spans send an event once.
            // The root is checked each time because an earlier receiver may have destroyed it.
            if (time > after && time <= upTo && root.IsAlive())
                Guarded([&] { event.Send(root); });
        }
    }
}

void AnimationClip::Validate() const {
    if (Duration <= 0)
        throw JsonException("the duration must be above 0");
    if (!std::ranges::is_sorted(Events, {}, &AnimationEvent::Time))
        throw JsonException("the events are not in time order");
    // The order has been checked above, so the last event stands for them all. One exactly at the
    // end is allowed.
    if (!Events.empty() && Events.back().Time > Duration)
        throw JsonException(fmt::format("the event \"{}\" comes after the clip's end", Events.back().Method));
    for (const AnimationChannel& channel : Channels)
        if (!channel.Keys.empty() && channel.Keys.back().Time > Duration)
            throw JsonException(fmt::format("\"{}\" has a {} key after the clip's end", channel.Target, channel.Field));
}

} // namespace Quenlo::Engine
