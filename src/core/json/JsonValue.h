#pragma once

#include "core/errors/Exceptions.h"

#include <concepts>
#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <utility>
#include <variant>
#include <vector>

namespace Quenlo {

/// A document is malformed, or a value in it is not what its reader needs.
class JsonException : public FormatException {
public:
    explicit JsonException(const std::string& reason, const std::string& place = {});

    /// The same error, seen from one level further out.
    JsonException Under(std::string_view step) const;

    std::string Reason;
    /// The keys and 1-based positions that lead to the value, joined by dots.
    std::string Place;
};

/// A JSON document as a tree. Integers stay exact, members keep their order, and of two with one key the last counts.
/// It can also hold raw bytes, which only the binary encoding keeps as such.
class JsonValue {
public:
    using Array = std::vector<JsonValue>;
    using Members = std::vector<std::pair<std::string, JsonValue>>;
    using Bytes = std::vector<std::byte>;

    // Out of line, because every file that saw their bodies would pay for instantiating the variant.
    JsonValue();
    JsonValue(std::nullptr_t);
    JsonValue(float number);
    JsonValue(double number);
    JsonValue(std::string text);
    JsonValue(std::string_view text);
    JsonValue(const char* text);
    JsonValue(Array items);
    JsonValue(Members members);
    JsonValue(Bytes bytes);

    template <std::integral Integer>
    JsonValue(Integer value) : JsonValue() {
        if constexpr (std::same_as<Integer, bool>)
            SetBool(value);
        else if (std::in_range<int64_t>(value))
            SetSigned(static_cast<int64_t>(value));
        else
            SetUnsigned(static_cast<uint64_t>(value));
    }

    JsonValue(const JsonValue&);
    JsonValue(JsonValue&&) noexcept;
    JsonValue& operator=(const JsonValue&);
    JsonValue& operator=(JsonValue&&) noexcept;
    ~JsonValue();

    /// Throws `JsonException`, naming the place, on cut-off text, invalid UTF-8 or very deep nesting.
    static JsonValue Parse(std::string_view text);
    /// Compact, with the shortest number texts that read back. Bytes become Base64.
    std::string ToString() const;

    /// The binary encoding (CBOR) of asset bundles.
    static JsonValue Decode(std::span<const std::byte> bytes);
    Bytes Encode() const;

    bool IsNull() const { return Holds<std::monostate>(); }
    bool IsBool() const { return Holds<bool>(); }
    bool IsInteger() const { return Holds<int64_t>() || Holds<uint64_t>(); }
    bool IsNumber() const { return IsInteger() || Holds<float>() || Holds<double>(); }
    bool IsText() const { return Holds<std::string>(); }
    bool IsArray() const { return Holds<Array>(); }
    bool IsObject() const { return Holds<Members>(); }
    bool IsBytes() const { return Holds<Bytes>(); }

    // Each of these throws `JsonException` when the value is of another kind. 3.0 counts as an integer.
    bool AsBool() const;
    int64_t AsInteger() const;
    uint64_t AsUnsigned() const;
    double AsNumber() const;
    float AsFloat() const;
    const std::string& AsText() const;
    const Array& AsArray() const;
    Array& AsArray();
    const Members& AsObject() const;
    Members& AsObject();
    const Bytes& AsBytes() const;

    /// Null when this is no object or has no such member.
    const JsonValue* Find(std::string_view key) const;
    JsonValue* Find(std::string_view key);
    /// A JSON null when this is no object or has no such member.
    const JsonValue& operator[](std::string_view key) const;

    /// Replaces or appends a member; a null value becomes an object first.
    JsonValue& Set(std::string_view key, JsonValue value);
    void Remove(std::string_view key);

    [[noreturn]] void ThrowExpected(std::string_view what) const;

    bool operator==(const JsonValue&) const;

private:
    friend class JsonTextWriter;
    friend class JsonBinaryWriter;

    void SetBool(bool flag);
    void SetSigned(int64_t number);
    void SetUnsigned(uint64_t number);

    template <class T>
    bool Holds() const {
        return std::holds_alternative<T>(data);
    }

    template <class T>
    const T& Require(std::string_view what) const;

    std::variant<std::monostate, bool, int64_t, uint64_t, float, double, std::string, Array, Members, Bytes> data;
};

} // namespace Quenlo
