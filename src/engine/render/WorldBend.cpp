/*
 * Reads the bend from the global shader values and fits boxes to it. The shift of a point grows
 * with its squared ground distance from the pivot, so the nearest and farthest distances bound it.
 */
#include "engine/render/WorldBend.h"

#include "engine/render/assets/Shader.h"

namespace Quenlo::Engine {
namespace {

constexpr float FactorScale = 0.1f;

const PropertyId PivotId = "_BendingPivot";
const PropertyId FactorId = "_BendingFactor";
const PropertyId DisabledId = "_DisableBending";

Vector2 AlongGround(const Vector3& vector) {
    return {vector.x, vector.z};
}

} // namespace

WorldBend WorldBend::FromGlobals() {
    const ShaderValues& globals = Shader::Globals();
    if (globals.GetFloat(DisabledId) != 0)
        return {};
    return {.Pivot = globals.GetVector(PivotId), .PerSquareUnit = globals.GetVector(FactorId) * FactorScale};
}

Bounds WorldBend::Apply(const Bounds& straight) const {
    const Vector2 centre = glm::abs(AlongGround(straight.GetCenter() - Pivot));
    const Vector2 extents = AlongGround(straight.GetExtents());
    // Zero on an axis where the box spans the pivot. Centre 5 and extent 2 give 3 and 7; centre 1
    // and extent 2 give 0 and 3.
    const Vector2 nearest = glm::max(centre - extents, 0.0f);
    const Vector2 farthest = centre + extents;

    const Vector3 least = PerSquareUnit * glm::dot(nearest, nearest);
    const Vector3 most = PerSquareUnit * glm::dot(farthest, farthest);
    // Compared by component, because a negative factor makes the farthest shift the lowest.
    return {straight.Min + glm::min(least, most), straight.Max + glm::max(least, most)};
}

} // namespace Quenlo::Engine
