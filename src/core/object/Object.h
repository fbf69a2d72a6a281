#pragma once

#include "core/fields/Reflected.h"
#include "core/object/Trackable.h"

#include <string_view>

namespace Quenlo {

/// Something with an identity that fields can link to: an asset, a scene object or a component.
class Object : public Reflected, public Trackable {
public:
    Object() = default;
    Object(const Object&) = delete;
    Object& operator=(const Object&) = delete;

    virtual std::string_view GetName() const { return {}; }

    /// Called after fields were written through the field table while the object is in use, as animation does.
    virtual void WhenFieldsChanged() {}
};

} // namespace Quenlo
