#pragma once

#include "core/fields/FieldTable.h"

#include <string>

namespace Quenlo::Engine {

class Director;

/// A moment on a track. A playing director delivers it once per pass, after it has evaluated the frame.
class Marker : public Object {
    QN_TYPE(Marker, Object);

    std::string Name;
    /// Seconds.
    double Time = 0;
    /// Delivered even when a seek or a late start jumps over it.
    bool IsRetroactive = false;

    std::string_view GetName() const override { return Name; }

    /// Raises the director's `OnMarker`, unless the kind has something else to do. `binding` is its track's.
    virtual void Deliver(Director& director, Object* binding) const;
    /// Throws when the marker could not be delivered to what content has bound its track to.
    virtual void CheckBinding(Object&) const {}

    static void Describe(FieldTable<Marker>& table);
};

} // namespace Quenlo::Engine
