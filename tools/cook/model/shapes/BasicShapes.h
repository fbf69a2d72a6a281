#pragma once

#include "cook/model/geometry/Solids.h"
#include "cook/model/shapes/Shape.h"

namespace Quenlo::Cook {

/// A ball or an ellipsoid round the origin, with its poles on y.
class SphereShape : public Shape {
    QN_TYPE(SphereShape, Shape);
    static void Describe(FieldTable<SphereShape>& table);

    Vector3 Radius{1};

    Bounds GetBounds() const override;
    float DistanceTo(Vector3 point) const override;
    Surface Tessellate(float tolerance) const override;

private:
    void PrepareGeometry(const std::vector<std::string>&) override;
};

/// A box round the origin whose edges are rounded by `Round`.
class BoxShape : public Shape {
    QN_TYPE(BoxShape, Shape);
    static void Describe(FieldTable<BoxShape>& table);

    Vector3 Size{1};
    float Round = 0;

    Bounds GetBounds() const override;
    float DistanceTo(Vector3 point) const override;
    Surface Tessellate(float tolerance) const override;

private:
    void PrepareGeometry(const std::vector<std::string>&) override;
};

/// A boulder of about unit radius with flat sides, different for each seed. Small ones lose their smaller facets.
class RockShape : public Shape {
    QN_TYPE(RockShape, Shape);
    static void Describe(FieldTable<RockShape>& table);

    RockShape() { Facets = 0.75f; }

    int Seed = 0;
    int Sides = 18;

    Bounds GetBounds() const override { return bounds; }
    float DistanceTo(Vector3 point) const override;
    Surface Tessellate(float tolerance) const override;

private:
    void PrepareGeometry(const std::vector<std::string>&) override;
    std::vector<Facet> MakeFacets(int count) const;

    std::vector<Facet> facets;
    Bounds bounds;
};

/// Triangles given one by one. Corners that share a point are shaded smoothly.
class RawShape : public Shape {
    QN_TYPE(RawShape, Shape);
    static void Describe(FieldTable<RawShape>& table);

    std::vector<Vector3> Points;
    /// One for each point, or none.
    std::vector<Quenlo::Color> Colors;
    /// Convex polygons, clockwise from outside, as indices from 1.
    std::vector<std::vector<int>> Faces;
    bool TwoSided = false;
    /// It is closed, or it is land: whatever lies within or under it is hidden.
    bool Solid = false;

    Bounds GetBounds() const override;
    float DistanceTo(Vector3 point) const override;
    Surface Tessellate(float tolerance) const override;
    bool IsSolid() const override { return Solid; }

private:
    void PrepareGeometry(const std::vector<std::string>&) override;
};

} // namespace Quenlo::Cook
