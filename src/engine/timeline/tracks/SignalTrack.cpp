/*
 * Calls a method by name on the bound object when the marker is delivered, and validates that same
 * call when the binding is checked.
 */
#include "engine/timeline/tracks/SignalTrack.h"

#include "core/fields/MethodCall.h"

namespace Quenlo::Engine {

void Signal::Describe(FieldTable<Signal>& table) {
    table.Field("method", &Signal::Method).Required();
    table.Field("argument", &Signal::Argument);
}

void Signal::Deliver(Director&, Object* binding) const {
    MethodCall{binding, Method, Argument}.Invoke();
}

void Signal::CheckBinding(Object& binding) const {
    MethodCall{binding, Method, Argument}.Validate();
}

} // namespace Quenlo::Engine
