/*
 * Implements the values that cross the native bridge: typed access that refuses other types, and a
 * readable form for calls and error messages. The As methods go through Require, whose exception
 * shows the actual value by way of ToString.
 */
#include "engine/application/NativeCall.h"

#include "core/errors/Exceptions.h"

#include <fmt/format.h>

namespace Quenlo::Engine {
namespace {

// std::visit needs an overload here for every alternative of the variant, so a new type of value
// needs one too.
struct LiteralWriter {
    std::string operator()(std::monostate) const { return "null"; }
    std::string operator()(bool flag) const { return fmt::to_string(flag); }
    std::string operator()(int32_t number) const { return fmt::to_string(number); }
    std::string operator()(int64_t number) const { return fmt::format("{}L", number); }
    std::string operator()(float number) const { return fmt::format("{}f", number); }
    std::string operator()(const std::string& text) const { return fmt::format("'{}'", text); }
    std::string operator()(const NativeObject& object) const { return fmt::format("<{}>", object.Name); }

    std::string operator()(const NativeValue::Texts& texts) const {
        // The join supplies only the inner quotes and the format the outer ones. An empty list
        // would come out as [''], as if it held an empty text, and is therefore handled apart.
        return texts.empty() ? "[]" : fmt::format("['{}']", fmt::join(texts, "', '"));
    }
};

} // namespace

// Without a text, data keeps its first alternative, which is null.
NativeValue::NativeValue(const std::optional<std::string>& text) {
    if (text)
        data = *text;
}

template <class T>
const T& NativeValue::Require(std::string_view what) const {
    // The type must match exactly, with no widening: AsLong on the 32-bit value 7 throws and
    // reports that it got 7, where a 64-bit one would show as 7L.
    if (const T* value = std::get_if<T>(&data))
        return *value;
    throw InvalidCastException(fmt::format("Expected {} across the native bridge, but got {}", what, ToString()));
}

bool NativeValue::AsBool() const {
    return Require<bool>("a boolean");
}

int32_t NativeValue::AsInt() const {
    return Require<int32_t>("a 32-bit integer");
}

int64_t NativeValue::AsLong() const {
    return Require<int64_t>("a 64-bit integer");
}

// Null and an empty text look the same here; AsOptionalText tells them apart.
std::string NativeValue::AsText() const {
    return AsOptionalText().value_or("");
}

std::optional<std::string> NativeValue::AsOptionalText() const {
    if (IsNull())
        return std::nullopt;
    return Require<std::string>("a text");
}

const NativeValue::Texts& NativeValue::AsTexts() const {
    return Require<Texts>("a list of texts");
}

const NativeObject& NativeValue::AsObject() const {
    return Require<NativeObject>("an object");
}

std::string NativeValue::ToString() const {
    return std::visit(LiteralWriter(), data);
}

const NativeValue& NativeCall::operator[](size_t index) const {
    // The message counts from 1, so a missing index 0 is reported as argument 1.
    if (index >= Arguments.size())
        throw ArgumentOutOfRangeException(fmt::format("The native call \"{}\" lacks argument {}", Method, index + 1));
    return Arguments[index];
}

std::string NativeCall::ToString() const {
    std::vector<std::string> literals;
    for (const NativeValue& argument : Arguments)
        literals.push_back(argument.ToString());
    // A method "get" with the argument 7 reads "clock.get(7)" on an object named "clock", and
    // "get(7)" on the activity.
    const std::string prefix = Target == NativeObject::Activity() ? "" : Target.Name + ".";
    return fmt::format("{}{}({})", prefix, Method, fmt::join(literals, ", "));
}

} // namespace Quenlo::Engine
