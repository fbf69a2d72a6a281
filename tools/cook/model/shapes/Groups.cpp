/*
 * Blends child shapes into one distance field and meshes it. Melt folds the children in order into
 * a running distance, so a cut acts only on what came before it. DistanceTo keeps that distance,
 * while FinishAt listens to the same walk to mix the finishes. Preparation must come first, as it
 * readies the children and gathers the bounds that Tessellate fills with cells.
 */
#include "cook/model/shapes/Groups.h"

#include "cook/model/geometry/FieldMesher.h"
#include "cook/model/shapes/Painting.h"

namespace Quenlo::Cook {
namespace {

// The distance before anything is added. It is finite, so the blend can still subtract from it.
constexpr float Nowhere = 1e9f;
constexpr int MostCells = 256;

struct Union {
    float Distance;
    /// How much the second shape has to say there.
    float Share;
};

// Beyond the fillet this is a plain minimum, which also keeps a fillet of 0 from dividing. Where
// both distances are 0.2 and the fillet is 0.4, the result dips to 0.1 and each shape has half the
// share.
Union SmoothUnion(float first, float second, float fillet) {
    if (std::abs(first - second) >= fillet)
        return {std::min(first, second), second < first ? 1.0f : 0.0f};
    const float share = 0.5f + 0.5f * (first - second) / fillet;
    return {glm::mix(first, second, share) - fillet * share * (1 - share), glm::smoothstep(0.0f, 1.0f, share)};
}

} // namespace

void CompoundShape::Describe(FieldTable<CompoundShape>& table) {
    table.Field("children", &CompoundShape::Children);
    table.Field("cells", &CompoundShape::Cells);
}

void CompoundShape::PrepareGeometry(const std::vector<std::string>& jointIds) {
    Require(Cells >= 4 && Cells <= MostCells, "cells must be from 4 to 256");
    bounds = {};
    float widestFillet = 0;
    for (const auto& child : Children) {
        // Cuts and clips are prepared too, since Melt measures them, but only added shapes can
        // widen the bounds.
        child->Prepare(jointIds);
        if (child->Combine != Operation::Add)
            continue;
        widestFillet = std::max(widestFillet, child->Smooth.value_or(Smooth.value_or(0)));
        for (const Instance& instance : child->GetInstances())
            bounds.Encapsulate(instance.Box);
    }
    // A blend bulges past the shapes it joins, so their boxes alone could cut it off.
    bounds = bounds.Grown(widestFillet / 2);
}

float CompoundShape::Melt(Vector3 point, const auto& meet) const {
    float distance = Nowhere;
    for (const auto& child : Children) {
        const float fillet = child->Smooth.value_or(Smooth.value_or(0));
        // Carving and clipping are unions too: of what is outside the shapes.
        const float sign = child->Combine == Operation::Add ? 1 : -1;
        // A cut flips the running distance and a clip flips the child's as well. At a point 1 deep
        // and 0.4 inside a cutter, min(1, -0.4) flips back to 0.4, which is outside.
        const float childSign = child->Combine == Operation::Clip ? -1 : 1;
        for (const Instance& instance : child->GetInstances()) {
            // The box gives a distance that the shape cannot undercut, and the ratio of scales
            // lowers it further for uneven scaling.
            const float gap = instance.Box.DistanceTo({point, point}) * instance.SmallestScale / instance.LargestScale;
            // A child this far off would leave the distance as it is. Clips are never skipped,
            // because being far from one is what removes a point.
            if (childSign > 0 && gap > 0 && gap > sign * distance + 2 * fillet)
                continue;
            const Union joined = SmoothUnion(sign * distance, childSign * child->DistanceFrom(instance, point), fillet);
            distance = sign * joined.Distance;
            if (joined.Share > 0)
                meet(*child, instance, joined.Share);
        }
    }
    return distance;
}

float CompoundShape::DistanceTo(Vector3 point) const {
    return Melt(point, [](const Shape&, const Instance&, float) {});
}

// Starts from the inherited finish and lays each child over it by its share, in the order of Melt:
// a share of 1 replaces what was there, 0.5 mixes evenly. Paint goes on after the child's own
// finish, in the child's space.
Finish CompoundShape::FinishAt(Vector3 point, const Inheritance& dressed) const {
    Finish finish = dressed.Look;
    Melt(point, [&](const Shape& child, const Instance& instance, float share) {
        // A cut shows what it cuts into, unless it has a finish of its own.
        Inheritance own =
            Inheritance{child.Combine == Operation::Add ? dressed.Look : finish, dressed.Mirrored}.Through(instance);
        own.Look = child.Dress(own);
        const Vector3 local = child.ToOwnSpace(instance, point);
        own.Look = child.FinishAt(local, own);
        finish = Finish::Mix(finish, PaintPoint(local, child.Paint, own), share);
    });
    return finish;
}

Surface CompoundShape::Tessellate(float) const {
    // With nothing added there is no box to divide into cells.
    if (bounds.IsEmpty())
        return {};
    // `Cells` sets the detail, not the tolerance: 32 cells along a longest side of 3.2 are 0.1
    // wide.
    return MeshField([this](Vector3 point) { return DistanceTo(point); }, bounds, bounds.GetLongestSide() / Cells);
}

} // namespace Quenlo::Cook
