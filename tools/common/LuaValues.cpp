/*
 * Copies values between the Lua stack and `JsonValue` trees, recursing once per nested table.
 * Reading runs from `ReadLuaValue` to `Read`, which picks by Lua type; `ReadTable` then decides
 * between list and object, and the readers of its entries call `Read` again one level deeper,
 * inside `AtPlace`. Pushing runs the same way through `PushLuaValue` and `PushNested`. Null inside
 * a table travels as a light userdata, and an empty object carries a shared metatable, so that
 * both survive a round trip. A read that succeeds leaves the stack as it found it.
 */
#include "common/LuaValues.h"

#include "core/bytes/Bytes.h"
#include "core/fields/AtPlace.h"

#include <lauxlib.h>

#include <algorithm>
#include <cmath>

namespace Quenlo::Tools {
namespace {

/// Less than `JsonValue::Decode` accepts.
constexpr int MaxDepth = 150;
// Reading in a given order holds the most at one level: the list of keys, a key and its value.
constexpr int StackPerLevel = 4;
/// The metatable by which an empty object is not taken for an empty list on its way back.
constexpr const char* EmptyObjectMark = "object";

JsonValue Read(lua_State* state, int index, int depth);

// The length comes from Lua, so zero bytes inside the text are kept.
std::string ReadText(lua_State* state, int index) {
    size_t length = 0;
    const char* text = lua_tolstring(state, index, &length);
    return {text, length};
}

// Goes by Lua's own kind of number: 3 becomes an integer, while 3.0 stays floating-point.
JsonValue ReadNumber(lua_State* state, int index) {
    if (lua_isinteger(state, index))
        return static_cast<int64_t>(lua_tointeger(state, index));
    if (std::isnan(lua_tonumber(state, index)))
        throw JsonException("is not a number (NaN)");
    return lua_tonumber(state, index);
}

// Looks at the type first because `lua_tolstring` would turn a number key into text in place, and
// `lua_next` could then not go on from it.
std::string ReadKey(lua_State* state, int index) {
    if (lua_type(state, index) == LUA_TSTRING)
        return ReadText(state, index);
    if (lua_isinteger(state, index))
        return std::to_string(lua_tointeger(state, index));
    throw JsonException(fmt::format("a {} cannot be a key", luaL_typename(state, index)));
}

// The starting values describe an empty table, which therefore passes for a list of length 0.
struct KeyCounts {
    lua_Integer Texts = 0;
    lua_Integer Others = 0;
    lua_Integer Lowest = 1;
    lua_Integer Highest = 0;
};

KeyCounts CountKeys(lua_State* state, int table) {
    KeyCounts counts;
    for (lua_pushnil(state); lua_next(state, table) != 0; lua_pop(state, 1)) {
        if (lua_type(state, -2) == LUA_TSTRING) {
            ++counts.Texts;
        } else {
            ++counts.Others;
            // A key that is no integer, such as 1.5 or true, counts as 0 here. That pulls `Lowest`
            // below 1, so its table cannot pass for a list.
            counts.Lowest = std::min(counts.Lowest, lua_tointeger(state, -2));
            counts.Highest = std::max(counts.Highest, lua_tointeger(state, -2));
        }
    }
    return counts;
}

JsonValue ReadList(lua_State* state, int table, lua_Integer count, int depth) {
    JsonValue::Array items;
    items.reserve(count);
    // Goes by position since `lua_next` promises no order.
    for (lua_Integer position = 1; position <= count; ++position) {
        lua_rawgeti(state, table, position);
        AtPlace(position, [&] { items.push_back(Read(state, -1, depth + 1)); });
        lua_pop(state, 1);
    }
    return items;
}

/// Takes the key and the value from the top of the stack, and leaves the key.
void ReadMember(lua_State* state, JsonValue::Members& members, int depth) {
    const std::string key = ReadKey(state, -2);
    AtPlace(key, [&] { members.emplace_back(key, Read(state, -1, depth + 1)); });
    // The key has to stay, as `lua_next` finds the following entry by it.
    lua_pop(state, 1);
}

JsonValue ReadInSortedOrder(lua_State* state, int table, int depth) {
    JsonValue::Members members;
    for (lua_pushnil(state); lua_next(state, table) != 0;)
        ReadMember(state, members, depth);
    // Makes the result independent of the order in which Lua walks the table. Keys compare as
    // text, so "10" comes before "9".
    std::ranges::sort(members, {}, &JsonValue::Members::value_type::first);
    return members;
}

/// Takes the list of keys from the top of the stack.
JsonValue ReadInGivenOrder(lua_State* state, int table, int depth) {
    JsonValue::Members members;
    const int order = lua_gettop(state);
    // The list ends at its first nil. A listed key that the table lacks gives a null member, and a
    // key that is not listed is left out.
    for (lua_Integer position = 1; lua_rawgeti(state, order, position) != LUA_TNIL; ++position) {
        lua_pushvalue(state, -1);
        // Replaces the copied key with its value, so that the key and the value lie as
        // `ReadMember` expects them.
        lua_rawget(state, table);
        ReadMember(state, members, depth);
        lua_pop(state, 1);
    }
    lua_settop(state, order - 1);
    return members;
}

bool HasMetatable(lua_State* state, int table, const char* name) {
    if (!lua_getmetatable(state, table))
        return false;
    luaL_getmetatable(state, name);
    const bool isSame = lua_rawequal(state, -1, -2);
    lua_pop(state, 2);
    return isSame;
}

JsonValue ReadTable(lua_State* state, int table, int depth) {
    // The outermost table has depth 0, so 150 tables may lie within each other and the next one
    // throws. This also ends the recursion for a table that contains itself.
    if (depth == MaxDepth)
        throw JsonException("is nested too deeply; does a table hold itself?");
    luaL_checkstack(state, StackPerLevel, nullptr);
    // Comes before the keys are counted, so a table with this metafield is an object whatever its
    // keys are. When the field is missing, nothing is pushed.
    if (luaL_getmetafield(state, table, "__order") != LUA_TNIL)
        return ReadInGivenOrder(state, table, depth);
    const KeyCounts keys = CountKeys(state, table);
    if (keys.Texts > 0 && keys.Others > 0)
        throw JsonException("mixes a list with named fields");
    // The mark counts only while there are no other keys than texts: a marked table that has since
    // been given items is read as a list.
    if (keys.Others == 0 && HasMetatable(state, table, EmptyObjectMark))
        return ReadInSortedOrder(state, table, depth);
    // Different integers from 1 up, whose highest equals their count, can only be 1 to n. With
    // keys 1, 2 and 4 the highest is 4 but the count 3, so the table becomes an object with the
    // keys "1", "2" and "4".
    if (keys.Texts == 0 && keys.Lowest == 1 && keys.Highest == keys.Others)
        return ReadList(state, table, keys.Others, depth);
    return ReadInSortedOrder(state, table, depth);
}

JsonValue Read(lua_State* state, int index, int depth) {
    switch (lua_type(state, index)) {
    case LUA_TNIL:
    case LUA_TLIGHTUSERDATA:
        return nullptr;
    case LUA_TBOOLEAN:
        return lua_toboolean(state, index) != 0;
    case LUA_TNUMBER:
        return ReadNumber(state, index);
    case LUA_TSTRING:
        return ReadText(state, index);
    case LUA_TTABLE:
        // An index relative to the top would point elsewhere as soon as `ReadTable` pushes
        // something.
        return ReadTable(state, lua_absindex(state, index), depth);
    default:
        throw JsonException(fmt::format("a {} is no data", luaL_typename(state, index)));
    }
}

void PushText(lua_State* state, std::string_view text) {
    lua_pushlstring(state, text.data(), text.size());
}

// A nil would remove the entry: [1, null, 3] would become a table with the keys 1 and 3, which
// reads back as an object.
void PushNested(lua_State* state, const JsonValue& value) {
    if (value.IsNull())
        PushLuaNull(state);
    else
        PushLuaValue(state, value);
}

void PushList(lua_State* state, const JsonValue::Array& items) {
    lua_newtable(state);
    lua_Integer position = 0;
    for (const JsonValue& item : items) {
        PushNested(state, item);
        lua_rawseti(state, -2, ++position);
    }
}

void PushObject(lua_State* state, const JsonValue::Members& members) {
    lua_newtable(state);
    if (members.empty()) {
        // Creates the metatable the first time and finds it in the registry afterwards; either way
        // it is pushed.
        luaL_newmetatable(state, EmptyObjectMark);
        lua_setmetatable(state, -2);
    }
    for (const auto& [key, member] : members) {
        PushText(state, key);
        PushNested(state, member);
        lua_rawset(state, -3);
    }
}

// Unsigned values above the range of `lua_Integer`, such as 9223372036854775808, are pushed as
// floating-point numbers instead, since they would turn negative.
bool FitsLuaInteger(const JsonValue& value) {
    return value.IsInteger() && (value.AsNumber() < 0 || std::in_range<lua_Integer>(value.AsUnsigned()));
}

} // namespace

JsonValue ReadLuaValue(lua_State* state, int index) {
    return Read(state, index, 0);
}

// Null at the top becomes nil, unlike null inside a table. Integers are tested before numbers in
// general to keep their exact value, and bytes become a Lua string, which reads back as text.
void PushLuaValue(lua_State* state, const JsonValue& value) {
    luaL_checkstack(state, StackPerLevel, nullptr);
    if (value.IsBool())
        lua_pushboolean(state, value.AsBool());
    else if (FitsLuaInteger(value))
        lua_pushinteger(state, value.AsInteger());
    else if (value.IsNumber())
        lua_pushnumber(state, value.AsNumber());
    else if (value.IsText())
        PushText(state, value.AsText());
    else if (value.IsBytes())
        PushText(state, AsText(value.AsBytes()));
    else if (value.IsArray())
        PushList(state, value.AsArray());
    else if (value.IsObject())
        PushObject(state, value.AsObject());
    else
        lua_pushnil(state);
}

void PushLuaNull(lua_State* state) {
    lua_pushlightuserdata(state, nullptr);
}

} // namespace Quenlo::Tools
