#pragma once

#include "cook/model/shapes/Shape.h"

namespace Quenlo::Cook {

inline constexpr int DetailLevelCount = 3;

/// The soft shading that is baked into a model's colours.
struct Shading {
    static void Describe(FieldTable<Shading>& table);

    /// How far a surface darkens its neighbours; absent, a share of the model's size.
    std::optional<float> Reach;
    /// What the deepest shade multiplies a colour by. A little colour here keeps shade from looking dirty.
    Color Tint{0.5f, 0.4f, 0.62f, 1};
    float Strength = 1;
    /// The model stands on a floor at y = 0.
    bool Floor = false;
    /// The direction towards the sun, for a model that never turns: its parts then cast shadows on each other.
    std::optional<Vector3> Sun;
    float SunStrength = 0.6f;
    /// The values of z between which the ground is this model's. Beyond them another one carries it on, unaware of what
    /// throws shade here, so the ground's shade fades out on the way there.
    std::optional<std::array<float, 2>> GroundEnds;
};

/// A joint of the skeleton that a model is bound to, where it is in the pose in which the model is described.
struct ModelJoint {
    static void Describe(FieldTable<ModelJoint>& table);

    std::string Id;
    Vector3 At;
};

/// The part of space that a camera may be in.
struct Viewpoints {
    static void Describe(FieldTable<Viewpoints>& table);

    Bounds Space;
    /// A shape this far from every viewpoint is followed half as closely.
    float Falloff = 8;
};

/// What content says about a model.
struct ModelDescription {
    static void Describe(FieldTable<ModelDescription>& table);

    Shapes Children;
    /// The most triangles at the lowest and at the highest level of detail.
    std::array<int, 2> Triangles{300, 1000};
    /// Empty for a rigid model. Shapes that name no joint follow the first.
    std::vector<ModelJoint> Joints;
    Shading Shade;
    /// With these, far shapes get less detail and triangles that always face away are dropped.
    std::optional<Viewpoints> SeenFrom;
    /// No edge spans more ground than this, so that a large model follows the bend of the world.
    std::optional<float> LongestEdge;
    /// The values of z, rising, at which the model is split into stretches that are culled one by one.
    std::vector<float> Splits;
    /// Triangles are drawn in the order of the shapes, as flat pictures that cover each other need.
    bool KeepsOrder = false;
};

/// Lets content name the shapes.
void RegisterShapeTypes();

} // namespace Quenlo::Cook
