#pragma once

// Converts between Lua's stack and `JsonValue`, by the rules that `LuaState` gives.

#include "core/json/JsonValue.h"

struct lua_State;

namespace Quenlo::Tools {

/// Throws `JsonException`, naming the place.
JsonValue ReadLuaValue(lua_State* state, int index);

void PushLuaValue(lua_State* state, const JsonValue& value);
/// The value that stands for null inside a table.
void PushLuaNull(lua_State* state);

} // namespace Quenlo::Tools
