#pragma once

#include "core/math/Vectors.h"

#include <limits>

namespace Quenlo {

/// A box along the axes. It starts empty, so that it can be grown point by point.
struct Bounds {
    Vector3 Min{std::numeric_limits<float>::max()};
    Vector3 Max{std::numeric_limits<float>::lowest()};

    static Bounds FromCenter(const Vector3& center, const Vector3& size) {
        return {center - size / 2.f, center + size / 2.f};
    }

    bool IsEmpty() const { return Min.x > Max.x; }
    Vector3 GetCenter() const { return (Min + Max) / 2.f; }
    Vector3 GetSize() const { return IsEmpty() ? Vector3() : Max - Min; }
    Vector3 GetExtents() const { return GetSize() / 2.f; }

    float GetLongestSide() const { return glm::max(GetSize().x, glm::max(GetSize().y, GetSize().z)); }
    Bounds Grown(float margin) const { return {Min - margin, Max + margin}; }

    /// The width of the gap between two boxes; 0 when they touch.
    float DistanceTo(const Bounds& other) const {
        return glm::length(glm::max(Vector3(0), glm::max(Min - other.Max, other.Min - Max)));
    }

    void Encapsulate(const Vector3& point) { Encapsulate(Bounds{point, point}); }

    void Encapsulate(const Bounds& other) {
        Min = glm::min(Min, other.Min);
        Max = glm::max(Max, other.Max);
    }

    bool Contains(const Vector3& point) const { return Intersects({point, point}); }

    bool Intersects(const Bounds& other) const {
        return glm::all(glm::lessThanEqual(Min, other.Max)) && glm::all(glm::lessThanEqual(other.Min, Max));
    }

    /// The smallest box around this one after it is moved, turned and scaled.
    Bounds Transformed(const Matrix4& matrix) const {
        if (IsEmpty())
            return *this;
        const Vector3 half = GetExtents();
        const Vector3 reach(glm::abs(matrix[0]) * half.x + glm::abs(matrix[1]) * half.y + glm::abs(matrix[2]) * half.z);
        const Vector3 center = TransformPoint(matrix, GetCenter());
        return {center - reach, center + reach};
    }

    bool operator==(const Bounds&) const = default;
};

} // namespace Quenlo
