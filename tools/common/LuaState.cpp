#include "common/LuaState.h"

#include "common/LuaValues.h"

// Not lua.hpp, which declares C names even where the C++ build exports C++ ones.
#include <lauxlib.h>
#include <lualib.h>

namespace Quenlo::Tools {
namespace {

/// An error object with a text of its own says all that there is to say, as in the `lua` program.
int AddTraceback(lua_State* state) {
    if (luaL_callmeta(state, 1, "__tostring"))
        return 1;
    luaL_traceback(state, state, luaL_tolstring(state, 1, nullptr), 1);
    return 1;
}

/// Lua is built as C++ here, so its errors unwind like any exception.
int CallFunction(lua_State* state) {
    const auto& function = *static_cast<const LuaState::Function*>(lua_touserdata(state, lua_upvalueindex(1)));
    try {
        JsonValue::Array arguments;
        for (int index = 1, count = lua_gettop(state); index <= count; ++index)
            arguments.push_back(ReadLuaValue(state, index));
        PushLuaValue(state, function(arguments));
        return 1;
    } catch (const std::exception& error) {
        return luaL_error(state, "%s", error.what());
    }
}

} // namespace

LuaState::LuaState() : state(luaL_newstate(), lua_close) {
    luaL_openlibs(state.get());
    PushLuaNull(state.get());
    lua_setglobal(state.get(), "null");
}

LuaState::~LuaState() = default;

void LuaState::Define(const std::string& name, Function function) {
    lua_pushlightuserdata(state.get(), &functions.emplace_back(std::move(function)));
    lua_pushcclosure(state.get(), CallFunction, 1);
    lua_setglobal(state.get(), name.c_str());
}

void LuaState::SetGlobal(const std::string& name, const JsonValue& value) {
    PushLuaValue(state.get(), value);
    lua_setglobal(state.get(), name.c_str());
}

JsonValue LuaState::Run(std::string_view text, const std::string& fileName, const JsonValue::Array& arguments) {
    lua_State* lua = state.get();
    lua_settop(lua, 0);
    lua_pushcfunction(lua, AddTraceback);
    const int errorHandler = lua_gettop(lua);
    if (luaL_loadbufferx(lua, text.data(), text.size(), ("@" + fileName).c_str(), "t") != LUA_OK)
        throw LuaException(lua_tostring(lua, -1));
    for (const JsonValue& argument : arguments)
        PushLuaValue(lua, argument);
    if (lua_pcall(lua, static_cast<int>(arguments.size()), 1, errorHandler) != LUA_OK)
        throw LuaException(lua_tostring(lua, -1));
    return ReadLuaValue(lua, -1);
}

std::string LuaState::DescribeCalls() const {
    luaL_traceback(state.get(), state.get(), nullptr, 0);
    std::string calls = lua_tostring(state.get(), -1);
    lua_pop(state.get(), 1);
    return calls;
}

} // namespace Quenlo::Tools
