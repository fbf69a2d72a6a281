#include "engine/timeline/tracks/SignalTrack.h"

#include "engine/timeline/Director.h"

namespace Quenlo::Engine {

void Signal::Describe(FieldTable<Signal>& table) {
    table.Field("method", &Signal::Method).Required();
    table.Field("argument", &Signal::Argument);
}

void Signal::Deliver(Director& director, Object* binding) const {
    MakeCall(director, binding).Invoke();
}

void Signal::CheckBinding(const Director& director, Object& binding) const {
    MakeCall(director, &binding).Validate();
}

MethodCall Signal::MakeCall(const Director&, Object* target) const {
    return {target, Method, Argument};
}

} // namespace Quenlo::Engine
