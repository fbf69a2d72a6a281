/*
 * Tests the field tables, through which one Describe function per type serves JSON, binary
 * documents, copying, lookup by path and method calls. Chest covers plain JSON, which is read
 * leniently. Torch and its flames cover content, where types are chosen by name, links are
 * resolved and mistakes are errors. Errors name their place as a dotted path whose list positions
 * count from 1.
 */
#include "core/containers/OrderedMap.h"
#include "core/fields/MethodCall.h"
#include "core/json/Json.h"
#include "core/math/Curve.h"

#include <gmock/gmock.h>

namespace Quenlo {
namespace {

using testing::HasSubstr;
using testing::ThrowsMessage;

enum class Metal { Gold, OldBrass };

// Found by position, so the texts must stand in the order of the enumerators.
std::span<const std::string_view> WireTexts(Metal) {
    static constexpr std::string_view Texts[] = {"gold", "old-brass"};
    return Texts;
}

struct Chest {
    int64_t Coins = 7;
    float Weight = 0.1f;
    std::optional<std::string> Label;
    OrderedMap<Metal, std::vector<int>> Bars;
    std::vector<std::shared_ptr<Chest>> Inside;

    static void Describe(FieldTable<Chest>& table) {
        // The field has a long and a short name, and ToJson writes the short one.
        table.Field("Coins", "c", &Chest::Coins);
        table.Field("Weight", "w", &Chest::Weight);
        table.Field("Label", "l", &Chest::Label);
        table.Field("Bars", "b", &Chest::Bars);
        table.Field("Inside", "i", &Chest::Inside);
    }
};

TEST(Json, WritesCompactlyInTableOrderAndReadsItBackExactly) {
    // The weight is written as 0.1, the short text that reads back as the same float, and not with
    // the digits it would have as a double.
    EXPECT_EQ(ToJson(Chest()), R"({"c":7,"w":0.1,"l":null,"b":{},"i":[]})");
    // Picks values that are easily spoiled: a whole number near the 64-bit limit, a float that
    // must not gain an exponent, escapes, and a map whose keys are not in enumerator order and
    // must keep the order they were read in.
    const std::string text = R"({"c":-9223372036854775807,"w":16777216,"l":"\"Ж\"\n\u0001",)"
                             R"("b":{"old-brass":[1,2],"gold":[]},"i":[null]})";
    EXPECT_EQ(ToJson(FromJson<Chest>(text)), text);
    EXPECT_EQ(JsonValue::Decode(JsonValue::Parse(text).Encode()).ToString(), text);
}

TEST(Json, ABinaryDocumentKeepsItsValuesAndIsNotReadBeyondItsEnd) {
    const JsonValue document(JsonValue::Members{
        {"numbers", JsonValue::Array{23, 24, 65536, INT64_MIN, UINT64_MAX, 0.5, 0.1, HUGE_VAL, -HUGE_VAL}},
        {std::string(300, 'x'), JsonValue::Array{true, nullptr, "Ж"}},
        {"bytes", JsonValue::Bytes(70000, std::byte(7))},
    });
    const JsonValue::Bytes encoded = document.Encode();
    EXPECT_TRUE(JsonValue::Decode(encoded) == document);
    // Documents cut off at the start, in the middle and one byte before the end must all throw
    // instead of reading on.
    for (const size_t size : {size_t(0), size_t(1), size_t(12), size_t(40), encoded.size() - 1})
        EXPECT_THROW(JsonValue::Decode(std::span(encoded).first(size)), JsonException) << size;
    EXPECT_THROW(JsonValue::Decode(JsonValue::Bytes(1000, std::byte(0x81))), JsonException) << "nested too deeply";
}

TEST(Json, ReadsLeniently) {
    // The unknown "x" is skipped, and "C" does not match "c", so the coins stay at 7. Of the two
    // weights the last counts. As a map key, "1" is the enumerator with value 1, old-brass, and
    // "Gold" is accepted for gold, with null giving an empty list.
    const auto chest = FromJson<Chest>(R"({"x":{"c":[1]},"C":1,"w":1,"w":2,"b":{"1":[3],"Gold":null}})");
    EXPECT_EQ(ToJson(chest), R"({"c":7,"w":2,"l":null,"b":{"old-brass":[3],"gold":[]},"i":[]})");
    EXPECT_FALSE(FromJson<std::optional<Chest>>("null"));
}

TEST(Json, NamesThePlaceOfAnError) {
    // In the first case the bad value is in the second chest, hence "i.2.c". The number 2147483648
    // is one more than an int can hold. The text cut off after seven characters fails at column 8.
    const std::pair<std::string, std::string> cases[] = {
        {R"({"i":[{},{"c":"many"}]})", "i.2.c: expected a 64-bit integer, found a text"},
        {R"({"b":{"gold":[2147483648]}})", "b.gold.1: expected an integer from"},
        {R"({"b":{"tin":[]}})", "\"tin\" is not one of gold, old-brass"},
        {R"({"c":1.5})", "c: expected"},
        {R"({"w":1e300})", "w: expected"},
        {R"({"c":1,)", "line 1, column 8"},
        {"{\"l\":\"\xff\"}", "UTF-8"},
        {"", "line 1, column 1"},
        {std::string(100000, '['), "nested deeper"},
    };
    for (const auto& [text, message] : cases)
        EXPECT_THAT([&] { FromJson<Chest>(text); }, ThrowsMessage<JsonException>(HasSubstr(message)));
}

struct Flame : Reflected {
    QN_TYPE(Flame, Reflected);

