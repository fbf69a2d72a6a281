/*
 * Turns a tree of shapes into a flat list of meshes for one level of detail and one tolerance.
 * AddShape derives a context for each instance from its parent's, and MeshInOwnSpace either goes
 * back into AddShape for a group's children or meshes a leaf. On the way out each part is moved
 * from its own space into its parent's, so it has reached the model's space when Mesh returns it.
 * Threads share the cache of fine blend meshes, which its own locks guard.
 */
#include "cook/model/ShapeMesher.h"

#include "cook/model/geometry/Simplify.h"
#include "cook/model/shapes/BasicShapes.h"
#include "cook/model/shapes/Groups.h"
#include "cook/model/shapes/Painting.h"

namespace Quenlo::Cook {
namespace {

/// A shape smaller than this many tolerances is a speck.
constexpr float SmallestShape = 4;

/// Neighbouring stretches may be drawn at different levels, which would tear what lies in both.
constexpr float LongestInOneStretch = 20;

/// What will be simplified is first made this much more finely than it has to end up.
constexpr float Headroom = 6;

/// The tolerance of a blend's fine mesh, in cells.
constexpr float FineTolerance = 0.02f;

Surface MakeFinished(const Shape& shape, const Inheritance& dressed, float tolerance) {
    Surface surface = shape.Tessellate(tolerance);
    const auto* raw = dynamic_cast<const RawShape*>(&shape);
    for (SurfaceVertex& vertex : surface.Vertices) {
        const Vector4 given = vertex.Look.Color;
        vertex.Look = shape.FinishAt(vertex.Position, dressed);
        // FinishAt has just replaced the whole look, so the colours a raw shape brought along must
        // be put back.
        if (raw && !raw->Colors.empty())
            vertex.Look.Color = given;
    }
    return surface;
}

void Decorate(Surface& surface, const Shape& shape, bool mirrored, float tolerance) {
    PaintSurface(surface, shape.Paint, mirrored, tolerance);
    if (shape.TextureSize) {
        for (SurfaceVertex& vertex : surface.Vertices)
            vertex.Uv = Vector2(vertex.Position) / *shape.TextureSize + 0.5f;
    }
    // Deformers come last, so that the texture is laid by undeformed positions and bends along
    // with the shape.
    for (const Deformer& deformer : shape.Deform)
        deformer.Apply(surface, tolerance);
}

Surface MakeDecorated(const Shape& shape, const Inheritance& dressed, float tolerance) {
    Surface surface = MakeFinished(shape, dressed, tolerance);
    Decorate(surface, shape, dressed.Mirrored, tolerance);
    return surface;
}

/// How far a ray goes before it meets the shape, or comes closest to it.
float MarchTo(const Shape& shape, Vector3 origin, Vector3 direction, float precision) {
    constexpr int MostSteps = 64;
    constexpr float Caution = 0.8f;
    float travelled = 0;
    std::pair closest(std::numeric_limits<float>::max(), 0.0f);
    for (int step = 0; step < MostSteps && closest.first > precision; ++step) {
        const float distance = shape.DistanceTo(origin + direction * travelled);
        closest = std::min(closest, {std::abs(distance), travelled});
        travelled += distance * Caution;
    }
    return closest.second;
}

// Drops the decal along its own z axis. It must already be in the host's space. The way down is
// measured from the decal's plane, but a point keeps its height over that plane: 0.1 above it ends
// 0.1 above the host.
void LayOnto(Surface& decal, const Shape& host, const Instance& instance, float tolerance) {
    const Vector3 origin = instance.ToParent[3];
    const Vector3 down = -Unit(instance.ToParent[2]);
    const float step = host.GetBounds().GetLongestSide() / 200;
    const auto drop = [&](Vector3 point) {
        const Vector3 onPlane = point - down * glm::dot(point - origin, down);
        return point + down * MarchTo(host, onPlane, down, step / 100);
    };
    decal.RefineFor(drop, tolerance);
    decal.Warp(drop, step);
}

} // namespace

ModelParts ShapeMesher::Mesh(DetailLevel level, float tolerance, float speckTolerance) {
    ModelParts parts;
    // With a tolerance of 0.02 and a speck tolerance of 0.005 the share is 0.25, so at scale 1 a
    // speck is smaller than 4 * 0.25 * 0.02 = 0.02.
    for (const auto& shape : model.Children)
        AddShape(parts, *shape, {level, tolerance, std::min(speckTolerance / tolerance, 1.0f)});
    return parts;
}

void ShapeMesher::AddShape(ModelParts& parts, const Shape& shape, const Context& parent, const Shape* host) {
    if (parent.Level < shape.MinLevel || parent.Level > shape.MaxLevel)
        return;
    for (const Instance& instance : shape.GetInstances()) {
        Context context{parent.Level,
                        parent.Tolerance / shape.Detail,
                        parent.SpeckShare,
                        parent.ToModel * instance.ToParent,
                        parent.Scale * instance.LargestScale,
                        parent.Inherited.Through(instance),
                        parent.Middle,
                        parent.IsInWhole || shape.Whole,
                        parent.Path,
                        parent.IsForOneLevel || shape.MinLevel == shape.MaxLevel};
        // The path keeps addresses, so the instances must outlive the parts.
        if (!context.IsForOneLevel)
            context.Path.push_back(&instance);
        context.Inherited.Look = shape.Dress(context.Inherited);
        // A whole is kept or dropped as one: once it passes, IsInWhole spares what lies in it this
        // test.
        if (shape.Whole && !parent.IsInWhole && IsSpeck(shape, context))
            continue;
        // What is made for one level alone has another size at each.
        const Bounds box = instance.Box.Transformed(parent.ToModel);
        // The outermost shape that is short enough along z settles the middle for what lies
        // beneath it. One from z = 30 to 44 is 14 long and gives 37.
        if (!context.Middle && box.GetSize().z <= LongestInOneStretch && shape.MinLevel != shape.MaxLevel)
            context.Middle = box.GetCenter().z;
        for (ModelPart& part : MeshInOwnSpace(shape, context)) {
            if (shape.Facets > 0)
                part.Mesh.Facet(shape.Facets);
            part.Mesh.Transform(instance.ToParent);
            // Laying needs the host's space and so follows the transform. The tolerance has to
            // change units too: 0.01 at a scale of 2 is 0.02 there.
            if (host)
                LayOnto(part.Mesh, *host, instance, GetOwnTolerance(shape, context) * instance.LargestScale);
            part.Ghost |= shape.Ghost;
            part.Shadeless |= shape.Shadeless || host;
            part.Ground |= shape.Ground;
            parts.push_back(std::move(part));
        }
    }
}

ModelParts ShapeMesher::MeshInOwnSpace(const Shape& shape, const Context& context) {
    const float tolerance = GetOwnTolerance(shape, context);
    ModelParts parts;
    if (const auto* group = dynamic_cast<const GroupShape*>(&shape)) {
        for (const auto& child : group->Children)
            AddShape(parts, *child, context);
        for (ModelPart& part : parts)
            Decorate(part.Mesh, shape, context.Inherited.Mirrored, tolerance);
    } else if (context.IsInWhole || !IsSpeck(shape, context)) {
        parts.push_back({.Mesh = MeshLeaf(shape, context.Inherited, tolerance),
                         .Solid = shape.IsSolid(),
                         .Middle = context.Middle,
                         .Path = context.Path});
    }
    // Where nothing of the host is left, its decals would have nothing to lie on.
    if (!parts.empty())
        AddDecals(parts, shape, context);
    return parts;
}

// Decals are gathered apart because the host's parts have been deformed already, and a second pass
// would bend them twice.
void ShapeMesher::AddDecals(ModelParts& parts, const Shape& host, const Context& context) {
    ModelParts decals;
    for (const auto& decal : host.Decals)
        AddShape(decals, *decal, context, &host);
    for (ModelPart& decal : decals) {
        for (const Deformer& deformer : host.Deform)
            deformer.Apply(decal.Mesh, GetOwnTolerance(host, context));
        parts.push_back(std::move(decal));
    }
}

Surface ShapeMesher::MeshLeaf(const Shape& shape, const Inheritance& dressed, float tolerance) {
    if (dynamic_cast<const BlendShape*>(&shape))
        return Simplify(GetFineMesh(shape, dressed), tolerance);
    // The simplifier would take the colours of a raw mesh away with its points.
    if (CutsCurves(shape.Paint) && !dynamic_cast<const RawShape*>(&shape))
        return Simplify(MakeDecorated(shape, dressed, tolerance / Headroom), tolerance);
    return MakeDecorated(shape, dressed, tolerance);
}

// Two locks let threads make different blends side by side, while those that want the same one
// wait for it. The entry's address stays good after the first lock is released, since a std::map
// doesn't move its nodes. Nothing is erased, so the reference lasts as long as the mesher.
const Surface& ShapeMesher::GetFineMesh(const Shape& blend, const Inheritance& dressed) {
    FineMesh* fine = nullptr;
    {
        const std::scoped_lock lock(mutex);
        fine = &fineMeshes[{&blend, dressed.Mirrored, dressed.Look.Weights.GetStrongest()}];
    }
    const std::scoped_lock lock(fine->Making);
    if (!fine->Mesh) {
        // The requested tolerance must stay out of this, as one mesh serves them all. A longest
        // side of 2 and 100 cells give cells of 0.02 and a tolerance of 0.0004.
        const float cellSize = blend.GetBounds().GetLongestSide() / static_cast<const BlendShape&>(blend).Cells;
        fine->Mesh = MakeDecorated(blend, dressed, cellSize * FineTolerance);
    }
    return *fine->Mesh;
}

bool ShapeMesher::IsSpeck(const Shape& shape, const Context& context) const {
    return shape.GetBounds().GetLongestSide() < SmallestShape * context.SpeckShare * GetOwnTolerance(shape, context);
}

// Dividing by the scale turns the model's units into the shape's own, which its bounds use. At a
// scale of 2, 0.02 becomes 0.01; if the shape's box lies three falloffs away from the viewpoint,
// that grows to 0.04.
float ShapeMesher::GetOwnTolerance(const Shape& shape, const Context& context) const {
    float tolerance = context.Tolerance / context.Scale;
    if (const auto& seenFrom = model.SeenFrom) {
        const float distance = shape.GetBounds().Transformed(context.ToModel).DistanceTo(seenFrom->Space);
        tolerance *= 1 + distance / seenFrom->Falloff;
    }
    return tolerance;
}

} // namespace Quenlo::Cook
