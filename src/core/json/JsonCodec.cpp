/*
 * Turns JSON text and CBOR bytes into value trees, and trees into CBOR. Text goes through the
 * library's parser as events, from which a builder grows the tree directly, without a second tree
 * in between. CBOR is read by a cursor that consumes the bytes from front to back and calls itself
 * for nested values. Writing CBOR goes the longer way: the tree is first copied into the library's
 * own type, which then encodes itself. Both readers share one depth limit and report bad input as
 * `JsonException`.
 */
#include "core/json/JsonValue.h"

#include <nlohmann/json.hpp>

#include <bit>
#include <limits>

namespace Quenlo {
namespace {

using Foreign = nlohmann::ordered_json;

/// Readers recurse, so depth is limited before a hostile document can exhaust a worker's stack.
constexpr size_t MaxDepth = 200;

// The limit itself still passes: 200 is accepted and 201 throws.
void CheckDepth(size_t depth) {
    if (depth > MaxDepth)
        throw JsonException("nested deeper than " + std::to_string(MaxDepth) + " levels");
}

/// Grows a tree from the parser's events.
class TreeBuilder final : public nlohmann::json_sax<Foreign> {
public:
    // The pointers in `open` lead into this tree, so the builder must stay where it is while
    // parsing runs.
    JsonValue Root;

    bool null() override { return Add(nullptr); }
    bool boolean(bool value) override { return Add(value); }
    bool number_integer(int64_t value) override { return Add(value); }
    // The parser reports integers without a minus sign here. The constructor of `JsonValue` still
    // stores them as signed when they fit, so 42 is held as an `int64_t`.
    bool number_unsigned(uint64_t value) override { return Add(value); }
    bool number_float(double value, const std::string&) override { return Add(value); }
    bool string(std::string& value) override { return Add(std::move(value)); }
    bool binary(binary_t&) override { return false; }
    bool start_object(size_t) override { return Open(JsonValue::Members()); }
    bool start_array(size_t) override { return Open(JsonValue::Array()); }
    bool end_object() override { return Close(); }
    bool end_array() override { return Close(); }

    // Appends the member with a null value before its value has been read; `Place` then fills in
    // the last member. A repeated key is appended again rather than merged.
    bool key(std::string& name) override {
        open.back()->AsObject().emplace_back(std::move(name), JsonValue());
        return true;
    }

    /// The parser's text starts with its own error code and ends with raw input, which may not be printable.
    bool parse_error(size_t, const std::string&, const Foreign::exception& error) override {
        // The view points into the text owned by `error`, so the part that is kept is copied
        // before the throw. Without a "; last read" the search gives `npos` and `substr` takes
        // everything to the end.
        std::string_view reason = error.what();
        reason.remove_prefix(reason.find("] ") + 2);
        throw JsonException(std::string(reason.substr(0, reason.find("; last read"))));
    }

private:
    // Puts a value where the next one belongs: at the root when nothing is open, at the end of an
    // open array, or into the member that `key` has just appended. Returns the stored value, not
    // the argument, because `Open` keeps its address.
    JsonValue& Place(JsonValue value) {
        if (open.empty())
            return Root = std::move(value);
        if (open.back()->IsArray())
            return open.back()->AsArray().emplace_back(std::move(value));
        return open.back()->AsObject().back().second = std::move(value);
    }

    bool Add(JsonValue value) {
        Place(std::move(value));
        return true;
    }

    bool Open(JsonValue container) {
        // Counts the container that is about to open, so the outermost one is at level 1.
        CheckDepth(open.size() + 1);
        // The stored addresses stay valid because only the innermost open container grows. A
        // vector may move its items when it grows, but by then the containers inside it are closed
        // and their pointers are gone.
        open.push_back(&Place(std::move(container)));
        return true;
    }

    bool Close() {
        open.pop_back();
        return true;
    }

    std::vector<JsonValue*> open;
};

/// Reads what `Encode` writes, several times as fast as the general parser, since most of loading is this.
class BinaryReader {
public:
    // Only a view is kept, so the caller's bytes must outlive the reader.
    explicit BinaryReader(std::span<const std::byte> bytes) : rest(bytes) {}

