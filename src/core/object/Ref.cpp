/*
 * Gives each trackable object its own life flag and holds the throwing paths of references.
 */
#include "core/object/Ref.h"

#include "core/errors/Demangle.h"
#include "core/errors/Exceptions.h"

namespace Quenlo {

Trackable::Trackable() {
    token.alive = std::make_shared<std::atomic<bool>>(true);
}

// Tokens share ownership of the flag, so they can still read it after the object's memory is gone.
Trackable::~Trackable() {
    Expire();
}

void ThrowNotTrackable() {
    throw ArgumentException("The object must derive from Trackable to be referred to");
}

void ThrowEmptyRef(bool wasDestroyed) {
    throw NullReferenceException(wasDestroyed ? "The object has been destroyed" : "The reference is not set");
}

void ThrowWrongRefType(const std::type_info& actual, const std::type_info& wanted) {
    throw InvalidCastException("A " + ShortTypeName(actual) + " is not a " + ShortTypeName(wanted));
}

} // namespace Quenlo
