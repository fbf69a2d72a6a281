#pragma once

#include "engine/timeline/Track.h"

namespace Quenlo::Engine {

/// Calls a method from the field table of whatever its track is bound to.
class Signal final : public Marker {
    QN_TYPE(Signal, Marker);

    std::string Method;
    JsonValue Argument;

    void Deliver(Director& director, Object* binding) const override;
    void CheckBinding(Object& binding) const override;

    static void Describe(FieldTable<Signal>& table);
};

/// Holds signals, and is bound to the component that receives them.
class SignalTrack final : public MarkerTrack {
    QN_TYPE(SignalTrack, MarkerTrack);
};

} // namespace Quenlo::Engine
