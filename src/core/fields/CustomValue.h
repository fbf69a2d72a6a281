#pragma once

#include "core/json/JsonValue.h"
#include "core/math/Vectors.h"

#include <concepts>
#include <limits>
#include <string>
#include <vector>

namespace Quenlo {

class DateTime;
class IsoDateTime;
class TimeSpan;
struct Bounds;
struct Color;
struct Curve;
struct Gradient;
struct PackedColor;
struct Rect;

/// Makes a type usable as a field that is read, written and copied as a whole. Specialise it beside the type, with
/// `static T Read(const JsonValue&)`, which throws on a wrong value, and `static JsonValue Write(const T&)`.
/// A type that is written as the name of something `cook` knows adds a `static constexpr` text `Vocabulary`.
template <class T>
struct CustomValue;

#define QN_CUSTOM_VALUE(Type)                                                                                          \
    template <>                                                                                                        \
    struct CustomValue<Type> {                                                                                         \
        static Type Read(const JsonValue& json);                                                                       \
        static JsonValue Write(const Type& value);                                                                     \
    }

QN_CUSTOM_VALUE(bool);
QN_CUSTOM_VALUE(float);
QN_CUSTOM_VALUE(double);
/// Null reads as the empty text; use `std::optional` where the two must be told apart.
QN_CUSTOM_VALUE(std::string);
/// Raw bytes, or Base64 in JSON text.
QN_CUSTOM_VALUE(std::vector<std::byte>);
/// Any document at all.
QN_CUSTOM_VALUE(JsonValue);
/// A list of numbers, or one number for every component.
QN_CUSTOM_VALUE(Vector2);
QN_CUSTOM_VALUE(Vector3);
QN_CUSTOM_VALUE(Vector4);
/// Three Euler angles in degrees, or x, y, z, w.
QN_CUSTOM_VALUE(Quaternion);
/// Sixteen numbers, column by column.
QN_CUSTOM_VALUE(Matrix4);
/// "#rrggbb", "#rrggbbaa", or three or four numbers.
QN_CUSTOM_VALUE(Color);
QN_CUSTOM_VALUE(PackedColor);
/// x, y, width, height.
QN_CUSTOM_VALUE(Rect);
/// The lowest and the highest corner.
QN_CUSTOM_VALUE(Bounds);
QN_CUSTOM_VALUE(Curve);
QN_CUSTOM_VALUE(Gradient);
/// Written as the binary number and as ISO 8601 text respectively. Each reads both forms.
QN_CUSTOM_VALUE(DateTime);
QN_CUSTOM_VALUE(IsoDateTime);
/// The count of ticks.
QN_CUSTOM_VALUE(TimeSpan);

int64_t ReadInteger(const JsonValue& json, int64_t min, int64_t max);

template <std::integral Integer>
struct CustomValue<Integer> {
    static Integer Read(const JsonValue& json) {
        using Limits = std::numeric_limits<Integer>;
        if constexpr (std::in_range<int64_t>(Limits::max()))
            return static_cast<Integer>(ReadInteger(json, Limits::min(), Limits::max()));
        else
            return json.AsUnsigned();
    }
    static JsonValue Write(Integer value) { return value; }
};

} // namespace Quenlo
