#pragma once

#include "cook/model/shapes/Shape.h"

namespace Quenlo::Cook {

/// A shape that is made of others. Its distance field melts them together, in order.
class CompoundShape : public Shape {
    QN_TYPE(CompoundShape, Shape);
    static void Describe(FieldTable<CompoundShape>& table);

    Shapes Children;

    Bounds GetBounds() const override { return bounds; }
    float DistanceTo(Vector3 point) const override;
    Finish FinishAt(Vector3 point, const Inheritance& dressed) const override;
    Surface Tessellate(float tolerance) const override;

    /// How many cells lie along the longest side when the field is meshed. Nothing thinner than a cell survives.
    int Cells = 64;

private:
    void PrepareGeometry(const std::vector<std::string>& jointIds) override;

    /// Calls `meet(child, instance, share)` for each child that has a share, from 0 to 1, in the surface near a point.
    float Melt(Vector3 point, const auto& meet) const;

    Bounds bounds;
};

/// Shapes that are moved, painted and deformed together but stay separate meshes.
class GroupShape : public CompoundShape {
    QN_TYPE(GroupShape, CompoundShape);
};

/// Shapes that melt into one skin, along with their colours and joints: organic bodies.
class BlendShape : public CompoundShape {
    QN_TYPE(BlendShape, CompoundShape);
};

} // namespace Quenlo::Cook