    // Exactly one value must fill the input. Empty input fails as cut off, since the first head
    // byte is already missing.
    JsonValue ReadAll() {
        JsonValue value = Read(0);
        if (!rest.empty())
            throw JsonException("something follows the document");
        return value;
    }

private:
    // The order matters: the values are CBOR's major types 0 to 7, compared with the top three
    // bits of a head byte. `Tag` is named only to keep `Simple` at 7; a tagged value ends in
    // `ThrowUnknown`.
    enum Kind { Unsigned, Negative, Bytes, Text, Array, Object, Tag, Simple };
    // Compared with the low five bits of a head whose kind is `Simple`: false is 20, true 21, null
    // 22, and the floats are 25 to 27.
    enum SimpleValue { False = 20, True, Null, Half = 25, Float, Double };

    JsonValue Read(size_t depth) {
        CheckDepth(depth);
        // A head of 0x83 splits into kind 4, an array, and detail 3, so three items follow
        // directly.
        const auto head = TakeNumber<uint8_t>();
        const int detail = head & 31;
        switch (head >> 5) {
        case Unsigned:
            return TakeArgument(detail);
        case Negative:
            // CBOR stores a negative number n as -1 - n, which leaves no second zero: argument 0
            // stands for -1 and 499 for -500.
            return -1 - static_cast<int64_t>(TakeArgument(detail));
        case Bytes: {
            const std::span<const std::byte> bytes = Take(TakeArgument(detail));
            return JsonValue::Bytes(bytes.begin(), bytes.end());
        }
        case Text:
            return TakeText(detail);
        case Array: {
            // The list gets its full size at once, which is why the count has to be checked
            // against the remaining bytes first.
            JsonValue::Array items(TakeCount(detail));
            for (JsonValue& item : items)
                item = Read(depth + 1);
            return items;
        }
        case Object: {
            JsonValue::Members members(TakeCount(detail));
            for (auto& [key, value] : members) {
                // CBOR allows keys of any kind, but `Members` holds only text, so a key with
                // another head is refused.
                const auto keyHead = TakeNumber<uint8_t>();
                if (keyHead >> 5 != Text)
                    ThrowUnknown();
                key = TakeText(keyHead & 31);
                value = Read(depth + 1);
            }
            return members;
        }
        case Simple:
            return ReadSimple(detail);
        }
        ThrowUnknown();
    }

    JsonValue ReadSimple(int detail) {
        switch (detail) {
        case False:
        case True:
            // The comparison yields a `bool`, so the value is held as a boolean and not as a
            // number.
            return detail == True;
        case Null:
            return nullptr;
        case Half:
            return ReadHalf();
        case Float:
            // Widening is exact. The result is a double whatever the width in the bytes, so a
            // `float` that was encoded does not come back as a `float`.
            return double(std::bit_cast<float>(TakeNumber<uint32_t>()));
        case Double:
            return std::bit_cast<double>(TakeNumber<uint64_t>());
        }
        ThrowUnknown();
    }

    /// Only what is not finite is written as a half.
    JsonValue ReadHalf() {
        using Limits = std::numeric_limits<double>;
        // These are the bit patterns of the two infinities and the usual quiet NaN. A finite half
        // such as 0x3c00, which is 1.0, is refused.
        switch (TakeNumber<uint16_t>()) {
        case 0x7c00:
            return Limits::infinity();
        case 0xfc00:
            return -Limits::infinity();
        case 0x7e00:
            return Limits::quiet_NaN();
        }
        ThrowUnknown();
    }

    /// Small numbers are in the head itself, others in the 1, 2, 4 or 8 bytes that follow.
    uint64_t TakeArgument(int detail) {
        // Detail 10 is the number 10 itself, while detail 25 followed by 0x01 0xf4 gives 500.
        switch (detail) {
        case 24:
            return TakeNumber<uint8_t>();
        case 25:
            return TakeNumber<uint16_t>();
        case 26:
            return TakeNumber<uint32_t>();
        case 27:
            return TakeNumber<uint64_t>();
        }
        // Details 28 to 31 remain here. CBOR reserves the first three and uses 31 for items of
        // indefinite length, which this reader does not take.
        if (detail > 24)
            ThrowUnknown();
        return static_cast<uint64_t>(detail);
    }

