#pragma once

#include "cook/model/geometry/Outline.h"
#include "cook/model/geometry/Tube.h"
#include "cook/model/shapes/Shape.h"

namespace Quenlo::Cook {

/// A shape that is made from a flat figure.
class OutlineShape : public Shape {
    QN_TYPE(OutlineShape, Shape);
    static void Describe(FieldTable<OutlineShape>& table);

    /// Each is x, y and perhaps the radius that rounds that corner.
    std::vector<std::vector<float>> Points;
    /// The radius of the corners that give none.
    float Round = 0;
    /// The figure runs in a smooth curve through the points that give no radius.
    bool Curved = false;

protected:
    void PrepareOutline(bool closed);

    Outline outline;
    /// The finely flattened figure, for measuring distances.
    std::vector<Vector2> polygon;
    Bounds flatBounds;
};

/// A profile of (radius, height) points spun round the y axis: pots, columns, cones and, when closed, rings.
class LatheShape : public OutlineShape {
    QN_TYPE(LatheShape, OutlineShape);
    static void Describe(FieldTable<LatheShape>& table);

    bool Closed = false;
    /// A fixed number of sides, for prisms and pyramids.
    std::optional<int> Sides;

    Bounds GetBounds() const override;
    float DistanceTo(Vector3 point) const override;
    Surface Tessellate(float tolerance) const override;
    bool IsSolid() const override { return Closed || (Points.front()[0] == 0 && Points.back()[0] == 0); }

private:
    void PrepareGeometry(const std::vector<std::string>&) override;
};

/// A figure in the xy plane, given a depth along z and rounded rims.
class ExtrusionShape : public OutlineShape {
    QN_TYPE(ExtrusionShape, OutlineShape);
    static void Describe(FieldTable<ExtrusionShape>& table);

    float Depth = 1;
    float Bevel = 0;

    Bounds GetBounds() const override;
    float DistanceTo(Vector3 point) const override;
    Surface Tessellate(float tolerance) const override;

private:
    void PrepareGeometry(const std::vector<std::string>&) override;
};

/// A ball of changing radius swept along a smooth path: capsules, limbs, tails, horns, trunks and ropes.
class SweepShape : public Shape {
    QN_TYPE(SweepShape, Shape);
    static void Describe(FieldTable<SweepShape>& table);

    /// Each is x, y, z and the radius there.
    std::vector<Vector4> Path;
    bool Closed = false;
    Tube::Ends Ends = Tube::Ends::Round;
    /// The section's height along `Up`, as a share of its width.
    float Thickness = 1;
    Vector3 Up = Axis::Up;
    std::optional<int> Sides;
    /// The fewest pieces along the path: a straight limb needs some to bend.
    int Steps = 1;

    Bounds GetBounds() const override { return fine->GetBounds(); }
    float DistanceTo(Vector3 point) const override { return fine->DistanceTo(point); }
    Surface Tessellate(float tolerance) const override;
    std::optional<float> GetBorderRadius() const override { return fine->GetWidestRadius(); }
    bool IsSolid() const override { return Ends != Tube::Ends::Open; }

private:
    void PrepareGeometry(const std::vector<std::string>&) override;
    Tube MakeTube(float tolerance) const;

    std::optional<Tube> fine;
};

} // namespace Quenlo::Cook
