/*
 * Sends a plain marker to the director's `OnMarker` event; the binding stays unnamed because this
 * delivery has no use for it.
 */
#include "engine/timeline/Marker.h"

#include "engine/timeline/Director.h"

namespace Quenlo::Engine {

void Marker::Describe(FieldTable<Marker>& table) {
    table.Field("name", &Marker::Name);
    table.Field("time", &Marker::Time);
    table.Field("retroactive", &Marker::IsRetroactive);
}

void Marker::Deliver(Director& director, Object*) const {
    director.OnMarker.RaiseGuarded(*this);
}

} // namespace Quenlo::Engine
