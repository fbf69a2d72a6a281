#pragma once

#include "core/math/Vectors.h"

#include <cstdint>
#include <optional>
#include <string_view>

namespace Quenlo {

/// Red, green, blue and opacity as they are shown, each nominally in 0..1. It starts opaque white.
struct Color {
    float R = 1;
    float G = 1;
    float B = 1;
    float A = 1;

    static const Color White;
    static const Color Black;
    static const Color Clear;

    /// Reads "#rrggbb" or "#rrggbbaa".
    static std::optional<Color> Parse(std::string_view text);
    static Color FromVector(const Vector4& channels) { return {channels.r, channels.g, channels.b, channels.a}; }

    Vector4 ToVector() const { return {R, G, B, A}; }
    /// Eight bits a channel, red in the lowest byte.
    uint32_t Pack() const;
    constexpr Color WithAlpha(float alpha) const { return {R, G, B, alpha}; }

    constexpr Color operator+(const Color& other) const { return {R + other.R, G + other.G, B + other.B, A + other.A}; }
    constexpr Color operator-(const Color& other) const { return {R - other.R, G - other.G, B - other.B, A - other.A}; }
    constexpr Color operator*(const Color& other) const { return {R * other.R, G * other.G, B * other.B, A * other.A}; }
    constexpr Color operator*(float factor) const { return {R * factor, G * factor, B * factor, A * factor}; }
    bool operator==(const Color&) const = default;
};

inline constexpr Color Color::White{1, 1, 1, 1};
inline constexpr Color Color::Black{0, 0, 0, 1};
inline constexpr Color Color::Clear{0, 0, 0, 0};

/// A colour at eight bits a channel, as vertices and pixels hold it. It starts opaque white.
struct PackedColor {
    constexpr PackedColor() = default;
    constexpr PackedColor(uint8_t red, uint8_t green, uint8_t blue, uint8_t alpha = 255)
        : R(red), G(green), B(blue), A(alpha) {}
    PackedColor(const Color& color);

    Color Unpack() const { return Color::FromVector(Vector4(R, G, B, A) / 255.f); }
    bool operator==(const PackedColor&) const = default;

    uint8_t R = 255;
    uint8_t G = 255;
    uint8_t B = 255;
    uint8_t A = 255;
};

} // namespace Quenlo
