#pragma once

#include "core/fields/FieldTable.h"

#include <string>

namespace Quenlo {

/// A call that content sets up: a method from the target's field table, with at most one argument.
struct MethodCall {
    Ref<Object> Target;
    std::string Method;
    JsonValue Argument;

    /// Does nothing once the target is destroyed.
    void Invoke() const;
    /// Throws when the target has no such method, or the argument does not fit it.
    void Validate() const;

    static void Describe(FieldTable<MethodCall>& table);

private:
    const MethodInfo& FindMethod() const;
};

} // namespace Quenlo
