/*
 * Packs lists of numbers into small documents and restores them. `PackList` goes through a list
 * column by column, turns its numbers into whole steps, writes the differences between neighbours
 * in few bytes and gzips the result. `DecodeDocument` searches a whole document for such lists and
 * puts plain bytes back in their place. The layout is stored along with the differences, so the
 * reader needs no other knowledge of the list.
 */
#include "engine/assets/loading/PackedList.h"

#include "core/bytes/Gzip.h"
#include "core/json/Json.h"

#include <cmath>
#include <cstring>

namespace Quenlo::Engine {
namespace {

constexpr std::string_view PackedKey = "$packed";

// A difference takes as few bytes as it needs, lowest bits first. Its very lowest bit is its sign.
constexpr int BitsPerByte = 7;
constexpr uint8_t MoreFollows = 1 << BitsPerByte;
/// Keeps the difference of two numbers, and its sign, within 64 bits.
constexpr double MostSteps = 0x1p61;

struct PackedList : ListLayout {
    uint32_t Count = 0;
    /// Column after column, each number as its difference from the one above it; gzipped.
    JsonValue::Bytes Differences;

    static void Describe(FieldTable<PackedList>& table) {
        table.Field("kind", &PackedList::Kind);
        table.Field("columns", &PackedList::Columns);
        table.Field("step", &PackedList::Step);
        table.Field("count", &PackedList::Count);
        table.Field("differences", &PackedList::Differences);
    }
};

void AppendDifference(JsonValue::Bytes& bytes, int64_t difference) {
    // Moves the sign to the lowest bit, so that small differences of either sign stay short: 3
    // becomes 6 and -3 becomes 5.
    uint64_t bits = difference < 0 ? ~difference << 1 | 1 : difference << 1;
    // Seven bits go into a byte, and the eighth says that more follow. A difference of 100 becomes
    // 200, written as the bytes 200 and 1.
    for (; bits >= MoreFollows; bits >>= BitsPerByte)
        bytes.push_back(static_cast<std::byte>(bits | MoreFollows));
    bytes.push_back(static_cast<std::byte>(bits));
}

int64_t TakeDifference(std::span<const std::byte>& bytes) {
    uint64_t bits = 0;
    // Ends with an error when the bytes run out, or when ten of them, enough for 64 bits, all
    // claim that more follow.
    for (int shift = 0; shift < std::numeric_limits<uint64_t>::digits && !bytes.empty(); shift += BitsPerByte) {
        const auto byte = static_cast<uint8_t>(bytes.front());
        bytes = bytes.subspan(1);
        // The remainder drops the eighth bit. For the bytes 200 and 1 this gives 72 + 128 = 200,
        // which is even and so stands for 100.
        bits |= static_cast<uint64_t>(byte % MoreFollows) << shift;
        if (byte < MoreFollows)
            return static_cast<int64_t>(bits & 1 ? ~(bits >> 1) : bits >> 1);
    }
    throw FormatException("A packed list is damaged");
}

template <class Number>
int64_t ToSteps(Number number, double step) {
    // Integers ignore the step. With a step of 0.01, the float 1.237 becomes 124 steps and comes
    // back as about 1.24. Infinity and NaN fail the comparison and end in the exception.
    if constexpr (std::is_integral_v<Number>)
        return number;
    else if (std::abs(number / step) < MostSteps)
        return std::llround(number / step);
    throw ArgumentException(fmt::format("a list with the number {} cannot be packed", number));
}

template <class Number>
Number FromSteps(int64_t steps, double step) {
    if constexpr (std::is_integral_v<Number>)
        return static_cast<Number>(steps);
    else
        return static_cast<Number>(static_cast<double>(steps) * step);
}

template <class Number>
PackedList Pack(const JsonValue::Bytes& list, const ListLayout& layout) {
    const size_t itemSize = layout.Columns * sizeof(Number);
    // The test for zero comes first because the remainder would divide by it. Zero columns make an
    // item of no bytes.
    if (itemSize == 0 || list.size() % itemSize != 0)
        throw ArgumentException(fmt::format("{} bytes are not whole items of {}", list.size(), itemSize));

    JsonValue::Bytes differences;
    // Numbers of one column tend to be alike, so they are kept together. For positions of three
    // floats, the second column is read at bytes 4, 16, 28 and so on.
    for (size_t column = 0; column < layout.Columns; ++column) {
        int64_t above = 0;
        for (size_t offset = column * sizeof(Number); offset < list.size(); offset += itemSize) {
            Number number;
            std::memcpy(&number, &list[offset], sizeof number);
            const int64_t steps = ToSteps(number, layout.Step);
            // The exchange yields the previous steps while storing the new ones: 10, 12, 11 are
            // written as 10, 2, -1. Taking differences of rounded steps keeps rounding errors from
            // adding up.
            AppendDifference(differences, steps - std::exchange(above, steps));
        }
    }
    return {layout, static_cast<uint32_t>(list.size() / itemSize), GzipCompress(differences)};
}

template <class Number>
JsonValue::Bytes Unpack(const PackedList& packed) {
    const JsonValue::Bytes differences = GzipDecompress(packed.Differences);
    // One view runs on through the columns, so they must be visited in the order in which `Pack`
    // wrote them.
    std::span<const std::byte> unread = differences;
    const size_t itemSize = packed.Columns * sizeof(Number);

    JsonValue::Bytes list(packed.Count * itemSize);
    for (size_t column = 0; column < packed.Columns; ++column) {
        int64_t steps = 0;
        for (size_t offset = column * sizeof(Number); offset < list.size(); offset += itemSize) {
            steps += TakeDifference(unread);
            const auto number = FromSteps<Number>(steps, packed.Step);
            std::memcpy(&list[offset], &number, sizeof number);
        }
    }
    return list;
}

/// Calls `action` with a number of the layout's kind.
auto WithKindOf(const ListLayout& layout, const auto& action) {
    // The argument's value is of no interest; it lets `action` deduce the number's type. The
    // result must have the same type for each kind.
    if (layout.Kind == ListLayout::Number::Byte)
        return action(uint8_t());
    return layout.Kind == ListLayout::Number::UInt32 ? action(uint32_t()) : action(float());
}

void UnpackLists(JsonValue& value) {
    if (const JsonValue* fields = value.Find(PackedKey)) {
        // The restored bytes replace the whole object that held the key. `fields` points into that
        // object and must not be used afterwards.
        const auto packed = FromContent<PackedList>(*fields);
        value = WithKindOf(packed, [&]<class Number>(Number) { return Unpack<Number>(packed); });
    } else if (value.IsObject()) {
        for (auto& [key, member] : value.AsObject())
            UnpackLists(member);
    } else if (value.IsArray()) {
        for (JsonValue& item : value.AsArray())
            UnpackLists(item);
    }
}

} // namespace

JsonValue PackList(const JsonValue::Bytes& list, const ListLayout& layout) {
    const PackedList packed = WithKindOf(layout, [&]<class Number>(Number) { return Pack<Number>(list, layout); });
    // The single key marks the object for `UnpackLists`, which looks for it at any depth.
    return JsonValue::Members{{std::string(PackedKey), WriteValue(ValueOf(packed), DocumentForm::Content)}};
}

JsonValue DecodeDocument(std::span<const std::byte> encoded) {
    JsonValue document = JsonValue::Decode(encoded);
    UnpackLists(document);
    return document;
}

} // namespace Quenlo::Engine