    Curve Height;

    static void Describe(FieldTable<Flame>& table) { table.Field("height", &Flame::Height); }
};

struct MagicFlame : Flame {
    QN_TYPE(MagicFlame, Flame);

    std::vector<Vector3> Sparks;

    // Lists only the field this type adds; "height" is still read for a MagicFlame, through the
    // base type named in QN_TYPE.
    static void Describe(FieldTable<MagicFlame>& table) { table.Field("sparks", &MagicFlame::Sparks); }
};

struct Torch : Object {
    QN_TYPE(Torch, Object);

    std::unique_ptr<Flame> Fire;
    std::string Sound;
    std::vector<MethodCall> Calls;
    int Fuel = 0;

    void Refill(int amount) { Fuel += amount; }

    static void Describe(FieldTable<Torch>& table) {
        table.Field("fire", &Torch::Fire).Required();
        // Marks the text as a name of the kind "sound", which validation checks by asking a
        // callback whether that name exists.
        table.Field("sound", &Torch::Sound).Names("sound");
        table.Field("calls", &Torch::Calls);
        table.Method("Refill", &Torch::Refill);
    }
};

/// Reads a torch whose every link leads to itself, and validates it.
struct TorchLoader final : LinkResolver {
    explicit TorchLoader(std::string_view text) {
        // Has to come before reading, because "$type" picks a class by its registered name.
        RegisterTypes<Flame, MagicFlame, Torch>();
        ReadValue(Loaded.AsValue(), JsonValue::Parse(text), {DocumentForm::Content, this});
        // Validation is a separate pass over the loaded torch, with "crackle" as the one name it
        // accepts.
        ValidateValue(Loaded.AsValue(), [](std::string_view, std::string_view name) { return name == "crackle"; });
    }

    std::shared_ptr<Object> ResolveShared(const JsonValue&, const LinkType&) override { return nullptr; }
    Object* ResolveReference(const JsonValue&, const LinkType&) override { return &Loaded; }

    Torch Loaded;
};

TEST(FieldTable, OneTableLoadsCopiesFindsAndCalls) {
    const TorchLoader loader(R"({"fire":{"$type":"MagicFlame","height":[[0,0],[2,4]],"sparks":[[1,2,3]]},
                                 "sound":"crackle","calls":[{"target":".","method":"Refill","argument":5}]})");
    Torch copy;
    // The map replaces links to the original by links to the copy. Without it, the copied call
    // would still refill the loaded torch, and the two fuel checks below would fail.
    CopyValue(copy.AsValue(), loader.Loaded.AsValue(), {{&loader.Loaded, &copy}});
    copy.Calls.at(0).Invoke();

    EXPECT_EQ(copy.Fuel, 5);
    EXPECT_EQ(loader.Loaded.Fuel, 0);
    // Keys given as pairs are joined by a straight line, so from (0,0) to (2,4) the height at 0.5
    // is 1.
    EXPECT_FLOAT_EQ(copy.Fire->Height.Evaluate(0.5f), 1);
    // The path goes through the call's target, which is the copy itself, and on into its fire.
    EXPECT_EQ(*ValueCast<Vector3>(FindValue(copy.AsValue(), "calls.1.target.fire.sparks.1")), Vector3(1, 2, 3));
    // There is only one call, so a second one gives an empty result and no exception.
    EXPECT_FALSE(FindValue(copy.AsValue(), "calls.2.target"));

    // Content form packs the sparks into bytes, though they were loaded from lists of numbers;
    // reading accepts both.
    const JsonValue packed = WriteValue(copy.Fire->AsValue(), DocumentForm::Content);
    EXPECT_TRUE(packed["sparks"].IsBytes());
    EXPECT_THAT(FromContent<MagicFlame>(packed).Sparks, testing::ElementsAre(Vector3(1, 2, 3)));
}

TEST(FieldTable, ContentIsCheckedStrictly) {
    // Unlike the lenient reading of a Chest, a misspelt key is an error here. The later cases give
    // "fire" as an empty list, which satisfies the required field and lets reading get as far as
    // the mistake under test.
    const std::pair<std::string, std::string> cases[] = {
        {R"({"fire":{"hieght":1}})", "fire.hieght: Flame has no such field"},
        {R"({"fire":{"$type":"Torch"}})", "fire: Torch is not a kind of Flame"},
        {R"({})", "fire: is required"},
        {R"({"fire":[],"sound":"boom"})", "sound: there is no sound \"boom\""},
        {R"({"fire":[],"calls":[{"target":".","method":"Douse"}]})", "calls.1: Torch has no method \"Douse\""},
        {R"({"fire":[],"calls":[{"target":".","method":"Refill"}]})", "calls.1.argument: expected"},
    };
    for (const auto& [text, message] : cases)
        EXPECT_THAT([&] { TorchLoader{text}; }, ThrowsMessage<JsonException>(HasSubstr(message)));
}

} // namespace
} // namespace Quenlo
