/*
 * Checks that typed preferences are kept as text in a native file and converted back when read.
 * One test writes through a store, relaunches and reads through a new one; the other overwrites a
 * single key with awkward texts and compares what the typed getters make of them.
 */
#include "services/orvane/preferences/Preferences.h"

#include "support/BridgeTest.h"

#include <limits>

namespace Quenlo::Orvane {
namespace {

using Engine::PreferenceValues;
using PreferencesTest = BridgeTest;

TEST_F(PreferencesTest, EveryChangeIsWrittenAtOnceAndReadBackAfterARelaunch) {
    const DateTime moment(2024, 1, 10, 12, 0, 0, DateTimeKind::Utc);
    {
        Preferences store("game");
        store.Set("flag", true);
        store.Set("count", -3);
        store.Set("date", moment);
        store.Set("text", "a \"quoted\" word");
        store.Set("empty", "");
        store.Set("gone", 1);
        store.Remove("gone");
    }
    EXPECT_EQ(native->Files["game"], (PreferenceValues{{"flag", "True"},
                                                       {"count", "-3"},
                                                       {"date", std::to_string(moment.ToBinary())},
                                                       {"text", "a \"quoted\" word"},
                                                       {"empty", ""}}));
    Relaunch();
    Preferences store("game");
    // Emptied after the store is built, so the check below proves that the reads themselves make
    // no native call.
    native->Calls.clear();
    EXPECT_TRUE(store.GetBool("flag"));
    EXPECT_EQ(store.GetInt("count"), -3);
    EXPECT_EQ(store.GetDateTime("date"), moment);
    EXPECT_EQ(store.GetDateTime("date").Kind(), DateTimeKind::Utc);
    EXPECT_EQ(store.GetString("text"), "a \"quoted\" word");
    // A stored empty text is a value, not a missing key, so the default is not used.
    EXPECT_EQ(store.GetString("empty", "default"), "");
    EXPECT_FALSE(store.HasKey("gone"));
    EXPECT_THAT(native->Calls, testing::IsEmpty());

    store.Clear();
    EXPECT_FALSE(store.HasKey("flag"));
    EXPECT_THAT(native->Files["game"], testing::IsEmpty());
}

TEST_F(PreferencesTest, ATextThatDoesNotConvertGivesTheDefault) {
    constexpr int Default = 77;
    // The int getter is stricter than the long one: "12.00", "1,234" and "12-" convert only as
    // long. 3000000000 exceeds the int range, and 9223372036854775808 is one more than a long can
    // hold.
    const std::tuple<const char*, int, int64_t> cases[] = {
        {" +12 ", 12, 12},
        {"12.00", Default, 12},
        {"12.5", Default, Default},
        {"1,234", Default, 1234},
        {"12-", Default, -12},
        {"-12-", Default, Default},
        {"3000000000", Default, 3'000'000'000},
        {"-9223372036854775808", Default, std::numeric_limits<int64_t>::min()},
        {"9223372036854775808", Default, Default},
        {".", Default, Default},
        {"-", Default, Default},
        {"", Default, Default},
    };
    Preferences store("game");
    for (const auto& [text, asInt, asLong] : cases) {
        store.Set("key", text);
        EXPECT_EQ(store.GetInt("key", Default), asInt) << text;
        EXPECT_EQ(store.GetLong("key", Default), asLong) << text;
    }

    store.Set("key", " TRUE ");
    EXPECT_TRUE(store.GetBool("key", false));
    // Stored as "1", which is no bool text, so the default comes back.
    store.Set("key", 1);
    EXPECT_FALSE(store.GetBool("key", false));
    // One tick past the last date is out of range and gives the default too.
    store.Set("key", DateTime::MaxValue().Ticks() + 1);
    EXPECT_EQ(store.GetDateTime("key", DateTime::UnixEpoch()), DateTime::UnixEpoch());
}

} // namespace
} // namespace Quenlo::Orvane
