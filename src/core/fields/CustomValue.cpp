/*
 * Turns field values into JSON and back, from plain numbers and texts to vectors, colours, curves
 * and gradients. Types made of floats go through ReadFloats and WriteFloats, which treat a value
 * as one run of floats, while composite types call the readers and writers of their parts. Several
 * readers take more than one form, but each writer keeps to one, so a value may come back in
 * another shape than it was read in. A list of the wrong length throws a JsonException.
 */
#include "core/fields/CustomValue.h"

#include "core/fields/Enums.h"
#include "core/math/Bounds.h"
#include "core/math/Color.h"
#include "core/math/Curve.h"
#include "core/math/Easing.h"
#include "core/math/Rect.h"
#include "core/math/Rotations.h"
#include "core/text/Base64.h"

#include <fmt/format.h>
#include <glm/gtc/type_ptr.hpp>

namespace Quenlo {
namespace {

// Both limits are inclusive. The result refers into `json`, which must outlive it.
const JsonValue::Array& ReadTuple(const JsonValue& json, size_t minCount, size_t maxCount) {
    const JsonValue::Array& items = json.AsArray();
    if (items.size() < minCount || items.size() > maxCount) {
        const std::string wanted =
            minCount == maxCount ? std::to_string(minCount) : fmt::format("{} to {}", minCount, maxCount);
        throw JsonException(fmt::format("expected {} values, found {}", wanted, items.size()));
    }
    return items;
}

// Holds only for types that are nothing but floats: a vector of 16 bytes gives 4.
template <class Floats>
constexpr size_t FloatCount = sizeof(Floats) / sizeof(float);

template <class Floats>
Floats ReadFloats(const JsonValue& json) {
    // A glm vector repeats the one number in every component, so 2 reads as (2, 2, 2). A glm
    // matrix puts it on the diagonal and leaves the rest zero.
    if (json.IsNumber())
        return Floats(json.AsFloat());
    Floats value;
    float* next = glm::value_ptr(value);
    for (const JsonValue& item : ReadTuple(json, FloatCount<Floats>, FloatCount<Floats>))
        *next++ = item.AsFloat();
    return value;
}

template <class Floats>
JsonValue WriteFloats(const Floats& value) {
    const float* first = glm::value_ptr(value);
    return JsonValue::Array(first, first + FloatCount<Floats>);
}

template <class Key>
void RequireTimeOrder(const std::vector<Key>& keys) {
    // Equal neighbouring times pass, because two keys at one time are how a curve jumps. An empty
    // list passes too.
    if (!std::ranges::is_sorted(keys, {}, &Key::Time))
        throw JsonException("the keys are not in time order");
}

float SlopeBetween(const CurveKey& from, const CurveKey& to) {
    // Two keys at one time have no finite slope between them, so the jump counts as flat instead
    // of dividing by zero.
    return to.Time == from.Time ? 0 : (to.Value - from.Value) / (to.Time - from.Time);
}

// Samples the easing at 33 evenly spaced times, both ends included. Each slope is measured between
// two points 1/1024 to either side of the key; at times 0 and 1 the outer point is clamped, which
// makes the measurement one-sided. SlopeBetween divides by the distance that is left, so the
// clamping does not skew the result.
Curve TraceEasing(Easing easing) {
    constexpr int SegmentCount = 32;
    constexpr float SlopeReach = 1.f / 1024;
    const auto pointAt = [&](float time) { return CurveKey{time, Ease(easing, time)}; };
    Curve curve;
    for (int index = 0; index <= SegmentCount; ++index) {
        const float time = static_cast<float>(index) / SegmentCount;
        const float slope =
            SlopeBetween(pointAt(std::max(time - SlopeReach, 0.f)), pointAt(std::min(time + SlopeReach, 1.f)));
        curve.Keys.push_back({time, Ease(easing, time), slope, slope});
    }
    return curve;
}

Curve CurveOf(Easing easing) {
    // Sampling would smear the jump of a step into a ramp over the last segment, from 31/32 to 1.
    // Two keys at time 1 keep it sharp.
    return easing == Easing::Step ? Curve{{{0, 0}, {1, 0}, {1, 1}}} : TraceEasing(easing);
}

} // namespace

// Both limits are inclusive. The integer template uses this only for types whose maximum fits an
// int64_t; wider ones go through AsUnsigned.
int64_t ReadInteger(const JsonValue& json, int64_t min, int64_t max) {
    const int64_t number = json.AsInteger();
    if (number < min || number > max)
        json.ThrowExpected(fmt::format("an integer from {} to {}", min, max));
    return number;
}

bool CustomValue<bool>::Read(const JsonValue& json) {
    return json.AsBool();
}

JsonValue CustomValue<bool>::Write(const bool& value) {
    return value;
}

float CustomValue<float>::Read(const JsonValue& json) {
    return json.AsFloat();
}

JsonValue CustomValue<float>::Write(const float& value) {
    return value;
}

double CustomValue<double>::Read(const JsonValue& json) {
    return json.AsNumber();
}

JsonValue CustomValue<double>::Write(const double& value) {
    return value;
}

std::string CustomValue<std::string>::Read(const JsonValue& json) {
    return json.IsNull() ? std::string() : json.AsText();
}

JsonValue CustomValue<std::string>::Write(const std::string& value) {
    return value;
}

std::vector<std::byte> CustomValue<std::vector<std::byte>>::Read(const JsonValue& json) {
    // Anything but raw bytes takes the string reader, so null reaches the decoder as an empty
    // text.
    return json.IsBytes() ? json.AsBytes() : FromBase64(CustomValue<std::string>::Read(json));
}

JsonValue CustomValue<std::vector<std::byte>>::Write(const std::vector<std::byte>& value) {
    return value;
}

JsonValue CustomValue<JsonValue>::Read(const JsonValue& json) {
    return json;
}

JsonValue CustomValue<JsonValue>::Write(const JsonValue& value) {
    return value;
}

Vector2 CustomValue<Vector2>::Read(const JsonValue& json) {
    return ReadFloats<Vector2>(json);
}

JsonValue CustomValue<Vector2>::Write(const Vector2& value) {
    return WriteFloats(value);
}

Vector3 CustomValue<Vector3>::Read(const JsonValue& json) {
    return ReadFloats<Vector3>(json);
}

JsonValue CustomValue<Vector3>::Write(const Vector3& value) {
    return WriteFloats(value);
}

Vector4 CustomValue<Vector4>::Read(const JsonValue& json) {
    return ReadFloats<Vector4>(json);
}

JsonValue CustomValue<Vector4>::Write(const Vector4& value) {
    return WriteFloats(value);
}

Matrix4 CustomValue<Matrix4>::Read(const JsonValue& json) {
    return ReadFloats<Matrix4>(json);
}

JsonValue CustomValue<Matrix4>::Write(const Matrix4& value) {
    return WriteFloats(value);
}

Quaternion CustomValue<Quaternion>::Read(const JsonValue& json) {
    // The length chooses the form: three numbers are angles, four are components. Checking it
    // first also turns away a lone number, which ReadFloats would accept.
    if (ReadTuple(json, 3, 4).size() == 3)
        return FromEuler(ReadFloats<Vector3>(json));
    const auto parts = ReadFloats<Vector4>(json);
    // The document puts w last but the constructor takes it first, so [0, 0, 0, 1] becomes w = 1
    // with x, y and z zero.
    return {parts.w, parts.x, parts.y, parts.z};
}

JsonValue CustomValue<Quaternion>::Write(const Quaternion& value) {
    // Rotations read from Euler angles are written as four components too.
    return WriteFloats(Vector4(value.x, value.y, value.z, value.w));
}

Color CustomValue<Color>::Read(const JsonValue& json) {
    if (json.IsText()) {
        if (const std::optional<Color> color = Color::Parse(json.AsText()))
            return *color;
        throw JsonException(fmt::format("\"{}\" is not a colour of the form #rrggbb or #rrggbbaa", json.AsText()));
    }
    // Without a fourth number alpha is 1, so [1, 0.5, 0] reads as (1, 0.5, 0, 1).
    const bool hasAlpha = ReadTuple(json, 3, 4).size() == 4;
    return Color::FromVector(hasAlpha ? ReadFloats<Vector4>(json) : Vector4(ReadFloats<Vector3>(json), 1));
}

JsonValue CustomValue<Color>::Write(const Color& value) {
    return WriteFloats(value.ToVector());
}

PackedColor CustomValue<PackedColor>::Read(const JsonValue& json) {
    return CustomValue<Color>::Read(json);
}

JsonValue CustomValue<PackedColor>::Write(const PackedColor& value) {
    return CustomValue<Color>::Write(value.Unpack());
}

Rect CustomValue<Rect>::Read(const JsonValue& json) {
    const auto parts = ReadFloats<Vector4>(json);
    return {parts.x, parts.y, parts.z, parts.w};
}

JsonValue CustomValue<Rect>::Write(const Rect& value) {
    return WriteFloats(Vector4(value.X, value.Y, value.Width, value.Height));
}

Bounds CustomValue<Bounds>::Read(const JsonValue& json) {
    const JsonValue::Array& corners = ReadTuple(json, 2, 2);
    // Each corner may itself be a single number: [-1, 1] spans (-1, -1, -1) to (1, 1, 1).
    return {ReadFloats<Vector3>(corners[0]), ReadFloats<Vector3>(corners[1])};
}

JsonValue CustomValue<Bounds>::Write(const Bounds& value) {
    return JsonValue::Array{WriteFloats(value.Min), WriteFloats(value.Max)};
}

// Takes a number for a constant curve, the name of an easing, or a list of keys. A key is [time,
// value], optionally followed by one slope for both sides or by separate in and out slopes. Keys
// are gathered first and given slopes in a second pass, because a derived slope needs the next key
// as well.
Curve CustomValue<Curve>::Read(const JsonValue& json) {
    if (json.IsNumber())
        return Curve::Constant(json.AsFloat());
    if (json.IsText())
        return CurveOf(CustomValue<Easing>::Read(json));
    const JsonValue::Array& items = json.AsArray();
    std::vector<CurveKey> keys;
    for (const JsonValue& item : items) {
        const JsonValue::Array& parts = ReadTuple(item, 2, 4);
        keys.push_back({parts[0].AsFloat(), parts[1].AsFloat()});
    }
    RequireTimeOrder(keys);
    for (size_t index = 0; index < keys.size(); ++index) {
        CurveKey& key = keys[index];
        // Every item added exactly one key, so the same index fits both lists.
        const JsonValue::Array& parts = items[index].AsArray();
        if (parts.size() > 2) {
            key.InSlope = parts[2].AsFloat();
            // With three parts the last is also the in slope, so both sides match; with four it is
            // the separate out slope.
            key.OutSlope = parts.back().AsFloat();
        } else {
            // Missing slopes follow the straight line to each neighbour, and the outer sides of
            // the first and last key are flat. For [0, 0], [1, 2], [3, 2] the middle key gets 2 in
            // and 0 out.
            key.InSlope = index > 0 ? SlopeBetween(keys[index - 1], key) : 0;
            key.OutSlope = index + 1 < keys.size() ? SlopeBetween(key, keys[index + 1]) : 0;
        }
    }
    return {std::move(keys)};
}

JsonValue CustomValue<Curve>::Write(const Curve& value) {
    JsonValue::Array items;
    // All four numbers are written, so reading the curve back derives no slope anew.
    for (const CurveKey& key : value.Keys)
        items.push_back(WriteFloats(Vector4(key.Time, key.Value, key.InSlope, key.OutSlope)));
    return items;
}

Gradient CustomValue<Gradient>::Read(const JsonValue& json) {
    std::vector<GradientKey> keys;
    for (const JsonValue& item : json.AsArray()) {
        const JsonValue::Array& parts = ReadTuple(item, 2, 2);
        // The colour may take any form that the Color reader accepts, text included.
        keys.push_back({parts[0].AsFloat(), CustomValue<Color>::Read(parts[1])});
    }
    RequireTimeOrder(keys);
    return {std::move(keys)};
}

JsonValue CustomValue<Gradient>::Write(const Gradient& value) {
    JsonValue::Array items;
    for (const GradientKey& key : value.Keys)
        items.emplace_back(JsonValue::Array{key.Time, CustomValue<Color>::Write(key.Value)});
    return items;
}

} // namespace Quenlo
