#pragma once

#include "core/json/JsonValue.h"

#include <deque>
#include <functional>
#include <memory>

struct lua_State;

namespace Quenlo::Tools {

/// A script failed. The message starts with its file and line, and ends with the calls that led there; that of an error
/// object is what its `__tostring` gives.
struct LuaException : Exception {
    using Exception::Exception;
};

/// One Lua interpreter with the standard libraries, used by one thread at a time. Values cross as `JsonValue`:
///
/// - A table with the keys 1 to n, or none, is a list. Any other is an object with its keys in sorted order, unless the
///   list `__order` in its metatable gives another.
/// - Null is `nil` as an argument or a result, and the global `null` inside a table. Integers stay exact.
class LuaState {
public:
    /// What it throws becomes an error at the line of the call.
    using Function = std::function<JsonValue(const JsonValue::Array& arguments)>;

    LuaState();
    ~LuaState();

    void Define(const std::string& name, Function function);
    void SetGlobal(const std::string& name, const JsonValue& value);

    /// Runs a script, which gets the arguments as `...`, and gives its first result. Throws `LuaException`, or
    /// `JsonException` when the result cannot cross.
    JsonValue Run(std::string_view text, const std::string& fileName, const JsonValue::Array& arguments = {});
    /// The calls that are under way, innermost first, for a report made from inside a `Function`.
    std::string DescribeCalls() const;

private:
    std::deque<Function> functions;
    std::unique_ptr<lua_State, void (*)(lua_State*)> state;
};

} // namespace Quenlo::Tools
