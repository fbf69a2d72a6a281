/*
 * Implements the value tree as a variant behind checked accessors. An accessor returns what is
 * held or ends in `ThrowExpected`, which describes what was found instead; only numbers convert
 * between their kinds. Objects are plain vectors of members, so lookup is linear, and `Set` and
 * the index operator build on `Find`. The exception keeps reason and place apart, so that callers
 * can extend the place on the way out.
 */
#include "core/json/JsonValue.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <limits>
#include <ranges>

namespace Quenlo {
namespace {

/// Above this a double no longer tells neighbouring integers apart.
constexpr double LargestExactInteger = 9007199254740992.0;

// Names texts, bytes and containers only by kind, which keeps messages short. Null, booleans and
// finite numbers are written out, as in "expected a text, found 12".
std::string Summarize(const JsonValue& value) {
    if (value.IsArray())
        return "a list";
    if (value.IsObject())
        return "an object";
    if (value.IsBytes())
        return "bytes";
    if (value.IsText())
        return "a text";
    // Has to come before `ToString`, which would throw its own exception for such a number and
    // hide the one being built.
    if (value.IsNumber() && !std::isfinite(value.AsNumber()))
        return "a number that is not finite";
    return value.ToString();
}

} // namespace

JsonException::JsonException(const std::string& reason, const std::string& place)
    : FormatException(place.empty() ? reason : place + ": " + reason), Reason(reason), Place(place) {}

// Meant to be applied from the inside outwards: place "name" under "3" becomes "3.name", and that
// under "items" becomes "items.3.name".
JsonException JsonException::Under(std::string_view step) const {
    return JsonException(Reason, Place.empty() ? std::string(step) : fmt::format("{}.{}", step, Place));
}

JsonValue::JsonValue() = default;
JsonValue::JsonValue(std::nullptr_t) {}
JsonValue::JsonValue(float number) : data(number) {}
JsonValue::JsonValue(double number) : data(number) {}
JsonValue::JsonValue(std::string text) : data(std::move(text)) {}
JsonValue::JsonValue(std::string_view text) : data(std::string(text)) {}
// The pointer must not be null, as `std::string` requires.
JsonValue::JsonValue(const char* text) : data(std::string(text)) {}
JsonValue::JsonValue(Array items) : data(std::move(items)) {}
JsonValue::JsonValue(Members members) : data(std::move(members)) {}
JsonValue::JsonValue(Bytes bytes) : data(std::move(bytes)) {}
JsonValue::JsonValue(const JsonValue&) = default;
JsonValue::JsonValue(JsonValue&&) noexcept = default;
JsonValue::~JsonValue() = default;
// The kinds are compared first, so an integer 3 and a double 3.0 differ. The order of members
// counts as well.
bool JsonValue::operator==(const JsonValue&) const = default;

// Both go through a temporary, so a value may be replaced by one of its own members.
JsonValue& JsonValue::operator=(const JsonValue& other) {
    return *this = JsonValue(other);
}

JsonValue& JsonValue::operator=(JsonValue&& other) noexcept {
    // The old content ends up in `taken` and is destroyed only on return. When `other` lies inside
    // this value, it has been emptied before its container goes away.
    JsonValue taken(std::move(other));
    data.swap(taken.data);
    return *this;
}

void JsonValue::SetBool(bool flag) {
    data = flag;
}

void JsonValue::SetSigned(int64_t number) {
    data = number;
}

void JsonValue::SetUnsigned(uint64_t number) {
    data = number;
}

template <class T>
const T& JsonValue::Require(std::string_view what) const {
    if (!Holds<T>())
        ThrowExpected(what);
    return std::get<T>(data);
}

void JsonValue::ThrowExpected(std::string_view what) const {
    throw JsonException(fmt::format("expected {}, found {}", what, Summarize(*this)));
}

bool JsonValue::AsBool() const {
    return Require<bool>("true or false");
}

// A float or double passes when it is whole and exact: 3.0 gives 3, while 3.5, 1e16, infinity and
// NaN fall through to `Require`, which throws. An integer held as unsigned throws too.
int64_t JsonValue::AsInteger() const {
    if (IsNumber() && !IsInteger()) {
        const double number = AsNumber();
        if (number == std::trunc(number) && std::abs(number) <= LargestExactInteger)
            return static_cast<int64_t>(number);
    }
    return Require<int64_t>("a 64-bit integer");
}

// The integer constructor uses `uint64_t` only for what exceeds the signed range, so smaller
// numbers, and whole floats, come through `AsInteger`.
uint64_t JsonValue::AsUnsigned() const {
    if (Holds<uint64_t>())
        return std::get<uint64_t>(data);
    const int64_t number = AsInteger();
    if (number < 0)
        ThrowExpected("an integer that is not negative");
    return static_cast<uint64_t>(number);
}

// Integers beyond 2^53 may be rounded here.
double JsonValue::AsNumber() const {
    if (Holds<int64_t>())
        return static_cast<double>(std::get<int64_t>(data));
    if (Holds<uint64_t>())
        return static_cast<double>(std::get<uint64_t>(data));
    if (Holds<float>())
        return std::get<float>(data);
    return Require<double>("a number");
}

float JsonValue::AsFloat() const {
    const double wide = AsNumber();
    const auto narrow = static_cast<float>(wide);
    // Only an infinity that narrowing itself produced is an error, as for 1e39. A value that was
    // already infinite or NaN passes through.
    if (std::isinf(narrow) && std::isfinite(wide))
        ThrowExpected("a number that fits 32 bits");
    return narrow;
}

const std::string& JsonValue::AsText() const {
    return Require<std::string>("a text");
}

const JsonValue::Array& JsonValue::AsArray() const {
    return Require<Array>("a list");
}

JsonValue::Array& JsonValue::AsArray() {
    return const_cast<Array&>(std::as_const(*this).AsArray());
}

const JsonValue::Members& JsonValue::AsObject() const {
    return Require<Members>("an object");
}

JsonValue::Members& JsonValue::AsObject() {
    return const_cast<Members&>(std::as_const(*this).AsObject());
}

const JsonValue::Bytes& JsonValue::AsBytes() const {
    return Require<Bytes>("bytes");
}

const JsonValue* JsonValue::Find(std::string_view key) const {
    // Goes backwards so that the last of several members with one key is found.
    if (IsObject())
        for (const auto& [name, value] : AsObject() | std::views::reverse)
            if (name == key)
                return &value;
    return nullptr;
}

JsonValue* JsonValue::Find(std::string_view key) {
    return const_cast<JsonValue*>(std::as_const(*this).Find(key));
}

const JsonValue& JsonValue::operator[](std::string_view key) const {
    // All misses share this one null, so lookups can be chained: `value["a"]["b"]` is null even
    // when "a" is missing.
    static const JsonValue absent;
    const JsonValue* found = Find(key);
    return found ? *found : absent;
}

// Replaces the member that `Find` sees, which is the last of any duplicates. A value that is
// neither null nor an object throws in `AsObject`. The returned reference holds only until the
// next append, which may move the members.
JsonValue& JsonValue::Set(std::string_view key, JsonValue value) {
    if (IsNull())
        data = Members();
    if (JsonValue* found = Find(key))
        return *found = std::move(value);
    return AsObject().emplace_back(std::string(key), std::move(value)).second;
}

void JsonValue::Remove(std::string_view key) {
    // Erases every duplicate, since an earlier one would otherwise become visible to `Find`.
    // Throws when this is not an object, null included.
    std::erase_if(AsObject(), [key](const auto& member) { return member.first == key; });
}

} // namespace Quenlo
