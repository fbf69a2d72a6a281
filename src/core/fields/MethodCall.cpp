/*
 * Lets content name a method on a target object, checks the name and argument up front, and later
 * makes the call through the target's field table.
 */
#include "core/fields/MethodCall.h"

#include "core/fields/AtPlace.h"

namespace Quenlo {

void MethodCall::Describe(FieldTable<MethodCall>& table) {
    table.Field("target", &MethodCall::Target).Required();
    table.Field("method", &MethodCall::Method).Required();
    table.Field("argument", &MethodCall::Argument);
    table.Check(&MethodCall::Validate);
}

void MethodCall::Invoke() const {
    if (Target)
        FindMethod().Invoke(Target->AsValue().Address, Argument);
}

const MethodInfo& MethodCall::FindMethod() const {
    const TypeInfo& type = Target->GetType();
    if (const MethodInfo* method = type.FindMethod(Method))
        return *method;
    throw InvalidOperationException(fmt::format("{} has no method \"{}\" in its field table", type.Name, Method));
}

void MethodCall::Validate() const {
    const MethodInfo& method = FindMethod();
    // Given no object, the method's wrapper converts the argument and stops, so a misfit throws
    // without the method running.
    AtPlace("argument", [&] { method.Call(nullptr, Argument); });
}

} // namespace Quenlo
