#pragma once

#include "cook/model/shapes/Shape.h"

namespace Quenlo::Cook {

/// A shape without end. It can be painted with, or carve or clip a blend, but not be drawn.
class EndlessShape : public Shape {
    QN_TYPE(EndlessShape, Shape);

    Bounds GetBounds() const override;
    Surface Tessellate(float tolerance) const override;
};

/// Everything on the side of the origin that `Towards` points to. Painted softly, it is a gradient.
class HalfSpaceShape : public EndlessShape {
    QN_TYPE(HalfSpaceShape, EndlessShape);
    static void Describe(FieldTable<HalfSpaceShape>& table);

    Vector3 Towards = Axis::Up;

    float DistanceTo(Vector3 point) const override { return -glm::dot(point, Towards); }
    std::optional<float> GetBorderRadius() const override { return std::nullopt; }

private:
    void PrepareGeometry(const std::vector<std::string>&) override;
};

/// Blotches of about `Size` that fill roughly `Cover` of space: moss, spots, weathering.
class PatchesShape : public EndlessShape {
    QN_TYPE(PatchesShape, EndlessShape);
    static void Describe(FieldTable<PatchesShape>& table);

    float Size = 1;
    float Cover = 0.5f;
    int Seed = 0;

    float DistanceTo(Vector3 point) const override;
    std::optional<float> GetBorderRadius() const override { return Size / 2; }

private:
    void PrepareGeometry(const std::vector<std::string>&) override;
};

} // namespace Quenlo::Cook
