/*
 * Stores one corner and the size, and works out the far corner and the centre on each call.
 */
#pragma once

#include "core/math/Vectors.h"

#include <algorithm>

namespace Quenlo {

/// An upright rectangle given by its lowest corner and its size.
struct Rect {
    float X = 0;
    float Y = 0;
    float Width = 0;
    float Height = 0;

    static Rect FromCorners(const Vector2& min, const Vector2& max) {
        return {min.x, min.y, max.x - min.x, max.y - min.y};
    }

    Vector2 GetMin() const { return {X, Y}; }
    Vector2 GetMax() const { return {X + Width, Y + Height}; }
    Vector2 GetSize() const { return {Width, Height}; }
    Vector2 GetCenter() const { return {X + Width / 2, Y + Height / 2}; }
    bool IsEmpty() const { return Width <= 0 || Height <= 0; }

    // The upper edges are excluded, so an empty rectangle contains no point.
    bool Contains(const Vector2& point) const {
        return point.x >= X && point.x < X + Width && point.y >= Y && point.y < Y + Height;
    }

    /// Empty when the two do not overlap.
    Rect Intersect(const Rect& other) const {
        const Vector2 min = glm::max(GetMin(), other.GetMin());
        // The outer `max` keeps the size from going negative: spans 0..2 and 5..6 give a lower end
        // of 5 and an upper end of 2, which is raised to 5 for a width of 0.
        return FromCorners(min, glm::max(min, glm::min(GetMax(), other.GetMax())));
    }

    bool operator==(const Rect&) const = default;
};

} // namespace Quenlo
