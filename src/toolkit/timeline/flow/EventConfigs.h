#pragma once

#include "core/events/Event.h"
#include "core/fields/MethodCall.h"
#include "engine/assets/Asset.h"

namespace Quenlo::Timeline {

class EventsTrackClip;

/// An event that an `EventsTrackClip` raises. Its kind says which of the clip's parameters the listeners get, in place
/// of the argument that content gave them.
class EventBaseConfig : public Engine::Asset {
    QN_TYPE(EventBaseConfig, Engine::Asset);

    std::vector<MethodCall> EventTrigger;

    virtual void Raise(const EventsTrackClip& clip) const;

    static void Describe(FieldTable<EventBaseConfig>& table);

private:
    virtual void SetArgument(MethodCall& call, const EventsTrackClip& clip) const = 0;
};

class EventConfig final : public EventBaseConfig {
    QN_TYPE(EventConfig, EventBaseConfig);

private:
    void SetArgument(MethodCall&, const EventsTrackClip&) const override {}
};

class EventFloatConfig final : public EventBaseConfig {
    QN_TYPE(EventFloatConfig, EventBaseConfig);

private:
    void SetArgument(MethodCall& call, const EventsTrackClip& clip) const override;
};

class EventIntConfig final : public EventBaseConfig {
    QN_TYPE(EventIntConfig, EventBaseConfig);

private:
    void SetArgument(MethodCall& call, const EventsTrackClip& clip) const override;
};

/// An authored call can carry only plain values, so those listeners get the object's name, and code the object itself.
class EventObjectConfig final : public EventBaseConfig {
    QN_TYPE(EventObjectConfig, EventBaseConfig);

    Event<Ref<Object>> OnTriggered;

    void Raise(const EventsTrackClip& clip) const override;

private:
    void SetArgument(MethodCall& call, const EventsTrackClip& clip) const override;
};

class EventStringConfig final : public EventBaseConfig {
    QN_TYPE(EventStringConfig, EventBaseConfig);

private:
    void SetArgument(MethodCall& call, const EventsTrackClip& clip) const override;
};

} // namespace Quenlo::Timeline