    /// Each item takes at least a byte, so a damaged count cannot claim much memory.
    size_t TakeCount(int detail) {
        const uint64_t count = TakeArgument(detail);
        // With three bytes left, a count of 4 is refused before anything is allocated. Items
        // longer than a byte may still run out later, which `Take` notices.
        if (count > rest.size())
            ThrowCutOff();
        return count;
    }

    // Serves both values and keys, so the caller has already read the head and passes its detail.
    std::string TakeText(int detail) {
        const std::span<const std::byte> bytes = Take(TakeArgument(detail));
        return {reinterpret_cast<const char*>(bytes.data()), bytes.size()};
    }

    // CBOR puts the highest byte first. Shifting the bytes in one by one gives the same number on
    // any machine: 0x01, then 0xf4, is 1 * 256 + 244 = 500.
    template <class Number>
    Number TakeNumber() {
        uint64_t number = 0;
        for (const std::byte octet : Take(sizeof(Number)))
            number = number << 8 | std::to_integer<uint64_t>(octet);
        return static_cast<Number>(number);
    }

    // The only place that moves the cursor, so the check here covers every read. The size is
    // compared in its full 64 bits, and nothing is consumed when it is too large.
    std::span<const std::byte> Take(uint64_t size) {
        if (size > rest.size())
            ThrowCutOff();
        const std::span<const std::byte> taken = rest.first(size);
        rest = rest.subspan(size);
        return taken;
    }

    [[noreturn]] static void ThrowCutOff() { throw JsonException("the document is cut off"); }
    [[noreturn]] static void ThrowUnknown() { throw JsonException("the document is damaged"); }

    std::span<const std::byte> rest;
};

} // namespace

// Copies a tree into the library's type, with one overload of `ConvertHeld` for each kind that
// needs special care. On an equal match the plain overloads win over the `auto` one, which
// therefore gets just booleans, numbers and text.
class JsonBinaryWriter {
public:
    static Foreign Convert(const JsonValue& value) {
        return std::visit([](const auto& held) { return ConvertHeld(held); }, value.data);
    }

private:
    static Foreign ConvertHeld(const auto& scalar) { return scalar; }
    static Foreign ConvertHeld(std::monostate) { return nullptr; }

    static Foreign ConvertHeld(const JsonValue::Bytes& bytes) {
        const auto* begin = reinterpret_cast<const uint8_t*>(bytes.data());
        return Foreign::binary(std::vector(begin, begin + bytes.size()));
    }

    static Foreign ConvertHeld(const JsonValue::Array& items) {
        Foreign array = Foreign::array();
        for (const JsonValue& item : items)
            array.push_back(Convert(item));
        return array;
    }

    static Foreign ConvertHeld(const JsonValue::Members& members) {
        Foreign object = Foreign::object();
        // Assigning by key merges duplicates: the first one gives the position and the last one
        // the value, so a:1, b:2, a:3 becomes a:3, b:2.
        for (const auto& [key, value] : members)
            object[key] = Convert(value);
        return object;
    }
};

JsonValue JsonValue::Parse(std::string_view text) {
    TreeBuilder builder;
    // The returned flag needs no check, since the builder throws on a parse error instead of
    // returning false.
    Foreign::sax_parse(text, &builder);
    return std::move(builder.Root);
}

JsonValue JsonValue::Decode(std::span<const std::byte> bytes) {
    return BinaryReader(bytes).ReadAll();
}

JsonValue::Bytes JsonValue::Encode() const {
    const std::vector<uint8_t> octets = Foreign::to_cbor(JsonBinaryWriter::Convert(*this));
    const std::span<const std::byte> bytes = std::as_bytes(std::span(octets));
    return {bytes.begin(), bytes.end()};
}

} // namespace Quenlo
