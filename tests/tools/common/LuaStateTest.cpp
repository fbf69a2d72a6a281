/*
 * Checks how values and errors pass between C++ and Lua scripts. Values go in as JSON, through a
 * script and a defined function, and come back as JSON text; errors come back as exceptions whose
 * text names the line or the place in the data.
 */
#include "common/LuaState.h"

#include <gmock/gmock.h>

namespace Quenlo::Tools {
namespace {

using testing::HasSubstr;
using testing::ThrowsMessage;

TEST(LuaStateTest, ValuesCrossBothWaysUnchanged) {
    // 9007199254740993 is 2^53 + 1, which a double would round, so it survives only as an integer.
    // The null must keep its slot in the list.
    const std::string json = R"({"a":[1,null,2.5,"x"],"b":9007199254740993,"c":-4,"d":false})";
    LuaState lua;
    lua.Define("echo", [](const JsonValue::Array& arguments) { return arguments.at(0); });

    EXPECT_EQ(lua.Run("return echo(...)", "a.lua", {JsonValue::Parse(json)}).ToString(), json);
    // A table whose keys do not run from 1 becomes an object with text keys. Plain tables have no
    // dependable order, so `__order` sets one.
    EXPECT_EQ(lua.Run("return { [0] = 1, [2] = 3 }", "a.lua").ToString(), R"({"0":1,"2":3})");
    EXPECT_EQ(lua.Run("return setmetatable({ 5, z = 6 }, { __order = { 'z', 1 } })", "a.lua").ToString(),
              R"({"z":6,"1":5})");
}

TEST(LuaStateTest, ErrorsNameTheLineOrThePlace) {
    LuaState lua;
    // The percent sign would be garbled if the message were used as a format string.
    lua.Define("fail", [](const JsonValue::Array&) -> JsonValue { throw ArgumentException("no 100%"); });
    const std::pair<std::string_view, std::string_view> cases[] = {
        {"\nfail()", "a.lua:2: no 100%"},
        {"return {", "a.lua:1:"},
        {"return { a = { print } }", "a.1: a function is no data"},
        {"return { a = 0 / 0 }", "a: is not a number"},
        {"local t = {} t[1] = t return t", "does a table hold itself?"},
    };
    for (const auto& entry : cases)
        EXPECT_THAT([&] { lua.Run(entry.first, "a.lua"); }, ThrowsMessage<Exception>(HasSubstr(entry.second)));

    // Lua adds the line to error texts but not to error objects, so the message must match
    // exactly, without "a.lua:1:".
    const std::string report = "error(setmetatable({}, { __tostring = function() return 'no calls' end }))";
    EXPECT_THAT([&] { lua.Run(report, "a.lua"); }, ThrowsMessage<LuaException>("no calls"));
}

} // namespace
} // namespace Quenlo::Tools
