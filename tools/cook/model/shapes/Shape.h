#pragma once

#include "cook/model/geometry/Surface.h"
#include "cook/model/shapes/Deformer.h"
#include "core/fields/FieldTable.h"
#include "core/math/Color.h"

#include <memory>
#include <string>

namespace Quenlo::Cook {

class Shape;
using Shapes = std::vector<std::unique_ptr<Shape>>;

enum class DetailLevel { Low, Mid, High };

/// Scale, then turn, then move.
struct Placement {
    static void Describe(FieldTable<Placement>& table);

    Vector3 At;
    Quaternion Turn;
    Vector3 Scale{1};

    Matrix4 ToMatrix() const;
};

/// One of the places where a shape stands in its parent, once copies and mirroring are counted.
struct Instance {
    Matrix4 ToParent;
    Matrix4 FromParent;
    float SmallestScale = 1;
    float LargestScale = 1;
    bool Mirrored = false;
    Bounds Box;
};

/// What a shape takes over from the shapes around it.
struct Inheritance {
    Finish Look;
    /// Inside a mirror image, the joints called Left and Right trade places.
    bool Mirrored = false;

    Inheritance Through(const Instance& instance) const { return {Look, Mirrored != instance.Mirrored}; }
};

/// A solid in a model. It is made in its own space, painted there, deformed, and then placed in its parent.
/// Any shape can also serve as a region of paint. After Prepare it does not change, and threads may share it.
class Shape : public Reflected, public Placement {
    QN_TYPE(Shape, Reflected);
    static void Describe(FieldTable<Shape>& table);

    /// What a shape does to those before it in a blend.
    enum class Operation { Add, Carve, Clip };

    /// When there are any, the placed shape stands once at each of these instead.
    std::vector<Placement> Copies;
    /// Adds a mirror image across x = 0 of the parent.
    bool Mirror = false;

    // What is absent here comes from the parent; in a region of paint, it stays as it was.
    std::optional<Quenlo::Color> Color;
    std::optional<float> Gloss;
    std::optional<float> Glow;
    std::optional<float> Shade;
    std::optional<std::string> Joint;
    std::optional<int> Material;

    Shapes Paint;
    /// In a region of paint: the width of the fade across its border. At 0 the mesh is cut along the border.
    float Soft = 0;
    float Opacity = 1;

    /// Flat shapes that are laid onto this one: mouths, brows, badges. Each starts outside it and drops along its own
    /// -z until its xy plane touches; a mouth, say, is drawn at z = 1 as it looks from the front.
    Shapes Decals;

    std::vector<Deformer> Deform;

    Operation Combine = Operation::Add;
    /// In a blend: the size of the fillet where this shape meets the others. On the blend itself: the usual size.
    std::optional<float> Smooth;

    /// How much more closely than the rest of the model this shape is followed.
    float Detail = 1;
    DetailLevel MinLevel = DetailLevel::Low;
    DetailLevel MaxLevel = DetailLevel::High;
    /// Is made with even the smallest shapes in it, or not at all: a lantern would hang in the air without its post.
    bool Whole = false;
    /// From 0, shaded smoothly, to 1, every triangle flat.
    float Facets = 0;
    /// The size of the rectangle round the origin of the xy plane that a texture covers.
    std::optional<Vector2> TextureSize;
    /// Casts shade but is not drawn: the head that a body will carry.
    bool Ghost = false;
    /// Is drawn but casts no shade. For small things, whose shade would fall between the vertices around them.
    bool Shadeless = false;
    /// Gets extra vertices where shade falls on it.
    bool Ground = false;

    /// Checks the description and works out what the queries below need. Throws ArgumentException.
    void Prepare(const std::vector<std::string>& jointIds);

    const std::vector<Instance>& GetInstances() const { return instances; }

    /// The finish with this shape's own choices laid over it.
    Finish Dress(const Inheritance& inherited) const;

    /// A point of the parent in the space in which the shape was made.
    Vector3 ToOwnSpace(const Instance& instance, Vector3 point) const;

    /// The distance from a point of the parent, in the parent's units; negative inside.
    float DistanceFrom(const Instance& instance, Vector3 point) const;

    // These work in the shape's own space.
    virtual Bounds GetBounds() const = 0;
    virtual float DistanceTo(Vector3 point) const = 0;
    virtual Surface Tessellate(float tolerance) const = 0;

    /// The finish at a point of the surface, before paint.
    virtual Finish FinishAt(Vector3 point, const Inheritance& dressed) const;

    /// As a region of paint: the radius of the tightest curve of the border that matters; none when it is flat.
    virtual std::optional<float> GetBorderRadius() const;

    /// Whether it has an inside, which hides what is in it.
    virtual bool IsSolid() const { return true; }

protected:
    virtual void PrepareGeometry(const std::vector<std::string>&) {}

    static void Require(bool condition, const char* problem);

private:
    void FindInstances();

    std::vector<Instance> instances;
    int joint = 0;
    int mirroredJoint = 0;
};

} // namespace Quenlo::Cook
