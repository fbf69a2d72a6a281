/*
 * Maps points through a bend, a taper or noise, and back again. Apply and Undo both go through
 * Move, which turns a point into the deformer's axes, reshapes it and turns it back. Surfaces have
 * their vertices mapped, after a split where needed, while bounds are found by mapping a grid of
 * samples.
 */
#include "cook/model/shapes/Deformer.h"

#include "cook/model/geometry/Noise.h"
#include "core/fields/FieldTable.h"

namespace Quenlo::Cook {
namespace {

// Keeps the factor above 0, so that sides do not cross and Undo can divide by it.
constexpr float ThinnestTaper = 0.02f;

// Wraps the y axis round a circle centred at z = `radius`, keeping lengths along it: with radius
// 2, y = pi turns by 90 degrees and lands at y = 2, z = 2.
Vector3 Bend(Vector3 point, float radius) {
    const float angle = point.y / radius;
    return {point.x, (radius - point.z) * std::sin(angle), radius - (radius - point.z) * std::cos(angle)};
}

Vector3 Unbend(Vector3 point, float radius) {
    // Dividing by the signed radius lets atan2 work for bends to either side. It tells angles only
    // within half a turn each way.
    const Vector2 spoke = Vector2(radius - point.z, point.y) / radius;
    return {point.x, radius * std::atan2(spoke.y, spoke.x), radius * (1 - glm::length(spoke))};
}

} // namespace

void Deformer::Describe(FieldTable<Deformer>& table) {
    table.Field("kind", &Deformer::How);
    table.Field("amount", &Deformer::Amount);
    table.Field("length", &Deformer::Length);
    table.Field("seed", &Deformer::Seed);
    table.Field("turn", &Deformer::Turn);
}

Vector3 Deformer::Move(Vector3 point, bool undo) const {
    point = glm::conjugate(Turn) * point;
    const float sign = undo ? -1 : 1;
    switch (How) {
    case Kind::Bend:
        // No bend would mean an endless radius, so 0 leaves the point alone. A negative amount
        // curls towards -z.
        if (Amount != 0)
            point = (undo ? Unbend : Bend)(point, Length / glm::radians(Amount));
        break;
    case Kind::Taper: {
        // Carries on past both ends: `Amount` 0.5 and `Length` 2 give 0.75 at y = 1 and 1.5 at y =
        // -2. As y does not change, Undo finds the same factor and inverts it.
        const float factor = std::pow(std::max(glm::mix(1.0f, Amount, point.y / Length), ThinnestTaper), sign);
        point *= Vector3(factor, 1, factor);
        break;
    }
    case Kind::Noise: {
        const auto noise = [&](int axis) { return SmoothNoise(point / Length, 3 * Seed + axis); };
        // Undo reads the noise at the moved point, not where it started, so it only comes close.
        point += sign * Amount * Vector3(noise(0), noise(1), noise(2));
        break;
    }
    }
    return Turn * point;
}

Vector3 Deformer::Apply(Vector3 point) const {
    return Move(point, false);
}

Vector3 Deformer::Undo(Vector3 point) const {
    return Move(point, true);
}

void Deformer::Apply(Surface& surface, float tolerance) const {
    const auto map = [this](Vector3 point) { return Apply(point); };
    // Noise only jostles the vertices that are there: following every bump would cost far more than it shows.
    if (How != Kind::Noise)
        surface.RefineFor(map, tolerance);
    // `map` takes undeformed points, so edges must be split before this moves them.
    surface.Warp(map, Length / 100);
}

Bounds Deformer::Apply(const Bounds& bounds) const {
    if (How == Kind::Noise)
        return bounds.Grown(Amount);

    // A bent box can reach furthest between its corners, so 7 points along each axis are tried.
    // The result then grows by 1/36 of its longest side for what falls between them.
    constexpr int Steps = 6;
    Bounds deformed;
    for (int x = 0; x <= Steps; ++x) {
        for (int y = 0; y <= Steps; ++y) {
            for (int z = 0; z <= Steps; ++z)
                deformed.Encapsulate(Apply(bounds.Min + bounds.GetSize() * Vector3(x, y, z) / float{Steps}));
        }
    }
    return deformed.Grown(deformed.GetLongestSide() / (Steps * Steps));
}

} // namespace Quenlo::Cook
